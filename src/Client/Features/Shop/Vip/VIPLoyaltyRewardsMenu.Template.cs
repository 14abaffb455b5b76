namespace Ostrevan.Client;

public partial class VIPLoyaltyRewardsMenu
{
    const float StepSize = 60;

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
            ButtonPreviousRank = Kit.IconButton("SA_MenuIcons[back]", () => menu.OnDecreaseLoyaltyRankDisplay(), StepSize),
            ButtonNextRank = Kit.IconButton("SA_MenuIcons[next]", () => menu.OnIncreaseLoyaltyRankDisplay(), StepSize),
        };
        return SpeakerPanel.Build(
            menu, VIPMenu.Hall, VIPMenu.Host,
            [Kit.Text("[VIP_LOYALTY_HEADER]", FontSizes.Heading, Palette.Ink, bold: true), menu.VipRankText, menu.XpProgressBar.Object],
            Kit.Row(14, menu.ButtonPreviousRank, menu.LoyaltyRewardRankText.Object.Growing(), menu.ButtonNextRank).Tall(64),
            cycles.Object.Growing());
    }
}
