namespace Ostrevan.Client;

/// <summary>Something that enemies of a live event carry, and what it is good for.</summary>
public sealed class LiveEventLootItem : VyrnBehaviour
{
    const float IconSize = 72, TwoLines = 96;

    public required TWImage LootIcon { get; init; }
    public required Label LootTypeText { get; init; }
    public required Label LootHelpText { get; init; }

    public static LiveEventLootItem Create()
    {
        var icon = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        var item = new LiveEventLootItem { LootIcon = icon, LootTypeText = Kit.Text("", bold: true), LootHelpText = Kit.Note("") };
        Kit.Inset(Kit.Row(
            20, new SceneObject("Icon", new RectTransform()) { icon, icon.Image! }.Sized(IconSize, IconSize),
            Kit.Column(2, item.LootTypeText, item.LootHelpText).Growing()).Tall(TwoLines)).Add(item);
        return item;
    }

    /// <param name="element">−1 for what has none.</param>
    public void SetLootData(string resourceBase, string icon, int element)
    {
        LootTypeText.SetLocalizedText(LocalizationUtility.LiveEventLootName(resourceBase, element));
        Show(resourceBase, icon, element);
    }

    /// <summary>From one enemy.</summary>
    public void SetGoldData(int least, int most)
    {
        LootTypeText.SetLocalizedText("[N-N_GOLD]", least, most);
        Show("Coin", "gold", -1);
    }

    void Show(string resourceBase, string icon, int element)
    {
        LootHelpText.SetLocalizedText(LocalizationUtility.LiveEventLootDescription(resourceBase, element));
        LootIcon.SetImageAddress(AssetAddressUtility.LiveEventLoot(icon));
    }
}
