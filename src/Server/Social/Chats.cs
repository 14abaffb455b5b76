namespace Ostrevan.Server.Social;

/// <summary>All chat rooms of this server. Kingdoms keep what was said; channels and parties forget it with the server.</summary>
public sealed class Chats(GameServer server)
{
    const long FirstKingdom = 1_000_000, FirstParty = 10_000_000_000;
    const int MostMessages = 100, Channels = 999;

    /// <summary>In milliseconds. Who says more than that is not heard.</summary>
    const int MostOfOne = 5, TimeOfMostOfOne = 10_000;

    readonly Dictionary<long, Queue<ChatMessageInfo>> channels = [];
    /// <summary>When each player has spoken last. A new login forgets nothing of it.</summary>
    readonly Dictionary<long, Queue<long>> lastOfEach = [];
    long lastMessage;

    public static bool IsChannel(long room) => room is >= 1 and <= Channels;

    public static long RoomOf(StoredKingdom kingdom) => FirstKingdom + kingdom.Id;
    public static long RoomOf(Party party) => FirstParty + party.Id;

    static bool IsParty(long room) => room > FirstParty;

    /// <summary>Those that the player wants to hear, and may.</summary>
    internal IEnumerable<long> FindRooms(Member member)
    {
        if (member.GetBannedFromChat(member.GetDate())) yield break;
        if (member.Chat_JoinGlobalChat && IsChannel(member.Chat_GlobalChatRoomUniqueId)) yield return member.Chat_GlobalChatRoomUniqueId;
        if (member.Chat_JoinKingdomChat && KingdomKeeper.TryFind(server, member.KingdomId) is { } kingdom && kingdom.Has(member.MemberId))
            yield return RoomOf(kingdom.Stored);
        if (server.Parties.FindOf(member.MemberId) is { } party) yield return RoomOf(party);
    }

    /// <summary>Without those whom the player has blocked.</summary>
    internal ChatRoomInfo Describe(long room, Member member) => new()
    {
        ChatRoomId = room, UniqueId = IsChannel(room) ? $"{room:000}" : IsParty(room) ? $"p{room - FirstParty}" : $"k{room - FirstKingdom}",
        ChatMessages = [.. FindMessages(room).Where(message => !member.IsMemberBlocked(message.MemberId))],
    };

    IEnumerable<ChatMessageInfo> FindMessages(long room) => IsChannel(room) || IsParty(room)
        ? channels.GetValueOrDefault(room) ?? [] : server.Kingdoms.Find(room - FirstKingdom)?.Messages ?? [];

    /// <summary>What somebody has said where the listener is, as long as it is kept.</summary>
    internal ChatMessageInfo? Find(long message, long speaker, Member listener) => FindRooms(listener).SelectMany(FindMessages)
        .FirstOrDefault(said => said.ChatMessageId == message && said.MemberId == speaker);

    /// <summary>Everybody in the room hears it, who has said it too.</summary>
    /// <param name="date">In milliseconds, for what was said before anybody listened.</param>
    internal void Say(long room, ChatMessageInfo message, long? date = null)
    {
        message.DateMs = date ?? Utc.GetDateMs();
        message.ChatMessageId = lastMessage = Math.Max(lastMessage + 1, message.DateMs);
        Keep(room, message);
        foreach (var session in server.Sessions)
            if (session is { Chat: { } chat, Member: { } listener } && chat.IsIn(room) && !listener.IsMemberBlocked(message.MemberId))
                session.Push(chat, ReltorClientRoom_Chat.Said, (room, message));
    }

    /// <summary>In seconds. Of all that is kept and members of a kingdom can read; 0 for who has said none of it.</summary>
    internal long FindLastWord(long speaker, StoredKingdom kingdom) => channels.Values.SelectMany(said => said).Concat(kingdom.Messages)
        .Where(message => message.MemberId == speaker).Select(message => message.DateMs / 1000).DefaultIfEmpty().Max();

    internal bool IsFlood(long speaker)
    {
        var now = Utc.GetDateMs();
        if (!lastOfEach.TryGetValue(speaker, out var last)) lastOfEach.Add(speaker, last = []);
        while (last.TryPeek(out var first) && first <= now - TimeOfMostOfOne) last.Dequeue();
        if (last.Count >= MostOfOne) return true;
        last.Enqueue(now);
        return false;
    }

    internal void Forget(Party party) => channels.Remove(RoomOf(party));

    void Keep(long room, ChatMessageInfo message)
    {
        if (!IsChannel(room) && !IsParty(room))
        {
            if (server.Kingdoms.Find(room - FirstKingdom) is not { } kingdom) return;
            kingdom.AddMessage(message);
            server.Kingdoms.Save(kingdom);
            return;
        }
        if (!channels.TryGetValue(room, out var messages)) channels.Add(room, messages = []);
        messages.Enqueue(message);
        if (messages.Count > MostMessages) messages.Dequeue();
    }
}
