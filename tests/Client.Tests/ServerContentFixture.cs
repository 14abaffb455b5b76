using Ostrevan.Client.Tests;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Server;

[assembly: AssemblyFixture(typeof(ServerContentFixture))]

namespace Ostrevan.Client.Tests;

/// <summary>The game's own content, loaded once, and the time at which all tests begin.</summary>
public sealed class ServerContentFixture : IDisposable
{
    /// <summary>A Wednesday, far from where a day, a week or a season ends.</summary>
    static readonly DateTimeOffset start = new(2027, 1, 13, 12, 0, 0, TimeSpan.Zero);

    readonly LaterClock clock = new(start);

    public ServerContentFixture()
    {
        Content.LoadTables();
        Connections.Make();
    }

    public ServerContent Content { get; } = ServerContent.Find();

    public void Dispose() => clock.Dispose();
}
