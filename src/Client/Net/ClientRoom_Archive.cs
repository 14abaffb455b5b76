namespace Ostrevan.Client;

/// <summary>Where old stories would be kept. No server leads here yet.</summary>
public sealed class ClientRoom_Archive : ClientRoom
{
    public ClientRoom_Archive(Client client, long roomId, Blob? joinData, Blob refreshData) : base(client, roomId)
    {
        if (joinData?.GetSize() > 0) client.ApplyChanges(joinData);
        NetRoomInfo = refreshData.UnpackObject<ArchiveRoomInfo>();
    }

    public ArchiveRoomInfo NetRoomInfo { get; }
    public override int RoomType => (int)Ostrevan.RoomType.Archive;
}
