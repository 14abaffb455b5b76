namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // The citadel. Who asks something of a follower names it by the hash of its role, who shows one by the role itself.

    public static readonly MenuMessage<int> SeeFollower = new("FollowerSeen");
    public static readonly MenuMessage<TavernRoomController.SideQuestBattleData> StartSideQuestBattle =
        new(AnchorRoomController.EventMessage.StartQuestBattle);

    // Reforging asks first whether to pay for it, and later whether to take what has come of it.

    public static readonly MenuMessage<(int Follower, long Item)> ReforgeAttributes = new("FollowerAttributeReforge");
    public static readonly MenuMessage<(long Item, bool TakesNew)> ConfirmAttributes = new("FollowerAttributeReforgeConfirm");
    public static readonly MenuMessage<(int Follower, long Item)> ReforgeElement = new("FollowerElementReforge");
    public static readonly MenuMessage<(long Item, bool TakesNew)> ConfirmElement = new("FollowerElementReforgeConfirm");
    public static readonly MenuMessage<(int Follower, long Item, int Element)> SelectElement = new("FollowerElementSelect");

    // Its screens. Recipes are numbered as the follower knows them.

    public static readonly MenuMessage<string> ShowBuilding = new("ShowBuilding");
    public static readonly MenuMessage<FollowerUpgradeMenu.InitData> ShowFollowerUpgrade = new("ShowUpgradeFollowerMenu");
    public static readonly MenuMessage<string> ShowSideQuest = new("ShowSideQuestMenu");
    public static readonly MenuMessage<(string Follower, int Recipe)> ShowCrafting = new("ShowFollowerCraftingMenu");
    public static readonly MenuMessage<(string Follower, int Recipe)> ShowCraftingChoice = new("ShowFollowerChoiceMenu");
    public static readonly MenuMessage<string> ShowCraftingSlots = new("ShowFollowerCraftingSlotsMenu");
    public static readonly MenuMessage<(string Follower, int Recipe)> ShowTrade = new("ShowTradeMenu");
    public static readonly MenuMessage<(string Follower, ResourceRecipe Recipe)> ShowFollowerShop = new("ShowFollowerPurchaseMenu");
    public static readonly MenuMessage ShowCitadelReport = new("ShowCitadelReportMenu");
    public static readonly MenuMessage<GoalsMenu.InitData> ShowGoals = new("ShowGoals");
    public static readonly MenuMessage<MinionMissionResource> ShowMission = new("ShowMissionDetails");

    // What developers do to it. The server takes these from nobody else.

    public static readonly MenuMessage<int[]> UnlockFollowers = new("UnlockFollowers");
    public static readonly MenuMessage RestoreFollowers = new("RestoreFollowers");
    public static readonly MenuMessage<int> AddFollowerLevels = new("AddFollowerLevels");
    public static readonly MenuMessage ResetFollowers = new("ResetFollowers");
    public static readonly MenuMessage<int> AddCitadelExperience = new("AddCitadelExperience");
    public static readonly MenuMessage<int> AddCitadelLevel = new("AddCitadelLevel");
    public static readonly MenuMessage ResetCitadelLevel = new("ResetCitadelLevel");
    public static readonly MenuMessage ResetCitadelExperience = new("ResetCitadelExperience");
    public static readonly MenuMessage RemoveCitadel = new("RemoveCitadel");
}
