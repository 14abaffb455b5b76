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
}
