using System.Buffers.Binary;
using System.Text;

namespace Reltor;

/// <summary>A growable byte buffer with a position, through which everything binary travels.</summary>
public sealed class Blob
{
    public const int INITIAL_BUFFER_SIZE = 1024;
    public const int MAX_SIZE = 50 * 1024 * 1024;

    byte[] buffer;
    int size;
    int offset;

    public Blob(int initialSize = INITIAL_BUFFER_SIZE)
    {
        if (initialSize is < 1 or > MAX_SIZE) throw new BlobException($"bad blob size {initialSize}");
        buffer = new byte[initialSize];
    }

    /// <summary>Reads a copy of part of another buffer.</summary>
    public Blob(byte[] buffer, int offset, int size) : this(buffer.AsSpan(offset, size).ToArray()) { }

    /// <summary>Reads the content of a file.</summary>
    public Blob(string path) : this(File.ReadAllBytes(path)) { }

    Blob(byte[] content)
    {
        buffer = content;
        size = content.Length;
    }

    /// <summary>Takes no more memory than the values.</summary>
    public static Blob Of(params object[] values)
    {
        // A value may pack others in the same way.
        var draft = spareDraft ?? new Blob();
        spareDraft = null;
        draft.size = draft.offset = 0;
        foreach (var value in values) draft.Pack(value);
        if (draft.buffer.Length <= LargestDraft) spareDraft = draft;
        return new Blob(draft.Content.ToArray()) { offset = draft.size };
    }

    const int LargestDraft = 4 * 1024 * 1024;

    /// <summary>Where values are packed until their size is known.</summary>
    [ThreadStatic] static Blob? spareDraft;

    public int GetOffset() => offset;

    public int GetSize() => size;

    /// <summary>The storage itself: only its first <see cref="GetSize"/> bytes are valid.</summary>
    public byte[] GetBuffer() => buffer;

    public void SetOffset(int offset)
    {
        if (offset < 0 || offset > size) throw new BlobException("bad offset");
        this.offset = offset;
    }

    public bool DataEquals(Blob other) => Content.SequenceEqual(other.Content);

    ReadOnlySpan<byte> Content => buffer.AsSpan(0, size);

    // What keeps a hostile message from taking more time, memory or stack than its own size allows.

    /// <summary>No more entries than this are reserved before the first one has arrived.</summary>
    internal const int MaxReserved = 64;

    const int MaxDepth = 100;

    int depth;

    /// <summary>How many entries a list may have that is read from here, when its writer is not to be trusted.</summary>
    public int LongestList { get; set; } = int.MaxValue;

    /// <summary>Begins an object inside another one.</summary>
    internal void Enter()
    {
        if (++depth > MaxDepth) throw new BlobException($"objects nested deeper than {MaxDepth}");
    }

    internal void Leave() => depth--;

    /// <summary>Reads how many entries follow.</summary>
    internal int UnpackCount()
    {
        var count = UnpackInt();
        CheckCount(count);
        return count;
    }

    /// <summary>Every entry takes at least one byte.</summary>
    internal void CheckCount(long count)
    {
        if (count < 0 || count > size - offset) throw NoData();
        if (count > LongestList) throw new BlobException($"a list of {count} entries");
    }

    public int UnpackInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(sizeof(int)));

    public uint UnpackUint() => unchecked((uint)UnpackInt());

    public long UnpackLong() => BinaryPrimitives.ReadInt64LittleEndian(Take(sizeof(long)));

    public bool UnpackBool() => UnpackByte() != 0;

    public float UnpackFloat() => BitConverter.Int32BitsToSingle(UnpackInt());

    public double UnpackDouble() => BitConverter.Int64BitsToDouble(UnpackLong());

    public sbyte UnpackSbyte() => unchecked((sbyte)UnpackByte());

    public byte UnpackByte() => Take(1)[0];

    public string UnpackString() => Encoding.UTF8.GetString(Take(UnpackInt()));

    /// <summary>Reads a nested buffer into one of its own.</summary>
    public Blob UnpackBlob() => new(Take(UnpackInt()).ToArray());

    /// <summary>Reads a value of the declared type, into <paramref name="target"/> when one is given.</summary>
    public object UnpackObject(Type type, object? target = null)
    {
        depth = 0;
        return Packer.For(type).ReadObject(this, target);
    }

    public T UnpackObject<T>(object? target = null) => (T)UnpackObject(typeof(T), target);

    /// <summary>The next bytes; a negative count is more than there can be.</summary>
    ReadOnlySpan<byte> Take(int count)
    {
        if ((uint)count > (uint)(size - offset)) throw NoData();
        var bytes = buffer.AsSpan(offset, count);
        offset += count;
        return bytes;
    }

    internal static BlobException NoData() => new("no data");

    public void Pack(byte[] bytes, int start, int count) => Write(bytes.AsSpan(start, count));

    /// <summary>The bytes alone: their reader knows how many there are.</summary>
    public void Pack(byte[] bytes) => Write(bytes);

    public void Pack(int value) => BinaryPrimitives.WriteInt32LittleEndian(Reserve(sizeof(int)), value);

    public void Pack(uint value) => Pack(unchecked((int)value));

    public void Pack(long value) => BinaryPrimitives.WriteInt64LittleEndian(Reserve(sizeof(long)), value);

    public void Pack(ulong value) => Pack(unchecked((long)value));

    public void Pack(bool value) => Pack(value ? (byte)1 : (byte)0);

    public void Pack(float value) => Pack(BitConverter.SingleToInt32Bits(value));

    public void Pack(double value) => Pack(BitConverter.DoubleToInt64Bits(value));

    public void Pack(sbyte value) => Pack(unchecked((byte)value));

    public void Pack(byte value) => Reserve(1)[0] = value;

    public void Pack(string text)
    {
        var count = Encoding.UTF8.GetByteCount(text);
        var room = Reserve(sizeof(int) + count);
        BinaryPrimitives.WriteInt32LittleEndian(room, count);
        Encoding.UTF8.GetBytes(text, room[sizeof(int)..]);
    }

    public void Pack(Blob blob)
    {
        var content = blob.Content;
        Pack(content.Length);
        Write(content);
    }

    /// <summary>Packs a value by its own class: a number, text, enumeration, buffer, array, list, map or marked class.
    /// </summary>
    public void Pack(object value)
    {
        ArgumentNullException.ThrowIfNull(value);
        depth = 0;
        Packer.For(value.GetType()).WriteObject(this, value);
    }

    /// <summary>Packs a member that cannot be absent: the byte that says so, and the value.</summary>
    internal void PackPresent(int value)
    {
        var room = Reserve(1 + sizeof(int));
        room[0] = 0;
        BinaryPrimitives.WriteInt32LittleEndian(room[1..], value);
    }

    internal void PackPresent(long value)
    {
        var room = Reserve(1 + sizeof(long));
        room[0] = 0;
        BinaryPrimitives.WriteInt64LittleEndian(room[1..], value);
    }

    void Write(ReadOnlySpan<byte> bytes) => bytes.CopyTo(Reserve(bytes.Length));

    /// <summary>Makes room at the position and moves it behind.</summary>
    internal Span<byte> Reserve(int count)
    {
        if ((uint)count > (uint)(buffer.Length - offset)) Grow((uint)count);
        var room = buffer.AsSpan(offset, count);
        offset += count;
        if (offset > size) size = offset;
        return room;
    }

    void Grow(long count)
    {
        long capacity = buffer.Length == 0 ? INITIAL_BUFFER_SIZE : buffer.Length;
        while (capacity < offset + count) capacity *= 2;
        if (capacity > MAX_SIZE) throw new BlobException($"Blob too big! {capacity}");

        var larger = GC.AllocateUninitializedArray<byte>((int)capacity);
        Content.CopyTo(larger);
        buffer = larger;
    }
}
