using System.Diagnostics;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Looks around in the hub, talks, fights, and begins again.</summary>
sealed class BusyPlayer : IDisposable
{
    const int Channels = 20, Moves = 30;

    readonly Client client;
    readonly Random random;
    readonly IEnumerator<Func<bool>> doings;
    long asked, next;

    public BusyPlayer(Client client, long memberId, string token, int seed)
    {
        (this.client, random) = (client, new Random(seed));
        doings = Live(memberId, token).GetEnumerator();
        Begin();
    }

    /// <param name="pause">Between two requests, on average.</param>
    /// <returns>How long an answer took that has come just now.</returns>
    public TimeSpan? Play(TimeSpan pause)
    {
        client.Update();
        if (client.ForceReset) throw new InvalidOperationException(client.ForceResetReason);
        if (asked == 0)
        {
            if (Stopwatch.GetTimestamp() >= next) Begin();
            return null;
        }
        if (!doings.Current()) return null;
        var time = Stopwatch.GetElapsedTime(asked);
        (asked, next) = (0, Stopwatch.GetTimestamp() + (long)(2 * random.NextDouble() * pause.TotalSeconds * Stopwatch.Frequency));
        return time;
    }

    public void Dispose() => client.Dispose();

    /// <summary>What the player's own side has to think about before does not count.</summary>
    void Begin()
    {
        doings.MoveNext();
        asked = Stopwatch.GetTimestamp();
    }

    /// <summary>Each step asks for something, and tells how to know that it is done.</summary>
    IEnumerable<Func<bool>> Live(long memberId, string token)
    {
        yield return () => client.PrimaryRoom is ClientRoom_Login;
        yield return ((ClientRoom_Login)client.PrimaryRoom!).Do_TokenLogin(memberId, token, 0).GetComplete;
        yield return ((ClientRoom_Login)client.PrimaryRoom!).Do_LoginReady().GetComplete;
        yield return () => client.PrimaryRoom is ClientRoom_Anchor;
        yield return client.ChatClient.ChatRoom!.Do_UpdateSettings(1 + random.Next(Channels), true, true).GetComplete;
        while (true)
        {
            for (var i = random.Next(Moves); i > 0; i--) yield return LookAround((ClientRoom_Anchor)client.PrimaryRoom!).GetComplete;
            foreach (var step in Fight()) yield return step;
        }
    }

    SyncInfo LookAround(ClientRoom_Anchor hub)
    {
        switch (random.Next(8))
        {
            case 0: return hub.Do_SetActiveLoadoutName($"Wick {random.Next(1000)}");
            case 1: return hub.Do_ChangePortraitFrame(0);
            case 2: return hub.Do_GetKingdomProfileData(1 + random.Next(4));
            case 3: return hub.Do_GetNewsData();
            case 4: return hub.Do_RequestMemberInfo(client.Member!.MemberId);
            case 5:
                client.ChatClient.SendMessage(client.ChatClient.GlobalRoomInfo!.ChatRoomId, $"Who has seen {random.Next(1000)}?", "", "");
                break;
        }
        return hub.Do_GetServerTime();
    }

    IEnumerable<Func<bool>> Fight()
    {
        var quest = client.Member!.GetActiveHero()!.StoryQuestProgress!;
        var start = ((ClientRoom_Anchor)client.PrimaryRoom!).Do_RealtimeInstanceStart(quest.GetNextStepId(), quest);
        yield return () => start.GetError() || client.PrimaryRoom is ClientRoom_Instance;
        if (client.PrimaryRoom is not ClientRoom_Instance room) yield break;
        room.Do_SendGameStartEvent(1, "{}");
        var battle = room.BattleInstance;
        battle.PopAllActions();
        var player = new AutoPlayer((BattleGame)battle.GetPuzzleGameByMemberId(client.Member.MemberId)!, seed: 1, thinks: false);
        for (var i = 0; i < Moves && !battle.Complete; i++)
        {
            if (player.NextMove() is { } move) room.Do_ActionExecute(move);
            else room.Do_GetServerTime();
            battle.PopAllActions();
            yield return () => client.GetSyncListCount() == 0;
            battle.PopAllActions();
        }
        room.Do_ChangeRoom(RoomType.Anchor);
        yield return () => client.PrimaryRoom is ClientRoom_Anchor;
        battle.CleanUpGames();
    }
}
