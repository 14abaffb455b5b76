namespace Ostrevan.Client;

/// <summary>One thing for sale.</summary>
public sealed class ShopItemCellViewMetroProduct : ShopItemCellViewMetro;
