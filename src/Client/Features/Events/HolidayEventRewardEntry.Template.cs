using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class HolidayEventRewardEntry
{
    public const float Width = 300;

    const float FooterHeight = 78, StarSize = 32;

    public static readonly Template<HolidayEventRewardEntry> Template = new("PF_CellView_HolidayReward", Build);

    static HolidayEventRewardEntry Build()
    {
        HolidayEventRewardEntry entry = null!;
        var collect = Kit.Button("[COLLECT]", () => entry.ButtonRewardSelected());
        var parchment = Kit.Ornament("parchment");
        entry = new HolidayEventRewardEntry
        {
            RewardTierLabel = Kit.Text("", FontSizes.Heading, bold: true, alignment: Anchor.MiddleCenter),
            AmountLabel = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter), Icon = TWResourceIcon.Create(),
            RewardGroup = new CanvasGroup(),
            CollectableRarityStars =
                [.. Enumerable.Range(0, (int)RarityType.Count).Select(_ => Kit.Icon("SA_MenuIcons[star_full]", StarSize))],
            CollectButton = collect, CollectNowGroup = collect.Object, Parchment = parchment,
            WaitingGroup = Kit.Icon("SA_MenuIcons[lock]", 44), CollectedGroup = Kit.Icon("SA_CommonComponents[check]", 64),
            MailGroup = Kit.Icon("SA_MenuIcons[letter]", 56),
        };
        var footer = new SceneObject("Footer", new RectTransform())
        {
            new HorizontalGroup { FillsAcross = false, ChildAlignment = Anchor.MiddleCenter }, entry.CollectNowGroup,
            entry.CollectedGroup, entry.WaitingGroup, entry.MailGroup,
        };
        // What has stars has no amount.
        var stars = new SceneObject("Stars", new RectTransform().Stretch())
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 2, ChildAlignment = Anchor.MiddleCenter },
            entry.CollectableRarityStars.Select(star => star.Object),
        };
        _ = new SceneObject("Stage", new RectTransform { SizeDelta = new Vector2(Width, 0) })
        {
            entry, Kit.Ornament("panel"), Kit.Stretched(parchment),
            new SceneObject("Content", new RectTransform().Stretch(20, 22, 20, 22))
            {
                new VerticalGroup { Spacing = 8 }, entry.RewardTierLabel.Object.Tall(42),
                new SceneObject("Reward", new RectTransform()) { entry.RewardGroup, Kit.Stretched(entry.Icon).Object }.Growing(),
                new SceneObject("Amount", new RectTransform()) { Kit.Stretched(entry.AmountLabel), stars }.Tall(36),
                footer.Tall(FooterHeight),
            },
        };
        return entry;
    }
}
