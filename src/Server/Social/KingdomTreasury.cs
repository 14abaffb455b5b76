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
        return Buy(rules.SpiritShieldIngotCost, KingdomActivityType.PurchasedSpiritShield, forPlayers: null,
            new ChangeNavigate(defense.ResourceId, new ChangeIntSet("SpiritShieldActive", 1)));
    }

    public ChangeSet BuyGift()
    {
        var bought = Buy(rules.KingdomGiftIngotCost, KingdomActivityType.PurchasedKingdomGift, MailResource.Create(
            "[MAIL_KINGDOM_GIFT_TITLE]", "[MAIL_KINGDOM_GIFT_BODY]", now, [rules.GetKingdomGiftResourceChange()]));
        server.Company.Thank(kingdom, member);
        return bought;
    }

    public ChangeSet BuyRestock()
    {
        var stock = kingdom.Kingdom.BazaarMaxStock;
        if (stock >= rules.BazaarDefaultStockAmount + rules.BazaarRefreshDailyLimit) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        return Buy(rules.BazaarRefreshIngotCost, KingdomActivityType.PurchasedBazaarRestock,
            new ChangeIntFlagAdd("KingdomNotificationFlags", (int)KingdomNotificationFlags.BazaarRestock),
            new ChangeIntSet("BazaarStockAmount", stock + 1));
    }

    /// <param name="forPlayers">Comes before the news of the purchase, with which those who look on see what is new.</param>
    ChangeSet Buy(int price, KingdomActivityType deed, ResourceChange? forPlayers, params ResourceChange[] goods)
    {
        if (member.KingdomRank < rules.KingdomTreasurerRank) throw new RefusedException("[ERROR_KINGDOM_RANK]");
        var bought = kingdom.Change(deed, [LocalizationCodesUtility.CreateMemberInformationString(member)],
            [new ChangeIntRemove("Ingot", -price), .. goods]);
        if (forPlayers != null) kingdom.ChangePlayers(forPlayers);
        kingdom.TellChange(member.MemberId, bought);
        return bought;
    }
}
