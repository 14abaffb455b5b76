namespace Ostrevan.Server.Battles;

/// <summary>A battle as one of its players fights it.</summary>
public abstract class FoughtBattle(long memberId, BattlePlan plan, BattleHost host)
{
    public long MemberId { get; } = memberId;
    public BattlePlan Plan { get; } = plan;
    public BattleHost Host { get; } = host;
    public BattleGame Game => (BattleGame)Host.Instance.GetPuzzleGameByMemberId(MemberId)!;

    /// <summary>None while the battle goes on.</summary>
    public PuzzleGameRewards? Rewards { get; set; }

    /// <summary>Whoever comes back to the results finds there what was in it.</summary>
    /// <returns>False for a chest that this battle has not brought.</returns>
    public bool RememberOpened(long chest, List<ResourceChange> contents)
    {
        if (Rewards?.BattleRewards is not { } won
            || !won.Changes.Exists(change => change is ChangeObjectAdd added && added.IsChest() && added.ResourceId == chest)) return false;
        Rewards.ChestRewards = new ChangeSet(won.Date) { Changes = contents };
        return true;
    }

    /// <summary>While the player was not there, no time has passed. Somebody else may have ended the battle since then.</summary>
    public void OpenTurn() => Host.Instance.GetPuzzleGameByMemberId(MemberId)?.TimedPuzzleBoard?.OpenTurn();

    /// <summary>Whether a clock may still stand at the player's. It begins when the first move of a turn is shown, which waits while
    /// something lies over the battle.</summary>
    public bool MayClockStand => Game.PuzzleBoard.MoveCounters.GetValueOrDefault(Game.PlayerCharacter.CharacterId) < 2;

    /// <summary>What each player's side begins with, whatever the kind of the battle.</summary>
    /// <param name="start">The battle as it is there at first.</param>
    public Blob Describe(PuzzleInstanceAction_Reset start)
    {
        var data = Blob.Of(
            (int)Host.Instance.BattleInformation!.BattleType, (int)Plan.Mode, false, start, Host.ChestStars(), Rewards != null);
        if (Rewards == null) return data;
        data.Pack(Host.IsVictory == true);
        data.Pack(Rewards);
        return data;
    }
}
