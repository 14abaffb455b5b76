namespace Reltor;

/// <summary>The player's chat rooms and their messages, as the server tells them.</summary>
public class ReltorChatClient
{
    ReltorClientRoom_Chat? room;

    public List<ChatRoomInfo> ChatRoomInfos { get; } = [];

    /// <summary>The room through which messages go, while the client is in it.</summary>
    public ReltorClientRoom_Chat? ReltorChatRoom
    {
        get => room;
        set => room = value == null || room == null ? value : throw new InvalidOperationException("chat room already set???");
    }

    public ChatRoomInfo? GetChatRoomInfo(long chatRoomId) => ChatRoomInfos.Find(info => info.ChatRoomId == chatRoomId);

    public void TryAddMessage(long chatRoomId, ChatMessageInfo message) =>
        TryAddMessage(GetChatRoomInfo(chatRoomId) ?? throw new InvalidOperationException("unknown chat room! " + chatRoomId), message);

    /// <summary>A known message that comes again only brings the sender's present name.</summary>
    public void TryAddMessage(ChatRoomInfo chatRoom, ChatMessageInfo message)
    {
        message.Clean();
        if (chatRoom.ChatMessages.Find(known => known.ChatMessageId == message.ChatMessageId) is { } known)
        {
            known.MemberName = message.MemberName;
            return;
        }
        chatRoom.ChatMessages.Add(message);
        OnChatMessage(chatRoom, message);
    }

    public void TryAddChatRoom(ChatRoomInfo chatRoom)
    {
        if (GetChatRoomInfo(chatRoom.ChatRoomId) is { } known)
        {
            foreach (var message in chatRoom.ChatMessages) TryAddMessage(known, message);
            return;
        }
        foreach (var message in chatRoom.ChatMessages) message.Clean();
        ChatRoomInfos.Add(chatRoom);
        OnRoomJoin(chatRoom);
    }

    public void RemoveChatRoom(long chatRoomId)
    {
        OnRoomLeave(chatRoomId);
        if (ChatRoomInfos.RemoveAll(info => info.ChatRoomId == chatRoomId) == 0)
            throw new InvalidOperationException("leaving a room i'm not in!");
    }

    /// <summary>Takes over the full list that comes with every join.</summary>
    public void Refresh(List<ChatRoomInfo> chatRooms)
    {
        foreach (var gone in ChatRoomInfos.FindAll(known => !chatRooms.Exists(info => info.ChatRoomId == known.ChatRoomId)))
            RemoveChatRoom(gone.ChatRoomId);
        foreach (var chatRoom in chatRooms) TryAddChatRoom(chatRoom);
    }

    public void SendMessage(long chatRoomId, string body, string bodyValues, string metadata) =>
        room?.Do_SendMessage(chatRoomId, body, bodyValues, metadata);

    protected virtual void OnRoomJoin(ChatRoomInfo chatRoom) { }
    protected virtual void OnRoomLeave(long chatRoomId) { }
    protected virtual void OnChatMessage(ChatRoomInfo chatRoom, ChatMessageInfo message) { }
    protected internal virtual void OnMessageUnheard(long chatRoomId) { }
}
