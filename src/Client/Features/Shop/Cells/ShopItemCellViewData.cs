namespace Ostrevan.Client;

/// <summary>An entry of a shop's list: products, a text or a number.</summary>
public sealed class ShopItemCellViewData
{
    ShopItemCellViewData(int displayPrefabType) => DisplayPrefabType = displayPrefabType;
    public ShopItemCellViewData(int displayPrefabType, string text) : this(displayPrefabType) => StringData = text;
    public ShopItemCellViewData(int displayPrefabType, int number) : this(displayPrefabType) => IntData = number;
    public ShopItemCellViewData(int displayPrefabType, params PurchasableItem[] products) : this(displayPrefabType) =>
        ShopItemDataArray = products;

    /// <summary>Which kind of cell shows it; each list has its own kinds.</summary>
    public int DisplayPrefabType { get; }
    public string? StringData { get; }
    public int? IntData { get; }
    public PurchasableItem[]? ShopItemDataArray { get; }

    /// <summary>What the cell has found out about it, so that it costs nothing to see it again.</summary>
    internal ShopItemFace? Face { get; set; }

    public bool Holds(string? productId) => ShopItemDataArray?.Any(product => product.GUID == productId) == true;
}
