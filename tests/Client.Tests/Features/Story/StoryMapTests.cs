using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Story;

/// <summary>The story's map in the running game.</summary>
public sealed class StoryMapTests(ServerContentFixture fixture)
{
    const int Chapter = 700001, LastChapter = 700003;

    /// <summary>A player who has come so far, before the map.</summary>
    async Task<(PlayedGame Game, StoryMapMenu Map)> OpenMapAsync(
        int part, int step, int chapter = Chapter, int skin = -1, long experience = 0)
    {
        var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        game.StopClient();
        var accounts = game.Server!.Accounts;
        var member = accounts.Load(id);
        var hero = member.GetActiveHero()!;
        // Whoever has only heard the first talk has begun.
        var progress = part + step == 0 ? QuestData.NoProgress : QuestData.GetProgressFlags(part, step);
        member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeNavigate(hero.ResourceId, hero.StoryQuestProgress!.Update(chapter, progress, null)),
            new ChangeNavigate(hero.ResourceId, new ChangeIntSet("SkinId", skin), new ChangeLongSet("Experience", experience)),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.BattlesUnlocked)));
        accounts.Save(member);
        game.StartClient();
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).FavouriteBattleButton.Button.Click();
        return (game, game.WaitForMenu<StoryMapMenu>(MenuSystem.LayerType.Primary));
    }

    static MapLitterContainer.State[] States =>
        [.. Enumerable.Range(0, 8).Select(part => WorldMapController.Inst!.GetMapLitterForQuest(Chapter, part)!.LitterState)];

    [Fact]
    public async Task ThePlayerSeesWhereTheyWereWhereTheyAreAndWhatWaits()
    {
        var (game, map) = await OpenMapAsync(part: 1, step: 0);
        await using var _ = game;
        game.Step(() => WorldMapController.Inst!.CharacterPin?.CharacterPinObject != null, "the hero's piece");
        Assert.Equal([MapLitterContainer.State.Complete, MapLitterContainer.State.Active,
            .. Enumerable.Repeat(MapLitterContainer.State.Future, 6)], States);
        var here = map.NodeUIDictionary.Values.Single(node => node.PartIndex == 1);
        Assert.Equal([false, true, false], here.NodeSteps.Select(step => step.IsCurrentStep));
        Assert.Equal(here.LitterId, WorldMapController.Inst!.CharacterPin!.CurrentLocatorId);

        // A sign tells who is tougher than others.
        foreach (var battle in DataManager<BattleData>.Inst!.AllData!.DistinctBy(battle => battle!.PlayerFacingDifficulty))
        {
            var difficulty = battle!.PlayerFacingDifficulty;
            here.NodeSteps[1].SetData(
                1, ChapterPartQuestData.StepType.Battle, battle.Id, QuestMapNodeStepUI.State.Active, questProgress: null, activeHero: null);
            Assert.True(here.NodeSteps[1].EnemyDifficulty.DifficultyIcon!.IsSetAddress(
                difficulty == 0 ? "" : AssetAddressUtility.EnemyDifficultyBadgeIcon(BadgeDisplayType.Small, difficulty)));
        }

        var eye = WorldMapController.Inst.InputSettings.ActiveTarget!;
        var last = map.NodeUIDictionary.Values.Single(node => node.PartIndex == 7);
        // The right button leads back, not there.
        last.OnPointerClick(new PointerData { Button = 1 });
        for (var i = 0; i < 10; i++) game.Engine.Frame(game.FrameTime);
        Assert.NotEqual(last.TilePosition, eye.Position);
        Assert.True(last.NodeSteps[0].BaseIcon.MainIcon!.IsSetAddress(AssetAddressUtility.WorldMapStepIcon("battle_story_cache_03")),
            "Another chest is promised than the dungeon gives.");
        var heard = new List<string>();
        game.Engine.Audio.Posted += (name, _) => heard.Add(name);
        last.OnPointerClick(new PointerData());
        Assert.Equal(["GenericButtonDown"], heard);
        game.Step(() => eye.Position == last.TilePosition, "the last place");
        // Its name glides along with it, and not behind it.
        game.Engine.Frame(game.FrameTime);
        var named = last.Rectangle!.AnchoredPosition;
        MapMarkerPlace.Follow(last.Rectangle, last.TilePosition, map.MapController!.CameraBrain!.OutputCamera!, map.Rectangle!.Size);
        Assert.Equal(named, last.Rectangle.AnchoredPosition);
        map.LookAtHero();
        game.Step(() => eye.Position.X == here.TilePosition.X, "the hero's place");
        here.SetModeStepList();
        // Also whoever is there already sees that the press was heard.
        map.LookAtHero();
        Assert.True(here.SelectedStepPanel.Showing);
        here.SetModeStepList();

        // A press on the ground closes it, with the mouse as with a finger.
        foreach (var device in new[] { -1, 0 })
        {
            here.NodeSteps[1].Button.Click();
            Assert.True(here.SelectedStepPanel.Showing);
            Assert.Equal("[PREPARE_HEADER]".Localize(), here.SelectedStepPanel.ActionButton1.Label!.Text);
            game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.PointerDown, device, 0, new System.Numerics.Vector2(5, 5)));
            game.Step(() => !here.SelectedStepPanel.Showing, "closing the panel");
            Assert.Equal(QuestMapNodeUI.Mode.StepList, here.DisplayMode);
            game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.PointerUp, device, 0, new System.Numerics.Vector2(5, 5)));
            game.Step(() => !game.Engine.Events.Mouse.IsDown && !game.Engine.Events.Touches.Any(), "letting go");
        }

        map.SendBackButtonEvent();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.False(WorldMapController.Inst.LoadedEnvironment);
        Assert.True(ReferenceHandle.Get<Camera>("BaseCamera")!.Enabled);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheHerosPieceWearsWhatTheHeroWears()
    {
        const int skin = 2;
        var (game, _) = await OpenMapAsync(part: 0, step: 0, skin: skin);
        await using var _ = game;
        game.Step(() => WorldMapController.Inst!.CharacterPin?.CharacterPinObject != null, "the hero's piece");
        Assert.EndsWith($"_{skin:00}", WorldMapController.Inst!.CharacterPin!.LoadingCharacterPinAddress, StringComparison.Ordinal);
    }

    [Fact]
    public async Task WhereTheFirstFightBeginsAtOnceNobodyIsAskedToPrepare()
    {
        var (game, map) = await OpenMapAsync(part: 0, step: 0);
        await using var _ = game;
        game.Step(() => map.NodeUIDictionary.Count > 0 && !map.InputBlocked, "the story");
        var here = map.NodeUIDictionary.Values.Single(node => node.PartIndex == 0);
        here.NodeSteps.Single(step => step.IsCurrentStep).Button.Click();
        var go = here.SelectedStepPanel.ActionButton1;
        Assert.Equal("[FIGHT]".Localize(), go.Label!.Text);
        go.Button!.Click();
        game.Step(() => game.Client.PrimaryRoom is ClientRoom_InstanceStory, "the fight");
    }

    /// <summary>As by a double click on a slow machine.</summary>
    [Fact]
    public async Task WhoCoversTheMapAndComesBackAtOnceSeesItsPlacesAgain()
    {
        var (game, map) = await OpenMapAsync(part: 1, step: 0);
        await using var _ = game;
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Wallet);
        game.WaitForMenu<WalletMenu>(MenuSystem.LayerType.Primary).CloseMenu();
        game.WaitForMenu<StoryMapMenu>(MenuSystem.LayerType.Primary);
        var settled = game.Engine.Clock.Time + 1;
        game.Step(() => game.Engine.Clock.Time > settled, "a second");
        Assert.Equal(1, map.RootCanvasGroup!.Alpha);
    }

    /// <summary>An upright window sees as far as the edge, where the story ends.</summary>
    [Fact]
    public async Task TheTitleCoversNoPlaceWhereTheHeroStands()
    {
        const float title = 0.78f;
        var (game, map) = await OpenMapAsync(part: 7, step: 0, LastChapter);
        await using var _ = game;
        game.Engine.Screen.Resize(720, 1280);
        game.Step(() => WorldMapController.Inst!.CharacterPin?.CharacterPinObject != null, "the hero's piece");
        var here = map.NodeUIDictionary.Values.Single(node => node.PartIndex == 7).TilePosition;
        game.Step(() => map.MapController!.CameraBrain!.OutputCamera!.WorldToViewport(here).Y < title, "the hero's place below the title");
    }

    /// <summary>Something may come to lie over it at any moment, and take the map along.</summary>
    [Fact]
    public async Task AMenuThatIsHiddenAsTheMapComesWaitsForNothing()
    {
        var (game, map) = await OpenMapAsync(part: 1, step: 0);
        await using var _ = game;
        map.Object.SetActive(false);
        map.Object.SetActive(true);
        WorldMapController.RegisterOnWorldMapLoadedEvent(Hide);
        game.Step(() => !map.Object.ActiveSelf, "map");
        WorldMapController.UnregisterOnWorldMapLoadedEvent(Hide);
        Assert.False(map.InputBlocked);

        map.Object.SetActive(true);
        game.Step(() => WorldMapController.Inst is { LoadedEnvironment: true, MapLitter.Count: 8 } && !map.InputBlocked, "the story");

        void Hide(bool wasThere) => map.Object.SetActive(false);
    }

    [Fact]
    public async Task TheMapHasAsManyPixelsAsThePlayerHasChosen()
    {
        var (game, _) = await OpenMapAsync(part: 0, step: 0);
        await using var _ = game;
        game.Step(() => !ReferenceHandle.Get<Camera>("BaseCamera")!.Enabled, "the map alone");
        SettingsUtility.SetResolutionScaleMode(EResolutionScaleMode.Half, saveToUserPreferences: false);
        game.Step(() => DynamicResolution.Scale < 1, "fewer pixels");
        game.Engine.Frame(game.FrameTime);
        var map = game.Engine.Picture.Worlds.Single(world => world.BoardReach > 0).Target!;
        Assert.Equal(game.Engine.Screen.PixelSize / 2, new System.Numerics.Vector2(map.Width, map.Height));
        Assert.Contains(game.Engine.Picture.Interface.Runs, run => run.Style.Texture == map);

        SettingsUtility.SetResolutionScaleMode(EResolutionScaleMode.Native, saveToUserPreferences: false);
        game.Step(() => game.Engine.Picture.Worlds.Single(world => world.BoardReach > 0).Target == null, "all pixels");
        Assert.Empty(game.Errors);
    }

    /// <summary>Each of them brings its own markers.</summary>
    [Fact]
    public async Task OneMapFollowsTheOther()
    {
        var (game, map) = await OpenMapAsync(part: 4, step: 0);
        await using var _ = game;
        map.OpenOtherBattles(BattlesMenu.BattleModes.Skirmish);
        var skirmish = game.WaitForMenu<SkirmishMenu>(MenuSystem.LayerType.Primary);
        game.ReadLesson(Tutorials.Id.Skirmish);
        game.Step(() => WorldMapController.Inst is { LoadedEnvironment: true, MapLitter.Count: 1 }, "the enemy's place on the map");
        skirmish.SendBackButtonEvent();
        Assert.Same(map, game.WaitForMenu<StoryMapMenu>(MenuSystem.LayerType.Primary));
        game.Step(() => WorldMapController.Inst is { LoadedEnvironment: true, MapLitter.Count: 8, CharacterPin: not null },
            "the story on the map");
        Assert.True(ReferenceHandle.Get<Camera>("WorldMapCamera")!.Enabled);

        // A new loadout begins as a copy of what is worn.
        var loadouts = map.HeaderLoadoutItems.LoadoutDropdown;
        var score = map.Summary.GearScores!.HeroGearScoreText;
        Wear(1);
        var armed = score.Text;
        foreach (var side in game.Server!.Sessions.Select(session => session.Member).Append(game.Client.Member).OfType<Member>())
            side.ApplyChangeSet(ChangeSet.Of(0, [side.GetActiveHero()!.GetEquipItemToActiveLoadoutChange(0, EquipSlotType.Weapon)]));
        Assert.NotEqual(armed, score.Text);
        Wear(0);
        Assert.Equal(armed, score.Text);
        Wear(1);
        Assert.NotEqual(armed, score.Text);
        Assert.Empty(game.Errors);

        void Wear(int loadout)
        {
            loadouts.Value = loadout;
            game.Step(() => game.Client.Member!.GetActiveHero()!.ActiveLoadoutIndex == loadout && !map.InputBlocked, "another loadout");
        }
    }

    /// <summary>The server hears of it only when they have come back.</summary>
    [Fact]
    public async Task WhoeverHasLookedAtANewMinionFindsNoMarkForItAtTheWayHome()
    {
        var (game, map) = await OpenMapAsync(part: 1, step: 0);
        await using var _ = game;
        var mark = map.HeroButton.NotificationIcon;
        var before = Read();
        foreach (var side in game.Server!.Sessions.Select(session => session.Member).Append(game.Client.Member).OfType<Member>())
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectAdd("Minion",
            [
                new ChangeIntSet("MinionId", MinionData.BASE_MINION_ID), new ChangeIntSet("Level", 1),
                new ChangeIntSet("Flags", CollectableUtility.FlagTypes.New),
            ]) { ResourceId = 77_000 }));
        map.ButtonOpenInventoryGear();
        var inventory = game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary);
        inventory.BeginSwapDisplayMode(InventoryMenu.DisplayModeType.Minion);
        game.Step(() => inventory is { DisplayMode: InventoryMenu.DisplayModeType.Minion, InputBlocked: false }, "minions");

        game.Distance = 60;
        inventory.CloseMenu();
        Assert.Same(map, game.WaitForMenu<StoryMapMenu>(MenuSystem.LayerType.Primary));
        game.Step(() => Read() == before, "a way home without that news");
        Assert.Empty(game.Errors);

        string Read() => mark.Object.ActiveSelf ? mark.NotificationLabel.Text : "";
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task APartEndsWithItsRewardsOnTheMapAndTheHeroGoesOn(bool inAHurry)
    {
        var (game, map) = await OpenMapAsync(part: 0, step: 2);
        await using var _ = game;
        game.Step(() => WorldMapController.Inst!.CharacterPin?.CharacterPinObject != null, "the hero's piece");
        map.ContinueButton.Click();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is RewardListStoryRewards { IsLoaded: true }, "rewards");
        var rewards = (RewardListStoryRewards)MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu!;
        for (var frame = 0; frame < 30; frame++) game.Step(() => frame >= 0);
        Assert.NotEmpty(rewards.Rewards.Rewards);
        if (inAHurry) game.Step(() => GoOn(rewards), "hurrying on");
        else
        {
            game.Step(() => !rewards.InputBlocked && rewards.RewardCanvasGroup.Alpha == 1, "the rewards");
            Assert.Equal(0, map.RootCanvasGroup!.Alpha);
            rewards.SendBackButtonEvent();
        }
        Assert.Same(map, game.WaitForMenu<StoryMapMenu>(MenuSystem.LayerType.Primary));
        game.Step(() => map.RootCanvasGroup!.Alpha == 1, "the map");
        Assert.Equal("WorldMap", game.Engine.Audio.GetState("MenuScene"));
        Assert.Equal([MapLitterContainer.State.Complete, MapLitterContainer.State.Active], States[..2]);
        Assert.Equal(WorldMapController.GetQuestPartLocatorHash(Chapter, 1), WorldMapController.Inst!.CharacterPin!.CurrentLocatorId);
        Assert.Contains(map.NodeUIDictionary.Values, node => node is { PartIndex: 1, DisplayMode: QuestMapNodeUI.Mode.StepList });
        game.Step(() => WorldMapController.Inst.MapLitter.Values.SelectMany(place => place.DisplayLines)
            .All(light => light.SimulationSpeed == 1), "lights that walk along all roads");
        Assert.Empty(game.Errors);
    }

    /// <summary>What a part gives may make the difference, and no result of a battle tells of it afterwards.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ANewLevelIsCelebratedWithTheRewardsOfAPart(bool inAHurry)
    {
        const int level = 3;
        var (game, map) = await OpenMapAsync(part: 0, step: 2, experience: GameVariables.Inst.GetTotalHeroXPToLevel(level) - 1);
        await using var _ = game;
        map.ContinueButton.Click();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is RewardListStoryRewards { IsLoaded: true }, "rewards");
        var rewards = (RewardListStoryRewards)MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu!;
        if (inAHurry)
        {
            game.Step(() => rewards.ShowTitleTransition is FadeMenuTransition { TargetCanvasController.Alpha: > 0 }, "title");
            rewards.SendBackButtonEvent();
        }
        game.Step(() => rewards.LevelUp.IsPlaying, "the new level");
        Assert.Equal(level.Localize(), rewards.LevelUp.LevelUpNumberLabel.Text);
        game.Step(() => GoOn(rewards), "hurrying on");
        Assert.Same(map, game.WaitForMenu<StoryMapMenu>(MenuSystem.LayerType.Primary));
        Assert.Empty(game.Errors);
    }

    static bool GoOn(RewardListStoryRewards rewards)
    {
        if (rewards.Exists()) rewards.SendBackButtonEvent();
        return !rewards.Exists();
    }
}
