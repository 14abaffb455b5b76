namespace Ostrevan.Client;

/// <summary>A dungeon: many enemies, and altars between them.</summary>
public class ClientRoom_InstanceDungeon : ClientRoom_Instance, IClientInstanceDungeon
{
    public ClientRoom_InstanceDungeon(InstanceRoomStart start) : base(start) =>
        Accept(Requests.DungeonDone);

    public SyncInfo<ValueTuple> Do_SelectDungeonAltarPower(DungeonAltarType choosenAltar) => SelectAltarPower(choosenAltar);
}
