using static Ostrevan.Client.PurchaseConfirmationTreasuryMenu;

namespace Ostrevan.Client;

/// <summary>What the kingdom owns together, and what it can buy for everybody.</summary>
public sealed partial class KingdomMenuTabTreasury() : KingdomMenuTabPanel(KingdomMenu.TabType.Treasury)
{
    static readonly (Request Request, string Good)[] purchases =
    [
        (Requests.BuySpiritShield, "spirit_shield"), (Requests.BuyKingdomGift, "kingdom_gift"),
        (Requests.BuyBazaarRestock, "bazaar_restock"),
    ];

    /// <summary>What the player was asked about last, as it stands now.</summary>
    Func<InitData>? describeOffer;

    public required Label IngotAmountText { get; init; }
    public required Label BazaarRestockTimerText { get; init; }
    public required KingdomTreasuryGood SpiritShield { get; init; }
    public required KingdomTreasuryGood KingdomGift { get; init; }
    public required KingdomTreasuryGood BazaarRestock { get; init; }

    static GameVariables Rules => GameVariables.Inst;

    /// <summary>The one that a shield would help: after its time a boss stays only for as long as somebody still fights them.</summary>
    KingdomDefenseProgressResourceKingdom? Defense =>
        Kingdom.GetActiveKingdomDefenseProgress() is { } defense && !defense.IsComplete(Now) ? defense : null;

    int ShieldsLeft => Defense is { HasSpiritShield: false } ? 1 : 0;
    int RestocksLeft => Math.Max(0, Rules.BazaarRefreshDailyLimit + Rules.BazaarDefaultStockAmount - Kingdom.BazaarMaxStock);

    public override void RefreshState() => StateLabel.SetLocalizedText("[KINGDOM_N_INGOTS]", Kingdom.Ingots.Localize());

    public override void RefreshData()
    {
        if (ParentKingdomMenu.KingdomData == null) return;
        IngotAmountText.SetLocalizedText("[KINGDOM_N_INGOTS]", Kingdom.Ingots.Localize());
        Show(SpiritShield, Rules.SpiritShieldIngotCost, ShieldsLeft, Defense == null ? "[NO_KINGDOM_DEFENSE_ACTIVE]" : "[PURCHASED]");
        Show(KingdomGift, Rules.KingdomGiftIngotCost, left: null);
        Show(BazaarRestock, Rules.BazaarRefreshIngotCost, RestocksLeft);
        CountDown(BazaarRestockTimerText, GameVariables.GetNextDailyReset(Kingdom.LastResetDate), "[KINGDOM_RESTOCK_IN_N]");
        // Others may buy the same while the player thinks about it, or spend what it costs.
        if (describeOffer != null && MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is PurchaseConfirmationTreasuryMenu question)
            question.Show(describeOffer());
        base.RefreshData();
    }

    void Show(KingdomTreasuryGood good, int cost, int? left, string soldOut = "[PURCHASED]") =>
        good.Show(left == 0 ? soldOut : PriceTag.Write([Price(cost)], Kingdom.KingdomResource), left);

    static ChangeIntRemove Price(int ingots) => new("Ingot", -ingots);

    void ButtonPurchaseSpiritShield() => AskToBuy(() => new InitData
    {
        ProductNameText = "[SPIRIT_SHIELD]", DescriptionText = "[SPIRIT_SHIELD_CONFIRMATION_DESC]", IconAddress = SpiritShield.IconAddress,
        Cost = Price(Rules.SpiritShieldIngotCost), Payer = Kingdom.KingdomResource, PurchaseEventMessage = MenuMessages.BuySpiritShield,
        MaxStock = 1, StockRemaining = ShieldsLeft, LockedReasonText = FindLock() is { Length: > 0 } reason ? reason : FindShieldLock(),
    });

    void ButtonPurchaseKingdomGift() => AskToBuy(() => new InitData
    {
        ProductNameText = "[KINGDOM_GIFT]", IconAddress = KingdomGift.IconAddress, Cost = Price(Rules.KingdomGiftIngotCost),
        DescriptionText = "[KINGDOM_GIFT_CONFIRMATION_DESC]".Localize(
            RewardUtility.GetDisplayResourceRewards(Rules.GetKingdomGiftResourceChange(), iconFirst: true)),
        Payer = Kingdom.KingdomResource, PurchaseEventMessage = MenuMessages.BuyKingdomGift, LockedReasonText = FindLock(),
    });

    void ButtonPurchaseBazaarRestock() => AskToBuy(() => new InitData
    {
        ProductNameText = "[BAZAAR_RESTOCK]", DescriptionText = "[BAZAAR_RESTOCK_CONFIRMATION_DESC]",
        IconAddress = BazaarRestock.IconAddress,
        Cost = Price(Rules.BazaarRefreshIngotCost), Payer = Kingdom.KingdomResource, PurchaseEventMessage = MenuMessages.BuyBazaarRestock,
        MaxStock = Rules.BazaarRefreshDailyLimit, StockRemaining = RestocksLeft, LockedReasonText = FindLock(),
    });

    void AskToBuy(Func<InitData> describe)
    {
        describeOffer = describe;
        ParentKingdomMenu.Send(MenuMessages.AskToBuyFromTreasury, describe());
    }

    string FindLock() => NetMember!.KingdomRank < Rules.KingdomTreasurerRank ? "[KINGDOM_REQUIRES_TREASURY_RANK]" : "";

    /// <summary>The page may have been open for longer than the fight.</summary>
    string FindShieldLock() => Defense switch
    {
        null => "[NO_KINGDOM_DEFENSE_IN_PROGRESS]",
        { HasSpiritShield: true } => "[KINGDOM_ALREADY_HAS_SPIRIT_SHIELD]",
        _ => "",
    };

    /// <summary>Answers whether the request has bought something.</summary>
    internal static bool TellOfPurchase(EditableSyncInfo sync)
    {
        var good = Array.Find(purchases, purchase => sync.Is(purchase.Request)).Good;
        if (good == null) return false;
        var key = good.ToUpperInvariant();
        GameNotificationMenu.ShowGameNotification($"[PURCHASED_{key}]", $"[{key}_DESC]", AssetAddressUtility.KingdomTreasuryIcons(good));
        return true;
    }
}
