namespace Ostrevan.Server.Rooms;

/// <summary>Where players make heroes, name them, choose among them and send them away.</summary>
public sealed class HeroRoom : GameRoom
{
    /// <summary>In gems. Players read the price once a visit, so it does not grow.</summary>
    const int SlotPrice = 250;

    readonly string context;

    public HeroRoom(Session session, string context) : base(session)
    {
        this.context = context;
        Accept(Requests.BuyHeroSlot, SellSlot);
        Accept(Requests.CreateHero, request => Create(request.Name.Trim(), request.Character, request.Skin, request.IgnoresReleaseDate));
        Accept(Requests.SendHeroAway, id => SendAway(Find(id)));
        Accept(Requests.RenameHero, request => Rename(Find(request.Hero), request.Name.Trim()));
        Accept(Requests.ActivateHero, id => Change(Activate(Find(id))));
        Accept(Requests.ActivateHeroWithSkin, request => Activate(Find(request.Hero), request.Skin));
        Accept(Requests.ShowHeroToOthers, id => ApplyLook(new ChangeLongSet("MainHeroId", Find(id).ResourceId)));
    }

    public override RoomType RoomType => RoomType.Hero;

    public override Blob CreateRefreshData() =>
        Blob.Of(new HeroRoomInfo
        {
            Context = context, FreeHeroSlots = GameVariables.Inst.FreeHeroSlots,
            NewHeroSlotCosts = [new ChangeIntRemove("Gem", -SlotPrice)],
        });

    int Slots => GameVariables.Inst.FreeHeroSlots + Member.ExtraHeroSlots;

    ChangeSet SellSlot() => Slots < CharacterDataManager.GetMaxAmountOfHeroSlots(Member.GetDate())
        ? Apply(new ChangeIntRemove("Gem", -SlotPrice), new ChangeIntAdd("HeroSlots", 1)) : throw new RefusedException("[ERROR]");

    ChangeSet Create(string name, int id, int skin, bool isEarly)
    {
        RequireName(name);
        if (Member.Heroes.Count >= Slots) throw new RefusedException("[ERROR_NO_HERO_SLOT]");
        var character = CharacterData.IsInPlayerCharacterIdRange(id) ? DataManager<CharacterData>.SlowGet(id) : null;
        if (character is not { Profession: not ProfessionType.None }
            || character.ReleaseDate > Member.GetDate() && !(isEarly && Member.IsDeveloper)) throw new RefusedException("[ERROR]");
        RequireSkin(character, skin);
        return Change(new NewHero(Server, Member).Create(name, character, skin));
    }

    ChangeSet Rename(HeroResource hero, string name)
    {
        if (name != hero.Name) RequireName(name);
        return ApplyLook(new ChangeNavigate(hero.ResourceId, new ChangeStringSet("Name", name)));
    }

    void RequireName(string name)
    {
        if (GameVariables.ValidateHeroName(name, Member) is { Length: > 0 } fault) throw new RefusedException(fault);
    }

    ChangeSet Activate(HeroResource hero, int skin)
    {
        RequireSkin(DataManager<CharacterData>.Get(hero.CharacterId)!, skin);
        return ApplyLook([.. Activate(hero), new ChangeNavigate(hero.ResourceId, new ChangeIntSet("SkinId", skin))]);
    }

    /// <summary>What a hero owned stays, also the chest of a hunt that is won, and so does the last hero. Another one takes the place in
    /// running adventures, and begins anew in live events.</summary>
    (long, ChangeSet) SendAway(HeroResource hero)
    {
        if (Member.Heroes.Count < 2) throw new RefusedException("[ERROR]");
        var others = Member.Heroes.FindAll(other => other != hero);
        var next = !hero.Active ? Hero : others.Find(other => other.IsMainHero()) ?? others[0];
        var adventures =
            from run in Member.AdventureEvents
            where run.ActiveHeroId == hero.ResourceId
            let data = PlayedAdventure.FindEvent(run.EventId)
            where data != null
            from change in new AdventureRuns(new PlayedAdventure(Server.Content, Member, data), Server.Recipes).HandOver(run, next)
            select change;
        var liveEvents = Member.LiveEvents.Where(progress => progress.ActiveHeroId == hero.ResourceId);
        ResourceChange[] chest = hero.ActiveHuntProgress is { } hunt && hunt.IsHuntComplete() ? [QuestsRoom.FinishHunt(Session, hunt)] : [];
        ResourceChange[] main = hero.IsMainHero() ? [new ChangeLongSet("MainHeroId", next.ResourceId)] : [];
        return (hero.ResourceId, ApplyLook(
        [
            new ChangeNavigate(next.ResourceId, new ChangeIntSet("Active", 1)), .. main, .. chest,
            .. adventures,
            .. liveEvents.Select(progress => new ChangeNavigate(
                progress.ResourceId, new ChangeIntSet("BattlesWon", 0), new ChangeIntSet("RemainingLife", 0))),
            new ChangeObjectRemove(hero.ResourceId),
        ]));
    }

    HeroResource Find(long id) => Member.GetHero(id) ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");

    IEnumerable<ResourceChange> Activate(HeroResource chosen) =>
        Member.Heroes.Select(hero => new ChangeNavigate(hero.ResourceId, new ChangeIntSet("Active", hero == chosen ? 1 : 0)));
}
