namespace Ostrevan.Client;

public partial class VIPLoyaltyRewardsPanel
{
    const float StepSize = 56, ShieldSize = 64;

    /// <param name="onShowAll">Opens everything that is to come.</param>
    public static VIPLoyaltyRewardsPanel Create(Action onShowAll)
    {
        VIPLoyaltyRewardsPanel panel = null!;
        var shield = new Image { KeepsAspect = true, RaycastTarget = false };
        var icon = new VIPShieldIcon { ShieldIcon = new TWImage { Image = shield } };
        panel = new VIPLoyaltyRewardsPanel
        {
            ShieldIcon = icon, XpProgressBar = ProgressBar.Create("bar_brass", isTold: true),
            LoyaltyRewardRankText = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter),
            NotActiveGroup = Kit.Text("[VIP_DAYS_OVER]", FontSizes.Note, Palette.Bad, bold: true, Anchor.MiddleCenter),
            ButtonPreviousRank = Kit.IconButton("SA_MenuIcons[back]", () => panel.OnDecreaseLoyaltyRankDisplay(), StepSize),
            ButtonNextRank = Kit.IconButton("SA_MenuIcons[next]", () => panel.OnIncreaseLoyaltyRankDisplay(), StepSize),
            Scroller = Kit.List(),
        };
        var rank = Kit.Row(
            14, new SceneObject("Shield", new RectTransform()) { icon, icon.ShieldIcon, Kit.Stretched(shield) }.Sized(ShieldSize,
                ShieldSize),
            panel.ButtonPreviousRank, panel.LoyaltyRewardRankText.Object.Growing(), panel.ButtonNextRank);
        Kit.Panel(
            Kit.Heading("[VIP_LOYALTY_HEADER]"), rank.Tall(ShieldSize), panel.XpProgressBar, panel.NotActiveGroup,
            panel.Scroller.Object.Growing(),
            Kit.Row(Kit.Button("[VIP_SHOW_ALL]", onShowAll))).Add(panel);
        return panel;
    }
}
