namespace Ostrevan.Client;

/// <summary>A dungeon: many enemies, and altars between them.</summary>
public class ClientRoom_InstanceDungeon : ClientRoom_Instance, IClientInstanceDungeon
{
    public const string SYNC_NAME_UPDATE_DUNGEON_PROGRESS = "Instance_UpdateDungeonProgress";

    public ClientRoom_InstanceDungeon(InstanceRoomStart start) : base(start) =>
        SyncAcceptRegister(SYNC_NAME_UPDATE_DUNGEON_PROGRESS, Accept_ChangeSet);

    public SyncInfo Do_SelectDungeonAltarPower(DungeonAltarType choosenAltar) => SelectAltarPower(choosenAltar);
}
