using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What a newcomer is promised comes.</summary>
public sealed class FirstDayTests(ServerContentFixture fixture)
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task OnlyThoseWhoMayHaveDailyGiftsAreToldOfTomorrows(bool isGrown)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        if (isGrown)
            member.ApplyChangeSet(ChangeSet.Of(0, new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.DailyLoginRewardsUnlocked)));
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_Session");
        var menu = game.WaitForMenu<SessionMenu>(MenuSystem.LayerType.Primary);
        var overview = Assert.IsType<SessionMenuTabPanelOverview>(menu.ActivePanel);
        Assert.Equal(isGrown ? DayDoor.State.Next : DayDoor.State.Later, overview.Doors.Doors[0].Shown);
        Assert.Equal(isGrown ? "Day 1 of the soup" : "Gifts from level 3", menu.TabStates[(int)SessionMenu.TabType.Overview].Text);
    }

    /// <summary>Nobody hears that something is over, or done, that has never begun.</summary>
    [Theory]
    [InlineData(false, "Opens at level 5", "From level 5 there is something to do here every day.")]
    [InlineData(true, "0 left", "All done for today. Sit down.")]
    public async Task ANewcomerIsToldWhatIsToCome(bool isGrown, string toDo, string nothing)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var hub = game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.Equal(("Gifts from level 3", "Opens at level 3"), (hub.TodayAbout.Text, hub.KingdomAbout.Text));
        var bar = game.WaitForMenu<SystemBarMenuFull>(MenuSystem.LayerType.Utility).HeroSummary!;
        Assert.False(bar.ChestCountText.Object.ActiveInHierarchy);
        if (isGrown)
            member.ApplyChangeSet(ChangeSet.Of(0, new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.BattlesUnlocked)));
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_Session");
        var menu = game.WaitForMenu<SessionMenu>(MenuSystem.LayerType.Primary);
        var overview = Assert.IsType<SessionMenuTabPanelOverview>(menu.ActivePanel);
        Assert.Equal((isGrown, isGrown), (overview.Heading.Object.ActiveInHierarchy, overview.ResetLabel.Object.ActiveInHierarchy));
        menu.ToggleOnTab((int)SessionMenu.TabType.Dailies);
        var page = Assert.IsType<SessionMenuTabPanelDailies>(menu.ActivePanel);
        Assert.Equal(isGrown, page.DailyResetTimerLabel.Object.ActiveInHierarchy);
        Assert.Equal(
            (toDo, "No chair by the fire", nothing),
            (menu.TabStates[(int)SessionMenu.TabType.Dailies].Text, menu.TabStates[(int)SessionMenu.TabType.Passes].Text,
                page.Scroller.WhenEmpty!.GetComponentInChildren<Label>(includeInactive: true)!.Text));
    }

    [Fact]
    public async Task ALockedWayTellsWhatWaitsThereAndWhenItOpens()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub().KingdomButton.LockedTipButton!.Click();
        var texts = game.WaitForMenu<HowToMenu>(MenuSystem.LayerType.Popup).Object.GetComponentsInChildren<Label>();
        var level = GameVariables.Inst.Features.GetAccountFlagLevelUnlock(AccountFlag.SocialTabUnlocked);
        Assert.Contains("[FEATURE_UNLOCKS_AT_LEVEL_N]".Localize(level), texts.Select(label => label.Text));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task OneSurpriseComesAfterTheOtherAndEachOnce()
    {
        const int day = 86400;
        var holiday = DataManager<HolidayEventData>.Inst!.AllData![0];
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(
        [
            new ChangeIntSet("DateOffset", (int)(holiday.StartDate + 2 * day + 60 - Utc.GetDate())),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", 10)),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.DailyLoginRewardsUnlocked),
            .. new[] { Tutorials.Id.BattleChangesAP, Tutorials.Id.GoalsNudge }.Select(lesson =>
                new ChangeBitArrayFlagAdd("CompletedTutorials", (int)lesson)),
        ]);
        game.WaitForMenu<SessionMenu>(MenuSystem.LayerType.Primary).OnCloseButton();
        var gifts = game.WaitForMenu<DailyLoginRewardsMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => gifts.AnimationComplete, "gifts");
        gifts.OnCloseButton();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var frames = 0;
        game.Step(() => ++frames > 120);
        Assert.IsType<AnchorBase>(PlayedGame.Screen);
        Assert.Empty(game.Errors);
    }
}
