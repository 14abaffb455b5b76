namespace Ostrevan.Server.Social;

/// <summary>The battle of a party, from its start until the last player has left it.</summary>
public sealed class PartyFight : IDisposable
{
    /// <summary>In seconds. Until then all that happens is kept for whoever has lost the connection.</summary>
    const int Memory = 120;

    readonly GameServer server;
    readonly Party party;
    readonly PartyBattle battle;
    bool isSettled;

    public PartyFight(GameServer server, Party party)
    {
        (this.server, this.party) = (server, party);
        var (info, size) = (party.Info, party.Members.Count);
        var data = DataManager<BattleData>.Get(info.BattleId)!;
        var level = data.GetGearScoreDataForBattle(info.Difficulty, info.GetBasicBattleLevel());
        data = new BattleData(data)
        {
            PlayerFacingLevel = level.Level, BattleType = info.GetCurrentBattleType() == PartyRoomInfo.SelectedBattleType.Dungeon
                ? BattleData.Type.Dungeon : BattleData.Type.Skirmish,
        };
        battle = new PartyBattle(data, level, server.Content, (uint)server.Random.Range(1, int.MaxValue), size);
        foreach (var member in party.Members) Seat(member, data, size);
        battle.BeginAnew();
    }

    public PartyBattle Battle => battle;

    /// <summary>Nobody is there any more, and nobody will come.</summary>
    public bool IsAbandoned => !battle.Fighters.Any(fighter => fighter.IsReal && (fighter.HasCome || !isSettled));

    public PartyFighter? FighterOf(long memberId) => battle.Fighters.FirstOrDefault(fighter => fighter.MemberId == memberId);

    public void Update()
    {
        foreach (var fighter in battle.Fighters)
            if (fighter.IsPresent && server.FindSession(fighter.MemberId) is not { IsConnected: true } and var session
                && (session == null || session.LastSeen + Memory < Utc.GetDate())) fighter.Forget();
        battle.Update();
        if (battle.IsHopeless) GiveUp();
        else if (battle.Result != null && !isSettled) Settle();
    }

    /// <summary>Before the end it is a retreat.</summary>
    public void Leave(long memberId)
    {
        if (FighterOf(memberId) is { } fighter) battle.Leave(fighter);
        if (party.Info.GetPartyMember(memberId) is { } member) member.InBattle = false;
        if (IsAbandoned) EndForParty();
    }

    public void Dispose() => battle.Dispose();

    void Seat(PartyMemberInfo info, BattleData data, int partySize)
    {
        var plan = new BattlePlan { Difficulty = party.Info.Difficulty, PartySize = partySize };
        if (server.People.Find(info.MemberId) is { } person)
        {
            battle.Join(info.MemberId, info.Name, SampleHeroes.Create(person.CharacterId, info.ActiveHeroLevel), GameplayType.ActionPoints,
                plan, isReal: false);
            return;
        }
        var member = server.FindMember(info.MemberId)!;
        plan.ChapterQuestId = StoryQuestDataManager.GetChapterFromBattleId(data.Id)!.Id;
        plan.IsGuest = !new PartyBattleOffers(member).Reaches(data.Id);
        var hero = member.GetActiveHero()!;
        var fighter = battle.Join(info.MemberId, hero.Name, hero.GetCharacterDataProgress(
            member, isPvP: false, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true),
            member.GetPlatformGameplayType(), plan, isReal: true);
        VictoryRewards.DrawChest(fighter.Host.Notes, data, plan, server.Random);
    }

    /// <summary>Each player is rewarded apart: what fails for one must not cost the others.</summary>
    void Settle()
    {
        isSettled = true;
        foreach (var fighter in battle.Fighters.Where(fighter => fighter is { IsReal: true, HasCome: true }).ToArray())
        {
            try
            {
                server.Database.Store(() => FindRoom(fighter).Finish());
            }
            catch (Exception exception) when (exception is not OutOfMemoryException)
            {
                Debug.LogException(exception);
                server.FindSession(fighter.MemberId)?.Reset("[ERROR]", server.Url);
                battle.Leave(fighter);
            }
        }
        EndForParty();
    }

    /// <summary>Whoever is away for a moment finds the rewards in the account.</summary>
    PartyBattleRoom FindRoom(PartyFighter fighter)
    {
        var session = server.FindSession(fighter.MemberId);
        if (session?.Room is PartyBattleRoom room && room.Fighter == fighter) return room;
        return new PartyBattleRoom(
            session ?? new Session(server, id: 0) { Member = server.Accounts.Load(fighter.MemberId) }, this, fighter);
    }

    /// <summary>Nothing was paid for it, so nothing is lost.</summary>
    void GiveUp()
    {
        Debug.Log($"The battle of party {party.Id} is given up: its sides differ again and again.");
        foreach (var fighter in battle.Fighters.ToArray())
        {
            if (fighter is { IsReal: true, HasCome: true }) server.FindSession(fighter.MemberId)?.Reset("[ERROR]", server.Url);
            battle.Leave(fighter);
        }
        isSettled = true;
        EndForParty();
    }

    /// <summary>Those who sit in the party's room already learn that nothing is left to join.</summary>
    void EndForParty()
    {
        if (!party.Info.InBattle) return;
        party.Info.InBattle = false;
        foreach (var member in party.Members) member.InBattle = false;
        var news = new PartyNews(server, party);
        foreach (var member in party.Members) news.Tell(Requests.PartyMemberBack, (false, member));
    }
}
