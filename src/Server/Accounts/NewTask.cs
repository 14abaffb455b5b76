namespace Ostrevan.Server.Accounts;

/// <summary>A task that a player begins with.</summary>
static class NewTask
{
    /// <param name="id">Of the record, by which others find it; 0 for the next free one.</param>
    public static ChangeObjectAdd Begin(long id, string taskId, string context) =>
        Begin(id, taskId, context, 0, TaskResource.ProgressFlag_InProgress);

    /// <param name="count">What is true already. It may be enough.</param>
    public static ChangeObjectAdd Begin(long id, TaskData task, string context, int count) => Begin(
        id, task.Id!, context, task.LeadsOn() ? count : Math.Min(count, task.Amount),
        TaskResource.ProgressFlag_InProgress | (count >= task.Amount ? TaskResource.ProgressFlag_Complete : 0));

    /// <summary>What a task goes on from that asks for more of the same.</summary>
    public static int FindCount(TaskData task, TaskResource before) => before.GetTaskData() is { } done && task.Type == done.Type
        && JsonUtility.SerializeObject(task.Conditions) == JsonUtility.SerializeObject(done.Conditions) ? before.Count : 0;

    static ChangeObjectAdd Begin(long id, string taskId, string context, int count, int flags) => new("Task",
    [
        new ChangeStringSet("TaskId", taskId),
        new ChangeStringSet("Context", context),
        new ChangeIntSet("Count", count),
        new ChangeIntSet("ProgressFlags", flags),
    ]) { ResourceId = id };
}
