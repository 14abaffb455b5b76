namespace Ostrevan;

// The tasks that a change set has touched.
public partial class TaskResource
{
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
