namespace Ostrevan.Client;

/// <summary>The chat room, with the player's choice of what to hear.</summary>
public sealed class ClientRoom_Chat(Client client, long roomId, Blob? joinData, Blob? refreshData)
    : ReltorClientRoom_Chat(client, roomId, joinData, refreshData)
{
    public new Client Client => (Client)base.Client;

    public SyncInfo<List<ResourceChange>> Do_UpdateSettings(int globalChatRoomUniqueId, bool joinGlobalChat, bool joinKingdomChat) =>
        Client.SyncSend(this, Requests.SetChat, (globalChatRoomUniqueId, joinGlobalChat, joinKingdomChat), answer =>
        {
            Client.Apply(answer);
            return answer.Changes;
        });

    /// <summary>For developers.</summary>
    public SyncInfo<ValueTuple> Do_CrashPlox() => Client.SyncSend(this, Requests.CrashChat, default, answer => answer);
}
