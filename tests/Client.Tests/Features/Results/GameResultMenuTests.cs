using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Results;

public sealed class GameResultMenuTests(ServerContentFixture fixture)
{
    /// <summary>Whoever opened it decides when it goes: the rewards lie over it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoDoesNotWaitForTheCelebrationGoesOnAtOnce(bool isVictory)
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Push(new VyrnMenu());
        List<string> told = [];
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_GameResult, new GameResultMenu.InitData(
            isVictory, onComplete: () => told.Add("complete"), onSoftComplete: () => told.Add("next")));
        bench.Frames();
        var menu = Assert.IsType<GameResultMenu>(bench.Primary.CurrentMenu);
        Assert.Equal((isVictory, !isVictory), (menu.VictoryAnim.Object.ActiveSelf, menu.DefeatAnim.Object.ActiveSelf));
        Assert.Empty(told);

        menu.SendMenuControllerEvent(VyrnMenu.ControllerEvent_Back, new InputActionEvent());
        Assert.Equal(["next", "complete"], told);
        Assert.Same(menu, bench.Primary.CurrentMenu);
    }

    /// <summary>The word that tells how the battle has ended stands where notices come otherwise.</summary>
    [Fact]
    public void NoticesLeaveTheResultToBeRead()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var notices = MenuSystem.Get(MenuSystem.LayerType.Notification)!;
        notices.BeginPushChildMenu("GameNotifications/PF_Menu_Notifications");
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_GameResult, new GameResultMenu.InitData(victory: true));
        bench.Frames(60);
        GameNotificationMenu.ShowGameNotification("First", "", "");
        bench.Frames(30);
        var sign = Assert.IsType<GameResultMenu>(bench.Primary.CurrentMenu).VictoryAnim.Transform.GetChildWithName("Banner")!;
        var notice = notices.Object.GetComponentInChildren<GameNotificationEntry>()!;
        Assert.False(notice.Rectangle!.GetWorldArea().Overlaps(((RectTransform)sign).GetWorldArea()));
    }
}
