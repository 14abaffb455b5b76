namespace Ostrevan;

/// <summary>Counts on tasks what was done or reached. The tasks themselves stay as they are.</summary>
public class TaskTally(IEnumerable<TaskResource> tasks)
{
    readonly Dictionary<TaskResource, int> counts = [];

    /// <summary>Of the tasks that something was counted on.</summary>
    protected IReadOnlyDictionary<TaskResource, int> Counts => counts;

    /// <summary>Tests one condition of a task; a condition that nobody tests does not hold.</summary>
    public readonly record struct Fact(string Condition, Predicate<TaskData.ConditionPair> Holds);

    public void Add(string type, int amount, params Fact[] facts) => Count(type, facts, count => count + amount);

    /// <summary>For what is reached, not done.</summary>
    public void Reach(string type, int value, params Fact[] facts) => Count(type, facts, count => Math.Max(count, value));

    public int CountOf(TaskResource task) => counts.GetValueOrDefault(task, task.Count);

    void Count(string type, Fact[] facts, Func<int, int> next)
    {
        foreach (var task in tasks)
        {
            if (!task.InProgress || task.Collected || task.GetTaskData() is not { } data || data.Type != type) continue;
            var leadsOn = data.LeadsOn();
            if (task.Completed && !leadsOn) continue;
            if (data.Conditions?.All(condition =>
                Array.Exists(facts, fact => fact.Condition == condition.Key && fact.Holds(condition.Value))) == false) continue;
            var count = next(CountOf(task));
            counts[task] = leadsOn ? count : Math.Min(data.Amount, count);
        }
    }
}
