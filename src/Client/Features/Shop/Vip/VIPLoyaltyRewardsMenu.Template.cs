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
            XpProgressBar = ProgressBar.Create("bar_brass", isTold: true), Cycles = cycles,
            VipRankText = Kit.Text("", color: Palette.Ink, bold: true),
            LoyaltyRewardRankText = Kit.Text("", FontSizes.Heading, bold: true, alignment: Anchor.MiddleCenter),
        };
        return SpeakerPanel.Build(
            menu, VIPMenu.Hall, VIPMenu.Host,
            [Kit.Text("[VIP_LOYALTY_HEADER]", FontSizes.Heading, Palette.Ink, bold: true), menu.VipRankText, menu.XpProgressBar.Object],
            Kit.Row(
                14, Kit.IconButton("SA_MenuIcons[back]", menu.OnDecreaseLoyaltyRankDisplay, 60),
                menu.LoyaltyRewardRankText.Object.Growing(),
                Kit.IconButton("SA_MenuIcons[next]", menu.OnIncreaseLoyaltyRankDisplay, 60)).Tall(64),
            cycles.Object.Growing());
    }
}
