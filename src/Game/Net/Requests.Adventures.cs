namespace Ostrevan;

public static partial class Requests
{
    // Adventures: each stop of the map has steps.

    public static readonly Request<(int Node, int Step), ChangeSet> CompleteStep = new("NodeStep_Generic_Complete", MovesPlayer: true);
    public static readonly Request<(int Node, int Step), ChangeSet> StartStepBattle = new(
        "NodeStep_Battle_RealtimeInstanceStart", MovesPlayer: true);
    public static readonly Request<(int Node, int Step), ChangeSet> UnlockBlocker = new("NodeStep_Blocker_Unlock", MovesPlayer: true);
    public static readonly Request<(int Node, int Step), ChangeSet> UnlockDateBlocker = new(
        "NodeStep_DateBlocker_Unlock", MovesPlayer: true);
    public static readonly Request<(int Node, int Step, int Product, int Count), ChangeSet> BuyFromMerchant = new(
        "NodeStep_Merchant_Purchase", MovesPlayer: true);
    public static readonly Request<(int Node, int Step, int Choice), ChangeSet> CollectStepReward = new(
        "NodeStep_Reward_Collect", MovesPlayer: true);
    public static readonly Request<(int Node, int Step, bool IsSkipped, int Seconds), ChangeSet> CompleteStepTalk = new(
        "NodeStep_Conversation_Completed", MovesPlayer: true);
    public static readonly Request<(int Product, int Count), ChangeSet> BuyFromAdventureShop = new(
        "Adventure_Shop_Purchase", MovesPlayer: true);
    public static readonly Request<int, ChangeSet> ReviveInAdventure = new("Adventure_Revive_Gems");
    public static readonly Request<(int Difficulty, bool OverwritesRun), ChangeSet> StartAdventureEvent = new(
        "Adventure_StartAtDifficulty", MovesPlayer: true);
    public static readonly Request<int, ChangeSet> ChangeAdventureDifficulty = new("Adventure_ChangeDifficulty", MovesPlayer: true);
    public static readonly Request<int, ChangeSet> CollectAdventureRewards = new("Adventure_CollectEventRewards", MovesPlayer: true);

    // Seasons.

    public static readonly Request<(int Dialogue, bool IsSkipped, int Seconds), ChangeSet> EndSeasonTalk =
        new("Season_ConversationCompleted");
    public static readonly Request<int, ValueTuple> StartSeasonStoryBattle = new("Season_RealtimeInstanceStart", MovesPlayer: true);
    public static readonly Request<(long Quest, int ExpectedQuest), (ChangeSet Rewards, ChangeSet Following,
        SeasonRoomInfo Room)> CollectSeasonQuestRewards = new("Season_AcceptQuestReward");
    public static readonly Request<int, (ChangeSet Changes, SeasonRoomInfo Room)> StartSeasonStory = new("Season_StartStoryDifficulty");
    public static readonly Request<(int Chapter, int Difficulty), (ChangeSet Changes, SeasonRoomInfo Room)> ReplaySeasonChapter = new(
        "Season_ReplayChapter", MovesPlayer: true);
    public static readonly Request<(int Difficulty, int Energy), ChangeSet> StartSeasonSkirmish = new(
        "Season_StartSkirmish", MovesPlayer: true);
    public static readonly Request<(int Difficulty, int Energy), ChangeSet> StartSeasonDungeon = new(
        "Season_StartDungeon", MovesPlayer: true);

    /// <summary>What the bank gets is not shown.</summary>
    public static readonly Request<(int Battle, int Difficulty, int Tickets, int Energy), (ChangeSet Found, ChangeSet Levels,
        ChangeSet Bank)> LootSeasonSkirmish =
            new("Season_LootSkirmish", MovesPlayer: true);

    /// <inheritdoc cref="LootSeasonSkirmish"/>
    public static readonly Request<(int Battle, int Difficulty, int Tickets, int Energy), (ChangeSet Found, ChangeSet Levels,
        ChangeSet Bank)> LootSeasonDungeon =
            new("Season_LootDungeon", MovesPlayer: true);

    public static readonly Request<long, ChangeSet> CollectSeasonGoal = new("Season_CollectGoalRewards", MovesPlayer: true);
    public static readonly Request<(int PassType, int NewPassType), ChangeSet> UpgradeSeasonPass = new("Season_UpgradeSeasonPassType");
    public static readonly Request<int, ChangeSet> CollectSeasonBank = new("Season_CollectBankContents");
}
