using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

public abstract partial class PurchaseConfirmationBaseMenu
{
    /// <summary>Names the template of the menu.</summary>
    public enum Style
    {
        SingleItem, Bundle, DailyRewards, ChapterPackInterstitial, BundleChest, SideBySide, SingleItemHuge, CrownSubscription,
    }

    private protected const string TemplateBase = AssetAddressConstants.Menu_ShopPurchaseConfirmation + "_";

    public static string GetAssetAddress(InitData data) => GetAssetAddress(data.MenuStyle);
    public static string GetAssetAddress(Style style) => $"{TemplateBase}{style}";

    public static LayerType GetMenuSystemLayer(InitData data) => GetMenuSystemLayer(data.MenuStyle);
    public static LayerType GetMenuSystemLayer(Style style) => style == Style.ChapterPackInterstitial ? LayerType.Primary : LayerType.Popup;

    /// <summary>What is offered. Texts may be keys.</summary>
    public class InitData : MenuData
    {
        public InitData() { }

        public InitData(PurchasableItem item, ShopItemUILayout.Config config)
        {
            ShopItem = item;
            ColorScheme = config.ColorScheme;
            ProductNameText = config.TitleText;
            MainResource = config.MainResource;
            IconOverrideAddress = config.IconOverrideAddress;
            SubIconOverrideAddress = config.SubIconOverrideAddress;
            (DescriptionText, DescriptionTextArgs) = (item.GetDescriptionText(), item.GetDescriptionTextArgs());
            BackgroundAddress = config.BackgroundImageOverride;
            MaxStock = config.MaxStockAmount;
            StockRemaining = config.AvailableStock;
            Locked = config.Locked;
        }

        public PurchasableItem? ShopItem { get; set; }
        /// <summary>For menus that offer several.</summary>
        public PurchasableItem[]? ShopItems { get; set; }
        public ShopColorScheme ColorScheme { get; set; } = ShopColorScheme.None;
        public Style MenuStyle { get; set; } = Style.Bundle;
        /// <summary>Without one it says whether something is bought or taken.</summary>
        public string? HeaderText { get; set; }
        public string? ProductNameText { get; set; }
        public string? DescriptionText { get; set; }
        public string[]? DescriptionTextArgs { get; set; }
        /// <summary>In place of the picture of the main resource.</summary>
        public string? IconOverrideAddress { get; set; }
        public string? SubIconOverrideAddress { get; set; }
        public string? BackgroundAddress { get; set; }
        public ResourceChange? MainResource { get; set; }
        public int MaxStock { get; set; }
        public int StockRemaining { get; set; }
        public bool Locked { get; set; }
        /// <summary>The player has pressed "Take it", and is not asked once more.</summary>
        public bool IsTakenAtOnce { get; set; }
        /// <summary>Behind what the purchase has brought.</summary>
        public string RewardListBackgroundAddress { get; set; } = "";

        /// <summary>What it does, or else what is said about it.</summary>
        public string Describe()
        {
            var text = DescriptionText.Localize(DescriptionTextArgs);
            return text == DescriptionText && text is ['[', .., ']'] ? ShopItem?.GetSubtitleText().Localize() ?? "" : text;
        }

        public void SetData(OfferResource offerResource, PurchasableOffer offer)
        {
            BackgroundAddress = RewardListBackgroundAddress = offerResource.BackgroundAddress;
            (ShopItem, ShopItems, ColorScheme, MenuStyle, Locked) = (offer, null, offer.GetColorScheme(), Style.Bundle, false);
            (HeaderText, ProductNameText) = (offer.GetTitleText(out _), offer.GetLocalisedName());
            DescriptionText = offer.GetLocalisedDescription(extended: false);
            (IconOverrideAddress, SubIconOverrideAddress) = (offer.GetIconAddressOverride(), offer.GetSubIconAddressOverride());
            MaxStock = offer.GetMaxStock();
            StockRemaining = offerResource.RemainingPurchases;
            MainResource = offer.ResourceChanges.FirstOrDefault(change => change is not ChangeIntRemove);
        }
    }
}
