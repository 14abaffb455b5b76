namespace Ostrevan.Server.Social;

/// <summary>The battle of a party, from its start until the last player has left it.</summary>
public sealed class PartyFight : IDisposable
{
    /// <summary>In seconds. Until then all that happens is kept for whoever has lost the connection.</summary>
    const int Memory = 120;

    /// <summary>In seconds. So long whoever is not paid waits for a disk that is full.</summary>
    const int TimeBetweenPayments = 10;

    /// <summary>In milliseconds. Four boards are much to write with each move of four players.</summary>
    const int TimeBetweenSaves = 1_000;

    const int Version = 1;

    readonly GameServer server;
    readonly PartyBattle battle;
    Party party;
    bool isSettled;
    long nextPayment, lastSave;

    public PartyFight(GameServer server, Party party)
    {
        (this.server, this.party, Id) = (server, party, Random.Shared.NextInt64(1, long.MaxValue));
        var info = party.Info;
        var size = party.Members.Count;
        var data = DataManager<BattleData>.Get(info.BattleId)!;
        var level = data.GetGearScoreDataForBattle(info.Difficulty, info.GetBasicBattleLevel());
        data = data.Match(level, info.GetCurrentBattleType() == PartyRoomInfo.SelectedBattleType.Dungeon
            ? BattleData.Type.Dungeon : BattleData.Type.Skirmish, size);
        battle = new PartyBattle(data, level, server.Content, (uint)server.Random.Range(1, int.MaxValue), size);
        foreach (var member in party.Members) Seat(member, data, size);
        DrawChest(data, size);
        battle.BeginAnew();
    }

    PartyFight(GameServer server, long id, Party party, PartyBattle battle) =>
        (this.server, Id, this.party, this.battle) = (server, id, party, battle);

    public long Id { get; }

    public Party Party => party;
    public PartyBattle Battle => battle;

    /// <summary>Another player is there, and waits for this one. Whom the game plays has time.</summary>
    public bool IsAwaited(long memberId) => battle.Fighters.Any(
        other => other.IsReal && other.MemberId != memberId && server.FindSession(other.MemberId) != null);

    /// <summary>Nobody is there any more, and nobody will come.</summary>
    public bool IsAbandoned => !battle.Fighters.Any(fighter => fighter.IsReal && (fighter.HasCome || !isSettled));

    /// <summary>Their part in it is over, but not yet rewarded.</summary>
    PartyFighter? NextToPay => battle.Fighters.FirstOrDefault(fighter => fighter is { IsReal: true, HasCome: true, Rewards: null });

    public PartyFighter? FighterOf(long memberId) => battle.Fighters.FirstOrDefault(fighter => fighter.MemberId == memberId);

    public void Update()
    {
        foreach (var fighter in battle.Fighters)
            if (fighter.IsPresent && server.FindSession(fighter.MemberId) is not { IsConnected: true } and var session
                && (session == null || session.LastSeen + Memory < Utc.GetDate())) fighter.Forget();
        battle.Update();
        if (battle.IsHopeless) GiveUp(battle.Fighters);
        else if (battle.Fighters.Where(fighter => fighter.IsHopeless).ToArray() is { Length: > 0 } hopeless) GiveUp(hopeless);
        if (battle.HasChanged && (battle.Result != null || lastSave + TimeBetweenSaves <= Utc.GetDateMs())) Save();
        if (battle.Result != null && !isSettled && Utc.GetDate() >= nextPayment) Settle();
    }

    /// <summary>Whoever is in it plays on without a disk, as long as there is nothing to pay.</summary>
    void Save()
    {
        (battle.HasChanged, lastSave) = (false, Utc.GetDateMs());
        try
        {
            server.Parties.Fights.Save(this);
        }
        catch (DiskException exception)
        {
            Debug.LogException(exception);
        }
    }

    internal Blob Pack()
    {
        var content = Blob.Of(party.Id, party.SessionId, party.Info, Utc.GetDate());
        battle.Pack(content);
        return CheckedBlob.Pack(Version, content);
    }

    /// <exception cref="InvalidDataException">It is damaged, or of another version.</exception>
    internal static PartyFight Unpack(GameServer server, long id, Blob packed)
    {
        if (packed.UnpackInt() is not Version and var version) throw new InvalidDataException($"it is of version {version}");
        var content = CheckedBlob.UnpackContent(packed);
        var party = new Party(content.UnpackInt(), content.UnpackString(), content.UnpackObject<PartyRoomInfo>());
        // When it was kept, which nobody asks for any more.
        content.UnpackLong();
        return new PartyFight(server, id, party, new PartyBattle(content, server.Content));
    }

    /// <summary>Before the end it is a retreat.</summary>
    public void Leave(long memberId)
    {
        if (FighterOf(memberId) is { } fighter) battle.Leave(fighter);
        if (party.Info.GetPartyMember(memberId) is { } member) member.InBattle = false;
        FreeParty();
    }

    /// <summary>Whoever was sent away from the party fights on to the end, but cannot come any more.</summary>
    internal void OnSentAway(long memberId)
    {
        if (FighterOf(memberId) is { IsReal: true, HasCome: false }) Leave(memberId);
        else FreeParty();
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
        var fighter = battle.Join(info.MemberId, member.Name, hero.GetCharacterDataProgress(
            member, isPvP: false, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true),
            member.GetPlatformGameplayType(), plan, isReal: true, hero.Name);
        FaeHelp.Offer(fighter.Host, fighter.Game, member, server.Random);
    }

    /// <summary>All fight for the same one: whoever fells an enemy tells the others how near it is.</summary>
    void DrawChest(BattleData data, int partySize)
    {
        var drawn = new BattleNotes();
        VictoryRewards.DrawChest(drawn, data, new BattlePlan { PartySize = partySize }, server.Random);
        foreach (var fighter in battle.Fighters)
        {
            fighter.Host.Notes.ChestKind = drawn.ChestKind;
            fighter.Host.Notes.ChestTier = drawn.ChestTier;
        }
    }

    /// <summary>Each player is rewarded apart: what fails for one must not cost the others. The disk learns with the rewards that they are
    /// paid.</summary>
    void Settle()
    {
        if (NextToPay is not { } fighter)
        {
            isSettled = true;
            EndForParty();
            return;
        }
        try
        {
            server.Database.Store(() =>
            {
                FindRoom(fighter).Finish();
                server.Parties.Fights.Save(this);
            });
        }
        catch (DiskException exception)
        {
            Debug.LogException(exception);
            (fighter.Rewards, nextPayment) = (null, Utc.GetDate() + TimeBetweenPayments);
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            Debug.LogException(exception);
            GiveUp([fighter]);
        }
    }

    /// <summary>Whoever is away for a moment finds the rewards in the account.</summary>
    PartyBattleRoom FindRoom(PartyFighter fighter)
    {
        var session = server.FindSession(fighter.MemberId);
        if (session?.Room is PartyBattleRoom room && room.Fighter == fighter) return room;
        return new PartyBattleRoom(
            session ?? new Session(server, id: 0) { Member = server.Accounts.Load(fighter.MemberId) }, this);
    }

    /// <summary>Nothing was paid for it, so nothing is lost.</summary>
    void GiveUp(IEnumerable<PartyFighter> fighters)
    {
        foreach (var fighter in fighters.ToArray())
        {
            Debug.Log($"The battle of party {party.Id} is given up for account {fighter.MemberId}.");
            if (fighter is { IsReal: true, HasCome: true }) server.FindSession(fighter.MemberId)?.Reset("[ERROR]", server.Url);
            Leave(fighter.MemberId);
        }
    }

    /// <summary>When nobody of the party fights here any more, it need not wait for those who do.</summary>
    void FreeParty()
    {
        if (party.Players.Any(player => FighterOf(player.MemberId) != null)) return;
        EndForParty();
        party = new Party(0, "", new PartyRoomInfo());
    }

    /// <summary>Those who sit in the party's room already learn that nothing is left to join, and those who are asked to that they can
    /// come.</summary>
    void EndForParty()
    {
        if (!party.Info.InBattle) return;
        party.Info.InBattle = false;
        foreach (var member in party.Members) member.InBattle = false;
        var news = new PartyNews(server, party);
        foreach (var member in party.Members) news.Tell(Requests.PartyMemberBack, (false, member));
        news.TellGuests();
    }
}
