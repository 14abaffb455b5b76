using System.Globalization;

namespace Ostrevan;

public static class TaskDataUtility
{
    /// <summary>The number at the end of a task's id: its place in its track.</summary>
    public static int GetTaskDataLinearProgressIndex(string taskDataId) =>
        int.TryParse(
            taskDataId.Split('_')[^1], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var index)
            ? index
            : throw new FormatException("Could not determine the task track progress index from this id " + taskDataId);

    public static bool IsNewTaskAlreadyComplete(this ResourceChange?[] newTaskStartChanges, int newTaskAmount) =>
        newTaskStartChanges.OfType<ChangeIntSet>().FirstOrDefault(set => set.ResourceType == "Count")?.Value
        >= newTaskAmount;

    public static bool IsTaskInList(List<TaskResource>? checkTasks, string taskId) =>
        checkTasks?.Exists(task => task.TaskId == taskId) == true;

    /// <summary>Goals of one context, with the steps of their tracks that are behind the player and those still to come. What is
    /// reached counts on these, too, also while a step before them waits to be collected.</summary>
    public static List<TaskResource> CompleteTracks(IEnumerable<TaskResource> goals, string context, Member member)
    {
        List<TaskResource> steps = [.. goals], coming = [];
        for (var i = 0; i < steps.Count; i++)
        {
            if (steps[i].GetTaskData() is not { } task) continue;
            if (task.PreviousTask is { } previous && !IsTaskInList(steps, previous.Id!))
                steps.Add(TaskResource.CreateCompletedTaskResource(previous, context)!);
            foreach (var next in task.NextTasks ?? [])
                if (!IsTaskInList(steps, next.Id!))
                {
                    coming.Add(TaskResource.CreateComingTaskResource(next, context, CountsOn(task, next) ? steps[i].Count : 0));
                    steps.Add(coming[^1]);
                }
        }
        var tally = new TaskTally(coming);
        Attainments.CountAll(tally, member);
        return steps.ConvertAll(step => tally.CountOf(step) is var count && count == step.Count ? step
            : TaskResource.CreateComingTaskResource(step.GetTaskData()!, context, count));
    }

    /// <summary>Whether a next step asks for more of the same deeds. Those that are done before it begins count for it.</summary>
    public static bool LeadsOn(this TaskData task) =>
        !Attainments.Covers(task) && task.NextTasks?.Exists(next => CountsOn(task, next)) == true;

    /// <summary>Whether both count the same, so that the next step begins where this one stands.</summary>
    static bool CountsOn(TaskData task, TaskData next) =>
        next.Type == task.Type && TaskData.CompareConditions(task.Conditions, next.Conditions) == 0;

    /// <summary>A copy whose lists can be changed; the fields in them are shared.</summary>
    public static TaskResource? CloneTaskResource(TaskResource? originalTaskResource)
    {
        if (originalTaskResource == null) return null;
        var original = originalTaskResource.Resource;
        var copy = new Resource(original.Hash)
        {
            ResourceId = original.ResourceId,
            ResourceFields = [.. original.ResourceFields],
            IntFields = [.. original.IntFields],
            IntArrayFields = [.. original.IntArrayFields],
            LongFields = [.. original.LongFields],
            LongArrayFields = [.. original.LongArrayFields],
            StringFields = [.. original.StringFields],
            StringArrayFields = [.. original.StringArrayFields],
        };
        return new TaskResource { Resource = copy };
    }
}
