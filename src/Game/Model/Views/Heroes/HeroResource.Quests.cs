namespace Ostrevan;

// The hero's story, side quests, dungeons and difficulties.
public partial class HeroResource
{
    public QuestProgressResource? GetQuestProgress(long resourceId) =>
        QuestProgress.Find(quest => quest.ResourceId == resourceId);

    public QuestProgressResource? GetQuestProgressByQuestId(int questId) =>
        QuestProgress.Find(quest => quest.QuestId == questId);

    public QuestProgressResource? GetNextSideQuest(string followerRole) =>
        QuestProgress.Find(quest => quest.FollowerId == followerRole && QuestData.IsInQuestIdRange(quest.QuestId));

    public DungeonResource? GetDungeonByChapterId(int chapterId) =>
        Dungeons.Find(dungeon => dungeon.ChapterId == chapterId);

    public bool IsQuestComplete(int questId) => throw new NotImplementedException();

    public int GetHighestCompletedChapterIndex() => throw new NotImplementedException();

    public bool HasUnlockedDungeon(int dungeonBattleId) =>
        HasUnlockedDungeonByChapterIndex(StoryQuestDataManager.GetChapterIndexFromDungeonBattleId(dungeonBattleId));

    public bool HasUnlockedDungeonByChapterIndex(int dungeonChapterIndex) => throw new NotImplementedException();

    public int GetHighestUnlockedDungeonDifficulty(int chapterId) => throw new NotImplementedException();

    /// <param name="modeDifficultyUnlocked">The highest difficulty reached in one mode. It counts at the highest level.</param>
    public int GetHighestUnlockedDifficulty(int modeDifficultyUnlocked) => Level < GameVariables.Inst.MaxHeroLevel
        ? GameVariables.Inst.BaseDifficultyCount - 1
        : Math.Min(modeDifficultyUnlocked, GameVariables.Inst.MaxDifficulties - 1);

    public int GetHighestUnlockedSkirmishDifficulty() => GetHighestUnlockedDifficulty(SkirmishMaxDifficulty);

    public bool IsFollowerSideQuestActive(string followerRole, int chapterIndex) => throw new NotImplementedException();

    /// <returns>The largest number when no follower has a side quest.</returns>
    public int GetActiveSideQuestChapterIndex() => throw new NotImplementedException();
}
