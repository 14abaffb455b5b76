namespace Ostrevan.Server.Rooms;

/// <summary>A player's place in the chat, beside whatever else the player does.</summary>
public sealed class ChatRoom : ServerRoom
{
    /// <summary>Emojis and colours are written out, so what is sent may be longer than what is read.</summary>
    const int MostSent = 10_000;

    List<long> joined = [];

    public ChatRoom(Session session) : base(session)
    {
        Accept(ReltorClientRoom_Chat.Say, message => Say(message.ChatRoom, message.Body, message.Metadata));
        Accept(Requests.SetChat, request => Choose(request.GlobalRoom, request.JoinsGlobal, request.JoinsKingdom));
        Accept(Requests.CrashChat, static _ => throw DeveloperDesk.WantedFault);
    }

    public override RoomType RoomType => RoomType.Chat;

    public IEnumerable<long> Channels => joined.Where(Chats.IsChannel);

    public bool IsIn(long room) => joined.Contains(room);

    public override Blob CreateRefreshData()
    {
        List<long> rooms = [.. Server.Chats.FindRooms(Member)];
        var known = rooms.ConvertAll(Describe);
        joined = rooms;
        return Blob.Of(known);
    }

    /// <summary>With what the game's own people have said there before the player came.</summary>
    ChatRoomInfo Describe(long room)
    {
        if (Chats.IsChannel(room)) Server.Company.Chat(room, Utc.GetDate());
        return Server.Chats.Describe(room, Member);
    }

    /// <summary>Goes to where the player belongs now.</summary>
    public void Follow()
    {
        var wanted = Server.Chats.FindRooms(Member).ToList();
        foreach (var room in joined.Except(wanted)) Session.Push(this, ReltorClientRoom_Chat.Closed, room);
        foreach (var room in wanted.Except(joined))
            Session.Push(this, ReltorClientRoom_Chat.Opened, Describe(room));
        joined = wanted;
    }

    ChangeSet Choose(int channel, bool joinsGlobal, bool joinsKingdom)
    {
        if (!Chats.IsChannel(channel)) throw new RefusedException("[ERROR]");
        var changes = Apply(
            new ChangeIntSet("Chat_GlobalChatRoomUniqueId", channel), new ChangeIntSet("Chat_JoinGlobalChat", joinsGlobal ? 1 : 0),
            new ChangeIntSet("Chat_JoinKingdomChat", joinsKingdom ? 1 : 0));
        Session.FollowChats();
        return changes;
    }

    void Say(long room, string body, string metadata)
    {
        if (!IsIn(room) || Member.GetBannedFromChat(Member.GetDate()) || body.Length > MostSent) return;
        if (Server.Chats.IsFlood(Member.MemberId))
        {
            Session.Push(this, ReltorClientRoom_Chat.Unheard, room);
            return;
        }
        body = ChatMarkup.CleanBody(WrittenText.TakeVisible(body)).Trim();
        if (ChatMarkup.CountLetters(body) is 0 or > ChatMarkup.MostLetters) return;
        Server.Chats.Say(room, new ChatMessageInfo
        {
            MemberId = Member.MemberId, MemberName = KingdomTexts.Clean(Member.Name), MemberData = Describe(FilterOf(metadata)),
            Body = body,
        });
        Server.Company.Hear(room, Member, body);
    }

    string Describe(CrossNetworkFilterType filter)
    {
        var hero = Member.GetMainHero();
        return string.Join(',', hero?.CharacterId ?? 0, hero?.Level ?? 1, Member.KingdomId, Member.IsDeveloper ? 1 : 0,
            (int)Member.GetCurrentPlatform(), (int)filter, Member.PortraitFrameIndex);
    }

    /// <summary>Whom the player wants to reach is all that the client decides.</summary>
    static CrossNetworkFilterType FilterOf(string metadata) =>
        Enum.GetValues<CrossNetworkFilterType>().FirstOrDefault(filter =>
            filter is > CrossNetworkFilterType.None and < CrossNetworkFilterType.Count
            && metadata.Contains($"{filter}", StringComparison.Ordinal));
}
