namespace Reltor;

/// <summary>The secondary room that carries chat.</summary>
public class ReltorClientRoom_Chat : ReltorClientRoom
{
    public const string SYNC_NAME_MESSAGE = "Chat_Message";
    public const string SYNC_NAME_JOIN_CHAT_ROOM = "Chat_JoinChatRoom";
    public const string SYNC_NAME_LEAVE_CHAT_ROOM = "Chat_LeaveChatRoom";

    public ReltorClientRoom_Chat(ReltorClient client, long roomId, Blob? joinData, Blob? refreshData) : base(client, roomId)
    {
        client.ReltorChatClient.Refresh(refreshData!.UnpackObject<List<ChatRoomInfo>>());
        SyncAcceptRegister(SYNC_NAME_MESSAGE, (_, message) => client.ReltorChatClient.TryAddMessage(message.UnpackLong(), message.UnpackObject<ChatMessageInfo>()));
        SyncAcceptRegister(SYNC_NAME_JOIN_CHAT_ROOM, (_, message) => client.ReltorChatClient.TryAddChatRoom(message.UnpackObject<ChatRoomInfo>()));
        SyncAcceptRegister(SYNC_NAME_LEAVE_CHAT_ROOM, (_, message) => client.ReltorChatClient.RemoveChatRoom(message.UnpackLong()));
    }

    public override int RoomType => ReltorRoomType.Chat;

    public void Do_SendMessage(long chatRoomId, string body, string bodyValues, string metadata) =>
        Client.SyncSend(this, SYNC_NAME_MESSAGE, Blob.Of(chatRoomId, body, bodyValues, metadata), false, null);
}
