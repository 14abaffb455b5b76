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
        Accept("Hero_NewSlot", _ => SellSlot());
        Accept("Hero_Create", Create);
        Accept("Hero_Destroy", request => SendAway(ReadHero(request)));
        Accept("Hero_Rename", Rename);
        Accept("Hero_Activate", request => Apply([.. Activate(ReadHero(request))]));
        Accept("Hero_ActivateWithSkin", ActivateWithSkin);
        Accept("Hero_SetMain", request => Apply(new ChangeLongSet("MainHeroId", ReadHero(request).ResourceId)));
    }

    public override RoomType RoomType => RoomType.Hero;

    public override Blob CreateRefreshData() =>
        Blob.Of(new HeroRoomInfo { Context = context, FreeHeroSlots = GameVariables.Inst.FreeHeroSlots, NewHeroSlotCosts = [new ChangeIntRemove("Gem", -SlotPrice)] });

    int Slots => GameVariables.Inst.FreeHeroSlots + Member.ExtraHeroSlots;

    Blob SellSlot() => Slots < CharacterDataManager.GetMaxAmountOfHeroSlots(Member.GetDate())
        ? Apply(new ChangeIntRemove("Gem", -SlotPrice), new ChangeIntAdd("HeroSlots", 1)) : throw new RefusedException("[ERROR]");

    Blob Create(Blob request)
    {
        var (name, id, skin, isEarly) = (request.UnpackString().Trim(), request.UnpackInt(), request.UnpackInt(), request.UnpackBool());
        RequireName(name);
        if (Member.Heroes.Count >= Slots) throw new RefusedException("[ERROR_NO_HERO_SLOT]");
        var character = CharacterData.IsInPlayerCharacterIdRange(id) ? DataManager<CharacterData>.Get(id) : null;
        if (character is not { Profession: not ProfessionType.None } || character.ReleaseDate > Member.GetDate() && !(isEarly && Member.IsDeveloper)) throw new RefusedException("[ERROR]");
        RequireSkin(character, skin);
        return Apply([.. new NewHero(Server, Member).Create(name, character, skin)]);
    }

    Blob Rename(Blob request)
    {
        var (hero, name) = (ReadHero(request), request.UnpackString().Trim());
        if (name != hero.Name) RequireName(name);
        return Apply(new ChangeNavigate(hero.ResourceId, new ChangeStringSet("Name", name)));
    }

    void RequireName(string name)
    {
        if (GameVariables.ValidateHeroName(name, Member) is { Length: > 0 } fault) throw new RefusedException(fault);
        if (name.Any(char.IsControl)) throw new RefusedException("[ERROR_NAME_INVALID_CHARACTERS]");
    }

    Blob ActivateWithSkin(Blob request)
    {
        var (hero, skin) = (ReadHero(request), request.UnpackInt());
        RequireSkin(DataManager<CharacterData>.Get(hero.CharacterId)!, skin);
        return Apply([.. Activate(hero), new ChangeNavigate(hero.ResourceId, new ChangeIntSet("SkinId", skin))]);
    }

    /// <summary>What a hero owned stays, and so does the last hero. Another one takes the place in running adventures.</summary>
    Blob SendAway(HeroResource hero)
    {
        if (Member.Heroes.Count < 2) throw new RefusedException("[ERROR]");
        var others = Member.Heroes.FindAll(other => other != hero);
        var next = !hero.Active ? Hero : others.Find(other => other.IsMainHero()) ?? others[0];
        var adventures = Member.AdventureEvents.Where(adventure => adventure.ActiveHeroId == hero.ResourceId);
        ResourceChange[] main = hero.IsMainHero() ? [new ChangeLongSet("MainHeroId", next.ResourceId)] : [];
        return Blob.Of(hero.ResourceId, Change(
        [
            new ChangeNavigate(next.ResourceId, new ChangeIntSet("Active", 1)), .. main,
            .. adventures.Select(adventure => new ChangeNavigate(adventure.ResourceId, new ChangeLongSet("ActiveHeroId", next.ResourceId))),
            new ChangeObjectRemove(hero.ResourceId),
        ]));
    }

    HeroResource ReadHero(Blob request) => Member.GetHero(request.UnpackLong()) ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");

    IEnumerable<ResourceChange> Activate(HeroResource chosen) =>
        Member.Heroes.Select(hero => new ChangeNavigate(hero.ResourceId, new ChangeIntSet("Active", hero == chosen ? 1 : 0)));
}
