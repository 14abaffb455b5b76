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
    public void SetData(int itemHash, string value, string overrideName = "", int data = -1)
    {
        Icon?.SetBaseResourceIcon(itemHash, data);
        SetTexts(value, overrideName == "" ? LocalizationCodesUtility.GetResourceName(itemHash, data) : overrideName);
    }

    /// <param name="textId">A key.</param>
    public virtual void SetData(string iconSpriteKey, string value, string textId, string subIconAddress = "", string iconMaskAddress = "")
    {
        if (iconSpriteKey != "") Icon?.SetIconAddress(iconSpriteKey, subIconAddress, iconMaskAddress);
        SetTexts(value, textId);
    }

    /// <param name="item">Whose look the owned one has.</param>
    public virtual void SetData(ItemData item, ItemResource owned, string value, string textId)
    {
        Icon?.SetItemIcon(item, owned);
        SetTexts(value, textId);
    }

    public virtual void SetData(ItemDataProgress item, string value, string textId)
    {
        Icon?.SetItemIcon(item);
        SetTexts(value, textId);
    }

    public virtual void SetData(ICollectable collectable)
    {
        var rarity = collectable.RarityIndex;
        Icon?.SetCollectableIcon(collectable);
        SetTexts(
            TextUtility.ColorString(rarity, collectable.GetName().Localize()),
            TextUtility.GetColouredRarityName(rarity) + "\n" + "[LEVEL_N]".Localize(collectable.ActualLevel.Localize()));
    }

    public virtual void SetData(string textId) => ItemLabel?.SetLocalizedText(textId);
    public void ReleaseIcon() => Icon?.ClearImage();

    void SetTexts(string value, string textId)
    {
        ValueLabel?.SetLocalizedText(value);
        ItemLabel?.SetLocalizedText(textId);
    }
}
