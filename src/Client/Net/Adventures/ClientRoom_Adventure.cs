using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>A map of stops, each with steps that are taken one after the other.</summary>
public class ClientRoom_Adventure : ClientRoom
{
    const char CONTEXT_SEPARATOR = '|';

    public ClientRoom_Adventure(Client client, long roomId, Blob? joinData, Blob refreshData) : base(client, roomId)
    {
        AdventureId = refreshData.UnpackInt();
        NetRoomInfo = UnpackRoomInfo(refreshData);
        if (joinData != null) client.ApplyChanges(joinData);
        if (AdventureId >= 0) AdventureDataManager.Get(AdventureId, map => Adventure = map);
    }

    public int AdventureId { get; }
    public AdventureRoomInfo NetRoomInfo { get; protected set; }
    /// <summary>None until it has been loaded.</summary>
    public AdventureData? Adventure { get; private set; }
    public override int RoomType => (int)Ostrevan.RoomType.Adventure;

    /// <summary>Names an adventure, or the event that it belongs to, when its map is opened.</summary>
    public static string Context(int id, AdventureModeType adventureMode) =>
        string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{id}{CONTEXT_SEPARATOR}{adventureMode}");

    /// <summary>An unknown mode is the regular one.</summary>
    public static (string Id, AdventureModeType Mode) GetDataFromContext(string context) =>
        context.Split(CONTEXT_SEPARATOR) is [var id, var mode, ..]
            ? (id, Enum.TryParse<AdventureModeType>(mode, out var known) ? known : AdventureModeType.Regular)
            : (context, AdventureModeType.Regular);

    public SyncInfo<List<ResourceChange>> Do_NodeStep_Generic_Complete(int nodeId, int nodeStepIndex) =>
        Change(Requests.CompleteStep, (nodeId, nodeStepIndex));

    public SyncInfo<List<ResourceChange>> Do_NodeStep_Battle_RealtimeInstanceStart(int nodeId, int nodeStepIndex) =>
        Change(Requests.StartStepBattle, (nodeId, nodeStepIndex));

    public SyncInfo<List<ResourceChange>> Do_NodeStep_Blocker_Unlock(int nodeId, int nodeStepIndex) =>
        Change(Requests.UnlockBlocker, (nodeId, nodeStepIndex));

    public SyncInfo<List<ResourceChange>> Do_NodeStep_DateBlocker_Unlock(int nodeId, int nodeStepIndex) =>
        Change(Requests.UnlockDateBlocker, (nodeId, nodeStepIndex));

    public SyncInfo<List<ResourceChange>> Do_NodeStep_Merchant_Purchase(
        int nodeId, int nodeStepIndex, int productIndex, int purchaseCount) =>
        Change(Requests.BuyFromMerchant, (nodeId, nodeStepIndex, productIndex, purchaseCount));

    public SyncInfo<List<ResourceChange>> Do_NodeStep_Reward_Collect(int nodeId, int nodeStepIndex, int rewardChoiceIndex) =>
        Change(Requests.CollectStepReward, (nodeId, nodeStepIndex, rewardChoiceIndex));

    /// <param name="timePlayed">In seconds.</param>
    public SyncInfo<List<ResourceChange>> Do_NodeStep_Conversation_Completed(int nodeId, int nodeStepIndex, bool skipped, int timePlayed) =>
        Change(Requests.CompleteStepTalk, (nodeId, nodeStepIndex, skipped, timePlayed));

    public SyncInfo<List<ResourceChange>> Do_PersistentShop_Purchase(int productIndex, int purchaseCount) =>
        Change(Requests.BuyFromAdventureShop, (productIndex, purchaseCount));

    public SyncInfo<List<ResourceChange>> Do_AdventureReviveGems(int totalGems) =>
        Change(Requests.ReviveInAdventure, totalGems);

    /// <summary>Runs while the room is made.</summary>
    protected virtual AdventureRoomInfo UnpackRoomInfo(Blob refreshData) => refreshData.UnpackObject<AdventureRoomInfo>();
}
