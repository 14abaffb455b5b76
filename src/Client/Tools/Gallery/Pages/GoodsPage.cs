namespace Ostrevan.Client.Tools.Gallery;

/// <summary>The plain cells of the shop: lines with a price, packs with their contents, and offers of which one is picked.</summary>
static class GoodsPage
{
    public static SceneObject Build()
    {
        var (heading, lines, pack) = (new ShopItemCellViewText(), new ShopItemCellViewList(() => new ShopItemCellViewProduct()),
            new ShopItemCellViewProductBundle());
        var (button, vip, group) = (new ShopItemCellViewButton(), new ShopItemCellViewProductVIP(), new ToggleGroup());
        ShopItemCellViewProductOffer[] offers = [new(), new()];
        var page = Kit.Halves(
            Kit.Column(16, heading, lines), Kit.Column(16, [.. offers.Select(offer => offer.Object)]), Kit.Column(16, pack, button, vip));
        page.Add(group);
        page.Add(new WhenStarted
        {
            Act = () =>
            {
                if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.GetCurrentRoomController()?.NetMember is not { } member
                    || ShopManager.Inst is not { } shop) return;
                shop.RefreshShopProductDataSet();
                PurchasableItem[] shards = [.. shop.GetProductsByCategory(ShopMinorCategory.Shards) ?? []],
                    packs = [.. shop.GetProductsByCategory(ShopMinorCategory.OtherBundles) ?? []];
                foreach (var cell in (ShopItemCellView[])[heading, lines, pack, button, vip, .. offers]) cell.Initialise(member, null);
                heading.SetData("[SHOP_CATEGORY_MINOR_SHARDS_HEADER]");
                lines.SetData(new ShopItemCellViewData(0, shards));
                pack.SetData(packs[0]);
                button.SetData(packs[1]);
                vip.SetData(new ShopItemCellViewData(0, ""));
                foreach (var (offer, product) in offers.Zip(packs.Skip(1)))
                {
                    offer.SetData(product);
                    offer.SetToggleData(group, packs[1], _ => { });
                }
            },
        });
        return page;
    }
}
