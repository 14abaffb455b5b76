namespace Ostrevan.Server.Social;

/// <summary>Buys for everybody, out of the kingdom's ingots.</summary>
sealed class KingdomTreasury(GameServer server, Member member)
{
    readonly KingdomKeeper kingdom = KingdomKeeper.Of(server, member);
    readonly GameVariables rules = GameVariables.Inst;
    readonly long now = Utc.GetDate();

    public ChangeSet BuySpiritShield()
    {
        if (kingdom.Kingdom.GetActiveKingdomDefenseProgress() is not { HasSpiritShield: false } defense || now >= defense.EndDate)
            throw new RefusedException("[ERROR_OUT_OF_DATE]");
        return Buy(rules.SpiritShieldIngotCost, KingdomActivityType.PurchasedSpiritShield,
            new ChangeNavigate(defense.ResourceId, new ChangeIntSet("SpiritShieldActive", 1)));
    }

    public ChangeSet BuyGift()
    {
        var bought = Buy(rules.KingdomGiftIngotCost, KingdomActivityType.PurchasedKingdomGift);
        kingdom.ChangePlayers(MailResource.Create(
            "[MAIL_KINGDOM_GIFT_TITLE]", "[MAIL_KINGDOM_GIFT_BODY]", now, [rules.GetKingdomGiftResourceChange()]));
        server.Company.Thank(kingdom, member);
        return bought;
    }

    public ChangeSet BuyRestock()
    {
        var stock = kingdom.Kingdom.BazaarMaxStock;
        if (stock >= rules.BazaarDefaultStockAmount + rules.BazaarRefreshDailyLimit) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        var bought = Buy(rules.BazaarRefreshIngotCost, KingdomActivityType.PurchasedBazaarRestock,
            new ChangeIntSet("BazaarStockAmount", stock + 1));
        kingdom.ChangePlayers(new ChangeIntFlagAdd("KingdomNotificationFlags", (int)KingdomNotificationFlags.BazaarRestock));
        return bought;
    }

    ChangeSet Buy(int price, KingdomActivityType deed, params ResourceChange[] goods)
    {
        if (member.KingdomRank < rules.KingdomTreasurerRank) throw new RefusedException("[ERROR_KINGDOM_RANK]");
        var bought = kingdom.Change(deed, [LocalizationCodesUtility.CreateMemberInformationString(member)],
            [new ChangeIntRemove("Ingot", -price), .. goods]);
        kingdom.TellChange(member.MemberId, bought);
        return bought;
    }
}
