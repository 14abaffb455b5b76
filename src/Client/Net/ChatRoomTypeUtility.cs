namespace Ostrevan.Client;

public static class ChatRoomTypeUtility
{
    public static ChatRoomInfo? GetChatRoomInfo(ChatRoomType type, ChatClient? client) => type switch
    {
        ChatRoomType.Global => client?.GlobalRoomInfo,
        ChatRoomType.Kingdom => client?.KingdomChatRoomInfo,
        ChatRoomType.Party => client?.PartyChatRoomInfo,
        _ => null,
    };

    public static ChatRoomType GetChatRoomType(ChatRoomInfo? room) => room switch
    {
        null => ChatRoomType.Count,
        { IsKingdomRoom: true } => ChatRoomType.Kingdom,
        { IsPartyRoom: true } => ChatRoomType.Party,
        _ => ChatRoomType.Global,
    };

    /// <summary>What players call the room. Servers that test something put a group of players before it.</summary>
    public static string GetDisplayId(this ChatRoomInfo room) =>
        room.UniqueId.StartsWith('c') ? room.UniqueId[(room.UniqueId.IndexOf('_') + 1)..] : room.UniqueId;
}
