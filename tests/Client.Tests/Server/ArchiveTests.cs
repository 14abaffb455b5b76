using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The way back to a season that has ended: bought once, and turned back to its first chapter.</summary>
public sealed class ArchiveTests(ServerContentFixture fixture)
{
    const int Price = 300;

    [Fact]
    public async Task AnOldSeasonIsBoughtEnteredAndPlayedAgain()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        member.ApplyChangeSet(ChangeSet.Of(
            // No week in which it is open to all.
            0, new ChangeIntSet("DateOffset", (int)(SeasonDataManager.Get(2)!.StartDate + 15 * 86400 + PlayedGame.Noon - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked), new ChangeIntSet("Crown", Price)));
        game.Server!.Accounts.Save(member);
        game.StartClient();
        member = game.EnterHub();
        game.FrameTime = 1 / 20f;
        game.WaitForHub();

        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_Menu_ArchiveLanding");
        var archive = game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal([0, 1], archive.Seasons.Items.Select(season => season.Id));
        var season = archive.Seasons.Items[^1];
        archive.OnArchiveItemClicked(season.Id);
        var offer = game.WaitForMenu<ArchivePurchaseConfirmationMenu>(MenuSystem.LayerType.Primary);
        Assert.False(offer.ArchiveItem.ArchiveMetroTile.Interactable);
        offer.OnPurchaseEvent();
        game.ConfirmPrice(Price);
        game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary);
        Assert.True(member.HasPurchasedSeasonPassForSeasonId(season.Id));

        archive.OnArchiveItemClicked(season.Id);
        var menu = game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary);
        Assert.True(menu.IsArchivedSeason);
        var page = (SeasonMenuTabPanelStoryQuest)menu.ActivePanel!;
        Assert.False(page.ReplayButton.Object.ActiveSelf);
        foreach (var side in new[] { member, game.Server.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(menu.Quest!.ResourceId, new ChangeIntSet("ChapterHighestUnlocked", 2))));
        page.RefreshData();
        Assert.True(page.ReplayButton.Object.ActiveSelf);
        page.ButtonReplayChapter();
        game.WaitForMenu<ArchiveChapterReplayMenu>(MenuSystem.LayerType.Popup).ButtonSelectChapter(0);
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null && !menu.InputBlocked, "first chapter");
        Assert.Equal((season.ChapterQuestUnlockDates![0].Data, QuestData.InvalidProgress), (menu.Quest!.QuestId, menu.Quest.ProgressFlags));

        // The season's own money is paid in coins then, besides those that there are anyway.
        var coins = menu.SeasonRoomInfo!.StoryQuestRewards!.OfType<ChangeIntAdd>().Where(reward => reward.ResourceType == "Coin").ToArray();
        Assert.Equal(2, coins.Length);
        Assert.Contains(
            RewardUtility.GetDisplayResourceRewards(new ChangeIntAdd("Coin", coins.Sum(reward => reward.Value)), iconFirst: true),
            page.StoryBattleDetails.Rewards.Text);
        Assert.Empty(game.Errors);
    }

    /// <summary>Whoever owns both runs keeps both. The story that runs once more is not for sale.</summary>
    [Fact]
    public async Task ASeasonThatHasRunTwiceIsSoldOnce()
    {
        const int FirstRun = 1, Running = 2, SecondRun = 5;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var member = game.ReturnWith(
            new ChangeIntSet("DateOffset", (int)(SeasonDataManager.Get(SecondRun)!.EndDate + 15 * 86400 + PlayedGame.Noon - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked));
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_Menu_ArchiveLanding");
        var archive = game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal([0, 3, 4, SecondRun], ListSeasons());
        Own(FirstRun);
        Assert.Equal([0, FirstRun, 3, 4], ListSeasons());
        Own(SecondRun);
        Assert.Equal([0, FirstRun, 3, 4, SecondRun], ListSeasons());
        Own(Running);
        Assert.Equal([0, FirstRun, Running, 3, 4, SecondRun], ListSeasons());
        var open = EventIdDataManager.Inst!.SortedData[EventIdDataManager.ARCHIVE_GROUP]
            .Last(season => season is { FreeAccess: true, EventId: > 0 });
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", (int)(open.StartDate + 1 - Utc.GetDate()))));
        Assert.Equal(open.EventId, ListSeasons().First());
        Assert.Empty(game.Errors);

        void Own(int season) => member.ApplyChangeSet(ChangeSet.Of(0, new ChangeBitArrayFlagAdd(ResourceCache.SeasonPassOwned, season)));

        IEnumerable<int> ListSeasons()
        {
            archive.RefreshData();
            return archive.Seasons.Items.Select(season => season.Id);
        }
    }

    /// <summary>Nobody has to buy a story that opens to all tomorrow, whichever of its runs does.</summary>
    [Fact]
    public async Task AStoryThatIsSoldTellsThatItOpensSoon()
    {
        const int FirstRun = 1, SecondRun = 5;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var open = EventIdDataManager.Inst!.SortedData[EventIdDataManager.ARCHIVE_GROUP].First(season =>
            season is { FreeAccess: true, EventId: FirstRun } && season.StartDate > SeasonDataManager.Get(SecondRun)!.EndDate);
        game.ReturnWith(new ChangeIntSet("DateOffset", (int)(open.StartDate - 86400 + PlayedGame.Noon - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked));
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_Menu_ArchiveLanding");
        var archive = game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary);
        // The last row of the list, brought into sight.
        archive.Seasons.Items = [archive.Seasons.Items.Single(season => season.Id == SecondRun)];
        game.Step(() => archive.Seasons.View.ActiveCells.Any(), "the story");
        var tile = ((ArchiveItemDisplay)archive.Seasons.View.ActiveCells.First()).ArchiveMetroTile.Object;
        var texts = tile.GetComponentsInChildren<Label>().Select(label => label.Text).ToList();
        var time = texts.FindIndex(text => text.StartsWith("[BEGINS_IN_N]".Localize(""), StringComparison.Ordinal));
        // After a time alone, the season itself would seem to begin.
        Assert.InRange(texts.IndexOf("[FREE_ACCESS]".Localize()), 0, time);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AStoryThatOpensToAllIsNoLongerSold()
    {
        const int SecondRun = 5;
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var open = EventIdDataManager.Inst!.SortedData[EventIdDataManager.ARCHIVE_GROUP].First(season =>
            season is { FreeAccess: true, EventId: 1 } && season.StartDate > SeasonDataManager.Get(SecondRun)!.EndDate);
        game.ReturnWith(new ChangeIntSet("DateOffset", (int)(open.StartDate - 3600 - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked));
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_Menu_ArchiveLanding");
        var archive = game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary);
        Assert.Contains(archive.Seasons.Items, season => season.Id == SecondRun);
        clock.Lead += TimeSpan.FromSeconds(3600);
        game.Step(() => archive.Seasons.Items[0].Id == open.EventId, "the open story");
        Assert.DoesNotContain(archive.Seasons.Items, season => season.Id == SecondRun);

        clock.Lead += TimeSpan.FromSeconds(open.EndDate - open.StartDate);
        game.Step(() => archive.Seasons.Items.Any(season => season.Id == SecondRun), "the end of it");
        Assert.Empty(game.Errors);
    }

    /// <summary>Nobody pays for the story that has begun again meanwhile.</summary>
    [Fact]
    public async Task WhatTheArchiveSellsChangesWithTheSeason()
    {
        const int Ending = 5, FirstRunOfNext = 2;
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(new ChangeIntSet("DateOffset", (int)(SeasonDataManager.Get(Ending)!.EndDate - 3600 - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked));
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_Menu_ArchiveLanding");
        var archive = game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary);
        Assert.Contains(archive.Seasons.Items, season => season.Id == FirstRunOfNext);
        clock.Lead += TimeSpan.FromSeconds(3600);
        game.Step(() => archive.Seasons.Items.Any(season => season.Id == Ending), "the season that has ended");
        Assert.DoesNotContain(archive.Seasons.Items, season => season.Id == FirstRunOfNext);
        Assert.Empty(game.Errors);
    }

    /// <summary>The next season ends while the player thinks about it: now it costs gems, of which there are plenty.</summary>
    [Fact]
    public async Task ANewPriceIsReadBeforeItIsPaid()
    {
        const int Old = 2, OldPrice = 750;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hourBefore = (int)(SeasonDataManager.Get(Old + 1)!.EndDate - 3600 - Utc.GetDate());
        var member = game.ReturnWith(new ChangeIntSet("DateOffset", hourBefore),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked), new ChangeIntSet("Crown", Price),
            new ChangeIntSet("Gem", 1000));
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_Menu_ArchiveLanding");
        game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary).OnArchiveItemClicked(Old);
        var offer = game.WaitForMenu<ArchivePurchaseConfirmationMenu>(MenuSystem.LayerType.Primary);
        Assert.Contains($"{Price}", offer.PurchaseButton.Label!.Text);

        foreach (var side in new[] { member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", hourBefore + 2 * 3600)));
        offer.OnPurchaseEvent();
        game.ConfirmPrice(Price);
        var news = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Equal("[PRICE_CHANGED]".Localize(), news.Message.Text);
        news.OnButtonConfirm();
        game.Step(() => offer.PurchaseButton.Label.Text.Contains($"{OldPrice}"), "the new price");
        Assert.Equal((Price, 1000), (member.Crowns, member.Gems));

        offer.OnPurchaseEvent();
        game.ConfirmPrice(OldPrice);
        game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal((Price, 1000 - OldPrice), (member.Crowns, member.Gems));
        Assert.Empty(game.Errors);
    }

    /// <summary>While the first season pays double, it still has to be bought.</summary>
    [Fact]
    public async Task OnlyWhoeverMayEarnAncientCoinsIsToldOfThemToday()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var offer = EventIdDataManager.Inst!.SortedData[EventIdDataManager.ARCHIVE_GROUP].First(season => !season.FreeAccess);
        var member = game.ReturnWith(new ChangeIntSet("DateOffset", (int)(offer.StartDate + 86400 + PlayedGame.Noon - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked));
        game.WaitForHub();
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_Session");
        var today = game.WaitForMenu<SessionMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal([], FindMultipliers());
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeBitArrayFlagAdd(ResourceCache.SeasonPassOwned, offer.EventId)));
        today.BuildDailiesList();
        Assert.Equal([offer.AncientCoinMultiplier], FindMultipliers());

        IEnumerable<float> FindMultipliers() =>
            from daily in today.DailiesDataList where daily.TitleText == "[ARCHIVE_MENU_TITLE]" select daily.BonusMultiplier;
    }

    [Fact]
    public async Task AWeekThatOnlyOpensASeasonPromisesNoMoreCoins()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var open = EventIdDataManager.Inst!.SortedData[EventIdDataManager.ARCHIVE_GROUP]
            .First(season => season is { FreeAccess: true, EventId: > 0, AncientCoinMultiplier: 1 });
        game.ReturnWith(new ChangeIntSet("DateOffset", (int)(open.StartDate + 86400 + PlayedGame.Noon - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked));
        game.WaitForHub();
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_Session");
        var today = game.WaitForMenu<SessionMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal(0, today.DailiesDataList.Single(daily => daily.TitleText == "[ARCHIVE_MENU_TITLE]").BonusMultiplier);

        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_Menu_ArchiveLanding");
        game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary).OnArchiveItemClicked(open.EventId);
        var season = game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary);
        season.ToggleOnTab((int)SeasonMenu.TabType.Battles);
        Assert.Equal(
            "[N_SLASH_N_STYLED]".Localize(0, GameVariables.Inst.Season.AncientCoinDailyCap),
            ((SeasonMenuTabPanelBattles)season.ActivePanel!).EnergyRemaining.Text);
        Assert.StartsWith(RewardUtility.GetTextIconCode("AncientCoin"), ((SeasonMenuTabPanelBattles)season.ActivePanel!).StateLabel.Text);
        Assert.Equal((true, false), (IsToldOfMore(daysLeft: 2), IsToldOfMore(daysLeft: 1)));
        Assert.Empty(game.Errors);

        bool IsToldOfMore(int daysLeft)
        {
            game.Client.Member!.ApplyChangeSet(
                ChangeSet.Of(0, new ChangeLongSet("LastResetDate", open.EndDate - daysLeft * TimeUtility.SECONDS_IN_DAY)));
            season.RefreshData();
            return ((SeasonMenuTabPanelBattles)season.ActivePanel!).ResetTimer.Object.ActiveInHierarchy;
        }
    }

    [Fact]
    public async Task WhoComesBackToAFightOfAnOldSeasonGoesOnThere()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(
            new ChangeIntSet("DateOffset", (int)(SeasonDataManager.Get(2)!.StartDate + 15 * 86400 + PlayedGame.Noon - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked),
            new ChangeBitArrayFlagAdd(ResourceCache.SeasonPassOwned, 1));
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_Menu_ArchiveLanding");
        game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary).OnArchiveItemClicked(1);
        var season = game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary);
        season.ToggleOnTab((int)SeasonMenu.TabType.Battles);
        ((SeasonMenuTabPanelBattles)season.ActivePanel!).ButtonStartSkirmish();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.Reopen();
        battle.Step(() => battle.IsOnTurn, "turn");
        battle.Controller.Retreat();
        Assert.Equal(1, game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary).SeasonData.Id);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhatASeasonSoldCostsAncientCoinsLater()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var member = game.ReturnWith(
            new ChangeIntSet("DateOffset", (int)(SeasonDataManager.Get(2)!.StartDate + 15 * 86400 + PlayedGame.Noon - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked),
            new ChangeBitArrayFlagAdd(ResourceCache.SeasonPassOwned, 1), new ChangeIntSet("AncientCoin", 100));
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_Menu_ArchiveLanding");
        game.WaitForMenu<ArchiveMenu>(MenuSystem.LayerType.Primary).OnArchiveItemClicked(1);
        var season = game.WaitForMenu<SeasonMenu>(MenuSystem.LayerType.Primary);
        season.ToggleOnTab((int)SeasonMenu.TabType.Rewards);
        var list = ((SeasonMenuTabPanelRewards)season.ActivePanel!).RewardList;
        game.Step(() => list.ShopScroller.ActiveCells.Count > 0, "goods");

        var gems = member.Gems;
        var price = 40;
        list.ShopScroller.ActiveCells[0].Object.GetComponentsInChildren<ShopItemCellViewMetro>(includeInactive: false).First()
            .SelectableButton!.Click();
        game.WaitForMenu<PurchaseConfirmationBaseMenu>(MenuSystem.LayerType.Popup).PurchaseButton!.Button!.Click();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu is RewardListMenu { InputBlocked: false }, "candle");
        Assert.Equal((100 - price, gems + 60), (member.AncientCoins, member.Gems));
        game.AssertSameOnServer();
        Assert.Empty(game.Errors);
    }
}
