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

    [Theory]
    [InlineData(0, "[RANK_N]")]
    [InlineData(5, "[RANK_N_CURRENT]")]
    public void AChairIsOnesOwnWhileItIsPaidFor(int days, string text)
    {
        using var shop = new ShopBench(fixture);
        var member = shop.Member;
        member.ApplyChangeSet(ChangeSet.Of(
            member.GetDate(), [new ChangeIntSet("VipDay", 0), new ChangeIntSet("VipTotalDays", days)]));
        ScreenBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_VIP);
        var own = text.Localize(member.VIPDisplayRank);
        Assert.Equal(own, shop.Await<VIPMenu>().LoyaltyRewardsPanel.LoyaltyRewardRankText.Text);
        ScreenBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_VIPLoyaltyRewards);
        Assert.Equal(own, shop.Await<VIPLoyaltyRewardsMenu>().LoyaltyRewardRankText.Text);
    }

    [Fact]
    public void WhatIsPaidForAndStillShutSaysWhatOpensIt()
    {
        using var shop = new ShopBench(fixture);
        shop.Member.ApplyChangeSet(ChangeSet.Of(
            shop.Member.GetDate(), [new ChangeIntSet("VipDay", 0), new ChangeIntSet("VipTotalDays", 5)]));
        ScreenBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_VIP);
        var panel = shop.Await<VIPMenu>().LoyaltyRewardsPanel;
        shop.Frames(2);
        Assert.Equal(["[READY!]".Localize(), "[LOCKED]".Localize()], TellFirstDays());
        panel.OnIncreaseLoyaltyRankDisplay();
        Assert.Equal(["[RANK_N]".Localize(panel.DisplayVIPRank + 1), "[LOCKED]".Localize()], TellFirstDays());

        string[] TellFirstDays() => [.. panel.Scroller.ActiveCells.OfType<PassRewardCellView>().OrderBy(row => row.DataIndex).Take(2)
            .Select(row => row.Rewards[0].Tile.SubTitleText!.Text)];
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
