using static Ostrevan.Client.PurchaseConfirmationBaseMenu;

namespace Ostrevan.Client;

/// <summary>From something that is for sale to the menu that tells more of it.</summary>
static class ShopOffers
{
    const int StarterPackBackground = 11;

    /// <summary>Packs for a chapter have a screen of their own.</summary>
    /// <param name="menu">In which it lies.</param>
    public static void Show(VyrnMenu menu, InitData offer)
    {
        if (offer.ShopItem is PurchasableShopProduct { Data: { Id: { } id } product } && IsChapterPack(product))
            menu.Send(MenuMessages.ShowPack, id);
        else menu.Send(MenuMessages.AskToBuy, offer);
    }

    /// <summary>Crowns for many days have a screen of their own.</summary>
    /// <param name="menu">Which shows it.</param>
    /// <returns>False when nothing of it is sold now.</returns>
    public static bool Show(VyrnMenu menu, InterstitialOfferData offer)
    {
        if (offer.OfferId != GameVariables.ShopOfferIds.CrownSubscription)
        {
            if (CreateChoice(offer) == null) return false;
            menu.Send(MenuMessages.ShowChoice, offer);
            return true;
        }
        if (offer.SideBySideOffers is not [{ } crowns, ..]
            || ShopManager.Inst?.FindProductByGuid(crowns.Id!, crowns.ShopTabMinor, forceCreate: true) is not { } product) return false;
        menu.Send(MenuMessages.SeeOffer, offer.OfferId);
        menu.Send(MenuMessages.AskToBuy, new PurchaseConfirmationCrownSubscriptionMenu.CrownSubInitData(product, menu.NetMember!)
        {
            HeaderText = offer.ListHeaderText, Remaining = offer.ListDescText,
        });
        return true;
    }

    static bool IsChapterPack(ShopProductData product) =>
        product.ProductRecipe?.Contains("chapter", StringComparison.OrdinalIgnoreCase) == true;

    /// <summary>None for what is not sold now.</summary>
    public static InitData? CreatePack(string guid)
    {
        ShopManager.Inst?.RefreshShopProductDataSetForCategory(ShopMinorCategory.OtherBundles);
        if (ShopManager.Inst?.FindProductByGuid(guid, ShopMinorCategory.OtherBundles) is not { } pack) return null;
        var offer = new InitData
        {
            MenuStyle = Style.ChapterPackInterstitial, ShopItem = pack, ColorScheme = pack.GetColorScheme(),
            ProductNameText = pack.GetTitleText(out _), DescriptionText = pack.GetDescriptionText(),
        };
        var chapter = GameVariables.GetChapterIndexForPackGuid(guid);
        if (chapter < 0 && GameVariables.GetStarterPackIndexForGuid(guid) < 0) return offer;
        offer.IconOverrideAddress = AssetAddressUtility.ConversationPortrait(pack.Data.ShopIcon);
        offer.BackgroundAddress = GetBackground(guid);
        (offer.HeaderText, offer.ColorScheme) = chapter < 0
            ? ("[STARTER_PACK_HEADER]", ShopColorScheme.Blue) : ("[CHAPTER_PACK_HEADER]", pack.GetColorScheme());
        if (chapter >= 0) offer.ProductNameText = $"{NameChapter(chapter)} - {offer.ProductNameText.Localize()}";
        return offer;
    }

    /// <summary>None when nothing of it is sold now.</summary>
    public static InitData? CreateChoice(InterstitialOfferData offer)
    {
        ShopProductData[] choices = [.. (offer.SideBySideOffers ?? []).OfType<ShopProductData>()];
        foreach (var category in choices.Select(choice => choice.ShopTabMinor).Distinct())
            ShopManager.Inst?.RefreshShopProductDataSetForCategory(category);
        PurchasableItem[] products =
            [.. choices.Select(choice => ShopManager.Inst?.FindProductByGuid(choice.Id!, choice.ShopTabMinor)).OfType<PurchasableItem>()];
        return products.Length == 0 ? null : new InitData
        {
            MenuStyle = Style.SideBySide, ShopItems = products, ColorScheme = ShopColorScheme.Blue,
            HeaderText = offer.ConfirmationHeaderText,
            ProductNameText = "[SELECT_AN_OPTION]", DescriptionText = offer.ConfirmationDescriptionText,
        };
    }

    /// <summary>What is in it decides what the player is asked.</summary>
    public static string GetAddress(PurchasableOffer offer) =>
        AssetAddressUtility.FlashOfferMenuAddress(offer.ResourceChanges, offer.IsIAP ? offer.GetIAPCost() : 0)!;

    /// <summary>Where a pack is from; starter packs have one place for all.</summary>
    public static string GetBackground(string guid) =>
        AssetAddressUtility.DungeonBackground(GameVariables.GetChapterIndexForPackGuid(guid) is >= 0 and var chapter
            ? chapter : StarterPackBackground);

    /// <summary>The one that the player goes on to.</summary>
    static string NameChapter(int chapter) => chapter < StoryQuestDataManager.GetLastChapterIndex()
        ? "[CHAPTER_N]".Localize((chapter + 1).ToNumeral())
        : "[STORY_COMPLETE]".Localize();
}
