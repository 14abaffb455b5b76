namespace Ostrevan.Client;

/// <summary>The player's citadel, where the quests of those who follow a hero are told.</summary>
public sealed class ClientRoom_Tavern : ClientRoom
{
    public ClientRoom_Tavern(Client client, long roomId, Blob refreshData) : base(client, roomId)
    {
        NetRoomInfo = refreshData.UnpackObject<TavernRoomInfo>();
        GoalRecipes = refreshData.UnpackObject<Dictionary<string, ResourceRecipe>>();
        FollowerRecipes = refreshData.UnpackObject<Dictionary<string, ResourceRecipe>>();
    }

    public TavernRoomInfo NetRoomInfo { get; private set; }
    public Dictionary<string, ResourceRecipe> GoalRecipes { get; }
    public Dictionary<string, ResourceRecipe> FollowerRecipes { get; }
    public override int RoomType => (int)Ostrevan.RoomType.Tavern;

    /// <inheritdoc cref="ClientRoom_Anchor.Do_ConversationCompleted"/>
    public SyncInfo Do_ConversationCompleted(
        QuestProgressResource questProgress, IReadOnlyDictionary<string, int>? influences, int dialogueId, bool conversationSkipped, int timePlayedInSeconds)
    {
        var talk = StoryRequests.DescribeTalk(questProgress, influences, dialogueId, conversationSkipped, timePlayedInSeconds);
        talk[0] = questProgress.FollowerId;
        return Request("Citadel_SideQuest_ConversationCompletd", Do_GenericChangeSet_Callback, talk);
    }

    public SyncInfo Do_RealtimeInstanceStart(int battleId, QuestProgressResource? questProgress = null) =>
        RequestRoomChange("Citadel_RealtimeInstanceStart", Do_Generic_Callback, StoryRequests.DescribeBattle(battleId, questProgress));

    /// <summary>The result is the pair of the rewards and what follows from them.</summary>
    public SyncInfo Do_AcceptQuestRewards(long questResourceId, int expectedQuestId) => Request("Citadel_AcceptQuestReward", (sync, reply) =>
    {
        var rewards = Client.ApplyChanges(reply);
        NetRoomInfo = reply.UnpackObject<TavernRoomInfo>();
        sync.result = Tuple.Create(rewards, Client.ApplyChanges(reply));
        NotifySyncInfoDone(sync);
    }, questResourceId, expectedQuestId);

    // Bounties.

    /// <param name="activeTaskIndex">The slot that it is to fill.</param>
    /// <param name="chosenTaskIndex">Its place among those on offer.</param>
    /// <param name="selectCost">The gems that the player was shown; 0 for a token.</param>
    public SyncInfo Do_SelectDailyBounty(int activeTaskIndex, int chosenTaskIndex, string expectedTaskId, int currentBountyTokens, int selectCost) =>
        Request("Tavern_SetDailyBounty", Do_Bounty_Callback, activeTaskIndex, chosenTaskIndex, expectedTaskId, currentBountyTokens, selectCost);

    public SyncInfo Do_CollectDailyBountyRewards(int uncollectedRewardCount) => Request("Tavern_CollectCompletedGoals", Do_Bounty_Callback, uncollectedRewardCount);

    public SyncInfo Do_AbandonDailyBounty(string taskId) => Request("Tavern_AbandonDailyBounty", Do_Bounty_Callback, taskId);

    /// <summary>What a task gives, if its data leave that to the room.</summary>
    public IReadOnlyList<ResourceChange> GetRewards(TaskData task) =>
        task.Rewards is { Length: > 0 } own ? own : GoalRecipes.GetValueOrDefault(task.RewardRecipeId ?? "")?.Changes ?? [];

    void Do_Bounty_Callback(EditableSyncInfo sync, Blob reply)
    {
        var changes = Client.ApplyChanges(reply);
        NotifyResourcesChanged(changes);
        NetRoomInfo = reply.UnpackObject<TavernRoomInfo>();
        sync.result = changes;
        NotifySyncInfoDone(sync);
    }
}
