using System.Text;

namespace Ostrevan.Client;

/// <summary>Files that are read and written whole.</summary>
public static class FileSystem
{
    /// <summary>Replaces the file at once, so that a crash leaves the old one or the new one.</summary>
    public static void Save(string directory, string fileName, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(directory);
        var path = Path.Combine(directory, fileName);
        using (var file = File.Create(path + ".new"))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>Null when there is no such file.</summary>
    public static byte[]? LoadSave(string directory, string fileName) => ReadAllBytes(Path.Combine(directory, fileName));

    public static void WriteAllBytes(string filepath, ReadOnlySpan<byte> bytes) =>
        Save(Path.GetDirectoryName(Path.GetFullPath(filepath))!, Path.GetFileName(filepath), bytes);

    /// <inheritdoc cref="LoadSave"/>
    public static byte[]? ReadAllBytes(string filepath) => File.Exists(filepath) ? File.ReadAllBytes(filepath) : null;

    public static void WriteAllText(string filepath, string contents) => WriteAllBytes(filepath, Encoding.UTF8.GetBytes(contents));

    /// <inheritdoc cref="LoadSave"/>
    public static string? ReadAllText(string filepath) => ReadAllBytes(filepath) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>Does nothing when there is no such file.</summary>
    public static void Delete(string filepath)
    {
        if (File.Exists(filepath)) File.Delete(filepath);
    }
}
