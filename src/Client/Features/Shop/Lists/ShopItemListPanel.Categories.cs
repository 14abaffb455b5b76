using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

// What is for sale in each category.
public partial class ShopItemListPanel
{
    /// <summary>Exactly as it is written; everything else is a single thing.</summary>
    public static DisplayPrefabType GetPrefabForShopLayout(string? shopLayout) => shopLayout switch
    {
        "SMALL" => DisplayPrefabType.ProductPair,
        "BUNDLE-LIST" => DisplayPrefabType.Bundle,
        "BUNDLE-ICON" or "BUNDLE-SKIN" => DisplayPrefabType.BundleIcon,
        "BUNDLE-NPC" => DisplayPrefabType.BundleNPC,
        "BUNDLE-CHEST" => DisplayPrefabType.BundleChest,
        "BANK" => DisplayPrefabType.Bank,
        "SINGLE-CHEST" => DisplayPrefabType.ProductChest,
        "CROWNSUB-ICON" => DisplayPrefabType.CrownSubscription,
        _ => DisplayPrefabType.Product,
    };

    void BuildShopData(bool setInitialCategory)
    {
        ShopItemData = new List<ShopItemCellViewData>[SubCategories.Length];
        var chosen = -1;
        for (var i = 0; i < SubCategories.Length; i++)
        {
            var category = SubCategories[i];
            var news = 0;
            var entries = ShopItemData[i] = ListEntries(category, ref news);
            var isShown = IsSpecial(category) || SubCategories.Length == 1 || entries.Count > (ShowsLoneProducts ? 0 : 1);
            ShowTab(i, isShown, news);
            if (isShown && (chosen < 0 || category == StartCategory)) chosen = i;
        }
        for (var i = SubCategories.Length; i < categoryHeaders.Count; i++) categoryHeaders[i].Object.SetActive(false);
        var hasTabs = categoryHeaders.Count > 1;
        LeftBumperControllerCallout?.SetActive(hasTabs);
        RightBumperControllerCallout?.SetActive(hasTabs);
        if (!setInitialCategory || chosen < 0) return;
        CurrentCategory = chosen;
        categoryHeaders[chosen].Toggle.SetIsOnWithoutNotify(true);
        RefreshCategoryDesc();
    }

    /// <summary>These have a tab also while they are empty.</summary>
    static bool IsSpecial(ShopMinorCategory category) =>
        category is ShopMinorCategory.Custom or ShopMinorCategory.KingdomBazaarDeals or ShopMinorCategory.DailyDeals;

    List<ShopItemCellViewData> ListEntries(ShopMinorCategory category, ref int news)
    {
        switch (category)
        {
            case ShopMinorCategory.Custom: return ListSingles(CustomProducts);
            case ShopMinorCategory.KingdomBazaarDeals when parentMenu!.KingdomData is { } kingdom:
                return ListSingles(FindBazaarDeals(kingdom));
            case ShopMinorCategory.KingdomBazaarDeals: return [];
            case ShopMinorCategory.DailyDeals:
                PurchasableDailyDealReset = new PurchasableDailyDealReset(NetMember!.DailyDealRefreshCount);
                return ListSingles(NetMember.DailyDeals.Select(deal => new PurchasableDailyDeal(deal)));
            default:
                var entries = new List<ShopItemCellViewData>();
                AddToCategoryProducts(ShopManager.Inst!.GetProductsByCategory(category) ?? [], entries, ref news, FilteredSeasonFileBase);
                if (UseArchiveCurrency) Archive(entries);
                return entries;
        }
    }

    static List<ShopItemCellViewData> ListSingles(IEnumerable<PurchasableItem> products) =>
        [.. products.Select(product => new ShopItemCellViewData((int)DisplayPrefabType.Product, product))];

    /// <summary>What has been drawn for the kingdom, or will be.</summary>
    static IEnumerable<PurchasableItem> FindBazaarDeals(Kingdom kingdom)
    {
        if (kingdom.BazaarDeals.Count > 0) return kingdom.BazaarDeals.Select(deal => new PurchasableKingdomBazaarDeal(deal, kingdom));
        var variables = GameVariables.Inst;
        return [.. Slots(variables.KingdomBazaarDealCount, isVip: false), .. Slots(variables.KingdomBazaarVIPDealCount, isVip: true)];

        IEnumerable<PurchasableItem> Slots(int count, bool isVip) =>
            from index in Enumerable.Range(0, count)
            let id = kingdom.GetBazaaarDealId(index, isVip)
            where DataManager<DailyDealData>.Get(id) != null
            select new PurchasableKingdomBazaarDeal(id, index, isVip, kingdom);
    }

    /// <summary>Small things share a compartment. One that is left over gets its own, at the end.</summary>
    public void AddToCategoryProducts<T>(
        IReadOnlyList<T> products, List<ShopItemCellViewData> categoryProducts, ref int categoryNotifications,
        string? filteredSeasonFileBase) where T : PurchasableItem
    {
        T? single = null;
        foreach (var product in products)
        {
            if (!IsOfSeason(product, filteredSeasonFileBase) || !product.IsVisible(NetMember!)) continue;
            if (product.ShowNotificationIcon(NetMember!)) categoryNotifications++;
            var kind = GetPrefabForShopLayout(product.GetShopLayout());
            if (kind != DisplayPrefabType.ProductPair) categoryProducts.Add(new((int)kind, product));
            else if (single == null) single = product;
            else
            {
                categoryProducts.Add(new((int)kind, single, product));
                single = null;
            }
        }
        if (single != null) categoryProducts.Add(new((int)DisplayPrefabType.Product, single));
    }

    bool IsOfSeason(PurchasableItem product, string? season) => string.IsNullOrEmpty(season)
        ? product.IsInSeason(NetMember!) : season.Equals(product.SeasonFileBase, StringComparison.OrdinalIgnoreCase);

    /// <summary>When a season is over, nobody buys for its passes or its money any more.</summary>
    static void Archive(List<ShopItemCellViewData> entries)
    {
        entries.RemoveAll(entry => entry.ShopItemDataArray!.Any(
            product => product.PurchasePassRequirement > PassRequirement.None || !product.HasSeasonalCurrencyReward()));
        foreach (var products in entries.Select(entry => entry.ShopItemDataArray!))
            for (var i = 0; i < products.Length; i++) products[i] = ForAncientCoins(products[i]);
    }

    /// <summary>The shop's own product keeps its price.</summary>
    static PurchasableItem ForAncientCoins(PurchasableItem item)
    {
        if (item is not PurchasableShopProduct { Recipe: { } recipe } product) return item;
        return new PurchasableShopProduct
        {
            Data = product.Data, PurchasableItem = product.PurchasableItem,
            Recipe = new ResourceRecipe(recipe.Name, recipe.Requirements, SeasonUtility.ConvertSeasonCurrencyCosts(recipe.Changes)),
        };
    }

    void ShowTab(int index, bool isShown, int news)
    {
        if (index == categoryHeaders.Count)
        {
            var header = new ShopItemListCategoryHeader(ToggleGroup, SelectCategory);
            categoryHeaders.Add(header);
            CategoryHeaderParent.Add(header.Object.Awaken());
            // Below the signs on the corners.
            header.Object.Transform.SiblingIndex = index;
        }
        categoryHeaders[index].Object.SetActive(isShown);
        categoryHeaders[index].SetData(SubCategories[index], index, DescribeState(SubCategories[index], ShopItemData[index]), news);
    }

    /// <summary>How much one has of what everything there costs, or how many things there are.</summary>
    string DescribeState(ShopMinorCategory category, List<ShopItemCellViewData> entries)
    {
        var currency = category switch { ShopMinorCategory.Honor => "Honor", _ => null };
        if (currency != null)
            return "[SHOP_YOU_HAVE_N]".Localize(NetMember!.RootResource.GetInt(ResourceCache.TypeHash[currency]).Localize());
        var count = entries.Sum(entry => entry.ShopItemDataArray!.Length);
        return (count == 1 ? "[SHOP_ONE_KIND]" : "[SHOP_N_KINDS]").Localize(count.Localize());
    }
}
