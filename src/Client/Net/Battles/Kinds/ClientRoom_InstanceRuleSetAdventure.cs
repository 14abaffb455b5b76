namespace Ostrevan.Client;

/// <summary>A battle on the map of an adventure.</summary>
public class ClientRoom_InstanceRuleSetAdventure : ClientRoom_InstanceRuleSet
{
    public ClientRoom_InstanceRuleSetAdventure(InstanceRoomStart start) : base(start)
    {
        AdventureId = start.RefreshData.UnpackInt();
        Accept(Requests.AdventureGoesOn);
    }

    public int AdventureId { get; protected init; }
}
