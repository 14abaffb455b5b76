namespace Ostrevan.Client;

/// <summary>From where the player goes into battles other than those of the hub and the season.</summary>
public sealed class ClientRoom_Quests : ClientRoom, IStoryRoom
{
    public ClientRoom_Quests(Client client, long roomId, Blob? joinData, Blob refreshData) : base(client, roomId)
    {
        if (joinData?.GetSize() > 0) client.ApplyChanges(joinData);
        NetRoomInfo = refreshData.UnpackObject<QuestsRoomInfo>();
    }

    public QuestsRoomInfo NetRoomInfo { get; private set; }
    public override int RoomType => (int)Ostrevan.RoomType.Quests;

    // The story.

    public SyncInfo<List<ResourceChange>> Do_ConversationCompleted(
        QuestProgressResource questProgress, IReadOnlyDictionary<string, int>? influences, int dialogueId,
        bool conversationSkipped, int timePlayedInSeconds) =>
        Change(Requests.EndTalk,
            (questProgress, StoryAnswers.DescribeStandings(influences), dialogueId, conversationSkipped, timePlayedInSeconds));

    public SyncInfo<(List<ResourceChange> Rewards, List<ResourceChange> Following)> Do_AcceptQuestRewards(
        long questResourceId, int expectedQuestId) =>
        Request(Requests.CollectQuestRewardsInQuests, (questResourceId, expectedQuestId), answer => StoryAnswers.TakeRewards(
            Client, answer.Rewards, () => NetRoomInfo = answer.Room, answer.Following));

    public SyncInfo<ValueTuple> Do_RealtimeStoryInstanceStart(int battleId, QuestProgressResource? questProgress = null) =>
        Request(Requests.StartStoryBattleFromQuests, (battleId, questProgress));

    // Other battles.

    public SyncInfo<ValueTuple> Do_RealtimeInstanceStart(int battleId) => Request(Requests.StartBattle, battleId);
    public SyncInfo<ValueTuple> Do_RealtimeInstanceJoin(long roomId) => Request(Requests.JoinBattle, roomId);
    public SyncInfo<ValueTuple> Do_RealtimeInstanceMatchmake(int roomType, int battleId) =>
        Request(Requests.FindBattlePartners, (roomType, battleId));
    public SyncInfo<ValueTuple> Do_CoopInstanceJoin(int coopInstanceId, int battleId) =>
        Request(Requests.JoinCoopBattle, (coopInstanceId, battleId));
    public SyncInfo<ValueTuple> Do_SingleInstanceStart(int battleIndex) => Request(Requests.StartSingleBattle, battleIndex);
    public SyncInfo<ValueTuple> Do_RealtimeSkirmishInstanceStart(int chapterQuestId, int difficulty) =>
        Request(Requests.StartSkirmish, (chapterQuestId, difficulty));

    public SyncInfo<ValueTuple> Do_RealtimeChallengeInstanceStart(int challengeSlotIndex, BattleData.Type battleType) =>
        Request(Requests.StartChallenge, (challengeSlotIndex, battleType));

    public SyncInfo<ValueTuple> Do_RealtimeHuntInstanceStart(int activeHuntId, int battleId) =>
        Request(Requests.StartHuntBattle, (activeHuntId, battleId));

    public SyncInfo<ValueTuple> Do_RuleSetInstanceStart(BattleRuleSetData ruleSet, int difficulty, int heroLevel) =>
        Request(Requests.StartRuleSetBattle, (ruleSet, difficulty, heroLevel));

    // Dungeons and skirmishes. A chapter is named by its quest.

    public SyncInfo<List<ResourceChange>> Do_RealtimeDungeonInstanceStart(int chapterId, int battleId, int difficulty) =>
        Change(Requests.StartDungeon, (chapterId, battleId, difficulty));

    public SyncInfo<List<ResourceChange>> Do_UpdateDungeonDifficulty(int chapterId, int difficulty) =>
        Change(Requests.SetDungeonDifficulty, (chapterId, difficulty));

    public SyncInfo<PossibleDungeonRewards> Do_RequestPossibleDungeonRewards(int chapterId) =>
        Request(Requests.GetDungeonRewards, chapterId);

    /// <summary>Takes what the dungeon gives without a battle, for a ticket. The result is that and what follows from it.</summary>
    public SyncInfo<(List<ResourceChange> Found, List<ResourceChange> Following)> Do_LootDungeon(int chapterId, int difficulty) =>
        Request(Requests.LootDungeon, (chapterId, difficulty, Client.Member!.GetNumLootTickets(BattleData.Type.Dungeon)), ApplyBoth);

    /// <inheritdoc cref="Do_LootDungeon"/>
    public SyncInfo<(List<ResourceChange> Found, List<ResourceChange> Following)> Do_LootSkirmish(int chapterQuestId, int difficulty) =>
        Request(
            Requests.LootSkirmish,
            (chapterQuestId, Client.Member!.GetSkirmishBattleId(chapterQuestId), difficulty,
                Client.Member!.GetNumLootTickets(BattleData.Type.Skirmish)), ApplyBoth);

    // Challenges, hunts and the rest.

    public SyncInfo<List<ResourceChange>> Do_CollectChallengeReward(int challengeSlotIndex, BattleData.Type battleType) =>
        Change(Requests.CollectChallengeReward, (challengeSlotIndex, battleType));

    public SyncInfo<List<ResourceChange>> Do_BeginHunt(int huntIndex, int expectedHuntId, int difficultyIndex) =>
        Change(Requests.BeginHunt, (huntIndex, expectedHuntId, difficultyIndex));

    public SyncInfo<List<ResourceChange>> Do_CollectHuntRewards(int activeHuntId) => Change(Requests.CollectHuntRewards, activeHuntId);
    public SyncInfo<List<ResourceChange>> Do_AbandonHunt(int activeHuntId) => Change(Requests.AbandonHunt, activeHuntId);
    public SyncInfo<List<ResourceChange>> Do_SetFavouriteBattleMode(int battleMode) => Change(Requests.SetFavouriteBattleMode, battleMode);
    public SyncInfo<List<ResourceChange>> Do_PurchaseSeasonAccess(int seasonId, ShownPrice shown = default) =>
        Change(Requests.BuySeasonAccess, (seasonId, shown));
    public SyncInfo<List<ResourceChange>> Do_RequestJoinTourney(long tourneyId) => Change(Requests.JoinTourney, tourneyId);

    /// <summary>Also of a tourney that the player has not joined.</summary>
    public SyncInfo<TourneyRoomInfo> Do_RequestTourneyInfo(long tourneyId) => Request(Requests.GetTourney, tourneyId);
}
