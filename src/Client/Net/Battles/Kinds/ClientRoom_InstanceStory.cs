namespace Ostrevan.Client;

/// <summary>A battle of the story.</summary>
public sealed class ClientRoom_InstanceStory(InstanceRoomStart start) : ClientRoom_Instance(start);
