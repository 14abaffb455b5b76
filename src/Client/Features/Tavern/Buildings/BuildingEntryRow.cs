using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What it is, and what it is good for, or when it will be.</summary>
sealed class BuildingEntryRow : ItemRow<BuildingEntry>
{
    const float RowHeight = 96, PictureSize = 76;

    readonly Image picture = new() { KeepsAspect = true, RaycastTarget = false }, background = new() { RaycastTarget = false };
    readonly Label name = Kit.Text("", bold: true), help = Kit.Note("");
    readonly SceneObject locked = Kit.Icon("SA_MenuIcons[lock]", 30);
    readonly VyrnButton button = new();

    public BuildingEntryRow()
    {
        button.Clicked = () => Chosen?.Invoke(Item);
        name.Wraps = false;
        name.MinimumSize = FontSizes.Note;
        help.MinimumSize = 17;
        var texts = Kit.Column(0, name, help);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var frame = new SceneObject("Picture", new RectTransform()) { Kit.Stretched(background), Kit.Stretched(picture, 8) };
        var row = Kit.Pressable("Entry", button, "row", new SceneObject("Content", new RectTransform().Stretch(12, 6, 16, 6))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 14, ChildAlignment = Anchor.MiddleLeft },
            frame.Sized(PictureSize, PictureSize), texts.Growing(), locked,
        });
        ((RectTransform)row.Transform).SizeDelta = new Vector2(0, RowHeight);
        row.Add(this);
    }

    public required Action<BuildingEntry> Chosen { get; init; }

    protected override void Show(BuildingEntry entry)
    {
        picture.Sprite = Kit.Sprite(AssetAddressUtility.TradeRecipeIcon(entry.Role, entry.Recipe));
        background.Sprite = Kit.Sprite(entry.IsStep
            ? AssetAddressUtility.EvolveBackground(entry.Rarity - 1, small: true)
            : AssetAddressUtility.ResourceBackground(entry.Rarity, small: true));
        name.SetLocalizedText(LocalizationUtility.TradeRecipeName(entry.Recipe));
        help.Text = entry.Lock == "" ? LocalizationUtility.TradeRecipeEntryHelp(entry.Recipe).Localize() : entry.Lock;
        locked.SetActive(entry.Lock != "");
        button.Interactable = entry.Lock == "";
    }
}
