namespace Reltor;

/// <summary>A growable byte buffer with a position, through which everything binary travels.</summary>
public sealed partial class Blob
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

    public static Blob Of(params object[] values)
    {
        var blob = new Blob();
        foreach (var value in values) blob.Pack(value);
        return blob;
    }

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
}
