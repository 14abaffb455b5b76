using static Ostrevan.ChapterPartQuestData;

namespace Ostrevan.Client.Tests.Features.Hub.Menu;

public sealed class StoryPlaceTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture);

    public void Dispose() => hub.Dispose();

    QuestProgressUtility.CurrentQuestProgessData? PlaceAfter(int questId, int flags)
    {
        var hero = hub.Member.GetActiveHero()!;
        hub.Change(new ChangeNavigate(hero.ResourceId, hero.StoryQuestProgress!.Update(questId, flags, null)));
        return QuestProgressUtility.GetCurrentProgressData(hero.StoryQuestProgress);
    }

    [Fact]
    public void TheStoryBeginsWithATalkThatLeadsToABattle()
    {
        var place = PlaceAfter(700001, QuestData.InvalidProgress)!;
        Assert.Equal((700001, 0, 0, StepType.Conversation), (place.QuestId, place.PartId, place.StepId, place.StepType));
        Assert.Equal((1, 1, 8), (place.ChapterIndex, place.PartsCompletedForChapter, place.PartsForChapter));
        Assert.Equal(400000, place.NextBattleData!.Id);
        Assert.Equal(place.NextBattleData.EnvironmentId, place.ConversationEnvironmentId);
    }

    [Fact]
    public void BehindTheLastChapterNothingIsLeft()
    {
        var last = DataManager<ChapterQuestData>.Inst!.AllData!.Last(chapter => chapter.NextChapterId == QuestData.NO_QUEST_ID);
        var place = PlaceAfter(last.Id, QuestData.GetProgressFlags(last.GetNumParts(), 0))!;
        Assert.Equal((true, -1, (BattleData?)null), (place.QuestComplete, place.QuestId, place.NextBattleData));
        Assert.Null(QuestProgressUtility.GetCurrentProgressData(null));
    }
}
