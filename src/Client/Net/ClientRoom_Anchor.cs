namespace Ostrevan.Client;

/// <summary>The home hub, where the player is between activities.</summary>
public sealed class ClientRoom_Anchor : ClientRoom
{
    public const string SYNC_NAME_CONVERSATION_COMPLETED = "Anchor_ConversationCompleted";
    public const string SYNC_NAME_REALTIME_INSTANCE_START = "Anchor_RealtimeInstanceStart";
    public const string SYNC_NAME_ACCEPT_QUEST_REWARDS = "Anchor_AcceptQuestReward";
    public const string SYNC_NAME_ACCEPT_HOLIDAY_EVENT_COLLECT = "Anchor_HolidayEventCollect";
    public const string SYNC_NAME_ACCEPT_HOLIDAY_EVENT_COLLECT_DAILY_REWARD = "Anchor_HolidayEventCollectDailyReward";
    public const string SYNC_NAME_ACCEPT_FREEBIE_COLLECT = "Anchor_FreebieCollect";
    public const string SYNC_NAME_START_ADVENTURE = "Anchor_StartAdventure";
    public const string SYNC_NAME_DAILY_LOGIN_REWARDS_SET_SEEN = "Anchor_DailyLoginRewards_Seen";
    public const string SYNC_NAME_DAILY_HOLIDAY_GIVEAWAY_SET_SEEN = "Anchor_DailyHolidayGiveaway_Seen";

    public ClientRoom_Anchor(Client client, long roomId, Blob? joinData, Blob? refreshData) : base(client, roomId)
    {
        if (joinData != null && client.Member != null)
        {
            DailyResetChangeSet = joinData.UnpackObject<ChangeSet>();
            client.Apply(DailyResetChangeSet);
            NotifyResourcesChanged(DailyResetChangeSet.Changes);
        }
        NetRoomInfo = refreshData!.UnpackObject<AnchorRoomInfo>();
    }

    /// <summary>What a new day has brought, as applied; none on the same day.</summary>
    public ChangeSet? DailyResetChangeSet { get; }
    public AnchorRoomInfo NetRoomInfo { get; private set; }
    public override int RoomType => (int)Ostrevan.RoomType.Anchor;

    /// <param name="influences">How the hero's standing with each character moves.</param>
    public SyncInfo Do_ConversationCompleted(
        QuestProgressResource questProgress, IReadOnlyDictionary<string, int>? influences, int dialogueId,
        bool conversationSkipped, int timePlayedInSeconds) =>
        Request(
            SYNC_NAME_CONVERSATION_COMPLETED, Do_GenericChangeSet_Callback,
            StoryRequests.DescribeTalk(questProgress, influences, dialogueId, conversationSkipped, timePlayedInSeconds));

    public SyncInfo Do_RealtimeInstanceStart(int battleId, QuestProgressResource? questProgress = null) =>
        RequestRoomChange(SYNC_NAME_REALTIME_INSTANCE_START, Do_Generic_Callback, StoryRequests.DescribeBattle(battleId, questProgress));

    /// <summary>The result is the pair of what the quest gives and what follows from it.</summary>
    public SyncInfo Do_AcceptQuestRewards(long questResourceId, int expectedQuestId) =>
        Request(SYNC_NAME_ACCEPT_QUEST_REWARDS, Do_AcceptQuestRewards_Callback, questResourceId, expectedQuestId);

    public SyncInfo Do_HolidayEventCollect(long eventResourceId, int rewardIndex) =>
        Request(SYNC_NAME_ACCEPT_HOLIDAY_EVENT_COLLECT, Do_UncappedChangeSet_Callback, eventResourceId, rewardIndex);

    public SyncInfo Do_HolidayEventCollectDailyReward(long eventResourceId, int rewardIndex) =>
        Request(
            SYNC_NAME_ACCEPT_HOLIDAY_EVENT_COLLECT_DAILY_REWARD, Do_UncappedChangeSet_Callback, eventResourceId, rewardIndex);

    public SyncInfo Do_FreebieCollectReward(int freebieId) =>
        Request(SYNC_NAME_ACCEPT_FREEBIE_COLLECT, Do_FreebieCollectReward_Callback, freebieId);

    public SyncInfo Do_StartAdventure(int adventureId, int difficulty) =>
        Request(SYNC_NAME_START_ADVENTURE, Do_GenericChangeSet_Callback, adventureId, difficulty);

    public SyncInfo Do_SetDailyLoginRewardsSeen() =>
        Request(SYNC_NAME_DAILY_LOGIN_REWARDS_SET_SEEN, Do_GenericChangeSet_Callback);

    public SyncInfo Do_SetDailyHolidayGiveawaySeen() =>
        Request(SYNC_NAME_DAILY_HOLIDAY_GIVEAWAY_SET_SEEN, Do_GenericChangeSet_Callback);

    /// <summary>For developers.</summary>
    public SyncInfo Do_HaxBuyCoin() => Request("Anchor_HaxBuyCoin", (sync, reply) =>
    {
        Client.ApplyChanges(reply);
        NotifySyncInfoDone(sync);
    });

    /// <summary>For developers.</summary>
    public SyncInfo Do_HaxStoryQuestProgress(int questId, int progressFlags) =>
        RequestRoomChange("Anchor_HaxStoryQuestProgress", (sync, reply) =>
        {
            Client.ApplyChanges(reply);
            NetRoomInfo = reply.UnpackObject<AnchorRoomInfo>();
            NotifySyncInfoDone(sync);
        }, questId, progressFlags);

    void Do_FreebieCollectReward_Callback(EditableSyncInfo sync, Blob reply)
    {
        // Who hears of the changes finds the hub as it is after them.
        var changeSet = reply.UnpackObject<ChangeSet>();
        NetRoomInfo = reply.UnpackObject<AnchorRoomInfo>();
        Client.Apply(changeSet);
        sync.result = changeSet.Changes;
        NotifySyncInfoDone(sync);
    }

    void Do_AcceptQuestRewards_Callback(EditableSyncInfo sync, Blob reply)
    {
        sync.result = StoryRequests.ReadRewards(Client, reply, offers => NetRoomInfo = offers.UnpackObject<AnchorRoomInfo>());
        NotifySyncInfoDone(sync);
    }
}
