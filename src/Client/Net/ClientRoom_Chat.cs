namespace Ostrevan.Client;

/// <summary>The chat room, with the player's choice of what to hear.</summary>
public sealed class ClientRoom_Chat(Client client, long roomId, Blob? joinData, Blob? refreshData)
    : ReltorClientRoom_Chat(client, roomId, joinData, refreshData)
{
    public const string SYNC_NAME_UPDATE_SETTINGS = "ClientRoom_Chat_UpdateSettings";
    public const string SYNC_NAME_CRASH_PLOX = "ClientRoom_Chat_CrashPlox";

    public new Client Client => (Client)base.Client;

    public SyncInfo Do_UpdateSettings(int globalChatRoomUniqueId, bool joinGlobalChat, bool joinKingdomChat) =>
        Client.SyncSend(
            this, SYNC_NAME_UPDATE_SETTINGS, Blob.Of(globalChatRoomUniqueId, joinGlobalChat, joinKingdomChat), false,
            (_, reply) => Client.ApplyChanges(reply))!;

    /// <summary>For developers.</summary>
    public SyncInfo Do_CrashPlox() => Client.SyncSend(this, SYNC_NAME_CRASH_PLOX, new Blob(), false, (_, _) => { })!;
}
