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
        return Buy(rules.SpiritShieldIngotCost, KingdomActivityType.PurchasedSpiritShield, tellPlayers: null,
            new ChangeNavigate(defense.ResourceId, new ChangeIntSet("SpiritShieldActive", 1)));
    }

    public ChangeSet BuyGift()
    {
        var gift = MailResource.Create(
            "[MAIL_KINGDOM_GIFT_TITLE]", "[MAIL_KINGDOM_GIFT_BODY]", now, [rules.GetKingdomGiftResourceChange()]);
        var bought = Buy(rules.KingdomGiftIngotCost, KingdomActivityType.PurchasedKingdomGift, () => kingdom.ChangePlayers(gift));
        server.Company.Thank(kingdom, member);
        return bought;
    }

    public ChangeSet BuyRestock()
    {
        var stock = kingdom.Kingdom.BazaarMaxStock;
        if (stock >= rules.BazaarDefaultStockAmount + rules.BazaarRefreshDailyLimit) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        return Buy(rules.BazaarRefreshIngotCost, KingdomActivityType.PurchasedBazaarRestock, CallToBazaar,
            new ChangeIntSet("BazaarStockAmount", stock + 1));
    }

    void CallToBazaar()
    {
        foreach (var player in kingdom.Players)
            if (server.FindMember(player) is { } other && kingdom.Kingdom.IsBazaarOpenTo(other))
                server.ChangeOther(
                    player, new ChangeIntFlagAdd("KingdomNotificationFlags", (int)KingdomNotificationFlags.BazaarRestock));
    }

    /// <param name="tellPlayers">Comes before the news of the purchase, with which those who look on see what is new.</param>
    ChangeSet Buy(int price, KingdomActivityType deed, Action? tellPlayers, params ResourceChange[] goods)
    {
        if (member.KingdomRank < rules.KingdomTreasurerRank) throw new RefusedException("[ERROR_KINGDOM_RANK]");
        var bought = kingdom.Change(deed, [LocalizationCodesUtility.CreateMemberInformationString(member)],
            [new ChangeIntRemove("Ingot", -price), .. goods]);
        tellPlayers?.Invoke();
        kingdom.TellChange(member.MemberId, bought);
        return bought;
    }
}
