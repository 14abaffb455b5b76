/*
 * Passes chat between the server and the client's ReltorChatClient, which keeps the rooms and
 * messages. The constructor loads the state at joining and registers a handler for each notice;
 * Do_SendMessage goes the other way.
 */
namespace Reltor;

/// <summary>The secondary room that carries chat.</summary>
public class ReltorClientRoom_Chat : ReltorClientRoom
{
    /// <summary>Nobody waits for an answer: who has said something hears it like the others.</summary>
    public static readonly Request<(long ChatRoom, string Body, string BodyValues, string Metadata), ValueTuple> Say = new("Chat_Message");
    /// <summary>
    /// Shares its name with Say, so a message comes back under the name it was sent with.
    /// </summary>
    public static readonly Notice<(long ChatRoom, ChatMessageInfo Message)> Said = new(Say.Name);
    public static readonly Notice<ChatRoomInfo> Opened = new("Chat_JoinChatRoom");
    public static readonly Notice<long> Closed = new("Chat_LeaveChatRoom");

    /// <summary>Who says too much at once is told that nobody has heard it.</summary>
    public static readonly Notice<long> Unheard = new("Chat_MessageUnheard");

    public ReltorClientRoom_Chat(ReltorClient client, long roomId, Blob? joinData, Blob? refreshData) : base(client, roomId)
    {
        client.ReltorChatClient.Refresh(refreshData!.UnpackObject<List<ChatRoomInfo>>());
        // Arguments are evaluated from left to right, so the room's number is unpacked before the
        // message, as Said declares them. Swapping them would misread the bytes.
        SyncAcceptRegister(Said.Name, (_, message) =>
            client.ReltorChatClient.TryAddMessage(message.UnpackLong(), message.UnpackObject<ChatMessageInfo>()));
        SyncAcceptRegister(Opened.Name, (_, message) => client.ReltorChatClient.TryAddChatRoom(message.UnpackObject<ChatRoomInfo>()));
        SyncAcceptRegister(Closed.Name, (_, message) => client.ReltorChatClient.RemoveChatRoom(message.UnpackLong()));
        SyncAcceptRegister(Unheard.Name, (_, message) => client.ReltorChatClient.OnMessageUnheard(message.UnpackLong()));
    }

    public override int RoomType => ReltorRoomType.Chat;

    /// <summary>
    /// While a room change may be pending the message waits, and it is dropped if the client has
    /// left this room by then. Without a callback no handle is kept. The packed values must keep
    /// the order that Say declares.
    /// </summary>
    public void Do_SendMessage(long chatRoomId, string body, string bodyValues, string metadata) =>
        Client.SendPatiently(this, () =>
            Client.SyncSend(this, Say.Name, Blob.Of(chatRoomId, body, bodyValues, metadata), canRoomChange: false, null));
}
