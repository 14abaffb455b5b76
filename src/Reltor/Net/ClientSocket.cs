using System.Net.WebSockets;

namespace Reltor;

/// <summary>A connection over a WebSocket. Its threads write into the frame buffers; the owner polls.</summary>
public sealed class ClientSocket : Socket, IClientSocket
{
    static readonly TimeSpan closePatience = TimeSpan.FromSeconds(2);

    /// <summary>What this program calls itself, so that servers know whom they talk to.</summary>
    public static string Program { get; set; } = "";

    readonly CancellationTokenSource ending = new();
    ClientWebSocket? webSocket;
    volatile bool connected;
    bool sendActive;

    public override string RemoteAddress => throw new NotSupportedException("A client's end has no remote address.");

    public override bool GetConnecting() => Current != null && !connected;
    public override bool GetConnected() => Current != null && connected;
    public bool GetClosed() => Current == null;

    ClientWebSocket? Current => Volatile.Read(ref webSocket);

    public void Connect(string url)
    {
        var address = new Uri(url);
        var socket = new ClientWebSocket();
        socket.Options.KeepAliveInterval = Timeout.InfiniteTimeSpan;
        if (Program != "") socket.Options.SetRequestHeader("User-Agent", Program);
        // No proxy finds a server on this computer.
        if (address.IsLoopback) socket.Options.Proxy = null;
        Volatile.Write(ref webSocket, socket);
        // The first connection of a program takes long to begin.
        _ = Task.Run(() => RunAsync(socket, address));
    }

    /// <summary>Asks the other side to close; the handle goes with the close event.</summary>
    public override void Close()
    {
        if (Current is { } socket) _ = CloseAsync(socket);
    }

    public void Disconnect()
    {
        Close();
        Forget();
    }

    /// <summary>Sends what is gathered as one message; while one is under way, the rest waits for its end.</summary>
    public override void Flush()
    {
        ClientWebSocket socket;
        Blob sending;
        lock (Gate)
        {
            if (SendBuffer.GetSize() == 0 || sendActive || Current is not { State: WebSocketState.Open } open) return;
            (sendActive, socket, sending) = (true, open, TakeSendBuffer());
        }
        _ = SendAsync(socket, sending);
    }

    public override void Dispose()
    {
        Close();
        base.Dispose();
    }

    async Task RunAsync(ClientWebSocket socket, Uri url)
    {
        try
        {
            await socket.ConnectAsync(url, ending.Token).ConfigureAwait(false);
            connected = true;
            await ReadAsync(socket).ConfigureAwait(false);
        }
        catch (Exception exception)
        {
            if (!ending.IsCancellationRequested)
                ReltorLog.Write($"ClientSocket.OnError {exception.Message} ~ {exception.GetBaseException().Message}");
        }
        ReltorLog.Write(
            $"ClientSocket.OnClose {(int?)socket.CloseStatus} {socket.State == WebSocketState.Closed} {socket.CloseStatusDescription}");
        Forget();
        socket.Dispose();
    }

    async Task ReadAsync(ClientWebSocket socket)
    {
        var part = new byte[64 * 1024];
        while (true)
        {
            var result = await socket.ReceiveAsync(part.AsMemory(), ending.Token).ConfigureAwait(false);
            if (result.MessageType == WebSocketMessageType.Close) break;
            BufferAppend(part.AsSpan(0, result.Count));
        }
        if (socket.State == WebSocketState.CloseReceived)
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, ending.Token).ConfigureAwait(false);
    }

    async Task SendAsync(ClientWebSocket socket, Blob sending)
    {
        try
        {
            await socket.SendAsync(
                sending.GetBuffer().AsMemory(0, sending.GetSize()), WebSocketMessageType.Binary, true, ending.Token).ConfigureAwait(false);
            lock (Gate) sendActive = false;
        }
        catch (Exception exception)
            when (exception is WebSocketException or OperationCanceledException or ObjectDisposedException or InvalidOperationException)
        {
            lock (Gate) sendActive = false;
            Disconnect();
            return;
        }
        Flush();
    }

    async Task CloseAsync(ClientWebSocket socket)
    {
        try
        {
            using var patience = new CancellationTokenSource(closePatience);
            if (socket.State == WebSocketState.Open)
                await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, patience.Token).ConfigureAwait(false);
        }
        catch (Exception exception)
            when (exception is WebSocketException or OperationCanceledException or ObjectDisposedException or InvalidOperationException)
        {
            ReltorLog.Write($"ClientSocket.Close {exception.Message}");
        }
        await ending.CancelAsync().ConfigureAwait(false);
    }

    void Forget()
    {
        Volatile.Write(ref webSocket, null);
        connected = false;
    }
}
