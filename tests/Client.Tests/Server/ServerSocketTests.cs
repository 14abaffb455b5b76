using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Ostrevan.Server.Net;

namespace Ostrevan.Client.Tests.Server;

public sealed class ServerSocketTests : IDisposable
{
    const string Password = "tallow";

    readonly string file = Path.GetTempFileName();

    public void Dispose() => File.Delete(file);

    [Fact]
    public async Task WhoeverHasACertificateServesInSecret()
    {
        using var key = ECDsa.Create();
        using var certificate = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UnixEpoch, DateTimeOffset.MaxValue);
        await File.WriteAllBytesAsync(file, certificate.Export(X509ContentType.Pfx, Password), TestContext.Current.CancellationToken);
        await using var server = await ServerSocket.StartAsync(certificatePath: file, certificatePassword: Password);
        Assert.True(server.IsSecure);

        using var client = new ClientWebSocket();
        client.Options.RemoteCertificateValidationCallback = (_, shown, _, _) => shown?.GetCertHashString() == certificate.Thumbprint;
        await client.ConnectAsync(new Uri(server.Url), TestContext.Current.CancellationToken);
        Assert.StartsWith("wss://", server.Url);
        Assert.Equal(WebSocketState.Open, client.State);
    }
}
