namespace Ostrevan.Client;

/// <summary>A dungeon of a hunt.</summary>
public sealed class ClientRoom_InstanceHuntDungeon : ClientRoom_InstanceDungeon
{
    public ClientRoom_InstanceHuntDungeon(InstanceRoomStart start) : base(start) => Accept(Requests.HuntGoesOn);
}
