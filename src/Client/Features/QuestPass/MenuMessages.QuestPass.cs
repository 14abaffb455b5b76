namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // The quest pass.

    public static readonly MenuMessage<BattlePassResource> CollectAllPassRewards = new("CollectAllBattlePassRewards");
    public static readonly MenuMessage<(BattlePassResource Pass, int Level, bool IsPremium)> CollectPassReward =
        new("CollectBattlePassReward");
    public static readonly MenuMessage<PurchasableItemGeneric> UnlockPassLevel = new("UnlockBattlePassLevel");
    public static readonly MenuMessage<PurchasableQuestPass> UpgradePass = new("UpgradeBattlePass");
}
