namespace Ostrevan.Client;

/// <summary>A dungeon of a hunt.</summary>
public sealed class ClientRoom_InstanceHuntDungeon : ClientRoom_InstanceDungeon
{
    public const string SYNC_NAME_UPDATE_HUNT_PROGRESS = "Instance_UpdateHuntProgress";

    public ClientRoom_InstanceHuntDungeon(InstanceRoomStart start) : base(start) => SyncAcceptRegister(SYNC_NAME_UPDATE_HUNT_PROGRESS, Accept_ChangeSet);
}
