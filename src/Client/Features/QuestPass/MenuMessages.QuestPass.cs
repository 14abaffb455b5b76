namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // The quest pass.

    public static readonly MenuMessage<PurchasableItemGeneric> UnlockPassLevel = new("UnlockBattlePassLevel");
    public static readonly MenuMessage<PurchasableQuestPass> UpgradePass = new("UpgradeBattlePass");
}
