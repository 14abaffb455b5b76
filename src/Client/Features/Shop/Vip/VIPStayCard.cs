namespace Ostrevan.Client;

/// <summary>A stay by the fire that can be bought: what its days bring, and its price.</summary>
public sealed class VIPStayCard : VyrnBehaviour
{
    const float Height = 216;

    readonly Label title = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true, Anchor.MiddleCenter),
        gains = Kit.Text("", color: Palette.QuietInk, bold: true, alignment: Anchor.MiddleCenter),
        price = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true, Anchor.MiddleCenter);

    public VIPStayCard(Action onClick)
    {
        Button = new VyrnButton { Clicked = onClick };
        var lines = Kit.Column(12, title, gains, price);
        ((RectTransform)lines.Transform).Stretch(20, 14, 20, 14);
        Kit.Pressable("Stay", Button, "tag", lines).Tall(Height).Add(this);
    }

    public VyrnButton Button { get; }

    public void SetData(PurchasableShopProduct stay, string cost)
    {
        var days = GameVariables.CountVIPDays(stay.GetResourceChanges());
        title.Text = stay.GetTitleText(out _).Localize();
        gains.Text = RewardUtility.GetDisplayResourceRewards(GameVariables.Inst.GetTotalBaseVIPRewards(days) ?? [], iconFirst: true);
        price.Text = cost;
    }
}
