namespace Ostrevan.Client;

/// <summary>A row with an icon, a value and a name.</summary>
public class SimpleEnhancedScrollerItem : VyrnScrollListCellView
{
    public TWResourceIcon? Icon { get; init; }
    public Label? ValueLabel { get; init; }
    public Label? ItemLabel { get; init; }

    /// <param name="textId">A key.</param>
    public virtual void SetData(string iconSpriteKey, string value, string textId, string subIconAddress = "", string iconMaskAddress = "")
    {
        if (iconSpriteKey != "") Icon?.SetIconAddress(iconSpriteKey, subIconAddress, iconMaskAddress);
        ValueLabel?.SetLocalizedText(value);
        ItemLabel?.SetLocalizedText(textId);
    }
}
