namespace Ostrevan.Client;

/// <summary>The way to a service. Stand-ins answer over it as real ones do: a little later, and not at all well while it is down.</summary>
public sealed class ServiceLine
{
    public float Seconds { get; set; } = 0.2f;
    public bool IsDown { get; set; }

    /// <param name="onAnswered">Told whether the service could be reached.</param>
    public void Call(Action<bool> onAnswered) =>
        Engine.Current.Tasks.Start(MecUtility.WaitForSeconds(Seconds).Then(() => onAnswered(!IsDown)), TaskPhase.RealTime);
}
