namespace Ostrevan;

/// <summary>Counts on tasks what was done or reached. The tasks themselves stay as they are.</summary>
public class TaskTally(IEnumerable<TaskResource> tasks)
{
    readonly Dictionary<TaskResource, int> counts = [];

    /// <summary>Of the tasks that something was counted on.</summary>
    protected IReadOnlyDictionary<TaskResource, int> Counts => counts;

    /// <param name="tests">One for each of its conditions: whether what a task asks for is so.</param>
    public void Add(Counted what, int amount, params Predicate<TaskData.ConditionPair>[] tests) =>
        Count(what, tests, count => count + amount);

    /// <summary>For what is reached, not done.</summary>
    public void Reach(Counted what, int value, params Predicate<TaskData.ConditionPair>[] tests) =>
        Count(what, tests, count => Math.Max(count, value));

    public int CountOf(TaskResource task) => counts.GetValueOrDefault(task, task.Count);

    void Count(Counted what, Predicate<TaskData.ConditionPair>[] tests, Func<int, int> next)
    {
        what.Check(tests);
        foreach (var task in tasks)
        {
            if (!task.InProgress || task.Collected || task.GetTaskData() is not { } data || !what.Fulfils(data, tests)) continue;
            var leadsOn = data.LeadsOn();
            if (task.Completed && !leadsOn) continue;
            var count = next(CountOf(task));
            counts[task] = leadsOn ? count : Math.Min(data.Amount, count);
        }
    }
}
