namespace Ostrevan;

public partial class TaskData
{
    public static void SortTasksByTaskData(List<TaskData>? tasks) => tasks?.StableSort(CompareTasks);

    /// <summary>Not a strict order: of three tasks each may come before the next. List.Sort fails on that,
    /// StableSort does not.</summary>
    public static int CompareTasks(TaskData a, TaskData b)
    {
        var order = Compare(a.Type, b.Type);
        if (order == 0)
            order = CompareConditions(a.Conditions, b.Conditions);
        if (order == 0)
            order = a.Amount.CompareTo(b.Amount);
        return order != 0 ? order : Compare(a.Id, b.Id);
    }

    public static int CompareConditions(Dictionary<string, ConditionPair>? x, Dictionary<string, ConditionPair>? y)
    {
        if (x.IsEmptyOrNull() || y.IsEmptyOrNull())
            return (x?.Count ?? 0).CompareTo(y?.Count ?? 0);
        foreach (var (key, condition) in x)
        {
            if (y.TryGetValue(key, out var other) && Compare(condition, other) is not 0 and var valueOrder)
                return valueOrder;
        }
        var keyOrder = Compare(
            x.Keys.FirstOrDefault(key => !y.ContainsKey(key)), y.Keys.FirstOrDefault(key => !x.ContainsKey(key)));
        return keyOrder != 0 ? keyOrder : x.Count.CompareTo(y.Count);
    }

    public static void SortTasksByAchievementId(List<TaskData>? tasks) => tasks?.StableSort(CompareAchievementTasks);

    /// <summary>Tasks without an achievement come last.</summary>
    public static int CompareAchievementTasks(TaskData a, TaskData b)
    {
        var order = a.AchievementOrder.CompareTo(b.AchievementOrder);
        if (order == 0)
            order = Compare(a.Type, b.Type);
        if (order == 0)
            order = Compare(a.Id, b.Id);
        return order != 0 ? order : b.Amount.CompareTo(a.Amount);
    }

    int AchievementOrder => IsPlatformAchievement ? (int)AchievementId : int.MaxValue;

    /// <summary>The longer of two lists of numbers comes first.</summary>
    static int Compare(ConditionPair a, ConditionPair b)
    {
        var order = Compare(a.String, b.String);
        if (order == 0)
            order = a.Int.CompareTo(b.Int);
        if (order != 0 || a.IntArray == null || b.IntArray == null)
            return order;
        order = b.IntArray.Length.CompareTo(a.IntArray.Length);
        return order != 0 ? order : a.IntArray.AsSpan().SequenceCompareTo(b.IntArray);
    }

    static int Compare(string? a, string? b) => string.Compare(a ?? "", b ?? "", StringComparison.CurrentCulture);
}
