using System.Buffers.Binary;
using System.Text;

namespace Reltor;

public sealed partial class Blob
{
    public void Pack(byte[] bytes, int start, int count) => Write(bytes.AsSpan(start, count));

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
