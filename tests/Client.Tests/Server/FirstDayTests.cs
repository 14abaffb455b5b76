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
        Assert.Equal(isGrown ? DayDoor.State.Tomorrow : DayDoor.State.Later, overview.Doors.Doors[0].Shown);
        Assert.Equal(isGrown ? "Day 1 of the soup" : "Soup from level 3", menu.TabStates[(int)SessionMenu.TabType.Overview].Text);
    }

    /// <summary>Whoever closes one is at home. The next one waits until they have been elsewhere.</summary>
    [Fact]
    public async Task EachVisitHomeBringsOneSurprise()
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
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var frames = 0;
        game.Step(() => ++frames > 120);
        Assert.IsType<AnchorBase>(PlayedGame.Screen);

        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_Session");
        game.WaitForMenu<SessionMenu>(MenuSystem.LayerType.Primary).OnCloseButton();
        game.WaitForMenu<DailyLoginRewardsMenu>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);
    }
}
