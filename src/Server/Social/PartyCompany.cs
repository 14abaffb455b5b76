namespace Ostrevan.Server.Social;

/// <summary>Whom the game plays joins those who let everybody in, and does as the leader likes.</summary>
sealed class PartyCompany(GameServer server, Party party)
{
    /// <summary>In seconds, between two who look in.</summary>
    const int ShortestWait = 6, LongestWait = 18;

    /// <summary>Of those who are about as far as the players also where the player meets them next.</summary>
    const int MostToChooseFrom = 12;

    public void Update(long now)
    {
        if (party.Info.InBattle) return;
        KeepUp();
        foreach (var member in party.Members)
            if (MadeUpPeople.Include(member.MemberId) && !member.Ready && party.Info.BattleId > 0) BeReady(member);
        if (party.NextVisit == 0) party.NextVisit = FindNextVisit(now);
        if (now < party.NextVisit || party.IsFull || FindVisitor() is not { } visitor) return;
        party.NextVisit = FindNextVisit(now);
        party.Invited.Remove(visitor.MemberId);
        new PartyNews(server, party).Add(Describe(visitor));
    }

    /// <summary>Players rise, and go on with other heroes.</summary>
    void KeepUp()
    {
        foreach (var member in party.Members.FindAll(member => member.ActiveHeroLevel != party.Level))
            if (server.People.Find(member.MemberId) is { } person)
            {
                var now = Describe(person);
                now.Ready = member.Ready;
                new PartyNews(server, party).Replace(now);
            }
    }

    long FindNextVisit(long now) => now + server.Random.Range(ShortestWait, LongestWait + 1);

    void BeReady(PartyMemberInfo member)
    {
        member.Ready = true;
        new PartyNews(server, party).Tell(Requests.PartyMemberReady, (member.MemberId, true));
    }

    /// <summary>Whoever was asked comes first, if the leader still wants them. Nobody else comes who was sent away, whom a player there has
    /// blocked, or who looks like one of them.</summary>
    MadeUpPerson? FindVisitor()
    {
        var free = server.People.All.Where(person => server.Parties.FindOf(person.MemberId) == null).ToArray();
        var leader = server.FindMember(party.Leader.MemberId);
        if (Array.Find(free, person => party.Invited.Contains(person.MemberId) && leader?.IsMemberBlocked(person.MemberId) != true)
            is { } guest) return guest;
        if (!party.Info.AllowPublic) return null;
        var hosts = party.Players.Select(player => server.FindMember(player.MemberId)).OfType<Member>().ToArray();
        free = [.. free.Where(person => !party.SentAway.Contains(person.MemberId)
            && !party.Members.Exists(member => member.ActiveHeroCharacterId == person.CharacterId)
            && !hosts.Any(host => host.IsMemberBlocked(person.MemberId)))
            .OrderBy(person => person.CountLevelsTo(party.Level)).Take(MostToChooseFrom)];
        return free.Length > 0 ? free[server.Random.Range(0, free.Length)] : null;
    }

    /// <summary>They have come as far as those whom they help.</summary>
    PartyMemberInfo Describe(MadeUpPerson person)
    {
        var equal = new MadeUpPerson(person.MemberId, person.Name, person.CharacterId, party.Level, person.Place);
        return equal.Dress(new PartyMemberInfo(equal.Account, isLeader: false)
        {
            InRoom = true, KingdomId = server.Kingdoms.FindOf(person.MemberId)?.Id ?? 0,
        });
    }
}
