namespace Ostrevan.Server.Rooms;

/// <summary>A room for players who are in the game, with what they can ask anywhere.</summary>
public abstract class GameRoom : ServerRoom
{
    /// <summary>In place of an id: the loadout that the hero wears.</summary>
    const long ActiveLoadout = -1;

    protected GameRoom(Session session) : base(session)
    {
        Accept("Generic_GetServerTime", _ => Blob.Of(Member.GetDate()));
        Accept("Generic_ChangeRoom", ChangeRoom);
        Accept("Generic_JoinSecondaryRoom", JoinSecondaryRoom);
        Accept("Generic_LeaveSecondaryRoom", _ => LeaveSecondaryRoom());
        Accept("Generic_EquipItem", EquipItem);
        Accept("Generic_EquipSpell", EquipSpell);
        Accept("Generic_UnequipItem", request => Unequip(request, IsGear));
        Accept("Generic_UnequipSpell", request => Unequip(request, slot => !IsGear(slot)));
        Accept("Generic_ChestUnlock", OpenChest);
        Accept("Generic_ChestSalvage", request => Apply(new ChestKeeping(Server, Member).Salvage(request.UnpackLong())));
        AcceptSettings();
    }

    protected HeroResource Hero => Member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");

    protected virtual Blob ChangeRoom(Blob request)
    {
        var (type, context) = ((RoomType)request.UnpackInt(), request.UnpackString());
        Session.MoveTo(type switch
        {
            RoomType.Anchor => new AnchorRoom(Session),
            RoomType.Quests => new QuestsRoom(Session),
            RoomType.Hero => new HeroRoom(Session, context),
            _ => throw new RefusedException("[FEATURE_OPENS_LATER]"),
        });
        return new Blob();
    }

    Blob JoinSecondaryRoom(Blob request)
    {
        if (request.UnpackInt() != (int)RoomType.Friend) throw new RefusedException("[FEATURE_OPENS_LATER]");
        Session.Join(new FriendRoom(Session));
        return new Blob();
    }

    Blob LeaveSecondaryRoom()
    {
        Session.Leave(this);
        return new Blob();
    }

    /// <summary>The contents are told apart, with the numbers that they have got.</summary>
    Blob OpenChest(Blob request)
    {
        var (changes, contents) = new ChestKeeping(Server, Member).Open(request.UnpackLong(), request.UnpackBool(), request.UnpackBool());
        return Blob.Of(Change(changes), contents.GetResourceRewardChanges().ToList());
    }

    Blob EquipItem(Blob request)
    {
        var (id, slot) = (request.UnpackLong(), (EquipSlotType)request.UnpackInt());
        RequireActiveLoadout(request.UnpackLong());
        if (Member.GetItem(id) is not { } item || DataManager<ItemData>.Get(item.ItemId)?.Type.AvailableEquipSlots().Contains(slot) != true)
            throw new RefusedException("[CANNOT_EQUIP]");
        return Apply([.. Clear(id), Hero.GetEquipItemToActiveLoadoutChange(id, slot)]);
    }

    Blob EquipSpell(Blob request)
    {
        var (id, slot) = (request.UnpackLong(), request.UnpackInt());
        RequireActiveLoadout(request.UnpackLong());
        var spell = DataManager<SpellData>.Get(Member.GetSpell(id)?.SpellId ?? 0) ?? throw new RefusedException("[CANNOT_EQUIP]");
        var (isUltimate, profession) = (spell.IsUltimateSpell, DataManager<CharacterData>.Get(Hero.CharacterId)?.Profession ?? ProfessionType.None);
        if (!spell.IsUsableByProfession(profession)) throw new RefusedException("[CANNOT_EQUIP]");
        if (slot is < 0 or > LoadoutResource.UltimateSpellEquipSlot || isUltimate != (slot == LoadoutResource.UltimateSpellEquipSlot) || !Hero.IsSpellEquipSlotUnlocked(slot))
            throw new RefusedException("[CANNOT_EQUIP]");
        return Apply([.. Clear(id), Hero.GetEquipSpellToActiveLoadoutChange(id, slot)]);
    }

    Blob Unequip(Blob request, Predicate<string> isSlot)
    {
        var id = request.UnpackLong();
        RequireActiveLoadout(request.UnpackLong());
        return Apply([.. Clear(id, isSlot)]);
    }

    static void RequireActiveLoadout(long loadoutId)
    {
        if (loadoutId != ActiveLoadout) throw new RefusedException("[FEATURE_OPENS_LATER]");
    }

    /// <summary>Takes it out of the slots that it is in: nothing can be worn twice.</summary>
    IEnumerable<ResourceChange> Clear(long resourceId, Predicate<string>? isSlot = null) =>
        from field in Hero.ActiveLoadout?.LongFields ?? []
        let slot = ResourceCache.HashType[field.Hash]
        where field.Value == resourceId && slot != "Date" && isSlot?.Invoke(slot) != false
        select new ChangeNavigate(Hero.ResourceId, new ChangeNavigate(Hero.ActiveLoadoutId, new ChangeLongSet(slot, 0)));

    static bool IsGear(string slot) => slot.StartsWith(LoadoutResource.EquipSlotTypeBase, StringComparison.Ordinal);

    // What players decide about themselves, and what they have seen.

    const int LongestName = 24;

    void AcceptSettings()
    {
        Accept("Generic_TutorialComplete", CompleteTutorial);
        Accept("Generic_ChangeMemberName", request => Apply(new ChangeStringSet("MemberName", ReadName(request))));
        Accept("Generic_SetPreferredGameplayType", request =>
            Apply(new ChangeIntSet("PreferredGameplayType", ReadBelow(request, (int)GameplayType.Count))));
        Accept("Generic_SetPhobiaFirstEncounterFlag", request =>
            Apply(new ChangeBitArrayFlagAdd("PhobiaFirstEncounterFlags", ReadBelow(request, 32))));
        Accept("Generic_GetNewsData", _ => TellNews());
        foreach (var report in new[] { "Generic_SettingsChanged", "Generic_NotificationOpened", "Anchor_AnalyticsRateUsSelected", "Anchor_AnalyticsRateUsStore" })
            Accept(report, _ => new Blob());
    }

    protected static string ReadName(Blob request) =>
        request.UnpackString().Trim() is { Length: > 0 and <= LongestName } name && !name.Any(char.IsControl)
            ? name : throw new RefusedException("[ERROR]");

    protected static int ReadBelow(Blob request, int end) =>
        request.UnpackInt() is var value && value >= 0 && value < end ? value : throw new RefusedException("[ERROR]");

    Blob CompleteTutorial(Blob request)
    {
        request.UnpackInt();
        return Apply(new ChangeBitArrayFlagAdd("CompletedTutorials", ReadBelow(request, (int)Tutorials.Id.Count)));
    }

    /// <summary>The news are read again once a day.</summary>
    Blob TellNews()
    {
        var changes = Change([new ChangeIntSet("NewsNew", 0), new ChangeLongSet("NewsChecksum", GameVariables.GetNextDailyReset(Member.GetDate()))]);
        return Blob.Of(changes, Server.Content.Read("Server/News.json"), Server.Content.Read("Server/Interstitials.json"));
    }
}
