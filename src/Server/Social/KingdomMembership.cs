using static Ostrevan.Kingdom;

namespace Ostrevan.Server.Social;

/// <summary>Brings a player into a kingdom, and out of it.</summary>
/// <param name="change">Makes changes on the player's account.</param>
sealed class KingdomMembership(Session session, Func<IEnumerable<ResourceChange>, ChangeSet> change)
{
    readonly GameServer server = session.Server;
    readonly long now = Utc.GetDate();

    Member Member => session.Member!;
    string Name => LocalizationCodesUtility.CreateMemberInformationString(Member);

    public ChangeSet Found(string name, string description, string loginMessage)
    {
        RequireFreedom();
        name = KingdomTexts.CheckName(name);
        if (KingdomSearch.FindByName(server, name) != null) throw new RefusedException("[ERROR_KINGDOM_NAME_IN_USE]");
        var stored = new StoredKingdom(AccountRecipes.CreateKingdom(server.Kingdoms.CreateId(), "[]"));
        var kingdom = new KingdomKeeper(server, stored);
        stored.Seats.Add(new KingdomSeat { MemberId = Member.MemberId, JoinDate = now });
        kingdom.Change(KingdomActivityType.Created, [Name],
        [
            .. KingdomTexts.Name(name, Member.MemberId),
            .. KingdomTexts.Recruitment(KingdomTexts.CheckMessage(description), Member.MemberId),
            .. KingdomTexts.Login(KingdomTexts.CheckMessage(loginMessage), Member, now),
            new ChangeLongSet("LeaderMemberId", Member.MemberId), new ChangeIntSet("MemberCountCached", 1),
            .. KingdomDay.Begin(kingdom.Kingdom, server.Random, now), KingdomDefenses.Begin(server.Random, now),
        ]);
        var price = GameVariables.Inst.CreateKingdomCost.Select(cost => new ChangeIntRemove(cost.Key, -(int)cost.Value));
        return Follow([.. price, .. KingdomDoor.Belong(kingdom.Kingdom, KingdomRankType.Leader, now)]);
    }

    /// <summary>Whoever comes into a kingdom that its players have left leads it.</summary>
    public ChangeSet Join(long kingdomId)
    {
        RequireFreedom();
        // What ended before is for those who were there.
        server.TurnKingdom(kingdomId);
        var kingdom = KingdomKeeper.TryFind(server, kingdomId) ?? throw new RefusedException("[ERROR_KINGDOM_GONE]");
        if (new KingdomSearch(server, Member).FindObstacle(kingdom.Stored) is { } obstacle) throw new RefusedException(obstacle);
        server.Kingdoms.ForgetSentAway(kingdomId, Member.MemberId);
        var invitations = KingdomInvitations.Remove(Member, kingdomId);
        var isAwaited = kingdom.IsOfPlayers && kingdom.Players.Length == 0;
        if (isAwaited) kingdom.Stored.Seats.ForEach(seat => seat.Rank = Math.Min(seat.Rank, (int)KingdomRankType.General));
        kingdom.Stored.Seats.Add(new KingdomSeat { MemberId = Member.MemberId, JoinDate = now });
        var news = kingdom.Change(KingdomActivityType.Join, [Name],
        [
            new ChangeIntSet("MemberCountCached", kingdom.Stored.Seats.Count), .. new KingdomDefenses(server, kingdom).Welcome(),
            .. isAwaited ? [new ChangeLongSet("LeaderMemberId", Member.MemberId)] : Array.Empty<ResourceChange>(),
        ]);
        var rank = isAwaited ? KingdomRankType.Leader : KingdomRankType.Grunt;
        var answer = Follow([.. invitations, .. KingdomDoor.Belong(kingdom.Kingdom, rank, now)]);
        kingdom.Tell(Member.MemberId, Requests.MemberJoined, kingdom.Describe(Member.MemberId));
        kingdom.TellChange(Member.MemberId, news);
        server.Company.Greet(kingdom, Member);
        return answer;
    }

    /// <summary>Who was sent away meanwhile finds the way out all the same.</summary>
    public ChangeSet Leave(long kingdomId, bool disbands)
    {
        if (!Member.IsInKingdom) return change([]);
        var kingdom = KingdomKeeper.Of(server, Member);
        if (kingdom.Stored.Id != kingdomId) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        if (disbands && Member.KingdomRank != (int)KingdomRankType.Leader) throw new RefusedException("[ERROR_KINGDOM_RANK]");
        var answer = Follow(KingdomDoor.Leave);
        var door = new KingdomDoor(server, kingdom);
        if (disbands) door.Disband(exceptFor: Member.MemberId);
        else door.LetGo(Member, exceptFor: Member.MemberId);
        return answer;
    }

    ChangeSet Follow(IEnumerable<ResourceChange> changes)
    {
        var made = change(changes);
        session.FollowChats();
        session.Count(tasks => Attainments.CountKingdom(tasks, Member));
        return made;
    }

    void RequireFreedom()
    {
        if (!Member.HasUnlockedSocial()) throw new RefusedException("[FEATURE_OPENS_LATER]");
        if (Member.IsInKingdom) throw new RefusedException("[ERROR_OUT_OF_DATE]");
    }
}
