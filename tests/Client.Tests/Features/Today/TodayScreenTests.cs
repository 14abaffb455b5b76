using Ostrevan.Client.Tests.Features.Hub.Menu;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Features.Today;

/// <summary>What is told of the day, without a server.</summary>
public sealed class TodayScreenTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture);

    Member Member => hub.Member;

    public void Dispose() => hub.Dispose();

    SessionMenu Open(SessionMenu.TabType page)
    {
        BeginOpenMenu(LayerType.Primary, "PF_Menu_Session");
        for (var i = 0; i < 200 && Get(LayerType.Primary)!.CurrentMenu is not SessionMenu { InputBlocked: false }; i++) hub.Frames(1);
        var menu = Assert.IsType<SessionMenu>(Get(LayerType.Primary)!.CurrentMenu);
        menu.ToggleOnTab((int)page);
        return menu;
    }

    /// <summary>The page behind it says the same.</summary>
    [Fact]
    public void WhoeverHasDoneItAllIsNotSentToLookForMore()
    {
        var menu = Open(SessionMenu.TabType.Overview);
        var overview = Assert.IsType<SessionMenuTabPanelOverview>(menu.ActivePanel);
        menu.DailiesDataList.Clear();
        menu.RefreshData();
        Assert.Equal(("[DAILIES_FOR_TODAY]".Localize(), "[DAILIES_NONE]".Localize()), (overview.Heading.Text, overview.NothingNear.Text));
    }

    /// <summary>It was written small below a title that took a second line.</summary>
    [Fact]
    public void WhoHasWrittenIsReadAlsoBelowALongTitle()
    {
        var letter = Open(SessionMenu.TabType.Overview).Object.GetComponentsInChildren<PostCard.Letter>().First();
        letter.Title.Text = "The Open Table · left on the table again";
        hub.Frames(3);
        Assert.Equal(letter.SenderLabel.Measure(null).Y, letter.SenderLabel.TextSize.Y, tolerance: 1);
    }

    [Fact]
    public void AtTheEndOfAPassOneReadsWhetherSomethingStillWaits()
    {
        var rules = GameVariables.Inst;
        hub.Change(new ChangeNavigateBattlePass(
            Member.LastResetDate, new ChangeIntSet("Horns", rules.MaxBattlePassLevel * rules.HornsPerBattlePassLevel)));
        var page = Assert.IsType<SessionMenuTabPanelPasses>(Open(SessionMenu.TabType.Passes).ActivePanel);
        Assert.Equal(("[QUEST_PASS]".Localize(), "[COMPLETE!]".Localize(), "[YOU_HAVE_REWARDS_TO_COLLECT]".Localize()),
            (page.QuestPassPanel.BarNames[^1].Text, page.QuestPassPanel.Bars[^1].TextValue!.Text, page.QuestPassPanel.Footer.Text));
    }

    /// <summary>Among the battles that name stands for both kinds together, and counts twice as many.</summary>
    [Fact]
    public void NoneOfTheTwoKindsOfChallengesIsCalledAsBothAre()
    {
        var kinds = new DailyActivities(Member, SampleAccounts.CreateHub(fixture.Content, Member)).Find()
            .Where(activity => activity.ProgressPips > 0).Select(activity => activity.TitleText.Localize()).ToArray();
        Assert.Equal(2, kinds.Length);
        Assert.DoesNotContain("[CHALLENGES]".Localize(), kinds);
    }

    /// <summary>As a hunt of which only the chest is left. Among the battles it counts as much.</summary>
    [Fact]
    public void AChallengeIsDoneBeforeItsRewardIsTaken()
    {
        foreach (var challenge in Member.DailyBattles)
            hub.Change(new ChangeNavigate(
                challenge.ResourceId, new ChangeIntSet("DailyBattleState", (int)DailyBattleState.Completed)));
        var skirmishes = new DailyActivities(Member, SampleAccounts.CreateHub(fixture.Content, Member)).Find()
            .First(activity => activity.ProgressPips > 0);
        Assert.Equal(0, skirmishes.Remaining);
        var tile = new BattleModeTiles(
            Member, null, null, BattlesMenu.BattleModes.Story, HeroLevel: 18, HeroGearScore: 0,
            new Dictionary<int, Ostrevan.Adventure.AdventureData>(), HasUprightPicture: false).Build(BattlesMenu.BattleModes.Challenges)!;
        Assert.Equal(tile.ProgressMax, tile.ProgressValue);
    }

    /// <summary>Of a day's challenges none is left, and tomorrow there are others.</summary>
    [Theory]
    [InlineData("QuestPass_Daily", "QuestPass_Daily_Challenges", 1)]
    [InlineData("QuestPass_Weekly", "QuestPass_Weekly_Challenges", 11)]
    public void ATaskThatHasToWaitForTomorrowIsNotForToday(string context, string task, int done)
    {
        foreach (var other in Member.TASK_CONTEXT_QUEST_PASS_ALL.Where(other => other != context)) Member.ActiveGoals.Remove(other);
        hub.Change(new ChangeNavigate(
            Member.ActiveGoals[context][0].ResourceId, new ChangeStringSet("TaskId", task), new ChangeIntSet("Count", done),
            new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress)));
        var name = TaskDataManager.GetTask(task)!.Description();
        Assert.Contains(FindAll(), activity => activity.SubtitleText == name);
        foreach (var battle in Member.DailyBattles)
            hub.Change(new ChangeNavigate(
                battle.ResourceId, new ChangeIntSet("DailyBattleState", (int)DailyBattleState.RewardCollected)));
        Assert.DoesNotContain(FindAll(), activity => activity.SubtitleText == name);

        IEnumerable<DailiesTaskCellView.DisplayData> FindAll() =>
            new DailyActivities(Member, SampleAccounts.CreateHub(fixture.Content, Member)).Find();
    }
}
