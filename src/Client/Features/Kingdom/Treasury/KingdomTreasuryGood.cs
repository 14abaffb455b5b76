namespace Ostrevan.Client;

/// <summary>Something that the treasury buys for everybody: it stands on the counter, with its tag before it.</summary>
public sealed class KingdomTreasuryGood
{
    public const float FigureSize = 230;

    readonly Label price = Kit.Text("", color: Palette.Ink, bold: true), stock = Kit.Note("", Palette.QuietInk);

    /// <param name="key">Its name; a text about it has the same with "_DESC".</param>
    public KingdomTreasuryGood(string fileBase, string key, Action onPressed)
    {
        IconAddress = AssetAddressUtility.KingdomTreasuryIcons(fileBase);
        Figure = Kit.Standing(Kit.Icon(IconAddress, FigureSize).Object, FigureSize);
        var about = Kit.Note($"[{key}_DESC]", Palette.QuietInk);
        about.Alignment = Anchor.UpperLeft;
        stock.Alignment = Anchor.MiddleRight;
        // What is left stands in one line, and the price takes the rest.
        price.Object.Add(new LayoutElement { PreferredWidth = 0, FlexibleWidth = 1 });
        var lines = Kit.Column(8, Kit.Text($"[{key}]", color: Palette.Ink, bold: true), about.Object.Growing(),
            Kit.Row(12, price, stock));
        ((RectTransform)lines.Transform).Stretch(26, 20, 26, 20);
        Button = Kit.NewButton();
        Button.Clicked = onPressed;
        Tag = Kit.Pressable("Good", Button, "tag", lines);
    }

    public string IconAddress { get; }
    public SceneObject Figure { get; }
    public SceneObject Tag { get; }
    public Button Button { get; }

    /// <param name="text">The price, or why there is nothing to buy.</param>
    /// <param name="left">None for what never runs out.</param>
    public void Show(string text, int? left)
    {
        price.SetLocalizedText(text);
        stock.Text = left == null ? "" : "[STOCK_REMAINING:_N]".Localize(left);
        Button.Interactable = left != 0;
    }
}
