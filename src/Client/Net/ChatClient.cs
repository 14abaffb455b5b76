namespace Ostrevan.Client;

/// <summary>Tells the chat menus what happens in the player's chat rooms. Blocked players are not heard.</summary>
public sealed class ChatClient : ReltorChatClient
{
    public static event Action<long>? OnRoomJoined;
    public static event Action<long>? OnRoomLeft;
    public static event Action<long, ChatMessageInfo>? OnMessageRecieved;

    /// <summary>The player has said too much at once.</summary>
    public static event Action<long>? MessageUnheard;

    public ClientRoom_Chat? ChatRoom => ReltorChatRoom as ClientRoom_Chat;
    public ChatRoomInfo? GlobalRoomInfo => ChatRoomInfos.Find(info => info.IsGlobalRoom);
    public ChatRoomInfo? KingdomChatRoomInfo => ChatRoomInfos.Find(info => info.IsKingdomRoom);
    public ChatRoomInfo? PartyChatRoomInfo => ChatRoomInfos.Find(info => info.IsPartyRoom);

    protected override void OnRoomJoin(ChatRoomInfo chatRoom)
    {
        foreach (var message in chatRoom.ChatMessages) message.Body = ChatTextUtility.RemoveUnknownEmojis(message.Body);
        OnRoomJoined?.Invoke(chatRoom.ChatRoomId);
    }

    /// <summary>What the player has not read there stays unread.</summary>
    protected override void OnRoomLeave(long chatRoomId)
    {
        GetChatRoomInfo(chatRoomId)?.UnreadMessages = 0;
        OnRoomLeft?.Invoke(chatRoomId);
    }

    protected override void OnMessageUnheard(long chatRoomId) => MessageUnheard?.Invoke(chatRoomId);

    protected override void OnChatMessage(ChatRoomInfo chatRoom, ChatMessageInfo message)
    {
        if (ChatRoom?.Client.Member is not { } member || member.IsMemberBlocked(message.MemberId)) return;
        message.Body = ChatTextUtility.RemoveUnknownEmojis(message.Body);
        chatRoom.UnreadMessages++;
        OnMessageRecieved?.Invoke(chatRoom.ChatRoomId, message);
    }
}
