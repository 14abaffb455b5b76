using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Client.ActivityID;
using Category = Ostrevan.Client.ActivityUtility.ActivityCategoty;

namespace Ostrevan.Client.Tests.Platform;

/// <summary>What a platform shows of the game outside it.</summary>
public sealed class ActivityTests : IDisposable
{
    readonly (StorageManager, SaveDataManager, IUserData, IPlatform, IDevice, ILinks) before =
        (StorageManager.Inst, SaveDataManager.Inst, GameServices.UserData, GameServices.Platform, GameServices.Device, GameServices.Links);

    readonly Engine engine = new(new QuietHost());
    readonly Member member;

    public ActivityTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        SceneObject.Create("PlatformManager").AddComponent<PlatformManager>();
    }

    static ActivityCards Cards => (ActivityCards)ActivityManager.Inst!;

    public void Dispose()
    {
        PlatformManager.Inst?.Object.Destroy();
        engine.Frame(0.1f);
        (StorageManager.Inst, SaveDataManager.Inst, GameServices.UserData, GameServices.Platform, GameServices.Device,
            GameServices.Links) = before;
    }

    [Fact]
    public void TheCardsTellHowFarThePlayerIs()
    {
        ActivityUtility.UpdateActivity([Category.Story, Category.CurrentStoryChapter, Category.Season, Category.GameModes], member);
        engine.Frame(0.1f);
        engine.Frame(0.1f);

        var hero = member.GetActiveHero()!;
        var chapters = hero.GetHighestCompletedChapterIndex();
        Assert.Equal(chapters, CountDone(Complete_Story_Mode));
        var current = Get(Complete_Story_Chapter_01 + chapters);
        Assert.Equal((true, true, 100), (current.Visible, current.Started, current.Priority));
        Assert.Equal(QuestProgressUtility.GetCurrentProgressData(hero.StoryQuestProgress)!.PartsCompletedForChapter - 1,
            CountDone(current.InGameId));
        Assert.Equal(StoryQuestDataManager.GetMainStoryChapters().Length, Get(Complete_Story_Mode).SubActivities!.Count);
        var chapter = DataManager<ChapterQuestData>.Get(hero.StoryQuestProgress!.QuestId)!;
        Assert.Equal((LocalizationCodesUtility.QuestChapterName(chapter.Id), chapter.GetNumParts()),
            (current.ActivityDisplayName, current.SubActivities!.Count));
        Assert.False(Get(Complete_Story_Chapter_15).Visible);
        Assert.Equal(member.CanChoose(BattleData.Type.Dungeon), Get(Available_Dungeon).Visible);
    }

    /// <summary>A season can be played again, harder.</summary>
    [Fact]
    public void AFinishedStoryLosesItsCardsButNotAFinishedSeason()
    {
        var story = member.GetActiveHero()!.StoryQuestProgress!;
        var season = SeasonDataManager.GetActiveSeason(member.GetDate())!;
        var chapter = DataManager<ChapterQuestData>.Get(story.QuestId)!;
        while (DataManager<ChapterQuestData>.Get(chapter.NextChapterId) is { } next) chapter = next;
        var chapters = season.ChapterQuestUnlockDates!;
        Change(new ChangeNavigate(member.GetActiveHero()!.ResourceId, story.Update(chapter.Id, End(chapter.Id), null)));
        Change(new ChangeNavigate(member.GetSeasonQuestProgress(season.Id)!.ResourceId,
        [
            .. QuestProgressResource.UpdateValuesChanges(chapters[^1].Data, End(chapters[^1].Data), null),
            new ChangeIntSet("ChapterHighestUnlocked", chapters.Length),
        ]));

        ActivityUtility.UpdateActivity([Category.Story, Category.CurrentStoryChapter, Category.Season], member);
        engine.Frame(0.1f);
        engine.Frame(0.1f);

        var visible = Assert.Single(Cards.ActivityItems, activity => activity.Visible);
        Assert.Equal((Complete_Season, 18, chapters.Length), (visible.InGameId, visible.Priority, CountDone(visible.InGameId)));

        static int End(int chapter) => QuestData.GetProgressFlags(DataManager<ChapterQuestData>.Get(chapter)!.GetNumParts(), 0);
        void Change(ResourceChange change) => member.ApplyChangeSet(ChangeSet.Of(0, [change]));
    }

    [Theory]
    [InlineData(0, 0, 10)]
    [InlineData(100, -5, 20)]
    [InlineData(100, 25, 18)]
    [InlineData(100, 35, 16)]
    [InlineData(100, 50, 15)]
    [InlineData(100, 200, 10)]
    public void AnAdventureMattersLessTowardsItsEnd(long span, long passed, int priority) =>
        Assert.Equal(priority, ActivityUtility.GetAdventurePriority(span, passed));

    [Theory]
    [InlineData(0, 4, null)]
    [InlineData(1, 0, -1)]
    [InlineData(2, 4, 4)]
    [InlineData(4, 4, 10)]
    public void ChallengesMatterWhileTheyAreOpen(int open, int all, int? priority) =>
        Assert.Equal(priority, ActivityUtility.GetChallengePriority(open, all));

    [Fact]
    public void ACardLeadsIntoTheGameWhileItIsThere()
    {
        List<string> links = [];
        ActivityManager.OnDeepLinkReceived += links.Add;
        Cards.Choose("AVAILABLE_DUNGEON");
        Cards.UpdateActivityAvailablilities([Get(Available_Dungeon)], [Get(Complete_Story_Mode)]);
        Cards.Choose("AVAILABLE_DUNGEON");
        Cards.Choose("COMPLETE_STORY_MODE");
        Cards.TerminateAllActivities();
        Cards.Choose("AVAILABLE_DUNGEON");
        ActivityManager.OnDeepLinkReceived -= links.Add;
        Assert.Equal(["menu0=Battles&menu1=Dungeon"], links);
    }

    [Fact]
    public void EveryActivityHasALinkThatCanBeRead()
    {
        var activities = TWActivities.GetActivities();
        Assert.Equal(Enumerable.Range(0, (int)Count), activities.Select(activity => (int)activity.InGameId));
        Assert.All(activities, activity => Assert.Contains("menu0", DeepLinkUtility.CreateDeepLinkQueryString(activity.DeepLink).Keys));
    }

    static ActivityItem Get(ActivityID id) => Cards.GetActivityItemByInGameId(id)!;
    static int CountDone(ActivityID id) => Get(id).SubActivities!.Count(step => step.State == ActivityItem.State.Complete);
}
