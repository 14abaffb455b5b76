namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // In the kingdom's room. Members and kingdoms go by their ids.

    public static readonly MenuMessage<string> FoundKingdom = new("CreateKingdom");
    public static readonly MenuMessage<long> JoinKingdom = new("JoinKingdom");
    public static readonly MenuMessage LeaveKingdom = new("LeaveKingdom");
    public static readonly MenuMessage<(int FromStyle, int ToStyle, int HeroLevel, int CitadelLevel, string Name, int Offset)>
        SearchKingdoms = new("SearchKingdoms");
    public static readonly MenuMessage GetKingdomLeaderboards = new("RequestKingdomLeaderboards");

    public static readonly MenuMessage<long> KickMember = new("KickMember");
    public static readonly MenuMessage<(long Member, int Rank)> PromoteMember = new("PromoteMember");
    public static readonly MenuMessage<(long Member, int Rank)> DemoteMember = new("DemoteMember");
    public static readonly MenuMessage<long> TransferLeadership = new("TransferLeadership");
    public static readonly MenuMessage<int> ChooseRankTitle = new("ChangeKingdomRankNameType");
    public static readonly MenuMessage TellNewLook = new("MemberCustomizationChanged");

    public static readonly MenuMessage<KingdomChanges> ChangeKingdom = new("AdminSaveChanges");
    public static readonly MenuMessage BuySpiritShield = new("TreasuryPurchaseSpiritShield");
    public static readonly MenuMessage BuyKingdomGift = new("TreasuryPurchaseKingdomGift");
    public static readonly MenuMessage BuyBazaarRestock = new("TreasuryPurchaseBazaarRestock");
    public static readonly MenuMessage<(long Defense, int Energy)> StartKingdomDefense = new("StartBattleKingdomDefense");

    /// <summary>With bits of <see cref="KingdomNotificationFlags"/>.</summary>
    public static readonly MenuMessage<int> SeeKingdomNews = new("ClearKingdomNotifications");

    // Its menus.

    public static readonly MenuMessage ShowFoundKingdom = new("ShowCreateKingdomMenu");
    public static readonly MenuMessage ShowKingdomAdmin = new("ShowAdminMenu");
    public static readonly MenuMessage ShowBazaarRewards = new("ShowBazaarRewards");
    public static readonly MenuMessage<long> ShowKingdomMember = new("ViewMember");
    public static readonly MenuMessage<PurchaseConfirmationTreasuryMenu.InitData> AskToBuyFromTreasury =
        new("ShowTreasuryPurchaseConfirmation");
}
