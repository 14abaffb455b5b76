namespace Ostrevan.Client;

/// <summary>The quest pass, with what its levels and tasks are worth.</summary>
public sealed class ClientRoom_QuestPass(Client client, long roomId, Blob refreshData) : ClientRoom(client, roomId), ISellingRoom
{
    readonly Dictionary<(int Level, bool IsPremium), ResourceChange> rewards = [];

    public QuestPassRoomInfo NetRoomInfo { get; private set; } = refreshData.UnpackObject<QuestPassRoomInfo>();
    public override int RoomType => (int)Ostrevan.RoomType.QuestPass;

    /// <summary>The one reward that is shown for a level.</summary>
    public ResourceChange GetConsolidatedRewards(int levelIndex, bool premiumRewards)
    {
        if (rewards.TryGetValue((levelIndex, premiumRewards), out var known)) return known;
        var recipe = (premiumRewards ? NetRoomInfo.PremiumRewardTrack : NetRoomInfo.FreeRewardTrack)[levelIndex];
        return rewards[(levelIndex, premiumRewards)] = RewardUtility.GetConsolidatedResourceChanges(recipe.Changes)[0]!;
    }

    public SyncInfo<List<ResourceChange>> Do_RefreshRoomInfo() => Request(Requests.RefreshQuestPass, answer =>
    {
        var changes = ApplyAndCount(answer.Item1);
        NetRoomInfo = answer.Item2;
        rewards.Clear();
        return changes;
    });

    public SyncInfo<List<ResourceChange>> Do_CollectAllBattlePassRewards(long battlePassResourceId) =>
        Request(Requests.CollectAllPassRewards, battlePassResourceId, ApplyAndCount);

    public SyncInfo<List<ResourceChange>> Do_CollectBattlePassReward(long battlePassResourceId, int levelIndex, bool premiumReward) =>
        Request(Requests.CollectPassReward, (battlePassResourceId, levelIndex, premiumReward), ApplyAndCount);

    public SyncInfo<List<ResourceChange>>? Do_Purchase(PurchasableItem item, int count) => item switch
    {
        PurchasableItemGeneric { DataObject: BattlePassResource pass } =>
            Do_UnlockNextBattlePassLevel(pass.ResourceId, pass.GetCurrentLevel()),
        PurchasableQuestPass { ActiveBattlePass: var pass, PurchasableBattlePassType: var wanted } =>
            Do_UpgradeBattlePassType(pass.ResourceId, (int)pass.BattlePassType, (int)wanted),
        _ => null,
    };

    public SyncInfo<List<ResourceChange>> Do_UnlockNextBattlePassLevel(long battlePassResourceId, int battlePassLevel) =>
        Request(Requests.UnlockPassLevel, (battlePassResourceId, battlePassLevel), ApplyAndCount);

    public SyncInfo<List<ResourceChange>> Do_UpgradeBattlePassType(
        long battlePassResourceId, int currentQuestPassType, int targetQuestPassType) =>
        Request(Requests.UpgradePass, (battlePassResourceId, currentQuestPassType, targetQuestPassType), ApplyAndCount);
}
