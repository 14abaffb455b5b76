namespace Ostrevan;

/// <summary>Says nothing yet.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Archive+RoomInfo")]
public sealed class ArchiveRoomInfo;
