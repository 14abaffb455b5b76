using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class MerchantVaultMenu
{
    const int MilestoneCount = 5;
    const float Width = 980, ButtonWidth = 380, MilestoneHeight = 40, IconSize = 72, Inset = 70;

    [Template(AssetAddressConstants.Menu_MerchantVault)]
    static SceneObject Build()
    {
        MerchantVaultMenu menu = null!;
        var timer = Kit.Note("", Palette.QuietInk);
        var count = Kit.Text("", FontSizes.Heading, bold: true, alignment: Anchor.MiddleCenter);
        var buy = Kit.Button("", () => menu.ButtonDoPurchase());
        menu = new MerchantVaultMenu
        {
            HelpTutorialId = Tutorials.Id.MerchantVault,
            VaultCapacityText = count, PurchaseButton = TWButton.On(buy),
            Milestones = [.. Enumerable.Range(0, MilestoneCount).Select(_ => Kit.Text("", bold: true, alignment: Anchor.MiddleCenter))],
            RewardIcon = TWResourceIcon.Create(IconSize), ProgressBar = PippedProgressBar.Create("bar_brass", MilestoneCount, height: 22),
            VaultInfoText = Kit.Text("", color: Palette.Ink, bold: true), TimerText = timer,
            TimerGroup = Kit.Hourglass(timer, onParchment: true), InitialSelection = buy.Rectangle,
        };
        menu.PurchaseButton.Label!.Wraps = false;
        menu.PurchaseButton.Label.FontSize = FontSizes.Heading;
        var merchant = Kit.Spokesman("Merchant", menu.VaultInfoText, Kit.Row(0, menu.TimerGroup, Kit.Spacer()).Tall(30));
        var marks = Kit.Box("Milestones").Tall(MilestoneHeight);
        foreach (var (i, amount) in menu.Milestones.Index()) marks.Add(Place(amount, i / (MilestoneCount - 1f)));
        var contents = Kit.Column(6, menu.ProgressBar, marks);
        contents.GetComponent<VerticalGroup>()!.Padding = new Padding(Inset, 0);
        return Kit.Popup(
            "[MERCHANT_VAULT]", menu, Width, merchant,
            Kit.Row(14, menu.RewardIcon, count.Object.Sized(220)), contents, Kit.Row(buy.Object.Sized(ButtonWidth)));
    }

    /// <summary>Below its mark on the bar.</summary>
    static SceneObject Place(Label amount, float share)
    {
        amount.Object.Place(new Vector2(share, 0.5f), 0, 0, 2 * Inset, MilestoneHeight);
        amount.Rectangle!.Pivot = new Vector2(0.5f);
        return amount.Object;
    }

    [Sample]
    static MenuData? Sample(Member member)
    {
        Samples.FillVault(member);
        return null;
    }
}
