namespace Ostrevan.Client;

/// <summary>The player's kingdom with its members; for a player without one, the way to find or found one.</summary>
public sealed class ClientRoom_Social : ClientRoom, ISellingRoom
{
    public const string CONTEXT_JOIN_KINGDOM = "JoinKingdom";
    public const string CONTEXT_SHOW_KINGDOM = "ShowKingdom";

    public ClientRoom_Social(Client client, long roomId, Blob refreshData) : base(client, roomId)
    {
        NetRoomInfo = refreshData.UnpackObject<KingdomRoomInfo>();
        NetRoomInfo.Kingdom?.PostUnpack(null);
        Accept(Requests.KingdomChanged, TakeNews);
        Accept(Requests.MemberJoined, member => Refresh(() => NetRoomInfo.MemberInfos.Add(member)));
        Accept(Requests.MemberLeft, news => Refresh(() =>
        {
            ApplyToKingdom(news.Kingdom);
            Remove(news.Member, "member not found to remove???");
        }));
        Accept(Requests.RankChanged, news => Refresh(() => TakeRank(news)));
        Accept(Requests.LeadershipTransferred, news => Refresh(() => TakeRanks(news.Members, news.Ranks)));
    }

    /// <summary>Others have changed the kingdom or its members.</summary>
    public static event Action? RoomRefreshed;

    public KingdomRoomInfo NetRoomInfo { get; }
    public override int RoomType => (int)Ostrevan.RoomType.Social;

    // Coming, going and looking around.

    public SyncInfo<List<ResourceChange>> Do_Create(string name) => Change(
        Requests.FoundKingdom, (name, "[KINGDOM_DEFAULT_DESCRIPTION]".Localize(), "[KINGDOM_DEFAULT_LOGIN_MESSAGE]".Localize()));

    public SyncInfo<List<ResourceChange>> Do_Join(long kingdomId) => Change(Requests.JoinKingdom, kingdomId);

    public SyncInfo<List<ResourceChange>> Do_Leave(long kingdomId, bool disband) =>
        Request(Requests.LeaveKingdom, (kingdomId, disband), answer =>
        {
            var changes = Apply(answer);
            NetRoomInfo.Kingdom = null;
            return changes;
        });

    /// <param name="minPlayStyle">−1 for any, like the other numbers.</param>
    /// <param name="offset">How many of those found are known already.</param>
    public SyncInfo<KingdomInfo[]> Do_KingdomSearch(
        int minPlayStyle, int maxPlayStyle, int minHeroLevel, int minCitadelLevel, string searchName, int offset) =>
        Request(Requests.SearchKingdoms, (minPlayStyle, maxPlayStyle, minHeroLevel, minCitadelLevel, searchName, offset));

    public SyncInfo<KingdomLeaderboards> Do_RequestLeaderboardInfo() => Request(Requests.GetKingdomLeaderboards, default(ValueTuple));

    // Members.

    public SyncInfo<long> Do_Kick(long memberId) => Request(Requests.KickMember, memberId, answer =>
    {
        ApplyToKingdom(answer.Kingdom);
        Remove(answer.Member, "member was not found locally to kick???");
        return answer.Member;
    });

    public SyncInfo<long> Do_Promote(long memberId, int targetRank) => Request(Requests.PromoteMember, (memberId, targetRank), TakeRank);

    public SyncInfo<long> Do_Demote(long memberId, int targetRank) => Request(Requests.DemoteMember, (memberId, targetRank), TakeRank);

    public SyncInfo<List<ResourceChange>> Do_TransferLeadership(long memberId) =>
        Request(Requests.TransferLeadership, memberId, answer =>
        {
            TakeRanks(answer.Members, answer.Ranks);
            return Apply(answer.Account);
        });

    public SyncInfo<ChangeSet> Do_ChangeKingdomRankNameType(int kingdomRankNameType) =>
        Request(Requests.ChooseRankTitle, kingdomRankNameType, answer =>
        {
            Client.Apply(answer);
            Find(Client.Member!.MemberId, "member not found to retitle???").KingdomRankType = Client.Member.KingdomRankNameType;
            return answer;
        });

    /// <summary>The others see the player as they look now.</summary>
    public SyncInfo<ValueTuple> Do_MemberCustomizationsChanged() => Request(Requests.TellNewLook, default(ValueTuple));

    // The kingdom's affairs.

    public SyncInfo<Kingdom> Do_SaveAdminChanges(KingdomChanges changes) => Request(Requests.ChangeKingdom, changes, answer =>
    {
        ApplyToKingdom(answer.Kingdom);
        Client.Apply(answer.Account);
        return NetRoomInfo.Kingdom!;
    });

    public SyncInfo<List<ResourceChange>> Do_TreasuryPurchaseSpiritShield() => Request(Requests.BuySpiritShield, ApplyToKingdom);
    public SyncInfo<List<ResourceChange>> Do_TreasuryPurchaseKingdomGift() => Request(Requests.BuyKingdomGift, ApplyToKingdom);
    public SyncInfo<List<ResourceChange>> Do_TreasuryPurchaseBazaarRestock() => Request(Requests.BuyBazaarRestock, ApplyToKingdom);

    public SyncInfo<List<ResourceChange>>? Do_Purchase(PurchasableItem item, int count) => item switch
    {
        PurchasableKingdomBazaarDeal { DealResource: { } deal } => Do_BazaarPurchaseBazaarDeal(deal, count),
        PurchasableKingdomBazaarDeal deal => Do_BazaarPurchaseBazaarDeal(deal.DealIndex, deal.Data!.Id, deal.IsVIP, count),
        _ => null,
    };

    public SyncInfo<List<ResourceChange>> Do_BazaarPurchaseBazaarDeal(DailyDealResource deal, int purchaseCount) =>
        Buy(new BazaarPurchase(deal.DealIndex, deal.DealId, deal.IsVIPDeal, purchaseCount, deal.ResourceId));

    public SyncInfo<List<ResourceChange>> Do_BazaarPurchaseBazaarDeal(int dealIndex, int dealID, bool isVIP, int purchaseCount) =>
        Buy(new BazaarPurchase(dealIndex, dealID, isVIP, purchaseCount));

    /// <param name="energy">How many fights are left to the player.</param>
    public SyncInfo<List<ResourceChange>> Do_StartKingdomDefenseBattle(long defenseResourceId, int energy) =>
        Request(Requests.StartKingdomDefense, (defenseResourceId, energy), ApplyToKingdom);

    /// <param name="kingdomNotificationsToClear">Bits of <see cref="KingdomNotificationFlags"/>.</param>
    public SyncInfo<List<ResourceChange>> Do_ClearKingdomNotifications(int kingdomNotificationsToClear) =>
        Change(Requests.SeeKingdomNews, kingdomNotificationsToClear);

    SyncInfo<List<ResourceChange>> Buy(BazaarPurchase purchase) => Request(Requests.BuyBazaarDeal, purchase, answer =>
    {
        var goods = ApplyAndCount(answer.Account);
        ApplyToKingdom(answer.Kingdom);
        return goods;
    });

    // What becomes of answers and news.

    void Accept<T>(Notice<T> notice, Action<T> take) =>
        SyncAcceptRegister(notice.Name, (_, message) => take(message.UnpackObject<T>()));

    static void Refresh(Action take)
    {
        take();
        RoomRefreshed?.Invoke();
    }

    void TakeNews(KingdomNews news)
    {
        if (news.Kingdom != null) ApplyToKingdom(news.Kingdom);
        if (news.Account != null) Client.Apply(news.Account);
        if (news.Members != null) NetRoomInfo.MemberInfos = news.Members;
        if (news.NextReward != null) NetRoomInfo.NextCrestRewardRecipe = news.NextReward;
        if (news.BossRewards != null) NetRoomInfo.KingdomDefenseRewardRecipes = news.BossRewards;
        if (news.BossFailedRewards != null) NetRoomInfo.KingdomDefenseFailedRewardRecipes = news.BossFailedRewards;
        if (news.Kingdom != null || news.Members != null) RoomRefreshed?.Invoke();
    }

    List<ResourceChange> ApplyToKingdom(ChangeSet changes)
    {
        NetRoomInfo.Kingdom!.ApplyChangeSet(changes);
        return changes.Changes;
    }

    long TakeRank((long Member, int Rank, ChangeSet Kingdom) answer)
    {
        ApplyToKingdom(answer.Kingdom);
        FindToRerank(answer.Member).KingdomRank = answer.Rank;
        return answer.Member;
    }

    void TakeRanks(long[]? members, int[]? ranks)
    {
        if (members == null || ranks == null) throw new InvalidOperationException("Missing data!");
        if (members.Length != ranks.Length) throw new InvalidOperationException("Invalid leadership transfer data returned!");
        foreach (var (member, rank) in members.Zip(ranks)) FindToRerank(member).KingdomRank = rank;
    }

    void Remove(long memberId, string complaint) => NetRoomInfo.MemberInfos.Remove(Find(memberId, complaint));

    KingdomMemberInfo FindToRerank(long memberId) => Find(memberId, "member not found to rerank???");

    KingdomMemberInfo Find(long memberId, string complaint) =>
        KingdomMemberInfo.GetMemberInfoFromMemberId(NetRoomInfo.MemberInfos, memberId) ?? throw new InvalidOperationException(complaint);
}
