namespace Ostrevan;

// The orders in which lists of goals are shown.
public partial class TaskResource
{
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
        var (dataOfA, dataOfB) = (a.GetTaskData(), b.GetTaskData());
        var order = dataOfA != null && dataOfB != null
            ? compare(dataOfA, dataOfB)
            : (dataOfA != null).CompareTo(dataOfB != null);
        if (order == 0)
            order = string.Compare(a.Context, b.Context, StringComparison.CurrentCulture);
        if (order == 0)
            order = string.Compare(a.TaskId, b.TaskId, StringComparison.CurrentCulture);
        return order != 0 ? order : a.Count.CompareTo(b.Count);
    }
}
