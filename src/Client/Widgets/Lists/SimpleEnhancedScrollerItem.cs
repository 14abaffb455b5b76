namespace Ostrevan.Client;

/// <summary>A row with an icon, a value and a name.</summary>
public class SimpleEnhancedScrollerItem : VyrnScrollListCellView
{
    public TWResourceIcon? Icon { get; init; }
    public Label? ValueLabel { get; init; }
    public Label? ItemLabel { get; init; }

    public virtual void SetData(int itemHash, int amount, string overrideName = "", int data = -1) =>
        SetData(itemHash, amount.Localize(), overrideName, data);

    /// <param name="overrideName">A key; empty for the resource's own name.</param>
    public void SetData(int itemHash, string value, string overrideName = "", int data = -1) => SetData(
        RewardUtility.GetResourceIconAddress(itemHash, data), value,
        overrideName == "" ? LocalizationCodesUtility.GetResourceName(itemHash, data) : overrideName);

    /// <param name="textId">A key.</param>
    public virtual void SetData(string iconSpriteKey, string value, string textId, string subIconAddress = "", string iconMaskAddress = "")
    {
        if (iconSpriteKey != "") Icon?.SetIconAddress(iconSpriteKey, subIconAddress, iconMaskAddress);
        ValueLabel?.SetLocalizedText(value);
        ItemLabel?.SetLocalizedText(textId);
    }

    public virtual void SetData(ItemDataProgress item, string value, string textId) =>
        SetData(AssetAddressUtility.ItemIcon(item, out var subIcon), value, textId, subIcon);

    public virtual void SetData(ICollectable collectable)
    {
        var rarity = collectable.RarityIndex;
        SetData(
            RewardUtility.GetResourceIconAddress(collectable.ResourceHash, collectable.CollectableId),
            TextUtility.ColorString(rarity, collectable.GetName().Localize()),
            TextUtility.GetColouredRarityName(rarity) + "\n" + "[LEVEL_N]".Localize(collectable.ActualLevel.Localize()));
    }

    public virtual void SetData(string textId) => ItemLabel?.SetLocalizedText(textId);
    public void ReleaseIcon() => Icon?.ClearImage();
}
