namespace Ostrevan.Client;

/// <summary>A battle that teaches.</summary>
public sealed class ClientRoom_InstanceTutorial(InstanceRoomStart start) : ClientRoom_Instance(start);
