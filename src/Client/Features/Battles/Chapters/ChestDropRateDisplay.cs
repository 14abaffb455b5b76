namespace Ostrevan.Client;

/// <summary>How likely a chest of one tier is.</summary>
public sealed class ChestDropRateDisplay : VyrnBehaviour
{
    const float Width = 96;

    public static Template<ChestDropRateDisplay> Template { get; } = new("ChestDropRate", () =>
    {
        var background = new Image { Mode = ImageMode.Sliced, RaycastTarget = false };
        var rate = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
        var display = new ChestDropRateDisplay
        {
            BackgroundImage = new TWImage { Image = background }, ChestIcon = TWResourceIcon.Create(), DropRateText = rate,
        };
        var tile = new SceneObject("Tile",
            new RectTransform()) { Kit.Stretched(background).Object, display.ChestIcon.Object.Within(new(0.1f), new(0.9f)) };
        _ = new SceneObject("ChestDropRate", new RectTransform())
        {
            display, display.BackgroundImage, new VerticalGroup { Spacing = 4, ChildAlignment = Anchor.UpperCenter },
            tile.Sized(Width, Width), rate,
        };
        return display;
    });

    public required TWImage BackgroundImage { get; init; }
    public required TWResourceIcon ChestIcon { get; init; }
    public required Label DropRateText { get; init; }

    public void SetData(int rarityIndex, float dropRate)
    {
        BackgroundImage.SetImageAddress(AssetAddressUtility.ResourceBackground(rarityIndex + 1, small: true));
        ChestIcon.SetBaseResourceIcon(ResourceCache.TypeHash["ChestRegular"], rarityIndex);
        DropRateText.SetLocalizedText("[PERCENT_N%]", dropRate);
    }
}
