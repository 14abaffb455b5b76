namespace Ostrevan.Client;

// The followers' buildings, the citadel itself, its goals and its missions. A follower is named by the hash of its role.
public sealed partial class ClientRoom_Tavern
{
    public SyncInfo<List<ResourceChange>> Do_RefreshRoomInfo() => Request(Requests.RefreshCitadel, Take);

    public SyncInfo<List<ResourceChange>> Do_UpdateFollowerFlags(int followerHash, int flags) =>
        Request(Requests.SeeFollower, (followerHash, flags), Take);

    public SyncInfo<List<ResourceChange>> Do_FollowerUpgrade(BuildingResource follower, int upgradeLevel, int upgradeRarity) =>
        Request(
            Requests.UpgradeFollower, (follower.Hash, follower.Level, follower.CurrentRarity, upgradeLevel, upgradeRarity), answer =>
            {
                var isFirst = !Client.Member!.FollowerRetinue.Exists(
                    building => building.Level >= 2 && building.Hash != Constants.Followers.CitadelHash);
                var changes = Take(answer);
                if (isFirst) Client.ReachMilestone(TrackingEvents.first_follower_upgrade);
                return changes;
            });

    public SyncInfo<List<ResourceChange>> Do_FollowerCraft(int followerHash) => Request(Requests.Craft, followerHash, Take);

    /// <param name="recipeIndex">Among those that the follower knows.</param>
    public SyncInfo<List<ResourceChange>> Do_FollowerCraftWithChoice(
        int followerHash, int recipeIndex, ResourceChangeChoice? selectedChoice) =>
        Request(Requests.CraftRecipe, (followerHash, recipeIndex, new PackedChoice(selectedChoice)), Take);

    /// <summary>Room for more, in packs.</summary>
    public SyncInfo<List<ResourceChange>> Do_FollowerCraftInventorySpace(
        int followerHash, int gearSlotIncrements, int spellSlotIncrements, int minionSlotIncrements, ShownPrice shown = default) =>
        Request(Requests.CraftSlots, (followerHash, gearSlotIncrements, spellSlotIncrements, minionSlotIncrements, shown), Take);

    public SyncInfo<List<ResourceChange>> Do_FollowerSpeedUp(int followerHash) => Request(Requests.SpeedUpFollower, followerHash, Take);

    public SyncInfo<List<ResourceChange>> Do_FollowerCollect(int followerHash) => Request(Requests.CollectFromFollower, followerHash, Take);

    /// <param name="followerHashes">With that of the citadel for what minions have brought home.</param>
    public SyncInfo<List<ResourceChange>> Do_FollowerCollectAll(int[] followerHashes) =>
        Request(Requests.CollectFromFollowers, followerHashes, Take);

    /// <param name="chosenSubstituteResourceHashes">The relics that the player gives.</param>
    /// <param name="chosenResultResourceHashes">Those that the player wants, where one may choose.</param>
    public SyncInfo<List<ResourceChange>> Do_FollowerTrade(
        int followerHash, int recipeIndex, int[]? chosenSubstituteResourceHashes, int[]? chosenResultResourceHashes) =>
        Request(
            Requests.Trade, (followerHash, recipeIndex, chosenSubstituteResourceHashes ?? [], chosenResultResourceHashes ?? []), Take);

    public SyncInfo<List<ResourceChange>> Do_FollowerPurhcase(int followerHash, string recipeId) =>
        Request(Requests.BuyFromFollower, (followerHash, recipeId), Take);

    // Reforging. The result is the item as it would be; it changes when the player confirms that.

    public SyncInfo<ItemDataProgress> Do_FollowerReforgeAttributes(int followerHash, long itemResourceId, bool forceReforge) =>
        Request(Requests.ReforgeAttributes, (followerHash, itemResourceId, forceReforge), TakeReforged);

    public SyncInfo<List<ResourceChange>> Do_FollowerReforgeAttributesConfirm(long itemResourceId, bool confirm) =>
        Change(Requests.ConfirmAttributes, (itemResourceId, confirm));

    public SyncInfo<ItemDataProgress> Do_FollowerReforgeElement(int followerHash, long itemResourceId, bool forceReforge) =>
        Request(Requests.ReforgeElement, (followerHash, itemResourceId, forceReforge), TakeReforged);

    public SyncInfo<List<ResourceChange>> Do_FollowerReforgeElementConfirm(long itemResourceId, bool confirm) =>
        Change(Requests.ConfirmElement, (itemResourceId, confirm));

    /// <summary>Nothing is left to confirm: the item has the new element.</summary>
    public SyncInfo<ItemDataProgress> Do_FollowerSelectElement(int followerHash, long itemResourceId, int newElementIndex) =>
        Request(Requests.SelectElement, (followerHash, itemResourceId, newElementIndex), TakeReforged);

    ItemDataProgress TakeReforged(ReforgedItem answer)
    {
        var item = Client.Member!.GetItem(answer.Item)
            ?? throw new InvalidOperationException($"Item {answer.Item} no longer exists despite reforging??");
        var reforged = item.GetReforged(answer.Attributes, answer.Element);
        ApplyAndCount(answer.Changes);
        return reforged;
    }

    // The citadel itself, its goals, and what minions do out there.

    public SyncInfo<List<ResourceChange>> Do_CitadelLevelUp(int skillGroupIndex, int skillIndex) =>
        Request(Requests.LevelUpCitadel, (skillGroupIndex, skillIndex), Take);

    public SyncInfo<List<ResourceChange>> Do_CitadelResetLevel() => Request(Requests.ResetCitadel, Take);

    public SyncInfo<List<ResourceChange>> Do_AcceptGoalsReward(long goalTaskResourceId) =>
        Request(Requests.CollectGoal, goalTaskResourceId, Take);

    /// <param name="minionIds">By the mission's slots; −1 for one that stays empty.</param>
    public SyncInfo<List<ResourceChange>> Do_MinionMissionStart(long missionId, long[]? minionIds) =>
        Change(Requests.StartMinionMission, new MissionCrew(missionId, minionIds ?? []));

    public SyncInfo<List<ResourceChange>> Do_MinionMissionCollectReward(long missionId) => Change(Requests.CollectMinionMission, missionId);

    public SyncInfo<List<ResourceChange>> Do_MinionMissionSkip(long missionId) => Change(Requests.SkipMinionMission, missionId);
}
