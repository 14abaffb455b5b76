namespace Ostrevan.Server.Shop;

/// <summary>Answers what players ask of the shop, wherever they are.</summary>
sealed class ShopCounter(Session session, ServerRoom room)
{
    Member Member => session.Member!;
    Purchases Purchases => new(session);

    public void AcceptPurchases()
    {
        room.Accept(Requests.BuyProduct, purchase => Buy(purchase, null), (purchase, refusal) =>
            Refuse(purchase, refusal), Purchases.Failed);
        room.Accept(Requests.BuyOffer, request => Buy(request.Purchase, request.RemainingPurchases), (request, refusal) =>
            Refuse(request.Purchase, refusal), Purchases.Failed);
        room.Accept(Requests.CheckStoreProduct, request => Check(request.Product, request.Choice.Choice), (request, _) =>
            (request.Product, false, Nothing));
        room.Accept(Requests.SeeProduct, product => See(Member.GetProductByGuid(product)));
        room.Accept(Requests.SeeOffer, offer => See(Member.GetProductByOfferId(offer)));
        room.Accept(Requests.SeeOffers, () => room.Change([new ChangeLongSet("OfferSeenDate", Member.GetDate())]));
        room.Accept(Requests.SeeFlashOffer, SeeFlashOffer);
        room.Accept(Requests.BuyMerchantVault, _ => BuyMerchantVault());
        room.Accept(Requests.ResetMerchantVault, () => room.Change(
            Member.MerchantVault is { RemainingTime: >= 0 and <= MinionMissions.ClockDifference } vault ? [vault.ResetProgress()] : []));
    }

    /// <summary>What is only answered in the shop itself.</summary>
    public void AcceptDeals()
    {
        room.Accept(Requests.BuyDailyDeal, deal => room.Give(Deals.Buy(deal)));
        room.Accept(Requests.RedrawDailyDeals, shown => room.Change(Deals.Redraw(shown)));
        room.Accept(Requests.CollectDailyRewards, _ => GiveDailyRewards(), (_, refusal) => new PurchaseResult { ErrorMesssage = refusal });
    }

    ChangeSet Nothing => new(Member.GetDate());
    DailyDeals Deals => new(session.Server, Member);

    PurchaseAnswer Buy(in ProductPurchaseData purchase, int? shownPurchases) =>
        Answer(purchase, Complete(Purchases.Sell(purchase, shownPurchases)));
    static PurchaseAnswer Refuse(in ProductPurchaseData purchase, string refusal) =>
        Answer(purchase, new PurchaseResult { ErrorMesssage = refusal });

    /// <summary>A product of the platform's store goes by its code there.</summary>
    static PurchaseAnswer Answer(in ProductPurchaseData purchase, PurchaseResult result)
    {
        var product = ShopProductDataManager.GetByGuid(purchase.ProductId);
        return new PurchaseAnswer(
            product is { IsIAP: true } ? product.GetProductCode() : purchase.ProductId, purchase.TransactionId, result);
    }

    /// <summary>The records go ahead: what is in the answer is shown as won.</summary>
    PurchaseResult Complete(params IReadOnlyCollection<Sale> sales)
    {
        var records = room.Change(sales.SelectMany(sale => sale.Records));
        if (records.Changes.Count > 0) session.Push(room, Requests.AccountChanged, records);
        return new PurchaseResult { ChangeSet = room.Give(sales.SelectMany(sale => sale.Goods)), ErrorMesssage = "" };
    }

    (string, bool, ChangeSet) Check(string product, ResourceChangeChoice? choice) =>
        (product, true, room.Change(Purchases.Check(product, choice)));

    PurchaseResult GiveDailyRewards()
    {
        Sale[] sales = [.. Purchases.GiveFree(), .. FindVipRewards()];
        return sales.Length > 0 ? Complete(sales) : throw new RefusedException("[SHOP_PRODUCT_UNAVAILABLE]");
    }

    /// <summary>For all days since the last time.</summary>
    IEnumerable<Sale> FindVipRewards()
    {
        var days = Member.VIPCollectionDaysAvailable;
        var collected = Member.VIPRewardsCollectedDay;
        if (days <= 0) yield break;
        var rewards = GameVariables.Inst.GetTotalVIPRewards(Math.Min(Member.CurrentVIPDay, collected + 1), days, Member.VIPLevel);
        yield return new Sale([.. Till.Add(Member, rewards), new ChangeIntSet("VipRewardsCollectedDay", collected + days)], []);
    }

    ChangeSet See(ShopProductResource? product) =>
        room.Change(product == null ? [] : [new ChangeNavigate(product.ResourceId, new ChangeIntSet("RequiresAttention", 0))]);

    ChangeSet SeeFlashOffer(long id) => room.Change(
        Member.GetOffer(id) is not { } offer ? []
            : [new ChangeNavigate(
                id, new ChangeIntSet("DisplaysRemaining", Math.Max(0, offer.DisplaysRemaining - 1)),
                new ChangeLongSet("NextDisplayDate", Member.GetDate() + offer.PopupInterval))]);

    ChangeSet BuyMerchantVault() => Member.MerchantVault is { IsUnlocked: true } vault
        ? room.Change([.. Till.Charge(Member, GameVariables.Inst.GetMerchantVaultPurchaseCost()),
            new ChangeIntAdd(vault.RewardType, vault.Count), vault.ResetProgress()])
        : throw new RefusedException("[SHOP_PRODUCT_UNAVAILABLE]");
}
