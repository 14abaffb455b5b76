namespace Ostrevan.Client.Tests.Monkey;

/// <summary>Goes on with the frames of the game, however fast the machine plays them.</summary>
sealed class FrameClock : TimeProvider, IDisposable
{
    readonly TimeProvider before = Utc.Clock;
    readonly DateTimeOffset start;
    TimeSpan passed;

    public FrameClock(DateTimeOffset start)
    {
        this.start = start;
        Utc.Clock = this;
    }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public void Advance(double seconds) => passed += TimeSpan.FromSeconds(seconds);
    public override DateTimeOffset GetUtcNow() => start + passed;
    public override long GetTimestamp() => passed.Ticks;
    public void Dispose() => Utc.Clock = before;
}
