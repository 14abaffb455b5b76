using System.Globalization;
using System.Numerics;
using Ostrevan.Adventure;
using Ostrevan.Client.Tests.Features.Conversations;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Client.WorldMapController;

namespace Ostrevan.Client.Tests.Server;

/// <summary>An adventure as players meet it: on its map, from the first stop to the last.</summary>
public sealed class PlayedAdventureTests(ServerContentFixture fixture)
{
    /// <summary>Enough for every fight on the way.</summary>
    const int StrongLevel = 60;

    const int Day = 86400;

    internal static async Task<PlayedGame> StartAsync(ServerContentFixture fixture, int eventId)
    {
        var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        var date = AdventureEventDataManager.Get(eventId).StartDate + Day + PlayedGame.Noon;
        member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeIntSet("DateOffset", (int)(date - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.AdventureEventsUnlocked), new ChangeIntSet("Gem", 1000),
            // The hub would teach something first.
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.FirstLoss),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", StrongLevel))));
        game.Server!.Accounts.Save(member);
        game.StartClient();
        game.EnterHub();
        return game;
    }

    static AdventureMapMenu Open(PlayedGame game, int eventId)
    {
        game.WaitForHub();
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Adventure);
        return Choose(game, eventId);
    }

    /// <summary>The next one cannot be chosen yet.</summary>
    static AdventureMapMenu Choose(PlayedGame game, int eventId)
    {
        var choice = game.WaitForMenu<AdventureMenu>(MenuSystem.LayerType.Primary);
        choice.OnAdventureSelected(choice.Adventures.Items[^1].Event.Id);
        Assert.Equal(eventId, choice.Adventures.Items[0].Event.Id);
        Press(choice.Adventures.View.ActiveCells[0]);
        return WaitForMap(game);
    }

    static void Press(Component part) => part.Object.GetComponentInChildren<VyrnButton>()!.Click();

    static AdventureMapMenu WaitForMap(PlayedGame game)
    {
        game.Step(() =>
        {
            var menu = MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu;
            if (menu is not (AdventureMapMenu or BattleGameController)) Lessons.PassRewards(menu);
            return menu is AdventureMapMenu { InputBlocked: false } map && !map.Map.IsLoading && map.Map.NodeUIDictionary.Count > 0;
        }, "map");
        return MenuSystem.Get(MenuSystem.LayerType.Primary)!.GetMenu<AdventureMapMenu>();
    }

    static void SetOut(PlayedGame game, AdventureMapMenu map, int difficulty)
    {
        Assert.False(map.Supplies.ReviveButton.Object.ActiveSelf);
        map.StartButton.Button!.Click();
        var choice = game.WaitForMenu<AdventureDifficultyMenu>(MenuSystem.LayerType.Primary);
        Assert.False(choice.StartButton.Interactable);
        choice.Difficulties.DifficultyToggles[difficulty].Toggle.OnSubmit();
        choice.StartButton.Click();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        WaitForMap(game);
        Assert.Equal(difficulty, map.Run?.Difficulty);
    }

    /// <summary>The first thing that there is.</summary>
    static void Trade(PlayedGame game, AdventureMapMenu map)
    {
        map.ActivatedPanel.OnButtonDoNodeAlternateAction();
        var merchant = game.WaitForMenu<AdventureMerchantMenu>(MenuSystem.LayerType.Primary);
        Buy(game, merchant.ProductItemList);
        if (!merchant.SinglePurchaseOnly) game.WaitForMenu<AdventureMerchantMenu>(MenuSystem.LayerType.Primary).SendBackButtonEvent();
        WaitForMap(game);
    }

    /// <summary>Nobody who is unhurt gets tea.</summary>
    internal static int FindForSale(ItemList<PurchasableAdventureProduct> goods, Member member) => goods.Items.ToList().FindIndex(
        item => item.IsPurchaseRestricted(member, member.GetDate()) == ShopProductData.RestrictedStatus.None);

    static void Buy(PlayedGame game, ItemList<PurchasableAdventureProduct> goods)
    {
        var member = game.Client.Member!;
        var index = FindForSale(goods, member);
        var product = goods.Items[index];
        var left = product.GetAvailableStock(member);
        game.Step(() => goods.View.ActiveCells.Count > index, "goods");
        Press(goods.View.ActiveCells[index]);
        game.WaitForMenu<PurchaseConfirmationSingleItemMenu>(MenuSystem.LayerType.Popup).PurchaseButton!.Button!.Click();
        game.Step(() =>
        {
            var popup = MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu;
            if (popup is RewardListMenu { InputBlocked: false } rewards)
            {
                Assert.NotEmpty(rewards.PendingRewards);
                popup.SendBackButtonEvent();
            }
            return popup == null && product.GetAvailableStock(member) == left - 1;
        }, "purchase");
    }

    /// <summary>No other menu has it; the price says how much is missing.</summary>
    [Fact]
    public async Task MoneyThatIsOnlyFoundOnTheWayLeadsNowhereElse()
    {
        const int id = 1;
        await using var game = await StartAsync(fixture, id);
        var map = Open(game, id);
        SetOut(game, map, difficulty: 0);
        var cart = new NodeStepMerchant { EnvironmentId = 7, AvailableProducts = [new() { Stock = 3, RecipeId = "adventure_tea" }] };
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_AdventureMerchant,
            new AdventureMerchantMenu.InitData(cart, nodeId: 1, nodeStepIndex: 0, map.Run!.ResourceId, previewOnly: false));
        var goods = game.WaitForMenu<AdventureMerchantMenu>(MenuSystem.LayerType.Primary).ProductItemList;
        game.Step(() => goods.View.ActiveCells.Count > 0, "goods");
        Press(goods.View.ActiveCells[0]);
        var question = game.WaitForMenu<PurchaseConfirmationSingleItemMenu>(MenuSystem.LayerType.Popup);
        Assert.False(question.PurchaseButton!.IsInteractable());
        question.SetPurchaseCount(2);
        Assert.False(question.PurchaseButton.IsInteractable());
        Assert.Empty(game.Errors);
    }

    /// <summary>The page is named after it.</summary>
    [Fact]
    public async Task WhoeverSetsOutUnhurtFindsTheTeaInTheShop()
    {
        const int id = 1;
        await using var game = await StartAsync(fixture, id);
        var map = Open(game, id);
        SetOut(game, map, difficulty: 0);
        map.ButtonShowShop();
        var shop = game.WaitForMenu<AdventureShopMenu>(MenuSystem.LayerType.Primary);
        var page = (AdventureShopMenuTabPanel)shop.TabButtons[(int)AdventureShopCategory.PowerUps]!.ActivatedPanel!;
        Assert.Equal(
            [null, "[ADVENTURE_UNHURT]"], page.ProductItemList.Items.Select(item => PriceTag.TellWhyNot(item, game.Client.Member!)));
        Assert.Empty(game.Errors);
    }

    /// <summary>Not fights: the last one takes more than one piece of energy.</summary>
    [Fact]
    public async Task TheMapCountsEnergyAsTheStopsDo()
    {
        const int id = 1;
        await using var game = await StartAsync(fixture, id);
        var map = Open(game, id);
        SetOut(game, map, difficulty: 0);
        var steps = map.ActiveAdventureData!.NodeGroups!.SelectMany(group => group.Nodes!).SelectMany(node => node.StepData!);
        Assert.Contains(steps, step => step is NodeStepBattle { EnergyCost: > 1 });
        Assert.StartsWith($"Energy: {map.Run!.Energy} of {map.Run.EnergyMax} ", map.Header.EnergyAmountLabel.Text);
        Assert.Empty(game.Errors);
    }

    /// <summary>What energy is left, or was bought, says nothing of it. Whoever lies down can do nothing there today.</summary>
    static void AssertTodayTellsHowFarItIs(PlayedGame game, AdventureMapMenu map)
    {
        if (map.Run is not { Completed: false, Energy: > 0 } run) return;
        var told = new DailyActivities(game.Client.Member!, new AnchorRoomInfo()).Find()
            .FirstOrDefault(activity => activity.SubtitleText == map.EventData.Name);
        Assert.Equal(run.RemainingLife == 0, told == null);
        if (told == null) return;
        Assert.Equal((run.GetPercentCompleted(map.ActiveAdventureData), true), ((int)told.ProgressValue, told.ProgressIsPercent));
    }

    /// <summary>At forks the last way is taken.</summary>
    static void TakeStep(PlayedGame game, Action<BattleOnScreen> fight)
    {
        var map = WaitForMap(game);
        var node = map.Map.NextNodeIds[^1];
        var index = map.Map.NextStepIndex;
        var step = map.ActiveAdventureData!.GetNode(node).StepData![index];
        AssertTellsOfEnemies(map, index);
        AssertTellsOfAllFinds(map);
        if (map.Map.NextNodeIds.Length > 1) map.View.ForkArrows.Last(arrow => arrow.Object.ActiveSelf).OnArrowPressed();
        else if (map.ActivatedPanel.Node?.SelectedNode.Id != node) map.Map.NodeUIDictionary[node].OnNodeSelected();
        if (step is NodeStepMerchant) Trade(game, map);
        if (step is not NodeStepFaeGift) map.ActivatedPanel.OnButtonDoNodeAction();
        if (step is NodeStepConversation)
        {
            game.WaitForMenu<ConversationMenu>(MenuSystem.LayerType.Primary);
            new HeldConversation(game).HoldToEnd();
        }
        else if (step is NodeStepBattle)
        {
            game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
            game.Step(() => game.Client.PrimaryRoom is ClientRoom_InstanceRuleSetAdventureEvent, "battle room");
            var battle = new BattleOnScreen(game);
            battle.Arrive();
            fight(battle);
            battle.ReadResults();
        }
        game.Step(() => map.Run is not { } run || run.RemainingLife == 0 || run.CurrentNodeId != node && run.Completed
            || (run.CurrentNodeId, run.CurrentStepIndex) == (node, index), $"step {index} of node {node}");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task AnAdventureIsPlayedToItsEndWithALossOnTheWay(int eventId)
    {
        await using var game = await StartAsync(fixture, eventId);
        game.FrameTime = 1 / 20f;
        var map = Open(game, eventId);
        var member = game.Client.Member!;
        SetOut(game, map, difficulty: 0);
        var hasLost = false;
        while (map.Run is { Completed: false })
        {
            TakeStep(game, battle =>
            {
                if (hasLost) PlayUnhurt(battle);
                else Lose(game, battle);
                hasLost = true;
            });
            map = WaitForMap(game);
            AssertTodayTellsHowFarItIs(game, map);
            game.Step(() => !ReferenceHandle.Get<Camera>("BaseCamera")!.Enabled, "the map, and no other place");
            Assert.Equal(member.GetNumNewItems(uniqueOnly: false) + member.GetNumNewSpells(uniqueOnly: false) > 0,
                map.GearButton.NotificationIcon!.Object.ActiveSelf);
            Assert.Equal(map.Run?.RemainingLife == 0, map.Supplies.ReviveButton.Object.ActiveSelf);
            if (map.Run?.RemainingLife != 0) continue;
            AssertTellsOfTheNight(map, isDown: true);
            Revive(game, map);
            AssertTellsOfTheNight(map, isDown: false);
        }
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is RewardListAdventureRewards { InputBlocked: false },
            "rewards");
        Assert.True(hasLost && member.AdventureEvents.Single().RewardCollected);
        Assert.Empty(game.Errors);
    }

    /// <summary>The server hears of it when the map is there again.</summary>
    [Fact]
    public async Task WhatWasLookedAtIsNoNewsOnTheMap()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        game.ReturnWith(Win("Item", ItemData.BASE_ITEM_ID + 1, id: 500_001), Win("Minion", MinionData.BASE_MINION_ID, id: 500_002));
        var map = Open(game, eventId: 1);
        Assert.True(map.GearButton.NotificationIcon!.Object.ActiveSelf);
        var newsAtHome = CountNewsAtHome();

        game.Distance = 60;
        map.ButtonOpenInventoryGear();
        var inventory = game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary);
        inventory.LoadoutDisplay.ToggleOnMinionDisplay();
        game.Step(() => inventory.DisplayMode == InventoryMenu.DisplayModeType.Minion, "minions");
        inventory.CloseMenu();
        WaitForMap(game);
        game.Step(() => !map.GearButton.NotificationIcon.Object.ActiveSelf && CountNewsAtHome() == newsAtHome - 1, "no news");
        Assert.Empty(game.Errors);

        int CountNewsAtHome() =>
            map.HeroButton.NotificationIcon is { Object.ActiveSelf: true } news
                ? int.Parse(news.NotificationLabel.Text, CultureInfo.InvariantCulture) : 0;

        static ChangeObjectAdd Win(string kind, int sort, long id) => new(kind,
        [
            new ChangeIntSet(kind + "Id", sort), new ChangeIntSet("Level", 1),
            new ChangeIntSet("Flags", CollectableUtility.FlagTypes.New),
        ]) { ResourceId = id };
    }

    /// <summary>The page before a fight leads to improving something, that to where the material is, and so to the adventures.</summary>
    [Fact]
    public async Task WhoeverIsLedFromTheirAdventureToItComesBackToTheSameMap()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        var map = Open(game, eventId: 1);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Adventure);
        var choice = game.WaitForMenu<AdventureMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => choice.Adventures.Items.Count > 0, "adventures");
        choice.OnAdventureSelected(eventId: 1);
        Assert.Same(map, WaitForMap(game));
        Assert.Empty(game.Errors);
    }

    /// <summary>They come up when the map has flown to where it ended.</summary>
    [Fact]
    public async Task NoKeySkipsTheRewardsOfAnAdventure()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        game.FrameTime = 1 / 20f;
        var map = Open(game, eventId: 1);
        SetOut(game, map, difficulty: 0);
        game.ReturnWith(new ChangeNavigate(map.Run!.ResourceId, new ChangeIntSet("Completed", 1)));
        var member = game.Client.Member!;
        Open(game, eventId: 1);
        game.Step(() => member.AdventureEvents.Single().RewardCollected && game.Engine.Events.AcceptsMouse, "the end");
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.Escape));
        game.WaitForMenu<RewardListAdventureRewards>(MenuSystem.LayerType.Popup).SendBackButtonEvent();
        game.WaitForMenu<AdventureMenu>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    /// <summary>Whoever thinks of running away hears first that it costs the hero's whole life.</summary>
    static void Lose(PlayedGame game, BattleOnScreen battle)
    {
        battle.Controller.SendBackButtonEvent();
        var question = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Equal("[RETREAT_CONFIRM_ADVENTURE]".Localize(), question.Message.Text);
        question.OnButtonCancel();
        End(game, isVictory: false);
    }

    /// <summary>The first rest comes before the first blow. Those that were missed while the hero lay down follow one another at
    /// once.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public async Task AnEmptyBagAsksForNoRest(int potions, int missed)
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        var account = game.Server!.Sessions.Single(session => session.Member != null).Member!;
        account.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet(nameof(LiveEventData.ConsumableType.PotionHealth), potions)));
        game.Server.Accounts.Save(account);
        var battle = MeetThree(game, new BattlePlan
        {
            Mode = BattleMode.AdventureEvent, AdventureEventId = 1, HasRests = true, RemainingLife = 1,
        });
        game.Server.Battles.Find(game.Client.Member!.MemberId)!.Host.Notes.OffersMade = -missed;
        var bags = new List<int>();
        StrikeAllDown<ChooseConsumablesMenu>(game, battle, () => battle.Rules.EnemyKillCount < 2 && bags.Count < potions, () =>
        {
            Assert.Equal(bags.Count == 0, battle.Rules.EnemyKillCount == 0);
            bags.Add(game.Client.Member!.GetNumConsumables(LiveEventData.ConsumableType.PotionHealth));
        });
        Assert.Equal(Enumerable.Range(1, potions).Reverse(), bags);
        Assert.Empty(game.Errors);
    }

    /// <summary>As in dungeons.</summary>
    [Fact]
    public async Task WhoeverStandsBeforeAnAltarOnTheWayGlows()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        var battle = MeetThree(game, new BattlePlan { Mode = BattleMode.AdventureEvent, AdventureEventId = 1, KillsForAltars = [2] });
        var altars = new List<int>();
        StrikeAllDown<DungeonAltarMenu>(
            game, battle, () => battle.Rules.EnemyKillCount == 1, () => altars.Add(battle.Rules.EnemyKillCount));
        Assert.Equal([2], altars);
        Assert.Empty(game.Errors);
    }

    static BattleOnScreen MeetThree(PlayedGame game, BattlePlan plan)
    {
        const int usual = 400035;
        var known = DataManager<BattleData>.Get(usual)!;
        var fight = new BattleData(known)
        {
            BattleType = BattleData.Type.RuleSet, EnemyIds = [.. Enumerable.Repeat(known.EnemyIds![0], 3)],
        };
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(fight, level: 1, SampleHeroes.Create(1, StrongLevel), plan: plan);
        return battle;
    }

    /// <param name="isStopNear">Whether the enemy who stands there now has to glow.</param>
    /// <param name="onStop">Comes before the player chooses there.</param>
    static void StrikeAllDown<TStop>(PlayedGame game, BattleOnScreen battle, Func<bool> isStopNear, Action onStop) where TStop : VyrnMenu
    {
        while (!battle.Controller.IsGameOver)
        {
            battle.Step(() => battle.Controller.IsGameOver || battle.IsOnTurn || IsAtStop(), "a turn or a stop");
            if (IsAtStop())
            {
                onStop();
                battle.MakeStep();
            }
            else if (battle.IsOnTurn)
            {
                AwaitGlow(game, battle, isStopNear());
                battle.StrikeEnemyDown();
                battle.GoOnOnServer();
            }
        }

        static bool IsAtStop() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is TStop { InputBlocked: false };
    }

    static void AwaitGlow(PlayedGame game, BattleOnScreen battle, bool isNear)
    {
        var portrait = battle.Controller.UI.GetCharacterPortrait(battle.Rules.EnemyCharacter.CharacterId)!;
        game.Step(() => portrait.NotificationGroup!.Alpha == (isNear ? 1 : 0), $"glow {isNear} after {battle.Rules.EnemyKillCount} kills");
    }

    /// <summary>Before one has chosen a way.</summary>
    static void AssertTellsOfEnemies(AdventureMapMenu map, int index)
    {
        foreach (var marker in map.Map.NextNodeIds.Select(node => map.Map.NodeUIDictionary[node]))
            if (marker.NodeSteps.Find(sign => sign.NodeStepIndex == index) is { } step)
                Assert.Equal(marker.SelectedNode.StepData![index] is NodeStepBattle,
                    step.ScoreGroup.ActiveSelf && step.EnemyGearScore.CachedEnemyGearScore > 0);
    }

    /// <summary>At a fork one chooses by them.</summary>
    static void AssertTellsOfAllFinds(AdventureMapMenu map)
    {
        foreach (var arrow in map.View.ForkArrows.Where(arrow => arrow.Object.ActiveInHierarchy))
            Assert.Equal(map.Map.GetFinds(map.Map.NodeUIDictionary[arrow.DestinationNodeId].SelectedNode, firstStep: 0).Count(),
                arrow.Finds.Count(find => find.Object.ActiveSelf));
    }

    /// <summary>How hard the way is, is no matter here.</summary>
    static void PlayUnhurt(BattleOnScreen battle)
    {
        foreach (var help in new[] { "Tough", "Strong" })
            battle.Happen(rules => new BattleActionCauseStatusEffect(
                rules.PlayerCharacter.CharacterId, help, -1, rules.PlayerCharacter.CharacterId, 99, rules, ElementType.None,
                canCleanse: false));
        battle.PlayToEnd();
    }

    /// <summary>Nobody is led into a fight that is refused, or into paying for what the night does for nothing.</summary>
    static void AssertTellsOfTheNight(AdventureMapMenu map, bool isDown)
    {
        map.Map.NodeUIDictionary[map.Map.NextNodeIds[^1]].OnNodeSelected();
        var panel = map.ActivatedPanel;
        Assert.Equal((!isDown, isDown), (panel.ActionButton1.Button!.Interactable, panel.RestText.Object.ActiveSelf));
    }

    [Theory]
    [InlineData("Energy")]
    [InlineData("RemainingLife")]
    public async Task OnTheLastDayNobodyWaitsForTheNight(string spent)
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        game.FrameTime = 1 / 20f;
        var map = Open(game, eventId: 1);
        SetOut(game, map, difficulty: 0);
        TakeStep(game, _ => { });
        map = WaitForMap(game);
        var member = game.Client.Member!;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(map.Run!.ResourceId, new ChangeIntSet(spent, 0))));
        Assert.Equal((false, true), ReadOn(daysLeft: 2));
        Assert.Equal((false, false), ReadOn(daysLeft: 1));
        Assert.Empty(game.Errors);

        (bool CanFight, bool IsToldToWait) ReadOn(int daysLeft)
        {
            var date = map.EventData.EndDate - daysLeft * Day + PlayedGame.Noon;
            member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", (int)(date - Utc.GetDate())),
                new ChangeLongSet("LastResetDate", date - PlayedGame.Noon)));
            var marker = map.Map.NodeUIDictionary[map.Map.NextNodeIds[^1]];
            marker.SetModeStepList();
            marker.OnNodeSelected();
            var panel = map.ActivatedPanel;
            return (panel.ActionButton1.Button!.Interactable, panel.RestText.Object.ActiveSelf);
        }
    }

    /// <summary>Gems would bring the hero back to a fight that takes more energy than is left.</summary>
    [Theory]
    [InlineData(9, "[ADVENTURE_HERO_DOWN]", false)]
    [InlineData(0, "[ADVENTURE_DOWN_AND_SPENT]", true)]
    public async Task WhoeverLiesDownWithoutEnergyReadsBothBeforeTheyPay(int energy, string reason, bool isWarned)
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        game.FrameTime = 1 / 20f;
        var map = Open(game, eventId: 1);
        SetOut(game, map, difficulty: 0);
        TakeStep(game, _ => { });
        map = WaitForMap(game);
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(
            map.Run!.ResourceId, new ChangeIntSet("RemainingLife", 0), new ChangeIntSet("Energy", energy))));
        var marker = map.Map.NodeUIDictionary[map.Map.NextNodeIds[^1]];
        marker.SetModeStepList();
        marker.OnNodeSelected();
        Assert.Equal(reason.Localize(), map.ActivatedPanel.DescText.Text);
        map.ButtonReviveWithGems();
        var question = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).Message.Text;
        Assert.Equal(isWarned, question.Contains(reason.Localize()));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(2, "[RETREAT_CONFIRM_ADVENTURE]", "[DEFEAT_COST_ADVENTURE]")]
    [InlineData(1, "[RETREAT_CONFIRM_ADVENTURE_LAST_DAY]", "[DEFEAT_COST_ADVENTURE_LAST_DAY]")]
    [InlineData(0, "[RETREAT_CONFIRM]", "[DEFEAT_COST_EVENT_OVER]")]
    public async Task ADefeatIsSleptOffOnlyWhereAMorningComes(int daysLeft, string question, string cost)
    {
        await using var game = await BeginFirstFightAsync(fixture);
        game.Step(() => game.Client.PrimaryRoom is ClientRoom_InstanceRuleSetAdventureEvent, "battle room");
        var room = (ClientRoom_InstanceRuleSetAdventureEvent)game.Client.PrimaryRoom!;
        var date = room.AdventureEventData.EndDate - daysLeft * Day;
        // The player's clock may be a second behind.
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeIntSet("DateOffset", (int)(date + 60 - Utc.GetDate())), new ChangeLongSet("LastResetDate", date)));
        Assert.Equal((question, cost), (room.GetRetreatString(), DefeatCost.Tell(room, trophies: null)));
    }

    /// <summary>And what kind of fight it is stands beside that as large as ever.</summary>
    [Fact]
    public async Task ThePageBeforeAFightTellsWhatADefeatCosts()
    {
        var (game, _) = await PrepareFirstFightAsync(fixture);
        await using var played = game;
        var preparation = game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary);
        Assert.Contains("gets up only on a new day", preparation.MoreInfoDetailsLabel.Text, StringComparison.Ordinal);
        var kind = preparation.MoreInfoTitleLabel.Rectangle!;
        Assert.Equal(LayoutWishes.Preferred(kind, axis: 0), kind.Width, tolerance: 1);
    }

    [Fact]
    public async Task OnTheLastDayThePageBeforeAFightPromisesNoMorning()
    {
        var (game, map) = await PrepareFirstFightAsync(fixture);
        await using var _ = game;
        game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary).SendBackButtonEvent();
        WaitForMap(game);
        var date = map.EventData.EndDate - Day;
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", (int)(date + PlayedGame.Noon - Utc.GetDate())),
            new ChangeLongSet("LastResetDate", date)));
        map.ActivatedPanel.OnButtonDoNodeAction();
        var preparation = game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal("Each try costs energy. Whoever loses gets up only for gems.", preparation.MoreInfoDetailsLabel.Text);
        Assert.Empty(game.Errors);
    }

    /// <summary>The last enemy takes two pieces of energy, and the talk behind it none.</summary>
    [Theory]
    [InlineData(13, 1, false)]
    [InlineData(14, 0, true)]
    public async Task TodayOffersAnAdventureOnWhichOneCanGoOn(int lastStop, int energy, bool isOffered)
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        var map = Open(game, eventId: 1);
        SetOut(game, map, difficulty: 0);
        game.ReturnWith(new ChangeNavigate(
            map.Run!.ResourceId, new ChangeIntSet("CurrentNodeId", lastStop), new ChangeIntSet("CurrentStepIndex", 1),
            new ChangeBitArrayFlagAdd("CompletedNodes", lastStop), new ChangeIntSet("Energy", energy)));
        game.WaitForHub();
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_Session");
        var today = game.WaitForMenu<SessionMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal(isOffered, today.DailiesDataList.Exists(daily => daily.SubtitleText == map.EventData.Name));
        Assert.Empty(game.Errors);
    }

    /// <summary>The connection may be cut between the last step and the question for the reward.</summary>
    [Fact]
    public async Task ARewardThatWaitsAtTheEndOfAnAdventureIsNotOver()
    {
        const int end = 15;
        await using var game = await StartAsync(fixture, eventId: 1);
        var map = Open(game, eventId: 1);
        SetOut(game, map, difficulty: 0);
        var member = game.ReturnWith(new ChangeNavigate(
            map.Run!.ResourceId, new ChangeIntSet("CurrentNodeId", end), new ChangeIntSet("CurrentStepIndex", 1),
            new ChangeBitArrayFlagAdd("CompletedNodes", end), new ChangeIntSet("Completed", 1), new ChangeIntSet("Energy", 0)));
        var gems = member.Gems;
        Assert.False(FindAdventure().IsComplete);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_Session");
        var today = game.WaitForMenu<SessionMenu>(MenuSystem.LayerType.Primary);
        today.GoTo(today.DailiesDataList.Single(daily => daily.TitleText == "[ADVENTURE]").DeepLink);
        game.WaitForMenu<RewardListAdventureRewards>(MenuSystem.LayerType.Popup);
        Assert.True(member.Gems > gems);
        game.ReturnWith();
        Assert.True(FindAdventure().IsComplete);
        Assert.Empty(game.Errors);

        TimedEvent FindAdventure() =>
            game.WaitForHub().TimedEventsList.Events.Single(timed => timed.Type == HolidayEventsList.TimedEventType.Adventure);
    }

    /// <summary>Another hero of the player's has opened adventures.</summary>
    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public async Task NobodyIsOfferedAnAdventureForWhichTheirHeroIsTooYoung(int level, bool isOffered)
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        game.ReturnWith(new ChangeNavigate("%ActiveHero%", [
            new ChangeIntSet("Level", level), new ChangeIntSet("FavouriteBattleMode", (int)BattlesMenu.BattleModes.Adventure)]));
        var home = game.WaitForHub();
        home.BattlesButton.Button.Click();
        var tile = game.WaitForMenu<BattlesMenu>(MenuSystem.LayerType.Primary).BuildMetroTileConfig(BattlesMenu.BattleModes.Adventure)!;
        // By now the maps have been read, and home knows it, too.
        Assert.Equal(isOffered, home.TimedEventsList.Events.Any(timed => timed.Type == HolidayEventsList.TimedEventType.Adventure));
        Assert.Equal(isOffered, home.FavouriteBattleButton.ExtraText.Object.ActiveSelf);
        Assert.Equal(
            isOffered ? ("[NEW_ADVENTURES_AVAILABLE]", "", false) : ("", "Opens at level 10.", true),
            (tile.ExtraText, tile.AltProgressBarText, tile.Locked));
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_Session");
        var today = game.WaitForMenu<SessionMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal(isOffered, today.DailiesDataList.Exists(daily => daily.TitleText == "[ADVENTURE]"));
        Assert.Empty(game.Errors);
    }

    /// <summary>Another stop on the map would put the card away that tells why. Who only presses on must not buy life for gems.</summary>
    [Fact]
    public async Task WithKeysWhoeverCannotFightReadsWhyAndBuysNothingByChance()
    {
        var (game, map) = await PrepareFirstFightAsync(fixture);
        await using var _ = game;
        game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.Step(() => battle.IsOnTurn, "turn");
        var player = new DevicePlayer(game, InputType.Touch);
        player.Wake();
        battle.Controller.Retreat();
        map = WaitForMap(game);
        AssertBeginsAt(map.GearButton.Button);
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(map.Run!.ResourceId, new ChangeIntSet("Energy", 0))));
        Revive(game, map);
        AssertBeginsAt(map.Supplies.ShopButton.Button);
        Assert.Empty(game.Errors);

        void AssertBeginsAt(Button place)
        {
            player.Settle();
            Assert.Equal((place, true), (player.Current, map.ActivatedPanel.RestText.Object.ActiveInHierarchy));
        }
    }

    /// <summary>Otherwise a player chooses blindly.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void TheWaysOfAForkAreToldApart(int adventureId)
    {
        var maps = new AdventureDataManager();
        maps.Init(fixture.Content);
        AdventureData? map = null;
        AdventureDataManager.Get(adventureId, found => map = found);
        maps.Deinit();
        foreach (var ways in map!.NodeGroups!.SelectMany(group => group.Nodes!).Select(node => node.ConnectedNodes ?? []))
            Assert.Distinct(ways.Select(way => AdventureNodeStepDataPanel.GetTitle(map.GetNode(way).StepData![0])));
    }

    [Fact]
    public async Task WhoHasNotSetOutYetCanLookAtTheGoodsAhead()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        var map = Open(game, eventId: 1);
        var cart = map.Map.NodeUIDictionary.Values.First(place => place.SelectedNode.StepData![0] is NodeStepMerchant);
        cart.NodeSteps[0].Button.Click();
        var look = map.ActivatedPanel.ActionButton2.Button!;
        game.Step(() => game.Engine.Events.Raycaster.Raycast(look.Rectangle!.GetWorldArea().Center).Object
            ?.GetComponentInParent<Button>() == look, "goods within reach");
        Assert.True(map.StartButton.Object.ActiveInHierarchy);
    }

    [Fact]
    public async Task StepsThatPassByThemselvesHideNoOthers()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        var marker = Open(game, eventId: 1).Map.NodeUIDictionary.Values.First(marker => marker.NodeSteps.Count > 1);
        var steps = marker.SelectedNode.StepData!;
        marker.SetData(marker.TilePosition, new Node
        {
            Id = marker.SelectedNode.Id, StepData = [steps[0], new NodeStepDateBlocker(), .. steps[1..]],
        });
        Assert.Equal([0, .. Enumerable.Range(2, steps.Length - 1)], marker.NodeSteps.Select(step => step.NodeStepIndex));
    }

    /// <summary>Also where the last thing to do at a stop was no fight, after which the whole map is set out anew.</summary>
    [Fact]
    public async Task TheWaysThatCanBeTakenAreLit()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        game.FrameTime = 1 / 20f;
        var map = Open(game, eventId: 1);
        SetOut(game, map, difficulty: 0);
        for (var steps = 0; steps < 3; steps++) TakeStep(game, _ => End(game, isVictory: true));
        map = WaitForMap(game);
        Assert.Equal(2, map.Map.NextNodeIds.Length);
        Assert.Equal([Look(NodeLinkEffect.Existing)], LinesFrom(map.Run!.CurrentNodeId));
        Assert.Equal([Look(NodeLinkEffect.Locked)], LinesFrom(map.Map.NextNodeIds[0]));

        static Color Look(NodeLinkEffect effect) => WorldMapController.Inst!.GetLineDisplayColor(effect);
        IEnumerable<Color> LinesFrom(int node) =>
            map.Map.LitterDictionary[node].DisplayLines.Select(line => line.StartColor.Max).Distinct();
    }

    /// <summary>An offer that lies over the map may have sold them, or the merchant's vault.</summary>
    [Fact]
    public async Task WhoeverHasBoughtGemsSeesThatTheHeroCanGetUp()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        game.FrameTime = 1 / 20f;
        var map = Open(game, eventId: 1);
        SetOut(game, map, difficulty: 0);
        game.ReturnWith(new ChangeIntSet("Gem", 0), new ChangeNavigate(map.Run!.ResourceId, new ChangeIntSet("RemainingLife", 0)));
        map = Open(game, eventId: 1);
        var price = map.Supplies.ReviveButton.Cost!;
        var tooMuch = price.Text;
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Gem", 600)));
        Assert.NotEqual(tooMuch, price.Text);
        Assert.Empty(game.Errors);
    }

    /// <summary>The map moves to a stop that is looked at, and the signs over all stops move with it.</summary>
    [Fact]
    public async Task SignsStayOverTheirStops()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        game.FrameTime = 1 / 20f;
        var map = Open(game, eventId: 1);
        var camera = WorldMapController.Inst!.CameraBrain!.OutputCamera!;
        var marker = map.Map.NodeUIDictionary[3];
        var before = marker.Rectangle!.AnchoredPosition;
        marker.OnNodeSelected();
        var frames = 0;
        game.Step(() => ++frames > 60, "the way of the camera");
        var seen = camera.WorldToViewport(marker.TilePosition);
        var place = (new Vector2(seen.X, seen.Y) - new Vector2(0.5f)) * map.Rectangle!.Size;
        Assert.True(Vector2.Distance(before, place) > 50, "The map has not moved");
        Assert.InRange(Vector2.Distance(marker.Rectangle.AnchoredPosition, place), 0, 3);
    }

    /// <summary>Whoever wants to see the map puts the sheet away, and gets it back by a look at the stop.</summary>
    [Fact]
    public async Task ATapOnTheFreeMapClosesAStepAndADragDoesNot()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        game.FrameTime = 1 / 20f;
        var map = Open(game, eventId: 1);
        SetOut(game, map, difficulty: 0);
        game.Step(() => map.Header.Modifications.Object.ActiveSelf, "what holds in the fights");
        TakeStep(game, _ => { });
        map = WaitForMap(game);
        var panel = map.ActivatedPanel;
        var start = map.Map.LitterDictionary[map.Run!.CurrentNodeId].LocatorId;
        Assert.NotEqual("", map.Header.Currencies.Text);
        game.Step(() => WorldMapController.Inst!.CharacterPin is { } piece && piece.CurrentLocatorId != start, "piece at the open stop");
        var screen = game.Engine.Screen;
        var free = FindFreePlace(game, map);
        Touch(free, free + new Vector2(screen.Width / 8, 0));
        Assert.NotNull(panel.Node);
        var frames = 0;
        game.Step(() => ++frames > 60, "the map to come to rest");
        free = FindFreePlace(game, map);
        Touch(free, free);
        Assert.Null(panel.Node);
        Assert.Equal(start, WorldMapController.Inst!.CharacterPin!.CurrentLocatorId);
        map.Map.NodeUIDictionary[map.Map.NextNodeIds[0]].OnNodeSelected();
        Assert.NotNull(panel.Node);

        void Touch(Vector2 from, Vector2 to)
        {
            Post(DeviceEventKind.PointerDown, from);
            for (var i = 1; i <= 5; i++) Post(DeviceEventKind.PointerMove, Vector2.Lerp(from, to, i / 5f));
            Post(DeviceEventKind.PointerUp, to);
        }

        void Post(DeviceEventKind kind, Vector2 place)
        {
            Pointer.Post(game.Engine, kind, place);
            game.Engine.Frame(1 / 60f);
        }
    }

    /// <summary>Something may still lie over the map for a moment.</summary>
    static Vector2 FindFreePlace(PlayedGame game, AdventureMapMenu map)
    {
        var screen = game.Engine.Screen;
        var free = Vector2.Zero;
        game.Step(() => Enumerable.Range(2, 12).Any(part => IsFree(new Vector2(screen.Width * part / 20f, screen.Height / 2))), "free map");
        return free;

        bool IsFree(Vector2 place)
        {
            game.Engine.Events.Move(game.Engine.Events.Mouse, free = place);
            return game.Engine.Events.Mouse.Hit.Object == map.View.Area;
        }
    }

    static async Task<(PlayedGame Game, AdventureMapMenu Map)> PrepareFirstFightAsync(ServerContentFixture fixture)
    {
        var game = await StartAsync(fixture, eventId: 1);
        game.FrameTime = 1 / 20f;
        var map = Open(game, eventId: 1);
        SetOut(game, map, difficulty: 0);
        TakeStep(game, _ => { });
        map = WaitForMap(game);
        map.Map.NodeUIDictionary[map.Map.NextNodeIds[^1]].OnNodeSelected();
        map.ActivatedPanel.OnButtonDoNodeAction();
        game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary);
        return (game, map);
    }

    internal static async Task<PlayedGame> BeginFirstFightAsync(ServerContentFixture fixture)
    {
        var (game, _) = await PrepareFirstFightAsync(fixture);
        game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
        return game;
    }

    /// <summary>The server has the last word on energy. Who was refused still stands before the fight.</summary>
    [Fact]
    public async Task ARefusedFightCanBePreparedAnew()
    {
        var (game, map) = await PrepareFirstFightAsync(fixture);
        await using var _ = game;
        game.Server!.Sessions.Single(session => session.Member != null).Member!.ApplyChangeSet(
            ChangeSet.Of(0, new ChangeNavigate(map.Run!.ResourceId, new ChangeIntSet("Energy", 0))));
        game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        var frames = 0;
        game.Step(() => ++frames > 40, "time to close");
        game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary);
    }

    [Fact]
    public async Task BeforeAFightOneCanReadWhatTheWayIsLike()
    {
        var (game, _) = await PrepareFirstFightAsync(fixture);
        await using var played = game;
        game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary).ButtonMoreInfo();
        var page = game.WaitForMenu<HowToMenu>(MenuSystem.LayerType.Popup);
        Assert.Equal(AssetAddressConstants.Menu_AdventureHowToPlay, page.Object.Source!.Name);
    }

    [Fact]
    public async Task ThePageOnHowAnAdventureWorksIsCalledLikeTheButtonThatOpensIt()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        Open(game, eventId: 1).ButtonShowInfo();
        var rules = game.WaitForMenu<AdventureInfoMenu>(MenuSystem.LayerType.Popup);
        var ways = rules.Object.GetComponentsInChildren<Button>().Select(static way => way.Object.GetComponentInChildren<Label>()?.Text);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_AdventureHowToPlay);
        var title = game.WaitForMenu<HowToMenu>(MenuSystem.LayerType.Popup).Object.GetComponentInChildren<Label>()!.Text;
        Assert.Contains(title, ways);
    }

    [Fact]
    public async Task TheRulesTellOfWhatWasGivenOnTheWayAsTheMapDoes()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        var map = Open(game, eventId: 1);
        SetOut(game, map, difficulty: 0);
        var shawl = new ChangeModifierAdd("Tough", BattleData.BattleMod.TargetType.Player, 1)
        {
            Hash = ResourceCache.TypeHash["Modifiers"],
        };
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(map.Run!.ResourceId, shawl)));
        map.Header.Refresh(map);
        game.Step(() => CountIcons(map.Header.Modifications) == 2, "the shawl above the map");
        map.ButtonShowInfo();
        var rules = game.WaitForMenu<AdventureInfoMenu>(MenuSystem.LayerType.Popup);
        game.Step(() => CountIcons(rules.Modifiers) == 2, "the shawl among the rules");

        static int CountIcons(StatusEffectList effects) =>
            effects.Object.GetComponentsInChildren<StatusEffectIcon>().Count(static icon => icon.Object.ActiveInHierarchy);
    }

    [Fact]
    public async Task AFightOfAnotherAdventureIsNotBegun()
    {
        var (game, map) = await PrepareFirstFightAsync(fixture);
        await using var _ = game;
        map.Map.InitializeData(map.ActiveAdventureData!, AdventureEventDataManager.Get(2));
        game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        Assert.IsType<ClientRoom_AdventureEvent>(game.Client.PrimaryRoom);
        Assert.Equal(0, game.Shell.SyncCount);
    }

    [Fact]
    public async Task WhenTheTimeIsUpNoFightIsPreparedAnyMore()
    {
        var (game, map) = await PrepareFirstFightAsync(fixture);
        await using var _ = game;
        var member = game.Client.Member!;
        member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeIntSet("DateOffset", (int)(map.EventData.EndDate + 1 - Utc.GetDate()))));
        map.Header.Refresh(map);
        game.WaitForMenu<AdventureMenu>(MenuSystem.LayerType.Primary);
        Assert.False(MenuSystem.Get(MenuSystem.LayerType.Primary)!.HasMenuOfType<PrebattleMenu>());
        Assert.Empty(game.Errors);
    }

    /// <summary>Whoever comes back from it finds a new day.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhenTheTimeIsUpAFightGoesOn(bool isOnItsWay)
    {
        var (game, map) = await PrepareFirstFightAsync(fixture);
        await using var _ = game;
        game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
        var battle = new BattleOnScreen(game);
        if (isOnItsWay) game.Step(() => game.Client.RoomChangePossiblyPending, "request");
        else battle.Arrive();
        PassEnd(game.Client.Member!);
        map.Header.Refresh(map);
        if (isOnItsWay) battle.Arrive();
        PassEnd(game.Server!.Sessions.Single(session => session.Member != null).Member!);
        battle.Step(() => battle.IsOnTurn, "turn");
        End(game, isVictory: true);
        battle.ReadResults();
        game.Step(() =>
        {
            var menu = MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu;
            if (menu is not (BattleGameController or AnchorBase)) Lessons.PassRewards(menu);
            return MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu is MessageDialog { InputBlocked: false };
        }, "the new day");
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.False(map.Exists());
        Assert.Empty(game.Errors);

        void PassEnd(Member side) => side.ApplyChangeSet(
            ChangeSet.Of(0, new ChangeIntSet("DateOffset", (int)(map.EventData.EndDate + 1 - Utc.GetDate()))));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoComesBackToAFightGoesOnWithItsAdventure(bool retreats)
    {
        var (game, _) = await PrepareFirstFightAsync(fixture);
        await using var ending = game;
        var preparation = game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary);
        var place = preparation.GetEnvironmentId();
        preparation.ButtonStartBattle();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        Assert.Equal(battle.Controller.GetCurrentBattleData!.EnvironmentId, place);
        battle.Reopen();
        battle.Step(() => battle.IsOnTurn, "turn");
        if (retreats) battle.Controller.Retreat();
        else
        {
            End(game, isVictory: true);
            battle.ReadResults();
        }
        Assert.NotNull(WaitForMap(game).Run);
        Assert.Empty(game.Errors);
    }

    /// <summary>What somebody still opens in the same frame stays there, and leads nobody back. Later the map takes no presses.</summary>
    [Fact]
    public async Task WhoeverGoesHomeLeavesTheRulesBehind()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        var map = Open(game, eventId: 1);
        map.HeroButton.Button.Click();
        map.ButtonShowInfo();
        game.Step(() => map.InputBlocked, "the way home");
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        game.Step(() => popups.CurrentMenus.Count == 0 && !popups.InputBlocked, "hub alone");
        Assert.IsType<ClientRoom_Anchor>(game.Client.PrimaryRoom);
        Assert.Empty(game.Errors);
    }

    /// <summary>Every adventure begins with a talk.</summary>
    [Fact]
    public async Task TheListTellsHowHardTheNextFightIsWhateverComesBefore()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        game.FrameTime = 1 / 20f;
        var map = Open(game, eventId: 1);
        SetOut(game, map, difficulty: 0);
        map.SendBackButtonEvent();
        var list = game.WaitForMenu<AdventureMenu>(MenuSystem.LayerType.Primary).Adventures.View;
        GearScoreRow? scores = null;
        game.Step(() => (scores = list.ActiveCells.FirstOrDefault()?.Object.GetComponentInChildren<GearScoreRow>()) != null, "the scores");
        var enemies = scores!.EnemyGearScore.Enemies;
        Press(list.ActiveCells[0]);
        TakeStep(game, _ => { });
        Assert.Equal(WaitForMap(game).ActivatedPanel.Scores.EnemyGearScore.Enemies, enemies);
        Assert.Empty(game.Errors);
    }

    /// <summary>Good gear does not make up for the levels that a difficulty is for.</summary>
    [Theory]
    [InlineData(24, false)]
    [InlineData(25, true)]
    public async Task TheLastQuestionSaysWhatWasRecommended(int level, bool isWithinReach)
    {
        const int march = 1;
        await using var game = await StartAsync(fixture, eventId: 1);
        var map = Open(game, eventId: 1);
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", level))));
        var enemies = map.EventData.DifficultyGearScoresMax;
        map.EventData.DifficultyGearScoresMax = [1, 1, int.MaxValue];
        try
        {
            map.StartButton.Button!.Click();
            var choice = game.WaitForMenu<AdventureDifficultyMenu>(MenuSystem.LayerType.Primary);
            var card = choice.Difficulties.DifficultyToggles[march];
            var words = card.Object.GetComponentsInChildren<Label>().Select(label => label.Text);
            Assert.Equal(isWithinReach, words.Contains("[RECOMMENDED]".Localize()));
            card.Toggle.OnSubmit();
            choice.StartButton.Click();
            var question = isWithinReach ? "[CONFIRM_DIFFICULTY_MESSAGE]" : "[CONFIRM_HIGH_DIFFICULTY_MESSAGE]";
            Assert.Equal(question.Localize(LocalizationCodesUtility.AdventureDifficulty(march).Localize()),
                game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).Message.Text);
        }
        finally
        {
            map.EventData.DifficultyGearScoresMax = enemies;
        }
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AnAdventureThatEndsLeavesTheList()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        game.WaitForHub();
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Adventure);
        var choice = game.WaitForMenu<AdventureMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal([1, 2], choice.Adventures.Items.Select(offer => offer.Event.Id));
        var last = choice.Adventures.Items[0].Event.EndDate - 2;
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", (int)(last - Utc.GetDate()))));
        choice.RefreshData();
        game.Step(() => choice.Adventures.Items.Count == 1, "the end");
        game.Step(() => choice.Adventures.View.ActiveCells.Count == 1, "the list without it");
        Assert.Equal(2, choice.Adventures.Items[0].Event.Id);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhenTheTimeIsUpNobodySetsOutAnyMore()
    {
        await using var game = await StartAsync(fixture, eventId: 1);
        var map = Open(game, eventId: 1);
        map.StartButton.Button!.Click();
        var choice = game.WaitForMenu<AdventureDifficultyMenu>(MenuSystem.LayerType.Primary);
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeIntSet("DateOffset", (int)(map.EventData.EndDate + 1 - Utc.GetDate()))));
        map.Header.Refresh(map);
        choice.OnEnter();
        game.WaitForMenu<AdventureMenu>(MenuSystem.LayerType.Primary);
        Assert.False(MenuSystem.Get(MenuSystem.LayerType.Primary)!.HasMenuOfType<AdventureMapMenu>());
        Assert.Empty(game.Errors);
    }

    /// <summary>Given up because another hero had set out, begun anew, lost, made easier, played from the first stop to the last, begun
    /// once more, and ended by the clock.</summary>
    /// <param name="end">The difficulty at which it is paid.</param>
    /// <param name="gems">All that is found on the way, and for its end.</param>
    [Theory]
    [InlineData(1, 1, 0, 150)]
    [InlineData(1, 2, 1, 190)]
    [InlineData(1, 2, 2, 340)]
    [InlineData(2, 1, 0, 150)]
    [InlineData(2, 2, 1, 190)]
    [InlineData(2, 2, 2, 340)]
    public async Task EveryDifficultyIsPlayedToItsEndAndPaidOnce(int eventId, int start, int end, int gems)
    {
        await using var game = await StartAsync(fixture, eventId);
        game.FrameTime = 1 / 20f;
        var map = Open(game, eventId);
        var expected = game.Client.Member!.Gems + gems;
        SetOut(game, map, start);
        for (var steps = 0; steps < 3; steps++) TakeStep(game, _ => End(game, isVictory: true));
        map = GiveUp(game, BuyBreakfast(game));

        var fights = 0;
        while (map.Run is { Completed: false })
        {
            TakeStep(game, battle =>
            {
                var before = game.Client.Member!.Gems;
                if (++fights == 2) PlayUnhurt(battle);
                else End(game, isVictory: fights > 1);
                // Who falls may get up at once, for gems.
                expected += game.Client.Member!.Gems - before;
            });
            map = WaitForMap(game);
            if (map.Run is not { RemainingLife: 0 }) continue;
            Revive(game, map);
            expected += GameVariables.Inst.Adventure.GemReviveCost;
            if (end < map.Run.Difficulty) Ease(game, map, end);
        }
        game.WaitForMenu<RewardListAdventureRewards>(MenuSystem.LayerType.Popup).SendBackButtonEvent();
        map = Choose(game, eventId);
        Assert.Equal("", map.Header.Currencies.Text);
        Assert.Equal(expected, game.Client.Member!.Gems);

        SetOut(game, map, start);
        TakeStep(game, _ => { });
        game.AssertSameOnServer();
        game.Server!.NoteDaysBefore();
        var late = (int)(map.EventData.EndDate + 3 * TimeUtility.SECONDS_IN_DAY - Utc.GetDate());
        for (var visits = 0; visits < 2; visits++)
        {
            var member = game.ReturnWith(new ChangeIntSet("DateOffset", late));
            Assert.Equal((expected, 0), (member.Gems, member.AdventureEvents.Count));
            Assert.DoesNotContain(member.Mails, mail => mail.Title == "[MAIL_ADVENTURE_TITLE]");
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>It strengthens the hero for good.</summary>
    static AdventureMapMenu BuyBreakfast(PlayedGame game)
    {
        WaitForMap(game).ButtonShowShop();
        var shop = game.WaitForMenu<AdventureShopMenu>(MenuSystem.LayerType.Primary);
        // Something is bought in another room meanwhile.
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        primary.BeginPushChildMenu("PF_Menu_Mail");
        var mails = game.WaitForMenu<MailMenu>(MenuSystem.LayerType.Primary);
        primary.BroadcastControllerEvent(MenuMessages.PurchaseCompleted.Name, true);
        mails.SendBackButtonEvent();
        game.WaitForMenu<AdventureShopMenu>(MenuSystem.LayerType.Primary);
        Buy(game, ((AdventureShopMenuTabPanel)shop.ActivePanel!).ProductItemList);
        game.WaitForMenu<AdventureShopMenu>(MenuSystem.LayerType.Primary).SendBackButtonEvent();
        return WaitForMap(game);
    }

    /// <summary>What was bought and found stays.</summary>
    static AdventureMapMenu GiveUp(PlayedGame game, AdventureMapMenu map)
    {
        var eventId = map.EventData.Id;
        var energy = map.Run!.Energy;
        Assert.Equal((1, 25), (map.Run.CurrentNodeId, GetWaymarks(map)));
        game.ReturnWith(new ChangeNavigate(
            map.Run.ResourceId, new ChangeLongSet("ActiveHeroId", 1), new ChangeIntSet("RemainingLife", 0)));
        map = Open(game, eventId);
        BeginAnew(game, map);
        Assert.Equal((energy, 25, 1), (map.Run!.Energy, GetWaymarks(map), map.Run.GetBattleModifiers().Length));
        return map;
    }

    static void Revive(PlayedGame game, AdventureMapMenu map)
    {
        var gems = game.Client.Member!.Gems;
        map.ButtonReviveWithGems();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => map.Run!.RemainingLife == AdventureData.PERSISTANT_LIFE_UNSET && !map.InputBlocked, "revive");
        Assert.Equal(gems + GameVariables.Inst.Adventure.GemReviveCost, game.Client.Member!.Gems);
    }

    static int GetWaymarks(AdventureMapMenu map) => map.Run!.GetInt(ResourceCache.TypeHash["AdventureCurrency0"]);

    static void Ease(PlayedGame game, AdventureMapMenu map, int difficulty)
    {
        map.ButtonShowInfo();
        var rules = game.WaitForMenu<AdventureInfoMenu>(MenuSystem.LayerType.Popup);
        rules.Difficulties.DifficultyToggles[difficulty].Toggle.OnSubmit();
        rules.SelectButton.Click();
        game.AcceptLoss();
        game.Step(() => map.Run!.Difficulty == difficulty && MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "ease");
    }

    /// <summary>The hero is not the one who has set out, and lies down somewhere.</summary>
    static void BeginAnew(PlayedGame game, AdventureMapMenu map)
    {
        Assert.Equal((false, false), (map.Supplies.ReviveButton.Object.ActiveSelf, map.Supplies.LowHealthPulse.Object.ActiveSelf));
        map.Map.NodeUIDictionary[map.Map.NextNodeIds[^1]].OnNodeSelected();
        map.ActivatedPanel.ActionButton1.Button!.Click();
        game.WaitForMenu<PrebattleMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
        game.AcceptLoss();
        game.Step(() => map.Run!.CurrentStepIndex < 0, "new beginning");
    }

    static void End(PlayedGame game, bool isVictory) =>
        game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host.End(isVictory);
}
