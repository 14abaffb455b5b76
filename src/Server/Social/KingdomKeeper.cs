using static Ostrevan.Kingdom;

namespace Ostrevan.Server.Social;

/// <summary>Looks after one kingdom: who is in it, what changes, and who hears of it.</summary>
sealed class KingdomKeeper(GameServer server, StoredKingdom stored)
{
    readonly long now = Utc.GetDate();

    /// <exception cref="RefusedException">The player is in none.</exception>
    public static KingdomKeeper Of(GameServer server, Member member) => TryFind(server, member.KingdomId) is { } keeper
        && keeper.Has(member.MemberId) ? keeper : throw new RefusedException("[ERROR_KINGDOM_GONE]");

    public static KingdomKeeper? TryFind(GameServer server, long kingdomId) =>
        kingdomId != 0 && server.Kingdoms.Find(kingdomId) is { } found ? new(server, found) : null;

    public StoredKingdom Stored => stored;
    public Kingdom Kingdom => stored.Kingdom;
    /// <summary>Those below come with the game.</summary>
    public bool IsOfPlayers => stored.Id >= KingdomStore.FirstIdOfPlayers;

    public bool IsFull => stored.Seats.Count >= GameVariables.Inst.KingdomMaxMemberCount;

    /// <summary>Those who are not played by the game.</summary>
    public long[] Players => [.. stored.Seats.Select(seat => seat.MemberId).Where(id => !MadeUpPeople.Include(id))];

    public bool Has(long memberId) => stored.Seats.Exists(seat => seat.MemberId == memberId);

    // Members.

    public List<KingdomMemberInfo> DescribeMembers() => [.. stored.Seats.Select(Describe).OfType<KingdomMemberInfo>()];

    /// <exception cref="RefusedException">There is no such member.</exception>
    public KingdomMemberInfo Describe(long memberId) =>
        stored.Seats.Find(seat => seat.MemberId == memberId) is { } seat && Describe(seat) is { } info
            ? info : throw new RefusedException("[ERROR_OUT_OF_DATE]");

    KingdomMemberInfo? Describe(KingdomSeat seat)
    {
        if (server.FindMember(seat.MemberId) is not { } member) return null;
        var info = new KingdomMemberInfo(member, member.GetDate()) { KingdomNameAuthorMemberId = Kingdom.LastEditedKingdomNameMemberId };
        if (server.FindSession(seat.MemberId) is { } session) info.LastSeenDate = session.IsConnected ? now : session.LastSeen;
        (info.CrestsWeekly, info.IngotsWeekly) = (seat.WeeklyCrests, seat.WeeklyIngots);
        if (server.People.Find(seat.MemberId) is not { } person) return info;
        info.KingdomRank = seat.Rank;
        info.KingdomId = stored.Id;
        info.KingdomName = Kingdom.Name;
        info.KingdomJoinDate = seat.JoinDate;
        info.LastSeenDate = FindLastSign(seat, person);
        return person.Dress(info);
    }

    /// <summary>They look in once a day, and are there whenever they talk, strike at the wall or sit at a party's table.</summary>
    long FindLastSign(KingdomSeat seat, MadeUpPerson person)
    {
        if (server.Parties.FindOf(person.MemberId) != null) return now;
        long[] signs = [seat.JoinDate, server.Chats.FindLastWord(person.MemberId, stored), KingdomDefenses.FindLastBlow(Kingdom, person)];
        return signs.Where(date => date <= now).Append(person.GetLastSeenDate(now)).Max();
    }

    // Changes.

    /// <exception cref="RefusedException">The kingdom cannot pay for it, and is as it was.</exception>
    public ChangeSet Change(params IEnumerable<ResourceChange> changes) => server.Kingdoms.Change(stored, changes, server.Random);

    /// <summary>As above, where nobody waits for an answer: all hear of it by themselves.</summary>
    public void ChangeForAll(params IEnumerable<ResourceChange> changes) => TellChange(exceptFor: 0, Change(changes));

    /// <summary>Also notes it in the kingdom's log.</summary>
    /// <param name="about">Who did it, and to whom or what.</param>
    public ChangeSet Change(KingdomActivityType deed, string[] about, params IEnumerable<ResourceChange> changes) =>
        Change(now, deed, about, changes);

    /// <inheritdoc cref="Change(KingdomActivityType, string[], IEnumerable{ResourceChange})"/>
    /// <param name="date">When it was done.</param>
    public ChangeSet Change(long date, KingdomActivityType deed, string[] about, params IEnumerable<ResourceChange> changes)
    {
        var log = Kingdom.ActivityLog;
        var tooOld = log.Skip(GameVariables.Inst.KingdomActivityLogLimit - 1)
            .Select(entry => new ChangeObjectRemove(entry.Type, entry.ResourceId));
        return Change([.. changes, .. tooOld, KingdomActivityResource.Create(date, deed, about)]);
    }

    public void SetRank(long memberId, KingdomRankType rank)
    {
        if (MadeUpPeople.Include(memberId)) stored.Seats.Find(seat => seat.MemberId == memberId)!.Rank = (int)rank;
        else server.ChangeOther(memberId, new ChangeIntSet("KingdomRank", (int)rank));
        server.Kingdoms.Save(stored);
    }

    /// <summary>Sends the same to all players of the kingdom.</summary>
    public void ChangePlayers(params ResourceChange[] changes)
    {
        foreach (var player in Players) server.ChangeOther(player, changes);
    }

    // News, for those who are looking at the kingdom.

    /// <param name="exceptFor">Hears of it by the answer.</param>
    public void Tell<T>(long exceptFor, Notice<T> notice, T news) where T : notnull
    {
        foreach (var session in FindOnlookers(exceptFor)) session.Push(session.Room!, notice, news);
    }

    /// <summary>Most of the time nobody looks on, and everybody would be described for nothing.</summary>
    bool HasOnlookers(long exceptFor) => FindOnlookers(exceptFor).Any();

    IEnumerable<Session> FindOnlookers(long exceptFor) => server.Sessions.Where(session =>
        session is { Room: SocialRoom room, Member: { } member } && member.MemberId != exceptFor
            && room.KingdomId == stored.Id && member.KingdomId == stored.Id);

    public void TellChange(long exceptFor, ChangeSet changes) =>
        Tell(exceptFor, Requests.KingdomChanged, new KingdomNews(Kingdom: changes));

    public void TellMembers(long exceptFor)
    {
        if (HasOnlookers(exceptFor)) Tell(exceptFor, Requests.KingdomChanged, new KingdomNews(Members: DescribeMembers()));
    }

    /// <summary>Who has earned how much, and what there is to earn now.</summary>
    public void TellStanding()
    {
        if (!HasOnlookers(exceptFor: 0)) return;
        var rewards = KingdomView.DescribeRewards(server.Recipes, Kingdom, context: "");
        Tell(exceptFor: 0, Requests.KingdomChanged, new KingdomNews(
            Members: DescribeMembers(), NextReward: rewards.NextCrestRewardRecipe, BossRewards: rewards.KingdomDefenseRewardRecipes,
            BossFailedRewards: rewards.KingdomDefenseFailedRewardRecipes));
    }
}
