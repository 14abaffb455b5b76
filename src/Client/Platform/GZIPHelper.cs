using System.IO.Compression;
using System.Text;

namespace Ostrevan.Client;

public static class GZIPHelper
{
    const string GZIP_EXTENSION = ".gz";

    public static bool IsGzipFile(string filePath) => filePath.EndsWith(GZIP_EXTENSION, StringComparison.Ordinal);

    /// <summary>Does nothing for hidden and compressed files, and for a target that is not named as a compressed file.</summary>
    public static void Compress(string fileToCompress, string compressedFilePath)
    {
        if (!IsGzipFile(compressedFilePath) || IsGzipFile(fileToCompress)) return;
        if (File.GetAttributes(fileToCompress).HasFlag(FileAttributes.Hidden)) return;
        using var source = File.OpenRead(fileToCompress);
        using var target = File.Create(compressedFilePath);
        using (var gzip = new GZipStream(target, CompressionMode.Compress, leaveOpen: true)) source.CopyTo(gzip);
        Debug.Log($"Compressed {compressedFilePath} from {source.Length} to {target.Length} bytes.");
    }

    /// <exception cref="InvalidDataException">The bytes are not compressed.</exception>
    public static string Decompress(byte[] compressedBytes)
    {
        if (compressedBytes.Length == 0) return "";
        using var gzip = new GZipStream(new MemoryStream(compressedBytes), CompressionMode.Decompress);
        using var text = new MemoryStream();
        gzip.CopyTo(text);
        Debug.Log($"Decompress complete: {text.Length} bytes");
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }
}
