namespace Ostrevan.Server.Social;

/// <summary>All parties of this server, and their battles. They last as long as a player is in them.</summary>
public sealed class Parties(GameServer server)
{
    /// <summary>In seconds. So long the others wait for a leader who has lost the connection.</summary>
    const int PatienceForLeader = 60;

    /// <summary>In seconds, as above, until the others read that somebody is away. Who is there is heard of every ten.</summary>
    const int PatienceForAnybody = 20;

    readonly Dictionary<long, Party> parties = [];
    readonly List<PartyFight> fights = [];

    /// <summary>Those whose battle has gone on or ended without them, until they hear of it.</summary>
    readonly HashSet<long> missing = [];
    int lastId;
    long lastLook;
    bool isOpen;

    internal PartyFightStore Fights { get; } = new(server);
    public IReadOnlyCollection<Party> All => parties.Values;

    public Party? Find(long id) => parties.GetValueOrDefault(id);
    public Party? FindOf(long memberId) => parties.Values.FirstOrDefault(party => party.Info.GetPartyMember(memberId) != null);

    public Party Found(string sessionId)
    {
        var party = new Party(++lastId, sessionId, new PartyRoomInfo { PartyId = lastId });
        parties.Add(party.Id, party);
        return party;
    }

    internal void Remove(Party party)
    {
        parties.Remove(party.Id);
        server.Chats.Forget(party);
    }

    /// <summary>The party sees who takes another name, joins or leaves a kingdom, rises, dresses or goes out as another hero, wherever that
    /// happens.</summary>
    internal void Follow(Member player)
    {
        if (FindOf(player.MemberId) is not { } party) return;
        var known = party.Info.GetPartyMember(player.MemberId)!;
        var hero = player.GetActiveHero();
        var shown = player.GetMainHero();
        if ((known.Name, known.KingdomId, known.CitadelLevel, known.ActiveHeroName, known.ActiveHeroCharacterId, known.ActiveHeroLevel)
            != (player.Name, player.KingdomId, player.CitadelLevel, hero?.Name, hero?.CharacterId, hero?.Level)
            || (known.HeroName, known.HeroSkinId) != (shown?.Name, shown?.SkinId))
            new PartyNews(server, party).Renew(player, known.InRoom, known.Ready);
    }

    internal void Begin(PartyFight fight) => fights.Add(fight);

    public PartyFight? FindFight(long memberId) => fights.Find(fight => fight.FighterOf(memberId) != null);

    public void Update()
    {
        if (!isOpen) GoOn();
        foreach (var fight in fights.ToArray())
        {
            fight.Update();
            if (!fight.IsAbandoned) continue;
            fights.Remove(fight);
            Fights.Delete(fight.Id);
            fight.Dispose();
        }
        var now = Utc.GetDate();
        if (now == lastLook) return;
        lastLook = now;
        foreach (var party in parties.Values.ToArray()) LookAfter(party, now);
    }

    /// <summary>Parties that were in a battle when the server stopped are there again.</summary>
    void GoOn()
    {
        isOpen = true;
        foreach (var fight in Fights.Load())
        {
            fights.Add(fight);
            if (fight.Party.Members.Count > 0) parties.Add(fight.Party.Id, fight.Party);
            lastId = Math.Max(lastId, fight.Party.Id);
        }
    }

    /// <summary>The player is away for longer than others wait.</summary>
    internal void GiveUpOn(long memberId)
    {
        var fight = FindFight(memberId);
        if (fight is { Battle.Result: null })
        {
            if (!fight.IsAwaited(memberId)) return;
            if (fight.FighterOf(memberId)!.HasCome) missing.Add(memberId);
        }
        if ((fight != null || FindOf(memberId) != null) && server.FindMember(memberId) is { } member) Forget(member);
    }

    /// <returns>Whether they were missing. They are told only once.</returns>
    internal bool WelcomeBack(long memberId) => missing.Remove(memberId);

    /// <summary>The player will not come back.</summary>
    internal void Forget(Member member)
    {
        if (FindFight(member.MemberId) is { } fight) fight.Leave(member.MemberId);
        if (FindOf(member.MemberId) != null) new PartyMembership(server, member).Leave();
    }

    internal void Dispose()
    {
        foreach (var fight in fights) fight.Dispose();
    }

    void LookAfter(Party party, long now)
    {
        foreach (var player in party.Players.ToArray())
            if (party.Since + GameServer.PatienceForLost < now && server.FindSession(player.MemberId) == null) GiveUpOn(player.MemberId);
        if (!parties.ContainsKey(party.Id)) return;
        foreach (var player in party.Players.Where(player => player.InRoom && IsLost(player, PatienceForAnybody)))
            new PartyNews(server, party).MarkAway(player);
        new PartyCompany(server, party).Update(now);
        if (party.Info.InBattle || !IsLost(party.Leader, PatienceForLeader)
            || party.Heirs.FirstOrDefault(player => !IsLost(player, PatienceForLeader)) is not { } next) return;
        if (server.FindMember(next.MemberId) is { } member) new PartyMembership(server, member).Lead(party);

        bool IsLost(PartyMemberInfo player, int patience) =>
            server.FindSession(player.MemberId) is not { } session || !session.IsConnected && session.LastSeen + patience < now;
    }
}
