using Talk = (Ostrevan.QuestProgressResource Quest, Ostrevan.ResourceChange Standings, int Dialogue, bool IsSkipped, int Seconds);

namespace Ostrevan;

public static partial class Requests
{
    // The story, told in the hub, in the quests room and in the citadel. What follows from rewards comes after the offers of the room.

    public static readonly Request<Talk, ChangeSet> EndTalk = new("Anchor_ConversationCompleted");
    public static readonly Request<(long Quest, int ExpectedQuest), (ChangeSet Rewards, AnchorRoomInfo Room,
        ChangeSet Following)> CollectQuestRewards = new("Anchor_AcceptQuestReward");
    public static readonly Request<(long Quest, int ExpectedQuest), (ChangeSet Rewards, QuestsRoomInfo Room,
        ChangeSet Following)> CollectQuestRewardsInQuests = new("Anchor_AcceptQuestReward");
    public static readonly Request<(int Battle, Optional<QuestProgressResource> Quest), ValueTuple> StartStoryBattle = new(
        "Anchor_RealtimeInstanceStart", MovesPlayer: true);
    public static readonly Request<(int Battle, Optional<QuestProgressResource> Quest), ValueTuple> StartStoryBattleFromQuests = new(
        "Quests_StartStory", MovesPlayer: true);

    public static readonly Request<(string Follower, ResourceChange Standings, int Dialogue, bool IsSkipped,
        int Seconds), ChangeSet> EndSideQuestTalk =
            new("Citadel_SideQuest_ConversationCompletd");
    public static readonly Request<(long Quest, int ExpectedQuest), (ChangeSet Rewards, TavernRoomInfo Room,
        ChangeSet Following)> CollectSideQuestRewards = new("Citadel_AcceptQuestReward");
    public static readonly Request<(int Battle, Optional<QuestProgressResource> Quest), ValueTuple> StartSideQuestBattle = new(
        "Citadel_RealtimeInstanceStart", MovesPlayer: true);

    // Gifts and events of the hub. Events have a reward for each task, and one for each day.

    public static readonly Request<int, (ChangeSet Changes, AnchorRoomInfo Room)> CollectFreebie = new("Anchor_FreebieCollect");
    public static readonly Request<(long Event, int Reward), ChangeSet> CollectEventReward = new("Anchor_HolidayEventCollect");
    public static readonly Request<(long Event, int Day), ChangeSet> CollectDailyEventReward = new("Anchor_HolidayEventCollectDailyReward");
    public static readonly Request<ValueTuple, ChangeSet> SeeLoginRewards = new("Anchor_DailyLoginRewards_Seen");
    public static readonly Request<ValueTuple, ChangeSet> SeeHolidayGift = new("Anchor_DailyHolidayGiveaway_Seen");
    public static readonly Request<(int Adventure, int Difficulty), ChangeSet> StartAdventure = new("Anchor_StartAdventure");
}
