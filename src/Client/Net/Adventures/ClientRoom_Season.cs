namespace Ostrevan.Client;

/// <summary>A season: its story or its map, its battles, goals and bank.</summary>
public sealed class ClientRoom_Season(Client client, long roomId, Blob? joinData, Blob refreshData)
    : ClientRoom_Adventure(client, roomId, joinData, refreshData)
{
    public new SeasonRoomInfo NetRoomInfo => (SeasonRoomInfo)base.NetRoomInfo;
    public override int RoomType => (int)Ostrevan.RoomType.Season;

    // The story.

    public SyncInfo<List<ResourceChange>> Do_ConversationCompleted(int dialogueId, bool conversationSkipped, int timePlayedInSeconds) =>
        Change(Requests.EndSeasonTalk, (dialogueId, conversationSkipped, timePlayedInSeconds));

    public SyncInfo<ValueTuple> Do_RealtimeInstanceStart(int battleId) => Request(Requests.StartSeasonStoryBattle, battleId);

    /// <summary>The result is the rewards and what follows from them.</summary>
    public SyncInfo<(List<ResourceChange> Rewards, List<ResourceChange> Following)> Do_AcceptQuestRewards(
        long questResourceId, int expectedQuestId) =>
        Request(Requests.CollectSeasonQuestRewards, (questResourceId, expectedQuestId), answer =>
        {
            var changes = ApplyBoth((answer.Rewards, answer.Following));
            TakeRoom(answer.Room);
            return changes;
        });

    public SyncInfo<List<ResourceChange>> Do_StartStoryDifficulty(int difficulty) =>
        Request(Requests.StartSeasonStory, difficulty, TakeStory);

    public SyncInfo<List<ResourceChange>> Do_ReplayChapter(int chapterIndex, int difficulty) =>
        Request(Requests.ReplaySeasonChapter, (chapterIndex, difficulty), TakeStory);

    // Other battles.

    public SyncInfo<List<ResourceChange>> Do_Battles_StartSkirmish(int difficulty, int battleEnergy) =>
        Change(Requests.StartSeasonSkirmish, (difficulty, battleEnergy));
    public SyncInfo<List<ResourceChange>> Do_Battles_StartDungeon(int difficulty, int battleEnergy) =>
        Change(Requests.StartSeasonDungeon, (difficulty, battleEnergy));

    /// <summary>Takes for a ticket what a battle gives. The result is that and the levels gained; what the bank gets is not
    /// shown.</summary>
    public SyncInfo<(List<ResourceChange> Found, List<ResourceChange> Levels)> Do_Battles_LootSkirmish(
        int battleId, int difficulty, int energy) =>
        Request(Requests.LootSeasonSkirmish,
            (battleId, difficulty, Client.Member!.GetNumLootTickets(BattleData.Type.Skirmish), energy), TakeLoot);

    /// <inheritdoc cref="Do_Battles_LootSkirmish"/>
    public SyncInfo<(List<ResourceChange> Found, List<ResourceChange> Levels)> Do_Battles_LootDungeon(
        int battleId, int difficulty, int energy) =>
        Request(Requests.LootSeasonDungeon,
            (battleId, difficulty, Client.Member!.GetNumLootTickets(BattleData.Type.Dungeon), energy), TakeLoot);

    // What the season pays.

    public SyncInfo<List<ResourceChange>> Do_AcceptGoalRewards(long goalResourceId) => Change(Requests.CollectSeasonGoal, goalResourceId);

    public SyncInfo<List<ResourceChange>> Do_UpgradeSeasonPassType(int currentPassType, int targetPassType) =>
        Request(Requests.UpgradeSeasonPass, (currentPassType, targetPassType), ApplyAndCount);

    public SyncInfo<List<ResourceChange>> Do_ClaimSeasonBank(int bankTokens) =>
        Request(Requests.CollectSeasonBank, bankTokens, ApplyAndCount);

    protected override AdventureRoomInfo UnpackRoomInfo(Blob refreshData) => Stamp(refreshData.UnpackObject<SeasonRoomInfo>());

    static SeasonRoomInfo Stamp(SeasonRoomInfo season)
    {
        season.StampCurrency();
        return season;
    }

    void TakeRoom(SeasonRoomInfo season) => base.NetRoomInfo = Stamp(season);

    (List<ResourceChange> Found, List<ResourceChange> Levels) TakeLoot((ChangeSet Found, ChangeSet Levels, ChangeSet Bank) answer)
    {
        var shown = ApplyBoth((answer.Found, answer.Levels));
        Client.Apply(answer.Bank);
        return shown;
    }

    List<ResourceChange> TakeStory((ChangeSet Changes, SeasonRoomInfo Room) answer)
    {
        TakeRoom(answer.Room);
        return Apply(answer.Changes);
    }
}
