namespace Ostrevan;

/// <summary>All that a client can ask of the game's server. The names go over the wire.</summary>
public static partial class Requests
{
    // Bounties. They answer with what the citadel tells then.

    /// <summary>Gems are those that the player was shown; 0 for a token.</summary>
    public static readonly Request<(int Slot, int Choice, string Task, int Tokens, int Gems), (ChangeSet, TavernRoomInfo)> TakeBounty =
        new("Tavern_SetDailyBounty");
    public static readonly Request<string, (ChangeSet, TavernRoomInfo)> GiveUpBounty = new("Tavern_AbandonDailyBounty");
    public static readonly Request<int, (ChangeSet, TavernRoomInfo)> CollectBounties = new("Tavern_CollectCompletedGoals");
}
