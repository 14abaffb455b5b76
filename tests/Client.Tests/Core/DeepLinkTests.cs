using Ostrevan.Client.Tests.Features.Battles;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Core;

public sealed class DeepLinkTests(ServerContentFixture fixture)
{
    static VyrnMenu? Current => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu;

    [Fact]
    public void TextsThatAreNoLinksAreRefused()
    {
        Assert.Throws<FormatException>(() => DeepLinkUtility.CreateDeepLinkQueryString("menu0=Battles&a=b=c"));
        Assert.Null(DeepLinkUtility.CreateDeepLinkQueryString("menu0=Battles&exitEarly1")["exitEarly1"]);
    }

    /// <summary>With a player who has come far. The last ones are what no link may break.</summary>
    [Theory]
    [InlineData(DeepLinkConstants.Anchor, "PF_Menu_AnchorBase")]
    [InlineData(DeepLinkConstants.Battles, "PF_Menu_Battles")]
    [InlineData("menu0=3", "PF_Menu_Battles")]
    [InlineData(DeepLinkConstants.Challenges, "PF_Menu_Challenges")]
    [InlineData(DeepLinkConstants.Dungeon, "PF_Menu_Dungeon")]
    [InlineData(DeepLinkConstants.Skirmish, "PF_Menu_Skirmish")]
    [InlineData(DeepLinkConstants.InventorySpells, "PF_Menu_Inventory")]
    [InlineData(DeepLinkConstants.HeroSelect, "PF_Menu_SelectHero")]
    [InlineData(DeepLinkConstants.Story, "PF_Menu_StoryMap")]
    [InlineData("menu1=Battles", null)]
    [InlineData("menu0=Battles&menu1=Dungeon&data1=3", null)]
    [InlineData("menu0=99", null)]
    [InlineData("menu0=battles", null)]
    [InlineData("menu0=Battles,Dungeon", null)]
    [InlineData("menu0=+3", null)]
    [InlineData("a=b=c", null)]
    [InlineData("", null)]
    public async Task EachLinkLeadsWhereItSaysOrNowhere(string link, string? address)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var player = new AttentivePlayer(game);
        game.EnterHub();
        player.GoHome();
        var member = game.Client.Member!;
        member.ApplyChangeSet(ChangeSet.Of(0,
        [
            .. ChapterBattleTests.ReachSecondChapter(member),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.BattlesUnlocked),
        ]));
        GameServices.Links.FollowDeepLink(link);
        player.Wait(frames: 5);
        player.Step(() => AttentivePlayer.IsFree && Current!.Object.Source!.Name == (address ?? "PF_Menu_AnchorBase"), link);
        Assert.Equal(address == null ? 1 : 0, player.Read.Count);
        player.GoHome();
    }

    /// <param name="isFromOutside">The platform has started the game with it.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AMenuShowsWhatTheLinkNamesAlsoWhenItWasFollowedBeforeTheLogin(bool isFromOutside)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.WaitForMenu<EngagementMenu>(MenuSystem.LayerType.Primary);
        if (isFromOutside) StructureController.OnDeepLinkReceived(DeepLinkConstants.InventorySpells);
        else GameServices.Links.FollowDeepLink(DeepLinkConstants.InventorySpells);
        game.EnterHub();
        Assert.Equal(InventoryMenu.DisplayModeType.Spell, game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary).DisplayMode);
        Assert.Empty(game.Errors);
    }

    /// <summary>At the title one has to press something first.</summary>
    [Fact]
    public async Task ALinkThatWaitsForASlowLoginSaysSo()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.WaitForMenu<EngagementMenu>(MenuSystem.LayerType.Primary);
        StructureController.OnDeepLinkReceived(DeepLinkConstants.InventorySpells);
        game.CloseTitle();
        game.Step(() => game.Shell.InitialLoadSplashMenu.Exists(), "way into the game");
        game.Distance = int.MaxValue;
        game.Step(() => MessageDialog.ShowingDialog, "word that it waits");
        game.Distance = 1;
        game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary);
        Assert.False(MessageDialog.ShowingDialog);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ALinkThatIsFollowedInABattleLeadsOnAfterIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var battle = BattleOnScreen.BeginStory(game);
        var player = new AttentivePlayer(game);
        GameServices.Links.FollowDeepLink(DeepLinkConstants.Battles);
        GameServices.Links.FollowDeepLink(DeepLinkConstants.InventorySpells);
        player.Wait(frames: 60);
        Assert.Equal((battle.Controller, false), (Current, LoadingScreenUtility.IsAnyLoadingScreenActive));

        battle.PlayToEnd();
        battle.Leave();
        player.Step(() => Current is InventoryMenu { InputBlocked: false, DisplayMode: InventoryMenu.DisplayModeType.Spell }, "the spells");
        Assert.Empty(game.Errors);
    }

    /// <summary>The player follows it on the way home.</summary>
    [Fact]
    public async Task TheLinkFromABattleIsForgottenWithTheNextOne()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var battle = BattleOnScreen.BeginStory(game);
        GameServices.Links.FollowDeepLink(DeepLinkConstants.InventorySpells);
        battle.PlayToEnd();
        battle.ReadOn().ButtonReturnToAnchor();
        game.Step(() => !DeepLinkUtility.HasToWait, "the way home");
        Assert.IsNotType<AnchorBase>(Current);
        GameServices.Links.FollowDeepLink(DeepLinkConstants.HeroSelect);
        var player = new AttentivePlayer(game);
        player.Step(() => Current is SelectHeroMenu { InputBlocked: false }, "the heroes");
        player.GoHome();
        player.Wait(frames: 120);
        Assert.DoesNotContain(player.Seen, static menu => menu is InventoryMenu);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("menu0=Battles&menu1=Events", DeepLinkMenu.Events)]
    [InlineData("menu0=Shop&menu2=Party", DeepLinkMenu.Party)]
    [InlineData("menu0", DeepLinkMenu.None)]
    public void TheLastMenuIsWhereALinkEnds(string link, DeepLinkMenu end) =>
        Assert.Equal(end, DeepLinkUtility.GetTopLevelMenu(DeepLinkUtility.CreateDeepLinkQueryString(link), 0));

    /// <summary>On a day on which an adventure has come again, by a player to whom all is open.</summary>
    [Fact]
    public async Task LinksLeadToTheOneThingThatTheyName()
    {
        using var clock = new LaterClock(new DateTimeOffset(2027, 4, 10, 15, 0, 0, TimeSpan.Zero));
        await using var game = await PlayedGame.StartAsync(fixture);
        var player = new AttentivePlayer(game);
        var id = game.EnterHub().MemberId;
        game.StopClient();
        var old = SeasonDataManager.GetActiveSeason(Utc.GetDate())!.Id - 1;
        var account = SampleAccounts.CreateMember(game.Server!.Content, id);
        account.ApplyChangeSet(ChangeSet.Of(0, new ChangeBitArrayFlagAdd("SeasonPassOwned", old)));
        game.Server.Accounts.Save(account);
        game.StartClient();
        var member = game.EnterHub();
        player.GoHome();
        var room = ((ClientRoom_Anchor)game.Client.PrimaryRoom!).NetRoomInfo!;
        var tourney = room.ActiveTourneys![0];
        game.Server.ChangeOther(id, TourneyProgressResource.Create(
            tourney.TourneyId, tourney.Type, league: 0, startingEnergy: 3, trophiesInitial: 0, member.GetDate()));
        game.Step(() => member.TryGetTourneyProgress(tourney.TourneyId, out _), "place in the tourney");
        var follower = ResourceCache.FollowerRoleHashes.Select(hash => ResourceCache.HashType[hash])
            .First(role => role != Constants.Followers.Citadel && member.FindFollower(role) is { Level: > 0 });
        (string Link, Func<VyrnMenu, bool> IsIt)[] links =
        [
            (DeepLinkConstants.AdventureId(AdventureEventDataManager.GetActiveAdventures(member.GetDate())[0].GetAdventureId()),
                menu => menu is AdventureMapMenu),
            (DeepLinkConstants.Event(room.ActiveLiveEvents![0].EventId), menu => menu is LiveEventMenu),
            (DeepLinkConstants.Tourney(tourney.TourneyId), menu => menu is VersusTourneyMenu),
            (DeepLinkConstants.FollowerDisplay(follower), menu => menu is BuildingMenu),
            (DeepLinkConstants.SeasonBank, menu => menu is SeasonBankMenu),
            (DeepLinkConstants.SeasonId(old), menu => menu is SeasonMenu { IsArchivedSeason: true } season && season.SeasonData.Id == old),
            (DeepLinkConstants.FlashOffer(member.Offers[0].OfferId), menu => menu is FlashOfferMenu),
        ];
        foreach (var (link, isIt) in links)
        {
            GameServices.Links.FollowDeepLink(link);
            player.Wait(frames: 5);
            player.Step(() => AttentivePlayer.IsFree && PlayedGame.Screen is { InputBlocked: false } screen && isIt(screen), link);
            player.GoHome();
        }
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    /// <summary>Lists of what there is to do elsewhere, each left by a link that it offers.</summary>
    [Fact]
    public async Task WhoeverLeavesAListByALinkComesBackToIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var player = new AttentivePlayer(game);
        game.EnterHubAsSample();
        (string List, string Link)[] ways =
        [
            ("PF_Menu_Session", DeepLinkConstants.Challenges),
            (AssetAddressConstants.Menu_QuestPass, DeepLinkConstants.Battles),
            (AssetAddressConstants.Menu_Battles, DeepLinkConstants.KingdomDefenseExitEarly),
        ];
        foreach (var (address, link) in ways)
        {
            player.GoHome();
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, address);
            Settle(address);
            var list = Current!;
            GameServices.Links.FollowDeepLink(link);
            Settle(link);
            Assert.NotSame(list, Current);
            Current!.OnCloseButton();
            Settle($"back from {link}");
            Assert.Same(list, Current);
        }

        // What is part of the way itself is not opened twice.
        GameServices.Links.FollowDeepLink(DeepLinkConstants.Challenges);
        Settle("challenges");
        Assert.Single(MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenus.OfType<BattlesMenu>());

        // The story can't be played from the quest pass.
        GameServices.Links.FollowDeepLink(DeepLinkConstants.QuestPass);
        Settle("quest pass");
        GameServices.Links.FollowDeepLink(DeepLinkConstants.Story);
        Settle("story");
        Assert.IsType<StoryMapMenu>(Current);
        Assert.IsAssignableFrom<IStoryRoom>(StructureController.Inst!.CurrentRoomController!.NetClientRoom);
        Assert.Empty(game.Errors);

        void Settle(string what)
        {
            player.Wait(frames: 5);
            player.Step(() => AttentivePlayer.IsFree, what);
        }
    }

    /// <summary>Rules of menus, whether they are built or not.</summary>
    [Theory]
    [InlineData("menu0=KingdomLanding&menu1=Kingdom&tab1=Defense&exitEarly1", true)]
    [InlineData("menu0=KingdomLanding&menu1=Kingdom&tab1=Defense", false)]
    [InlineData("menu0=Kingdom&exitEarly0", false)]
    [InlineData("menu0=Shop&menu1=ShopItemList&tab1=VIP", true)]
    [InlineData("menu0=Shop&menu1=ShopItemList&tab1=Vip", false)]
    [InlineData("menu0=Tavern&tab0=Followers&data0=", true)]
    [InlineData("menu0=Tavern&tab0=Followers&data0=Nobody", false)]
    [InlineData("menu0=Tavern&tab0=Goals&data0=Nobody", true)]
    [InlineData("menu0=Battles&menu1=Versus&menu2=TourneySummary&data2=5", true)]
    [InlineData("menu0=Battles&menu1=TourneySummary&data1=5", false)]
    [InlineData("menu0=Season&data0=12", true)]
    [InlineData("menu0=HolidayEvent&data0=-1", false)]
    [InlineData("menu0=FlashOffer", false)]
    [InlineData("menu0=Shop&menu2=FlashOffer", true)]
    public void APlayerGoesWhereTheAccountMay(string text, bool isOpen)
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeLongSet("KingdomId", 0)));
        var link = DeepLinkUtility.CreateDeepLinkQueryString(text);
        var mayGo = true;
        var before = DeepLinkMenu.None;
        for (var i = 0; mayGo && DeepLinkPart.Read(link, i, 0) is { } part; i++)
        {
            mayGo = DeepLinkAccess.CanOpen(part, before, link.ContainsKey($"exitEarly{i}"), member, 0);
            before = part.Menu;
        }
        Assert.Equal(isOpen, mayGo);
    }

    /// <summary>Whoever lacks a material is told where it is, and goes there.</summary>
    [Fact]
    public async Task MaterialsAreFound()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Popup, "PF_Menu_MaterialFinder", new MaterialFinderMenu.InitData("ShardWeapon0"));
        var finder = game.WaitForMenu<MaterialFinderMenu>(MenuSystem.LayerType.Popup);
        var places = finder.Entries.Where(entry => entry.Object.ActiveSelf).ToArray();
        Assert.Equal([true, true, true], places.Select(place => place.Button.Interactable));
        Assert.All(places, place => Assert.DoesNotContain('[', place.TitleLabel.Text + place.DescriptionLabel.Text));
        places[1].Button.OnSubmit();
        game.Step(() => Current is InventoryMenu { InputBlocked: false } && !finder.Exists(), "gear");
        Assert.Empty(game.Errors);
    }

    /// <summary>Also where the way leads through other rooms.</summary>
    [Fact]
    public async Task WhoeverLooksForWhatAPieceLacksComesBackToIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var player = new AttentivePlayer(game);
        var weapon = game.EnterHubAsSample().GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon);
        player.GoHome();
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_ItemUpgrade,
            new AnchorCollectableUpgradeMenu<ItemDataProgress>.InitData(new CollectableUpgradeData(weapon, 1, 0, null), null, false));
        var piece = game.WaitForMenu<AnchorItemUpgradeMenu>(MenuSystem.LayerType.Primary);
        (string Material, int Place)[] ways = [("Relic1", 1), ("Relic1", 3), ("Relic3_01", 0)];
        foreach (var (material, place) in ways)
        {
            MenuSystem.BeginPushChildMenu(
                MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_MaterialFinder, new MaterialFinderMenu.InitData(material));
            var finder = game.WaitForMenu<MaterialFinderMenu>(MenuSystem.LayerType.Popup);
            finder.Entries[place].Button.OnSubmit();
            player.Step(() => !finder.Exists() && AttentivePlayer.IsFree && Current != piece, material);
            while (Current != piece && Current is not AnchorBase)
            {
                Current!.OnCloseButton();
                player.Wait(frames: 5);
                player.Step(() => AttentivePlayer.IsFree, "the way back");
            }
            Assert.Same(piece, Current);
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>Every place that the game names has words.</summary>
    [Fact]
    public async Task EveryPlaceOfAMaterialIsTold()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        foreach (var (key, places) in GameVariables.Inst.MaterialFinder.MaterialFinderData)
            for (var place = 0; place < places.Locations.Length; place++)
                Assert.DoesNotContain(
                    '[', LocalizationManager.GetText(LocalizationCodesUtility.GetMaterialFinderLocationName(places.Locations[place]))
                        + places.LocalizeDescription(key, place, key));
    }
}
