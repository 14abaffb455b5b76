namespace Ostrevan;

// Counts for the badges of the menus.
public partial class Member
{
    const int BountySlots = 4;

    /// <param name="uniqueOnly">Counts each kind once, and only kinds never seen before.</param>
    public int GetNumNewItems(bool uniqueOnly) => CountNew(Items, uniqueOnly, UniqueSeenItemFlags, ItemData.BASE_ITEM_ID);

    /// <inheritdoc cref="GetNumNewItems"/>
    public int GetNumNewSpells(bool uniqueOnly) => CountNew(NormalSpells, uniqueOnly, UniqueSeenSpellFlags, SpellData.BASE_SPELL_ID);

    /// <inheritdoc cref="GetNumNewItems"/>
    public int GetNumNewMinions(bool uniqueOnly) => CountNew(Minions, uniqueOnly, UniqueSeenMinionFlags, MinionData.BASE_MINION_ID);

    static int CountNew(IEnumerable<ICollectable> collectables, bool uniqueOnly, BitArrayWrapper seen, int firstId)
    {
        const int New = (int)CollectableUtility.FlagTypes.New;
        var newOnes = collectables.Where(collectable => (collectable.Flags & New) != 0);
        return uniqueOnly
            ? newOnes.Select(collectable => collectable.CollectableId).Distinct().Count(id => !seen.IsSet(id - firstId))
            : newOnes.Count();
    }

    public int GetNumNewFollowers() => FollowerRetinue.Count(building => building.IsNew());

    /// <summary>The levels that the citadel has learnt enough for. Each begins when the player chooses a skill.</summary>
    public int GetNumCitadelSkillsToChoose() => Citadel is { } citadel
        ? Math.Max(0, ProgressionUtility.Citadel.GetLevelFromXP(citadel.Experience) - citadel.Level)
        : 0;

    /// <summary>What the town where the followers live has to show.</summary>
    public int GetNumTownAlerts() => GetNumNewFollowers() + GetNumCitadelSkillsToChoose();

    public int GetNumFollowersToCollectFrom(long date) =>
        FollowerRetinue.Count(building => building.CanCollect(date, checkHarvesterIsFull: true));

    /// <param name="context">None counts the goals of every context.</param>
    public int GetNumGoalsReadyToCollect(string? context)
    {
        if (!IsAccountFlagSet(AccountFlag.DisplayNavigationBar))
            return 0;
        var contexts = string.IsNullOrEmpty(context) ? ActiveGoals.Keys.Where(TaskDataManager.IsGoalsTask) : [context];
        return contexts.Sum(CountReadyToCollect);
    }

    public int GetNumAchievementsReadyToCollect() => GetNumGoalsReadyToCollect(TASK_CONTEXT_ACHIEVEMENTS);

    public int GetNumMinionMissionsToCollect(long date) => MinionMissions.Count(mission => mission.IsOver(date));

    int CountReadyToCollect(string context) =>
        ActiveGoals.GetValueOrDefault(context)?.Count(task => task.IsReadyToCollect) ?? 0;

    public bool HasDailyBountyRewardsToCollect() => GetNumBountiesReadyToCollect() > 0;
    public int GetNumBountiesReadyToCollect() => CountReadyToCollect(TASK_CONTEXT_DAILY_BOUNTIES);

    public bool HasOpenBountySlots() => BountyTokens != 0
        && (DailyBounties.Count < BountySlots || DailyBounties.Exists(task => task.Completed && task.Collected));

    /// <summary>A collected bounty still fills its slot here.</summary>
    public int GetNumOpenBountySlots() =>
        IsAccountFlagSet(AccountFlag.AllowBountyNotifications) ? BountySlots - DailyBounties.Count : 0;

    List<TaskResource> DailyBounties => ActiveGoals.GetValueOrDefault(TASK_CONTEXT_DAILY_BOUNTIES) ?? [];

    public int GetShopProductsAlerts() =>
        IsAccountFlagSet(AccountFlag.AllowShopNotifications) && (VIPCollectionDaysAvailable > 0 || HasFreeGift()) ? 1 : 0;

    bool HasFreeGift()
    {
        var date = GetDate();
        return ShopProductDataManager.GetByCategory(ShopMinorCategory.FreeDaily)
            ?.Any(product => IsAvailable(product, date)) == true;
    }

    public int GetNumUncollectedLiveEventRewards() => HasUnlockedLiveEvents()
        ? LiveEvents.Where(progress => !progress.Completed)
            .Sum(progress => Math.Max(0, progress.UncollectedRewardTier - progress.CollectedRewardTier))
        : 0;

    public void GetAnchorNotificationCounts(
        bool hasPendingPartyInvite, out int shopProductAlerts, out int tavernNotificationCount,
        out int kingdomNotificationCount, out bool hasBattlesNotification, out int numNewCollectables,
        bool uniqueCountOnly)
    {
        shopProductAlerts = GetShopProductsAlerts();
        tavernNotificationCount = GetNumTownAlerts() + GetNumNewMinions(uniqueCountOnly) + GetNumGoalsReadyToCollect("")
            + GetNumAchievementsReadyToCollect() + GetNumBountiesReadyToCollect();
        hasBattlesNotification = HasUnlockedSocial() && hasPendingPartyInvite;
        kingdomNotificationCount = IsInKingdom ? KingdomNotificationFlags.GetFlagBitsSet() : 0;
        numNewCollectables =
            GetNumNewItems(uniqueCountOnly) + GetNumNewSpells(uniqueCountOnly) + GetNumNewMinions(uniqueCountOnly);
    }

    // Which messages the player wants on the device and by mail.

    public bool Push_Device => Flag(NameHash.Push_Device);
    public bool Push_Device_InGameMail => Flag(NameHash.Push_Device_InGameMail);
    public bool Push_Device_DailyOffer => Flag(NameHash.Push_Device_DailyOffer);
    public bool Push_Device_SpecialOffer => Flag(NameHash.Push_Device_SpecialOffer);
    public bool Push_Device_Tourney => Flag(NameHash.Push_Device_Tourney);
    public bool Push_Device_Events => Flag(NameHash.Push_Device_Events);
    public bool Push_Device_Kingdom => Flag(NameHash.Push_Device_Kingdom);
    public bool Push_Device_KingdomChat => Flag(NameHash.Push_Device_KingdomChat);
    public bool Push_Device_Social => Flag(NameHash.Push_Device_Social);
    public bool Push_Device_Inactivity => Flag(NameHash.Push_Device_Inactivity);
    public bool Push_Device_Follower => Flag(NameHash.Push_Device_Follower);
    public bool Push_Device_Minion => Flag(NameHash.Push_Device_Minion);
    public bool Push_Device_QuestPass => Flag(NameHash.Push_Device_QuestPass);
    public bool Push_Device_Season => Flag(NameHash.Push_Device_Season);
    public bool Push_Device_Adventure => Flag(NameHash.Push_Device_Adventure);

    public bool Push_Email => Flag(NameHash.Push_Email);
    public bool Push_Email_InGameMail => Flag(NameHash.Push_Email_InGameMail);
    public bool Push_Email_DailyOffer => Flag(NameHash.Push_Email_DailyOffer);
    public bool Push_Email_SpecialOffer => Flag(NameHash.Push_Email_SpecialOffer);
    public bool Push_Email_Tourney => Flag(NameHash.Push_Email_Tourney);
    public bool Push_Email_Events => Flag(NameHash.Push_Email_Events);
    public bool Push_Email_Kingdom => Flag(NameHash.Push_Email_Kingdom);
    public bool Push_Email_KingdomChat => Flag(NameHash.Push_Email_KingdomChat);
    public bool Push_Email_Social => Flag(NameHash.Push_Email_Social);
    public bool Push_Email_Inactivity => Flag(NameHash.Push_Email_Inactivity);
    public bool Push_Email_Follower => Flag(NameHash.Push_Email_Follower);
    public bool Push_Email_Minion => Flag(NameHash.Push_Email_Minion);
    public bool Push_Email_QuestPass => Flag(NameHash.Push_Email_QuestPass);
    public bool Push_Email_Season => Flag(NameHash.Push_Email_Season);

    public int GetPushNotificationTypeState(string notificationType, int defaultValue) =>
        RootResource.GetInt(ResourceCache.PushNotification(notificationType), defaultValue);

    public bool HasPushNotificationTypeEnabled(string notificationType) =>
        GetPushNotificationTypeState(notificationType, 0) == 1;
}
