using Ostrevan.Adventure;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>The plain cells of the shop: lines with a price, packs with their contents, and offers of which one is picked; and help on an
/// adventure.</summary>
static class GoodsPage
{
    public static SceneObject Build()
    {
        var heading = new ShopItemCellViewText();
        var lines = new ShopItemCellViewList(() => new ShopItemCellViewProduct());
        var pack = new ShopItemCellViewProductBundle();
        var button = new ShopItemCellViewButton();
        var vip = new ShopItemCellViewProductVIP();
        var group = new ToggleGroup();
        ShopItemCellViewProductOffer[] offers = [new(), new()];
        var booster = ShopItemCells.CreateBooster();
        var page = Kit.Halves(
            Kit.Column(16, heading, lines), Kit.Column(16, [.. offers.Select(offer => offer.Object)]),
            Kit.Column(16, pack, button, vip), Kit.Column(0, booster.Object.Tall(ShopItemUILayout.CompartmentHeight)));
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
                booster.Initialise(member, confirmPurchaseCallbackNew: null, shopFrontDisplay: false);
                booster.SetData(CreateSoup());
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

    static PurchasableAdventureProduct CreateSoup()
    {
        var adventure = new AdventureRoomInfo
        {
            AdventureRecipes =
            {
                ["soup"] = new ResourceRecipe(
                    "soup", [], [new ChangeIntRemove("Gem", -80), new ChangeIntAdd("Food", 5), new ChangeIntAdd("Coin", 5)]),
            },
        };
        return new PurchasableAdventureProduct(0, new NodeStepMerchant.Product
        {
            RecipeId = "soup", Stock = 3, DisplayCharacterFileBase = "Farmer", BackgroundAddress = AssetAddressUtility.DungeonBackground(1),
        }, adventureProgressResourceId: 0, adventure);
    }
}
