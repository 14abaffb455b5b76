namespace Ostrevan;

/// <summary>A span of time that its parent waits for.</summary>
public class TimerResource : WrappedResource
{
    public long StartDate => GetLong(NameHash.StartDate);
    public long EndDate => GetLong(NameHash.EndDate);
    public long Duration => EndDate - StartDate;

    public bool IsFinished(long date) => date >= EndDate;

    /// <returns>The price of ending the wait now; none when it is over.</returns>
    internal ChangeIntRemove? GetSkipCost(long date) =>
        GameVariables.Inst.GetResourceChangeCostToCompleteMission(EndDate - date);

    public override void OnAdd(WrappedResource? parentResource) => Member!.Timers.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.Timers.Remove(this);
}
