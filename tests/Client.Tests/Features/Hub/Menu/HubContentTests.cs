using Ostrevan.Client.Tests.Monkey;
using Ostrevan.Client.Tests.Net;
using Tabletop;
using static Ostrevan.Client.BattlesMenu;

namespace Ostrevan.Client.Tests.Features.Hub.Menu;

public sealed class HubContentTests(ServerContentFixture fixture)
{
    static ChangeBitArrayFlagRemove Without(AccountFlag flag) => new("AccountFlags", (int)flag);

    static IEnumerable<string> TextsOf(SceneObject root) => root.GetComponentsInChildren<Label>().Select(label => label.Text);

    [Fact]
    public void WithoutNavigationOnlyWhatIsTheHeroesOwnIsShown()
    {
        using var hub = new HubBench(fixture, _ => Without(AccountFlag.DisplayNavigationBar));
        Assert.Equal((0, 0), (hub.Menu.AnchorBarCanvasGroup.Alpha, hub.Menu.SideBarCanvasGroup.Alpha));
        Assert.Empty(hub.Menu.TimedEventsList.Events);
        Assert.True(hub.Menu.SeasonEvent.Object.ActiveSelf);
        Assert.NotEmpty(hub.Menu.AnchorGearButton.GearScoreText.Text);
        Assert.Equal(3, hub.Menu.OwnedChestList.ChestResources.Count);
    }

    [Theory]
    [InlineData(AccountFlag.AutoPlayUnlocked)]
    [InlineData(AccountFlag.RestrictedTourneyUnlocked)]
    public void TheWayIntoTheStoryTellsWhatTheNextLevelsOpen(AccountFlag next)
    {
        using var hub = new HubBench(fixture, _ => Without(next));
        var level = GameVariables.Inst.Features.GetAccountFlagLevelUnlock(next);
        hub.Change(new ChangeIntSet("HighestHeroLevel", level - 1));
        hub.Enter();
        var feature = LocalizationManager.GetText(LocalizationCodesUtility.LevelUpFeatureUnlocked(next));
        Assert.Equal(LocalizationManager.GetText("[LEVEL_N_OPENS]", level, feature), hub.Menu.FavouriteBattleButton.FullText.Text);
    }

    [Fact]
    public void TheSeasonIsShownUntilItsEnd()
    {
        using var hub = new HubBench(fixture, offer: room => room.ActiveSeasonEndDate = HubBench.Now + 1000);
        Assert.True(hub.Menu.SeasonEvent.Object.ActiveSelf);
        hub.Member.ClientClockOffset = 1001;
        hub.Menu.RefreshSeasonEvent();
        Assert.False(hub.Menu.SeasonEvent.Object.ActiveSelf);
    }

    /// <summary>The calendar has opened the chapter after it, too.</summary>
    [Fact]
    public void TheSeasonIsAboutTheChapterThatThePlayerIsIn()
    {
        var id = -1;
        using var hub = new HubBench(fixture, offer: room => id = room.ActiveSeasonId);
        var season = DataManager<SeasonData>.Get(id)!;
        var own = hub.Member.GetSeasonQuestProgress(id)!.QuestId;
        Assert.NotEqual(season.ChapterQuestUnlockDates![season.GetHighestChapterIndexUnlocked(hub.Member.GetDate())].Data, own);
        Assert.Equal(LocalizationCodesUtility.QuestChapterName(own).Localize(), hub.Menu.SeasonEvent.AboutLabel.Text);
    }

    /// <summary>"Battles" and "Today" say so, too.</summary>
    [Fact]
    public void WhoHasHeardTheSeasonsStoryComesToItsFirstChapterOnceMore()
    {
        var id = -1;
        using var hub = new HubBench(fixture, offer: room => id = room.ActiveSeasonId);
        var season = DataManager<SeasonData>.Get(id)!;
        var chapters = season.ChapterQuestUnlockDates!;
        QuestData.CalculateQuestIdFromValues(chapterIndex: 3, partIndex: 99, stepIndex: 0, out _, out var end);
        hub.Change(new ChangeNavigate(hub.Member.GetSeasonQuestProgress(id)!.ResourceId,
            new ChangeIntSet("QuestId", chapters[^1].Data), new ChangeIntSet("ProgressFlags", end)));
        foreach (var (wait, chapter) in new[] { (-60, chapters[^1]), (60, chapters[0]) })
        {
            hub.Member.SetClientClockOffset(season.GetNextDifficultyUnlock(0)!.Date + wait);
            hub.Menu.RefreshSeasonEvent();
            Assert.Equal(LocalizationCodesUtility.QuestChapterName(chapter.Data).Localize(), hub.Menu.SeasonEvent.AboutLabel.Text);
        }
    }

    /// <summary>What was bought comes up over the hub, which is not entered anew after that.</summary>
    [Fact]
    public void GearIsMarkedAsNewForAsLongAsItIsThere()
    {
        const long id = 900_000;
        using var hub = new HubBench(fixture);
        var mark = hub.Menu.AnchorGearButton.NotificationIcon!.NotificationLabel;
        var before = mark.Text;
        hub.Change(new ChangeObjectAdd("Item",
            [new ChangeIntSet("ItemId", ItemData.BASE_ITEM_ID + 1), new ChangeIntSet("Flags", CollectableUtility.FlagTypes.New)])
            { ResourceId = id });
        Assert.NotEqual(before, mark.Text);
        hub.Change(new ChangeObjectRemove(id));
        Assert.Equal(before, mark.Text);
    }

    /// <summary>Battles, bounties, kingdoms, seasons and the shop stand in rooms of their own, for which it takes a server.</summary>
    [Theory]
    [InlineData("PF_Menu_Session")]
    [InlineData("Inventory/PF_Menu_Inventory")]
    public void AWayLeadsToItsScreen(string screen)
    {
        using var hub = new HubBench(
            fixture, member => new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.DailyHolidayGiveawaySeen));
        var tile = (screen switch
        {
            "PF_Menu_Session" => hub.Menu.SideBarCanvasGroup.Object,
            _ => hub.Menu.AnchorGearButton.Object,
        }).GetComponentInChildren<HubTile>()!;
        tile.Button.Click();
        hub.Frames(200);
        Assert.Equal(Path.GetFileName(screen), MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu?.Object.Source?.Name);
    }

    [Theory]
    [InlineData(BattleModes.Story, "Part 4 / 8")]
    [InlineData(BattleModes.Season, "Part 3 / 3")]
    [InlineData(BattleModes.Hunt, "Part 2 / 3")]
    [InlineData(BattleModes.Versus, "")]
    [InlineData(BattleModes.Challenges, "2 / 5 done")]
    [InlineData(BattleModes.Events, "0 / 10 done")]
    [InlineData(BattleModes.Skirmish, "")]
    [InlineData(BattleModes.Dungeon, "")]
    [InlineData(BattleModes.Party, "")]
    [InlineData(BattleModes.KingdomDefense, "")]
    [InlineData(BattleModes.Archive, "")]
    [InlineData(BattleModes.Adventure, "")]
    public void EveryFavouriteHasItsTextsAndPictures(BattleModes mode, string progress)
    {
        using var hub = new HubBench(fixture, member => Prefer(member, mode));
        var favourite = hub.Menu.FavouriteBattleButton;
        Assert.True(favourite.Button.Interactable);
        Assert.DoesNotContain(TextsOf(hub.Menu.Object), text => text.Contains("[", StringComparison.Ordinal));
        Assert.Equal(progress, favourite.ProgressBar.Object.ActiveSelf ? favourite.ProgressBar.TextValue!.Text : "");
        Assert.Empty(hub.Engine.Assets.Missing);
        Assert.Null(hub.Dialog);
    }

    /// <summary>Only tourneys pay in it, and the first one opens after the first quick duel.</summary>
    [Theory]
    [InlineData(true, "[NEW_TOURNEY]")]
    [InlineData(false, "[QUICK_BATTLE_AVAILABLE]")]
    public void NobodyIsPromisedHonourForQuickDuels(bool hasFought, string offer)
    {
        var tourney = new PvPTourneyData { TourneyId = 7, EndDate = HubBench.Now + TimeUtility.SECONDS_IN_DAY };
        using var hub = new HubBench(fixture, member => Prefer(member, BattleModes.Versus), room => room.ActiveTourneys = [tourney]);
        hub.Change(hasFought ? new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.VersusBattleFought)
            : Without(AccountFlag.VersusBattleFought));
        hub.Enter();
        Assert.Equal(offer.Localize(), hub.Menu.FavouriteBattleButton.ExtraText.Text);
    }

    /// <summary>A number alone could count anything.</summary>
    [Theory]
    [InlineData(0, "0 Ancient Coins")]
    [InlineData(1, "1 Ancient Coin")]
    public void WhoLikesOldSeasonsBestReadsWhichCoinsAreCounted(int coins, string purse)
    {
        using var hub = new HubBench(fixture, member => Prefer(member, BattleModes.Archive));
        hub.Change(new ChangeIntSet("AncientCoin", coins));
        hub.Enter();
        Assert.Equal(purse, hub.Menu.FavouriteBattleButton.ResourceCountText.Text);
    }

    [Fact]
    public void AHuntThatOnlyWaitsForItsChestIsDone()
    {
        using var hub = new HubBench(fixture, member => Prefer(member, BattleModes.Hunt));
        var hunt = hub.Member.GetActiveHero()!.ActiveHuntProgress!;
        hub.Change(new ChangeNavigate(
            hub.Member.GetActiveHero()!.ResourceId, new ChangeNavigate(hunt.ResourceId, new ChangeIntSet("PartIndex", 3))));
        hub.Enter();
        Assert.Equal("3 / 3 done", hub.Menu.FavouriteBattleButton.ProgressBar.TextValue!.Text);
    }

    /// <summary>"0 / 10" alone could as well be what is left.</summary>
    [Fact]
    public void WhatIsToDoTodayCountsAsTheFavouritesDo()
    {
        using var hub = new HubBench(fixture);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_Session");
        hub.Frames(60);
        var menu = Assert.IsType<SessionMenu>(MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu);
        menu.ToggleOnTab((int)SessionMenu.TabType.Dailies);
        hub.Frames(30);
        var rows = Assert.IsType<SessionMenuTabPanelDailies>(menu.ActivePanel).Scroller.ActiveCells.Cast<DailiesTaskCellView>();
        Assert.Contains("0 / 10 done", rows.Select(row => row.ProgressBar.TextValue!.Text));
    }

    /// <summary>The end of the story is no grey button, and leads to nothing that is done for today.</summary>
    [Theory]
    [InlineData(true, 2, BattleModes.Season)]
    [InlineData(false, 2, BattleModes.KingdomDefense)]
    [InlineData(false, 0, BattleModes.Hunt)]
    public void WhoHasHeardTheWholeStoryIsLedOn(bool hasSeason, int defenseFights, BattleModes next)
    {
        using var hub = new HubBench(fixture, EndStory, room =>
        {
            room.ActiveSeasonId = hasSeason ? room.ActiveSeasonId : -1;
            room.ActiveKingdomDefenseBossId = GameVariables.Inst.KingdomDefenseBossCharacterIds[0];
            room.ActiveKingdomDefenseEndDate = HubBench.Now + 1000;
            room.ActiveKingdomDefenseEnergy = defenseFights;
        });
        var favourite = hub.Menu.FavouriteBattleButton;
        Assert.Equal((next, true), (favourite.FavouriteBattleMode, favourite.Button.Interactable));
    }

    [Theory]
    [InlineData(0, "[JOIN_A_KINGDOM]")]
    [InlineData(1, "[KINGDOMDEFENSE_HEADER]")]
    public void OnlyWhoHasAKingdomIsAskedToDefendIt(long kingdom, string text)
    {
        using var hub = new HubBench(fixture, member => Prefer(member, BattleModes.KingdomDefense));
        hub.Change(new ChangeLongSet("KingdomId", kingdom));
        hub.Enter();
        Assert.Equal(text.Localize(), hub.Menu.FavouriteBattleButton.ButtonText.Text);
    }

    [Fact]
    public void WhoIsSentOutOfTheirKingdomWhileAtHomeIsAskedToJoinOneAtOnce()
    {
        using var hub = new HubBench(fixture, member => Prefer(member, BattleModes.KingdomDefense));
        hub.Change(new ChangeLongSet("KingdomId", 0));
        hub.Frames(2);
        Assert.Equal("[JOIN_A_KINGDOM]".Localize(), hub.Menu.FavouriteBattleButton.ButtonText.Text);
    }

    static ChangeNavigate EndStory(Member member)
    {
        QuestData.CalculateQuestIdFromValues(chapterIndex: 3, partIndex: 99, stepIndex: 0, out var quest, out var flags);
        var hero = member.GetActiveHero()!;
        return new(hero.ResourceId, new ChangeIntSet("FavouriteBattleMode", (int)BattleModes.Story),
            new ChangeNavigate(
                hero.StoryQuestProgress!.ResourceId, new ChangeIntSet("QuestId", quest), new ChangeIntSet("ProgressFlags", flags)));
    }

    [Fact]
    public void AClosedFavouriteTellsWhenItOpens()
    {
        using var hub = new HubBench(fixture, member => Prefer(member, BattleModes.Hunt));
        hub.Change(Without(AccountFlag.HuntsUnlocked));
        hub.Enter();
        Assert.False(hub.Menu.FavouriteBattleButton.Button.Interactable);
        Assert.Equal(LocalizationManager.GetText("[UNLOCKED_AT_LV_N]", 7), hub.Menu.FavouriteBattleButton.FullText.Text);
    }

    [Fact]
    public void EveryHuntOnOfferHasItsPictureAndNoRingStaysEmpty()
    {
        using var hub = new HubBench(fixture, member => Prefer(member, BattleModes.Hunt));
        hub.Member.GetActiveHero()!.ActiveHuntProgress = null;
        hub.Enter();
        var rings = hub.Menu.FavouriteBattleButton.MultipleIcons.Where(icon => icon.Object.ActiveInHierarchy).ToArray();
        Assert.Equal(hub.Member.GetAllHuntChoiceIds().Length, rings.Length);
        Assert.All(rings, ring => Assert.True(ring.Image!.Object.ActiveSelf));
    }

    [Fact]
    public void ACompletedTaskOfTheQuestPassRenewsTheMarksOfTheTabs()
    {
        var server = new FakeServer(fixture);
        server.Join<ClientRoom_Anchor>(RoomType.Anchor, refresh: Blob.Of(new AnchorRoomInfo()));
        using var hub = new HubBench(fixture);
        hub.Menu.TavernButton.SetNotificationData(true, 98);
        List<NotificationRequest> notices = [];
        ClientRoom.OnNotificationRequest += notices.Add;
        server.Push(Requests.TasksDone.Name, Blob.Of(false, new[] { "QuestPass_Any" }));
        ClientRoom.OnNotificationRequest -= notices.Add;
        Assert.NotEqual("98", hub.Menu.TavernButton.Notification!.NotificationLabel.Text);
    }

    /// <summary>It covered the last letters in half of the languages.</summary>
    [Fact]
    public void TheMarkOfWhatCanBeCollectedLeavesTheLineBelowTheNameFree()
    {
        using var hub = new HubBench(fixture);
        var tavern = hub.Menu.TavernButton;
        var mark = (RectTransform)tavern.CollectionNotifcationGroup!.Transform;
        var line = (RectTransform)tavern.GetComponent<HubTile>()!.About.Transform;
        Assert.InRange(mark.GetWorldArea().Y, line.GetWorldArea().Top, float.MaxValue);
    }

    [Fact]
    public void WhatIsReadyInTheCitadelWhileThePlayerStaysIsMarked()
    {
        using var clock = new FrameClock(Utc.Clock.GetUtcNow());
        using var hub = new HubBench(fixture);
        var date = hub.Member.GetDate();
        foreach (var building in hub.Member.FollowerRetinue.Where(building => GameVariables.IsFollowerHarvester(building)))
            hub.Change(new ChangeNavigate(building.ResourceId, new ChangeLongSet("CollectDate", date)));
        foreach (var mission in hub.Member.MinionMissions.Where(mission => mission.Timer != null))
            hub.Change(new ChangeNavigate(
                mission.ResourceId, new ChangeNavigate(mission.Timer!.ResourceId, new ChangeLongSet("EndDate", date + 5))));
        hub.Enter();
        var mark = hub.Menu.TavernButton.CollectionNotifcationGroup!;
        Assert.False(mark.ActiveSelf);
        clock.Advance(6);
        hub.Frames(200);
        Assert.True(mark.ActiveSelf);
    }

    static ChangeNavigate Prefer(Member member, BattleModes mode) =>
        new(member.GetActiveHero()!.ResourceId, new ChangeIntSet("FavouriteBattleMode", (int)mode));
}
