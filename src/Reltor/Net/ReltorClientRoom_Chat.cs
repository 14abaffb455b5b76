namespace Reltor;

/// <summary>The secondary room that carries chat.</summary>
public class ReltorClientRoom_Chat : ReltorClientRoom
{
    /// <summary>Also what players send.</summary>
    static readonly Notice<(long ChatRoom, ChatMessageInfo Message)> said = new("Chat_Message");
    static readonly Notice<ChatRoomInfo> opened = new("Chat_JoinChatRoom");
    static readonly Notice<long> closed = new("Chat_LeaveChatRoom");

    public ReltorClientRoom_Chat(ReltorClient client, long roomId, Blob? joinData, Blob? refreshData) : base(client, roomId)
    {
        client.ReltorChatClient.Refresh(refreshData!.UnpackObject<List<ChatRoomInfo>>());
        SyncAcceptRegister(said.Name, (_, message) =>
            client.ReltorChatClient.TryAddMessage(message.UnpackLong(), message.UnpackObject<ChatMessageInfo>()));
        SyncAcceptRegister(opened.Name, (_, message) => client.ReltorChatClient.TryAddChatRoom(message.UnpackObject<ChatRoomInfo>()));
        SyncAcceptRegister(closed.Name, (_, message) => client.ReltorChatClient.RemoveChatRoom(message.UnpackLong()));
    }

    public override int RoomType => ReltorRoomType.Chat;

    public void Do_SendMessage(long chatRoomId, string body, string bodyValues, string metadata) =>
        Client.SyncSend(this, said.Name, Blob.Of(chatRoomId, body, bodyValues, metadata), false, null);
}
