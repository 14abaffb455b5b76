namespace Ostrevan;

/// <summary>The shop tells everything with the account.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Shop+RoomInfo")]
public sealed class ShopRoomInfo;
