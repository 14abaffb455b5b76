namespace Ostrevan.Server.Social;

/// <summary>What a player does in a party, and on the way into one and out of it.</summary>
sealed class PartyMembership(GameServer server, Member member)
{
    /// <summary>Platforms name their sessions in fewer letters.</summary>
    const int LongestSession = 200;

    readonly long own = member.MemberId;

    Party Party => server.Parties.FindOf(own) ?? throw new RefusedException("[ERROR_NOT_IN_PARTY]");
    PartyNews NewsOf(Party party) => new(server, party);

    public void Found(string sessionId, bool allowFriend, bool allowKingdom, bool allowPublic)
    {
        if (!member.HasUnlockedParty() || sessionId.Length > LongestSession) throw new RefusedException("[ERROR]");
        if (server.Parties.FindOf(own) != null) throw new RefusedException("[ERROR_ALREADY_IN_PARTY]");
        var party = server.Parties.Found(sessionId);
        Open(party, allowPublic, allowFriend, allowKingdom);
        NewsOf(party).Add(new PartyMemberInfo(member, isLeader: true));
    }

    /// <param name="leavesOther">Also out of another party.</param>
    public JoinedParty Join(long partyId, bool leavesOther)
    {
        var party = server.Parties.Find(partyId);
        var before = server.Parties.FindOf(own);
        if (party == null) return new("[ERROR_PARTY_GONE]");
        if (before != null && (before == party || !leavesOther)) return new("[ERROR_ALREADY_IN_PARTY]");
        if (!member.HasUnlockedParty() || !new PartySearch(server, member).MayJoin(party)) return new("[ERROR_PARTY_CLOSED]");
        if (party.Refusal is { } refusal) return new(refusal);
        if (before != null) Leave();
        if (party.Yielding is { } other) NewsOf(party).Remove(other.MemberId, teller: own);
        party.Invited.Remove(own);
        NewsOf(party).Add(new PartyMemberInfo(member, isLeader: false));
        return new(null, party.Id, party.Info.Visibility);
    }

    public void Leave()
    {
        var party = Party;
        server.Parties.FindFight(own)?.Leave(own);
        var next = party.Heirs.FirstOrDefault(player => player.MemberId != own);
        if (next == null)
        {
            server.Parties.Remove(party);
            server.FindSession(own)?.FollowChats();
            foreach (var guest in party.Invited.Append(own)) PartyNews.TellStanding(server, guest);
            return;
        }
        if (party.Info.IsPartyLeader(own) && server.FindMember(next.MemberId) is { } heir) new PartyMembership(server, heir).Lead(party);
        NewsOf(party).Remove(own, teller: own);
    }

    public bool BeReady(bool isReady)
    {
        var party = Party;
        if (isReady && (party.Info.BattleId <= 0 || party.Info.InBattle)) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        if (isReady && !member.CanStartBattle(out var error, addErrorParameters: true)) throw new RefusedException(error);
        party.Info.GetPartyMember(own)!.Ready = isReady;
        NewsOf(party).Tell(Requests.PartyMemberReady, (own, isReady), exceptFor: own);
        return isReady;
    }

    // What only the leader does.

    public (int, int, bool, bool, bool) ChooseBattle(int battle, int difficulty, bool allowPublic, bool allowFriend, bool allowKingdom)
    {
        var party = LedBy("[ERROR_ONLY_PARTY_LEADER_CHOOSE_BATTLE]");
        if (party.Info.InBattle || !new PartyBattleOffers(member).Has(battle)) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        (party.Info.BattleId, party.Info.Difficulty) = (battle, BattleStarts.CheckDifficulty(difficulty, member));
        Open(party, allowPublic, allowFriend, allowKingdom);
        party.ForgetReadiness();
        var answer = (battle, difficulty, party.Info.AllowPublic, party.Info.AllowFriend, party.Info.AllowKingdom);
        NewsOf(party).Tell(Requests.PartyBattleChosen, answer, exceptFor: own);
        return answer;
    }

    public void StartBattle()
    {
        var party = LedBy("[ERROR_ONLY_PARTY_LEADER_CAN_START_BATTLE]");
        if (!party.Info.CanStartBattle(own)) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        server.Parties.Begin(new PartyFight(server, party));
        party.ForgetReadiness();
        party.Info.InBattle = true;
        foreach (var other in party.Members) other.InBattle = true;
        var news = NewsOf(party);
        news.Tell(Requests.PartyBattleStarted, default, exceptFor: own);
        news.TellGuests();
    }

    public long Kick(long memberId)
    {
        var party = LedBy("[ERROR_ONLY_PARTY_LEADER_CAN_KICK]");
        if (memberId == own || party.Info.GetPartyMember(memberId) == null) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        party.SentAway.Add(memberId);
        NewsOf(party).Remove(memberId, teller: own);
        server.Parties.FindFight(memberId)?.OnSentAway(memberId);
        if (server.FindSession(memberId) is not { } session) return memberId;
        if (session.Room is PartyRoom room)
        {
            session.Push(room, Requests.KickedFromParty, default);
            session.Enter(new PartyRoom(session));
        }
        else session.Notify(NotificationType.PartyKicked, party.Id, "[NOTIFICATION_05_BODY]", "{}");
        return memberId;
    }

    public (long, bool, int, int) Promote(long memberId)
    {
        var party = LedBy("[ERROR_ONLY_PARTY_LEADER_CAN_PROMOTE]");
        if (memberId == own || party.Info.GetPartyMember(memberId) == null || server.FindMember(memberId) is not { } heir)
            throw new RefusedException("[ERROR_OUT_OF_DATE]");
        // The game plays nobody who leads.
        if (MadeUpPeople.Include(memberId)) throw new RefusedException("[ERROR_PARTY_FOLLOWS]");
        return new PartyMembership(server, heir).Lead(party, teller: own);
    }

    /// <summary>A battle that the new leader does not know has to be chosen anew.</summary>
    internal (long, bool, int, int) Lead(Party party, long teller = 0)
    {
        var isChanged = party.Info is { InBattle: false, BattleId: > 0 and var battle } && !new PartyBattleOffers(member).Reaches(battle);
        if (isChanged)
        {
            party.Info.BattleId = 0;
            party.Info.Difficulty = 0;
            party.ForgetReadiness();
        }
        var before = party.Leader.MemberId;
        foreach (var other in party.Members) other.Leader = other.MemberId == own;
        var answer = (own, isChanged, party.Info.BattleId, party.Info.Difficulty);
        NewsOf(party).Tell(Requests.PartyLeaderChanged, answer, exceptFor: teller);
        foreach (var player in new[] { own, before }) PartyNews.TellStanding(server, player);
        return answer;
    }

    /// <returns>Who it is on the platform, and the party to which they are asked.</returns>
    public (string, long) Invite(long memberId)
    {
        var party = LedBy("[PARTY_INVITE_NEEDS_LEAD]");
        if (party.Info.GetPartyMember(memberId) != null) throw new RefusedException("[ALREADY_AT_YOUR_TABLE]");
        // They would find no chair.
        if (member.IsMemberBlocked(memberId)) throw new RefusedException("[NOTIFICATION_PLAYER_BLOCKED_TITLE]");
        // For a player somebody else gets up, if need be. Whom the game plays would wait for a free chair.
        var isFull = MadeUpPeople.Include(memberId) ? party.IsFull : !party.HasRoomForPlayer;
        if (isFull) throw new RefusedException("[ERROR_PARTY_FULL]");
        var other = server.FindMember(memberId) ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");
        party.SentAway.Remove(memberId);
        // Whoever has blocked the player hears nothing of it, and the player nothing of that.
        // A notice is soon gone, and whoever asks again means it.
        if (!other.IsMemberBlocked(own) && (party.Invited.Add(memberId) || server.Friends.MayNotify(own, memberId)))
            server.FindSession(memberId)?.Notify(
                NotificationType.PartyInvite, party.Id, "[NOTIFICATION_01_BODY]", Session.Describe(member));
        return (other.PlatformUserId, party.Id);
    }

    Party LedBy(string refusal) => Party is var party && party.Info.IsPartyLeader(own) ? party : throw new RefusedException(refusal);

    static void Open(Party party, bool allowPublic, bool allowFriend, bool allowKingdom) =>
        (party.Info.AllowPublic, party.Info.AllowFriend, party.Info.AllowKingdom) =
            (allowPublic, allowPublic || allowFriend, allowPublic || allowKingdom);
}
