using System.Diagnostics.CodeAnalysis;

namespace Ostrevan.Server.Battles;

/// <summary>A player's battle. It goes on whatever becomes of the connection, the session, the window or the server.</summary>
public sealed class RunningBattle : FoughtBattle, IDisposable
{
    const int Version = 6;

    public RunningBattle(long memberId, BattlePlan plan, BattleHost host) : base(memberId, plan, host)
    {
        host.OnDoing += action => Told?.Invoke(action);
        JoinAgain();
    }

    /// <summary>The battle as the player's side begins with it.</summary>
    public PuzzleInstanceAction_Reset Start { get; private set; }

    /// <summary>Set by the room that the player is in: passes on what happens here.</summary>
    public Action<PuzzleInstanceAction>? Told { get; set; }

    /// <summary>Of both sides since then.</summary>
    public StepLog Steps { get; private set; }

    [MemberNotNull(nameof(Start), nameof(Steps))]
    public void JoinAgain()
    {
        (Start, Steps) = (Host.Renew(), new StepLog());
        Host.Instance.OnClientActionExecute = action =>
        {
            if (StepReport.Of(action, Host.Instance) is { } step) Steps.Add(step);
            Host.Notes.Deeds.Count(action, Game);
        };
    }

    public void Dispose() => Host.Dispose();

    public Blob Pack()
    {
        var content = Blob.Of(
            MemberId, Plan, Host.Notes, Host.Instance.LastPuzzleGameId, new PuzzleInstanceAction_Reset(Host.Instance), Rewards != null);
        if (Rewards != null) content.Pack(Rewards);
        return CheckedBlob.Pack(Version, content);
    }

    /// <exception cref="InvalidDataException">It is damaged, or of another version.</exception>
    public static RunningBattle Unpack(Blob blob, ITextAssets scripts)
    {
        if (blob.UnpackInt() is not Version and var version) throw new InvalidDataException($"a battle of version {version}");
        var content = CheckedBlob.UnpackContent(blob);
        var memberId = content.UnpackLong();
        var plan = content.UnpackObject<BattlePlan>();
        var notes = content.UnpackObject<BattleNotes>();
        var lastGameId = content.UnpackInt();
        var packed = (PuzzleInstanceAction_Reset)content.UnpackObject<PuzzleInstanceAction>();
        var host = new BattleHost(packed, lastGameId, notes, scripts) { AsksPlayer = true };
        return new RunningBattle(memberId, plan,
            host) { Rewards = content.UnpackBool() ? content.UnpackObject<PuzzleGameRewards>() : null };
    }
}
