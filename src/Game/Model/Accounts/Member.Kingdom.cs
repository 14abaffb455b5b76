/*
 * Reads the player's kingdom, rank, titles and kingdom rewards from named values in the root
 * resource and from the weekly and four-weekly records. A kingdom id of 0 means that the player is
 * in none. Flags and collected rewards are kept as bits, and a record that does not exist counts
 * as having none set.
 */
namespace Ostrevan;

// The player's place in a kingdom.
public partial class Member
{
    public long KingdomId => Long(NameHash.KingdomId);
    public bool IsInKingdom => KingdomId != 0;

    /// <summary>The kingdom's name together with who wrote it.</summary>
    public string KingdomNameCachedUgcString => Text(NameHash.KingdomNameCached);

    public string KingdomNameCached => LocalizationCodesUtility.GetUgcValueFromUgcString(KingdomNameCachedUgcString);

    /// <summary>The kingdom's announcement together with who wrote it.</summary>
    public string KingdomAnnouncementCachedUgcString => Text(NameHash.KingdomAnnouncementCached);

    public string KingdomAnnouncementCached =>
        LocalizationCodesUtility.GetUgcValueFromUgcString(KingdomAnnouncementCachedUgcString);

    public long KingdomJoinDate => Long(NameHash.KingdomJoinDate);
    public int KingdomRank => Int(NameHash.KingdomRank);
    public int KingdomRankNameType => Int(NameHash.KingdomRankNameType);

    /// <summary>Bits of <see cref="Ostrevan.KingdomFlags"/>.</summary>
    public int KingdomFlags => Int(NameHash.KingdomFlags);

    /// <summary>Bits of <see cref="Ostrevan.KingdomNotificationFlags"/>.</summary>
    public int KingdomNotificationFlags => Int(NameHash.KingdomNotificationFlags);

    /// <summary>
    /// One shared bit is enough, so a combined flag passes when only part of it is set: a stored 4
    /// matches a flag of 5.
    /// </summary>
    public bool IsKingdomFlagSet(KingdomFlags flag) => (KingdomFlags & (int)flag) != 0;

    public bool IsKingdomNotificationFlagSet(KingdomNotificationFlags flag) =>
        (KingdomNotificationFlags & (int)flag) != 0;

    public bool IsResourceFlagSet(string resourceType, int flag) => (RootResource.GetInt(resourceType) & flag) != 0;

    public bool HasKingdomCrestReward(int rewardTierIndex, long date)
    {
        // A reward counts as collected if either of the two weekly records says so, hence the
        // merge before the test. Tier 2 tests the value 4.
        var collected = GetWeeklyData(date)?.KingdomRewardFlags ?? 0;
        collected |= GetWeeklyRemoteData(date)?.KingdomRewardFlags ?? 0;
        return (collected & (1 << rewardTierIndex)) != 0;
    }

    public bool HasKingdomBazaarReward(int rewardTierIndex, long date) =>
        ((GetFourWeeklyData(date)?.KingdomBazaarRewardFlags ?? 0) & (1 << rewardTierIndex)) != 0;

    public int GetKingdomBazaarDealPurchaseCount(int dealIndex, bool isVIPDeal) =>
        RootResource.GetInt(ResourceCache.BazaarDealPurchasesResourceName(dealIndex, isVIPDeal));

    /// <summary>
    /// Members of other kingdoms may be invited, and so may players with kingdom id 0, which cannot
    /// equal this account's id once IsInKingdom holds. An id of -1 is refused. The invite rank
    /// itself is enough.
    /// </summary>
    public bool CanInviteToKingdom(long otherPlayerMemberId, long otherPlayerKingdomId) =>
        IsInKingdom
        && otherPlayerMemberId != MemberId
        && otherPlayerKingdomId != KingdomId
        && otherPlayerKingdomId != -1
        && KingdomRank >= GameVariables.Inst.KingdomInviteRank;
}
