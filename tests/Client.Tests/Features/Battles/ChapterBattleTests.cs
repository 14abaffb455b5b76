using Ostrevan.Client.Tests.Server;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Features.Battles;

/// <summary>Skirmishes and dungeons, chosen and fought by pressing buttons.</summary>
public sealed class ChapterBattleTests(ServerContentFixture fixture)
{
    const int FirstChapter = 700001, SecondChapter = 700002;

    /// <summary>The same on both sides.</summary>
    static void Give(PlayedGame game, int tickets = 0, bool hasStory = true, bool hasLevel = true)
    {
        foreach (var side in new[] { game.Client.Member!, game.Server!.Sessions.Single().Member! })
        {
            List<ResourceChange> changes = [new ChangeIntSet("LootTicketSkirmish", tickets)];
            if (hasStory) changes.AddRange(ReachSecondChapter(side));
            if (hasLevel) changes.Add(new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.BattlesUnlocked));
            side.ApplyChangeSet(ChangeSet.Of(0, [.. changes]));
        }
    }

    internal static ResourceChange[] ReachSecondChapter(Member member)
    {
        var progress = QuestData.GetProgressFlags(2, 0);
        var hero = member.GetActiveHero()!;
        return
        [
            new ChangeNavigate(hero.ResourceId, hero.StoryQuestProgress!.Update(SecondChapter, progress, null)),
            ProfessionQuestProgressResource.Create(
                DataManager<CharacterData>.Get(hero.CharacterId)!.Profession, SecondChapter, progress),
        ];
    }

    static T Open<T>(PlayedGame game, string address) where T : ChapterBattleMenu
    {
        var hub = game.WaitForMenu<AnchorBase>(LayerType.Primary);
        hub.BattlesButton.Button.Click();
        game.WaitForMenu<BattlesMenu>(LayerType.Primary);
        BeginOpenMenu(LayerType.Primary, address);
        return game.WaitForMenu<T>(LayerType.Primary);
    }

    [Fact]
    public async Task ASkirmishIsChosenOnTheMapLootedAndFought()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Give(game, tickets: 1);
        var menu = Open<SkirmishMenu>(game, "PF_Menu_Skirmish");
        game.ReadLesson(Tutorials.Id.Skirmish);
        Assert.Equal((false, FirstChapter, true), (menu.Locked, menu.ChapterData!.Id, menu.StartBattleButton.Interactable));
        game.Step(() => menu.LitterList.Count == 1, "place");
        AssertIsSeenInEveryWindow(game, menu.LitterList[0]);
        menu.BattleDetailsTile.ChapterSelector!.ButtonIncrease!.Click();
        Assert.Equal(SecondChapter, menu.ChapterData.Id);
        Assert.Equal(menu.BattleData!.GetAllEnemyIds()[^1], menu.BattleDetailsTile.CurrentEnemyId);

        var difficulty = menu.DifficultyTile.DifficultyCycle;
        for (var step = 0; step < GameVariables.Inst.BaseDifficultyCount; step++) difficulty.ButtonIncrease!.Click();
        Assert.Equal((false, "Harder, once your hero is at level 50"),
            (menu.StartBattleButton.Interactable, menu.DifficultyTile.DifficultyNameLabel.Text));
        for (var step = 0; step < GameVariables.Inst.BaseDifficultyCount; step++) difficulty.ButtonDecrease!.Click();

        menu.LootButtonTile.Button!.Click();
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).Button1.Click();
        var rewards = game.WaitForMenu<RewardListGameResultMenu>(LayerType.Primary);
        var word = Get(LayerType.Primary)!.GetMenu<GameResultMenu>();
        // The menu with its bar would show round the rewards.
        Assert.False(word.BackgroundImage.IsSetAddress(""));
        // No hero stands beside them.
        Assert.All([rewards.InitialSelection!, word.VictoryAnim.Object.GetComponentInChildren<Label>()!.Rectangle!],
            part => Assert.Equal(word.Rectangle!.GetWorldArea().Center.X, part.GetWorldArea().Center.X, 1f));
        game.Step(() => !Get(LayerType.Utility)!.HasMenuOfType<SystemBarMenu>(), "no bar");
        game.Step(() =>
        {
            if (Get(LayerType.Primary)!.CurrentMenu is not SkirmishMenu and var shown) Lessons.PassRewards(shown);
            return Get(LayerType.Primary)!.CurrentMenu is SkirmishMenu { InputBlocked: false };
        }, "the menu again");
        Assert.Equal((true, true), (AudioManager.IsPlaying("MUS_Menu_Play"), AudioManager.IsPlaying("ENV_Map_Start")));
        Assert.Equal(0, game.Client.Member!.GetNumLootTickets(BattleData.Type.Skirmish));
        game.Step(
            () => Get(LayerType.Utility)!.CurrentMenu is SystemBarMenuFull bar && bar.CoinText!.Text == game.Client.Member.Coin.Localize(),
            "coins counted");

        var card = (CharacterListItem)menu.BattleDetailsTile.CharacterDisplayList!.Scroller.GetCellAt(0)!;
        card.ButtonOnSelected();
        var preview = game.WaitForMenu<CharacterPreviewDetailedMenu>(LayerType.Popup);
        game.Step(() => preview.Scroller.GetCellAt(preview.Scroller.CellCount - 1) != null, "what it can do");
        var told = preview.Scroller.ActiveCells.ToArray()
            .Select(cell => cell.Object.GetComponentInChildren<HelpTooltip>()!.Description!.Text).ToArray();
        preview.SendBackButtonEvent();
        game.Step(() => !Get(LayerType.Popup)!.Transitioning && Get(LayerType.Popup)!.CurrentMenu == null, "no popup");

        menu.StartBattleButton.Click();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        var enemy = battle.Rules.BattleInstance.PuzzleCharacters
            .First(enemy => enemy.CharacterProgress!.Id == card.Character!.Id).CharacterProgress!;
        Assert.All(enemy.Spells!, spell => Assert.Contains(
            LocalizationUtility.SpellDescription(spell, enemy.CurrentStats, isOfEnemy: true), told));
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    /// <summary>It may only have been looked at, or be another hero's.</summary>
    [Fact]
    public async Task BattlesDoNotBeginAtALockedDifficulty()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Give(game);
        UserPreferences.PuzzleGame.SelectedBattleDifficulty = GameVariables.Inst.BaseDifficultyCount;
        game.WaitForMenu<AnchorBase>(LayerType.Primary).BattlesButton.Button.Click();
        var hardest = "[DIFFICULTY_02_NAME]".Localize();
        var battles = game.WaitForMenu<BattlesMenu>(LayerType.Primary);
        Assert.EndsWith(hardest, battles.BuildMetroTileConfig(BattlesMenu.BattleModes.Skirmish)!.ExtraText);
        BeginOpenMenu(LayerType.Primary, "PF_Menu_Skirmish");
        var menu = game.WaitForMenu<SkirmishMenu>(LayerType.Primary);
        Assert.Equal((true, hardest), (menu.StartBattleButton.Interactable, menu.DifficultyTile.DifficultyNameLabel.Text));
    }

    /// <summary>Beside the menu's card, which another shape of the window moves.</summary>
    static void AssertIsSeenInEveryWindow(PlayedGame game, MapLitterContainer place)
    {
        var eye = WorldMapController.Inst!.InputSettings.ActiveTarget!;
        foreach (var (width, height) in new[] { (1080, 1920), (1920, 1080) })
        {
            game.Engine.Screen.Resize(width, height);
            game.Step(() => eye.Position == place.Transform.Position + MapCardLayout.Shift, "the place");
        }
    }

    /// <summary>All that may come of a change.</summary>
    static IEnumerable<string> NamesIn(ResourceChange change) =>
    [
        .. change is NamedChange named ? [named.ResourceType] : Array.Empty<string>(), .. (change.Then ?? []).SelectMany(NamesIn),
        .. ((change as IPossibleResourceChangeList)?.PossibleChanges ?? []).SelectMany(possible =>
            possible.Data is { } data ? NamesIn(data) : []),
    ];

    [Fact]
    public async Task ADungeonTellsWhatItHoldsAndIsEntered()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Give(game);
        game.WaitForMenu<AnchorBase>(LayerType.Primary).BattlesButton.Button.Click();
        game.WaitForMenu<BattlesMenu>(LayerType.Primary);
        BeginOpenMenu(LayerType.Primary, "PF_Menu_Dungeon");
        DungeonMenu menu = null!;
        game.Step(() => Get(LayerType.Primary)!.TryGetMenu(out menu!) && menu.LoadingFader!.Alpha == 1, "cover");
        game.Step(() => menu.LoadingFader!.Alpha < 1, "map");
        Assert.False(ReferenceHandle.Get<Camera>("BaseCamera")!.Enabled);
        game.Step(() => TutorialMenu.TutorialActive, "lesson");
        // It speaks of what the map shows.
        Assert.Equal(0, menu.LoadingFader!.Alpha);
        game.ReadLesson(Tutorials.Id.Dungeons);
        Assert.Equal((FirstChapter, BattleData.Type.Dungeon), (menu.ChapterData!.Id, menu.BattleData!.BattleType));
        var loadouts = menu.Equipment.LoadoutDropdown;
        loadouts.Value = 1;
        game.Step(() => game.Client.Member!.GetActiveHero()!.ActiveLoadoutIndex == 1 && !menu.InputBlocked, "another loadout");
        Assert.Equal(1, loadouts.Value);
        menu.OnButtonShowRewards();
        DungeonRewardsMenu rewards = null!;
        game.Step(() => Get(LayerType.Popup)!.TryGetMenu(out rewards!), "rewards");
        game.Step(() => rewards.GearRewards.Rewards.Count > 0, "things");
        var chest = Enumerable.Range(0, 5).SelectMany(tier => game.Server!.Recipes.ChangesOf($"{menu.BattleData.ChestRecipe}_{tier}"))
            .SelectMany(NamesIn).ToArray();
        Assert.All(rewards.MaterialRewards.Rewards, material => Assert.Contains(material.Type, chest));
        var rarities = GameVariables.Inst.GetChestCollectableRarityChances(4, game.Client.Member!.GetActiveHero()!.Level)
            .Where(chance => chance.Weight > 0).Select(chance => (int)chance.Data);
        Assert.All([.. rewards.GearRewards.Rewards, .. rewards.SpellRewardsList.Rewards, .. rewards.MinionRewardsList.Rewards],
            thing => Assert.Contains(thing.Rarity, rarities));
        // The chest rolls it, whoever guards it.
        var gear = Array.Empty<SimpleListItem>();
        game.Step(() => (gear = [.. rewards.GearRewards.Object.GetComponentsInChildren<SimpleListItem>()]).Length > 0, "pictures");
        Assert.All(gear, piece => Assert.Equal((int)ElementType.None, piece.ElementIndex));
        game.ReadLesson(Tutorials.Id.DungeonLoot, over: rewards);
        // The lists name what is rare. All else that a chest holds stands on its card.
        rewards.ChestDropRates[^1].Object.GetComponentsInChildren<VyrnButton>().Single().Click();
        var card = game.WaitForMenu<TooltipMenu>(LayerType.Popup);
        Assert.Contains(card.Object.GetComponentsInChildren<Label>(), label => label.Text == "[CHEST_CONTENTS_04]".Localize());
        card.SendBackButtonEvent();
        game.WaitForMenu<DungeonRewardsMenu>(LayerType.Popup);
        rewards.SendBackButtonEvent();
        game.Step(() => !menu.InputBlocked, "the menu again");

        // Nobody has carried anything up yet, and a ticket would not help.
        menu.LootButtonTile.Button!.Click();
        var refusal = game.WaitForMenu<MessageDialog>(LayerType.Overlay);
        Assert.Equal("[ERROR_DIFFICULTY_NOT_COMPLETE]".Localize(), refusal.Message.Text);
        // The first lesson here sends newcomers to this button.
        Assert.NotEqual("[ERROR]".Localize(), refusal.Title.Text);
        refusal.Button0.Click();
        game.Step(() => !menu.InputBlocked, "the menu again");
        menu.StartBattleButton.Click();
        new BattleOnScreen(game).Arrive();
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    [Fact]
    public async Task WithoutATicketTheWayToTheShopLeadsToTickets()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Give(game);
        var menu = Open<SkirmishMenu>(game, AssetAddressConstants.Menu_Skirmish);
        game.ReadLesson(Tutorials.Id.Skirmish);
        menu.LootButtonTile.Button!.Click();
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).Button1.Click();
        var shelf = game.WaitForMenu<ShopItemListMenu>(LayerType.Primary);
        Assert.Equal(ShopMinorCategory.OtherBundles, shelf.ShopItemListPanel.StartCategory);
        Assert.Empty(game.Errors);
    }

    /// <summary>The shop may lie below: who lacks marks there is sent to the battles.</summary>
    [Fact]
    public async Task WhoeverLooksForTicketsComesBackToTheBattle()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Give(game);
        BeginOpenMenu(LayerType.Primary, AssetAddressConstants.Menu_Shop);
        game.WaitForMenu<ShopMenu>(LayerType.Primary);
        BeginOpenMenu(LayerType.Primary, AssetAddressConstants.Menu_Skirmish);
        var menu = game.WaitForMenu<SkirmishMenu>(LayerType.Primary);
        game.ReadLesson(Tutorials.Id.Skirmish);
        menu.LootButtonTile.Button!.Click();
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).Button1.Click();
        game.WaitForMenu<ShopItemListMenu>(LayerType.Primary).SendBackButtonEvent();
        Assert.Same(menu, game.WaitForMenu<VyrnMenu>(LayerType.Primary));
        Assert.Empty(game.Errors);
    }

    /// <summary>What one screen offers, the next one does not refuse.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public async Task ABattleIsOpenOrNotOnEveryScreen(bool hasStory, bool hasLevel)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, hasStory: hasStory, hasLevel: hasLevel);
        game.WaitForMenu<AnchorBase>(LayerType.Primary).BattlesButton.Button.Click();
        var battles = game.WaitForMenu<BattlesMenu>(LayerType.Primary);
        var isOpen = hasStory && hasLevel;
        foreach (var (mode, link) in new[]
        {
            (BattlesMenu.BattleModes.Skirmish, DeepLinkMenu.Skirmish), (BattlesMenu.BattleModes.Dungeon, DeepLinkMenu.Dungeon),
        })
        {
            Assert.Equal(!isOpen, battles.BuildMetroTileConfig(mode)!.Locked);
            Assert.Equal(isOpen, DeepLinkAccess.CanOpen(
                new DeepLinkPart(link), DeepLinkMenu.Battles, exitsEarly: false, member, member.GetDate()));
            BeginOpenMenu(LayerType.Primary, BattleModeScreens.AddressOf(mode)!);
            var menu = game.WaitForMenu<ChapterBattleMenu>(LayerType.Primary);
            Assert.Equal((!isOpen, isOpen), (menu.Locked, menu.LockedText.Text == ""));
            menu.CloseMenu();
            game.WaitForMenu<BattlesMenu>(LayerType.Primary);
        }
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task BeginnersReadWhenItOpens()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var menu = Open<DungeonMenu>(game, "PF_Menu_Dungeon");
        Assert.Equal((true, true, false), (menu.Locked, menu.LockedContent.ActiveSelf, menu.UnlockedContent.ActiveSelf));
        // The level that battles wait for comes long before the end of the chapter.
        Assert.Equal("[DUNGEON_LOCKED]".Localize(), menu.LockedText.Text);
        game.Step(() => menu.MapController is { LoadedEnvironment: true }, "map");
        Assert.Empty(menu.LitterList);
        Assert.Empty(game.Errors);
    }
}
