namespace Ostrevan;

public static partial class Requests
{
    // The followers' buildings. A follower is named by the hash of its role; most answers tell anew what the citadel has on offer.

    public static readonly Request<ValueTuple, (ChangeSet, TavernRoomInfo)> RefreshCitadel = new("Citadel_RefreshRoom");
    public static readonly Request<(int Follower, int Flags), (ChangeSet, TavernRoomInfo)> SeeFollower = new("Citadel_FollowerFlags");
    public static readonly Request<(int Follower, int Level, int Rarity, int NewLevel, int NewRarity), (ChangeSet,
        TavernRoomInfo)> UpgradeFollower = new("Citadel_FollowerUpgrade");
    public static readonly Request<int, (ChangeSet, TavernRoomInfo)> Craft = new("Citadel_FollowerCraft");
    public static readonly Request<(int Follower, int Recipe, PackedChoice Choice), (ChangeSet, TavernRoomInfo)> CraftRecipe =
        new("Citadel_FollowerCraftWithChoice");

    /// <summary>In packs of slots.</summary>
    public static readonly Request<(int Follower, int Gear, int Spells, int Minions, ShownPrice Price), (ChangeSet,
        TavernRoomInfo)> CraftSlots =
            new("Citadel_FollowerCraftInventorySlots");
    public static readonly Request<int, (ChangeSet, TavernRoomInfo)> SpeedUpFollower = new("Citadel_FollowerSpeedUp");
    public static readonly Request<int, (ChangeSet, TavernRoomInfo)> CollectFromFollower = new("Citadel_FollowerCollect");

    /// <summary>The citadel itself gives what minions have brought home from their missions.</summary>
    public static readonly Request<int[], (ChangeSet, TavernRoomInfo)> CollectFromFollowers = new("Citadel_FollowerCollectAll");

    /// <summary>Relics for relics, each named by its hash.</summary>
    public static readonly Request<(int Follower, int Recipe, int[] Offered, int[] Chosen), (ChangeSet, TavernRoomInfo)> Trade =
        new("Citadel_FollowerTrade");
    public static readonly Request<(int Follower, string Recipe), (ChangeSet, TavernRoomInfo)> BuyFromFollower =
        new("Citadel_FollowerPurchase");

    // Reforging. The first three tell the item as it would be; nothing of it changes before the player has chosen.

    public static readonly Request<(int Follower, long Item, bool IsForced), ReforgedItem> ReforgeAttributes =
        new("Citadel_FollowerReforgeAttributes");
    public static readonly Request<(int Follower, long Item, bool IsForced), ReforgedItem> ReforgeElement =
        new("Citadel_FollowerReforgeElement");

    /// <summary>The player has chosen already: the item changes at once.</summary>
    public static readonly Request<(int Follower, long Item, int Element), ReforgedItem> SelectElement =
        new("Citadel_FollowerSelectElement");
    public static readonly Request<(long Item, bool TakesNew), ChangeSet> ConfirmAttributes =
        new("Citadel_FollowerReforgeAttributesConfirm");
    public static readonly Request<(long Item, bool TakesNew), ChangeSet> ConfirmElement = new("Citadel_FollowerReforgeElementConfirm");

    // The citadel itself, its goals, and what minions do out there.

    public static readonly Request<(int Group, int Skill), (ChangeSet, TavernRoomInfo)> LevelUpCitadel =
        new("Citadel_FollowerLevelUpCitadel");
    public static readonly Request<ValueTuple, (ChangeSet, TavernRoomInfo)> ResetCitadel = new("Citadel_FollowerResetCitadelLevel");
    public static readonly Request<long, (ChangeSet, TavernRoomInfo)> CollectGoal = new("Tavern_AcceptGoalsReward");
    public static readonly Request<MissionCrew, ChangeSet> StartMinionMission = new("Tavern_MinionMissionStart");
    public static readonly Request<long, ChangeSet> CollectMinionMission = new("Tavern_MinionMissionCollectRewards");
    public static readonly Request<long, ChangeSet> SkipMinionMission = new("Tavern_MinionMissionSkip");
}
