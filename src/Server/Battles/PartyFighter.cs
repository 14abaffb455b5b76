namespace Ostrevan.Server.Battles;

/// <summary>Somebody in the battle of a party.</summary>
public sealed class PartyFighter : FoughtBattle
{
    /// <summary>Whoever differs again and again must not spoil the battle for the others.</summary>
    const int MostDifferences = 3;

    readonly Dictionary<int, StepLog> steps = [];

    /// <summary>What has gone on since the player's side was given the battle, until it is ready to listen.</summary>
    List<Blob>? missed;

    (Action<Blob> Tell, Action Restart)? side;

    internal PartyFighter(long memberId, BattlePlan plan, BattleHost host, bool isReal) : base(memberId, plan, host) => IsReal = isReal;

    /// <summary>The server plays for the others.</summary>
    public bool IsReal { get; }

    /// <summary>Whoever has come to the battle at some time is rewarded for it, wherever its end finds them.</summary>
    public bool HasCome { get; private set; }
    public bool IsPresent => side != null;

    /// <summary>How often the player's side did not agree with this one.</summary>
    internal int Differences { get; set; }
    public bool IsHopeless => Differences > MostDifferences;

    /// <summary>Waits until the player's side has caught up with the others.</summary>
    internal DungeonAltarType? ChosenAltar { get; set; }

    /// <summary>The player's side gets the battle as it is now.</summary>
    internal void Come()
    {
        Forget();
        HasCome = true;
        missed = [];
        OpenTurn();
    }

    /// <summary>The player's side is ready to hear what goes on, and first what it has missed while it was loading.</summary>
    /// <param name="restart">Makes it begin anew.</param>
    public void Listen(Action<Blob> tell, Action restart)
    {
        if (missed == null)
        {
            restart();
            return;
        }
        side = (tell, restart);
        foreach (var action in missed) tell(action);
        missed = null;
    }

    internal void Hear(Blob action)
    {
        if (side is { } present) present.Tell(action);
        else missed?.Add(action);
    }

    /// <summary>The player's side is not told any more, and has to come anew.</summary>
    public void Forget()
    {
        var before = side;
        side = null;
        missed = null;
        ChosenAltar = null;
        steps.Clear();
        before?.Restart();
    }

    /// <param name="step">What it has led to, if it is to be compared.</param>
    internal void Note(PuzzleInstanceAction action, StepReport? step)
    {
        Host.Notes.Deeds.Count(action, Game);
        if ((IsPresent || missed != null) && step is { } made) StepsOf(made.Game).Add(made);
    }

    /// <inheritdoc cref="StepLog.FindDifference"/>
    /// <remarks>The games of the others too are played there.</remarks>
    public string? FindDifference(StepReport step) => StepsOf(step.Game).FindDifference(step);

    StepLog StepsOf(int game)
    {
        if (!steps.TryGetValue(game, out var log)) steps.Add(game, log = new StepLog());
        return log;
    }

    internal void Pack(Blob blob)
    {
        foreach (var value in new object[] { MemberId, Plan, Plan.PartySize, Plan.IsGuest, Host.Notes, IsReal, HasCome, Rewards != null })
            blob.Pack(value);
        if (Rewards != null) blob.Pack(Rewards);
    }

    internal static PartyFighter Unpack(Blob blob, BattleHost shared)
    {
        var memberId = blob.UnpackLong();
        var plan = blob.UnpackObject<BattlePlan>();
        (plan.PartySize, plan.IsGuest) = (blob.UnpackInt(), blob.UnpackBool());
        return new PartyFighter(memberId, plan, new BattleHost(shared, blob.UnpackObject<BattleNotes>()), isReal: blob.UnpackBool())
        {
            HasCome = blob.UnpackBool(), Rewards = blob.UnpackBool() ? blob.UnpackObject<PuzzleGameRewards>() : null,
        };
    }
}
