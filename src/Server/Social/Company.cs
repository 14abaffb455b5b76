using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Server.Social;

/// <summary>Sees to it that nobody plays alone: those whom the game plays greet, answer, invite and make friends.</summary>
sealed class Company(GameServer server, ServerContent content)
{
    const int Minute = 60, Day = 24 * 60 * 60;

    /// <summary>Who comes into a channel reads what was said there before.</summary>
    const int Memory = 12 * 60 * 60;

    const int MessagesForAnAnswer = 3;

    /// <summary>Player and friend both want to have been here a while.</summary>
    const int ShortestThought = Minute, LongestThought = 10 * Minute;

    readonly Dictionary<LanguageType, SmallTalk> talks = [];
    readonly List<(long Date, Action Act)> plans = [];
    readonly Dictionary<long, int> unanswered = [];
    readonly Dictionary<long, long> lastHeard = [];

    /// <summary>Where somebody is about to say whom the game plays; once is enough for all who ask.</summary>
    readonly HashSet<long> doubted = [];

    /// <summary>The friendships that somebody is thinking about, by who has asked and who was.</summary>
    readonly HashSet<(long, long)> considered = [];

    public void Update(long now)
    {
        foreach (var (date, act) in plans.FindAll(plan => plan.Date <= now))
        {
            plans.Remove((date, act));
            act();
        }
        foreach (var channel in server.Sessions.Select(session => session.Chat).OfType<ChatRoom>().SelectMany(
            chat => chat.Channels).ToHashSet())
            Chat(channel, now);
    }

    /// <summary>Once a minute.</summary>
    public void LookAfter(Member member)
    {
        if (!member.HasUnlockedSocial()) return;
        Invite(member);
        var friendships = server.Friends.ListOf(member.MemberId);
        if (friendships.Count == 0) Befriend(member);
        // Whoever was still thinking when the server stopped begins anew.
        foreach (var request in friendships.Where(pair => !pair.IsAccepted && server.People.Find(pair.AskedId) != null)) Consider(request);
    }

    // In the chat.

    public void Chat(long channel, long now)
    {
        var from = lastHeard.GetValueOrDefault(channel, now - Memory);
        lastHeard[channel] = now;
        foreach (var (date, speaker, text) in TalkOf(channel).Between(Math.Max(from, now - Memory), now, channel))
            Say(channel, speaker, text, date);
    }

    SmallTalk TalkOf(long channel) => TalkIn(LanguageOf(channel));

    SmallTalk TalkIn(LanguageType language)
    {
        if (!talks.TryGetValue(language, out var talk)) talks.Add(language, talk = new SmallTalk(content, server.People, language));
        return talk;
    }

    /// <summary>Each language has its channels.</summary>
    static LanguageType LanguageOf(long channel) => Array.Find(
        GameVariables.Inst.GetChatRoomByChannel((int)channel)?.SupportedLanguages ?? [], one => LanguagesAvailable[(int)one]);

    /// <summary>The one that the player reads, wherever they chat.</summary>
    public static LanguageType LanguageOf(Member player) => LanguagesAvailable.ElementAtOrDefault((int)player.LastSeenLanguage)
        ? player.LastSeenLanguage : LanguageOf(player.Chat_GlobalChatRoomUniqueId);

    SmallTalk TalkFor(Member player) => TalkIn(LanguageOf(player));

    /// <summary>Somebody answers now and then, never to each word. But who wants to know whether they talk to a player is always told,
    /// wherever somebody is who is none.</summary>
    public void Hear(long room, Member speaker, string body)
    {
        var talk = Chats.IsChannel(room) ? TalkOf(room) : TalkFor(speaker);
        var isDoubt = talk.IsDoubt(body);
        if (FindListener(room, speaker, isDoubt) is not { } person || !(isDoubt ? doubted.Add(room) : IsTimeToAnswer(room))) return;
        unanswered[room] = 0;
        Later(5, 40, () =>
        {
            if (isDoubt) doubted.Remove(room);
            SayNow(room, person, talk.Answer(person, body, speaker.Name, server.Random.Range(0, int.MaxValue)));
        });
    }

    /// <summary>In a channel whoever has spoken last. Nobody whom the player would not hear.</summary>
    MadeUpPerson? FindListener(long room, Member speaker, bool isDoubt)
    {
        var now = Utc.GetDate();
        if (Chats.IsChannel(room))
            return isDoubt ? TalkOf(room).Between(now - Day, now, room).Select(line => line.Speaker).LastOrDefault(IsHeard) : null;
        if (server.Parties.FindOf(speaker.MemberId) is { } party && room == Chats.RoomOf(party))
            return Choose(party.Members.Select(member => member.MemberId), IsHeard);
        return KingdomKeeper.TryFind(server, speaker.KingdomId) is { } kingdom && room == Chats.RoomOf(kingdom.Stored)
            ? Choose(kingdom.Stored.Seats.Select(seat => seat.MemberId), IsHeard) : null;

        bool IsHeard(MadeUpPerson person) => !speaker.IsMemberBlocked(person.MemberId);
    }

    bool IsTimeToAnswer(long room) =>
        (unanswered[room] = unanswered.GetValueOrDefault(room, MessagesForAnAnswer - 1) + 1) >= MessagesForAnAnswer;

    /// <summary>What a kingdom is called or says, in the player's language.</summary>
    public string Read(string written, Member reader) => TalkFor(reader).Read(written);

    /// <summary>The same in every language.</summary>
    public IEnumerable<string> ReadInAll(string written) => Enum.GetValues<LanguageType>()
        .Where(language => LanguagesAvailable.ElementAtOrDefault((int)language)).Select(language => TalkIn(language).Read(written));

    public void Greet(KingdomKeeper kingdom, Member newcomer)
    {
        if (server.People.Find(kingdom.Kingdom.LeaderMemberId) is { } leader && kingdom.Kingdom.LoginMessage is { Length: > 0 } greeting)
            Later(5, 30, () => SayNow(Chats.RoomOf(kingdom.Stored), leader, Read(greeting, newcomer)));
    }

    public void Thank(KingdomKeeper kingdom, Member giver)
    {
        if (Choose(kingdom.Stored.Seats.Select(seat => seat.MemberId), _ => true) is { } person)
            Later(10, 90, () => SayNow(Chats.RoomOf(kingdom.Stored), person, TalkFor(giver).Thank(person)));
    }

    MadeUpPerson? Choose(IEnumerable<long> members, Func<MadeUpPerson, bool> isAble)
    {
        var able = members.Select(server.People.Find).OfType<MadeUpPerson>().Where(isAble).ToArray();
        return able.Length > 0 ? able[server.Random.Range(0, able.Length)] : null;
    }

    /// <summary>Whoever looks at the kingdom sees that they are there.</summary>
    void SayNow(long room, MadeUpPerson person, string text)
    {
        Say(room, person, text);
        if (server.Kingdoms.FindOf(person.MemberId) is { } home) new KingdomKeeper(server, home).TellMembers(exceptFor: 0);
    }

    void Say(long room, MadeUpPerson person, string text, long? date = null) => server.Chats.Say(room, new ChatMessageInfo
    {
        MemberId = person.MemberId, MemberName = person.Name, Body = text,
        MemberData = string.Join(
            ',', person.CharacterId, person.HeroLevel, server.Kingdoms.FindOf(person.MemberId)?.Id ?? 0, 0, (int)PlatformType.PC, 0, 0),
    }, date * 1000);

    // Letters and friends.

    /// <summary>The first kingdom that would take the player writes as soon as there is something to join, and the proudest one when the
    /// player is worth it. Each writes once.</summary>
    void Invite(Member member)
    {
        if (member.IsInKingdom) return;
        var own = server.Kingdoms.All.Where(stored => MadeUpPeople.Include(stored.Kingdom.LeaderMemberId)
            && !member.IsMemberBlocked(stored.Kingdom.LeaderMemberId) && stored.Kingdom.IsMetBy(member)
            && !server.Kingdoms.IsSentAway(stored, member.MemberId)
            && stored.Seats.Count < GameVariables.Inst.KingdomMaxMemberCount).ToArray();
        foreach (var stored in new[] { Array.Find(own, stored => !stored.Kingdom.InviteOnly),
            Array.Find(own, stored => stored.Kingdom.InviteOnly) })
            if (stored != null && !server.Kingdoms.FindInvited(stored.Id).Contains(member.MemberId))
                KingdomInvitations.Write(
                    server, stored.Kingdom, member.MemberId, server.People.Find(stored.Kingdom.LeaderMemberId)!.Account);
    }

    /// <summary>Requests are accepted after some thought, and one comes by itself on the second day, from somebody who has come about as
    /// far. Whatever the player answers, no other follows.</summary>
    void Befriend(Member member)
    {
        if (member.CreationDate + Day >= Utc.GetDate()) return;
        var person = server.People.WithoutKingdom.Where(person => !member.IsMemberBlocked(person.MemberId))
            .MinBy(person => person.CountLevelsTo(member.GetHighestHeroLevel(forceCalculate: false)));
        if (person == null || !server.Friends.TryGreet(member.MemberId)) return;
        server.Friends.Save(new Friendship(person.MemberId, member.MemberId));
        server.Notify(member.MemberId, NotificationType.FriendInvite, person.Account);
    }

    public void Consider(Friendship request)
    {
        if (considered.Add((request.AskerId, request.AskedId))) Later(ShortestThought, LongestThought, () => Accept(request));
    }

    void Accept(Friendship request)
    {
        considered.Remove((request.AskerId, request.AskedId));
        if (server.Friends.Find(request.AskerId, request.AskedId) is not { IsAccepted: false } pair) return;
        server.Friends.Save(pair with { IsAccepted = true });
        server.Notify(request.AskerId, NotificationType.FriendInviteAccept, server.People.Find(request.AskedId)!.Account);
    }

    void Later(int shortest, int longest, Action act) =>
        plans.Add((Utc.GetDate() + server.Random.Range(shortest, longest + 1), act));
}
