namespace Ostrevan;

/// <summary>The chapters, and the way along the story that they form.</summary>
public class StoryQuestDataManager : DataManager<ChapterQuestData>
{
    public const int FirstChapterId = QuestData.BASE_STORY_QUEST_ID + 1;

    /// <summary>The chapters of the story, once somebody has asked for them.</summary>
    public static ChapterQuestData[]? MainQuestChapters;

    public override int BASE_ID => QuestData.BASE_QUEST_ID;

    public static void AddQuests(string? questDataJson, string dataHash) => Instance.AddData(questDataJson, dataHash);

    public static int GetLastQuestId() => Instance.AllData is { Length: > 0 } chapters ? chapters[^1].Id : -1;

    /// <summary>The running number of a chapter's first part.</summary>
    public static int GetFirstNumberForPart(int storyQuestId) =>
        1 + (Instance.AllData ?? []).Where(chapter => chapter.Id < storyQuestId).Sum(chapter => chapter.GetNumParts());

    /// <summary>Moves to the next place of the story.</summary>
    /// <param name="recurrsive">Whether to stay where the given place is a valid one.</param>
    public static void GetNextStoryQuestProgress(ref int questId, ref int progressFlags, bool recurrsive)
    {
        for (; ; recurrsive = true)
        {
            if (!QuestData.IsInQuestIdRange(questId))
                (questId, progressFlags) = (QuestData.BASE_STORY_QUEST_ID, QuestData.InvalidProgress);
            var chapter = Get(questId) ?? throw new KeyNotFoundException($"There is no chapter {questId}.");
            if (progressFlags == QuestData.InvalidProgress)
            {
                if (chapter.GetNumParts() == 0 && questId > QuestData.BASE_STORY_QUEST_ID)
                    return;
                progressFlags = QuestData.NoProgress;
                continue;
            }

            QuestData.GetProgressIndiciesFromFlags(progressFlags, out var part, out var step);
            var steps = chapter.GetAvailableStepsForPart(part);
            if (recurrsive && step < steps)
                return;
            if (step + 1 < steps)
            {
                progressFlags |= 1 << (QuestData.StepStart + step);
                return;
            }
            if (part < chapter.GetNumParts())
            {
                progressFlags = (progressFlags | 1 << part) & QuestData.ClearSteps;
                continue;
            }

            questId = chapter.NextChapterId;
            progressFlags = QuestData.InvalidProgress;
            if (!QuestData.IsInQuestIdRange(questId))
                return;
        }
    }

    public static ChapterQuestData? GetChapterFromBattleId(int battleId) =>
        GetChapterPartStepFromBattleId(battleId, out _, out _);

    public static ChapterQuestData? GetChapterPartStepFromBattleId(int battleId, out int partId, out int stepId)
    {
        foreach (var chapter in Instance.AllData ?? [])
        {
            partId = chapter.GetPartIndexForStepId(battleId);
            if (partId < 0)
                continue;
            stepId = Array.IndexOf(chapter.Parts![partId].Steps!, battleId);
            return chapter;
        }
        partId = 0;
        stepId = 0;
        return null;
    }

    public static int GetChapterIndexFromBattleId(int battleId) =>
        GetChapterFromBattleId(battleId)?.ChapterIndex ?? -1;

    public static void GetChapterPartStepIndexFromBattleId(
        int battleId, out int chapterId, out int partId, out int stepId) =>
        chapterId = GetChapterPartStepFromBattleId(battleId, out partId, out stepId)?.ChapterIndex ?? -1;

    public static string GetBattleNameFromBattleId(int battleId)
    {
        if (GetChapterPartStepFromBattleId(battleId, out var part, out _) is not { } chapter)
            return "";
        return chapter.GetDungeonId() == battleId
            ? LocalizationCodesUtility.GetDungeonName(chapter.Id)
            : LocalizationCodesUtility.QuestChapterPartName(chapter.Id, part);
    }

    public static ChapterQuestData? GetQuestDataFromDungeonBattleId(int dungeonBattleId) =>
        Array.Find(Instance.AllData ?? [], chapter => (chapter.GetDungeonId() ?? 0) == dungeonBattleId);

    public static int GetChapterIndexFromDungeonBattleId(int dungeonBattleId) =>
        GetQuestDataFromDungeonBattleId(dungeonBattleId)?.ChapterIndex ?? -1;

    public static ChapterQuestData? GetStoryQuestDataFromChapterIndex(int chapterIndex) =>
        Array.Find(
            Instance.AllData ?? [], chapter => chapter.ChapterIndex == chapterIndex && chapter.IsStoryQuest);

    public static int GetChapterIndexFromQuestId(int questId) => Get(questId)?.ChapterIndex ?? -1;

    public static int GetFirstQuestIdFromChapter(int chapterIndex) =>
        StoryChapters.FirstOrDefault(chapter => chapter.ChapterIndex == chapterIndex)?.Id ?? QuestData.NO_QUEST_ID;

    public static int GetLastChapterIndex() =>
        StoryChapters.Select(chapter => chapter.ChapterIndex).DefaultIfEmpty(-1).Max();

    public static List<ChapterQuestData> GetStoryDungeons() =>
        [.. StoryChapters.Where(chapter => chapter.GetDungeonId() != null)];

    /// <summary>The chapters in playing order. One that has no parts yet is announced; nothing behind it is.</summary>
    public static ChapterQuestData[] GetMainStoryChapters()
    {
        // Before the table is filled there is nothing to keep.
        if (MainQuestChapters is { Length: > 0 })
            return MainQuestChapters;
        var chapters = StoryChapters.ToArray();
        var announced = Array.FindIndex(chapters, chapter => chapter.GetNumParts() == 0);
        return MainQuestChapters = announced < 0 ? chapters : chapters[..(announced + 1)];
    }

    /// <summary>How many chapters of the story come before the given one.</summary>
    public static int GetCompletedQuestCount(int currentQuestId) =>
        Math.Max(0, Array.FindIndex(GetMainStoryChapters(), chapter => chapter.Id == currentQuestId));

    static IEnumerable<ChapterQuestData> StoryChapters
    {
        get
        {
            for (var chapter = Get(FirstChapterId); chapter != null; chapter = Get(chapter.NextChapterId))
                yield return chapter;
        }
    }
}
