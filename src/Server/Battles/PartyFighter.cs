namespace Ostrevan.Server.Battles;

/// <summary>Somebody in the battle of a party.</summary>
public sealed class PartyFighter : FoughtBattle
{
    readonly Dictionary<int, DrawLog> draws = [];
    readonly List<PuzzleInstanceAction> missed = [];
    (Action<PuzzleInstanceAction> Tell, Action Restart)? side;

    internal PartyFighter(long memberId, BattlePlan plan, BattleHost host, bool isReal) : base(memberId, plan, host) => IsReal = isReal;

    /// <summary>The server plays for the others.</summary>
    public bool IsReal { get; }

    /// <summary>Whoever has come to the battle at some time is rewarded for it, wherever its end finds them.</summary>
    public bool HasCome { get; set; }

    /// <summary>The player's side may have made moves: it could not begin where it did once more.</summary>
    public bool HasBegun { get; private set; }
    public bool IsPresent => side != null;

    /// <summary>Waits until the player's side has caught up with the others.</summary>
    internal DungeonAltarType? ChosenAltar { get; set; }

    /// <summary>The player's side is ready to hear what goes on, and first what has gone on since the battle began.</summary>
    /// <param name="restart">Makes it begin anew.</param>
    public void Listen(Action<PuzzleInstanceAction> tell, Action restart)
    {
        (side, HasBegun) = ((tell, restart), true);
        foreach (var action in missed) tell(action);
        missed.Clear();
    }

    internal void Hear(PuzzleInstanceAction action)
    {
        if (side is { } present) present.Tell(action);
        else if (!HasBegun) missed.Add(action);
    }

    /// <summary>The player has been away for too long to be told of everything.</summary>
    public void Forget()
    {
        side?.Restart();
        side = null;
    }

    /// <summary>All sides begin from the same state once more.</summary>
    internal void BeginAnew()
    {
        Forget();
        (HasBegun, ChosenAltar) = (false, null);
        missed.Clear();
        draws.Clear();
    }

    internal void Note(PuzzleInstanceAction action)
    {
        Host.Notes.Deeds.Count(action, Game.PlayerCharacter.CharacterId);
        if (IsReal && action is PuzzleGameAction { PuzzleGameId: var game }) DrawsOf(game).Add(action);
    }

    /// <summary>Takes an action as the player's side tells it; that of the others too is played there.</summary>
    /// <returns>False at the first difference.</returns>
    public bool Agrees(int game, string action) => DrawsOf(game).Agrees(action);

    DrawLog DrawsOf(int game)
    {
        if (!draws.TryGetValue(game, out var log)) draws.Add(game, log = new DrawLog());
        return log;
    }
}
