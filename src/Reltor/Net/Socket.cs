using System.Buffers.Binary;

namespace Reltor;

/// <summary>Cuts a connection's bytes into numbered frames and hands them out in order of their numbers; gathers outgoing
/// frames until they are flushed. Both ends of a connection build on it.</summary>
public abstract class Socket : IDisposable
{
    public const int INITIAL_BUFFER_SIZE = 1024;
    public const int MAX_ID_BLOB_QUEUED_WITHOUT_SEQUENTIAL = 5;
    const int MaxBufferSize = 32 * 1024 * 1024;
    const int HeadSize = 8;

    readonly Queue<Blob> ready = [];
    readonly Dictionary<uint, Blob> early = [];
    byte[] buffer = new byte[INITIAL_BUFFER_SIZE];
    int offset;
    uint lastCutId;
    /// <summary>With those whose number has come before: they wait for ever.</summary>
    int earlyCount;

    /// <summary>Guards everything here; the connection's threads and the owner's both come.</summary>
    protected Lock Gate { get; } = new();
    protected Blob SendBuffer { get; private set; } = new(INITIAL_BUFFER_SIZE);

    public uint LastOutId { get; private set; }
    public uint LastInId { get; private set; }
    public abstract string RemoteAddress { get; }

    public abstract bool GetConnecting();
    public abstract bool GetConnected();
    public abstract void Close();
    public abstract void Flush();

    /// <summary>Adds a frame to what the next flush sends.</summary>
    public virtual void Queue(Blob payload)
    {
        lock (Gate)
        {
            SendBuffer.Pack(payload.GetSize());
            SendBuffer.Pack(++LastOutId);
            SendBuffer.Pack(payload.GetBuffer(), 0, payload.GetSize());
        }
    }

    /// <summary>Frames that nobody has taken yet.</summary>
    protected int GetReadyCount()
    {
        lock (Gate) return ready.Count;
    }

    public virtual bool GetPending()
    {
        lock (Gate) return offset > 0 || ready.Count > 0 || earlyCount > 0;
    }

    /// <summary>The payload of the next frame in order, or none. Too many early frames close the connection.</summary>
    public virtual Blob? Recieve()
    {
        lock (Gate)
        {
            if (ready.TryDequeue(out var next))
            {
                LastInId++;
                return next;
            }
            if (earlyCount <= MAX_ID_BLOB_QUEUED_WITHOUT_SEQUENTIAL) return null;
            Console.WriteLine("WARNING: too many blobs queued on socket, closing it!");
            Close();
            return null;
        }
    }

    /// <summary>Takes the bytes of one message.</summary>
    /// <exception cref="InvalidOperationException">The stream is broken, or a frame is larger than the buffer may grow.</exception>
    public void BufferAppend(ReadOnlySpan<byte> bytes)
    {
        lock (Gate)
        {
            MakeRoom(bytes.Length);
            bytes.CopyTo(buffer.AsSpan(offset));
            offset += bytes.Length;
            var cut = CutFrames();
            if (cut == 0) return;
            buffer.AsSpan(cut, offset - cut).CopyTo(buffer);
            offset -= cut;
        }
    }

    /// <summary>Takes the gathered frames out, so that they are sent once.</summary>
    protected Blob TakeSendBuffer()
    {
        var taken = SendBuffer;
        SendBuffer = new Blob(INITIAL_BUFFER_SIZE);
        return taken;
    }

    public virtual void Dispose()
    {
        Flush();
        GC.SuppressFinalize(this);
    }

    ~Socket() => ReltorLog.ReportForgotten(this);

    void MakeRoom(int length)
    {
        long capacity = buffer.Length;
        while (capacity - offset < length) capacity *= 2;
        if (capacity > MaxBufferSize) throw new InvalidOperationException($"socket buffer too full: {buffer.Length} {length} {capacity}");
        if (capacity > buffer.Length) Array.Resize(ref buffer, (int)capacity);
    }

    /// <summary>How many bytes belonged to whole frames.</summary>
    int CutFrames()
    {
        var at = 0;
        while (offset - at >= sizeof(int))
        {
            var length = BinaryPrimitives.ReadInt32LittleEndian(buffer.AsSpan(at));
            if (length is < 0 or > MaxBufferSize - HeadSize)
                throw new InvalidOperationException($"broken stream: a frame of {length} bytes");
            if (offset - at < length + HeadSize) break;
            var id = BinaryPrimitives.ReadUInt32LittleEndian(buffer.AsSpan(at + sizeof(int)));
            Deliver(new IdBlob(id, new Blob(buffer, at + HeadSize, length)));
            at += length + HeadSize;
        }
        return at;
    }

    void Deliver(IdBlob frame)
    {
        if (frame.Id != lastCutId + 1)
        {
            earlyCount++;
            early.TryAdd(frame.Id, frame.Blob);
            return;
        }
        ready.Enqueue(frame.Blob);
        while (early.Remove(++lastCutId + 1, out var next))
        {
            earlyCount--;
            ready.Enqueue(next);
        }
    }
}
