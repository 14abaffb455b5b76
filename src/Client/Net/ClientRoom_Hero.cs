namespace Ostrevan.Client;

/// <summary>Where heroes are made, renamed, chosen and sent away.</summary>
public sealed class ClientRoom_Hero : ClientRoom
{
    public const string SYNC_NAME_NEW_SLOT = "Hero_NewSlot";
    public const string SYNC_NAME_CREATE = "Hero_Create";
    public const string SYNC_NAME_DESTROY = "Hero_Destroy";
    public const string SYNC_NAME_RENAME = "Hero_Rename";
    public const string SYNC_NAME_ACTIVATE = "Hero_Activate";
    public const string SYNC_NAME_ACTIVATE_WITH_SKIN = "Hero_ActivateWithSkin";
    public const string SYNC_NAME_SET_MAIN = "Hero_SetMain";

    public ClientRoom_Hero(Client client, long roomId, Blob? joinData, Blob? refreshData) : base(client, roomId) =>
        NetRoomInfo = refreshData?.GetSize() > 0 ? refreshData.UnpackObject<HeroRoomInfo>() : null;

    public HeroRoomInfo? NetRoomInfo { get; }
    public override int RoomType => (int)Ostrevan.RoomType.Hero;

    public SyncInfo Do_NewSlot() => Request(SYNC_NAME_NEW_SLOT, Do_GenericChangeSet_Callback);

    public SyncInfo Do_Create(string name, int characterId, int skinId, bool ignoreReleaseDate = false) =>
        Request(SYNC_NAME_CREATE, (sync, reply) =>
        {
            Client.ApplyChanges(reply);
            sync.result = Client.Member!.GetActiveHero();
            Client.ReachMilestone(TrackingEvents.character_created);
            NotifySyncInfoDone(sync);
        }, name, characterId, skinId, ignoreReleaseDate);

    /// <summary>The result is the hero as it was.</summary>
    public SyncInfo Do_Destroy(long heroId) => Request(SYNC_NAME_DESTROY, (sync, reply) =>
    {
        sync.result = Client.Member!.GetHero(reply.UnpackLong());
        Client.ApplyChanges(reply);
        NotifySyncInfoDone(sync);
    }, heroId);

    public SyncInfo Do_Rename(long heroId, string name) => Request(SYNC_NAME_RENAME, Do_ActiveHero_Callback, heroId, name);

    public SyncInfo Do_Activate(long heroId) => Request(SYNC_NAME_ACTIVATE, Do_ActiveHero_Callback, heroId);

    public SyncInfo Do_ActivateWithSkin(long heroId, int skinId) =>
        Request(SYNC_NAME_ACTIVATE_WITH_SKIN, Do_GenericChangeSet_Callback, heroId, skinId);

    public SyncInfo Do_SetMain(long heroId) => Request(SYNC_NAME_SET_MAIN, Do_GenericChangeSet_Callback, heroId);

    void Do_ActiveHero_Callback(EditableSyncInfo sync, Blob reply)
    {
        Client.ApplyChanges(reply);
        sync.result = Client.Member!.GetActiveHero();
        NotifySyncInfoDone(sync);
    }
}
