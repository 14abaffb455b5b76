using static Ostrevan.Client.TavernRoomController;

namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // The citadel. Requests name a follower by the hash of its role, screens by the role itself.

    public static readonly MenuMessage<int> SeeFollower = new("FollowerSeen");
    public static readonly MenuMessage<FollowerUpgradeData> UpgradeFollower = new("UpgradeFollower");
    public static readonly MenuMessage<(int Group, int Skill)> LevelUpCitadel = new("LevelUpCitadel");
    public static readonly MenuMessage ResetCitadel = new("ResetCitadelLevel");
    public static readonly MenuMessage<int> Craft = new("BeginCrafting");
    public static readonly MenuMessage<FollowerCraftData> CraftRecipe = new("BeginCraftingNew");
    public static readonly MenuMessage<CraftInventorySlotsData> CraftSlots = new("BeginCraftingInventorySlots");
    public static readonly MenuMessage<int> SpeedUpFollower = new("SpeedUp");
    public static readonly MenuMessage<int> CollectFromFollower = new("Collect");
    public static readonly MenuMessage<int[]> CollectFromFollowers = new("CollectAll");
    public static readonly MenuMessage<FollowerTradeData> Trade = new("BeginTrade");
    public static readonly MenuMessage<(int Follower, string Recipe)> BuyFromFollower = new("BeginFollowerPurchase");

    // Reforging asks first whether to pay for it, and later whether to take what has come of it.

    public static readonly MenuMessage<(int Follower, long Item)> ReforgeAttributes = new("FollowerAttributeReforge");
    public static readonly MenuMessage<(long Item, bool TakesNew)> ConfirmAttributes = new("FollowerAttributeReforgeConfirm");
    public static readonly MenuMessage<(int Follower, long Item)> ReforgeElement = new("FollowerElementReforge");
    public static readonly MenuMessage<(long Item, bool TakesNew)> ConfirmElement = new("FollowerElementReforgeConfirm");
    public static readonly MenuMessage<(int Follower, long Item, int Element)> SelectElement = new("FollowerElementSelect");

    // Side quests and missions.

    public static readonly MenuMessage<SideQuestBattleData> StartSideQuestBattle = new(AnchorRoomController.EventMessage.StartQuestBattle);
    public static readonly MenuMessage<(long Mission, long[] Minions)> StartMinionMission = new("MinionMissionStart");
    public static readonly MenuMessage<long> CollectMinionMission = new("MinionMissionCollectRewards");
    public static readonly MenuMessage<long> SkipMinionMission = new("MinionMissionSkip");

    // Its screens. Recipes are numbered as the follower knows them.

    public static readonly MenuMessage<string> ShowBuilding = new("ShowBuilding");
    public static readonly MenuMessage HideBuilding = new("HideBuilding");
    public static readonly MenuMessage<string> ShowFollowerUpgrade = new("ShowUpgradeFollowerMenu");
    public static readonly MenuMessage<string> ShowSideQuest = new("ShowSideQuestMenu");
    public static readonly MenuMessage HideSideQuest = new("HideSideQuestMenu");
    public static readonly MenuMessage<(string Follower, int Recipe)> ShowCrafting = new("ShowFollowerCraftingMenu");
    public static readonly MenuMessage HideCrafting = new("HideFollowerCraftingMenu");
    public static readonly MenuMessage<(string Follower, int Recipe)> ShowCraftingChoice = new("ShowFollowerChoiceMenu");
    public static readonly MenuMessage HideCraftingChoice = new("HideFollowerChoiceMenu");
    public static readonly MenuMessage<string> ShowCraftingSlots = new("ShowFollowerCraftingSlotsMenu");
    public static readonly MenuMessage HideCraftingSlots = new("HideFollowerCraftingSlotsMenu");
    public static readonly MenuMessage<(string Follower, int Recipe)> ShowTrade = new("ShowTradeMenu");
    public static readonly MenuMessage HideTrade = new("HideTradeMenu");
    public static readonly MenuMessage<(string Follower, ResourceRecipe Recipe)> ShowFollowerShop = new("ShowFollowerPurchaseMenu");
    public static readonly MenuMessage HideFollowerShop = new("HideFollowerPurchaseMenu");
    public static readonly MenuMessage ShowCitadelReport = new("ShowCitadelReportMenu");
    public static readonly MenuMessage ShowAchievements = new("ShowAchievements");
    public static readonly MenuMessage HideGoals = new("HideGoals");
    public static readonly MenuMessage<MinionMissionResource> ShowMission = new("ShowMissionDetails");
}
