namespace Ostrevan.Client;

/// <summary>A skirmish in a chapter that has been played.</summary>
public class ClientRoom_InstanceSkirmish : ClientRoom_Instance
{
    public const string SYNC_NAME_UPDATE_SKIRMISH_PROGRESS = "InstanceSkirmish_UpdateProgress";

    public ClientRoom_InstanceSkirmish(InstanceRoomStart start) : base(start) => SyncAcceptRegister(SYNC_NAME_UPDATE_SKIRMISH_PROGRESS, Accept_ChangeSet);
}
