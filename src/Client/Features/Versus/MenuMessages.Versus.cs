namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // Duels and tourneys.

    /// <summary>With the opponent's place among those on offer. A quick duel has only one.</summary>
    public static readonly MenuMessage<int> StartDuel = new("PvPStartBattle");
    public static readonly MenuMessage<long> StartRematch = new("PvPStartBattleRematch");
    public static readonly MenuMessage ShowRewardsOfTourney = new("ShowTourneyRewards");
    public static readonly MenuMessage ShowTourneyHistory = new("ShowTourneyHistory");

    /// <summary>To look at a minion, or to fill a slot.</summary>
    public static readonly MenuMessage<long> ShowMinionInDuel = new("ShowMinionVaultOverlay");

    /// <inheritdoc cref="ShowMinionInDuel"/>
    public static readonly MenuMessage<int> ChooseMinionForDuel = new(ShowMinionInDuel.Name);
}
