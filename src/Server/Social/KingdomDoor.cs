using static Ostrevan.Kingdom;

namespace Ostrevan.Server.Social;

/// <summary>Lets members go, and closes a kingdom behind the last one.</summary>
sealed class KingdomDoor(GameServer server, KingdomKeeper kingdom)
{
    /// <summary>What an account holds of a kingdom, for one who is in none.</summary>
    public static ResourceChange[] Leave => Belong(kingdom: null, KingdomRankType.Grunt, joinDate: 0);

    public static ResourceChange[] Belong(Kingdom? kingdom, KingdomRankType rank, long joinDate) =>
    [
        new ChangeLongSet("KingdomId", kingdom?.KingdomId ?? 0), new ChangeLongSet("KingdomJoinDate", joinDate),
        new ChangeIntSet("KingdomRank", (int)rank), new ChangeIntSet("KingdomFlags", 0), new ChangeIntSet("KingdomNotificationFlags", 0),
        .. Remember(kingdom),
    ];

    /// <summary>The kingdom's texts that members read at home.</summary>
    public static ResourceChange[] Remember(Kingdom? kingdom) =>
    [
        new ChangeStringSet("KingdomNameCached", LocalizationCodesUtility.CreateKingdomNameUgcString(kingdom)),
        new ChangeStringSet("KingdomAnnouncementCached", LocalizationCodesUtility.CreateKingdomAnnouncementUgcString(kingdom)),
    ];

    /// <param name="exceptFor">Hears of it by the answer.</param>
    /// <returns>What has changed in the kingdom.</returns>
    public ChangeSet LetGo(IMemberInfo member, long exceptFor)
    {
        kingdom.Stored.Seats.RemoveAll(seat => seat.MemberId == member.MemberId);
        var changes = kingdom.Change(KingdomActivityType.Leave, [LocalizationCodesUtility.CreateMemberInformationString(member)],
            [
                new ChangeIntSet("MemberCountCached", kingdom.Stored.Seats.Count),
                .. kingdom.Kingdom.Titles.Where(title => title.MemberId == member.MemberId)
                    .Select(title => new ChangeObjectRemove(title.Type, title.ResourceId)),
            ]);
        if (kingdom.Stored.Seats.Count == 0)
        {
            Close();
            return changes;
        }
        kingdom.Tell(exceptFor, Requests.MemberLeft, (member.MemberId, changes));
        if (kingdom.Kingdom.LeaderMemberId == member.MemberId) FindLeader();
        return changes;
    }

    public ChangeSet SendAway(long memberId, long exceptFor)
    {
        var changes = LetGo(kingdom.Describe(memberId), exceptFor);
        if (MadeUpPeople.Include(memberId)) return changes;
        Dismiss(memberId);
        server.Kingdoms.AddSentAway(kingdom.Stored.Id, memberId);
        return changes;
    }

    /// <summary>The others are told to go.</summary>
    public void Disband(long exceptFor)
    {
        foreach (var player in kingdom.Players.Where(player => player != exceptFor)) Dismiss(player);
        Close();
    }

    void Dismiss(long memberId)
    {
        server.ChangeOther(memberId, Leave);
        if (server.FindSession(memberId) is not { } session) return;
        session.FollowChats();
        session.Notify(NotificationType.KingdomKicked, kingdom.Stored.Id, "[NOTIFICATION_06_BODY]", "");
        // Who is looking at the kingdom hears nothing of that notice, but sees that the others are among themselves.
        if (session.Room is SocialRoom room)
            session.Push(room, Requests.KingdomChanged, new KingdomNews(Members:
                [.. kingdom.DescribeMembers().Where(member => member.MemberId != memberId)]));
    }

    /// <summary>A kingdom of players is led by one of them, if there is any: the highest in rank, and then who was there first. Whoever has
    /// given up the lead gets it back only when there is nobody else.</summary>
    public void FindLeader()
    {
        var members = kingdom.DescribeMembers();
        var leader = members.Find(member => member.KingdomRank == (int)KingdomRankType.Leader);
        if (members.Count == 0 || leader != null && !(kingdom.IsOfPlayers && MadeUpPeople.Include(leader.MemberId))) return;
        var next = members.OrderBy(member => MadeUpPeople.Include(member.MemberId))
            .ThenBy(member => leader == null && member.MemberId == kingdom.Kingdom.LeaderMemberId)
            .ThenByDescending(member => member.KingdomRank).ThenBy(member => member.KingdomJoinDate).First();
        if (next == leader) return;
        List<(long Member, KingdomRankType Rank)> moved = [(next.MemberId, KingdomRankType.Leader)];
        if (leader != null) moved.Add((leader.MemberId, KingdomRankType.General));
        foreach (var (member, rank) in moved) kingdom.SetRank(member, rank);
        KingdomRanks.NameLeader(kingdom, next, next);
        // Not the whole list: whoever sends the last leader away takes them off it only with the answer.
        kingdom.Tell(exceptFor: 0, Requests.LeadershipTransferred,
            ([.. moved.Select(move => move.Member)], [.. moved.Select(move => (int)move.Rank)]));
    }

    void Close()
    {
        var id = kingdom.Stored.Id;
        foreach (var invited in server.Kingdoms.FindInvited(id))
            if (!MadeUpPeople.Include(invited) && server.FindMember(invited) is { } member)
                server.ChangeOther(invited, KingdomInvitations.Remove(member, id));
        server.Kingdoms.Delete(id);
    }
}
