namespace Ostrevan.Client;

/// <summary>A battle of a hunt.</summary>
public sealed class ClientRoom_InstanceHunt : ClientRoom_Instance
{
    public const string SYNC_NAME_UPDATE_HUNT_PROGRESS = "Instance_UpdateHuntProgress";

    public ClientRoom_InstanceHunt(InstanceRoomStart start) : base(start) => SyncAcceptRegister(SYNC_NAME_UPDATE_HUNT_PROGRESS, Accept_ChangeSet);
}
