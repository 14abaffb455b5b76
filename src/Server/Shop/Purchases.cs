using Ostrevan.Server.Rooms;
using static Ostrevan.ShopProductData;

namespace Ostrevan.Server.Shop;

/// <summary>Sells the shop's products, and the offers that a single player has. What is said of prices and goods is the server's
/// own.</summary>
sealed class Purchases(Session session)
{
    const int MostAtOnce = 99, LongestOrderId = 100;
    public const string Failed = "[ERROR_SHOP_PURCHASE_FAILED]";
    const string Unavailable = "[SHOP_PRODUCT_UNAVAILABLE]";

    readonly GameServer server = session.Server;
    readonly Member member = session.Member!;
    readonly long now = session.Member!.GetDate();
    readonly Choices choices = new(session);

    /// <param name="shownPurchases">How often the player has read that the offer can still be bought; none for a product.</param>
    /// <exception cref="RefusedException">The player may not have it, or cannot pay.</exception>
    public Sale Sell(in ProductPurchaseData purchase, int? shownPurchases = null)
    {
        var product = Find(purchase.ProductId);
        if (product.IsIAP) return Deliver(product, purchase);
        var contents = FindForSale(product, shownPurchases, purchase.PurchaseCount);
        Till.RequireShown(purchase.Shown, contents);
        var goods = Till.Charge(member, choices.Settle(contents, purchase.Choice.Choice), purchase.PurchaseCount);
        RequireRoomForVip(goods);
        return Sell(product, goods, purchase.PurchaseCount);
    }

    /// <summary>Whether a product may be paid for in the platform's store now.</summary>
    /// <returns>What is to be remembered until then.</returns>
    /// <inheritdoc cref="Sell(in ProductPurchaseData, int?)"/>
    public IEnumerable<ResourceChange> Check(string id, ResourceChangeChoice? choice)
    {
        var product = Find(id);
        var offer = FindOffer(product);
        var contents = FindForSale(product, offer?.RemainingPurchases, count: 1);
        var chosen = choices.Settle(contents.Select(change => change.Clone()), choice);
        if (!product.IsIAP || !member.EvaluateChanges(chosen, now)) throw new RefusedException(Unavailable);
        RequireRoomForVip(chosen);
        return choices.Keep(id, offer?.OfferId ?? 0, contents, choice);
    }

    /// <summary>All that the shop gives away today.</summary>
    public IEnumerable<Sale> GiveFree() => (ShopProductDataManager.GetByCategory(ShopMinorCategory.FreeDaily) ?? []).Where(IsFreeNow)
        .Select(product => Sell(product, Till.Add(member, RecipeOf(product).Changes), count: 1));

    bool IsFreeNow(ShopProductData product) =>
        product.IsPurchaseRestricted(member, now) == RestrictedStatus.None && member.EvaluateChanges(RecipeOf(product).Requirements, now)
        && RecipeOf(product).Changes.GetResourceCostChanges(canNavigate: true).Length == 0;

    /// <summary>The player has paid: whatever has changed since, an honest receipt brings what it is for, once.</summary>
    Sale Deliver(ShopProductData product, in ProductPurchaseData purchase)
    {
        var order = purchase.TransactionId;
        var receipt = StoreReceipt.ParseReceipt(purchase.Receipt);
        // Nobody but this machine's own players can reach the server: from anywhere else a test store's receipt would prove nothing.
        if (order.Length is 0 or > LongestOrderId || receipt != new StoreReceipt(StoreReceipt.TestStore, order, product.GetProductCode()))
            throw new RefusedException(Failed);
        if (server.Orders.Find(order) != null) return new Sale([], []);
        server.Orders.Add(new StoreOrder(order, member.MemberId, product.Id!, receipt.ToJson(), now));

        var offer = FindOffer(product);
        var contents = offer?.GetResourceChanges(new RecipeParser(), appendBonusChanges: true) ?? RecipeOf(product).CloneResourceChanges();
        var records = new List<ResourceChange>();
        var goods = Till.Add(
            member, [.. choices.SettleKept(product.Id!, offer?.OfferId ?? 0, contents, records), .. FindFirstBonus(product, contents)])
            .Where(change => member.EvaluateChange(change, now)).ToList();
        if (!member.IsAccountFlagSet(AccountFlag.FirstPurchase))
            goods.Add(new ChangeBitArrayFlagAdd(ResourceCache.AccountFlags, (int)AccountFlag.FirstPurchase));
        var sale = Sell(product, goods, count: 1);
        return sale with { Records = [.. records, .. sale.Records] };
    }

    Sale Sell(ShopProductData product, IReadOnlyCollection<ResourceChange> goods, int count)
    {
        session.Count(tasks => tasks.Add(
            Counted.Purchase, count, wanted => wanted.Int == 1 == (product.ShopTabMinor == ShopMinorCategory.FreeDaily),
            wanted => wanted.String == product.Id));
        var record = ShopProductResource.CreateResource(member, product.Id!, product.GetLastPurchaseResetDate(member, now), count);
        return new Sale(goods, FindOffer(product) is not { } offer ? [record, .. EndReminders(product)]
            : [record, new ChangeNavigate(
                offer.ResourceId, new ChangeIntSet("RemainingPurchases", Math.Max(0, offer.RemainingPurchases - count)))]);
    }

    /// <summary>Nobody is reminded any longer of what they have taken, unless something else of it is left.</summary>
    IEnumerable<ResourceChange> EndReminders(ShopProductData taken) =>
        from choice in GameVariables.Inst.ShopSideBySideOffers
        where choice.Value.Contains(taken.Id) && !choice.Value.Any(id => id != taken.Id && IsLeft(id))
        let reminder = member.GetProductByOfferId(choice.Key)
        where reminder?.OfferDisplayEndDate > now
        select new ChangeNavigate(reminder.ResourceId, new ChangeLongSet("ShopOfferEndDate", 0));

    /// <summary>What is always for sale is there also without a reminder.</summary>
    bool IsLeft(string id) => ShopProductDataManager.GetByGuid(id) is { Stock: > 0 } product
        && product.IsPurchaseRestricted(member, now) == RestrictedStatus.None;

    static ShopProductData Find(string id) => ShopProductDataManager.GetByGuid(id) ?? throw new RefusedException(Unavailable);

    OfferResource? FindOffer(ShopProductData product) => product.IsFlashOffer ? member.GetOfferByGuid(product.Id!) : null;

    ResourceRecipe RecipeOf(ShopProductData product) =>
        server.Recipes.ByName.GetValueOrDefault(product.ProductRecipe ?? "")?.FitTo(member) ?? throw new RefusedException(Unavailable);

    /// <summary>What the player may buy now. A flash offer is only for those who were made it.</summary>
    ResourceChange[] FindForSale(ShopProductData product, int? shownPurchases, int count)
    {
        if (!product.Active || !product.CanPurchaseOnThisPlatform || !IsInSeason(product)
            || product.IsPurchaseRestricted(member, now, out _, out var stock) != RestrictedStatus.None)
            throw new RefusedException(Unavailable);
        var offer = FindOffer(product);
        var isAsShown = product.IsFlashOffer
            ? offer?.IsActive(now) == true && offer.IsOfUse && offer.RemainingPurchases == shownPurchases
            : shownPurchases == null && member.EvaluateChanges(RecipeOf(product).Requirements, now);
        if (!isAsShown) throw new RefusedException(Unavailable);

        var contents = offer?.GetResourceChanges(new RecipeParser(), appendBonusChanges: true) ?? RecipeOf(product).CloneResourceChanges();
        var most = offer != null ? offer.RemainingPurchases : product.Stock > 0 ? stock : MostAtOnce;
        if (session.Room is SeasonRoom { SellsForAncientCoins: true }) contents = SeasonUtility.ConvertSeasonCurrencyCosts(contents);
        if (!product.CanPurchaseMultipleAtOnce(contents)) most = Math.Min(1, most);
        return count >= 1 && count <= most ? contents : throw new RefusedException(Unavailable);
    }

    /// <summary>The shop has a season's goods while it runs. In its own wardrobe they stay.</summary>
    bool IsInSeason(ShopProductData product) => string.IsNullOrEmpty(product.SeasonFileBase)
        || product.SeasonFileBase == SeasonDataManager.GetActiveSeason(now)?.FileBase
        || session.Room is SeasonRoom room && product.SeasonFileBase.Equals(room.FileBase, StringComparison.OrdinalIgnoreCase);

    /// <summary>The first purchase of a pack of crowns brings more of them.</summary>
    IEnumerable<ResourceChange> FindFirstBonus(ShopProductData product, IEnumerable<ResourceChange> contents)
    {
        if (product is not { ShopTabMinor: ShopMinorCategory.Crowns, DoubleFirstTimeCrowns: true }
            || member.GetProductByGuid(product.Id!)?.PurchaseCount > 0) return [];
        return contents.OfType<ChangeIntAdd>().Where(change => change.ResourceType == CrownDistribution.CROWN_GENERIC)
            .Select(crowns =>
                new ChangeIntAdd(CrownDistribution.CROWN_GENERIC, crowns.Value * (GameVariables.Inst.FirstTimeCrownBonusMultiplier - 1)));
    }

    void RequireRoomForVip(IEnumerable<ResourceChange> goods)
    {
        if (GameVariables.CountVIPDays(goods) > member.VIPDaysForSale) throw new RefusedException("[SHOP_VIP_DAYS_FULL]");
    }
}
