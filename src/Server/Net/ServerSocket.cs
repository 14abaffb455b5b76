using System.Collections.Concurrent;
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Ostrevan.Server.Net;

/// <summary>Waits for connections on this machine only.</summary>
public sealed class ServerSocket : IAsyncDisposable
{
    readonly ConcurrentQueue<ServerClientSocket> pending = [];
    readonly WebApplication application;

    ServerSocket(int port, string certificatePath, string certificatePassword)
    {
        (CertificatePath, CertificatePassword) = (certificatePath, certificatePassword);
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.Services.AddSingleton<IHostLifetime, OwnersLifetime>();
        builder.WebHost.ConfigureKestrel(options => options.Listen(IPAddress.Loopback, port, listener =>
        {
            if (IsSecure) listener.UseHttps(CertificatePath, CertificatePassword);
        }));
        application = builder.Build();
        application.UseWebSockets();
        application.Run(AcceptAsync);
    }

    public string Url { get; private set; } = "";

    /// <summary>Whether it serves over TLS.</summary>
    public bool IsSecure => CertificatePath != "";

    string CertificatePath { get; }
    string CertificatePassword { get; }

    /// <summary>Set when a player has come or sent something.</summary>
    public AutoResetEvent News { get; } = new(false);

    /// <summary>When somebody last learned the address, in the milliseconds of the system's own clock.</summary>
    public long LastVisit { get; private set; } = Environment.TickCount64;

    /// <summary>Whether somebody with other rules waits for this server's end.</summary>
    public bool IsInTheWay { get; private set; }

    string identity = "";

    /// <param name="port">0 for any that is free.</param>
    /// <param name="certificatePath">A file with certificate and key, for whoever serves others. Without one nothing is secret.</param>
    public static async Task<ServerSocket> StartAsync(int port = 0, string certificatePath = "", string certificatePassword = "")
    {
        var server = new ServerSocket(port, certificatePath, certificatePassword);
        await server.application.StartAsync().ConfigureAwait(false);
        server.Url = server.application.Urls.First().Replace("http", "ws", StringComparison.Ordinal);
        return server;
    }

    /// <param name="name">Who asks without a WebSocket wants to know what serves here.</param>
    public void Open(string name) => (identity, LastVisit) = (name, Environment.TickCount64);

    /// <summary>The next connection that nobody has taken yet, or none.</summary>
    public ServerClientSocket? Accept() => pending.TryDequeue(out var socket) ? socket : null;

    public async ValueTask DisposeAsync()
    {
        while (Accept() is { } socket) socket.Dispose();
        await application.DisposeAsync().ConfigureAwait(false);
    }

    async Task AcceptAsync(HttpContext context)
    {
        // A page in a browser names its origin, and has no business here.
        if (context.Request.Headers.Origin.Count > 0)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        if (!context.WebSockets.IsWebSocketRequest)
        {
            // Who has other rules cannot play here, and waits until this server is gone.
            if (context.Request.Headers.UserAgent == identity) LastVisit = Environment.TickCount64;
            else IsInTheWay = true;
            await context.Response.WriteAsync(identity).ConfigureAwait(false);
            return;
        }
        using var webSocket = await context.WebSockets.AcceptWebSocketAsync().ConfigureAwait(false);
        using var socket = new ServerClientSocket(webSocket, $"{context.Connection.RemoteIpAddress}:{context.Connection.RemotePort}", News)
        {
            Program = $"{context.Request.Headers.UserAgent}",
        };
        pending.Enqueue(socket);
        News.Set();
        await socket.ReadAsync().ConfigureAwait(false);
    }

    /// <summary>Whoever started the server ends it. By itself it would catch the signals that shall end the program.</summary>
    sealed class OwnersLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
