namespace Ostrevan;

/// <summary>What the game knows of chat, which is carried without regard to it.</summary>
public static class ChatExtensions
{
    extension(ChatRoomInfo room)
    {
        public bool IsKingdomRoom => room.UniqueId.StartsWith('k');
        public bool IsPartyRoom => room.UniqueId.StartsWith('p');
        public bool IsGlobalRoom => !room.IsKingdomRoom && !room.IsPartyRoom;
    }

    public static ExtraMemberData GetExtraMemberData(this ChatMessageInfo message) => new(message.MemberData);
}
