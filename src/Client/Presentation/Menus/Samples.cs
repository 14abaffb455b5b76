namespace Ostrevan.Client.Tools;

/// <summary>What screens show that are opened alone.</summary>
static partial class Samples
{
    /// <summary>Far enough to be bought out.</summary>
    public static void FillVault(Member member)
    {
        Change(member, new ChangeBitArrayFlagAdd(ResourceCache.AccountFlags, (int)AccountFlag.MerchantVaultUnlocked));
        Change(member, new ChangeBitArrayFlagAdd(ResourceCache.CompletedTutorialsFieldName, (int)Tutorials.Id.MerchantVault));
        Change(member, new ChangeNavigate(
            member.MerchantVault!.ResourceId, new ChangeIntSet("Capacity", GameVariables.Inst.BaseMerchantVaultCapacity),
            new ChangeIntSet("Count", 640), new ChangeStringSet("RewardType", "Gem")));
        Change(member, member.MerchantVault.GetResourceChangeForAdd(10, enableTimerOnUnlock: true)!);
    }

    static void Change(Member member, params ResourceChange[] changes) => member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), changes));
}
