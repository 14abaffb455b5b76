namespace Ostrevan;

public partial class TaskData
{
    public static void SortTasksByTaskData(List<TaskData>? tasks) => throw new NotImplementedException();

    public static int CompareTasks(TaskData a, TaskData b) => throw new NotImplementedException();

    public static int CompareConditions(
        Dictionary<string, ConditionPair>? x, Dictionary<string, ConditionPair>? y) =>
        throw new NotImplementedException();

    public static void SortTasksByAchievementId(List<TaskData>? tasks) => throw new NotImplementedException();

    public static int CompareAchievementTasks(TaskData a, TaskData b) => throw new NotImplementedException();
}
