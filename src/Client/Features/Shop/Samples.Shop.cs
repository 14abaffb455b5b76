namespace Ostrevan.Client.Tools;

static partial class Samples
{
    /// <summary>What the shop sells.</summary>
    public static List<PurchasableShopProduct> Products(ShopMinorCategory category)
    {
        if (ShopManager.Inst!.GetProductsByCategory(category) == null) ShopManager.Inst.RefreshShopProductDataSet();
        return ShopManager.Inst.GetProductsByCategory(category) ?? [];
    }

    public static PurchaseConfirmationBaseMenu.InitData Offer(
        Member member, PurchasableItem item, PurchaseConfirmationBaseMenu.Style style) =>
        new(item, new ShopItemUILayout.Config(item, member)) { MenuStyle = style };

    /// <summary>The player has just come to the end of the chapter, so that the pack is for sale.</summary>
    public static PurchaseConfirmationBaseMenu.InitData ChapterPack(Member member, int chapter)
    {
        var pack = GameVariables.GetChapterPackGuid(chapter)!;
        Change(member, ShopProductResource.CreateResource(member, pack, member.GetDate(), purchaseCount: 0));
        return ShopOffers.CreatePack(pack)!;
    }

    /// <summary>Something that only this player is offered, for a day.</summary>
    /// <param name="name">Of the offer whose words it has.</param>
    public static FlashOfferMenu.InitData FlashOffer(Member member, string name, params ResourceChange[] contents) =>
        FlashOffer(member, name, bonus: null, contents);

    /// <param name="bonus">Comes on top.</param>
    /// <inheritdoc cref="FlashOffer(Member, string, ResourceChange[])"/>
    public static FlashOfferMenu.InitData FlashOffer(Member member, string name, ResourceChange[]? bonus, ResourceChange[] contents)
    {
        // Those that are offers have days on which they are not for sale.
        var product = ShopProductDataManager.GetByCategory(ShopMinorCategory.Shards)![0];
        var now = member.GetDate();
        var offer = member.Offers[0];
        Change(member, new ChangeNavigate(offer.ResourceId, OfferResource.Create(
            member, product.Id!, contents, bonus, displayCount: 1, popupInterval: 0, priority: 0, offerId: 0,
            remainingPurchases: 1, startPopupDelayTime: 0, value: 0,
            collectableResourceId: 0, now, now, now + 20 * 3600, backgroundAddress: "", displayCharacterAddress: "", "SHOP_FLASH_" + name,
            restrictedPlatforms: null).Then!));
        return new FlashOfferMenu.InitData(offer, new PurchasableOffer(offer));
    }
}
