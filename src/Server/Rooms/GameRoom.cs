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
        AcceptCollectables();
        AcceptChests();
        AcceptSettings();
    }

    protected HeroResource Hero => Member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");

    /// <summary>Whoever has no hero yet begins with the prologue.</summary>
    public static ServerRoom HomeOf(Session session) => session.Member!.GetActiveHero() != null ? new AnchorRoom(session) : PrologueRoom.ForNewcomer(session);

    protected virtual Blob ChangeRoom(Blob request)
    {
        var (type, context) = ((RoomType)request.UnpackInt(), request.UnpackString());
        Session.MoveTo(type switch
        {
            RoomType.Anchor or RoomType.Prologue => HomeOf(Session),
            RoomType.Quests => new QuestsRoom(Session),
            RoomType.Tavern => new TavernRoom(Session),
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

    // What players own.

    void AcceptCollectables()
    {
        Accept("Generic_EquipItem", request => Equip(request, Wardrobe.EquipItem));
        Accept("Generic_EquipSpell", request => Equip(request, Wardrobe.EquipSpell));
        Accept("Generic_EquipMinion", request => Equip(request, Wardrobe.EquipMinion));
        Accept("Generic_SetActiveLoadout", request => Apply(Wardrobe.ChooseLoadout(request.UnpackLong())));
        Accept("Generic_RenameActiveLoadout", request => Apply(Wardrobe.RenameLoadout(request.UnpackString())));
        foreach (var kind in CollectableKind.All)
        {
            Accept($"Generic_Unequip{kind.Name}", request => Unequip(request, kind));
            Accept($"Generic_Update{kind.Name}Flags", request => Mark(request, kind));
            Accept($"Generic_Upgrade{kind.Name}", request => Upgrade(request, kind));
            Accept($"Generic_Salvage{kind.Name}", request => Apply(Salvage.TakeOne(kind.FindOwned(Member, request.UnpackLong()))));
            Accept($"Generic_MassSalvage{kind.Name}", request => Apply(Salvage.TakeAll([.. request.UnpackObject<long[]>().Select(id => kind.FindOwned(Member, id))])));
        }
    }

    Wardrobe Wardrobe => new(Session);
    Salvage Salvage => new(Session);

    Blob Equip(Blob request, Func<long, int, IEnumerable<ResourceChange>> equip)
    {
        var (id, slot) = (request.UnpackLong(), request.UnpackInt());
        RequireActiveLoadout(request);
        return Apply([.. equip(id, slot)]);
    }

    Blob Unequip(Blob request, CollectableKind kind)
    {
        var collectable = kind.FindOwned(Member, request.UnpackLong());
        RequireActiveLoadout(request);
        return Apply([.. Wardrobe.Unequip(collectable)]);
    }

    static void RequireActiveLoadout(Blob request)
    {
        if (request.UnpackLong() != ActiveLoadout) throw new RefusedException("[FEATURE_OPENS_LATER]");
    }

    Blob Mark(Blob request, CollectableKind kind)
    {
        var collectable = kind.FindOwned(Member, request.UnpackLong());
        return Blob.Of(Change(Marks.Set(Member, kind, collectable, request.UnpackInt(), request.UnpackBool())), collectable.ResourceId);
    }

    Blob Upgrade(Blob request, CollectableKind kind)
    {
        var (collectable, known) = (kind.FindOwned(Member, request.UnpackLong()), (request.UnpackInt(), request.UnpackInt()));
        return Apply(new Upgrade(Session).To(request.UnpackInt(), request.UnpackInt(), collectable, known));
    }

    // Chests, and the minions that open them.

    void AcceptChests()
    {
        Accept("Generic_ChestUnlock", OpenChest);
        Accept("Generic_ChestSalvage", request => Apply(Chests.Salvage(request.UnpackLong())));
        Accept("Generic_MissionNew", request => Apply(Chests.SendMinion(request.UnpackLong(), request.UnpackLong())));
        Accept("Generic_MissionAccept", request => EndMission(request, isPaid: false));
        Accept("Generic_MissionSkip", request => EndMission(request, isPaid: true));
        Accept("Generic_MissionCancel", request => Apply([.. Missions.Cancel(request.UnpackLong())]));
        Accept("Generic_MinionSkipRest", request => Apply([.. Missions.SkipRest(request.UnpackLong())]));
    }

    ChestKeeping Chests => new(Session);
    MinionMissions Missions => new(Session);

    /// <summary>The contents are told apart, with the numbers that they have got.</summary>
    Blob OpenChest(Blob request)
    {
        var (changes, contents) = Chests.Open(request.UnpackLong(), request.UnpackBool(), request.UnpackBool());
        return Blob.Of(Change(changes), contents.GetResourceRewardChanges().ToList());
    }

    Blob EndMission(Blob request, bool isPaid)
    {
        var (changes, contents, bonus) = Chests.EndMission(request.UnpackLong(), isPaid);
        return Blob.Of(Change(changes), contents.GetResourceRewardChanges().ToList(), bonus);
    }

    // What players decide about themselves, and what they have seen.

    const int LongestName = 24;

    void AcceptSettings()
    {
        Accept("Generic_TutorialComplete", CompleteTutorial);
        Accept("Generic_ChangeMemberName", request => Apply(new ChangeStringSet("MemberName", ReadName(request))));
        Accept("Generic_ChangeHeroSkin", ChangeSkin);
        Accept("Generic_ChangePortraitFrame", ChangePortraitFrame);
        Accept("Generic_SetPreferredGameplayType", request =>
            Apply(new ChangeIntSet("PreferredGameplayType", ReadBelow(request, (int)GameplayType.Count))));
        Accept("Generic_SetPhobiaFirstEncounterFlag", request =>
            Apply(new ChangeBitArrayFlagAdd("PhobiaFirstEncounterFlags", ReadBelow(request, 32))));
        Accept("Generic_RequestMemberInfo", request => DescribePlayer(request.UnpackLong(), isMain: true));
        Accept("Generic_RequestMemberActiveHeroInfo", request => DescribePlayer(request.UnpackLong(), request.UnpackBool()));
        Accept("Generic_GetNewsData", _ => TellNews());
        foreach (var report in new[] { "Generic_SettingsChanged", "Generic_NotificationOpened", "Anchor_AnalyticsRateUsSelected", "Anchor_AnalyticsRateUsStore" })
            Accept(report, _ => new Blob());
    }

    Blob ChangeSkin(Blob request)
    {
        var (hero, skin) = (Member.GetHero(request.UnpackLong()) ?? throw new RefusedException("[ERROR_OUT_OF_DATE]"), request.UnpackInt());
        RequireSkin(DataManager<CharacterData>.Get(hero.CharacterId)!, skin);
        return Apply(new ChangeNavigate(hero.ResourceId, new ChangeIntSet("SkinId", skin)));
    }

    /// <summary>Everybody has the looks that they came with.</summary>
    protected void RequireSkin(CharacterData character, int skin)
    {
        if (skin != -1 && !(skin >= 0 && character.HasSkinId(skin) && Member.IsSkinUnlocked(character.FileBase!, skin))) throw new RefusedException("[ERROR]");
    }

    Blob ChangePortraitFrame(Blob request)
    {
        var frame = ReadBelow(request, GameVariables.Inst.PortraitFrameCount);
        return Member.PortraitFramesOwned.IsSet(frame) ? Apply(new ChangeIntSet("PortraitFrameIndex", frame)) : throw new RefusedException("[ERROR]");
    }

    /// <param name="isMain">Tells of the hero whom the player shows to others, not of the one who plays.</param>
    Blob DescribePlayer(long memberId, bool isMain)
    {
        var player = Session.Server.Sessions.FirstOrDefault(session => session.Member?.MemberId == memberId)?.Member
            ?? Session.Server.Accounts.Find(memberId) ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");
        return Blob.Of(new MinimalPublicMemberInfo(player, isMain ? player.GetMainHero() : player.GetActiveHero()));
    }

    static string ReadName(Blob request) =>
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
