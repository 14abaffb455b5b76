namespace Ostrevan.Client;

/// <summary>From where the player goes into battles other than those of the hub and the season.</summary>
public sealed class ClientRoom_Quests : ClientRoom
{
    public ClientRoom_Quests(Client client, long roomId, Blob? joinData, Blob refreshData) : base(client, roomId)
    {
        if (joinData?.GetSize() > 0) client.ApplyChanges(joinData);
        NetRoomInfo = refreshData.UnpackObject<QuestsRoomInfo>();
    }

    public QuestsRoomInfo NetRoomInfo { get; private set; }
    public override int RoomType => (int)Ostrevan.RoomType.Quests;

    // The story.

    /// <inheritdoc cref="ClientRoom_Anchor.Do_ConversationCompleted"/>
    public SyncInfo Do_ConversationCompleted(
        QuestProgressResource questProgress, IReadOnlyDictionary<string, int>? influences, int dialogueId,
        bool conversationSkipped, int timePlayedInSeconds) =>
        Request(
            ClientRoom_Anchor.SYNC_NAME_CONVERSATION_COMPLETED, Do_GenericChangeSet_Callback,
            StoryRequests.DescribeTalk(questProgress, influences, dialogueId, conversationSkipped, timePlayedInSeconds));

    /// <inheritdoc cref="ClientRoom_Anchor.Do_AcceptQuestRewards"/>
    public SyncInfo Do_AcceptQuestRewards(long questResourceId, int expectedQuestId) =>
        Request(ClientRoom_Anchor.SYNC_NAME_ACCEPT_QUEST_REWARDS, (sync, reply) =>
        {
            sync.result = StoryRequests.ReadRewards(Client, reply, offers => NetRoomInfo = offers.UnpackObject<QuestsRoomInfo>());
            NotifySyncInfoDone(sync);
        }, questResourceId, expectedQuestId);

    public SyncInfo Do_RealtimeStoryInstanceStart(int battleId, QuestProgressResource? questProgress = null) =>
        RequestRoomChange("Quests_StartStory", Do_Generic_Callback, StoryRequests.DescribeBattle(battleId, questProgress));

    // Other battles.

    public SyncInfo Do_RealtimeInstanceStart(int battleId) => Start("Quests_RealtimeInstanceStart", battleId);
    public SyncInfo Do_RealtimeInstanceJoin(long roomId) => Start("Quests_RealtimeInstanceJoin", roomId);

    public SyncInfo Do_RealtimeInstanceMatchmake(int roomType, int battleId) =>
        Request("Quests_RealtimeInstanceMatchmake", Do_Generic_Callback, roomType, battleId);

    public SyncInfo Do_CoopInstanceJoin(int coopInstanceId, int battleId) => Start("Quests_CoopInstanceJoin", coopInstanceId, battleId);
    public SyncInfo Do_SingleInstanceStart(int battleIndex) => Start("Quests_SingleInstanceStart", battleIndex);

    public SyncInfo Do_RealtimeSkirmishInstanceStart(int chapterQuestId, int difficulty) =>
        Start("Quests_StartSkirmish", chapterQuestId, difficulty);

    public SyncInfo Do_RealtimeChallengeInstanceStart(int challengeSlotIndex, int battleType) =>
        Start("Quests_ChallengeInstanceStart", challengeSlotIndex, battleType);

    public SyncInfo Do_RealtimeHuntInstanceStart(int activeHuntId, int battleId) => Start("Quest_HuntInstanceStart", activeHuntId, battleId);

    public SyncInfo Do_RuleSetInstanceStart(BattleRuleSetData ruleSet, int difficulty, int heroLevel) =>
        Start("Quests_RuleSetInstanceStart", ruleSet, difficulty, heroLevel);

    SyncInfo Start(string name, params object[] payload) => RequestRoomChange(name, Do_Generic_Callback, payload);

    // Dungeons and skirmishes. A chapter is named by its quest.

    public SyncInfo Do_RealtimeDungeonInstanceStart(int chapterId, int battleId, int difficulty) =>
        RequestRoomChange("Quests_DungeonInstanceStart", Do_QuietChangeSet_Callback, chapterId, battleId, difficulty);

    public SyncInfo Do_UpdateDungeonDifficulty(int chapterId, int difficulty) =>
        Request("Quests_SetDungeonDifficulty", Do_QuietChangeSet_Callback, chapterId, difficulty);

    public SyncInfo Do_RequestPossibleDungeonRewards(int chapterId) => Request("Quests_RequestPossibleDungeonRewards", (sync, reply) =>
    {
        sync.result = reply.UnpackObject<PossibleDungeonRewards>();
        NotifySyncInfoDone(sync);
    }, chapterId);

    /// <summary>Takes what the dungeon gives without a battle, for a ticket. The result is the pair of that and what follows from it.</summary>
    public SyncInfo Do_LootDungeon(int chapterId, int difficulty) =>
        Request("Quests_LootDungeon", Do_Loot_Callback, chapterId, difficulty, Client.Member!.GetNumLootTickets(BattleData.Type.Dungeon));

    /// <inheritdoc cref="Do_LootDungeon"/>
    public SyncInfo Do_LootSkirmish(int chapterQuestId, int difficulty)
    {
        var member = Client.Member!;
        return Request(
            "Quests_LootSkirmish", Do_Loot_Callback,
            chapterQuestId, member.GetSkirmishBattleId(chapterQuestId), difficulty, member.GetNumLootTickets(BattleData.Type.Skirmish));
    }

    void Do_Loot_Callback(EditableSyncInfo sync, Blob reply)
    {
        var found = Client.ApplyChanges(reply);
        sync.result = Tuple.Create(found, Client.ApplyChanges(reply));
        NotifySyncInfoDone(sync);
    }

    void Do_QuietChangeSet_Callback(EditableSyncInfo sync, Blob reply)
    {
        Client.ApplyChanges(reply);
        NotifySyncInfoDone(sync);
    }

    // Challenges, hunts and the rest.

    public SyncInfo Do_CollectChallengeReward(int challengeSlotIndex, int battleType) =>
        Change("Quests_CollectChallengeRewards", challengeSlotIndex, battleType);

    public SyncInfo Do_BeginHunt(int huntIndex, int expectedHuntId, int difficultyIndex) =>
        Change("Quest_BeginHunt", huntIndex, expectedHuntId, difficultyIndex);

    public SyncInfo Do_CollectHuntRewards(int activeHuntId) => Change("Quest_CollectHuntRewards", activeHuntId);
    public SyncInfo Do_AbandonHunt(int activeHuntId) => Change("Quest_AbandonHunt", activeHuntId);

    SyncInfo Change(string name, params object[] payload) => RequestRoomChange(name, Do_GenericChangeSet_Callback, payload);

    public SyncInfo Do_SetFavouriteBattleMode(int battleMode) => Request("Quests_SetFavouriteBattleMode", Do_GenericChangeSet_Callback, battleMode);

    public SyncInfo Do_PurchaseSeasonAccess(int seasonId) =>
        Request("Quests_PurchaseSeasonAccess", Do_GenericChangeSet_UpdateResources_Callback, seasonId);

    public SyncInfo Do_RequestJoinTourney(long tourneyId) => Request("JoinTourney", Do_GenericChangeSet_UpdateResources_Callback, tourneyId);

    /// <summary>The result is a <see cref="TourneyRoomInfo"/>, also of a tourney that the player has not joined.</summary>
    public SyncInfo Do_RequestTourneyInfo(long tourneyId) => Request("RequestTourneyInfo", (sync, reply) =>
    {
        sync.result = reply.UnpackObject<TourneyRoomInfo>();
        NotifySyncInfoDone(sync);
    }, tourneyId);
}
