namespace Ostrevan;

/// <summary>The task ids that a context has been given.</summary>
public class TaskIdGroupResource : WrappedResource
{
    public string Context => GetString(NameHash.Context);
    public int Count => GetInt(NameHash.Count);

    /// <param name="index">0 to 3.</param>
    public string GetTaskId(int index) => GetString($"TaskId{index}");

    public override void OnAdd(WrappedResource? parentResource) => Member!.TaskIdGroups[Context] = this;

    public override void OnRemove(WrappedResource? parentResource)
    {
        if (Member!.TaskIdGroups.GetValueOrDefault(Context) == this)
            Member.TaskIdGroups.Remove(Context);
    }
}
