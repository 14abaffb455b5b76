namespace Ostrevan.Client;

/// <summary>A battle on the map of an adventure.</summary>
public class ClientRoom_InstanceRuleSetAdventure : ClientRoom_InstanceRuleSet
{
    public const string SYNC_NAME_UPDATE_ADVENTURE_PROGRESS = "InstanceAdventure_UpdateProgress";

    public ClientRoom_InstanceRuleSetAdventure(InstanceRoomStart start) : base(start)
    {
        AdventureId = start.RefreshData.UnpackInt();
        SyncAcceptRegister(SYNC_NAME_UPDATE_ADVENTURE_PROGRESS, Accept_ChangeSet);
    }

    public int AdventureId { get; protected init; }
}
