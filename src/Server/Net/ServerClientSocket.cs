using System.Net.WebSockets;

namespace Ostrevan.Server.Net;

/// <summary>The server's end of one connection.</summary>
/// <param name="news">Set when something has come.</param>
public sealed class ServerClientSocket(WebSocket webSocket, string remoteAddress, EventWaitHandle news) : Socket
{
    /// <summary>Far more than any client has under way.</summary>
    const int MostFramesAhead = 1_000;

    /// <summary>In bytes: more than a session keeps for whoever comes back.</summary>
    const int MostUnsent = 12 * 1024 * 1024;

    static readonly TimeSpan breath = TimeSpan.FromMilliseconds(10);

    readonly CancellationTokenSource ending = new();
    bool isSending;
    volatile bool isBroken;

    /// <summary>What the other side calls itself; empty when it does not say.</summary>
    public string Program { get; init; } = "";

    public override string RemoteAddress => remoteAddress;
    public override bool GetConnecting() => false;
    public override bool GetConnected() => !isBroken && webSocket.State == WebSocketState.Open;

    public override void Close()
    {
        isBroken = true;
        ending.Cancel();
    }

    /// <summary>Who says that it has read everything, and takes nothing, must not fill the memory either.</summary>
    public override void Queue(Blob payload)
    {
        lock (Gate)
            if (SendBuffer.GetSize() <= MostUnsent) base.Queue(payload);
            else Close();
    }

    /// <summary>Sends what is gathered as one message; while one is under way, the rest waits for its end.</summary>
    public override void Flush()
    {
        Blob sending;
        lock (Gate)
        {
            if (SendBuffer.GetSize() == 0 || isSending || !GetConnected()) return;
            (isSending, sending) = (true, TakeSendBuffer());
        }
        _ = SendAsync(sending);
    }

    /// <summary>Reads until the other side closes. Bytes that are no frames end this connection only.</summary>
    public async Task ReadAsync()
    {
        var part = new byte[64 * 1024];
        try
        {
            while (true)
            {
                var result = await webSocket.ReceiveAsync(part.AsMemory(), ending.Token).ConfigureAwait(false);
                if (result.MessageType == WebSocketMessageType.Close) break;
                BufferAppend(part.AsSpan(0, result.Count));
                news.Set();
                // Whoever sends faster than we answer has to wait: what lies here fills the memory.
                while (GetReadyCount() > MostFramesAhead) await Task.Delay(breath, ending.Token).ConfigureAwait(false);
            }
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or InvalidOperationException)
        {
            Debug.Log($"A connection ended: {exception.Message}");
        }
        isBroken = true;
    }

    async Task SendAsync(Blob sending)
    {
        try
        {
            await webSocket.SendAsync(
                sending.GetBuffer().AsMemory(0, sending.GetSize()), WebSocketMessageType.Binary, true, ending.Token).ConfigureAwait(false);
        }
        catch (Exception exception)
            when (exception is WebSocketException or OperationCanceledException or ObjectDisposedException or InvalidOperationException)
        {
            isBroken = true;
        }
        lock (Gate) isSending = false;
        Flush();
    }
}
