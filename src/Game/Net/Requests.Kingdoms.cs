namespace Ostrevan;

public static partial class Requests
{
    // Kingdoms. What changes the kingdom itself is told apart from what changes the account.

    public static readonly Request<(string Name, string Description, string LoginMessage), ChangeSet> FoundKingdom =
        new("Kingdom_Create", MovesPlayer: true);
    public static readonly Request<long, ChangeSet> JoinKingdom = new("Kingdom_Join", MovesPlayer: true);
    public static readonly Request<(long Kingdom, bool Disbands), ChangeSet> LeaveKingdom = new("Kingdom_Leave", MovesPlayer: true);
    public static readonly Request<(int FromStyle, int ToStyle, int HeroLevel, int CitadelLevel, string Name,
        int Offset), KingdomInfo[]> SearchKingdoms = new("Kingdom_Search");
    public static readonly Request<ValueTuple, KingdomLeaderboards> GetKingdomLeaderboards = new("Kingdom_Request_Leaderboard_Info");

    // Its members.

    public static readonly Request<long, (long Member, ChangeSet Kingdom)> KickMember = new("Kingdom_Kick");
    public static readonly Request<(long Member, int Rank), (long Member, int Rank, ChangeSet Kingdom)> PromoteMember =
        new("Kingdom_Promote");
    public static readonly Request<(long Member, int Rank), (long Member, int Rank, ChangeSet Kingdom)> DemoteMember =
        new("Kingdom_Demote");
    public static readonly Request<long, (long[] Members, int[] Ranks, ChangeSet Account)> TransferLeadership =
        new("Kingdom_Transfer_Leadership");
    public static readonly Request<int, ChangeSet> ChooseRankTitle = new("Kingdom_Change_Rank_Name_Type");
    public static readonly Request<ValueTuple, ValueTuple> TellNewLook = new("Kingdom_Member_Customization_Changed");

    // What it has and does.

    public static readonly Request<KingdomChanges, (ChangeSet Kingdom, ChangeSet Account)> ChangeKingdom = new("Kingdom_Admin_Save");
    public static readonly Request<ValueTuple, ChangeSet> BuySpiritShield = new("Kingdom_Treasury_Purchase_Spirit_Shield");
    public static readonly Request<ValueTuple, ChangeSet> BuyKingdomGift = new("Kingdom_Treasury_Purchase_Kingdom_Gift");
    public static readonly Request<ValueTuple, ChangeSet> BuyBazaarRestock = new("Kingdom_Treasury_Purchase_Bazaar_Restock");
    public static readonly Request<BazaarPurchase, (ChangeSet Account, ChangeSet Kingdom)> BuyBazaarDeal =
        new("Kingdom_Bazaar_Purchase_Bazaar_Deal");
    public static readonly Request<(long Defense, int Energy), ChangeSet> StartKingdomDefense =
        new("Kingdom_Defense_Start_Battle", MovesPlayer: true);
    public static readonly Request<int, ChangeSet> SeeKingdomNews = new("Kingdom_Clear_Kingdom_Notifications");

    // What others do there.

    public static readonly Notice<KingdomNews> KingdomChanged = new("Kingdom_AsyncChangeSet");
    public static readonly Notice<KingdomMemberInfo> MemberJoined = new("Kingdom_On_Member_Join_Kingdom");
    public static readonly Notice<(long Member, ChangeSet Kingdom)> MemberLeft = new("Kingdom_On_Member_Leave_Kingdom");
    public static readonly Notice<(long Member, int Rank, ChangeSet Kingdom)> RankChanged = new("Kingdom_On_Member_Change_Rank");
    public static readonly Notice<(long[] Members, int[] Ranks)> LeadershipTransferred = new("Kingdom_On_Leadership_Transferred");
}
