namespace Ostrevan;

/// <summary>A task that the player has in some context: a goal, a bounty, a step of an event.</summary>
public partial class TaskResource : WrappedResource
{
    public const int ProgressFlag_InProgress = 2;
    public const int ProgressFlag_Complete = 4;
    public const int ProgressFlag_Collected = 8;

    /// <summary>The bit of the first boolean condition.</summary>
    public const int ProgressFlag_ProgressBoolStart = 4;

    public const int ProgressFlag_MaxBooleanValues = 27;

    public string TaskId => GetString(NameHash.TaskId);
    public string Context => GetString(NameHash.Context);
    public int Count => GetInt(NameHash.Count);
    public bool InProgress => GetBoolCondition(ProgressFlag_InProgress);
    public bool Completed => GetBoolCondition(ProgressFlag_Complete);
    public bool Collected => GetBoolCondition(ProgressFlag_Collected);
    public bool IsReadyToCollect => Completed && !Collected;
    public bool RequiresOnStartProcessing => !InProgress && Completed;

    public static int GetProgressFlagBoolIndex(int boolIndex) => 1 << (boolIndex + ProgressFlag_ProgressBoolStart);

    /// <param name="flag">The flag's value, not its index.</param>
    public bool GetBoolCondition(int flag) => (GetInt(NameHash.ProgressFlags) & flag) != 0;

    public TaskData? GetTaskData() => TaskDataManager.TryGetTask(TaskId, out var taskData) ? taskData : null;
    public bool IsPlatformAchievement() => GetTaskData()?.IsPlatformAchievement == true;
    public void UpdateAchievement() => GetTaskData()?.UpdateAchievement(this);

    public override string ToString() => $"{TaskId}:{Context} - {Count}";
    public override string GetMinimalDescription() => GetTaskData()?.Id ?? "";

    /// <summary>A task outside the account that is completed and collected.</summary>
    public static TaskResource? CreateCompletedTaskResource(TaskData? taskData, string context)
    {
        if (taskData == null)
            return null;
        var task = CreateNewTaskResource();
        task.CreateStringField(NameHash.TaskId, taskData.Id);
        task.CreateStringField(NameHash.Context, context);
        task.CreateIntField(NameHash.Count, taskData.Amount);
        task.CreateIntField(
            NameHash.ProgressFlags, ProgressFlag_InProgress | ProgressFlag_Complete | ProgressFlag_Collected);
        return task;
    }

    /// <summary>An empty task outside the account.</summary>
    public static TaskResource CreateNewTaskResource() =>
        new() { Resource = new Resource(NameHash.Task) { ResourceId = -1 } };

    public override void OnAdd(WrappedResource? parentResource)
    {
        if (!Member!.ActiveGoals.TryGetValue(Context, out var tasks))
            Member.ActiveGoals[Context] = tasks = [];
        tasks.Add(this);
    }

    public override void OnRemove(WrappedResource? parentResource) =>
        Member!.ActiveGoals.GetValueOrDefault(Context)?.Remove(this);
}
