namespace Ostrevan.Client;

/// <summary>The home hub, where the player is between activities.</summary>
public sealed class ClientRoom_Anchor : ClientRoom, IStoryRoom
{
    public ClientRoom_Anchor(Client client, long roomId, Blob? joinData, Blob? refreshData) : base(client, roomId)
    {
        if (joinData != null && client.Member != null)
        {
            DailyResetChangeSet = joinData.UnpackObject<ChangeSet>();
            ApplyAndCount(DailyResetChangeSet);
            TellAchievements(client.Member);
        }
        NetRoomInfo = refreshData!.UnpackObject<AnchorRoomInfo>();
    }

    /// <summary>What a new day has brought, as applied; none on the same day.</summary>
    public ChangeSet? DailyResetChangeSet { get; }
    public AnchorRoomInfo NetRoomInfo { get; private set; }
    public override int RoomType => (int)Ostrevan.RoomType.Anchor;

    /// <summary>Some are earned before their tasks begin, and some the platform could not take when they were.</summary>
    static void TellAchievements(Member member)
    {
        foreach (var task in member.GetAchievementResources())
            if (task.Completed) task.UpdateAchievement();
    }

    public SyncInfo<List<ResourceChange>> Do_ConversationCompleted(
        QuestProgressResource questProgress, IReadOnlyDictionary<string, int>? influences, int dialogueId,
        bool conversationSkipped, int timePlayedInSeconds) =>
        Change(Requests.EndTalk,
            (questProgress, StoryAnswers.DescribeStandings(influences), dialogueId, conversationSkipped, timePlayedInSeconds));

    public SyncInfo<ValueTuple> Do_RealtimeInstanceStart(int battleId, QuestProgressResource? questProgress = null) =>
        Request(Requests.StartStoryBattle, (battleId, questProgress));

    public SyncInfo<(List<ResourceChange> Rewards, List<ResourceChange> Following)> Do_AcceptQuestRewards(
        long questResourceId, int expectedQuestId) =>
        Request(Requests.CollectQuestRewards, (questResourceId, expectedQuestId), answer => StoryAnswers.TakeRewards(
            Client, answer.Rewards, () => NetRoomInfo = answer.Room, answer.Following));

    public SyncInfo<List<ResourceChange>> Do_HolidayEventCollect(long eventResourceId, int rewardIndex) =>
        Request(Requests.CollectEventReward, (eventResourceId, rewardIndex), Apply);

    public SyncInfo<List<ResourceChange>> Do_HolidayEventCollectDailyReward(long eventResourceId, int rewardIndex) =>
        Request(Requests.CollectDailyEventReward, (eventResourceId, rewardIndex), Apply);

    public SyncInfo<List<ResourceChange>> Do_FreebieCollectReward(int freebieId) => Request(Requests.CollectFreebie, freebieId, answer =>
    {
        // Who hears of the changes finds the hub as it is after them.
        NetRoomInfo = answer.Room;
        return Apply(answer.Changes);
    });

    public SyncInfo<List<ResourceChange>> Do_StartAdventure(int adventureId, int difficulty) =>
        Change(Requests.StartAdventure, (adventureId, difficulty));

    public SyncInfo<List<ResourceChange>> Do_SetDailyLoginRewardsSeen() => Change(Requests.SeeLoginRewards);

    public SyncInfo<List<ResourceChange>> Do_SetDailyHolidayGiveawaySeen() => Change(Requests.SeeHolidayGift);

    /// <summary>For developers.</summary>
    public SyncInfo<List<ResourceChange>> Do_HaxBuyCoin() => Change(Requests.GiveCoins);

    /// <summary>For developers.</summary>
    public SyncInfo<List<ResourceChange>> Do_HaxStoryQuestProgress(int questId, int progressFlags) =>
        Request(Requests.SetStory, (questId, progressFlags), answer =>
        {
            NetRoomInfo = answer.Room;
            return Apply(answer.Changes);
        });
}
