namespace Ostrevan.Client.Tests.Server;

/// <summary>Runs ahead of the clock that was there before, for as long as it is used.</summary>
sealed class LaterClock : TimeProvider, IDisposable
{
    readonly TimeProvider before = Utc.Clock;

    public LaterClock(TimeSpan lead)
    {
        Lead = lead;
        Utc.Clock = this;
    }

    /// <summary>Begins at a certain time.</summary>
    public LaterClock(DateTimeOffset start) : this(start - Utc.Clock.GetUtcNow())
    {
    }

    public TimeSpan Lead { get; set; }

    public override DateTimeOffset GetUtcNow() => before.GetUtcNow() + Lead;
    public void Dispose() => Utc.Clock = before;
}
