using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Tells clients by one document where they find a server.</summary>
sealed class ServerList : IDisposable
{
    readonly HttpListener web = new();

    public ServerList(string document)
    {
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            Address = $"http://{probe.LocalEndpoint}/servers.json";
        }
        web.Prefixes.Add(Address.Replace("servers.json", "", StringComparison.Ordinal));
        web.Start();
        _ = AnswerAsync(Encoding.UTF8.GetBytes(document));
    }

    public string Address { get; }

    async Task AnswerAsync(byte[] document)
    {
        while (web.IsListening) (await web.GetContextAsync()).Response.Close(document, willBlock: false);
    }

    public void Dispose() => web.Close();
}
