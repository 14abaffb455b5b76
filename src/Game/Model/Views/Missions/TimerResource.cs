namespace Ostrevan;

/// <summary>A span of time that its parent waits for.</summary>
public class TimerResource : WrappedResource
{
    public long StartDate => GetLong(NameHash.StartDate);
    public long EndDate => GetLong(NameHash.EndDate);
    public long Duration => EndDate - StartDate;

    public bool IsFinished(long date) => date >= EndDate;

    /// <summary>In seconds; never more than the whole, also by a clock that is behind.</summary>
    internal long GetRemaining(long date) => Math.Min(Duration, EndDate - date);

    /// <returns>The price of ending the wait now; none when it is over.</returns>
    internal ChangeIntRemove? GetSkipCost(long date) =>
        GameVariables.Inst.GetResourceChangeCostToCompleteMission(GetRemaining(date));

    public override void OnAdd(WrappedResource? parentResource) => Member!.Timers.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.Timers.Remove(this);
}
