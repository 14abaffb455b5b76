namespace Ostrevan.Client;

/// <summary>A season: its story or its map, its battles, goals and bank.</summary>
public sealed class ClientRoom_Season(Client client, long roomId, Blob? joinData, Blob refreshData) : ClientRoom_Adventure(client, roomId, joinData, refreshData)
{
    public new SeasonRoomInfo NetRoomInfo => (SeasonRoomInfo)base.NetRoomInfo;
    public override int RoomType => (int)Ostrevan.RoomType.Season;

    // The story.

    public SyncInfo Do_ConversationCompleted(int dialogueId, bool conversationSkipped, int timePlayedInSeconds) =>
        Request("Season_ConversationCompleted", Do_GenericChangeSet_Callback, dialogueId, conversationSkipped, timePlayedInSeconds);

    public SyncInfo Do_RealtimeInstanceStart(int battleId) => RequestRoomChange("Season_RealtimeInstanceStart", Do_Generic_Callback, battleId);

    /// <summary>The result is the pair of the rewards and what follows from them.</summary>
    public SyncInfo Do_AcceptQuestRewards(long questResourceId, int expectedQuestId) => Request("Season_AcceptQuestReward", (sync, reply) =>
    {
        var rewards = Client.ApplyChanges(reply);
        sync.result = Tuple.Create(rewards, Client.ApplyChanges(reply));
        base.NetRoomInfo = UnpackRoomInfo(reply);
        NotifySyncInfoDone(sync);
    }, questResourceId, expectedQuestId);

    public SyncInfo Do_StartStoryDifficulty(int difficulty) => Request("Season_StartStoryDifficulty", Do_ChangeSetRoomInfo_Callback, difficulty);
    public SyncInfo Do_ReplayChapter(int chapterIndex, int difficulty) => RequestRoomChange("Season_ReplayChapter", Do_ChangeSetRoomInfo_Callback, chapterIndex, difficulty);

    // Other battles.

    public SyncInfo Do_Battles_StartSkirmish(int difficulty, int battleEnergy) => Change("Season_StartSkirmish", difficulty, battleEnergy);
    public SyncInfo Do_Battles_StartDungeon(int difficulty, int battleEnergy) => Change("Season_StartDungeon", difficulty, battleEnergy);
    public SyncInfo Do_Battles_LootSkirmish(int battleId, int difficulty, int energy) => Loot("Season_LootSkirmish", BattleData.Type.Skirmish, battleId, difficulty, energy);
    public SyncInfo Do_Battles_LootDungeon(int battleId, int difficulty, int energy) => Loot("Season_LootDungeon", BattleData.Type.Dungeon, battleId, difficulty, energy);

    // What the season pays.

    public SyncInfo Do_AcceptGoalRewards(long goalResourceId) => Change("Season_CollectGoalRewards", goalResourceId);

    public SyncInfo Do_UpgradeSeasonPassType(int currentPassType, int targetPassType) =>
        Request("Season_UpgradeSeasonPassType", Do_GenericChangeSet_UpdateResources_Callback, currentPassType, targetPassType);

    public SyncInfo Do_ClaimSeasonBank(int bankTokens) => Request("Season_CollectBankContents", (sync, reply) =>
    {
        var changes = Client.ApplyChanges(reply, capResource: false);
        NotifyResourcesChanged(changes);
        sync.result = changes;
        NotifySyncInfoDone(sync);
    }, bankTokens);

    protected override AdventureRoomInfo UnpackRoomInfo(Blob refreshData)
    {
        var season = refreshData.UnpackObject<SeasonRoomInfo>();
        season.StampCurrency();
        return season;
    }

    /// <summary>Takes for a ticket what a battle gives. The result is the pair of that and the levels gained; what the bank gets is not shown.</summary>
    SyncInfo Loot(string name, BattleData.Type type, int battleId, int difficulty, int energy) => RequestRoomChange(name, (sync, reply) =>
    {
        var found = Client.ApplyChanges(reply);
        sync.result = Tuple.Create(found, Client.ApplyChanges(reply));
        Client.ApplyChanges(reply);
        NotifySyncInfoDone(sync);
    }, battleId, difficulty, Client.Member!.GetNumLootTickets(type), energy);

    void Do_ChangeSetRoomInfo_Callback(EditableSyncInfo sync, Blob reply)
    {
        var changes = reply.UnpackObject<ChangeSet>();
        base.NetRoomInfo = UnpackRoomInfo(reply);
        Client.Apply(changes);
        sync.result = changes.Changes;
        NotifySyncInfoDone(sync);
    }
}
