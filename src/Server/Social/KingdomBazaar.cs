namespace Ostrevan.Server.Social;

/// <summary>Sells the kingdom's deals to its members. What they buy together opens better ones, and earns everybody a gift.</summary>
sealed class KingdomBazaar(GameServer server, Member member)
{
    readonly KingdomKeeper keeper = KingdomKeeper.Of(server, member);
    readonly long now = Utc.GetDate();

    Kingdom Kingdom => keeper.Kingdom;

    public Sale Sell(BazaarPurchase wanted)
    {
        var (index, id, isVip, count, record) = wanted;
        var deal = Kingdom.BazaarDeals.Find(deal => deal.DealIndex == index && deal.DealId == id && deal.IsVIPDeal == isVip);
        if (deal == null || record is { } shown && shown != deal.ResourceId) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        var left = Kingdom.BazaarMaxStock - member.GetKingdomBazaarDealPurchaseCount(index, isVip);
        if (count < 1 || count > left || isVip && !member.IsVIP || !Kingdom.IsBazaarOpenTo(member))
            throw new RefusedException("[SHOP_PRODUCT_UNAVAILABLE]");
        return new Sale(Till.Charge(member, DailyDeals.MakeOut(deal, member), count),
            [new ChangeIntAdd(ResourceCache.BazaarDealPurchasesResourceName(index, isVip), count),
                new ChangeIntAdd("BazaarPurchases", count)]);
    }

    public ChangeSet Book(int count)
    {
        var booked = keeper.Change(Count(count));
        if (GiveWhatIsEarned(server, keeper, now) is { } given) booked.AddChanges(keeper.Change(given).Changes);
        keeper.TellChange(member.MemberId, booked);
        return booked;
    }

    public static ResourceChange[] Count(int purchases) =>
        [new ChangeIntAdd("BazaarTotalDailyPurchases", purchases), new ChangeIntAdd("BazaarPurchaseRewardPurchaseCount", purchases)];

    /// <summary>One gift a day, once so much was bought, by whomever.</summary>
    /// <param name="date">In the day that it was earned.</param>
    /// <returns>What the kingdom has to note.</returns>
    public static ResourceChange? GiveWhatIsEarned(GameServer server, KingdomKeeper keeper, long date)
    {
        var rules = GameVariables.Inst;
        var kingdom = keeper.Kingdom;
        var tier = kingdom.BazaarRewardTier;
        if (tier >= rules.GetMaxBazaarPurchaseTier() || kingdom.BazaarPurchaseLastRewardedDate >= kingdom.LastResetDate
            || kingdom.BazaarPurchaseRewardPurchaseCount < rules.GetBazaarPurchaseRequirements(tier)) return null;
        var gift = server.Recipes.ChangesOf(rules.GetBazaarDailyPurchaseRewardRecipeName(tier));
        var now = Utc.GetDate();
        // What a period has brought is forgotten with it.
        ResourceChange[] noted = GameVariables.GetLastBattlePassReset(date) < GameVariables.GetLastBattlePassReset(now) ? []
            : [new ChangeNavigateMemberFourWeeklyData(date, new ChangeIntFlagAdd("KingdomBazaarRewardFlags", 1 << tier))];
        foreach (var player in keeper.Players)
            // Some may have had it from another kingdom.
            if (server.FindMember(player) is { } other && !other.HasKingdomBazaarReward(tier, date))
                server.ChangeOther(player,
                    [MailResource.Create("[MAIL_KINGDOM_BAZAAR_TITLE]", "[MAIL_KINGDOM_BAZAAR_BODY]", now, gift), .. noted]);
        return new ChangeLongSet("BazaarPurchaseLastRewardDate", date);
    }
}
