using Tabletop;

namespace Ostrevan.Client.Tests.Features.Shop;

public sealed class VIPRankTests(ServerContentFixture fixture)
{
    [Fact]
    public void NoArrowLeadsBeyondTheFirstOrTheLastRank()
    {
        using var shop = new ShopBench(fixture);
        ScreenBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_VIP);
        var panel = shop.Await<VIPMenu>().LoyaltyRewardsPanel;
        Climb(panel.ButtonPreviousRank, panel.ButtonNextRank, () => panel.DisplayVIPRank);
        ScreenBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_VIPLoyaltyRewards);
        var menu = shop.Await<VIPLoyaltyRewardsMenu>();
        Climb(menu.ButtonPreviousRank, menu.ButtonNextRank, () => menu.LoyaltyDisplayRank);
    }

    static void Climb(Button previous, Button next, Func<int> rank)
    {
        for (var expected = 0; expected <= GameVariables.Inst.VIPMaxRank; expected++)
        {
            Assert.Equal((expected, expected > 0, expected < GameVariables.Inst.VIPMaxRank),
                (rank(), previous.Interactable, next.Interactable));
            next.Click();
        }
    }
}
