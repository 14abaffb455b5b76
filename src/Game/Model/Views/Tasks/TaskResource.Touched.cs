namespace Ostrevan;

// The tasks that a change set has touched.
public partial class TaskResource
{
    /// <summary>Finds them only in a change set that has been applied.</summary>
    public static long[] GetTaskResourceIdsFromChangeSet(ChangeSet? changeSet) => throw new NotImplementedException();

    public static void GetTaskResourceIdsFromChangeNavigate(
        ChangeNavigate? checkChangeNavigate, ref List<long> taskIds) =>
        throw new NotImplementedException();
}
