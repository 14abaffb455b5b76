using Ostrevan.Adventure;
using Ostrevan.Client.Tests.Features.Conversations;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A season of the archive whose story is played on a map: through the screens, from the first stop to the last.</summary>
public sealed class PlayedSeasonMapTests(ServerContentFixture fixture)
{
    /// <summary>Enough for every fight on the way.</summary>
    const int StrongLevel = 60;

    const int Day = 86400, Merchant = 5;

    static SeasonData Season => SeasonDataManager.Get(0)!;

    static async Task<PlayedGame> StartAsync(ServerContentFixture fixture, bool ownsSeason = true)
    {
        var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        member.ApplyChangeSet(ChangeSet.Of(0,
        [
            new ChangeIntSet("DateOffset", (int)(SeasonDataManager.Get(1)!.StartDate + 5 * Day + PlayedGame.Noon - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked),
            .. ownsSeason ? [new ChangeBitArrayFlagAdd("SeasonPassOwned", Season.Id)] : Array.Empty<ResourceChange>(),
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.FirstLoss), new ChangeIntSet("Coin", 2000),
            new ChangeIntSet(ResourceCache.LootTicketResourceName(BattleData.Type.Skirmish), 1),
            new ChangeIntSet(ResourceCache.LootTicketResourceName(BattleData.Type.Dungeon), 1),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", StrongLevel)),
            // The vault has no room for the chests of all battles: they have to be opened.
            .. Enumerable.Range(0, Constants.MaxChestKeyTypes)
                .Select(static tier => new ChangeIntSet(ResourceCache.GetChestKeyResourceName(tier), 10)),
        ]));
        game.Server!.Accounts.Save(member);
        game.StartClient();
        game.EnterHub();
        game.FrameTime = 1 / 20f;
        return game;
    }

    static (SeasonMenu Menu, SeasonMenuTabPanelStory Page) Open(PlayedGame game)
    {
        game.Step(
            () => !Lessons.Follow() && MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is AnchorBase { InputBlocked: false },
            "hub");
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_Menu_ArchiveLanding");
        game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary).OnArchiveItemClicked(Season.Id);
        var menu = game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal((int)SeasonMenu.TabType.Story, menu.ActiveTabIndex);
        Assert.False(menu.TabButtons[(int)SeasonMenu.TabType.StoryQuest]!.Object.ActiveSelf);
        var page = (SeasonMenuTabPanelStory)menu.ActivePanel!;
        // Those who have bought the season keep it after its event.
        Assert.Equal(
            game.Client.Member!.HasPurchasedSeasonPassForSeasonId(Season.Id), !page.DetailsPanelTimeRemaining.Object.ActiveInHierarchy);
        return (menu, page);
    }

    static SeasonAdventureMapHandler WaitForMap(PlayedGame game, SeasonMenu menu)
    {
        var map = menu.AdventureMapHandler;
        game.Step(() =>
        {
            var current = MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu;
            if (current is RewardListAdventureNode)
            {
                // The page's own buttons would stand among the rewards.
                if (menu.RootCanvasGroup!.Alpha > 0) return false;
                current.SendBackButtonEvent();
            }
            else if (current is not (SeasonMenu or BattleGameController)) Lessons.PassRewards(current);
            return current == menu && !menu.InputBlocked && !map.IsLoading && map.NodeUIDictionary.Count > 0;
        }, "map");
        game.Step(() => menu.RootCanvasGroup!.Alpha == 1, "the page's own buttons");
        Assert.Equal("WorldMap", game.Engine.Audio.GetState("MenuScene"));
        // All of it can be looked at.
        Assert.Null(WorldMapController.Inst!.MapInputReceiver!.AnchorDragPosition);
        return map;
    }

    static (SeasonMenu Menu, SeasonMenuTabPanelStory Page, SeasonAdventureMapHandler Map) Begin(PlayedGame game)
    {
        var (menu, page) = Open(game);
        var map = WaitForMap(game, menu);
        page.MainPanelActionButton.Button!.Click();
        game.Step(() => map.AdventureProgress != null && !menu.InputBlocked, "beginning");
        return (menu, page, map);
    }

    /// <summary>The story is at the end of a node, however it came there.</summary>
    static void Finish(PlayedGame game, SeasonAdventureMapHandler map, int node, params ResourceChange[] others) =>
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(map.AdventureProgress!.ResourceId,
        [
            new ChangeIntSet("CurrentNodeId", node),
            new ChangeIntSet("CurrentStepIndex", map.ActiveAdventureData!.GetNode(node).StepCount - 1), .. others,
        ])));

    static void Trade(PlayedGame game, SeasonMenu menu)
    {
        var member = game.Client.Member!;
        menu.AdventureMapHandler.View.ActivatedPanel.OnButtonDoNodeAlternateAction();
        var goods = game.WaitForMenu<AdventureMerchantMenu>(MenuSystem.LayerType.Primary).ProductItemList;
        Assert.Equal((int)RoomType.Season, game.Client.PrimaryRoom!.RoomType);
        // A letter is read meanwhile, which has a room of its own.
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Mail);
        game.WaitForMenu<MailMenu>(MenuSystem.LayerType.Primary).CloseMenu();
        game.WaitForMenu<AdventureMerchantMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal((int)RoomType.Season, game.Client.PrimaryRoom!.RoomType);
        var product = goods.Items[1];
        var coins = member.Coin;
        Assert.Equal(1, product.GetAvailableStock(member));
        goods.View.ActiveCells[1].Object.GetComponentInChildren<VyrnButton>()!.Click();
        game.WaitForMenu<PurchaseConfirmationSingleItemMenu>(MenuSystem.LayerType.Popup).PurchaseButton!.Button!.Click();
        game.Step(() =>
        {
            var popup = MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu;
            if (popup is RewardListMenu { InputBlocked: false }) popup.SendBackButtonEvent();
            return popup == null && product.GetAvailableStock(member) == 0;
        }, "purchase");
        Assert.Equal(coins - 800, member.Coin);
        Assert.Equal(ShopProductData.RestrictedStatus.OutOfStock, product.IsPurchaseRestricted(member, member.GetDate()));
        game.WaitForMenu<AdventureMerchantMenu>(MenuSystem.LayerType.Primary).SendBackButtonEvent();
        WaitForMap(game, menu);
    }

    /// <summary>Whoever cannot pay a toll.</summary>
    static void LookForCoins(PlayedGame game, AdventureNodeActivatedPanel panel)
    {
        var member = game.Client.Member!;
        var coins = member.Coin;
        var price = panel.ActionButton1.Label!.Text;
        SetCoins(0);
        Assert.NotEqual(price, panel.ActionButton1.Label.Text);
        panel.ActionButton1.Button!.Click();
        game.WaitForMenu<ShopItemListUpsellMenu>(MenuSystem.LayerType.Primary).CloseMenu();
        game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary);
        SetCoins(coins);

        void SetCoins(int amount)
        {
            game.Server!.ChangeOther(member.MemberId, new ChangeIntSet("Coin", amount));
            game.Step(() => member.Coin == amount, $"{amount} coins");
        }
    }

    /// <summary>At forks the first or the last way is taken.</summary>
    static void TakeStep(PlayedGame game, SeasonMenu menu, bool takesFirst, Func<bool> wins)
    {
        var map = WaitForMap(game, menu);
        var node = takesFirst ? map.NextNodeIds[0] : map.NextNodeIds[^1];
        var index = map.NextStepIndex;
        var step = map.ActiveAdventureData!.GetNode(node).StepData![index];
        var run = map.AdventureProgress!;
        var before = (run.CurrentNodeId, run.CurrentStepIndex);
        if (map.View.ActivatedPanel.Node?.SelectedNode.Id != node) map.NodeUIDictionary[node].OnNodeSelected();
        if (node == Merchant) Trade(game, menu);
        if (step is NodeStepBlocker { HasCost: true } toll)
        {
            var price = map.NodeUIDictionary[node].NodeSteps[index].CostLabel;
            Assert.Contains(toll.CostAmount.Localize(), price.Text, StringComparison.Ordinal);
            if (toll.CostResourceType == "Coin") LookForCoins(game, map.View.ActivatedPanel);
        }
        map.View.ActivatedPanel.OnButtonDoNodeAction();
        if (step is NodeStepConversation)
        {
            game.WaitForMenu<ConversationMenu>(MenuSystem.LayerType.Primary);
            new HeldConversation(game).HoldToEnd();
        }
        else if (step is NodeStepBattle)
        {
            game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
            game.Step(() => game.Client.PrimaryRoom is ClientRoom_InstanceRuleSetAdventureSeason, "battle room");
            var battle = new BattleOnScreen(game);
            battle.Arrive();
            var enemy = battle.Controller.EnemyCharacter.CharacterProgress!;
            Assert.Equal(enemy.Level, menu.DescribeEnemy(enemy.Id)?.Level);
            var isVictory = wins();
            game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host.End(isVictory);
            battle.ReadResults();
            if (!isVictory) return;
        }
        game.Step(() => (run.CurrentNodeId, run.CurrentStepIndex) != before, $"step {index} of node {node}");
        WaitForMap(game, menu);
    }

    static ArchiveChapterReplayMenu OpenChapters(PlayedGame game, SeasonMenuTabPanelStory page)
    {
        page.ButtonReplayChapter();
        return game.WaitForMenu<ArchiveChapterReplayMenu>(MenuSystem.LayerType.Popup);
    }

    /// <summary>Until then the page says so, and the map has nothing to tell of the place.</summary>
    [Fact]
    public async Task TheNextChapterOpensOnADayOfItsOwn()
    {
        const int gate = 7, lastStep = 1;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(
            new ChangeIntSet("DateOffset", (int)(Season.StartDate + 5 * Day + PlayedGame.Noon - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked),
            new ChangeObjectAdd("AdventureSeasonProgress",
            [
                new ChangeIntSet("AdventureId", Season.AdventureId), new ChangeIntSet("Difficulty", 0),
                new ChangeIntSet("ActiveDifficulty", 1), new ChangeIntSet("CurrentNodeId", gate),
                new ChangeIntSet("CurrentStepIndex", lastStep), new ChangeIntSet("Completed", 0),
            ]));
        game.WaitForHub();
        BattleModeScreens.OpenSeason();
        var menu = game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary);
        var map = WaitForMap(game, menu);
        Assert.Equal((gate, lastStep + 1), (Assert.Single(map.NextNodeIds), map.NextStepIndex));
        Assert.False(map.View.ActivatedPanel.Object.ActiveSelf);
        map.NodeUIDictionary[gate].OnNodeSelected();
        Assert.False(map.View.ActivatedPanel.Object.ActiveSelf);
        Assert.True(((SeasonMenuTabPanelStory)menu.ActivePanel!).MainPanel.ActiveInHierarchy);
        Assert.Empty(game.Errors);
    }

    /// <summary>For a week everybody can play it. The map can still be looked at.</summary>
    [Fact]
    public async Task WhatWasOpenToAllIsOfferedNoLongerThanThat()
    {
        await using var game = await StartAsync(fixture, ownsSeason: false);
        var (_, page, map) = Begin(game);
        game.Step(() => map.View.ActivatedPanel.Object.ActiveSelf, "the next stop");
        var now = game.Client.Member!.GetDate();
        using var clock = new LaterClock(
            TimeSpan.FromSeconds(EventIdDataManager.GetActiveArchiveSeason(Season.Id, now)!.EndDate - now));
        game.Step(() => page.MainPanel.ActiveSelf, "the end");
        Assert.Equal("[ERROR_EVENT_HAS_FINISHED]".Localize(), page.MainPanelHelpText.Text);
        Assert.False(page.MainPanelActionButton.Object.ActiveSelf);
        Assert.False(map.View.ActivatedPanel.Object.ActiveSelf);
        Assert.Empty(game.Errors);
    }

    /// <summary>Until then the names of its stops would stand in the place behind the menus.</summary>
    [Fact]
    public async Task TheMapIsUncoveredOnceNothingHidesIt()
    {
        await using var game = await StartAsync(fixture);
        var (menu, page) = Open(game);
        WaitForMap(game, menu);
        menu.ToggleOnTab((int)SeasonMenu.TabType.Battles);
        game.Step(() => !page.World.Object.ActiveInHierarchy, "another page");
        menu.ToggleOnTab((int)SeasonMenu.TabType.Story);
        game.Step(() => page.World.Object.ActiveInHierarchy && page.World.LoadingFader.Alpha == 1, "cover");
        game.Step(() => page.World.LoadingFader.Alpha < 1, "map");
        Assert.False(ReferenceHandle.Get<Camera>("BaseCamera")!.Enabled);
    }

    [Fact]
    public async Task WhoHasNotBegunYetCanLookAtTheGoodsAhead()
    {
        await using var game = await StartAsync(fixture);
        var (menu, page) = Open(game);
        var map = WaitForMap(game, menu);
        map.NodeUIDictionary[Merchant].NodeSteps[0].Button.Click();
        foreach (var offer in new[] { map.View.ActivatedPanel.ActionButton2, page.MainPanelActionButton })
            game.Step(() => game.Engine.Events.Raycaster.Raycast(offer.Button!.Rectangle!.GetWorldArea().Center).Object
                ?.GetComponentInParent<Button>() == offer.Button, "goods and beginning within reach");
        var tab = menu.TabButtons[(int)SeasonMenu.TabType.Story]!.Rectangle!.GetWorldArea();
        Assert.True(map.View.ActivatedPanel.Rectangle!.GetWorldArea().Top <= tab.Y);
    }

    /// <summary>The piece waits at the next stop also when nothing is open there.</summary>
    [Fact]
    public async Task WhereThereIsOneWayThePieceGoesAheadAndOnlyFindsNeedNoDecision()
    {
        await using var game = await StartAsync(fixture);
        var (menu, _, map) = Begin(game);
        Assert.True(map.CanAutoProgress());
        TakeStep(game, menu, takesFirst: true, () => true);
        Assert.False(map.CanAutoProgress());
        var next = Assert.Single(map.NextNodeIds);
        Assert.NotEqual(next, map.AdventureProgress!.CurrentNodeId);
        map.NodeUIDictionary[next].SetModeStepList();
        game.Step(() => WorldMapController.Inst!.CharacterPin?.CurrentLocatorId == next, "piece");
        TakeStep(game, menu, takesFirst: true, () => true);
        Assert.True(map.CanAutoProgress());
        game.AssertSameOnServer();
    }

    /// <summary>By keys and gamepad, too, which go only to what nothing covers.</summary>
    [Fact]
    public async Task WhoHasLookedAtOneWayOfAForkCanStillTakeTheOther()
    {
        const int fork = 2;
        await using var game = await StartAsync(fixture);
        var (_, page, map) = Begin(game);
        Finish(game, map, fork);
        page.RefreshData();
        map.RefreshActiveNode(moveCamera: true);
        AdventureNodeUI[] ways = [.. map.NextNodeIds.Select(way => map.NodeUIDictionary[way])];
        Assert.Equal(2, ways.Length);
        // Neither of them alone is what comes next.
        Assert.False(page.NextBattleButton.Object.ActiveSelf);
        var heard = new List<string>();
        game.Engine.Audio.Posted += (name, _) => heard.Add(name);
        foreach (var way in ways)
        {
            heard.Clear();
            way.OnPointerClick(new PointerData());
            Assert.Equal(["GenericButtonDown"], heard);
            AwaitCamera();
            way.SetModeStepList();
            AwaitCamera();
            Assert.All(ways, other => Assert.True(game.Engine.Navigator.CanGoTo(other.NodeSteps[0].Button)));
        }
        // Whoever comes back from the shop still stands before the way whose toll they lacked.
        ways[1].OnNodeSelected();
        page.OnEnter();
        Assert.Same(ways[1], map.View.ActivatedPanel.Node);

        void AwaitCamera()
        {
            var frames = 60;
            game.Step(() => --frames == 0, "the camera");
        }
    }

    [Fact]
    public async Task TheBattlesOfTheDayAreThoseOfTheMapFromTheirPictureToTheLoot()
    {
        await using var game = await StartAsync(fixture);
        var menu = Open(game).Menu;
        WaitForMap(game, menu);
        var member = game.Client.Member!;
        int[][] known = [.. menu.AdventureMapHandler.ActiveAdventureData!.NodeGroups!.SelectMany(chapter => chapter.Nodes!)
            .SelectMany(node => node.StepData!).OfType<NodeStepBattle>().Select(step => step.GetBattleData()!.GetAllEnemyIds())];
        foreach (var type in new[] { BattleData.Type.Skirmish, BattleData.Type.Dungeon })
        {
            var shown = OpenCard().Details.GetCharacterIds();
            Assert.Contains(known, enemies => enemies.Order().SequenceEqual(shown.Order()));
            OpenCard().Start.Click();
            game.Step(() => game.Client.PrimaryRoom is IInstanceRoomSeason, "battle room");
            var battle = new BattleOnScreen(game);
            battle.Arrive();
            var host = game.Server!.Battles.Find(member.MemberId)!.Host;
            Assert.Equal((-1, type), (host.Instance.BattleInformation!.Id, host.Instance.BattleInformation.BattleType));
            Assert.Equal(shown.Order(), host.Instance.BattleInformation.GetAllEnemyIds().Order());
            Assert.Equal("chest_ashencourt", host.Instance.BattleInformation.ChestRecipe);
            Assert.True(type == BattleData.Type.Skirmish || host.Instance.GetNumEnemies() == 2, "The dungeon has a boss behind somebody.");
            var coins = member.AncientCoins;
            host.End(true);
            battle.ReadResults();
            Return();
            Assert.True(member.AncientCoins > coins);

            var tickets = member.GetNumLootTickets(type);
            OpenCard().Loot.Button!.Click();
            game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
            game.Step(() => member.GetNumLootTickets(type) == tickets - 1, "loot");
            Return();
            game.AssertSameOnServer();

            SeasonMenuTabPanelBattles.BattleCard OpenCard()
            {
                menu.ToggleOnTab((int)SeasonMenu.TabType.Battles);
                game.Step(() => menu is { InputBlocked: false, ActivePanel: SeasonMenuTabPanelBattles }, "battles");
                var page = (SeasonMenuTabPanelBattles)menu.ActivePanel!;
                return type == BattleData.Type.Skirmish ? page.Skirmish : page.Dungeon;
            }
        }
        Assert.Empty(game.Errors);

        void Return() => game.Step(() =>
        {
            var current = MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu;
            if (current is not SeasonMenu) Lessons.PassRewards(current);
            else menu = (SeasonMenu)current;
            return current is SeasonMenu { InputBlocked: false };
        }, "season");
    }

    /// <summary>In the money of the archive, and by the difficulty.</summary>
    [Fact]
    public async Task WhatTheNextFightBringsIsToldAsItWillBePaid()
    {
        const int beforeCurtain = 6;
        await using var game = await StartAsync(fixture);
        var (_, page, map) = Begin(game);
        // First there is a talk.
        Assert.False(page.NextBattleButton.Object.ActiveSelf);
        Finish(game, map, beforeCurtain, new ChangeIntSet("Difficulty", 1));
        page.RefreshData();
        Assert.True(page.NextBattleButton.Object.ActiveSelf);
        page.NextBattleButton.Click();
        var told = game.WaitForMenu<StoryInfoPopupMenu>(MenuSystem.LayerType.Popup).RewardsPanel.CommonRewardsScroller.ProductRewards;
        Assert.Equal(
            [("Coin", 450), ("Food", 40), ("AncientCoin", 20)],
            told.OfType<ChangeIntAdd>().Select(reward => (reward.ResourceType, reward.Value)));
    }

    [Fact]
    public async Task TheNextFightIsToldToBeAsHardAsItsStopSays()
    {
        const int beforeCurtain = 6, curtain = 7;
        await using var game = await StartAsync(fixture);
        var (_, page, map) = Begin(game);
        Finish(game, map, beforeCurtain);
        page.RefreshData();
        map.RefreshActiveNode(moveCamera: true);
        map.NodeUIDictionary[curtain].OnNodeSelected();
        var card = map.View.ActivatedPanel;
        game.Step(() => card.Object.ActiveSelf && card.Node?.SelectedNode.Id == curtain, "the stop's card");
        page.ButtonOpenStoryInfoMenu();
        var told = game.WaitForMenu<StoryInfoPopupMenu>(MenuSystem.LayerType.Popup).EnemyGearScore;
        Assert.Equal(card.Scores.EnemyGearScore.Enemies, told.Enemies);
    }

    [Fact]
    public async Task WhoComesBackToAFightGoesOnOnTheMap()
    {
        await using var game = await StartAsync(fixture);
        var menu = Begin(game).Menu;
        TakeStep(game, menu, takesFirst: true, () => true);
        TakeStep(game, menu, takesFirst: true, () =>
        {
            new BattleOnScreen(game).Reopen();
            return false;
        });
        game.Step(() =>
        {
            var current = MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu;
            Lessons.PassRewards(current);
            return current is SeasonMenu;
        }, "season");
        Assert.Equal(1, WaitForMap(game, game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary)).AdventureProgress!.CurrentNodeId);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheStoryIsPlayedToItsEndWithALossOnTheWayAndPaidOnce()
    {
        await using var game = await StartAsync(fixture);
        var (menu, page) = Open(game);
        var member = game.Client.Member!;
        WaitForMap(game, menu);
        Assert.False(page.NextBattleButton.Object.ActiveSelf);
        page.MainPanelActionButton.Button!.Click();
        game.Step(() => menu.AdventureMapHandler.AdventureProgress != null && !menu.InputBlocked, "beginning");

        var choice = OpenChapters(game, page);
        Assert.DoesNotContain(choice.ChapterTiles, tile => tile.ReplayButton.Object.ActiveInHierarchy);
        choice.CloseMenu();
        List<ResourceChange> paid = [];
        ClientRoom.OnSyncInfoDone += Note;
        var hasLost = false;
        while (menu.AdventureMapHandler.AdventureProgress is { Completed: false })
        {
            TakeStep(game, menu, takesFirst: false, () => hasLost || !(hasLost = true));
            game.AssertSameOnServer();
        }
        Assert.True(hasLost);
        Assert.False(page.NextBattleButton.Object.ActiveSelf);
        Assert.Equal(2 * 15, member.AncientCoins);
        Assert.Equal(
            [15, 15], paid.OfType<ChangeIntAdd>().Where(reward => reward.ResourceType == "AncientCoin").Select(reward => reward.Value));
        Assert.DoesNotContain(paid, reward => reward is ChangeNavigate { Then: [ChangeIntAddSeasonCurrency, ..] });

        // What was paid in old money is paid in coins when it is found again.
        paid.Clear();
        choice = OpenChapters(game, page);
        Assert.Equal(2, choice.ChapterTiles.Count(tile => tile.ReplayButton.Object.ActiveInHierarchy));
        choice.ButtonSelectChapter(1);
        game.AcceptLoss();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null && !menu.InputBlocked, "second chapter");
        Assert.Equal(8, menu.AdventureMapHandler.AdventureProgress!.CurrentNodeId);
        Assert.All(menu.AdventureMapHandler.NodeUIDictionary.Values, stop => Assert.True(stop.StepList.Object.ActiveSelf));
        var last = menu.AdventureMapHandler.ActiveAdventureData!.NodeGroups![^1].Nodes![^1];
        Assert.Single(menu.AdventureMapHandler.GetFinds(last, firstStep: 0).OfType<ChangeIntAdd>(), find => find.ResourceType == "Coin");
        while (menu.AdventureMapHandler.AdventureProgress is { Completed: false }) TakeStep(game, menu, takesFirst: true, () => true);
        ClientRoom.OnSyncInfoDone -= Note;
        var rate = GameVariables.Inst.Season.AncientCoinToGoldConversionRate;
        Assert.Equal(2 * 15, member.AncientCoins);
        Assert.Contains(
            paid.OfType<ChangeIntAdd>(), reward => reward.ResourceType == "Coin" && reward.Value == (int)MathF.Round(15 * rate));
        game.AssertSameOnServer();
        Assert.Empty(game.Errors);

        void Note(EditableSyncInfo sync)
        {
            if (sync.Is(Requests.CollectStepReward)) paid.AddRange(sync.GetResult<List<ResourceChange>>()!);
        }
    }
}
