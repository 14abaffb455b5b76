namespace Ostrevan.Client;

/// <summary>A skirmish in a chapter that has been played.</summary>
public class ClientRoom_InstanceSkirmish : ClientRoom_Instance
{
    public ClientRoom_InstanceSkirmish(InstanceRoomStart start) : base(start) => Accept(Requests.SkirmishDone);
}
