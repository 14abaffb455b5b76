/*
 * Reads the account's daily state from named values in the root resource and from the lists of
 * daily deals and battles. Nothing here changes that state, and a lookup that finds no entry
 * returns null.
 */
namespace Ostrevan;

// What comes anew every day: login rewards, deals, bounties, challenges.
public partial class Member
{
    public long DailyLoginStreakDate => Long(NameHash.DailyLoginStreakDate);
    /// <summary>
    /// The default of -1 keeps a value that was never stored apart from index 0.
    /// </summary>
    public int DailyLoginRewardDayIndex => RootResource.GetInt(NameHash.DailyLoginRewardDayIndex, -1);
    public int DailyLoginRewardWeekIndex => RootResource.GetInt(NameHash.DailyLoginRewardWeekIndex, -1);
    public string DailyLoginRewardCached => Text(NameHash.DailyLoginRewardCached);
    public int DailyDealRefreshCount => Int(NameHash.DailyDealRefreshCount);
    public int DailyBountyPurchaseCount => Int(NameHash.DailyBountyPurchaseCount);

    public bool IsDailyDealPurchased(int dealIndex, bool isVIP)
    {
        // Deals share one field of bits, and the index depends on both the deal and its VIP side.
        // Index 3 tests the value 8.
        var flag = 1 << GameVariables.GetDailyDealFlagIndex(dealIndex, isVIP);
        return (Int(NameHash.DailyDealPurchasedFlags) & flag) != 0;
    }

    public DailyDealResource? GetDailyDeal(int dealIndex, bool isVIP) =>
        DailyDeals.Find(deal => deal.DealIndex == dealIndex && deal.IsVIPDeal == isVIP);

    /// <summary>
    /// The root holds only the bounty's resource id under a name made from the index, so a second
    /// lookup fetches the task.
    /// </summary>
    public TaskResource? GetDailyBounty(int bountyIndex) =>
        GetTaskByResourceId(RootResource.GetLong(ResourceCache.DailyBountyResourceName(bountyIndex), 0));

    public TaskResource? GetTaskByResourceId(long resourceId) =>
        RootResource.GetResourceByResourceId(resourceId) as TaskResource;

    public DailyBattleResource? GetDailyBattle(int slotIndex, BattleData.Type battleType) =>
        DailyBattles.Find(battle => battle.SlotIndex == slotIndex && battle.BattleType == battleType);

    public bool HasDailyBattles(BattleData.Type battleType)
    {
        for (var slot = 0; slot < GameVariables.Inst.MaxChallengeSlots; slot++)
            if (GetDailyBattle(slot, battleType)?.IsValid() == true)
                return true;
        return false;
    }

    /// <summary>
    /// The wider count compares states by their numeric order, so reordering DailyBattleState
    /// changes its result.
    /// </summary>
    public int GetCompletedChallengeCount(bool uncollectedOnly) => DailyBattles.Count(battle =>
        uncollectedOnly ? battle.State == DailyBattleState.Completed : battle.State > DailyBattleState.Available);

    public int GetCompletedAndRewardedChallengeCount() =>
        DailyBattles.Count(battle => battle.State == DailyBattleState.RewardCollected);
}
