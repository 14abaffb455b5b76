using Ostrevan.Server.Social;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Somebody plays alone on a train, and has company in a party nevertheless: by pressing what the screens offer.</summary>
public sealed class PlayedPartyTests(ServerContentFixture fixture)
{
    const int FramesBeforeReturn = 100;
    const long AnotherHero = 3001;

    static MenuSystem Primary => MenuSystem.Get(MenuSystem.LayerType.Primary)!;

    /// <param name="comesBack">The player closes the window in the middle. The others wait at the table afterwards all the same.</param>
    /// <param name="readsMail">Before the rewards.</param>
    /// <param name="isLost">For the first time, which leads home from other battles.</param>
    [Theory]
    [InlineData(false, false, false)]
    [InlineData(false, true, false)]
    [InlineData(true, false, false)]
    [InlineData(false, false, true)]
    public async Task OthersSitDownAndFightBesideThePlayer(bool comesBack, bool readsMail, bool isLost)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        member.ApplyChangeSet(ChangeSet.Of(0, [.. PartyTests.FindExperience(member),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SocialTabUnlocked),
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Party), .. ShowAnotherHero]));
        game.Server!.Accounts.Save(member);
        game.Server.MakesDevelopers = true;
        game.StartClient();
        game.EnterHub();
        using var clock = new LaterClock(TimeSpan.Zero);
        game.FrameTime = 1 / 10f;

        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Party);
        var party = game.WaitForMenu<PartyMenu>(MenuSystem.LayerType.Primary);
        party.ButtonCreateParty();
        game.WaitForMenu<CreatePartyMenu>(MenuSystem.LayerType.Popup).ButtonCreateParty();
        game.Step(() =>
        {
            clock.Lead += TimeSpan.FromMilliseconds(100);
            return game.Client is { PartyLeader: true, PartyMemberCount: 4 } && !party.InputBlocked;
        }, "company");
        LookAtCompany(game, party);
        AskToLead(game, party);
        SendAwayWhoHasLeft(game, party);
        party = FightAlone(game);

        party.ButtonChooseBattle();
        game.WaitForMenu<SelectPartyBattleMenu>(MenuSystem.LayerType.Popup).ButtonChoose();
        game.Step(() => Room(game).NetRoomInfo.BattleId > 0 && Primary.CurrentMenu is PartyMenu { InputBlocked: false }, "choice");
        party.ButtonStartBattle();
        game.Step(() =>
        {
            clock.Lead += TimeSpan.FromMilliseconds(100);
            return Room(game).NetRoomInfo.IsEveryoneReady(out _) && !party.InputBlocked;
        }, "readiness");
        game.WaitUntilSeen();
        party.ButtonStartBattle();
        BattleLoadingMenu? loading = null;
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Loading)?.TryGetMenu(out loading) == true
            && loading!.EnemyList!.HasCharacterData, "enemies");
        Assert.Equal(party.EnemyGearScore.EnemyGearScore.Enemies, loading!.EnemyGearScore!.Enemies);

        var battle = new BattleOnScreen(game);
        battle.Arrive();
        if (isLost) Fell(game.Server.Parties.FindFight(member.MemberId)!);
        // The others do the work. Now and then a developer helps.
        var frames = 0;
        game.Step(() =>
        {
            clock.Lead += TimeSpan.FromMilliseconds(100);
            var rules = battle.Rules;
            var controller = battle.Controller;
            if (comesBack && frames == FramesBeforeReturn)
            {
                frames++;
                battle.Reopen();
                return false;
            }
            if (++frames % 40 == 0 && controller.CurrentState == BaseGameState.PlayerInput && !controller.HasPendingAction
                && !rules.EnemyCharacter.IsDead && !rules.PlayerCharacter.IsDead)
                controller.DoNetworkedAction(
                    new BattleCheatKill(rules.EnemyCharacter.CharacterId, rules.PlayerCharacter.CharacterId, rules));
            return controller.IsGameOver;
        }, "end of the battle");
        Assert.Equal(!isLost, battle.Controller.GameVictory);
        battle.ReadResults();
        if (readsMail) battle.ReadMail();
        game.Step(() =>
        {
            if (Primary.CurrentMenu is PartyMenu { InputBlocked: false }) return true;
            Lessons.PassRewards(Primary.CurrentMenu);
            return false;
        }, "way back to the table");
        Assert.False(game.Server.Parties.FindOf(member.MemberId)!.Info.InBattle);
        Assert.Equal([], game.Errors);
    }

    /// <summary>All at once, and not for the first time, so that nobody gets up soon enough.</summary>
    static void Fell(PartyFight fight)
    {
        foreach (var fighter in fight.Battle.Fighters)
        {
            var rules = fighter.Game;
            rules.RegisterPlayerDeath(Utc.GetDateMs());
            fighter.Host.Do(new BattleActionKill(rules.PlayerCharacter.CharacterId, rules.EnemyCharacter.CharacterId, rules));
        }
    }

    /// <summary>Others see this one in lists, and the one who plays at the table.</summary>
    static ResourceChange[] ShowAnotherHero =>
    [
        new ChangeObjectAdd("Hero", [new ChangeStringSet("Name", "Pim"), new ChangeIntSet("CharacterId", 3), new ChangeIntSet("Level", 9)])
        {
            ResourceId = AnotherHero,
        },
        new ChangeLongSet("MainHeroId", AnotherHero),
    ];

    /// <summary>Their profiles speak of the same heroes as their cards, also of those who are weaker elsewhere.</summary>
    static void LookAtCompany(PlayedGame game, PartyMenu party)
    {
        foreach (var (seat, there) in Room(game).NetRoomInfo.MemberInfos!.Take(2).Index())
        {
            game.Press(party.PartyMembers[seat].MemberName);
            game.WaitForMenu<QuickOptionsPopupMenu>(MenuSystem.LayerType.Primary);
            game.Press("[VIEW_DETAILS]");
            var profile = game.WaitForMenu<HeroProfileMenu>(MenuSystem.LayerType.Primary);
            Assert.Equal((there.MemberId, there.ActiveHeroCharacterId, there.ActiveHeroLevel),
                (profile.Profile!.MemberId, profile.Profile.HeroCharacterId, profile.Profile.HeroLevel));
            profile.SendBackButtonEvent();
            game.WaitForMenu<PartyMenu>(MenuSystem.LayerType.Primary);
        }
    }

    /// <summary>Elsewhere nobody can while they sit at the table. A way leads back there.</summary>
    static PartyMenu FightAlone(PlayedGame game)
    {
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Battles);
        game.WaitForMenu<BattlesMenu>(MenuSystem.LayerType.Primary)
            .Send(MenuMessages.StartSkirmish, (StoryQuestDataManager.GetFirstQuestIdFromChapter(1), 0));
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        return game.WaitForMenu<PartyMenu>(MenuSystem.LayerType.Primary);
    }

    /// <summary>A polite no is no error.</summary>
    static void AskToLead(PlayedGame game, PartyMenu party)
    {
        game.Press(party.PartyMembers[1].MemberName);
        var options = game.WaitForMenu<QuickOptionsPopupMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal((null, "[ERROR_PARTY_FOLLOWS]"), (options.MenuOptions[0].OnSelectAction, options.MenuOptions[0].WhyNot));
        options.CloseMenu();
        game.WaitForMenu<PartyMenu>(MenuSystem.LayerType.Primary);
        party.Send(MenuMessages.PromotePartyMember, Room(game).NetRoomInfo.MemberInfos![1].MemberId);
        game.AcceptLoss();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu is MessageDialog { InputBlocked: false } no
            && no.Message.Text == "[ERROR_PARTY_FOLLOWS]".Localize(), "answer");
        Assert.Equal("[PROMOTE_TO_LEADER]".Localize(), ((MessageDialog)PlayedGame.Screen!).Title.Text);
        game.Press("[OKAY]");
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu == null, "peace");
    }

    /// <summary>The list of what one can do with them stays open.</summary>
    static void SendAwayWhoHasLeft(PlayedGame game, PartyMenu party)
    {
        party.Send(MenuMessages.KickPartyMember, long.MaxValue);
        Assert.Equal("[ERROR_OUT_OF_DATE]".Localize(), game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).Message.Text);
        game.Press("[OKAY]");
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu == null, "peace");
    }

    /// <summary>Whoever is refused can try again.</summary>
    static void BeReadyTooLate(PlayedGame game, PartyMenu party)
    {
        var onServer = game.Server!.Parties.Find(game.Client.PartyId)!.Info;
        onServer.InBattle = true;
        party.ButtonStartBattle();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        onServer.InBattle = false;
        game.Press("[OKAY]");
        game.Step(() => party is { InputBlocked: false, StartBattleButton.Interactable: true }, "the button again");
    }

    /// <param name="isLate">The party breaks up while the player looks at it. That is told once.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoLooksForCompanySeesWhoSitsThere(bool isLate)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.ReturnWith([.. PartyTests.FindExperience(member), .. Neighbour.Preparations,
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", 30)),
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Party)]);
        using var host = new Neighbour(game, "Odo");
        host.Await(host.Room.Do_ChangeRoom(RoomType.Party));
        host.Await(((ClientRoom_Party)host.Client.PrimaryRoom!).Do_PartyCreate(true, true, true, "", 0));
        game.Server!.ChangeOther(host.Member.MemberId, PartyTests.FindExperience(host.Member));
        PartyBattleOffers? offers = null;
        game.Step(() => (offers = new PartyBattleOffers(host.Member)).Skirmishes.Count > 0, "experience");
        host.Await(((ClientRoom_Party)host.Client.PrimaryRoom!).Do_BattleChange(offers!.Skirmishes[0], 0, true, true, true));
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Party);
        game.WaitForMenu<PartyMenu>(MenuSystem.LayerType.Primary);
        game.Press("[SEARCH_FOR_PARTY]");

        var found = game.WaitForMenu<PartySearchResultMenu>(MenuSystem.LayerType.Primary);
        var leader = found.Scroller.Items.Single(row => row.Party != null).Party!.GetLeader()!;
        Assert.Equal((host.Member.GetActiveHero()!.CharacterId, "Odo"), (leader.HeroCharacterId, found.Guests[0].Name.Text));
        var enemies = found.Scores.EnemyGearScore.ScoreText.Text;
        var alone = MetroTileBattleDetails.Create(width: 760);
        alone.SetData(null, game.Client.Member!.GetActiveHero()!, DataManager<BattleData>.Get(offers.Skirmishes[0])!, difficulty: 0);
        Assert.Equal(alone.EnemyGearScore!.ScoreText.Text, enemies);
        if (isLate) host.Await(((ClientRoom_Party)host.Client.PrimaryRoom!).Do_PartyLeave());
        game.Press("[JOIN_PARTY]");
        if (isLate)
        {
            Assert.Equal("[ERROR_PARTY_GONE]".Localize(), game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).Message.Text);
            game.Press("[OKAY]");
        }
        var table = game.WaitForMenu<PartyMenu>(MenuSystem.LayerType.Primary);
        if (!isLate) Assert.Equal(enemies, table.EnemyGearScore.EnemyGearScore.ScoreText.Text);
        var frames = 0;
        game.Step(() => ++frames > 60, "peace");
        Assert.Null(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu);
        Assert.Equal(host.Client.PartyId, game.Client.PartyId);
        Assert.Empty(game.Errors);
    }

    /// <summary>Who sits down makes the last enemy stronger.</summary>
    [Fact]
    public async Task WhoeverComesWhileTheLeaderChoosesCountsAtOnce()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.ReturnWith([.. PartyTests.FindExperience(member), .. Neighbour.Preparations,
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Party)]);
        using var friend = new Neighbour(game, "Odo");
        var table = OpenOwnParty(game);
        table.ButtonChooseBattle();
        var choice = game.WaitForMenu<SelectPartyBattleMenu>(MenuSystem.LayerType.Popup);
        friend.Await(friend.Room.Do_ChangeRoom(RoomType.Party));
        friend.Await(((ClientRoom_Party)friend.Client.PrimaryRoom!).Do_PartyJoin(game.Client.PartyId, false, 0));
        game.Step(() => Room(game).NetRoomInfo.MemberInfos!.Count > 1, "company");
        var level = choice.DifficultyLevelLabel.Text;
        choice.ButtonChoose();
        game.Step(() => table is { InputBlocked: false, InPartyGroup.ActiveSelf: true }, "choice");
        Assert.Equal(table.LevelLabel.Text, level);
        Assert.Empty(game.Errors);
    }

    /// <summary>A second one would take it back, or begin the fight for everybody.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ADoubleClickOnlySaysThatTheLeaderIsReady(bool isFriendReady)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        member = game.ReturnWith([.. PartyTests.FindExperience(member), .. Neighbour.Preparations,
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Party)]);
        using var friend = new Neighbour(game, "Odo");
        var table = OpenOwnParty(game);
        friend.Await(friend.Room.Do_ChangeRoom(RoomType.Party));
        friend.Await(Seat().Do_PartyJoin(game.Client.PartyId, false, 0));
        table.ButtonChooseBattle();
        game.WaitForMenu<SelectPartyBattleMenu>(MenuSystem.LayerType.Popup).ButtonChoose();
        game.Step(() => table is { InputBlocked: false, InPartyGroup.ActiveSelf: true }, "choice");
        if (isFriendReady) friend.Await(Seat().Do_ReadyChange(true));
        game.WaitUntilSeen();

        for (var clicks = 0; clicks < 2; clicks++)
        {
            game.Step(() => table is { InputBlocked: false, StartBattleButton.Interactable: true }, "a button");
            table.StartBattleButton.Click();
        }
        game.WaitUntilSeen();
        game.AwaitAnswers();
        Assert.True(Room(game).NetRoomInfo.GetPartyMember(member.MemberId)!.Ready);
        Assert.Same(table, PlayedGame.Screen);
        table.StartBattleButton.Click();
        game.Step(() => game.Client.PrimaryRoom is not ClientRoom_Party { NetRoomInfo: var party } || party.InBattle
            || !party.GetPartyMember(member.MemberId)!.Ready, "what another press is for");
        Assert.Empty(game.Errors);

        ClientRoom_Party Seat() => (ClientRoom_Party)friend.Client.PrimaryRoom!;
    }

    /// <summary>Two players never wait for each other. What one does is still being shown to the other, who has moved on already.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TwoPlayersFightAtOnceAndStayInStep(bool isDungeon)
    {
        const int FramesBetweenMoves = 30;
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.ReturnWith([.. PartyTests.FindExperience(member), .. Neighbour.Preparations,
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Party)]);
        game.Server!.MakesDevelopers = true;
        using var friend = new Neighbour(game, "Odo");
        var menu = OpenOwnParty(game);
        friend.Await(friend.Room.Do_ChangeRoom(RoomType.Party));
        friend.Await(Seat().Do_PartyJoin(game.Client.PartyId, false, 0));
        menu.ButtonChooseBattle();
        var choice = game.WaitForMenu<SelectPartyBattleMenu>(MenuSystem.LayerType.Popup);
        Assert.Equal("Chapter I", choice.BattleLabel.Text);
        if (isDungeon) choice.ToggleDungeonOn();
        choice.Visibility.ToggleSetPublicParty(false);
        choice.ButtonChoose();
        // Each of the two may hear of it first.
        game.Step(() => Seat().NetRoomInfo.BattleId > 0 && menu is { InputBlocked: false, InPartyGroup.ActiveSelf: true }, "choice");
        if (!isDungeon) Assert.EndsWith("Chapter I", menu.BattleNameLabel.Text);
        game.Step(() => game.Client.PartyVisibility != PartyVisibility.Public, "privacy");
        friend.Await(Seat().Do_ReadyChange(true));
        game.WaitUntilSeen();
        BeReadyTooLate(game, menu);
        menu.ButtonStartBattle();
        game.Step(() => Room(game).NetRoomInfo.IsEveryoneReady(out _) && !menu.InputBlocked, "readiness");
        game.WaitUntilSeen();
        menu.ButtonStartBattle();
        game.Step(() => Seat().NetRoomInfo.InBattle, "begin");
        friend.Await(Seat().Do_BattleJoin());

        var other = new PartyPlayer(friend.Client);
        var frames = 0;
        var fight = game.Server.Parties.FindFight(friend.Member.MemberId)!;
        // The fallen lie as long as the server's clock says, which must not stand still while frames fly.
        using var clock = new LaterClock(TimeSpan.Zero);
        game.Mishap += () =>
        {
            clock.Lead += TimeSpan.FromSeconds(game.FrameTime);
            if (other.IsFighting && ++frames % FramesBetweenMoves == 0) other.GoOn();
        };
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.PlayToEnd();
        // Whoever parts ways is forgotten there until they begin anew.
        Assert.All(fight.Battle.Fighters, fighter => Assert.Equal(fighter.IsReal, fighter.IsPresent));
        Assert.False(game.Client.ForceReset || friend.Client.ForceReset);
        battle.ReadResults();
        other.Instance.CleanUpGames();

        ClientRoom_Party Seat() => (ClientRoom_Party)friend.Client.PrimaryRoom!;
    }

    static PartyMenu OpenOwnParty(PlayedGame game)
    {
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Party);
        var table = game.WaitForMenu<PartyMenu>(MenuSystem.LayerType.Primary);
        table.ButtonCreateParty();
        game.WaitForMenu<CreatePartyMenu>(MenuSystem.LayerType.Popup).ButtonCreateParty();
        game.Step(() => game.Client.PartyLeader && !table.InputBlocked, "party");
        return table;
    }

    static ClientRoom_Party Room(PlayedGame game) => (ClientRoom_Party)game.Client.PrimaryRoom!;
}
