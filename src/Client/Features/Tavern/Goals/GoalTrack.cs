namespace Ostrevan.Client;

/// <summary>Goals that follow each other.</summary>
public sealed record GoalTrack(IReadOnlyList<TaskResource> Steps)
{
    public int Reached => Steps.Count(step => step.IsReached);

    /// <summary>What the player strives for now; at the end of the track, what was reached last.</summary>
    public TaskResource Current => Steps.FirstOrDefault(step => !step.IsReached) ?? Steps[^1];

    /// <param name="goals">In any order, with the steps that are behind the player and those still to come.</param>
    public static GoalTrack[] Find(IEnumerable<TaskResource> goals) =>
    [
        .. goals.Where(goal => goal.GetTaskData() != null).DistinctBy(goal => goal.TaskId)
            .GroupBy(goal => goal.TaskId[..goal.TaskId.LastIndexOf('_')]).Select(track => new GoalTrack([
                .. track.OrderBy(goal => TaskDataUtility.GetTaskDataLinearProgressIndex(goal.TaskId))])),
    ];
}
