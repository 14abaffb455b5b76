namespace Ostrevan.Client.Tests.Server;

sealed class LaterClock(TimeSpan lead) : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + lead;
}
