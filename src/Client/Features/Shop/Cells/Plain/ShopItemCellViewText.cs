namespace Ostrevan.Client;

/// <summary>A line of words between the goods.</summary>
public sealed class ShopItemCellViewText : ShopItemCellView
{
    public ShopItemCellViewText() => TextField.Object.Add(this);

    public Label TextField { get; } = Kit.Text("");

    public override void SetData(string text)
    {
        base.SetData(text);
        TextField.SetLocalizedText(text);
    }
}
