namespace Ostrevan.Client;

/// <summary>It tells no more than the list of events does.</summary>
public sealed class ClientRoom_EventKingdomRaid(Client client, long roomId, Blob? joinData, Blob refreshData)
    : ClientRoom_Event(client, roomId, joinData, refreshData)
{
    public override int RoomType => (int)Ostrevan.RoomType.EventKingdomRaid;
}
