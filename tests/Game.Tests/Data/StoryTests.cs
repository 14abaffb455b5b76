/*
 * Checks the path through the main story, where a place is a chapter id together with progress
 * flags. The low bits of the flags mark finished parts and the bits from StepStart on mark
 * finished steps of the current part. The first class reads the chapters already present, while
 * the second puts its own table in their place. That one has to clear and restore the static
 * chapter list, since it outlives a single test.
 */
namespace Ostrevan.Game.Tests.Data;

public class StoryTests
{
    const int Step1 = 1 << QuestData.StepStart;
    /// <summary>
    /// Flags fill up from below, so two finished steps set both bits and not just the second.
    /// </summary>
    const int Step2 = Step1 | Step1 << 1;

    [Fact]
    public void TheStoryIsWalkedStepByStep()
    {
        var questId = 700001;
        // This start value makes the first call return the beginning of the chapter instead of the
        // place after it.
        var progressFlags = QuestData.InvalidProgress;
        List<(int, int)> places = [];
        while (questId != QuestData.NO_QUEST_ID)
        {
            StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, false);
            // The end is recorded too, because the loop looks at the id only afterwards. That is
            // why the list closes with -1 and -1.
            places.Add((questId, progressFlags));
        }

        Assert.Equal(
        [
            (700001, 0), (700001, Step1), (700001, Step2), (700001, 1), (700001, 1 | Step1),
            (700002, 0), (700002, Step1), (700003, 0), (700003, Step1), (-1, -1),
        ], places);
        // Asking again after the end starts the story over.
        StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, false);
        Assert.Equal((700001, 0), (questId, progressFlags));
    }

    [Theory]
    [InlineData(Step2, Step2)]
    [InlineData(1 | Step2, 0)]
    public void AValidPlaceCanBeKept(int progressFlags, int kept)
    {
        var questId = 700001;
        // With true, a place that exists stays as it is. The second part of this chapter has no
        // second step, so 1 | Step2 falls back to 0.
        StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, true);
        Assert.Equal(kept, progressFlags);
    }

    /// <summary>For a step that does not exist, the last place before it.</summary>
    [Theory]
    [InlineData(1, 0, 0, 700000, QuestData.InvalidProgress)]
    [InlineData(1, 0, 1, 700001, 0)]
    [InlineData(1, 1, 1, 700001, 1)]
    [InlineData(2, 0, 0, 700001, 1 | Step1)]
    [InlineData(1, 2, 0, 700001, 1 | Step1)]
    [InlineData(3, 0, 5, 700003, Step1)]
    [InlineData(9, 0, 0, 700000, QuestData.InvalidProgress)]
    public void ThePlaceBeforeAStepIsFound(int chapter, int part, int step, int expectedId, int expectedFlags)
    {
        // A part or step that is too high gives the last place of its chapter: step 5 of chapter 3
        // becomes Step1. The unknown chapter 9 gives the same answer as the very beginning.
        QuestData.CalculateQuestIdFromValues(chapter, part, step, out var questId, out var progressFlags);
        Assert.Equal((expectedId, expectedFlags), (questId, progressFlags));
    }

    [Theory]
    [InlineData(800002, 1, 1, 0, "[QUEST_700001_02_NAME]")]
    [InlineData(800001, 1, 0, 1, "[QUEST_700001_01_NAME]")]
    [InlineData(800099, -1, 0, 0, "")]
    public void AStepTellsItsChapter(int stepId, int chapter, int part, int step, string name)
    {
        // Part and step count from zero, but the part in the name counts from one with two digits,
        // so part 1 gives 02. An unknown step is told by chapter -1 and an empty name.
        StoryQuestDataManager.GetChapterPartStepIndexFromBattleId(
            stepId, out var foundChapter, out var foundPart, out var foundStep);
        Assert.Equal((chapter, part, step), (foundChapter, foundPart, foundStep));
        Assert.Equal(name, StoryQuestDataManager.GetBattleNameFromBattleId(stepId));
    }

    [Fact]
    public void TheStoryLeavesOutFollowersChapters()
    {
        Assert.Equal([700001, 700002, 700003], StoryQuestDataManager.GetMainStoryChapters().Select(data => data.Id));
        Assert.Equal(3, StoryQuestDataManager.GetLastChapterIndex());
        Assert.Equal(700002, StoryQuestDataManager.GetFirstQuestIdFromChapter(2));
        Assert.Equal(-1, StoryQuestDataManager.GetFirstQuestIdFromChapter(4));
        // Parts are numbered on through the chapters: the first has two and the second one, so the
        // third begins at 4.
        Assert.Equal([1, 1, 3, 4], Array.ConvertAll(
            [700000, 700001, 700002, 700003], StoryQuestDataManager.GetFirstNumberForPart));
        Assert.Equal([0, 2, 0], Array.ConvertAll(
            [700001, 700003, 700005], StoryQuestDataManager.GetCompletedQuestCount));
    }

    [Theory]
    [InlineData(0, 0, -1, "N/A")]
    [InlineData(1, 0, 1, "Part #2, Step #1")]
    [InlineData(2, 3, 3 | Step2 | Step1 << 2, "Part #3, Step #4")]
    [InlineData(22, 6, 0x0FFFFFFF, "Part #23, Step #7")]
    public void APlaceIsPackedIntoFlags(int part, int step, int flags, string text)
    {
        // Finished parts and steps become rows of ones: 22 parts and 6 steps fill 28 bits,
        // 0x0FFFFFFF. Part 0 with step 0 is the exception and gives -1, not 0.
        Assert.Equal(flags, QuestData.GetProgressFlags(part, step));
        QuestData.GetProgressIndiciesFromFlags(flags, out var foundPart, out var foundStep);
        Assert.Equal((part, step, text), (foundPart, foundStep, QuestData.ToString(flags)));
    }

    [Theory]
    [InlineData(0, "Normal")]
    [InlineData(1, "Usual")]
    [InlineData(5, "Usual")]
    public void RewardsDependOnTheDifficulty(int difficulty, string expected)
    {
        // The single id steps in when the list has an empty entry, as for 1, or no entry, as for
        // 5.
        var part = new ChapterPartQuestData { RewardRecipeId = "Usual", RewardRecipeIds = ["Normal", ""] };
        Assert.Equal(expected, part.GetRewardRecipeId(difficulty));
    }
}

[Collection(GameServicesCollection.Name)]
public sealed class StoryTableTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor body, so this holds the list as it was before
    /// being cleared.
    /// </summary>
    readonly ChapterQuestData[]? others = StoryQuestDataManager.MainQuestChapters;

    /// <summary>
    /// Without a list the chapters must be gathered anew, from the table of the test.
    /// </summary>
    public StoryTableTests() => StoryQuestDataManager.MainQuestChapters = null;

    public void Dispose() => StoryQuestDataManager.MainQuestChapters = others;

    [Fact]
    public void TheStoryEndsAtTheFirstChapterWithoutParts()
    {
        using (new OwnTable<ChapterQuestData>(new StoryQuestDataManager(), "[]"))
            Assert.Empty(StoryQuestDataManager.GetMainStoryChapters());

        using var table = new OwnTable<ChapterQuestData>(new StoryQuestDataManager(), """
            [
              { "Id": 700000, "NextChapterId": 700001 },
              { "Id": 700001, "NextChapterId": 700002, "ChapterIndex": 1, "Parts": [{ "Steps": [800001] }] },
              { "Id": 700002, "NextChapterId": 700003, "ChapterIndex": 2 },
              { "Id": 700003, "ChapterIndex": 3 }
            ]
            """);
        // The first chapter without parts still belongs to the story, but nothing after it does,
        // so 700003 is missing. Chapter 700000 has no parts either, yet it does not end the story
        // and is not listed.
        Assert.Equal([700001, 700002], StoryQuestDataManager.GetMainStoryChapters().Select(chapter => chapter.Id));
    }
}
