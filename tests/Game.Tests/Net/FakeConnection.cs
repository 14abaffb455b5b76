namespace Ostrevan.Game.Tests.Net;

/// <summary>Sockets without a network: the test is the server. Everything that is sent arrives here as frames.</summary>
sealed class FakeConnection : IClientSocketFactory
{
    public List<FakeSocket> Sockets { get; } = [];
    public FakeSocket Current => Sockets[^1];
    public bool Refuses { get; set; }

    public IClientSocket CreateSocket()
    {
        Sockets.Add(new FakeSocket(Refuses));
        return Current;
    }
}

sealed class FakeSocket(bool refuses) : Socket, IClientSocket
{
    uint lastAnswer;
    bool isOpen = !refuses;

    /// <summary>Each message that was sent, whole.</summary>
    public List<byte[]> Sent { get; } = [];
    public override string RemoteAddress => "test";
    public override bool GetConnecting() => IsOpening;
    public bool GetClosed() => !isOpen;
    public override void Close() => isOpen = false;
    public void Connect(string url) { }
    public void Disconnect() => isOpen = false;

    /// <summary>Opens just after somebody was told that it is not open yet.</summary>
    public bool IsOpening { get; set; }

    public override bool GetConnected()
    {
        if (!IsOpening) return isOpen;
        IsOpening = false;
        isOpen = true;
        return false;
    }

    public override void Flush()
    {
        if (isOpen && SendBuffer.GetSize() > 0)
            Sent.Add(TakeSendBuffer() is var blob ? blob.GetBuffer().AsSpan(0, blob.GetSize()).ToArray() : []);
    }

    /// <summary>What the server sends, as the next frame.</summary>
    public void Answer(Blob payload)
    {
        var frame = Blob.Of(payload.GetSize(), ++lastAnswer);
        frame.Pack(payload.GetBuffer(), 0, payload.GetSize());
        BufferAppend(frame.GetBuffer().AsSpan(0, frame.GetSize()));
    }

    public Blob LastSent => new(Sent[^1], 8, Sent[^1].Length - 8);
}
