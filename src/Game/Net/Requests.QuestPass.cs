namespace Ostrevan;

public static partial class Requests
{
    // The quest pass.

    public static readonly Request<ValueTuple, (ChangeSet, QuestPassRoomInfo)> RefreshQuestPass = new("QuestPass_RefreshRoom");
    public static readonly Request<long, ChangeSet> CollectAllPassRewards = new("Tavern_CollectAllBattlePassRewards");
    public static readonly Request<(long Pass, int Level, bool IsPremium), ChangeSet> CollectPassReward =
        new("Tavern_CollectBattlePassReward");
    public static readonly Request<(long Pass, int Level), ChangeSet> UnlockPassLevel = new("Tavern_UnlockNextBattlePassLevel");
    public static readonly Request<(long Pass, int Type, int NewType), ChangeSet> UpgradePass = new("Tavern_UpgradeBattlePassType");
}
