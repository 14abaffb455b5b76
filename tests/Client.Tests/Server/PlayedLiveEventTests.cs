using Ostrevan.Client.Tests.Features.Heroes;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Each live event as players meet it: from the hub to its battle, and back to its first chest.</summary>
public sealed class PlayedLiveEventTests(ServerContentFixture fixture)
{
    const int StrongLevel = 60, Hour = 3600;

    async Task<PlayedGame> StartAsync(int eventId, params ResourceChange[] belongings)
    {
        var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        var liveEvent = game.Server!.LiveEvents.Find(eventId)!;
        member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeIntSet("DateOffset", (int)(liveEvent.StartDate + Hour - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.BattlesUnlocked),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.LiveEventsUnlocked),
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.LiveEvents),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", StrongLevel))));
        member.ApplyChangeSet(ChangeSet.Of(0, belongings));
        game.Server.Accounts.Save(member);
        game.StartClient();
        game.EnterHub();
        game.FrameTime = 1 / 20f;
        return game;
    }

    static LiveEventMenu OpenEvent(PlayedGame game)
    {
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_Menu_Battles");
        game.WaitForMenu<BattlesMenu>(MenuSystem.LayerType.Primary).SelectBattleMode(BattlesMenu.BattleModes.Events);
        var list = game.WaitForMenu<EventsMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => list.Events.View.GetCellAt(0) != null, "event on the list");
        list.Events.View.GetCellAt(0)!.Object.GetComponent<VyrnButton>()!.Clicked!();
        return game.WaitForMenu<LiveEventMenu>(MenuSystem.LayerType.Primary);
    }

    static void Win(PlayedGame game, LiveEventMenu menu)
    {
        menu.ButtonStartBattle();
        game.Step(() => game.Client.PrimaryRoom is ClientRoom_InstanceLiveEvent, "battle room");
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        while (!battle.Controller.IsGameOver)
        {
            battle.MakeStep();
            // The test's player knows no rules of events. Others play by them where the balance is tested.
            battle.DefeatEnemy();
        }
        // The last one has been announced, whoever it is elsewhere.
        var boss = battle.Controller.EnemyCharacter.GetName().Localize().ToUpperInvariant();
        Assert.Contains(boss, battle.Controller.UI.DungeonBanner.Object.GetComponentsInChildren<Label>(includeInactive: true)
            .Select(label => label.Text));
        battle.ReadResults();
        game.Step(() =>
        {
            var top = MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu;
            if (top != menu && top is not BattleGameController) Lessons.PassRewards(top);
            return menu.IsOwnersActiveMenu() && !menu.InputBlocked && game.Client.PrimaryRoom is ClientRoom_Event;
        }, "event");
    }

    /// <summary>The victories and wounds of the one before don't count for them.</summary>
    [Theory]
    [InlineData(5, 100)]
    [InlineData(0, 0)]
    public async Task WhoBringsAnotherHeroReadsHowThatOneWillFight(int victories, int lifeBefore)
    {
        await using var game = await StartAsync(1);
        var member = game.Client.Member!;
        var before = member.GetActiveHero()!.ResourceId;
        game.WaitForHub();
        PlayedHeroesTests.MakeHero(game, "Wick");
        var menu = OpenEvent(game);
        var progress = member.GetLiveEventProgress(menu.EventData.EventId)!.ResourceId;
        foreach (var side in new[] { member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(progress, new ChangeLongSet("ActiveHeroId", before),
                new ChangeIntSet("BattlesWon", victories), new ChangeIntSet("RemainingLife", lifeBefore))));
        menu.RefreshData();
        var level = menu.BattleDetails.GearScoreData!.EnemyLevels![0];
        var life = menu.PlayerHealthBar.DisplayValue;
        var rules = GameVariables.Inst.LiveEvent;
        Assert.Equal(rules.GetPurse(level).Min, rules.FindPurses(member, menu.EventData, rules.FindTier(member, menu.EventData)).Min);
        Assert.Equal(member.GetActiveHero()!.GetGearScore().Localize(), menu.BattleDetails.HeroGearScoreText!.Text);

        menu.ButtonStartBattle();
        // Without a victory there is nothing to lose.
        if (victories > 0) game.AcceptLoss();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        Assert.Equal((level, life), (battle.Controller.EnemyCharacter.CharacterProgress!.Level,
            battle.Controller.PlayerCharacter.LifePoints.Current));
    }

    /// <summary>From the page of the event to its loading screen.</summary>
    [Fact]
    public async Task HowHardTheNextFightIsIsToldEverywhereTheSame()
    {
        await using var game = await StartAsync(1);
        var menu = OpenEvent(game);
        var told = menu.BattleDetails.EnemyGearScore!.Enemies;
        Assert.True(told.IsMeasured);
        menu.ButtonShowSelectTierMenu();
        var tiers = game.WaitForMenu<LiveEventTierEnemyDetailsMenu>(MenuSystem.LayerType.Popup);
        Assert.Equal(told, tiers.GearScores.EnemyGearScore.Enemies);
        tiers.CloseMenu();
        menu.ButtonStartBattle();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Loading)?.CurrentMenu is BattleLoadingMenu
            { EnemyGearScore.CachedEnemyGearScore: > 0 }, "enemies");
        Assert.Equal(told, ((BattleLoadingMenu)MenuSystem.Get(MenuSystem.LayerType.Loading)!.CurrentMenu!).EnemyGearScore!.Enemies);
    }

    [Fact]
    public async Task WhoComesBackToAFightWhoseEventIsOverIsLedHome()
    {
        await using var game = await StartAsync(1);
        var menu = OpenEvent(game);
        var end = menu.EventData.EndDate;
        menu.ButtonStartBattle();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.Reopen();
        using var clock = new LaterClock(TimeSpan.FromSeconds(end - game.Client.Member!.GetDate()));
        battle.Controller.Retreat();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoeverLooksOnWhenAnEventEndsIsLedToTheNextOne()
    {
        await using var game = await StartAsync(1);
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Events);
        var running = game.WaitForMenu<EventsMenu>(MenuSystem.LayerType.Primary).Events.Items.Single();
        using var clock = new LaterClock(TimeSpan.FromSeconds(running.EndDate - game.Client.Member!.GetDate()));
        Assert.Equal("[DAILY_RESET]".Localize(), game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).Message.Text);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AnEventMayGoWhileItsPageIsOpen()
    {
        await using var game = await StartAsync(1);
        var menu = OpenEvent(game);
        var member = game.Client.Member!;
        var progress = member.GetLiveEventProgress(menu.EventData.EventId)!.ResourceId;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectRemove("LiveEventProgress", progress)));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoeverThinksOfRunningAwayReadsThatTheRowOfVictoriesBeginsAnew()
    {
        await using var game = await StartAsync(1);
        var menu = OpenEvent(game);
        var progress = game.Client.Member!.GetLiveEventProgress(menu.EventData.EventId)!;
        Win(game, menu);
        Assert.Equal(1, progress.BattlesWon);
        menu.ButtonStartBattle();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.Controller.SendBackButtonEvent();
        var question = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Equal($"{"[RETREAT_CONFIRM_LIVEEVENT]".Localize()}\n{"[ROW_BEGINS_ANEW]".Localize()}", question.Message.Text);
        question.OnButtonConfirm();
        game.Step(() => progress.BattlesWon == 0, "the row anew");
        Assert.Empty(game.Errors);
    }

    /// <summary>In an upright window they once lay over the fights that are left.</summary>
    [Fact]
    public async Task TheWordsOfTheFirstVisitLeaveInSightWhatTheyAreAbout()
    {
        await using var game = await StartAsync(
            1, new ChangeBitArrayFlagRemove(ResourceCache.CompletedTutorialsFieldName, (int)Tutorials.Id.LiveEvents));
        game.Engine.Screen.Resize(1080, 1920);
        OpenEvent(game);
        List<Tutorials.StepId> read = [];
        game.Step(() =>
        {
            var shown = MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu;
            if (shown is TutorialMenu { InputBlocked: false, CloseMenuCalled: false } step)
            {
                if (!read.Contains(step.CurrentID)) read.Add(step.CurrentID);
                var about = step.Transform.GetChildWithName("Highlighted")!.Children.Single();
                Assert.False(AreaOf(step.Transform.GetChildWithName("Message")!).Overlaps(AreaOf(about)), $"{step.CurrentID}");
                // Dark words can't be read on the dark.
                var hasDarkWords = about.Object.GetComponentsInChildren<Label>().Exists(label => label.Color == Palette.Ink);
                Assert.Equal(hasDarkWords, about.Object.GetComponentsInChildren<Image>().Exists(IsPaper));
                step.OnControllerEvent(VyrnMenu.ControllerEvent_Okay, null);
            }
            return game.Client.Member!.HasCompletedTutorial(Tutorials.Id.LiveEvents);
        }, "the end of the lesson");
        Assert.Equal([Tutorials.StepId.LiveEvents1, Tutorials.StepId.LiveEvents2, Tutorials.StepId.LiveEvents3], read);

        static Rect AreaOf(Transform part) => ((RectTransform)part).GetWorldArea();
        static bool IsPaper(Image image) => image.Sprite?.Name.EndsWith("[parchment]", StringComparison.Ordinal) == true;
    }

    [Fact]
    public async Task AnEventLeadsToWhatItsMarksBuy()
    {
        await using var game = await StartAsync(1);
        OpenEvent(game).ButtonGoToShop();
        var shop = game.WaitForMenu<ShopItemListMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal([ShopMinorCategory.DungeonMarks], shop.ShopItemListPanel.SubCategories);
        Assert.NotEmpty(shop.ShopItemListPanel.ShopItemData.SelectMany(products => products));
        Assert.Empty(game.Errors);
    }

    /// <summary>The way from here to the settings is short, and the list is older than the name.</summary>
    [Fact]
    public async Task WhoeverTakesAnotherNameIsListedUnderItAmongTheRanks()
    {
        const long standing = 900_001;
        var begun = LiveEventProgressResource.Create(2, 10, Utc.GetDate(), active: true);
        begun.ResourceId = standing;
        await using var game = await StartAsync(
            2, begun, new ChangeNavigate(standing, new ChangeIntSet("Tier", 0), new ChangeIntSet("Score", 1_000_000)));
        var menu = OpenEvent(game);
        game.TakeAnotherName("Wick", from: menu);
        menu.ButtonShowLeaderboards();
        var ranks = game.WaitForMenu<LeaderboardMenu>(MenuSystem.LayerType.Popup);
        game.Step(() => ranks.Leaderboard.Scroller!.GetCellAt(0) != null, "the ranks");
        Assert.Equal("Wick", ((LeaderboardListEntry)ranks.Leaderboard.Scroller!.GetCellAt(0)!).EntryNameLabel.PlainText);
        Assert.Empty(game.Errors);
    }

    /// <summary>The chest of an event is opened in a window above it, and nobody comes back from there.</summary>
    [Fact]
    public async Task WhatIsPutOnFromAnEventsChestCountsThereAtOnce()
    {
        var helm = new ChangeObjectAdd("Item",
        [
            new ChangeIntSet("ItemId", Array.Find(DataManager<ItemData>.Inst!.AllData!, item => item.Type == GearType.Helm)!.Id),
            new ChangeIntSet("Level", StrongLevel), new ChangeIntSet("Element", -1),
            new ChangeIntSet("CurrentRarity", (int)RarityType.Epic), new ChangeStringSet("Attribute0", "Vitality"),
        ]) { ResourceId = 900_001 };
        await using var game = await StartAsync(1, helm);
        var menu = OpenEvent(game);
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_RewardsDisplay, new RewardListData([helm]));
        var list = game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Popup);
        game.Step(() => list.UnlockButton.Object.ActiveInHierarchy, "a helm to put on");
        var hero = game.Client.Member!.GetActiveHero()!;
        var (score, life) = (hero.GetGearScore(), menu.PlayerHealthBar.MaxValue);
        list.ButtonEquip();
        game.Step(() => hero.GetGearScore() > score, "better gear");
        Assert.Equal(hero.GetGearScore().Localize(), menu.BattleDetails.HeroGearScoreText!.Text);
        Assert.True(menu.PlayerHealthBar.MaxValue > life);
        Assert.Empty(game.Errors);
    }

    /// <summary>They wait at home. Those of the day after are none of the player's business yet.</summary>
    [Fact]
    public async Task WhoWaitsForNewFightsIsNotToldToWaitForAnotherDay()
    {
        await using var game = await StartAsync(1);
        var menu = OpenEvent(game);
        var now = game.Client.Member!.GetDate();
        using var clock = new LaterClock(TimeSpan.FromSeconds(GameVariables.GetNextDailyReset(now) - now + 1));
        game.Step(() => menu.EnergyTokensRegenLabel.Text == "[SOON]".Localize(), "the next day");
        menu.RefreshData();
        Assert.Equal("[SOON]".Localize(), menu.EnergyTokensRegenLabel.Text);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoeverHasFallenReadsWhatGettingUpTakesOffTheScore()
    {
        await using var game = await StartAsync(1, new ChangeIntSet("Gem", 100));
        OpenEvent(game).ButtonStartBattle();
        game.Step(() => game.Client.PrimaryRoom is ClientRoom_InstanceLiveEvent, "battle room");
        new BattleOnScreen(game).Arrive();
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RevivePlayerDialog,
            new RevivePlayerConfirmationMenu.InitData(_ => { }));
        var question = game.WaitForMenu<RevivePlayerConfirmationMenu>(MenuSystem.LayerType.Primary);
        Assert.Contains("[REVIVE_COSTS_SCORE]".Localize("5"), question.Object.GetComponentsInChildren<Label>().Select(label => label.Text));
        // Staying down costs one of the day's fights.
        Assert.Same(question.AcceptReviveButton.Button,
            Assert.Single(question.Object.GetComponentsInChildren<Button>(), button => button.IsCallToAction()));
        Assert.Empty(game.Errors);
    }

    /// <summary>The hero may bring wounds from the battle before. Whoever comes back meanwhile has not chosen yet.</summary>
    [Theory, InlineData(GameplayType.ActionPoints), InlineData(GameplayType.Timer)]
    public async Task WhoHasPotionsMayDrinkBeforeTheFirstBlow(GameplayType gameplay)
    {
        await using var game = await StartAsync(1, new ChangeIntSet(nameof(LiveEventData.ConsumableType.PotionHealth), 2),
            new ChangeIntSet(nameof(LiveEventData.ConsumableType.EssenceIce), 1),
            new ChangeIntSet("PreferredGameplayType", (int)gameplay));
        OpenEvent(game).ButtonStartBattle();
        game.WaitForMenu<ChooseConsumablesMenu>(MenuSystem.LayerType.Primary);
        var battle = new BattleOnScreen(game);
        battle.Reopen();
        var rest = game.WaitForMenu<ChooseConsumablesMenu>(MenuSystem.LayerType.Primary);
        // Which bottles help depends on the colours of the hero's spells.
        var panel = rest.Object.GetComponentInChildren<WindowFitter>()!.Rectangle!.GetWorldArea();
        Assert.NotEmpty(battle.Controller.UI.SpellUIs);
        Assert.All(battle.Controller.UI.SpellUIs, spell =>
        {
            Assert.Same(rest, spell.Object.GetComponentInParent<VyrnMenu>());
            Assert.True(spell.Button.Interactable);
            Assert.False(panel.Overlaps(spell.Button.Rectangle!.GetWorldArea()));
        });
        // By keys and gamepad the way on is nearer than they are.
        game.WaitUntilSeen();
        game.Engine.Navigator.SelectFirst();
        Assert.True(Assert.IsAssignableFrom<Button>(game.Engine.Navigator.Current!.FindNeighbour(MoveDirection.Down)).IsCallToAction());
        battle.Happen(rules => new BattleActionSetCharacterLife(rules.PlayerCharacter.CharacterId, 1, rules));
        battle.MakeStep();
        battle.Step(() => battle.IsOnTurn, "the first turn");
        Assert.True(battle.Rules.PlayerCharacter.LifePoints.Current > 1);
        battle.Reopen();
        battle.Step(() => battle.IsOnTurn, "the same turn");
        Assert.Equal((1, 0), (game.Client.Member!.GetNumConsumables(LiveEventData.ConsumableType.PotionHealth),
            battle.Rules.EnemyKillCount));
        battle.PlayToEnd();
        battle.ReadResults();
        game.Step(() =>
        {
            var top = MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu;
            if (top is not (BattleGameController or LiveEventMenu)) Lessons.PassRewards(top);
            return top is LiveEventMenu;
        }, "the event again");
    }

    /// <summary>There is nothing to heal.</summary>
    [Fact]
    public async Task WhoIsUnhurtIsOfferedNoSoup()
    {
        await using var game = await StartAsync(1, new ChangeIntSet(nameof(LiveEventData.ConsumableType.PotionHealth), 2));
        OpenEvent(game).ButtonStartBattle();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.Step(() => battle.IsOnTurn, "the first turn");
        Assert.Equal(2, game.Client.Member!.GetNumConsumables(LiveEventData.ConsumableType.PotionHealth));
        Assert.Empty(game.Errors);
    }

    /// <summary>The server ends with the game, and reads the battle from its store.</summary>
    [Fact]
    public async Task WhoClosesTheGameAtTheResultsFindsThemAgain()
    {
        await using var game = await StartAsync(1);
        OpenEvent(game).ButtonStartBattle();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.PlayToEnd();
        game.StopClient();
        await game.StopServerAsync();
        await game.StartServerAsync();
        game.StartClient();
        game.CloseTitle();
        battle.Arrive();
        battle.ReadResults();
        Assert.Empty(game.Errors);
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    public async Task AVictoryLeadsToTheFirstChest(int eventId)
    {
        await using var game = await StartAsync(eventId);
        var menu = OpenEvent(game);
        var member = game.Client.Member!;
        var progress = member.GetLiveEventProgress(eventId)!;
        Assert.False(menu.RewardsAvailableToCollect);
        while (!menu.RewardsAvailableToCollect)
        {
            var energy = progress.Energy;
            Win(game, menu);
            Assert.Equal(energy - 1, progress.Energy);
        }
        // Also what goes beyond the chest.
        Assert.Contains(menu.Object.GetComponentsInChildren<Label>(), label => label.Text.Contains(progress.Score.Localize()));
        var keys = member.RootResource.GetInt("ChestKey0");
        menu.ButtonCollectRewards();
        game.WaitForMenu<OpenChestMenu>(MenuSystem.LayerType.Popup);
        Assert.Equal((keys + 1, 0), (member.RootResource.GetInt("ChestKey0"), progress.CollectedRewardTier));
        game.Step(() => menu.CollectingRewardTier == 1, "next chest");
        Assert.Empty(game.Errors);
    }
}
