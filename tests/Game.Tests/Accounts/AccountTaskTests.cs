/*
 * Checks how a member's goals are read from two sources: bits in the CompletedTaskContext fields
 * and Task records on the account. The goal data comes through the static TaskDataManager.Inst, so
 * the constructor takes down the manager found there before it brings up the nested one, and
 * Dispose goes back in reverse order. Because that state is shared, the class sits in a
 * collection, whose tests xUnit does not run in parallel with each other.
 */
using System.Diagnostics.CodeAnalysis;

namespace Ostrevan.Game.Tests.Accounts;

[Collection(GameServicesCollection.Name)]
public sealed class AccountTaskTests : IDisposable
{
    /// <summary>
    /// Captured before tasks.Init() runs, so it holds the earlier manager, or null if there was
    /// none.
    /// </summary>
    readonly TaskDataManager? others = TaskDataManager.Inst;
    readonly Tasks tasks = new();

    public AccountTaskTests()
    {
        others?.Deinit();
        tasks.Init();
    }

    public void Dispose()
    {
        tasks.Deinit();
        others?.Init();
    }

    static TestResource Task(int id, string context, string taskId, int progress) => new("Task", id)
    {
        { "Context", context }, { "TaskId", taskId }, { "ProgressFlags", progress },
    };

    [Theory]
    [InlineData("Goals_Battle_Win", true, true)]
    [InlineData("Goals_Battle_Lose", true, false)]
    [InlineData("Goals_Battle_Draw", false, false)]
    public void CompletedGoalsAreKeptAsFlags(string taskId, bool isCompleted, bool isCollected)
    {
        // Bit 3 is the ContextId of Goals_Battle_Win, which makes that goal completed and
        // collected. Goals_Battle_Lose has a record flagged complete, which counts as completed
        // but not yet collected.
        Member member = new TestAccount
        {
            { "CompletedTaskContext_Goals_Battle0", 1 << 3 },
            Task(1, "Goals_Battle", "Goals_Battle_Lose", TaskResource.ProgressFlag_Complete),
        };
        Assert.Equal((isCompleted, isCollected), (
            member.HasCompletedTaskId(taskId, "Goals_Battle"), member.HasCollectedTaskId(taskId)));
    }

    [Fact]
    public void AGoalIsAnAchievementOnce()
    {
        // Bit 7 matches no goal, Goals_Battle_Draw has AchievementId -1 and "Unknown" has no data,
        // so two achievements remain. The one known just from its bit has no record, hence
        // ResourceId -1, and takes its count from Amount.
        Member member = new TestAccount
        {
            { "CompletedTaskContext_Goals_Battle0", 1 << 3 | 1 << 7 },
            Task(1, "Goals_Battle", "Goals_Battle_Lose", TaskResource.ProgressFlag_InProgress),
            Task(2, "Goals_Battle", "Goals_Battle_Draw", TaskResource.ProgressFlag_InProgress),
            Task(3, "DailyBounties", "Unknown", TaskResource.ProgressFlag_InProgress),
        };
        var achievements = member.GetAchievementResources();
        Assert.Equal(["Goals_Battle_Win", "Goals_Battle_Lose"], achievements.Select(task => task.TaskId));
        Assert.Equal((-1, 10, true, true), (
            achievements[0].ResourceId, achievements[0].Count, achievements[0].Completed, achievements[0].Collected));
        member.GetAchievementStats(out var completed, out var total);
        Assert.Equal((1, 2), (completed, total));
    }

    /// <summary>Goals of one context; the last one is no achievement.</summary>
    sealed class Tasks : TaskDataManager
    {
        readonly TaskData[] goals =
        [
            new() { Id = "Goals_Battle_Win", ContextId = 3, Amount = 10, AchievementId = (AchievementID)1 },
            new() { Id = "Goals_Battle_Lose", ContextId = 4, AchievementId = (AchievementID)2 },
            new() { Id = "Goals_Battle_Draw", ContextId = 5, AchievementId = (AchievementID)(-1) },
        ];

        public override TaskData? GetTaskData(string id) => Array.Find(goals, goal => goal.Id == id);

        public override bool TryGetTaskData(string id, [NotNullWhen(true)] out TaskData? task) =>
            (task = GetTaskData(id)) != null;

        /// <summary>
        /// Ignores the context, so a ContextId must be unique across the whole list.
        /// </summary>
        public override TaskData? GetTaskDataFromContextId(string context, int contextId) =>
            Array.Find(goals, goal => goal.ContextId == contextId);
    }
}
