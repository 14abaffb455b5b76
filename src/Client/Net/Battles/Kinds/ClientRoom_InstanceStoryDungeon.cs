namespace Ostrevan.Client;

/// <summary>A dungeon of the story.</summary>
public sealed class ClientRoom_InstanceStoryDungeon(InstanceRoomStart start) : ClientRoom_InstanceDungeon(start);
