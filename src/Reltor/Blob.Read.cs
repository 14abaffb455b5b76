using System.Buffers.Binary;
using System.Text;

namespace Reltor;

public sealed partial class Blob
{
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
}
