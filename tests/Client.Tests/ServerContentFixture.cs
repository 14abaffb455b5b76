using System.Globalization;
using Ostrevan.Client.Tests;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Server;

[assembly: AssemblyFixture(typeof(ServerContentFixture))]

namespace Ostrevan.Client.Tests;

/// <summary>The game's own content, loaded once, and the time at which all tests begin.</summary>
public sealed class ServerContentFixture : IDisposable
{
    /// <summary>A Wednesday, far from where a day, a week or a season ends. TESTS_START names another time to try.</summary>
    static readonly DateTimeOffset start = DateTimeOffset.Parse(
        Environment.GetEnvironmentVariable("TESTS_START") ?? "2027-01-13T12:00Z", CultureInfo.InvariantCulture);

    readonly LaterClock clock = new(start);

    public ServerContentFixture()
    {
        Content.LoadTables();
        Connections.Make();
    }

    public ServerContent Content { get; } = ServerContent.Find();

    public void Dispose() => clock.Dispose();
}
