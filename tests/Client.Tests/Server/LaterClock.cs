namespace Ostrevan.Client.Tests.Server;

/// <summary>The system's clock, ahead of its time for as long as it is used.</summary>
sealed class LaterClock : TimeProvider, IDisposable
{
    public LaterClock(TimeSpan lead)
    {
        Lead = lead;
        Utc.Clock = this;
    }

    public TimeSpan Lead { get; set; }

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Lead;
    public void Dispose() => Utc.Clock = System;
}
