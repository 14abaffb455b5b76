namespace Ostrevan.Client;

/// <summary>A battle beside the story.</summary>
public sealed class ClientRoom_InstanceSideQuest(InstanceRoomStart start) : ClientRoom_Instance(start);
