namespace Ostrevan.Server.Rooms;

/// <summary>A room for players who are in the game, with what they can ask anywhere.</summary>
public abstract class GameRoom : ServerRoom
{
    protected GameRoom(Session session) : base(session)
    {
        Accept(Requests.GetServerTime, () => Member.GetDate());
        Accept(Requests.ChangeRoom, request => ChangeRoom(request.Room, request.Context));
        Accept(Requests.JoinSecondaryRoom, request => JoinSecondaryRoom(request.Room));
        Accept(Requests.LeaveSecondaryRoom, _ => Session.Leave(this));
        AcceptCollectables();
        AcceptChests();
        AcceptSettings();
        Shop = new ShopCounter(session, this);
        Shop.AcceptPurchases();
        AcceptAccount();
        AcceptOthers();
        Accept(Requests.SeeGains, _ => Server.UnseenGains.Forget(Member.MemberId));
        new DeveloperDesk(session).AnswerInGame(this);
    }

    private protected ShopCounter Shop { get; }

    /// <summary>The lesson on boards by time gives back what its reader takes, and only the player's side knows how much that is.</summary>
    private protected bool IsLearningClock => !Member.HasCompletedTutorial(Tutorials.Id.MultipleMatches);

    protected HeroResource Hero => Member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");

    /// <summary>Whoever has no hero yet begins with the prologue.</summary>
    public static ServerRoom HomeOf(Session session) =>
        session.Member!.GetActiveHero() != null ? new AnchorRoom(session) : PrologueRoom.ForNewcomer(session);

    protected virtual void ChangeRoom(RoomType type, string context) => Session.MoveTo(type switch
    {
        RoomType.Anchor or RoomType.Prologue => HomeOf(Session),
        RoomType.Quests => new QuestsRoom(Session),
        RoomType.Tavern => new TavernRoom(Session),
        RoomType.Mail => new MailRoom(Session),
        RoomType.Social => new SocialRoom(Session, context),
        RoomType.Hero => new HeroRoom(Session, context),
        RoomType.QuestPass => new QuestPassRoom(Session),
        RoomType.Season => new SeasonRoom(Session, context),
        RoomType.Shop => new ShopRoom(Session),
        _ when LiveEventRoom.IsOf(type) => new LiveEventRoom(Session, type),
        RoomType.PvPQuickBattle => new QuickDuelRoom(Session),
        RoomType.PvPTourney => new TourneyRoom(Session, context),
        RoomType.Adventure => new AdventureRoom(Session, context),
        RoomType.Party when Member.HasUnlockedParty() => new PartyRoom(Session),
        _ => throw new RefusedException("[FEATURE_OPENS_LATER]"),
    });

    void JoinSecondaryRoom(RoomType type)
    {
        if (type != RoomType.Friend) throw new RefusedException("[FEATURE_OPENS_LATER]");
        Session.Join(new FriendRoom(Session));
    }

    // What players own.

    void AcceptCollectables()
    {
        Accept(Requests.EquipItem, request => Equip(request.Loadout, Wardrobe.EquipItem(request.Item, request.Slot)));
        Accept(Requests.EquipSpell, request => Equip(request.Loadout, Wardrobe.EquipSpell(request.Spell, request.Slot)));
        Accept(Requests.EquipMinion, request => Equip(request.Loadout, Wardrobe.EquipMinion(request.Minion, request.Slot)));
        Accept(Requests.ChooseLoadout, slot => Apply(Wardrobe.ChooseLoadout(slot)));
        Accept(Requests.RenameLoadout, name => Apply(Wardrobe.RenameLoadout(name)));
        foreach (var kind in CollectableKind.All)
        {
            var requests = kind.Requests;
            Accept(requests.Unequip, request => Equip(request.Loadout, Wardrobe.Unequip(kind.FindOwned(Member, request.Id))));
            Accept(requests.Mark, request =>
                (Change(Marks.Set(Member, kind, kind.FindOwned(Member, request.Id), request.Flags, request.IsUnique)), request.Id));
            Accept(requests.Upgrade, request =>
                Apply(new Upgrade(Session).To(
                    request.NewLevel, request.NewRarity, kind.FindOwned(Member, request.Id), (request.Level, request.Rarity))));
            Accept(requests.Salvage, id => Apply(Salvage.TakeOne(kind.FindOwned(Member, id))));
            Accept(requests.SalvageAll, ids => Apply(Salvage.TakeAll([.. ids.Select(id => kind.FindOwned(Member, id))])));
        }
    }

    Wardrobe Wardrobe => new(Session);
    Salvage Salvage => new(Session);

    ChangeSet Equip(long loadout, IEnumerable<ResourceChange> changes) =>
        loadout == Requests.ActiveLoadout ? Change(changes) : throw new RefusedException("[FEATURE_OPENS_LATER]");

    // Chests, and the minions that open them.

    void AcceptChests()
    {
        Accept(Requests.OpenChest, request => OpenChest(request.Chest, request.AllowKeys, request.AllowGems));
        Accept(Requests.SalvageChest, chest => Apply(Chests.Salvage(chest)));
        Accept(Requests.SendMinion, request => Apply(Chests.SendMinion(request.Chest, request.Minion)));
        Accept(Requests.EndMission, mission => EndMission(mission, isPaid: false));
        Accept(Requests.SkipMission, mission => EndMission(mission, isPaid: true));
        Accept(Requests.CancelMission, mission => Change(Missions.Cancel(mission)));
        Accept(Requests.SkipRest, minion => Change(Missions.SkipRest(minion)));
    }

    ChestKeeping Chests => new(Session);
    MinionMissions Missions => new(Session);

    /// <summary>The contents are told apart, with the numbers that they have got.</summary>
    (ChangeSet, List<ResourceChange>) OpenChest(long chest, bool allowKeys, bool allowGems)
    {
        var (changes, contents) = Chests.Open(chest, allowKeys, allowGems);
        var made = Change(changes);
        var found = contents.GetResourceRewardChanges().ToList();
        RememberOpened(chest, found);
        return (made, found);
    }

    /// <summary>For whoever is cut off before they have seen what was in it.</summary>
    private protected virtual void RememberOpened(long chest, List<ResourceChange> contents) =>
        Server.UnseenGains.Add(Member.MemberId, contents);

    (ChangeSet, List<ResourceChange>, ResourceChange) EndMission(long mission, bool isPaid)
    {
        var (changes, contents, bonus) = Chests.EndMission(mission, isPaid);
        var made = Change(changes);
        Server.UnseenGains.Add(Member.MemberId, [.. contents, bonus]);
        return (made, contents.GetResourceRewardChanges().ToList(), bonus);
    }

    // What players decide about themselves, and what they have seen.

    void AcceptSettings()
    {
        Accept(Requests.CompleteTutorial, request => CompleteTutorial(request.Tutorial));
        Accept(Requests.RenameMember, name => ApplyLook(Settings.Rename(name)));
        Accept(Requests.ChangeHeroSkin, request => ChangeSkin(request.Hero, request.Skin));
        Accept(Requests.ChangePortraitFrame, ChangePortraitFrame);
        Accept(Requests.SetPreferredGameplayType, type =>
            Apply(new ChangeIntSet("PreferredGameplayType", Below((int)type, (int)GameplayType.Count))));
        Accept(Requests.SetPushNotifications, request => Change(PlayerSettings.SetNotifications(request.Names, request.States)));
        Accept(Requests.ChangePhobiaSetting, request => Apply(Settings.ChangePhobia(request.Phobia, request.Level)));
        Accept(
            Requests.RememberPhobia,
            flag => Apply(new ChangeBitArrayFlagAdd(ResourceCache.PhobiaFirstEncounterFlags, Below((int)flag, 32))));
        Accept(Requests.GetNews, TellNews);
        Accept(Requests.SeeAnnouncement, id => Change(Announcements.See(id)));
        Accept(Requests.ConsumeRateUsTrigger, index => Change(Settings.ConsumeRateUsTrigger(index)));
        Accept(
            Requests.NeverAskForRating,
            () => Apply(new ChangeBitArrayFlagAdd(ResourceCache.AccountFlags, (int)AccountFlag.SkipRateUsConversation)));
        Accept(Requests.ShowLootBoxes, isShown => Apply(new ChangeIntSet("ShowLootBoxes", isShown ? 1 : 0)));
        Accept(Requests.ShowVipBadge, isShown => Apply(new ChangeIntSet("ShowVipBadge", isShown ? 1 : 0)));
        Ignore(Requests.TellSettings);
        Ignore(Requests.TellNotificationOpened);
        Ignore(Requests.TellRating);
        Ignore(Requests.TellRatingInStore);
    }

    PlayerSettings Settings => new(Member);
    Announcements Announcements => new(Server.Content, Member);

    /// <summary>A step alone is not kept.</summary>
    ChangeSet CompleteTutorial(int tutorial) =>
        tutorial == (int)Tutorials.Id.Invalid ? Apply() : Apply(
            new ChangeBitArrayFlagAdd(ResourceCache.CompletedTutorialsFieldName, Below(tutorial, (int)Tutorials.Id.Count)));

    ChangeSet ChangeSkin(long heroId, int skin)
    {
        var hero = Member.GetHero(heroId) ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");
        RequireSkin(DataManager<CharacterData>.Get(hero.CharacterId)!, skin);
        return ApplyLook(new ChangeNavigate(hero.ResourceId, new ChangeIntSet("SkinId", skin)));
    }

    /// <summary>Everybody has the looks that they came with.</summary>
    protected void RequireSkin(CharacterData character, int skin)
    {
        if (skin != -1 && !(skin >= 0 && character.HasSkinId(skin) && Member.IsSkinUnlocked(character.FileBase!, skin)))
            throw new RefusedException("[ERROR]");
    }

    ChangeSet ChangePortraitFrame(int frame) => Member.PortraitFramesOwned.IsSet(Below(frame, GameVariables.Inst.PortraitFrameCount))
        ? ApplyLook(new ChangeIntSet("PortraitFrameIndex", frame)) : throw new RefusedException("[ERROR]");

    /// <summary>Whoever is looking at the player's kingdom sees it at once, wherever the player is.</summary>
    private protected ChangeSet ApplyLook(params ResourceChange[] changes)
    {
        var made = Apply(changes);
        KingdomKeeper.TryFind(Server, Member.KingdomId)?.TellMembers(exceptFor: 0);
        return made;
    }

    protected static int Below(int value, int end) => value >= 0 && value < end ? value : throw new RefusedException("[ERROR]");

    /// <summary>The news are read again once a day.</summary>
    /// <param name="announcement">The one that has come up by itself: its reader has not seen the news yet. −1 for none.</param>
    (ChangeSet, string, string) TellNews(int announcement)
    {
        var nextNews = new ChangeLongSet("NewsChecksum", GameVariables.GetNextDailyReset(Member.GetDate()));
        var changes = announcement < 0 ? Apply(new ChangeIntSet("NewsNew", 0), nextNews) : Apply(nextNews);
        var (news, interstitials) = Announcements.Tell();
        return (changes, news, interstitials);
    }

    // The account itself.

    void AcceptAccount()
    {
        var desk = new RegistrationDesk(Session);
        desk.AcceptRestoring(this);
        desk.AcceptChanges(this);
        Accept(Requests.DeleteAccount, () => Apply(Settings.RequestDeletion()));
        Accept(Requests.KeepAccount, () => Apply(new ChangeLongSet("AccountDeletionDate", 0)));
        // A desktop has no user of its own to be unlinked from.
        Accept(Requests.UnlinkPlatform, _ => true);
    }

    // Other players.

    void AcceptOthers()
    {
        Accept(Requests.GetMember, member => DescribePlayer(member, isMain: true));
        Accept(Requests.GetHeroOfMember, request => DescribePlayer(request.Member, request.IsMainHero));
        Accept(Requests.GetKingdom, kingdom => Server.Kingdoms.Find(kingdom) is { } found
            ? new KingdomSearch(Server, Member).Describe(found) : throw new RefusedException("[ERROR_KINGDOM_GONE]"));
        Accept(Requests.InviteToKingdom, request =>
        {
            var invitations = new KingdomInvitations(Server, Member);
            if (request.Member == 0) invitations.Send(request.NameCode.Value ?? "");
            else invitations.Send(request.Member);
        });
        Accept(Requests.DismissKingdomInvite, kingdom => Change(KingdomInvitations.Remove(Member, kingdom)));
        Accept(Requests.InviteFriend, member => Friends.Invite(member));
        Accept(Requests.InviteToParty, member => new PartyMembership(Server, Member).Invite(member));
        Accept(Requests.GetParty, party => new Optional<List<PartyMemberInfo>>(new PartySearch(Server, Member).FindCompany(party)));
        Accept(Requests.GetPartySession, party => new PartySearch(Server, Member).FindKnown(party)?.SessionId ?? "");
        Accept(Requests.DismissPartyInvite, party =>
        {
            new PartySearch(Server, Member).Dismiss(party);
            // Others may still wait.
            PartyNews.TellStanding(Server, Member.MemberId);
        });
        Accept(Requests.BlockMember, request =>
        {
            var muted = Mute(request.Member, Complaints.Block(request.Member, request.Name));
            Friends.TakeBackRequest(request.Member);
            return muted;
        });
        Accept(Requests.UnblockMember, member => Mute(member, Complaints.Unblock(member)));
        Accept(Requests.ReportMember, request => Complaints.Report(request.Member, request.Reason, request.Message));
        // Nobody here has come from another platform.
        Accept(Requests.BlockPlatformUsers, _ => Apply());
        Accept(Requests.FindMembersOfUsers, _ => []);
        Accept(Requests.FindUsersOfMembers, _ => []);
    }

    private protected KingdomMembership Membership => new(Session, Change);
    private protected FriendList Friends => new(Server, Member);
    Complaints Complaints => new(Server, Member);

    /// <summary>Whoever has been asked to the table of the other finds no chair there any more, or does again.</summary>
    ChangeSet Mute(long other, ResourceChange change)
    {
        var muted = Apply(change);
        foreach (var (host, guest) in new[] { (other, Member.MemberId), (Member.MemberId, other) })
            if (Server.Parties.FindOf(host)?.Invited.Contains(guest) == true) PartyNews.TellStanding(Server, guest);
        return muted;
    }

    /// <summary>Whom the game plays is as strong as the player whom they meet, as long as they do.</summary>
    Optional<MinimalPublicMemberInfo> DescribePlayer(long memberId, bool isMain)
    {
        var info = Server.DescribePlayer(memberId, isMain) ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");
        if (MadeUpPeople.Include(memberId) && FindStrengthHere(memberId) is var (level, gearScore, stats))
            (info.HeroLevel, info.HeroGearScore, info.HeroStats) = (level, gearScore, stats);
        return info;
    }

    /// <summary>None for somebody who is as strong as ever.</summary>
    private protected virtual (int Level, int GearScore, CharacterStats? Stats)? FindStrengthHere(long memberId) =>
        Server.Parties.FindOf(Member.MemberId)?.Info.GetPartyMember(memberId) is { } guest
            ? (guest.HeroLevel, guest.HeroGearScore, guest.HeroStats) : null;
}
