namespace Ostrevan.Server.Shop;

/// <summary>The deals of the day: each can be bought once, and other ones cost gems.</summary>
sealed class DailyDeals(GameServer server, Member member)
{
    /// <summary>So many of the other deals that somebody has paid for weren't there before, and can be bought.</summary>
    const int LeastNew = 3;

    const int MostDraws = 100;

    public IEnumerable<ResourceChange> Buy((int Index, int Deal, bool IsVip, long Record) request)
    {
        var (index, id, isVip, record) = request;
        var deal = member.DailyDeals.Find(deal =>
            deal.ResourceId == record && deal.DealId == id && deal.DealIndex == index && deal.IsVIPDeal == isVip);
        if (deal == null) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        if (member.IsDailyDealPurchased(index, isVip) || isVip && !member.IsVIP) throw new RefusedException("[SHOP_PRODUCT_UNAVAILABLE]");
        return
        [
            .. Till.Charge(member, MakeOut(deal, member)),
            new ChangeIntFlagAdd("DailyDealPurchasedFlags", 1 << GameVariables.GetDailyDealFlagIndex(index, isVip)),
        ];
    }

    /// <summary>Each time costs more than the one before. When the day is over, others come for nothing.</summary>
    public IEnumerable<ResourceChange> Redraw(ShownPrice shown)
    {
        if (Arrival.Of(member).IsNewDay) throw new RefusedException("[SHOP_NEW_GOODS_NEXT_TIME]");
        ResourceChange[] price = [GameVariables.GetDailyDealResetCost(member.DailyDealRefreshCount)];
        Till.RequireShown(shown, price);
        return
        [
            .. Till.Charge(member, price),
            .. DrawOthers(),
        ];
    }

    public List<ResourceChange> Draw(bool resetRefreshCount) =>
        DailyDealDataManager.GeneratePlayerDeals(member, server.Random, resetRefreshCount, IsOfUse);

    /// <summary>Crystals are for followers who are there and need them.</summary>
    bool IsOfUse(DailyDealData deal) => ResourceCache.FindFollowerOfCrystal(deal.Reward) is var owner
        && (owner == 0 || member.TryGetFollower(owner, out var follower) && follower.NeedsCrystals);

    /// <summary>Nobody pays to see the same again, as heroes of high levels could: few deals are left for them.</summary>
    List<ResourceChange> DrawOthers()
    {
        var known = member.DailyDeals.Select(deal => deal.DealId).ToHashSet();
        var deals = Draw(resetRefreshCount: false);
        for (var left = MostDraws - 1; left > 0 && CountNew() < LeastNew; left--) deals = Draw(resetRefreshCount: false);
        return deals;

        int CountNew() => deals.OfType<ChangeObjectAdd>()
            .Select(deal => deal.Then!.OfType<ChangeIntSet>().ToDictionary(field => field.ResourceType!, field => field.Value))
            .Count(deal => !known.Contains(deal["DailyDealId"]) && (member.IsVIP || deal["IsVip"] == 0));
    }

    /// <summary>A deal names a piece only by its kind and rarity. Of spells and minions it is one that chance may give.</summary>
    public static ResourceChange[] MakeOut(DailyDealResource deal, Member member)
    {
        const int AnyElement = -1;
        if (deal.GetCollectableType() == CollectableType.None) return deal.GetResourceChanges();
        var now = member.GetDate();
        ChangeCollectableObjectAdd piece = deal.GetCollectableType() switch
        {
            CollectableType.Spell => new ChangeSpellObjectAdd([.. SpellDataManager.GetReleasedIdsOfElement(now, AnyElement)]),
            CollectableType.Minion => new ChangeMinionObjectAdd([.. MinionDataManager.GetReleasedIdsOfElement(now, AnyElement)]),
            _ => new ChangeItemObjectAdd(
                [.. DataManager<ItemData>.Inst!.AllData!.Where(item => item.Type.AsGearCategory() == deal.GetGearCategory())
                    .Select(item => item.Id)]),
        };
        (piece.Rarity, piece.Level) = (deal.GetCollectableRarity(), deal.GetCollectableLevel(GameVariables.GetShopChestLevel(member)));
        return [.. deal.GetResourceChanges().Select(change => change is ChangeObjectAdd ? piece : change)];
    }
}
