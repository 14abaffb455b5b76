using Ostrevan.Adventure;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Client.Tests.Server;
using Tabletop;
using static Ostrevan.Client.HuntNode;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Features.Battles;

public sealed class HuntsMenuTests(ServerContentFixture fixture)
{
    /// <summary>The same on both sides.</summary>
    static void Change(PlayedGame game, Func<Member, ResourceChange> change)
    {
        foreach (var side in new[] { game.Client.Member!, game.Server!.Sessions.Single().Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, change(side)));
    }

    static HuntsMenu OpenHunts(PlayedGame game)
    {
        game.EnterHub();
        Change(game, _ => new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.HuntsUnlocked));
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        BeginOpenMenu(LayerType.Primary, "PF_Menu_Hunts");
        return game.WaitForMenu<HuntsMenu>(LayerType.Primary);
    }

    static HuntsMenu BeginHunt(PlayedGame game)
    {
        var menu = OpenHunts(game);
        menu.HuntsPanel.OnRightHuntSelected();
        game.Step(() => menu is { HuntsMap.HuntNodeList.Count: > 0, InputBlocked: false }, "places");
        return menu;
    }

    static Mode[] Expect(int done, int count) =>
        [.. Enumerable.Range(0, count)
            .Select(place => place < done ? place == count - 1 ? Mode.Chest : Mode.Done : place == done ? Mode.Current : Mode.Locked)];

    [Fact]
    public async Task AHuntIsChosenFollowedOverTheMapAndPaid()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var menu = OpenHunts(game);
        Assert.Equal((true, false), (menu.HuntsPanel.IsShowing, menu.HuntsMap.IsShowing));

        AssertNoneBeginsAtALockedDifficulty();
        var hunt = menu.HuntsPanel.RightTile.Hunt!;
        menu.HuntsPanel.RightTile.Tile.Button!.Click();
        AssertPlaces(done: 0);
        Assert.Equal(hunt.Id, game.Client.Member!.GetActiveHero()!.ActiveHuntProgress!.HuntId);
        menu.HuntsMap.OnAbandonHunt();
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).Button1.Click();
        game.Step(() => menu is { HuntsPanel.IsShowing: true, InputBlocked: false }, "choice again");
        Assert.Empty(menu.HuntsMap.HuntNodeList);

        menu.HuntsPanel.OnRightHuntSelected();
        AssertPlaces(done: 0);
        Change(game, side =>
            new ChangeNavigate(side.GetActiveHero()!.ResourceId, new ChangeNavigate(
                side.GetActiveHero()!.ActiveHuntProgress!.ResourceId, new ChangeIntSet("PartIndex", hunt.Battles!.Length))));
        menu.RefreshData();
        AssertPlaces(hunt.Battles!.Length);
        Assert.Equal((false, true), (menu.HuntsMap.FightButton.Object.ActiveSelf, menu.HuntsMap.CollectButton.Object.ActiveSelf));
        Assert.False(menu.HuntsMap.GearScores.Object.ActiveInHierarchy);
        var tile = new BattleModeTiles(
            game.Client.Member, Client: null, Room: null, BattlesMenu.BattleModes.Story, HeroLevel: 1, HeroGearScore: 100,
            Maps: new Dictionary<int, AdventureData>(), HasUprightPicture: true).Build(BattlesMenu.BattleModes.Hunt)!;
        Assert.Empty(tile.EnemyGearScores);
        var chests = game.Client.Member.Chests.Count;
        menu.HuntsMap.CollectButton.Click();
        game.Step(() => game.Client.Member.Chests.Count > chests, "chest");
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));

        void AssertNoneBeginsAtALockedDifficulty()
        {
            var difficulty = menu.HuntsPanel.DifficultyTile.DifficultyCycle;
            var first = menu.HuntsPanel.DifficultyTile.CurrentDifficulty;
            while (difficulty.Value < GameVariables.Inst.BaseDifficultyCount) difficulty.IncrementValue();
            Assert.False(menu.HuntsPanel.LeftTile.Tile.Interactable || menu.HuntsPanel.RightTile.Tile.Interactable);
            while (difficulty.Value > first) difficulty.DecrementValue();
            Assert.True(menu.HuntsPanel.LeftTile.Tile.Interactable && menu.HuntsPanel.RightTile.Tile.Interactable);
        }

        void AssertPlaces(int done)
        {
            game.Step(() => menu is { HuntsMap: { IsShowing: true, HuntNodeList.Count: > 0 }, InputBlocked: false }, "places");
            var sprites = menu.HuntsMap.HuntNodeList.Select(node => node.CurrentMode);
            Assert.Equal(Expect(done, hunt.Battles!.Length), sprites);
        }
    }

    /// <summary>Also when they have opened in a battle since the player was in the hub.</summary>
    [Fact]
    public async Task TwoHuntsAreOnOffer()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var menu = OpenHunts(game);
        var choice = menu.HuntsPanel;
        Assert.NotEqual(choice.LeftTile.Hunt, choice.RightTile.Hunt);
        game.AssertSameOnServer();

        // In an upright window, too, gear can be changed first.
        game.Engine.Screen.Resize(1080, 1920);
        game.Engine.Frame(1 / 60f);
        Assert.False(choice.Rectangle!.GetWorldArea().Overlaps(menu.Equipment.Rectangle!.GetWorldArea()));
        Assert.Empty(game.Errors);
    }

    /// <summary>Most are behind the story: it goes on faster than they learn.</summary>
    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(10, 10, false)]
    [InlineData(10, 11, true)]
    public async Task WhoeverIsBehindTheStoryOrAnotherHeroReadsThatTheyLearnFaster(int level, int highest, bool isBehind)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var choice = OpenHunts(game).HuntsPanel;
        Change(game, side => new ChangeNavigate(side.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", level), new ChangeNavigate(
            side.GetActiveHero()!.StoryQuestProgress!.ResourceId, new ChangeIntSet("ProgressFlags", QuestData.GetProgressFlags(3, 0)))));
        Change(game, _ => new ChangeIntSet("HighestHeroLevel", highest));
        choice.RefreshData();
        Assert.Equal((isBehind, !isBehind), (choice.HasBonusText.Object.ActiveSelf, choice.NoBonusText.Object.ActiveSelf));
    }

    /// <summary>Both screens show the same map, which one of them leaves while the other enters.</summary>
    [Fact]
    public async Task AHuntIsMarkedAlsoWhenOneComesFromTheStory()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Change(game, _ => new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.HuntsUnlocked));
        Change(game, side => new ChangeNavigate(side.GetActiveHero()!.ResourceId, new ChangeObjectAdd(
            "HuntProgress", [new ChangeIntSet("HuntId", 1), new ChangeIntSet("Level", 1), new ChangeIntSet("PartIndex", 1)])));
        game.WaitForMenu<AnchorBase>(LayerType.Primary).Send(MenuMessages.ShowStoryMap);
        game.WaitForMenu<StoryMapMenu>(LayerType.Primary);
        BeginOpenMenu(LayerType.Primary, "PF_Menu_Hunts");
        var map = game.WaitForMenu<HuntsMenu>(LayerType.Primary).HuntsMap;
        game.Step(() => map.HuntNodeList.Count > 0 && WorldMapController.Inst is { IsLoadingEnvironment: false, LoadedEnvironment: true },
            "places");
        var soon = Engine.Current.Clock.Frame + 60;
        game.Step(() => Engine.Current.Clock.Frame > soon, "a calm map");
        Assert.Equal(map.HuntNodeList.Count, map.LitterList.Count(marker => marker.Exists() && marker.Object.ActiveInHierarchy));
        var prey = WorldMapController.Inst!.CharacterPin!.Transform.Position;
        Assert.Same(map.LitterList[1], map.LitterList.MinBy(marker => (marker.Transform.Position - prey).Length()));
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    [Fact]
    public async Task TheListOfBattlesTellsHowHardAHuntIsAsItsMapDoes()
    {
        const int levelOfBeginning = 20;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Change(game, _ => new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.HuntsUnlocked));
        Change(game, side => new ChangeNavigate(
            side.GetActiveHero()!.ResourceId, HuntProgressResource.Create(1, levelOfBeginning, difficultyIndex: 0)));
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        BeginOpenMenu(LayerType.Primary, "PF_Menu_Battles");
        var tile = game.WaitForMenu<BattlesMenu>(LayerType.Primary).BuildMetroTileConfig(BattlesMenu.BattleModes.Hunt)!;
        BeginOpenMenu(LayerType.Primary, "PF_Menu_Hunts");
        var map = game.WaitForMenu<HuntsMenu>(LayerType.Primary).HuntsMap;
        Assert.Equal([map.GearScores.EnemyGearScore.Enemies], tile.EnemyGearScores);
        Assert.Empty(game.Errors);
    }

    /// <summary>Also by those who have the place in sight already.</summary>
    [Fact]
    public async Task WhoeverPressesThePictureOfAHuntMeetsThePreyAndAtLastGetsTheChest()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var menu = BeginHunt(game);
        var hunt = game.Client.Member!.GetActiveHero()!.ActiveHuntProgress!;
        menu.HuntsMap.MainTile.Button!.Click();
        var sheet = game.WaitForMenu<CharacterPreviewDetailedMenu>(LayerType.Popup);
        var prey = LocalizationCodesUtility.GetCharacterName(hunt.GetBattleData()!.GetLastEnemyId()).Localize();
        Assert.Contains(prey, sheet.TitleText.Text, StringComparison.Ordinal);
        Close(sheet);
        // Its sign on the map looks as if it could be pressed, too.
        var end = game.Engine.Clock.Frame + 120;
        game.Step(() => game.Engine.Clock.Frame > end, "a calm map");
        var sign = menu.HuntsMap.HuntNodeList.Find(node => node.CurrentMode == Mode.Current)!.BackingImage.Image!;
        foreach (var kind in new[] { DeviceEventKind.PointerMove, DeviceEventKind.PointerDown, DeviceEventKind.PointerUp })
            Pointer.Post(game.Engine, kind, sign.Rectangle!.GetWorldArea().Center);
        Close(game.WaitForMenu<CharacterPreviewDetailedMenu>(LayerType.Popup));

        Change(game, side => new ChangeNavigate(side.GetActiveHero()!.ResourceId, new ChangeNavigate(
            side.GetActiveHero()!.ActiveHuntProgress!.ResourceId, new ChangeIntSet("PartIndex", 9))));
        menu.RefreshData();
        menu.HuntsMap.MainTile.Button.Click();
        game.WaitForMenu<ChestActionSingleMenu>(LayerType.Primary);
        Assert.Empty(game.Errors);

        void Close(VyrnMenu shown)
        {
            shown.CloseMenu();
            game.Step(() => Get(LayerType.Popup)!.CurrentMenu == null && !menu.InputBlocked, "the hunt again");
        }
    }

    [Fact]
    public async Task AHuntTellsTheLevelOfWhoeverComesLast()
    {
        const int hardest = 2;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Change(game, _ => new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.HuntsUnlocked));
        Change(game, side => new ChangeNavigate(
            side.GetActiveHero()!.ResourceId, HuntProgressResource.Create(1, GameVariables.Inst.MaxHeroLevel, hardest)));
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        BeginOpenMenu(LayerType.Primary, "PF_Menu_Hunts");
        var map = game.WaitForMenu<HuntsMenu>(LayerType.Primary).HuntsMap;
        var told = map.MainTile.SubTitleText!.Text;
        map.OnFightClicked();
        game.Step(() => game.Client.PrimaryRoom is ClientRoom_Instance, "the fight");
        var last = game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host.Instance.PuzzleCharacters.Last(
            fighter => !fighter.IsPlayer);
        Assert.Equal("[LV_N]".Localize(last.CharacterProgress!.Level), told);
    }

    [Fact]
    public async Task WhoeverTurnsTheWindowStillSeesWhereTheHuntGoesOn()
    {
        const float margin = 100;
        await using var game = await PlayedGame.StartAsync(fixture);
        var menu = BeginHunt(game);
        WaitForCalmMap();
        game.Engine.Screen.Resize(1080, 1920);
        WaitForCalmMap();
        var prey = menu.HuntsMap.HuntNodeList.Find(node => node.CurrentMode == Mode.Current)!.Rectangle!.GetWorldArea().Center;
        var middle = game.Engine.Screen.SafeArea.Center.X;
        Assert.InRange(prey.X, middle - margin, middle + margin);
        // Whoever is hunted is not cut off in the picture either.
        var tile = menu.HuntsMap.MainTile;
        Assert.InRange(tile.BackgroundImage!.Image!.Rectangle!.Height / tile.Rectangle!.Height, 0, 1.2f);
        Assert.Empty(game.Errors);

        void WaitForCalmMap()
        {
            var end = game.Engine.Clock.Frame + 120;
            game.Step(() => game.Engine.Clock.Frame > end, "a calm map");
        }
    }

    /// <summary>Not every fight of a hunt is where its chapter is told.</summary>
    [Fact]
    public async Task OnTheWayToAFightAndBackOneSeesWhereItIs()
    {
        const int atTheEdge = 6;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Change(game, _ => new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.HuntsUnlocked));
        Change(game, _ => new ChangeBitArrayFlagAdd(ResourceCache.CompletedTutorialsFieldName, (int)Tutorials.Id.FirstLoss));
        Change(game, side => new ChangeNavigate(side.GetActiveHero()!.ResourceId, HuntProgressResource.Create(atTheEdge, 1, 0)));
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        BeginOpenMenu(LayerType.Primary, "PF_Menu_Hunts");
        var map = game.WaitForMenu<HuntsMenu>(LayerType.Primary).HuntsMap;
        game.Step(() => LoadingScreenUtility.ActiveLoadingMenu == null, "the map in view");
        map.FightButton.Click();
        var way = FindWay();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        var there = AssetAddressUtility.EnvironmentRenders(battle.Controller.GetCurrentBattleData!.EnvironmentId);
        Assert.True(way.IsSetAddress(there));
        battle.Step(() => battle.IsOnTurn, "turn");
        battle.Controller.Retreat();
        Assert.True(FindWay().IsSetAddress(there));

        TWImage FindWay()
        {
            TWImage? picture = null;
            game.Step(() => (picture = (LoadingScreenUtility.ActiveLoadingMenu as LoadingMenu)?.BackgroundImage) != null, "way");
            return picture!;
        }
    }

    [Fact]
    public async Task TheNextFightOfAHuntIsOnePressAwayAndLeadsBackToIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Change(game, _ => new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.HuntsUnlocked));
        Change(game, side => new ChangeNavigate(side.GetActiveHero()!.ResourceId, HuntProgressResource.Create(1, 1, 0)));
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        BeginOpenMenu(LayerType.Primary, "PF_Menu_Hunts");
        // The hub consoles whoever loses for the first time.
        Change(game, _ => new ChangeBitArrayFlagAdd(ResourceCache.CompletedTutorialsFieldName, (int)Tutorials.Id.FirstLoss));
        game.WaitForMenu<HuntsMenu>(LayerType.Primary).HuntsMap.FightButton.Click();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.Reopen();
        battle.Step(() => battle.IsOnTurn, "turn");
        battle.Controller.Retreat();
        Assert.True(game.WaitForMenu<HuntsMenu>(LayerType.Primary).HuntsMap.IsShowing);
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }
}
