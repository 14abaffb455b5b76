namespace Ostrevan;

public static partial class Constants
{
    public static int ToRarityColorIndex(this ElementType element) => ColorRarity((int)element);
    public static int ToRarityColorIndex(this GemColor color) => ColorRarity((int)color);
    public static int ToRarityColorIndex(this ManaSourceType source) => ColorRarity((int)source);

    static int ColorRarity(int element) => (ElementType)element switch
    {
        ElementType.Ice => RarityIndexRare,
        ElementType.Poison => RarityIndexUncommon,
        ElementType.Fire => RarityIndexMythic,
        ElementType.Light => RarityIndexLegendary,
        ElementType.Dark => RarityIndexEpic,
        _ => RarityIndexCommon,
    };

    public static ShopColorScheme ToColorScheme(this ElementType element) => element switch
    {
        ElementType.None => ShopColorScheme.Gray,
        ElementType.Ice => ShopColorScheme.Blue,
        ElementType.Poison => ShopColorScheme.Green,
        ElementType.Fire => ShopColorScheme.Red,
        ElementType.Light => ShopColorScheme.Gold,
        ElementType.Dark => ShopColorScheme.Purple,
        _ => ShopColorScheme.None,
    };

    public static ShopColorScheme ToColorScheme(this Kingdom.KingdomRankType rank) => rank switch
    {
        Kingdom.KingdomRankType.Grunt => ShopColorScheme.Green,
        Kingdom.KingdomRankType.Captain => ShopColorScheme.Purple,
        Kingdom.KingdomRankType.General => ShopColorScheme.Gold,
        Kingdom.KingdomRankType.Leader => ShopColorScheme.Red,
        _ => ShopColorScheme.Gray,
    };

    public static ShopColorScheme ToColorScheme(this RarityType rarity) => rarity switch
    {
        RarityType.Common => ShopColorScheme.GrayTeal,
        RarityType.Uncommon => ShopColorScheme.Green,
        RarityType.Rare => ShopColorScheme.Blue,
        RarityType.Epic => ShopColorScheme.Purple,
        RarityType.Legendary => ShopColorScheme.Gold,
        RarityType.Mythic => ShopColorScheme.Red,
        _ => ShopColorScheme.Gray,
    };

    public static RarityType ToRarityType(this ShopColorScheme scheme) => scheme switch
    {
        ShopColorScheme.Green => RarityType.Uncommon,
        ShopColorScheme.Blue => RarityType.Rare,
        ShopColorScheme.Purple => RarityType.Epic,
        ShopColorScheme.Gold => RarityType.Legendary,
        ShopColorScheme.Red => RarityType.Mythic,
        ShopColorScheme.Gray => RarityType.Common,
        _ => RarityType.Count,
    };
}
