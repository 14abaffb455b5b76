using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// The shop and its offers.
public static partial class AssetAddressUtility
{
    const float LargeOfferPrice = 999;
    const int LargeOfferChanges = 5;

    public static string GetShopColorSchemeGradient(ShopColorScheme scheme) => AtlasedSpriteAddress(SA_Shop, "gradient_" + Lower(scheme));
    public static string GetShopBackground(string? backgroundName) => AtlasedSpriteAddress(SA_Shop, "shop_bg_" + backgroundName);
    public static string GetShopColorSchemeBackground(ShopColorScheme scheme) => GetShopBackground(Lower(scheme));
    public static string GetShopDiscountBanner(ShopColorScheme scheme) => AtlasedSpriteAddress(SA_Shop, "shop_discount_" + Lower(scheme));
    public static string GetShopIcon(string? iconName) =>
        TryGetSeasonIconAddress(iconName, out var seasonIcon) ? seasonIcon : AtlasedSpriteAddress(SA_Shop, iconName);
    public static string ShopBundleIcon(int bundleIconIndex) => AtlasedSpriteAddress(SA_Shop, $"icon_bundle_{bundleIconIndex:00}");
    public static string ShopProductBanner(string? fileBase) => AtlasedSpriteAddress(SA_Shop, Lower(fileBase));
    public static string ResourceBackgroundShop(int baseRarityIndex, bool small, bool disabled = false) =>
        AtlasedSpriteAddress(SA_Shop, $"productbackground_{(small ? "small_" : "")}{(disabled ? "disabled" : $"{baseRarityIndex:00}")}");
    public static string GetVipIcon(string iconName) => AtlasedSpriteAddress(SA_Shop, "vip_help_" + iconName);

    /// <param name="changes">What the offer holds; null without an offer.</param>
    /// <param name="inAppPrice">0 when it is not paid with money.</param>
    public static string? FlashOfferMenuAddress(ResourceChange[]? changes, float inAppPrice)
    {
        if (changes == null) return null;
        return Array.Find(changes, IsChoice) switch
        {
            ChangeItemObjectAddWithChoice => inAppPrice > LargeOfferPrice && changes.Length == LargeOfferChanges
                ? Menu_FlashOfferChooseItem_Large
                : Menu_FlashOfferChooseItem,
            ChangeIntAddWithChoice => Menu_FlashOfferChooseResource,
            not null => Menu_FlashOfferChooseSkin,
            null => Menu_FlashOffer,
        };
    }

    static bool IsChoice(ResourceChange change) => change
        is ChangeIntAddWithChoice or ChangeItemObjectAddWithChoice or ChangeSkinGroupAddWithChoice or ChangeSkinGroupAdd;

    public static string? ChoiceMenuAddress(ResourceChange? change) => change switch
    {
        ChangeIntAddWithChoice => Menu_ChooseResource,
        ChangeItemObjectAddWithChoice => Menu_ChooseItem,
        _ => null,
    };
}
