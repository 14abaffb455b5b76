using System.Security.Cryptography;

namespace Ostrevan;

/// <summary>Client and server must have the same rules: the code, and the tables and scripts beside it.</summary>
public static class GameBuild
{
    static readonly (string Folder, string Files)[] rules = [("Adventure", "*.json"), ("GameData", "*.json"), ("Lua", "*.lua")];

    /// <summary>Changes with every build of them, unless nothing has changed.</summary>
    public static Guid Id { get; } = Find(Path.Combine(AppContext.BaseDirectory, "content"));

    /// <param name="content">The folder with the tables and scripts.</param>
    internal static Guid Find(string content)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(typeof(GameBuild).Module.ModuleVersionId.ToByteArray());
        var files = rules.SelectMany(place =>
            Directory.EnumerateFiles(Path.Combine(content, place.Folder), place.Files, SearchOption.AllDirectories));
        // Systems have their own slashes and ends of lines.
        foreach (var file in files.OrderBy(file => file.Replace('\\', '/'), StringComparer.Ordinal))
            hash.AppendData(Array.FindAll(File.ReadAllBytes(file), letter => letter != '\r'));
        return new Guid(hash.GetHashAndReset().AsSpan(0, 16));
    }
}
