namespace Ostrevan.Client;

public partial class VIPLoyaltyRewardsMenu
{
    [Template(AssetAddressConstants.Menu_VIPLoyaltyRewards)]
    static SceneObject Build()
    {
        VIPLoyaltyRewardsMenu menu = null!;
        var cycles = Kit.List("", () => new CycleRow(menu));
        menu = new VIPLoyaltyRewardsMenu
        {
            XpProgressBar = ProgressBar.Create("bar_brass", isTold: true), VipRankText = Kit.Text("", bold: true), Cycles = cycles,
            LoyaltyRewardRankText = Kit.Text("", FontSizes.Heading, bold: true, alignment: Anchor.MiddleCenter),
        };
        return Kit.Screen(
            "[VIP_LOYALTY_HEADER]", menu, Kit.Row(24, menu.VipRankText, menu.XpProgressBar.Object.Growing()).Tall(40),
            Kit.Row(
                14, Kit.IconButton("SA_MenuIcons[back]", menu.OnDecreaseLoyaltyRankDisplay, 60),
                menu.LoyaltyRewardRankText.Object.Growing(),
                Kit.IconButton("SA_MenuIcons[next]", menu.OnIncreaseLoyaltyRankDisplay, 60)).Tall(64),
            cycles.Object.Growing());
    }
}
