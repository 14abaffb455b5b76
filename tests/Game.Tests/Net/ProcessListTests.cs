using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Ostrevan.Game.Tests.Net;

public sealed class ProcessListTests : IDisposable
{
    const string Releases = """
        {"releases":[
            {"Version":"1.0","Urls":["ws://127.0.0.1:10"],"UpdateStatus":"001"},
            {"Version":"1.1","Urls":["ws://127.0.0.1:11"],"UpdateStatus":"0"},
            {"Version":"1.2","Urls":["ws://127.0.0.1:12"],"UpdateStatus":"002"},
            {"Version":"1.3","Urls":[],"UpdateStatus":""}]}
        """;
    const string Announcements =
        """{"Statuses":[{"Type":0,"Url":null,"Description":{"en":"a"}},{"Type":2,"Description":{"en":"b"}}],"Date":5}""";

    readonly HttpListener web = new();
    readonly string address;

    public ProcessListTests()
    {
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
        }
        web.Prefixes.Add(address);
        web.Start();
    }

    public void Dispose() => web.Close();

    [Theory]
    [InlineData("0.9", ReltorClient.State.UPDATE_REQUIRED, "", false)]
    [InlineData("1.0", ReltorClient.State.CONNECT, "ws://127.0.0.1:10", true)]
    [InlineData("1.15", ReltorClient.State.CONNECT, "ws://127.0.0.1:11", false)]
    [InlineData("1.2", ReltorClient.State.UPDATE_REQUIRED, "", false)]
    [InlineData("1.25", ReltorClient.State.CONNECT, "ws://127.0.0.1:11", false)]
    [InlineData("1.3", ReltorClient.State.ERROR, "", false)]
    public void TheNewestReleaseThatIsNotNewerThanTheClientIsUsed(
    string version, ReltorClient.State state, string server, bool hasUpdate)
    {
        using var client = Ask(version, Releases);
        Assert.Equal((state, server, hasUpdate), (client.GetState(), client.Url, client.UpdateAvailable));
        Assert.Equal(["b", "a"], client.ServerStatus!.Statuses.Select(status => status.Description["en"]));
    }

    [Theory]
    [InlineData("")]
    [InlineData("<html>")]
    [InlineData("""{"Releases":null}""")]
    public void AListThatIsNoneIsAConnectionError(string document)
    {
        using var client = Ask("1.0", document);
        Assert.Equal((ReltorClient.State.ERROR, true), (client.GetState(), client.ForceReset));
    }

    Asking Ask(string version, string releases)
    {
        var client = new Asking(address + "list.json", version);
        for (var i = 0; i < 2; i++)
        {
            var request = web.GetContext();
            var isStatus = request.Request.Url!.AbsolutePath == "/list-status.json";
            request.Response.Close(Encoding.UTF8.GetBytes(isStatus ? Announcements : releases), willBlock: true);
        }
        Assert.True(SpinWait.SpinUntil(() =>
        {
            client.Update();
            return client.GetState() != ReltorClient.State.PROCESS_LIST_DOWNLOAD && client.ServerStatus != null;
        }, TimeSpan.FromMinutes(1)));
        return client;
    }

    /// <summary>Its connections stay on their way.</summary>
    sealed class Asking(string url, string version) : ReltorClient(url, version, "PC", socketFactory: new Distance())
    {
        sealed class Distance : IClientSocketFactory
        {
            public IClientSocket CreateSocket() => new FakeSocket(refuses: true);
        }
    }
}
