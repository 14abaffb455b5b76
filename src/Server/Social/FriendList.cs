namespace Ostrevan.Server.Social;

/// <summary>A player's friends, and the requests between the player and others.</summary>
sealed class FriendList(GameServer server, Member member)
{
    public const int Most = 50;

    readonly long own = member.MemberId;

    FriendStore Store => server.Friends;

    /// <summary>Those whom the player has asked count as friends.</summary>
    public List<long> Ids => [.. Store.ListOf(own).Where(pair => IsSeat(pair, own)).Select(pair => pair.OtherThan(own))];

    public List<long> AskerIds =>
        [.. Store.ListOf(own).Where(pair => !IsSeat(pair, own) && !member.IsMemberBlocked(pair.AskerId)).Select(pair => pair.AskerId)];

    public FriendRoomInfo Describe()
    {
        var kinds = Store.ListOf(own).ToLookup(pair => (pair.IsAccepted, pair.AskerId == own && !pair.IsAccepted));
        return new()
        {
            FriendMemberInfos = Describe(kinds[(true, false)]), InboundInviteMemberInfos = Describe(kinds[(false, false)]),
            OutboundInviteMemberInfos = Describe(kinds[(false, true)]),
        };
    }

    List<FriendInfo> Describe(IEnumerable<Friendship> pairs) =>
        [.. from pair in pairs let other = server.FindMember(pair.OtherThan(own)) where other != null select Describe(pair, other)];

    /// <summary>Made-up people sit in kingdoms, too, but their accounts say nothing of it, nor of how far they have come at the player's
    /// table.</summary>
    FriendInfo Describe(Friendship pair, Member other)
    {
        var info = new FriendInfo(other, pair.IsFavoriteOf(own)) { KingdomId = server.Kingdoms.FindOf(other.MemberId)?.Id ?? 0 };
        if (MadeUpPeople.Include(other.MemberId) && server.Parties.FindOf(own)?.Info.GetPartyMember(other.MemberId) is { } guest)
            (info.HeroLevel, info.CitadelLevel) = (guest.HeroLevel, guest.CitadelLevel);
        return info;
    }

    public long Invite(string code) => Invite(server.Accounts.ReadNameCode(code));

    /// <summary>Two who ask each other are friends.</summary>
    public long Invite(long id)
    {
        if (id == own) throw new RefusedException("[ERROR_FRIEND_SELF]");
        if (!member.HasUnlockedSocial()) throw new RefusedException("[ERROR]");
        // They would take a place on a list that doesn't show them.
        if (member.IsMemberBlocked(id)) throw new RefusedException("[NOTIFICATION_PLAYER_BLOCKED_TITLE]");
        var other = server.FindMember(id) ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");
        if (Store.Find(own, id) is { } known)
        {
            if (IsSeat(known, own)) throw new RefusedException("[FRIENDSHIP_OFFERED]");
            Accept(id);
            return id;
        }
        if (IsFull(own)) throw new RefusedException("[ERROR_FRIENDS_FULL]");
        if (IsFull(id)) throw new RefusedException("[ERROR_FRIENDS_FULL_THERE]");
        var request = new Friendship(own, id);
        Store.Save(request);
        if (MadeUpPeople.Include(id)) server.Company.Consider(request);
        // Whoever has blocked the player hears nothing of it. To the player it looks like any request that waits for an answer.
        else if (!other.IsMemberBlocked(own) && Store.MayNotify(own, id)) server.Notify(id, NotificationType.FriendInvite, member);
        return id;
    }

    public void Accept(long id)
    {
        if (Store.Find(own, id) is not { IsAccepted: false } pair || pair.AskerId == own) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        if (IsFull(own)) throw new RefusedException("[ERROR_FRIENDS_FULL]");
        Store.Save(pair with { IsAccepted = true });
        server.Notify(id, NotificationType.FriendInviteAccept, member);
    }

    /// <summary>Ends a friendship, or a request of either side.</summary>
    public void Remove(long id)
    {
        if (Store.Find(own, id) is not { } pair) return;
        Store.Delete(pair);
        if (pair.IsAccepted || Store.MayNotify(own, id)) server.Notify(id, NotificationType.FriendCancel, member);
    }

    /// <summary>No list shows whom the player has muted, so a request to them could not be taken back there.</summary>
    public void TakeBackRequest(long id)
    {
        if (Store.Find(own, id) is not { IsAccepted: false } pair || pair.AskerId != own) return;
        Remove(id);
        // The player's own lists are open or counted elsewhere.
        if (server.FindMember(id) is { } other) server.Notify(own, NotificationType.FriendCancel, other);
    }

    public void ToggleFavourite(long id)
    {
        if (Store.Find(own, id) is not { IsAccepted: true } pair) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        Store.Save(pair.AskerId == own
            ? pair with { IsFavoriteOfAsker = !pair.IsFavoriteOfAsker } : pair with { IsFavoriteOfAsked = !pair.IsFavoriteOfAsked });
    }

    /// <summary>Friends and own requests take a place, those of others do not.</summary>
    static bool IsSeat(Friendship pair, long id) => pair.IsAccepted || pair.AskerId == id;

    bool IsFull(long id) => Store.ListOf(id).Count(pair => IsSeat(pair, id)) >= Most;
}
