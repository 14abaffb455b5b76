using Ostrevan.Client.Tests;
using Ostrevan.Server;

[assembly: AssemblyFixture(typeof(ServerContentFixture))]

namespace Ostrevan.Client.Tests;

/// <summary>The game's own content, loaded once.</summary>
public sealed class ServerContentFixture
{
    public ServerContentFixture()
    {
        Content.LoadTables();
        Connections.Make();
    }

    public ServerContent Content { get; } = ServerContent.Find();
}
