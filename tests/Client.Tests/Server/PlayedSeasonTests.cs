using Ostrevan.Client.Tests.Features.Conversations;
using Ostrevan.Client.Tests.Presentation.Input;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A season as players meet it: from the hub to the Duchess's table, into a talk and a battle, and back with what it
/// brings.</summary>
public sealed class PlayedSeasonTests(ServerContentFixture fixture)
{
    /// <summary>Enough for every battle of the season.</summary>
    const int StrongLevel = 60;

    static SeasonData Season => SeasonDataManager.Get(1)!;

    static async Task<PlayedGame> StartAsync(ServerContentFixture fixture, int seasonId = 1, int day = 30)
    {
        var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        // Half an hour later, or else countdowns would tell another hour a second after.
        var date = SeasonDataManager.Get(seasonId)!.StartDate + day * 86400 + PlayedGame.Noon + 1800;
        member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeIntSet("DateOffset", (int)(date - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", StrongLevel))));
        game.Server!.Accounts.Save(member);
        game.StartClient();
        game.EnterHub();
        return game;
    }

    static SeasonMenu OpenSeason(PlayedGame game)
    {
        game.WaitForHub().OnButtonActiveSeason();
        return game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary);
    }

    static void Win(PlayedGame game)
    {
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.MakeStep();
        // A hero without gear may also lose.
        game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host!.End(isVictory: true);
        battle.PlayToEnd();
        battle.ReadResults();
    }

    static void GoOn(PlayedGame game, Func<bool> isDone, string what) => game.Step(() =>
    {
        var menu = MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu;
        if (menu is MapRewardsMenu) menu.SendBackButtonEvent();
        else if (menu is not (SeasonMenu or BattleGameController)) Lessons.PassRewards(menu);
        return isDone();
    }, what);

    /// <summary>The menu has both: what explains this screen, and the guide to the whole game.</summary>
    [Fact]
    public async Task TheWaysToHelpAreCalledLikeThePagesThatTheyOpen()
    {
        await using var game = await StartAsync(fixture);
        OpenSeason(game);
        var bar = MenuSystem.Get(MenuSystem.LayerType.Utility)!.GetMenu<SystemBarMenuFull>();
        bar.Pause.Button.Click();
        game.Press("[HOW_TO_HEADER]");
        var page = game.WaitForMenu<HowToMenu>(MenuSystem.LayerType.Popup);
        Assert.Contains(page.Object.GetComponentsInChildren<Label>(), static label => label.Text == "[HOW_TO_HEADER]".Localize());
        page.CloseMenu();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup) is { CurrentMenu: null, Transitioning: false }, "help closed");
        bar.Pause.Button.Click();
        game.Press("[GUIDE_HEADER]");
        var guide = game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary);
        Assert.Contains(guide.Object.GetComponentsInChildren<Label>(), static label => label.Text == "[GUIDE_HEADER]".Localize());
    }

    [Fact]
    public async Task TheHelpCentreExplainsTheSeasonAsItsOwnHelpDoes()
    {
        await using var game = await StartAsync(fixture);
        OpenSeason(game);
        var bar = MenuSystem.Get(MenuSystem.LayerType.Utility)!.GetMenu<SystemBarMenuFull>();
        bar.OpenHelp();
        var told = Read();
        bar.Pause.Button.Click();
        game.Press("[GUIDE_HEADER]");
        game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary).SendBackButtonEvent();
        game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary);
        bar.Pause.Button.Click();
        game.Press("[HELPCENTER_HEADER]");
        game.WaitForMenu<HelpCenterMenu>(MenuSystem.LayerType.Primary).ToggleOnTab((int)HelpCenterMenu.TabType.Guide);
        game.Press("[HOW_TO_HEADER]");
        Assert.Equal(told, Read());

        string[] Read()
        {
            var pages = game.WaitForMenu<HowToMenu>(MenuSystem.LayerType.Popup);
            string[] texts = [.. pages.Object.GetComponentsInChildren<Label>().Select(label => label.Text)];
            pages.CloseMenu();
            game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup) is { CurrentMenu: null, Transitioning: false }, "help closed");
            return texts;
        }
    }

    [Fact]
    public async Task TheFirstPartLeadsThroughATalkAndABattleToItsRewards()
    {
        await using var game = await StartAsync(fixture);
        game.FrameTime = 1 / 20f;
        var menu = OpenSeason(game);
        var member = game.Client.Member!;
        var quest = menu.Quest!;
        var chapter = ((SeasonMenuTabPanelStoryQuest)menu.ActivePanel!).Candles[0].Title.Text;
        int?[] levelsInGuide = [.. menu.GetEnemyIds().Select(enemy => menu.DescribeEnemy(enemy)?.Level)];
        MenuSystem.Get(MenuSystem.LayerType.Utility)!.TryGetMenu<SystemBarMenuFull>(out var bar);
        bar!.OpenHelp();
        game.WaitForMenu<HowToMenu>(MenuSystem.LayerType.Popup).CloseMenu();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup) is { CurrentMenu: null, Transitioning: false }, "help closed");
        // Who presses on and on hears it once.
        game.Step(() =>
        {
            ((SeasonMenuTabPanelStoryQuest)menu.ActivePanel!).ButtonContinueStory();
            return MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is ConversationMenu;
        }, "the first talk");
        game.WaitForMenu<ConversationMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup) is { CurrentMenu: null, Transitioning: false }, "the end of the way");
        Assert.Single(MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenus.OfType<ConversationMenu>());
        Assert.NotEqual(StructureController.GetCurrentEnvironmentId(), menu.GetEnvironmentId());
        Assert.Equal(AssetAddressUtility.EnvironmentScene(menu.GetEnvironmentId()), MenuEnvironmentController.CurrentLoadedSceneName);
        new HeldConversation(game).HoldToEnd();
        game.Step(() => game.Client.PrimaryRoom is ClientRoom_InstanceSeason, "battle room");
        Assert.Equal(levelsInGuide, game.Server!.Battles.Find(member.MemberId)!.Host!.Instance.PuzzleCharacters
            .Where(static fighter => !fighter.IsPlayer).Select(static enemy => (int?)enemy.CharacterProgress!.Level));
        Win(game);

        GoOn(game, () => PlayedGame.Screen is MapRewardsMenu { IsLoaded: true }, "rewards");
        Assert.EndsWith(chapter, ((MapRewardsMenu)PlayedGame.Screen!).ChapterNameLabel.Text, StringComparison.OrdinalIgnoreCase);
        GoOn(game, () => quest.StepIndex == 2 && menu.IsOwnersActiveMenu() && !menu.InputBlocked, "the season's page");
        Assert.True(menu.SeasonProgress.SeasonCurrency > 0 && menu.SeasonProgress.GetBankedGold() > 0);
        Assert.Equal((int)RoomType.Season, game.Client.PrimaryRoom!.RoomType);
        Assert.Empty(game.Errors);
    }

    /// <summary>The season's page lies under the map, out of sight.</summary>
    [Fact]
    public async Task WhoPressesOnTheWayToATalkOpensNothingOverIt()
    {
        await using var game = await StartAsync(fixture);
        var page = (SeasonMenuTabPanelStoryQuest)OpenSeason(game).ActivePanel!;
        var candles = page.Candles.Select(candle => candle.Object.GetComponentInChildren<Button>()!);
        Button? candle = null;
        game.Step(() => (candle = candles.FirstOrDefault(game.Engine.Navigator.CanGoTo)) != null, "candles");
        var place = Pointer.PlaceOf(candle!);
        page.ButtonContinueStory();
        game.Step(() =>
        {
            foreach (var press in new[] { DeviceEventKind.PointerMove, DeviceEventKind.PointerDown, DeviceEventKind.PointerUp })
                Pointer.Post(game.Engine, press, place);
            return MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is ConversationMenu;
        }, "the talk");
        Assert.IsType<WorldMapZoomInFocusMenu>(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public async Task EverySeasonOfTheYearTellsWhatIsNewAndBegins(int seasonId)
    {
        await using var game = await StartAsync(fixture, seasonId);
        game.FrameTime = 1 / 20f;
        Assert.True(game.WaitForHub().SeasonEvent.Notification.Object.ActiveSelf);
        var menu = OpenSeason(game);
        Assert.Equal(seasonId, menu.SeasonData.Id);
        menu.ButtonLearnMore();
        game.WaitForMenu<SeasonWhatsNewMenu>(MenuSystem.LayerType.Popup).CloseMenu();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup) is { CurrentMenu: null, Transitioning: false }, "news read");
        for (var tab = SeasonMenu.TabType.Battles; tab < SeasonMenu.TabType.Count; tab++)
        {
            menu.ToggleOnTab((int)tab);
            game.Step(() => menu.ActiveTabIndex == (int)tab && !menu.InputBlocked, $"{tab}");
        }
        ((SeasonMenuTabPanelStoryQuest)menu.ActivePanel!).ButtonContinueStory();
        game.WaitForMenu<ConversationMenu>(MenuSystem.LayerType.Primary);
        new HeldConversation(game).HoldToEnd();
        game.Step(() => game.Client.PrimaryRoom is ClientRoom_InstanceSeason, "battle room");
        Win(game);
        GoOn(game, () => menu.Quest!.StepIndex > 0 && menu.IsOwnersActiveMenu() && !menu.InputBlocked, "the next step");
        menu.CloseMenu();
        Assert.False(game.WaitForHub().SeasonEvent.Notification.Object.ActiveSelf);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoCannotPayForASeatSeesWhereThereAreCrowns()
    {
        await using var game = await StartAsync(fixture);
        var pass = OpenSeason(game).SeasonProgress.SeasonPass!;
        MenuSystem.BeginOpenMenu(
            MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_Season_PassPurchase, new SeasonPassPurchaseConfirmationMenu.InitData(
                Season.FileBase!, BattlePassType.Premium, pass, new Dictionary<BattlePassType, ResourceRecipe>(), _ => { }));
        game.WaitForMenu<SeasonPassPurchaseConfirmationMenu>(MenuSystem.LayerType.Popup).PurchaseButton.Button!.Click();
        game.WaitForMenu<ShopItemListUpsellMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "nothing over it");
        Assert.Empty(game.Errors);
    }

    /// <summary>One after the other, each for what it costs more than the last.</summary>
    [Fact]
    public async Task WhoTakesASeatGetsWhatItPromises()
    {
        await using var game = await StartAsync(fixture);
        var price = GameVariables.Inst.Season.PremiumSeasonPassUpgradeCost;
        var member = game.ReturnWith(new ChangeIntSet("Crown", price.Sum()));
        var menu = OpenSeason(game);
        menu.ToggleOnTab((int)SeasonMenu.TabType.SeasonPass);
        game.Step(() => menu.ActiveTabIndex == (int)SeasonMenu.TabType.SeasonPass && !menu.InputBlocked, "pass");
        var seats = ((SeasonMenuTabPanelSeasonPass)menu.ActivePanel!).SeasonPassTiles;
        var heard = new List<string>();
        game.Engine.Audio.Posted += (name, _) => heard.Add(name);
        foreach (var type in new[] { BattlePassType.Premium, BattlePassType.PremiumPlus })
        {
            var promised = menu.SeasonRoomInfo!.SeasonPassRewards[type].Changes.Select(gift => gift!.GetResourceHash());
            seats[(int)type].PurchaseButton.Button!.Click();
            game.WaitForMenu<SeasonPassPurchaseConfirmationMenu>(MenuSystem.LayerType.Popup).PurchaseButton.Button!.Click();
            game.ConfirmPrice(price[(int)type - 1]);
            var got = game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Popup).PendingRewards.Select(gift => gift.GetResourceHash());
            Assert.Equal([.. promised.Append(ResourceCache.TypeHash["BankToken"]).Order()], got.Order());
            game.Step(() =>
            {
                if (MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu is RewardListMenu shown) Lessons.PassRewards(shown);
                return MenuSystem.Get(MenuSystem.LayerType.Popup) is { CurrentMenu: null, Transitioning: false } && !menu.InputBlocked;
            }, "the table again");
            Assert.True(seats[(int)type].PurchasedGroup.ActiveSelf);
        }
        Assert.Equal((0, menu.SeasonProgress.EnergyMax), (member.Crowns, menu.SeasonProgress.Energy));
        Assert.Equal(2, heard.Count(sound => sound == "Purchase"));
        game.AssertSameOnServer();
        Assert.Empty(game.Errors);
    }

    /// <summary>A seat is worth nothing when the season is over.</summary>
    [Fact]
    public async Task WhoIsOfferedASeatReadsWhenTheSeasonEnds()
    {
        await using var game = await StartAsync(fixture);
        var menu = OpenSeason(game);
        menu.ToggleOnTab((int)SeasonMenu.TabType.SeasonPass);
        game.Step(() => menu.ActiveTabIndex == (int)SeasonMenu.TabType.SeasonPass && !menu.InputBlocked, "pass");
        var seat = ((SeasonMenuTabPanelSeasonPass)menu.ActivePanel!).SeasonPassTiles[(int)BattlePassType.Premium];
        seat.PurchaseButton.Button!.Click();
        var offer = game.WaitForMenu<SeasonPassPurchaseConfirmationMenu>(MenuSystem.LayerType.Popup);
        var end = LocalizationUtility.GetMoment(Season.EndDate - game.Client.Member!.GetDateOffset(), Utc.GetDate());
        Assert.All([seat.TimeRemaining, offer.TimeRemaining], time =>
        {
            Assert.True(time.Object.ActiveInHierarchy);
            Assert.Contains(end, time.Text);
        });

        using var clock = new LaterClock(TimeSpan.FromSeconds(Season.EndDate - game.Client.Member!.GetDate()));
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu is not SeasonPassPurchaseConfirmationMenu, "no offer");
        game.Step(() => !seat.PurchaseButton.Button!.Interactable, "no seat");
        Assert.Empty(game.Errors);
    }

    /// <summary>A letter says that the jar is full, and is read at the table.</summary>
    [Fact]
    public async Task LinksLeadOnFromTheTable()
    {
        await using var game = await StartAsync(fixture);
        game.FrameTime = 1 / 20f;
        var menu = OpenSeason(game);
        Follow(DeepLinkConstants.SeasonPass);
        game.Step(() => menu.ActiveTabIndex == (int)SeasonMenu.TabType.SeasonPass, "pass");
        Follow(DeepLinkConstants.SeasonStory);
        game.Step(() => menu.ActiveTabIndex == (int)SeasonMenu.TabType.StoryQuest, "story");
        Follow(DeepLinkConstants.SeasonBank);
        game.WaitForMenu<SeasonBankMenu>(MenuSystem.LayerType.Popup);
        Assert.Same(menu, MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu);
        Assert.Empty(game.Errors);

        void Follow(string link) => Assert.True(
            DeepLinkUtility.TryNavigateToDeeplink(DeepLinkUtility.CreateDeepLinkQueryString(link), game.Client.Member!));
    }

    /// <summary>Whoever has a token is led to the jar, the others to the passes that bring some.</summary>
    [Theory]
    [InlineData(BattlePassType.Free, 0)]
    [InlineData(BattlePassType.Free, 1)]
    [InlineData(BattlePassType.Premium, 0)]
    [InlineData(BattlePassType.Premium, 3)]
    public async Task AFullJarIsToldOfOnceAndLeadsOn(BattlePassType pass, int tokens)
    {
        await using var game = await StartAsync(fixture);
        FillJar(game, pass, tokens);
        game.WaitForHub().OnButtonActiveSeason();
        game.WaitForMenu<InterstitialsMenu>(MenuSystem.LayerType.Primary).MainDisplayPanel.NewsButton.Button!.Click();
        if (tokens == 0)
            game.Step(() => Primary is SeasonMenu { ActiveTabIndex: (int)SeasonMenu.TabType.SeasonPass, InputBlocked: false }, "pass");
        else
        {
            var jar = game.WaitForMenu<SeasonBankMenu>(MenuSystem.LayerType.Popup);
            Assert.Equal("[NEWS_SEASON_BANK_FULL_HEADING]".Localize(), jar.BattleGainLabel.Text);
            // By keys and gamepad one begins there.
            game.WaitUntilSeen();
            game.Engine.Navigator.SelectFirst();
            Assert.Same(jar.WithdrawButton.Button, game.Engine.Navigator.Current);
            jar.CloseMenu();
        }
        game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary).CloseMenu();
        Assert.NotNull(OpenSeason(game));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task NobodyIsSentForATokenThatNoPassBringsAnyMore()
    {
        await using var game = await StartAsync(fixture);
        FillJar(game, BattlePassType.PremiumPlus, tokens: 0);
        game.WaitForHub().OnButtonActiveSeason();
        game.Step(() => Primary is SeasonMenu { InputBlocked: false } or InterstitialsMenu { InputBlocked: false }, "season");
        Assert.IsType<SeasonMenu>(Primary);
        Assert.Empty(game.Errors);
    }

    static void FillJar(PlayedGame game, BattlePassType pass, int tokens)
    {
        var season = game.Client.Member!.GetSeasonProgress(Season.Id)!;
        game.ReturnWith(new ChangeNavigate(season.ResourceId, new ChangeIntSet("Coin", season.GetResourceCap(ResourceCapType.Coin)),
            new ChangeIntSet("BankToken", tokens),
            new ChangeNavigate(season.SeasonPass!.ResourceId, new ChangeIntSet("BattlePassType", (int)pass))));
    }

    static VyrnMenu? Primary => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu;

    static void Collect(PlayedGame game, SeasonMenu menu)
    {
        var member = game.Client.Member!;
        var goal = member.ActiveGoals[Season.GoalGroupContext].Find(goal => goal.TaskId == "Season_AshenCourt_Spells_1")!;
        foreach (var owner in (Member[])[member, game.Server!.Sessions.Single(session => session.Member != null).Member!])
            owner.ApplyChangeSet(
                ChangeSet.Of(
                0, new ChangeNavigate(goal.ResourceId, new ChangeIntFlagAdd("ProgressFlags", TaskResource.ProgressFlag_Complete))));
        menu.ToggleOnTab((int)SeasonMenu.TabType.Goals);
        var page = (SeasonMenuTabPanelGoals)menu.TabButtons[(int)SeasonMenu.TabType.Goals]!.ActivatedPanel!;
        game.Step(() => page.GoalsList.Items[0] == goal, "goals");
        page.CollectGoal(goal);
        MenuSystem.Get(MenuSystem.LayerType.Utility)!.TryGetMenu<SystemBarMenuFull>(out var bar);
        game.Step(() => bar!.Object.GetComponentsInChildren<TrailEffect>().Any(flight => flight.Playing), "embers on their way");
        game.Step(() => menu.SeasonProgress.SeasonCurrency == 15 && !menu.InputBlocked, "embers");
        Assert.Contains(page.GoalsList.Items, next => next is { TaskId: "Season_AshenCourt_Spells_2", ResourceId: > 0 });
        Assert.Equal(0, page.News);
    }

    [Fact]
    public async Task WhoLacksEmbersIsLedToTheBattlesThatBringThem()
    {
        await using var game = await StartAsync(fixture);
        game.FrameTime = 1 / 20f;
        var menu = OpenSeason(game);
        menu.ToggleOnTab((int)SeasonMenu.TabType.Rewards);
        var page = (SeasonMenuTabPanelRewards)menu.TabButtons[(int)SeasonMenu.TabType.Rewards]!.ActivatedPanel!;
        game.Step(() => page.RewardList.ShopScroller.ActiveCells.Count > 0 && !menu.InputBlocked, "wardrobe");
        page.RewardList.ShopScroller.ActiveCells[0].Object
            .GetComponentsInChildren<ShopItemCellViewMetro>(includeInactive: false).First().SelectableButton!.Click();
        game.WaitForMenu<PurchaseConfirmationBaseMenu>(MenuSystem.LayerType.Popup).PurchaseButton!.Button!.Click();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null && !menu.InputBlocked, "free sight");
        Assert.Equal((menu, (int)SeasonMenu.TabType.Battles), (Primary, menu.ActiveTabIndex));
        Assert.Empty(game.Errors);
    }

    /// <summary>Nobody is led into one that has ended meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoComesBackToAFightGoesOnWithItsSeason(bool hasEnded)
    {
        await using var game = await StartAsync(fixture);
        var menu = OpenSeason(game);
        menu.ToggleOnTab((int)SeasonMenu.TabType.Battles);
        ((SeasonMenuTabPanelBattles)menu.ActivePanel!).ButtonStartSkirmish();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.Reopen();
        battle.Step(() => battle.IsOnTurn && game.Client.GetSyncListCount() == 0, "turn");
        using var clock = new LaterClock(TimeSpan.FromSeconds(hasEnded ? Season.EndDate - game.Client.Member!.GetDate() : 0));
        // An answer that was still on its way would seem to be weeks late.
        game.Step(() => game.Client.LastServerResponseDate + ReltorClient.PING_TIME >= Utc.GetDate(), "a sign of the server");
        battle.Controller.Retreat();
        if (hasEnded) game.WaitForHub();
        else Assert.Equal(Season.Id, game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary).SeasonData.Id);
        Assert.False(MessageDialog.ShowingDialog);
        Assert.Empty(game.Errors);
    }

    /// <summary>Its reward may wait, and the goals after it with that.</summary>
    [Fact]
    public async Task WhatWasDancedCountsInTodayAsItDoesInTheSeason()
    {
        await using var game = await StartAsync(fixture);
        OpenSeason(game);
        var goal = game.Client.Member!.GetTaskByTaskId("Season_AshenCourt_Spells_1")!;
        game.ReturnWith(new ChangeNavigate(
            goal.ResourceId, new ChangeIntSet("Count", 700), new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_Complete)));
        var season = OpenSeason(game);
        season.ToggleOnTab((int)SeasonMenu.TabType.Goals);
        game.Step(() => season.ActivePanel is SeasonMenuTabPanelGoals && !season.InputBlocked, "goals");
        var danced = ((SeasonMenuTabPanelGoals)season.ActivePanel!).GoalProgressBar.TargetValue;

        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Session);
        var today = game.WaitForMenu<SessionMenu>(MenuSystem.LayerType.Primary);
        today.ToggleOnTab((int)SessionMenu.TabType.Passes);
        Assert.Equal((3, danced), (danced, ((SessionMenuTabPanelPasses)today.ActivePanel!).SeasonPanel.Bars[0].TargetValue));
        Assert.Empty(game.Errors);
    }

    /// <summary>Offers lie over the table, and what is bought there may be a goal.</summary>
    [Fact]
    public async Task AGoalThatIsReachedOverTheTableCountsThere()
    {
        await using var game = await StartAsync(fixture);
        var menu = OpenSeason(game);
        menu.ToggleOnTab((int)SeasonMenu.TabType.Goals);
        game.Step(() => menu.ActivePanel is SeasonMenuTabPanelGoals && !menu.InputBlocked, "goals");
        var page = (SeasonMenuTabPanelGoals)menu.ActivePanel!;
        var (reached, told) = (page.GoalProgressBar.TargetValue, page.StateLabel.Text);
        var goal = game.Client.Member!.GetTaskByTaskId("Season_AshenCourt_Spells_1")!;
        game.Client.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(
            goal.ResourceId, new ChangeIntSet("Count", 700), new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_Complete))));
        Assert.True(page.GoalProgressBar.TargetValue > reached);
        Assert.NotEqual(told, page.StateLabel.Text);
        Assert.Empty(game.Errors);
    }

    /// <summary>The season may end while the player chooses.</summary>
    [Fact]
    public async Task TheWardrobeTellsWhatItsGoodsCostFromNowOn()
    {
        await using var game = await StartAsync(fixture);
        var menu = OpenSeason(game);
        menu.ToggleOnTab((int)SeasonMenu.TabType.Rewards);
        var list = ((SeasonMenuTabPanelRewards)menu.TabButtons[(int)SeasonMenu.TabType.Rewards]!.ActivatedPanel!).RewardList;
        game.Step(() => list.ShopScroller.ActiveCells.Count > 0 && !menu.InputBlocked, "wardrobe");
        Assert.DoesNotContain("AncientCoin", FindPrices());
        using var clock = new LaterClock(TimeSpan.FromSeconds(menu.SeasonData.EndDate - game.Client.Member!.GetDate()));
        menu.RefreshData();
        Assert.Equal(["AncientCoin"], FindPrices());
        Assert.Empty(game.Errors);

        IEnumerable<string?> FindPrices() => list.ShopItemData.Single().SelectMany(entry => entry.ShopItemDataArray!)
            .Select(goods => (goods.GetResourceChanges()![0] as ChangeIntRemove)?.ResourceType).Distinct();
    }

    [Fact]
    public async Task NeitherBattlesNorTheStoryAreOfferedAfterTheSeason()
    {
        await using var game = await StartAsync(fixture);
        var menu = OpenSeason(game);
        menu.ToggleOnTab((int)SeasonMenu.TabType.Battles);
        game.Step(() => menu.ActivePanel is SeasonMenuTabPanelBattles && !menu.InputBlocked, "battles");
        var battle = ((SeasonMenuTabPanelBattles)menu.ActivePanel!).Skirmish;
        Assert.Equal((true, true), (battle.Start.Interactable, battle.Loot.Button!.Interactable));
        using var clock = new LaterClock(TimeSpan.FromSeconds(menu.SeasonData.EndDate - game.Client.Member!.GetDate()));
        game.Step(() => !battle.Start.Interactable, "the end");
        Assert.False(battle.Loot.Button.Interactable);
        menu.ToggleOnTab((int)SeasonMenu.TabType.StoryQuest);
        game.Step(() => menu.ActivePanel is SeasonMenuTabPanelStoryQuest && !menu.InputBlocked, "the story");
        Assert.False(((SeasonMenuTabPanelStoryQuest)menu.ActivePanel!).StoryBattleDetails.ActionButton.Object.ActiveSelf);
        Assert.Empty(game.Errors);
    }

    /// <summary>As in the dungeons of the story.</summary>
    [Fact]
    public async Task WhoHasNotWonTheSeasonsDungeonReadsWhatItsLootWaitsFor()
    {
        await using var game = await StartAsync(fixture);
        var menu = OpenSeason(game);
        menu.ToggleOnTab((int)SeasonMenu.TabType.Battles);
        game.Step(() => menu.ActivePanel is SeasonMenuTabPanelBattles && !menu.InputBlocked, "battles");
        ((SeasonMenuTabPanelBattles)menu.ActivePanel!).Dungeon.Loot.Button!.Click();
        var answer = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Equal("[ERROR_DIFFICULTY_NOT_COMPLETE]".Localize(), answer.Message.Text);
    }

    [Fact]
    public async Task WhoeverUsesATicketReadsWhetherItAlsoTakesOneOfTheDaysBattles()
    {
        await using var game = await StartAsync(fixture);
        var menu = OpenSeason(game);
        // The chests of a whole day's battles may be too many for the vault.
        game.Server!.ChangeOther(game.Client.Member!.MemberId, new ChangeIntSet("LootTicketSkirmish", 2),
            new ChangeNavigate(menu.SeasonProgress.ResourceId, new ChangeIntSet("Energy", 1)));
        game.Step(() => game.Client.Member.GetNumLootTickets(BattleData.Type.Skirmish) == 2, "tickets");
        menu.ToggleOnTab((int)SeasonMenu.TabType.Battles);
        game.Step(() => menu.ActivePanel is SeasonMenuTabPanelBattles && !menu.InputBlocked, "battles");
        for (var left = 1; left >= 0; left--)
        {
            Assert.Equal(left, menu.SeasonProgress.Energy);
            ((SeasonMenuTabPanelBattles)menu.ActivePanel!).Skirmish.Loot.Button!.Click();
            var question = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
            Assert.Equal(left > 0, question.Message.Text.EndsWith("[LOOT_SEASON_BATTLE]".Localize(), StringComparison.Ordinal));
            question.OnButtonConfirm();
            var tickets = game.Client.Member.GetNumLootTickets(BattleData.Type.Skirmish);
            game.Step(() => game.Client.Member.GetNumLootTickets(BattleData.Type.Skirmish) < tickets, "the loot");
            GoOn(game, () => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu == menu && !menu.InputBlocked, "the season");
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>The first part brings gear, which has no amount.</summary>
    [Fact]
    public async Task TheStoryAlsoPromisesWhatCannotBeCounted()
    {
        await using var game = await StartAsync(fixture);
        var menu = OpenSeason(game);
        var card = ((SeasonMenuTabPanelStoryQuest)menu.ActivePanel!).StoryBattleDetails;
        Assert.Contains(menu.SeasonRoomInfo!.StoryQuestRewards!, reward => reward is ChangeObjectAdd { ResourceType: "Item" });
        Assert.EndsWith("15 and\u00A0more", card.Rewards.Text);
        card.SetRewards([new ChangeIntAdd("Coin", 5), new ChangeExperienceAdd(9)]);
        Assert.EndsWith(" 5", card.Rewards.Text);
    }

    /// <summary>As before the fights of all other stories, and once.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoHasWonSomethingBetterIsLedToItBeforeTheNextFight(bool putsOn)
    {
        const int shield = 500_001;
        await using var game = await StartAsync(fixture);
        game.ReturnWith(WinShield(shield));
        var menu = OpenSeason(game);
        var card = ((SeasonMenuTabPanelStoryQuest)menu.ActivePanel!).StoryBattleDetails;
        Assert.Equal((true, false), (IsGreen(card.GearButton), IsGreen(card.ActionButton.Button!)));
        Assert.Contains(game.Client.Member!.GetItem(shield)!.GetName().Localize(), card.HelpText.Text);

        // The answer comes when the page is open again.
        game.Distance = 60;
        card.GearButton.Click();
        var offer = game.WaitForMenu<CollectableCompareMenu>(MenuSystem.LayerType.Primary);
        if (putsOn) offer.SelectedPanel.ButtonEquip!.Button!.Click();
        else offer.CloseMenu();
        game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => !IsGreen(card.GearButton) && IsGreen(card.ActionButton.Button!), "the fight is next");
        var worn = game.Client.Member!.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Shield);
        Assert.Equal(putsOn, worn == shield);

        card.GearButton.Click();
        game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);

        static bool IsGreen(Button button) =>
            button.Object.GetComponent<ControlLook>()!.Normal == Kit.Sprite("SA_CommonComponents[button_go]");
    }

    /// <summary>Nothing on the page speaks of what they have won.</summary>
    [Fact]
    public async Task WhoWaitsForTheNextChapterFindsAllTheirGearBehindItsButton()
    {
        await using var game = await StartAsync(fixture, seasonId: 2, day: 5);
        game.ReturnWith(WinShield(500_001));
        var menu = OpenSeason(game);
        FinishChapter(game, menu, chapter: 0);
        menu.RefreshData();
        ((SeasonMenuTabPanelStoryQuest)menu.ActivePanel!).StoryBattleDetails.GearButton.Click();
        game.Step(() => Primary != menu && Primary is { InputBlocked: false }, "gear");
        Assert.IsType<InventoryMenu>(Primary);
    }

    static ChangeObjectAdd WinShield(long id) => new("Item",
    [
        new ChangeIntSet("ItemId", Array.Find(DataManager<ItemData>.Inst!.AllData!, data => data.Type == GearType.Shield)!.Id),
        new ChangeIntSet("Level", 5), new ChangeIntSet("Element", -1), new ChangeIntSet("Flags", CollectableUtility.FlagTypes.New),
    ]) { ResourceId = id };

    /// <summary>However many fit side by side.</summary>
    [Fact]
    public async Task TheWardrobeIsOpenAsFarAsThereIsSomethingInIt()
    {
        await using var game = await StartAsync(fixture);
        game.Engine.Screen.Resize(720, 1280);
        var menu = OpenSeason(game);
        menu.ToggleOnTab((int)SeasonMenu.TabType.Rewards);
        var page = (SeasonMenuTabPanelRewards)menu.TabButtons[(int)SeasonMenu.TabType.Rewards]!.ActivatedPanel!;
        var list = page.RewardList.ShopScroller;
        game.Step(() => list.ActiveCells.Count > 0 && !menu.InputBlocked, "wardrobe");
        Assert.Equal((2, 0), (list.CellCount, list.ScrollLength));
        game.Engine.Screen.Resize(1280, 720);
        game.Step(() => list.CellCount == 1, "wide window");
        game.Engine.Screen.Resize(720, 1280);
        game.Step(() => list.CellCount == 2, "upright window");
        Assert.Equal(0, list.ScrollLength);

        // The look leaves for good.
        var height = page.Drawer.GetComponent<RectTransform>()!.Height;
        var look = page.RewardList.ShopItemData[0].Select(entry => (PurchasableShopProduct)entry.ShopItemDataArray![0])
            .Single(good => good.Data.Reset == ShopProductData.ResetValues.Never);
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, ShopProductResource.CreateResource(
            game.Client.Member, look.Id, game.Client.Member.GetDate(), look.Data.Stock)));
        MenuSystem.Get(MenuSystem.LayerType.Primary)!.BroadcastControllerEvent(MenuMessages.PurchaseCompleted.Name, true);
        game.Step(() => list.CellCount == 1, "purchase");
        Assert.True(page.Drawer.GetComponent<RectTransform>()!.Height < height);
    }

    static void FinishChapter(PlayedGame game, SeasonMenu menu, int chapter)
    {
        var quest = menu.SeasonData.ChapterQuestUnlockDates![chapter].Data;
        var last = DataManager<ChapterQuestData>.Get(quest)!.Parts!;
        MoveStory(game, menu, quest, QuestData.GetProgressFlags(last.Length - 1, last[^1].Steps!.Length));
    }

    static void MoveStory(PlayedGame game, SeasonMenu menu, int quest, int reached)
    {
        foreach (var side in new[] { game.Client.Member!, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(
                side.GetSeasonQuestProgress(menu.SeasonData.Id)!.ResourceId,
                QuestProgressResource.UpdateValuesChanges(quest, reached, null))));
    }

    [Fact]
    public async Task TheGuideAlsoTellsOfTheBossWhoWaitsInTheStory()
    {
        await using var game = await StartAsync(fixture);
        var menu = OpenSeason(game);
        var quest = menu.SeasonData.ChapterQuestUnlockDates![0].Data;
        var parts = DataManager<ChapterQuestData>.Get(quest)!.Parts!;
        MoveStory(game, menu, quest, QuestData.GetProgressFlags(parts.Length - 1, 0));
        var dungeon = DataManager<BattleData>.Get(Array.Find(parts[^1].Steps!, BattleData.IsInBattleIdRange))!;
        Assert.Contains(dungeon.EnemyIds![0], menu.GetEnemyIds());
        Assert.Contains(dungeon.BossId, menu.GetEnemyIds());
    }

    /// <summary>While it runs, all can be told once more.</summary>
    [Fact]
    public async Task OnceASeasonIsOverItsStoryStaysAtTheLastChapterThatWasTold()
    {
        await using var game = await StartAsync(fixture, seasonId: 2);
        var menu = OpenSeason(game);
        FinishChapter(game, menu, chapter: 1);
        var page = (SeasonMenuTabPanelStoryQuest)menu.ActivePanel!;
        Assert.Equal(menu.SeasonData.GetHostWords(1).Localize(), ReadWords());
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeIntSet("DateOffset", (int)(menu.SeasonData.EndDate + PlayedGame.Noon - Utc.GetDate()))));
        Assert.False(menu.IsSeasonOpen);
        Assert.Equal(menu.SeasonData.GetHostWords(2).Localize(), ReadWords());
        Assert.Equal("[CHAPTER_N]".Localize(2.ToNumeral()), page.StateLabel.Text);

        string ReadWords()
        {
            menu.RefreshData();
            page.RefreshState();
            return page.DuchessWords.Text;
        }
    }

    /// <summary>The next chapter, or all of them once more, but harder.</summary>
    [Theory]
    [InlineData(5, 0, "[CHAPTER_N_COMPLETE_HEADER]")]
    [InlineData(20, 1, "[STORY]")]
    public async Task WhoHasPlayedAllThatIsOpenReadsEverywhereWhenTheStoryGoesOn(int day, int chapter, string state)
    {
        await using var game = await StartAsync(fixture, seasonId: 2, day);
        var menu = OpenSeason(game);
        FinishChapter(game, menu, chapter);
        menu.RefreshData();
        var card = ((SeasonMenuTabPanelStoryQuest)menu.ActivePanel!).StoryBattleDetails;
        Assert.Equal(state.Localize((chapter + 1).ToNumeral()), card.Chapter.Text);
        var told = card.HelpText.Text;

        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Battles);
        var battles = game.WaitForMenu<BattlesMenu>(MenuSystem.LayerType.Primary);
        var tile = battles.BuildMetroTileConfig(BattlesMenu.BattleModes.Season)!;
        Assert.Equal((told, false, 0), (tile.AltProgressBarText, tile.UseProgressBar, tile.EnemyGearScores.Length));
        battles.SetFavouriteBattleMode(BattlesMenu.BattleModes.Season);
        game.Step(() => !battles.InputBlocked, "the favourite");
        battles.CloseMenu();
        var hub = game.WaitForHub().FavouriteBattleButton;
        Assert.Equal((told, false), (hub.FullText.Text, hub.ProgressBar.Object.ActiveSelf));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task NoBattlesArePromisedForTheDayAfterASeason()
    {
        await using var game = await StartAsync(fixture);
        var menu = OpenSeason(game);
        menu.ToggleOnTab((int)SeasonMenu.TabType.Battles);
        game.Step(() => menu.ActivePanel is SeasonMenuTabPanelBattles && !menu.InputBlocked, "battles");
        var battles = (SeasonMenuTabPanelBattles)menu.ActivePanel!;
        Assert.Equal((true, false), (IsToldOfMore(daysLeft: 2), IsToldOfMore(daysLeft: 1)));
        Assert.Empty(game.Errors);

        bool IsToldOfMore(int daysLeft)
        {
            game.Client.Member!.ApplyChangeSet(ChangeSet.Of(
                0, new ChangeLongSet("LastResetDate", menu.SeasonData.EndDate - daysLeft * TimeUtility.SECONDS_IN_DAY)));
            battles.RefreshData();
            return battles.ResetTimer.Object.ActiveInHierarchy;
        }
    }

    /// <summary>Each page works, also for somebody who has only just come.</summary>
    [Fact]
    public async Task EveryPageOpensAndLeadsOn()
    {
        await using var game = await StartAsync(fixture);
        game.FrameTime = 1 / 20f;
        var menu = OpenSeason(game);
        Assert.Equal([true, false, false], ((SeasonMenuTabPanelStoryQuest)menu.ActivePanel!).Candles.Select(
            candle => candle.Object.GetComponentInChildren<Button>()!.IsInteractable));
        foreach (var tab in new[] {
            SeasonMenu.TabType.Goals, SeasonMenu.TabType.Rewards, SeasonMenu.TabType.SeasonPass, SeasonMenu.TabType.Battles })
        {
            menu.ToggleOnTab((int)tab);
            game.Step(() => menu.ActiveTabIndex == (int)tab && !menu.InputBlocked, $"{tab}");
        }
        Collect(game, menu);
        menu.ButtonOpenSeasonBank();
        game.WaitForMenu<SeasonBankMenu>(MenuSystem.LayerType.Popup).ButtonWithdraw();
        game.Step(
            () => menu.ActiveTabIndex == (int)SeasonMenu.TabType.SeasonPass
            && MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "pass");

        menu.ToggleOnTab((int)SeasonMenu.TabType.Battles);
        var battles = (SeasonMenuTabPanelBattles)menu.ActivePanel!;
        // The map of the story says so, too.
        Assert.Equal((int)EnemyDifficultyType.Champion, battles.Dungeon.Details.EnemyDifficultyBadge!.Difficulty);
        battles.Equipment.LoadoutDropdown.Value = 1;
        game.Step(() => game.Client.Member!.GetActiveHero()!.ActiveLoadoutIndex == 1 && !menu.InputBlocked, "another loadout");
        battles.ButtonStartSkirmish();
        game.Step(() => game.Client.PrimaryRoom is ClientRoom_InstanceSeasonSkirmish, "skirmish");
        Assert.Equal(2, menu.SeasonProgress.Energy);
        Assert.Empty(game.Errors);
    }
}
