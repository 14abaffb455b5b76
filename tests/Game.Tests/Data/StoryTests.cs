namespace Ostrevan.Game.Tests.Data;

public class StoryTests
{
    const int Step1 = 1 << QuestData.StepStart;
    const int Step2 = Step1 | Step1 << 1;

    [Fact]
    public void TheStoryIsWalkedStepByStep()
    {
        var (questId, progressFlags) = (700001, QuestData.InvalidProgress);
        List<(int, int)> places = [];
        while (questId != QuestData.NO_QUEST_ID)
        {
            StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, false);
            places.Add((questId, progressFlags));
        }

        Assert.Equal(
        [
            (700001, 0), (700001, Step1), (700001, Step2), (700001, 1), (700001, 1 | Step1),
            (700002, 0), (700002, Step1), (700003, 0), (700003, Step1), (-1, -1),
        ], places);
        StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, false);
        Assert.Equal((700001, 0), (questId, progressFlags));
    }

    [Theory]
    [InlineData(Step2, Step2)]
    [InlineData(1 | Step2, 0)]
    public void AValidPlaceCanBeKept(int progressFlags, int kept)
    {
        var questId = 700001;
        StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, true);
        Assert.Equal(kept, progressFlags);
    }
}
