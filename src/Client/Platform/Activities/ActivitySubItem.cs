namespace Ostrevan.Client;

/// <summary>A step of an activity.</summary>
/// <param name="subActivityId">What platforms call it. The last number in it is that of the step.</param>
/// <param name="displayName">The key of a text.</param>
public sealed class ActivitySubItem(string subActivityId, string displayName)
{
    public string SubActivityId { get; } = subActivityId;
    public string SubActivityDisplayName { get; } = displayName;
    public ActivityItem.State State { get; set; }
}
