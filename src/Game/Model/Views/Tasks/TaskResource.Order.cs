namespace Ostrevan;

// The orders in which lists of goals are shown.
public partial class TaskResource
{
    public static void SortTaskResourcesByAchievementId(List<TaskResource>? taskResources) =>
        throw new NotImplementedException();

    public static void SortTaskResourcesByTaskData(List<TaskResource>? taskResources) =>
        throw new NotImplementedException();
}
