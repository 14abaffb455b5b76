namespace Ostrevan.Client;

/// <summary>A battle of a hunt.</summary>
public sealed class ClientRoom_InstanceHunt : ClientRoom_Instance
{
    public ClientRoom_InstanceHunt(InstanceRoomStart start) : base(start) => Accept(Requests.HuntGoesOn);
}
