namespace Ostrevan;

/// <summary>How the player's mail is sorted.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Mail+RoomInfo")]
public sealed class MailRoomInfo
{
    [BlobPack] public List<MailCategory> Categories = [];
}

/// <summary>Holds the mails of one type.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Mail+Category")]
public sealed class MailCategory
{
    [BlobPack] public int CategoryId;

    /// <summary>A text key.</summary>
    [BlobPack] public string Name = "";
}
