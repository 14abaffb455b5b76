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

    public bool IsQuestComplete(int questId)
    {
        if (StoryQuestProgress is not { } story)
            return false;

        var chapter = DataManager<ChapterQuestData>.Get(QuestData.BASE_STORY_QUEST_ID);
        while (chapter != null && chapter.Id != questId)
        {
            var isCurrent = chapter.Id == story.QuestId;
            var isBegun = !isCurrent || story.ProgressFlags > 0;
            if (isBegun && chapter.SideQuestChapters?.Contains(questId) == true)
                return GetQuestProgressByQuestId(questId) == null;
            chapter = isCurrent ? null : DataManager<ChapterQuestData>.Get(chapter.NextChapterId);
        }
        return chapter != null && (questId != story.QuestId || GetNextStoryQuestId(story) != questId);
    }

    static int GetNextStoryQuestId(QuestProgressResource story)
    {
        story.GetNextProgress(out var questId, out _);
        return questId;
    }

    public int GetHighestCompletedChapterIndex()
    {
        if (StoryQuestProgress is not { } story || DataManager<ChapterQuestData>.Get(story.QuestId) is not { } chapter)
            return -1;
        return story.IsChapterComplete(chapter) ? chapter.ChapterIndex : chapter.ChapterIndex - 1;
    }

    public bool HasUnlockedDungeon(int dungeonBattleId) =>
        HasUnlockedDungeonByChapterIndex(StoryQuestDataManager.GetChapterIndexFromDungeonBattleId(dungeonBattleId));

    public bool HasUnlockedDungeonByChapterIndex(int dungeonChapterIndex)
    {
        if (StoryQuestProgress is not { } story)
            return false;
        var next = GetNextStoryQuestId(story);
        return next == QuestData.NO_QUEST_ID
            || dungeonChapterIndex < StoryQuestDataManager.GetChapterIndexFromQuestId(next);
    }

    public int GetHighestUnlockedDungeonDifficulty(int chapterId)
    {
        if (!QuestData.IsInQuestIdRange(chapterId))
        {
            Debug.LogErrorFormat("{0} is an invalid chapter ID", chapterId);
            return -1;
        }
        if (DataManager<ChapterQuestData>.Get(chapterId) is not { } chapter
            || !HasUnlockedDungeonByChapterIndex(chapter.ChapterIndex))
            return -1;
        return GetHighestUnlockedDifficulty(
            GetDungeonByChapterId(chapterId)?.UnlockedDifficulty ?? GameVariables.Inst.BaseDifficultyCount);
    }

    /// <param name="modeDifficultyUnlocked">The highest difficulty reached in one mode. It counts at the highest level.
    /// </param>
    public int GetHighestUnlockedDifficulty(int modeDifficultyUnlocked) => Level < GameVariables.Inst.MaxHeroLevel
        ? GameVariables.Inst.BaseDifficultyCount - 1
        : Math.Min(modeDifficultyUnlocked, GameVariables.Inst.MaxDifficulties - 1);

    public int GetHighestUnlockedSkirmishDifficulty() => GetHighestUnlockedDifficulty(SkirmishMaxDifficulty);

    public bool IsFollowerSideQuestActive(string followerRole, int chapterIndex) =>
        GetNextSideQuestChapter(followerRole)?.ChapterIndex == chapterIndex;

    /// <returns>The largest number when no follower has a side quest.</returns>
    public int GetActiveSideQuestChapterIndex() =>
        ResourceCache.FollowerRoleHashes.Min(
            role => GetNextSideQuestChapter(ResourceCache.HashType[role])?.ChapterIndex ?? int.MaxValue);

    ChapterQuestData? GetNextSideQuestChapter(string followerRole) =>
        GetNextSideQuest(followerRole) is { } quest ? DataManager<ChapterQuestData>.Get(quest.QuestId) : null;
}
