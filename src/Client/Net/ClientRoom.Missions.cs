namespace Ostrevan.Client;

// Chests, and the minions that go out to open them.
public abstract partial class ClientRoom
{
    public const string SYNC_NAME_CHEST_UNLOCK = "Generic_ChestUnlock";
    public const string SYNC_NAME_CHEST_SALVAGE = "Generic_ChestSalvage";
    public const string SYNC_NAME_MISSION_NEW = "Generic_MissionNew";
    public const string SYNC_NAME_MISSION_SKIP = "Generic_MissionSkip";
    public const string SYNC_NAME_MISSION_ACCEPT = "Generic_MissionAccept";
    public const string SYNC_NAME_MISSION_CANCEL = "Generic_MissionCancel";
    public const string SYNC_NAME_MINION_SKIP_REST = "Generic_MinionSkipRest";

    public SyncInfo Do_UnlockChest(long chestResourceId, bool allowKeys, bool allowGems) =>
        Request(SYNC_NAME_CHEST_UNLOCK, (sync, reply) =>
        {
            Client.ApplyChanges(reply);
            sync.result = reply.UnpackObject<List<ResourceChange>>();
            NotifySyncInfoDone(sync);
        }, chestResourceId, allowKeys, allowGems);

    public SyncInfo Do_SalvageChest(long chestResourceId) => Request(
        SYNC_NAME_CHEST_SALVAGE, (sync, reply) => TakeSalvage(sync, reply, Client.Member!.GetChest, OnChestSalvaged), chestResourceId);

    public SyncInfo Do_MissionNew(long chestId, long minionId) =>
        Request(SYNC_NAME_MISSION_NEW, Do_GenericChangeSet_Callback, chestId, minionId);

    public SyncInfo Do_MissionSkip(long missionId) => Request(SYNC_NAME_MISSION_SKIP, Do_Mission_Callback, missionId);

    public SyncInfo Do_MissionAccept(long missionId) => Request(SYNC_NAME_MISSION_ACCEPT, Do_Mission_Callback, missionId);

    public SyncInfo Do_MissionCancel(long missionId) =>
        Request(SYNC_NAME_MISSION_CANCEL, Do_GenericChangeSet_Callback, missionId);

    public SyncInfo Do_SkipMinionRest(long restingMinionResourceId) =>
        Request(SYNC_NAME_MINION_SKIP_REST, Do_GenericChangeSet_UpdateResources_Callback, restingMinionResourceId);

    /// <summary>The result is the pair of what the chest held and what the mission adds.</summary>
    void Do_Mission_Callback(EditableSyncInfo sync, Blob reply)
    {
        NotifyResourcesChanged(Client.ApplyChanges(reply));
        sync.result = Tuple.Create(reply.UnpackObject<List<ResourceChange>>(), reply.UnpackObject<ResourceChange>());
        NotifySyncInfoDone(sync);
    }
}
