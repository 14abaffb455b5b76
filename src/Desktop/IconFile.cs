using System.Buffers.Binary;
using SkiaSharp;

namespace Ostrevan.Desktop;

/// <summary>Writes the game's sign as the file in which a system expects a program's icon: pictures in several sizes.</summary>
static class IconFile
{
    const int MacHeaderSize = 8, WindowsHeaderSize = 6, WindowsEntrySize = 16;

    static readonly int[] windowsSizes = [16, 32, 64, 256];
    static readonly (string Name, int Size)[] macSizes = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512)];

    /// <param name="file">Its ending, .ico or .icns, tells for which system.</param>
    public static void Save(Content content, string file)
    {
        using var sign = AppIcon.Read(content);
        File.WriteAllBytes(file, Path.GetExtension(file) switch
        {
            ".ico" => PackForWindows([.. windowsSizes.Select(size => (size, Encode(sign, size)))]),
            ".icns" => PackForMac([.. macSizes.Select(entry => (entry.Name, Encode(sign, entry.Size)))]),
            _ => throw new FormatException($"An icon ends in .ico or .icns, not as '{file}' does."),
        });
    }

    static byte[] Encode(Sprite sign, int size)
    {
        using var picture = AppIcon.Paint(sign, size);
        using var bytes = picture.Encode(SKEncodedImageFormat.Png, 100);
        return bytes.ToArray();
    }

    static byte[] PackForWindows((int Size, byte[] Picture)[] entries)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        foreach (var number in (short[])[0, 1, (short)entries.Length]) writer.Write(number);
        var offset = WindowsHeaderSize + WindowsEntrySize * entries.Length;
        foreach (var (size, picture) in entries)
        {
            // 256 is written as 0.
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            writer.Write(picture.Length);
            writer.Write(offset);
            offset += picture.Length;
        }
        foreach (var (_, picture) in entries) writer.Write(picture);
        return stream.ToArray();
    }

    static byte[] PackForMac((string Name, byte[] Picture)[] entries)
    {
        using var stream = new MemoryStream();
        WriteMacHeader(stream, "icns", entries.Sum(entry => MacHeaderSize + entry.Picture.Length));
        foreach (var (name, picture) in entries)
        {
            WriteMacHeader(stream, name, picture.Length);
            stream.Write(picture);
        }
        return stream.ToArray();
    }

    static void WriteMacHeader(Stream stream, string name, int length)
    {
        Span<byte> size = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(size, MacHeaderSize + length);
        stream.Write(System.Text.Encoding.ASCII.GetBytes(name));
        stream.Write(size);
    }
}
