using System.Buffers.Binary;

namespace Ostrevan.Server.Storage;

/// <summary>A part of a file, behind its length and a checksum that tells damage.</summary>
static class CheckedPart
{
    const int HeaderSize = sizeof(int) + sizeof(uint);

    public static void Write(Stream file, ReadOnlySpan<byte> content)
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        BinaryPrimitives.WriteInt32LittleEndian(header, content.Length);
        BinaryPrimitives.WriteUInt32LittleEndian(header[sizeof(int)..], Crypto.Crc32(content));
        file.Write(header);
        file.Write(content);
    }

    /// <summary>Of the next part.</summary>
    public static int ReadLength(Stream file)
    {
        Span<byte> length = stackalloc byte[sizeof(int)];
        file.ReadExactly(length);
        return BinaryPrimitives.ReadInt32LittleEndian(length);
    }

    /// <returns>None at the end of the file, and when the part is damaged or cut off.</returns>
    public static byte[]? Read(Stream file) => ReadRemains(file) is (var content, true) ? content : null;

    /// <returns>None at the end of the file, and when the part is cut off.</returns>
    public static (byte[] Content, bool IsSound)? ReadRemains(Stream file)
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        if (file.ReadAtLeast(header, HeaderSize, throwOnEndOfStream: false) < HeaderSize) return null;
        var size = BinaryPrimitives.ReadInt32LittleEndian(header);
        if (size <= 0 || size > file.Length - file.Position) return null;
        var content = new byte[size];
        file.ReadExactly(content);
        return (content, Crypto.Crc32(content) == BinaryPrimitives.ReadUInt32LittleEndian(header[sizeof(int)..]));
    }
}
