namespace Ostrevan.Client;

/// <summary>A battle on the map of an adventure.</summary>
public class ClientRoom_InstanceRuleSetAdventure : ClientRoom_InstanceRuleSet
{
    public ClientRoom_InstanceRuleSetAdventure(InstanceRoomStart start) : base(start)
    {
        AdventureId = start.RefreshData.UnpackInt();
        KillsForAltars = start.RefreshData.UnpackObject<int[]>();
        HasRests = start.RefreshData.UnpackBool();
        Accept(Requests.AdventureGoesOn);
    }

    public int AdventureId { get; protected init; }

    /// <inheritdoc cref="BattleStopRules"/>
    public int[] KillsForAltars { get; }

    /// <inheritdoc cref="BattleStopRules"/>
    public bool HasRests { get; }
}
