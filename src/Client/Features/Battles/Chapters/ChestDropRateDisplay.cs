namespace Ostrevan.Client;

/// <summary>How likely a chest of one tier is. When it is pressed it tells what such a chest holds.</summary>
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
        var button = Kit.NewButton();
        button.Clicked = display.ShowContents;
        var tile = new SceneObject("Tile", new RectTransform())
        {
            Kit.Stretched(background).Object, display.ChestIcon.Object.Within(new(0.1f), new(0.9f)),
            new SceneObject("Press", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, button }.Framed(),
        };
        _ = new SceneObject("ChestDropRate", new RectTransform())
        {
            display, display.BackgroundImage, new VerticalGroup { Spacing = 4, ChildAlignment = Anchor.UpperCenter },
            tile.Sized(Width, Width), rate,
        };
        return display;
    });

    int tier;

    public required TWImage BackgroundImage { get; init; }
    public required TWResourceIcon ChestIcon { get; init; }
    public required Label DropRateText { get; init; }

    public void SetData(int rarityIndex, float dropRate)
    {
        tier = rarityIndex;
        BackgroundImage.SetImageAddress(AssetAddressUtility.ResourceBackground(rarityIndex + 1, small: true));
        ChestIcon.SetBaseResourceIcon(ResourceCache.TypeHash["ChestRegular"], rarityIndex);
        DropRateText.SetLocalizedText("[PERCENT_N%]", dropRate);
    }

    void ShowContents()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Popup) is not { } popups) return;
        popups.BeginPushChildMenu(AssetAddressConstants.Menu_Tooltip, new TooltipMenu.InitData(
            TooltipMenu.PositionOf(Transform, popups), ResourceCache.TypeHash["ChestRegular"], tier,
            overrideDescription: $"[CHEST_CONTENTS_{tier:00}]"));
    }
}
