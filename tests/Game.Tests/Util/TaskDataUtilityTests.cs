using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Util;

public class TaskDataUtilityTests
{
    [Theory]
    [InlineData("season_tasks_12", 12)]
    [InlineData("7", 7)]
    public void TheEndOfAnIdIsItsPlace(string id, int expected) =>
        Assert.Equal(expected, TaskDataUtility.GetTaskDataLinearProgressIndex(id));

    [Fact]
    public void AnIdWithoutPlaceIsNamedInTheError()
    {
        var error = Assert.Throws<FormatException>(() => TaskDataUtility.GetTaskDataLinearProgressIndex("track_a"));
        Assert.EndsWith("track_a", error.Message);
    }

    [Fact]
    public void TheFirstStartingCountDecidesWhetherATaskIsComplete()
    {
        ResourceChange?[] changes =
            [null, new ChangeIntSet("Level", 9), new ChangeIntSet("Count", 3), new ChangeIntSet("Count", 9)];
        Assert.True(changes.IsNewTaskAlreadyComplete(3));
        Assert.False(changes.IsNewTaskAlreadyComplete(4));
        Assert.False(changes[..2].IsNewTaskAlreadyComplete(0));
    }

    [Fact]
    public void ACopyHasListsOfItsOwn()
    {
        var task = (TaskResource)new TestResource("Task", 5) { { "TaskId", "a_1" }, { "Count", 2 } }.View;
        var copy = TaskDataUtility.CloneTaskResource(task)!;
        copy.IntFields.Clear();
        Assert.Equal((5, "a_1", 0, 2), (copy.ResourceId, copy.TaskId, copy.Count, task.Count));
        Assert.True(TaskDataUtility.IsTaskInList([copy], "a_1"));
        Assert.False(TaskDataUtility.IsTaskInList(null, "a_1"));
    }
}
