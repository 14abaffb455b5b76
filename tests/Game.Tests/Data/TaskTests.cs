/*
 * Checks how tasks are ordered, described and linked. The first class works on single tasks read
 * from short JSON texts. The second loads whole tracks through a TaskDataManager of its own, which
 * must take the place of the current one because the lookups are static. Each of its tests begins
 * with an empty manager and calls AddData before looking anything up.
 */
namespace Ostrevan.Game.Tests.Data;

public class TaskTests
{
    /// <summary>
    /// The texts use single quotes, which the reader accepts and which need no escaping inside C#
    /// strings.
    /// </summary>
    static TaskData Read(string json) => JsonUtility.DeserializeObject<TaskData>(json)!;

    /// <summary>Each row is a task that comes before the next one.</summary>
    [Theory]
    [InlineData("{ 'Type': 'Craft', 'Amount': 9 }", "{ 'Type': 'Level', 'Amount': 1 }")]
    [InlineData("{ 'Amount': 9 }", "{ 'Conditions': { 'Unique': { 'Int': 1 } } }")]
    [InlineData("{ 'Conditions': { 'Unique': { 'Int': 1 } } }", "{ 'Conditions': { 'Unique': { 'Int': 2 } } }")]
    [InlineData(
        "{ 'Conditions': { 'Unique': { 'Int': 1, 'String': 'a' } } }",
        "{ 'Conditions': { 'Unique': { 'Int': 0, 'String': 'b' } } }")]
    [InlineData(
        "{ 'Conditions': { 'QuestIds': { 'IntArray': [9, 9, 9] } } }",
        "{ 'Conditions': { 'QuestIds': { 'IntArray': [1, 1] } } }")]
    [InlineData(
        "{ 'Conditions': { 'QuestIds': { 'IntArray': [1, 2] } } }",
        "{ 'Conditions': { 'QuestIds': { 'IntArray': [1, 3] } } }")]
    [InlineData("{ 'Conditions': { 'Unique': {}, 'CoOp': {} } }", "{ 'Conditions': { 'Unique': {}, 'Level': {} } }")]
    [InlineData("{ 'Conditions': { 'Unique': {} } }", "{ 'Conditions': { 'Unique': {}, 'CoOp': {} } }")]
    [InlineData("{ 'Amount': 1, 'Id': 'b' }", "{ 'Amount': 2, 'Id': 'a' }")]
    [InlineData("{ 'Id': 'a' }", "{ 'Id': 'b' }")]
    public void TasksHaveAnOrder(string earlier, string later)
    {
        // The rows show what outranks what: type, then conditions, then amount, then id. Within a
        // condition the text counts before the number, and a longer array comes before a shorter
        // one whatever it holds. Where one task has all the conditions of the other and more, the
        // one with fewer comes first.
        Assert.True(TaskData.CompareTasks(Read(earlier), Read(later)) < 0);
        // The swapped call must give the opposite sign, as sorting relies on it.
        Assert.True(TaskData.CompareTasks(Read(later), Read(earlier)) > 0);
        Assert.Equal(0, TaskData.CompareTasks(Read(later), Read(later)));
    }

    /// <summary>Each of these three comes before the next, and the last before the first.</summary>
    [Fact]
    public void TasksThatContradictEachOtherCanStillBeSorted()
    {
        string[] kinds =
        [
            "{ 'Conditions': { 'BattleType': { 'Int': 2 } } }",
            "{ 'Conditions': { 'Difficulty': { 'Int': 1 } } }",
            "{ 'Conditions': { 'BattleType': { 'Int': 1 }, 'Difficulty': { 'Int': 2 } } }",
        ];
        List<TaskData> tasks = [.. Enumerable.Range(0, 200).Select(i => Read(kinds[i * i % 3]))];
        List<TaskData> sorted = [.. tasks];
        TaskData.SortTasksByTaskData(sorted);
        // Every Read made a new object and Distinct tells them apart by reference, so a lost or
        // doubled task would lower the count. The order itself is not checked.
        Assert.Equal(tasks.Count, sorted.Distinct().Count());
    }

    [Fact]
    public void AchievementsComeFirst()
    {
        List<TaskData> tasks =
        [
            new() { Id = "none" }, new() { Id = "b", AchievementId = AchievementID.Side_Quest_1, Amount = 1 },
            new() { Id = "b", AchievementId = AchievementID.Side_Quest_1, Amount = 5 },
            new() { Id = "z", AchievementId = AchievementID.Own_Hero_1 },
        ];
        TaskData.SortTasksByAchievementId(tasks);
        // Within one achievement the larger amount comes first, so b5 stands before b1. Tasks
        // without an achievement go to the end.
        Assert.Equal(["z0", "b5", "b1", "none0"], tasks.Select(task => task.Id + task.Amount));
    }

    [Theory]
    [InlineData("{ 'Type': 'WinBattle' }", GameNotificationContext.EnemyDefeated)]
    [InlineData("{ 'Type': 'EarnResource' }", GameNotificationContext.ResourceReward)]
    [InlineData(
        "{ 'Type': 'Level', 'Conditions': { 'LevelType': { 'String': 'Citadel' } } }",
        GameNotificationContext.HeroLevelUp)]
    [InlineData(
        "{ 'Type': 'Level', 'Conditions': { 'LevelType': { 'String': 'Follower' } } }", GameNotificationContext.None)]
    [InlineData("{ 'Type': 'Own', 'LocalizationBase': 'TASK_REACHHEROLEVEL' }", GameNotificationContext.HeroLevelUp)]
    [InlineData("{ 'Type': 'Level' }", GameNotificationContext.None)]
    public void ACompletedTaskShowsANotice(string json, GameNotificationContext expected) =>
        Assert.Equal(expected, Read(json).GetNotificationContext());

    [Fact]
    public void TextsAndIconsFollowFromTheTask()
    {
        var task = new TaskData { Id = "Goals_Win", AchievementId = AchievementID.Own_Hero_Level_10 };
        Assert.Equal("GOALS_WIN", task.LocalizationId);
        // The name key is put in capitals, while the description key below keeps the spelling of
        // the id.
        Assert.Equal("[GOALS_WIN_NAME]", TaskData.GetTaskName("Goals_Win"));
        Assert.Equal("[Goals_Win_DESC]", TaskData.GetTaskDescription("Goals_Win"));
        Assert.EndsWith("SA_Achievements[achievement_005]", task.GetAchievementIcon());
        // An icon named by the task is used as it is; without one, the icon follows from the
        // achievement.
        Assert.EndsWith("SA_Achievements[cup]", new TaskData { IconFileBase = "cup" }.GetAchievementIcon());
    }
}

/// <summary>
/// Tests of one collection do not run side by side, which matters here because the manager in use
/// is shared by the whole process.
/// </summary>
[Collection(GameServicesCollection.Name)]
public sealed class TaskTableTests : IDisposable
{
    /// <summary>
    /// Win_2 stands before Win_1, which it requires, so links can only be made once both tasks have
    /// been read. Own_2 requires a task that does not exist.
    /// </summary>
    const string Tracks = """
        {
          "Goals_Battle": [
            { "Weight": 1, "Data": { "Id": "Win_2", "ContextId": 5,
                                     "Requirements": { "CompletedTaskId": { "String": "Win_1" } } } },
            { "Weight": 1, "Data": { "Id": "Win_1", "ContextId": 1 } },
            { "Weight": 1, "Data": { "Id": "Lose_1", "ContextId": 0,
                                     "Requirements": { "CompletedTaskId": { "String": "Win_1" } } } }
          ],
          "Season_Winter": [
            { "Weight": 1, "Data": { "Id": "Own_1", "AchievementId": "Story_Chapter_10",
                                     "Requirements": { "CompletedTaskId": { "String": "Win_1" } } } },
            { "Weight": 1, "Data": { "Id": "Own_2", "Requirements": { "CompletedTaskId": { "String": "Lost" } } } }
          ]
        }
        """;

    /// <summary>
    /// Initialisers run from top to bottom, so the current manager is remembered before a new one
    /// is made.
    /// </summary>
    readonly TaskDataManager? others = TaskDataManager.Inst;
    readonly TaskDataManager table = new();

    public TaskTableTests()
    {
        // The old manager is shut down before the new one starts, and Dispose goes the opposite
        // way. Otherwise later tests would look up their tasks in this table.
        others?.Deinit();
        table.Init();
    }

    public void Dispose()
    {
        table.Deinit();
        others?.Init();
    }

    [Fact]
    public void TasksAreLinkedToWhatMustBeDoneFirst()
    {
        table.AddData(Tracks, "v1");

        var first = TaskDataManager.GetTask("Win_1")!;
        // The followers come in the order of the file. Own_1 also requires Win_1 but is not among
        // them.
        Assert.Equal(["Win_2", "Lose_1"], first.NextTasks!.Select(task => task.Id));
        Assert.Same(first, TaskDataManager.GetTask("Win_2")!.PreviousTask);
        var achievement = TaskDataManager.GetTask("Own_1")!;
        Assert.Null(achievement.PreviousTask);
        // The achievement loses its requirement altogether, so it neither waits for Win_1 nor
        // points back to it.
        Assert.Empty(achievement.Requirements!);
        // A requirement that names an unknown task leaves the link empty and does not stop the
        // loading.
        Assert.Null(TaskDataManager.GetTask("Own_2")!.PreviousTask);
    }

    [Fact]
    public void TasksAreFoundByNameAndByNumber()
    {
        table.AddData(Tracks, "v1");

        Assert.Equal("Win_1", TaskDataManager.GetTaskFromContextId("Goals_Battle", 1)?.Id);
        // The number is compared with ContextId, not with the position: 0 finds the last task of
        // the track.
        Assert.Equal("Lose_1", TaskDataManager.GetTaskFromContextId("Goals_Battle", 0)?.Id);
        Assert.Equal("Win_2", TaskDataManager.GetTaskFromContextId("Goals_Battle", 5)?.Id);
        Assert.Null(TaskDataManager.GetTaskFromContextId("Goals_Battle", 9));
        Assert.Null(TaskDataManager.GetTask("Nothing"));
        // An unknown track leaves null in its place, so the results still line up with the names
        // asked for.
        Assert.Equal([3, null, 2], TaskDataManager.GetTasks(["Goals_Battle", "Goals_Heroes", "Season_Winter"])
            .Select(tasks => tasks?.Length));
    }

    [Fact]
    public void ABlankFileTakesNoTasksAway()
    {
        table.AddData(Tracks, "v1");
        Assert.Throws<FormatException>(() => table.AddData("\n", "v2"));
        // The hash must stay with the old tasks: had it become v2, the table would claim data that
        // it never took in.
        Assert.Equal("v1", table.DataHash);
        Assert.Equal(3, TaskDataManager.GetTasks("Goals_Battle")?.Length);
    }

    [Fact]
    public void AnIdMayOccurOnlyOnce()
    {
        // Before any data is loaded even the Try method throws, so an empty table is not mistaken
        // for a missing task.
        var error = Assert.Throws<InvalidOperationException>(() => TaskDataManager.TryGetTask("Win_1", out _));
        Assert.Equal("Task Manager has not been initialised yet!", error.Message);
        // The doubled id sits in another track, so ids must be unique across the whole table.
        Assert.Throws<ArgumentException>(() => table.AddData(Tracks.Replace("Own_2", "Win_1"), "v1"));
        // Loading works again after the failure, so the broken attempt left no ids behind that
        // would clash with these.
        table.AddData(Tracks, "v2");
        Assert.True(TaskDataManager.TryGetTask("Own_2", out _));
    }
}
