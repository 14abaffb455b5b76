/*
 * Tracks VIP membership as a running day number against the number of days paid for.
 */
namespace Ostrevan;

// Days of VIP membership, bought in advance and used up one by one.
public partial class Member
{
    public bool ShowVIPBadge => RootResource.GetInt(NameHash.ShowVipBadge, 1) == 1;
    public int CurrentVIPDay => Int(NameHash.VipDay);
    public int PaidForVIPDays => Int(NameHash.VipTotalDays);
    public bool InVIPGracePeriod => Flag(NameHash.VipGracePeriod);
    /// <summary>
    /// Starts at -1 because days count from 0, so day 0 can still be collected.
    /// </summary>
    public int VIPRewardsCollectedDay => RootResource.GetInt(NameHash.VipRewardsCollectedDay, -1);
    public int VIPExperience => Int(NameHash.VipExperience);

    public bool IsVIP => CurrentVIPDay < PaidForVIPDays || InVIPGracePeriod;
    public int VIPLevel => GameVariables.Inst.GetVIPLevel(VIPExperience);
    public int VIPDisplayRank => VIPLevel + 1;
    public int VIPDaysRemaining => PaidForVIPDays - CurrentVIPDay;

    public int VIPCollectionDaysAvailable
    {
        get
        {
            var days = CurrentVIPDay - VIPRewardsCollectedDay;
            // Once all paid days are used, the current day is not a paid one: day 5 of 5,
            // collected up to 3, leaves 1.
            return CurrentVIPDay == PaidForVIPDays ? days - 1 : days;
        }
    }
}
