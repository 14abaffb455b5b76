namespace Ostrevan;

/// <summary>The chapters, and the way along the story that they form.</summary>
public class StoryQuestDataManager : DataManager<ChapterQuestData>
{
    public static ChapterQuestData[]? MainQuestChapters;

    public override int BASE_ID => QuestData.BASE_QUEST_ID;

    public static void AddQuests(string? questDataJson, string dataHash) => Instance.AddData(questDataJson, dataHash);

    public static int GetLastQuestId() => Instance.AllData is { Length: > 0 } chapters ? chapters[^1].Id : -1;

    /// <summary>The running number of a chapter's first part.</summary>
    public static int GetFirstNumberForPart(int storyQuestId) => throw new NotImplementedException();

    /// <summary>Moves to the next place of the story.</summary>
    /// <param name="recurrsive">Whether to stay where the given place is a valid one.</param>
    public static void GetNextStoryQuestProgress(ref int questId, ref int progressFlags, bool recurrsive) =>
        throw new NotImplementedException();

    public static ChapterQuestData? GetChapterFromBattleId(int battleId) =>
        GetChapterPartStepFromBattleId(battleId, out _, out _);

    public static ChapterQuestData? GetChapterPartStepFromBattleId(int battleId, out int partId, out int stepId) =>
        throw new NotImplementedException();

    public static int GetChapterIndexFromBattleId(int battleId) =>
        GetChapterFromBattleId(battleId)?.ChapterIndex ?? -1;

    public static void GetChapterPartStepIndexFromBattleId(
        int battleId, out int chapterId, out int partId, out int stepId) =>
        chapterId = GetChapterPartStepFromBattleId(battleId, out partId, out stepId)?.ChapterIndex ?? -1;

    public static string GetBattleNameFromBattleId(int battleId) => throw new NotImplementedException();

    public static ChapterQuestData? GetQuestDataFromDungeonBattleId(int dungeonBattleId) =>
        Array.Find(Instance.AllData ?? [], chapter => (chapter.GetDungeonId() ?? 0) == dungeonBattleId);

    public static int GetChapterIndexFromDungeonBattleId(int dungeonBattleId) =>
        GetQuestDataFromDungeonBattleId(dungeonBattleId)?.ChapterIndex ?? -1;

    public static ChapterQuestData? GetStoryQuestDataFromChapterIndex(int chapterIndex) =>
        Array.Find(
            Instance.AllData ?? [], chapter => chapter.ChapterIndex == chapterIndex && chapter.IsStoryQuest);

    public static int GetChapterIndexFromQuestId(int questId) => Get(questId)?.ChapterIndex ?? -1;

    public static int GetFirstQuestIdFromChapter(int chapterIndex) => throw new NotImplementedException();

    public static int GetLastChapterIndex() => throw new NotImplementedException();

    public static List<ChapterQuestData> GetStoryDungeons() => throw new NotImplementedException();

    public static ChapterQuestData[] GetMainStoryChapters() => throw new NotImplementedException();

    public static int GetCompletedQuestCount(int currentQuestId) => throw new NotImplementedException();
}
