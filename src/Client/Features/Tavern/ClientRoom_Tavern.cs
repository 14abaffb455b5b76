namespace Ostrevan.Client;

/// <summary>The player's citadel, where those who follow a hero live, work and tell their quests.</summary>
public sealed partial class ClientRoom_Tavern : ClientRoom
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
    public SyncInfo<List<ResourceChange>> Do_ConversationCompleted(
        QuestProgressResource questProgress, IReadOnlyDictionary<string, int>? influences, int dialogueId, bool conversationSkipped,
        int timePlayedInSeconds) =>
        Change(Requests.EndSideQuestTalk, (
            questProgress.FollowerId, StoryAnswers.DescribeStandings(influences), dialogueId, conversationSkipped, timePlayedInSeconds));

    public SyncInfo<ValueTuple> Do_RealtimeInstanceStart(int battleId, QuestProgressResource? questProgress = null) =>
        Request(Requests.StartSideQuestBattle, (battleId, questProgress));

    /// <summary>The result is the rewards and what follows from them.</summary>
    public SyncInfo<(List<ResourceChange> Rewards, List<ResourceChange> Following)> Do_AcceptQuestRewards(
        long questResourceId, int expectedQuestId) =>
        Request(Requests.CollectSideQuestRewards, (questResourceId, expectedQuestId), answer =>
        {
            var rewards = Apply(answer.Rewards);
            NetRoomInfo = answer.Room;
            return (rewards, Apply(answer.Following));
        });

    // Bounties.

    /// <param name="activeTaskIndex">The slot that it is to fill.</param>
    /// <param name="chosenTaskIndex">Its place among those on offer.</param>
    /// <param name="selectCost">The gems that the player was shown; 0 for a token.</param>
    public SyncInfo<List<ResourceChange>> Do_SelectDailyBounty(
        int activeTaskIndex, int chosenTaskIndex, string expectedTaskId, int currentBountyTokens, int selectCost) =>
        Request(Requests.TakeBounty, (activeTaskIndex, chosenTaskIndex, expectedTaskId, currentBountyTokens, selectCost), Take);

    public SyncInfo<List<ResourceChange>> Do_CollectDailyBountyRewards(int uncollectedRewardCount) =>
        Request(Requests.CollectBounties, uncollectedRewardCount, Take);

    public SyncInfo<List<ResourceChange>> Do_AbandonDailyBounty(string taskId) => Request(Requests.GiveUpBounty, taskId, Take);

    /// <summary>What a task gives, if its data leave that to the room.</summary>
    public IReadOnlyList<ResourceChange> GetRewards(TaskData task) =>
        task.Rewards is { Length: > 0 } own ? own : GoalRecipes.GetValueOrDefault(task.RewardRecipeId ?? "")?.Changes ?? [];

    List<ResourceChange> Take((ChangeSet Changes, TavernRoomInfo Room) answer)
    {
        var changes = ApplyAndCount(answer.Changes);
        NetRoomInfo = answer.Room;
        NetRoomInfo.ApplyPendingChanges(answer.Changes, Client.Member!);
        return changes;
    }
}
