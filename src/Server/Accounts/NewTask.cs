namespace Ostrevan.Server.Accounts;

/// <summary>A task that a player begins with.</summary>
static class NewTask
{
    /// <param name="id">Of the record, by which others find it.</param>
    public static ChangeObjectAdd Begin(long id, string taskId, string context) => new("Task",
    [
        new ChangeStringSet("TaskId", taskId),
        new ChangeStringSet("Context", context),
        new ChangeIntSet("Count", 0),
        new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress),
    ]) { ResourceId = id };
}
