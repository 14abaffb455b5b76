using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Monkey;

/// <summary>What happens at any moment, whatever the monkey does: answers are late, the connection is cut, the window is turned, a day
/// ends. The same seed lets the same happen.</summary>
sealed class MonkeyWorld : IDisposable
{
    const float FrameTime = 1 / 30f;
    const int LongestDelay = 60, LongestPeace = 1500, LongestStay = 30, Day = TimeUtility.SECONDS_IN_DAY;

    static readonly (int Width, int Height)[] sizes = [(1920, 1080), (1280, 720), (720, 1280), (2560, 1080), (1024, 768), (1080, 1920)];

    /// <summary>When something ends, from a date on.</summary>
    static readonly Func<long, long>[] ends =
    [
        GameVariables.GetNextDailyReset, GameVariables.GetNextDailyReset, date => GameVariables.GetNextWeeklyReset(date),
        GameVariables.GetNextBattlePassReset, date => SeasonDataManager.GetActiveSeason(date)?.EndDate ?? date + Day,
        .. LiveEventRules.Types.Select<LiveEventType, Func<long, long>>(type => date => GameVariables.GetNextLiveEventReset(date, type)),
    ];

    readonly PlayedGame game;
    readonly FrameClock clock;
    readonly MonkeyDiary diary;
    readonly Random random;
    double shown;
    int requests, framesAway, framesOfPeace, heard;

    public MonkeyWorld(PlayedGame game, FrameClock clock, MonkeyDiary diary, int seed)
    {
        (this.game, this.clock, this.diary, random) = (game, clock, diary, new Random(~seed));
        framesOfPeace = LongestPeace;
        game.Mishap = GoOn;
    }

    /// <summary>While it waits for the network, the game stands still, so that the network's speed changes nothing. Nothing comes over a
    /// connection that has been given up.</summary>
    public bool StandsStill => framesAway == 0
        && StructureController.Inst?.NetClient is { } client && client.GetState() != ReltorClient.State.ERROR
        && (client.GetSyncListCount() > 0 || !client.GetConnected());

    /// <summary>Whether anything happens besides the passing of time.</summary>
    public bool IsWild { get; set; }

    public Action? BetweenFrames { get; set; }

    public void Dispose() => game.Mishap = null;

    /// <summary>Nothing happens meanwhile.</summary>
    public void Rest(Action action)
    {
        IsWild = false;
        action();
        IsWild = true;
    }

    void Resize()
    {
        var (width, height) = sizes[random.Next(sizes.Length)];
        diary.Note($"window {width} x {height}");
        game.Engine.Screen.Resize(width, height);
    }

    void GoOn()
    {
        var time = game.Engine.Clock.RealTime;
        var hasMoved = time != shown;
        clock.Advance(time > shown ? time - shown : 0);
        shown = time;
        LetAnswersBeLate();
        if (IsWild && hasMoved && --framesOfPeace < 0) Happen();
        BetweenFrames?.Invoke();
    }

    /// <summary>For some frames the server is not asked, and the game goes on. In between it hears all that was sent: it refuses moves
    /// that are later.</summary>
    void LetAnswersBeLate()
    {
        var known = requests;
        requests = StructureController.Inst?.NetClient?.GetSyncListCount() ?? 0;
        var isAsked = game.Distance == 1;
        if (requests > known && isAsked && IsWild) framesAway = random.Next(4) == 0 ? random.Next(LongestDelay) : 0;
        game.Distance = framesAway > 0 ? int.MaxValue : 1;
        game.FrameTime = StandsStill ? 0 : FrameTime;
        if (framesAway > 0) framesAway--;
    }

    void Happen()
    {
        framesOfPeace = random.Next(LongestPeace);
        switch (random.Next(8))
        {
            case < 3:
                Resize();
                break;
            case < 5:
                CutConnection();
                break;
            case 5:
                EndSomething();
                break;
        }
    }

    void CutConnection()
    {
        // How long it waits for its first connection the game measures by a clock that stands still meanwhile.
        if (StructureController.Inst?.NetClient is not { } client || client.GetState() == ReltorClient.State.CONNECT) return;
        // Whoever comes back again and again and hears nothing gives up.
        if (client.LastAcceptSyncId == heard) return;
        diary.Note("connection cut");
        heard = client.LastAcceptSyncId;
        client.HaxKillSocket();
    }

    /// <summary>In some seconds. Nobody's computer sleeps while a move is on its way, which would come too late then.</summary>
    void EndSomething()
    {
        if (requests > 0) return;
        var end = ends[random.Next(ends.Length)](Utc.GetDate()) - random.Next(LongestStay);
        if (end <= Utc.GetDate()) return;
        diary.Note($"the time before {Utc.ConvertToDateTime(end):u}");
        clock.Advance(end - Utc.GetDate());
    }
}
