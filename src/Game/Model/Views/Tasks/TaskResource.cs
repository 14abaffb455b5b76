namespace Ostrevan;

/// <summary>A task that the player has in some context: a goal, a bounty, a step of an event.</summary>
public class TaskResource : WrappedResource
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

    /// <summary>Also while a step before it waits to be collected.</summary>
    public bool IsReached => Completed || Count >= GetTaskData()?.Amount;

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
    public static TaskResource? CreateCompletedTaskResource(TaskData? taskData, string context) => taskData == null ? null
        : Create(taskData, context, taskData.Amount, ProgressFlag_InProgress | ProgressFlag_Complete | ProgressFlag_Collected);

    /// <summary>A task outside the account that is still to come.</summary>
    public static TaskResource CreateComingTaskResource(TaskData taskData, string context, int count = 0) =>
        Create(taskData, context, count, ProgressFlag_InProgress);

    static TaskResource Create(TaskData taskData, string context, int count, int flags)
    {
        var task = CreateNewTaskResource();
        task.CreateStringField(NameHash.TaskId, taskData.Id);
        task.CreateStringField(NameHash.Context, context);
        task.CreateIntField(NameHash.Count, count);
        task.CreateIntField(NameHash.ProgressFlags, flags);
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

    // The orders in which lists of goals are shown.

    public static void SortTaskResourcesByAchievementId(List<TaskResource>? taskResources) =>
        taskResources?.StableSort((a, b) => CompareRecords(a, b, TaskData.CompareAchievementTasks));

    /// <summary>What can be collected comes first, what was collected last.</summary>
    public static void SortTaskResourcesByTaskData(List<TaskResource>? taskResources) =>
        taskResources?.StableSort((a, b) =>
        {
            var order = b.IsReadyToCollect.CompareTo(a.IsReadyToCollect);
            if (order == 0)
                order = a.Collected.CompareTo(b.Collected);
            return order != 0 ? order : CompareRecords(a, b, TaskData.CompareTasks);
        });

    /// <summary>Tasks that the game data no longer knows come first.</summary>
    static int CompareRecords(TaskResource a, TaskResource b, Comparison<TaskData> compare)
    {
        var dataOfA = a.GetTaskData();
        var dataOfB = b.GetTaskData();
        var order = dataOfA != null && dataOfB != null
            ? compare(dataOfA, dataOfB)
            : (dataOfA != null).CompareTo(dataOfB != null);
        if (order == 0)
            order = string.Compare(a.Context, b.Context, StringComparison.CurrentCulture);
        if (order == 0)
            order = string.Compare(a.TaskId, b.TaskId, StringComparison.CurrentCulture);
        return order != 0 ? order : a.Count.CompareTo(b.Count);
    }

    // The tasks that a change set has touched.

    /// <summary>Finds them only in a change set that has been applied: a path learns then what it led to.</summary>
    public static long[] GetTaskResourceIdsFromChangeSet(ChangeSet? changeSet)
    {
        List<long> taskIds = [];
        AddTaskIds(changeSet?.Changes, taskIds);
        return [.. taskIds];
    }

    static void AddTaskIds(IEnumerable<ResourceChange>? changes, List<long> taskIds)
    {
        foreach (var navigation in changes?.OfType<ChangeNavigate>() ?? [])
        {
            foreach (var step in navigation.Path)
                if (step.Hash == NameHash.Task && !taskIds.Contains(step.Id))
                    taskIds.Add(step.Id);
            AddTaskIds(navigation.Then, taskIds);
        }
    }
}
