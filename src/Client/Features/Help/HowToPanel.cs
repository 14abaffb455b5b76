using System.Numerics;

namespace Ostrevan.Client;

/// <summary>One thing to know: a picture, a title and a sentence or two. In an upright window the picture stands beside them.</summary>
public sealed class HowToPanel : WindowLayout
{
    const float IconSize = 120;

    readonly VerticalGroup column = new() { Padding = new Padding(18, 22), Spacing = 12, ChildAlignment = Anchor.UpperCenter };
    readonly HorizontalGroup row = new()
    {
        FillsAcross = false, Padding = new Padding(24, 22), Spacing = 24, ChildAlignment = Anchor.MiddleLeft,
    };
    readonly VerticalGroup texts = new() { Spacing = 8 };

    readonly TWImage icon = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly Image outline = Kit.Ornament("parchment");
    readonly Label titleText = Kit.Text("", color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter),
        descText = Kit.Text("", color: Palette.Ink, alignment: Anchor.UpperCenter);

    public bool Loading => icon.IsLoadingAsset;

    public static HowToPanel Create()
    {
        var panel = new HowToPanel();
        _ = new SceneObject("HowTo", new RectTransform())
        {
            panel, panel.outline, panel.column, panel.row,
            new SceneObject("Picture", new RectTransform())
            {
                new SceneObject("Icon", new RectTransform())
                {
                    // Many icons are too pale for parchment.
                    panel.icon, Kit.Ornament("slot"), Kit.Stretched(panel.icon.Image!, 14),
                }.Sized(IconSize, IconSize).Placed(new Vector2(0.5f)),
            }.Sized(IconSize, IconSize),
            new SceneObject("Texts", new RectTransform()) { panel.texts, panel.titleText, panel.descText }.Growing(),
        };
        return panel;
    }

    protected override void Arrange()
    {
        (column.Enabled, row.Enabled) = (!IsNarrow, IsNarrow);
        texts.ChildAlignment = IsNarrow ? Anchor.MiddleLeft : Anchor.UpperCenter;
        titleText.Alignment = descText.Alignment = texts.ChildAlignment;
    }

    /// <param name="howToInfoBase">Names the texts; empty leaves them as they are.</param>
    public void SetData(string howToInfoBase = "", string iconAddress = "", ShopColorScheme colorScheme = ShopColorScheme.None)
    {
        SetHowToText(howToInfoBase);
        if (iconAddress != "") icon.SetImageAddress(iconAddress);
        if (colorScheme == ShopColorScheme.None) return;
        outline.Tint = ColorPaletteManager.GetColorForShop(colorScheme, text: false);
        titleText.Color = descText.Color = ColorPaletteManager.GetColorForShop(colorScheme, text: true);
    }

    public void SetHowToText(string howToInfoBase)
    {
        if (howToInfoBase == "") return;
        titleText.SetLocalizedText(HeaderOf(howToInfoBase));
        descText.SetLocalizedText(TextOf(howToInfoBase));
    }

    internal static string HeaderOf(string howToInfoBase) => $"[HOW_TO_{howToInfoBase.ToUpperInvariant()}_HEADER]";
    internal static string TextOf(string howToInfoBase) =>
        LocalizationUtility.ForTurns($"[HOW_TO_{howToInfoBase.ToUpperInvariant()}_DESC]");
}
