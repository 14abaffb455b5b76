using Ostrevan.Client.Tests.Features.Hub.Menu;

namespace Ostrevan.Client.Tests.Features.Events;

public sealed class FreebieTests(ServerContentFixture fixture)
{
    const int Birthday = 3;

    [Fact]
    public void AGiftIsCountedDownToAndThenOfferedUntilItsEnd()
    {
        using var hub = new HubBench(fixture);
        var gift = DataManager<FreebieData>.Get(Birthday)!;
        SetDate(gift.StartDate - 60);
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, "Menu_FreebieInterstitial", new FreebieInterstitialMenu.InitData(Birthday));
        hub.Frames(60);
        var menu = Assert.IsType<FreebieInterstitialMenu>(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
        Assert.Equal((false, true), (menu.CollectGroup.ActiveSelf, menu.CountDownTimerText.Object.ActiveSelf));
        Assert.Equal("150 GEMS", Assert.Single(menu.RewardPanels).Title.Text);

        SetDate(gift.StartDate + 60);
        menu.RefreshData();
        Assert.Equal((true, false), (menu.CollectGroup.ActiveSelf, menu.CountDownTimerText.Object.ActiveSelf));
        Assert.Single(menu.RewardPanels);

        SetDate(gift.EndDate);
        menu.RefreshData();
        Assert.Equal((false, "[ERROR_EVENT_HAS_FINISHED]".Localize()), (menu.CollectGroup.ActiveSelf, menu.CountDownTimerText.Text));

        void SetDate(long date) => hub.Change(new ChangeIntSet("DateOffset", (int)(date - Utc.GetDate())));
    }
}
