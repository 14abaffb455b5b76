using System.Text;

namespace Ostrevan.Client;

/// <summary>Named files in the game's data folder on this device. A name that leads out of the folder names no file.</summary>
public sealed class StorageManager(string dataPath)
{
    /// <summary>The one store, set by the platform manager.</summary>
    public static StorageManager Inst { get; set; } = null!;

    public string DataPath { get; } = Path.TrimEndingDirectorySeparator(Path.GetFullPath(dataPath));

    public bool DoesAssetExist(string fileName) => PathOf(fileName) is { } path && File.Exists(path);

    public IEnumerable<string> GetAssetNames() =>
        Directory.Exists(DataPath) ? Directory.GetFiles(DataPath).Select(path => Path.GetFileName(path)) : [];

    /// <summary>Where the file is or would be.</summary>
    public string GetFullAssetPath(string assetName) => PathOf(assetName)
        ?? throw new ArgumentException($"'{assetName}' lies outside the data folder.", nameof(assetName));

    /// <summary>SHA-256 in lower-case hex digits; empty when the file cannot be read.</summary>
    public string GetAssetHash(string fileName)
    {
        if (!DoesAssetExist(fileName)) return "";
        try
        {
            return HashUtility.HashSha256.ComputeFileHash(PathOf(fileName)!);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Debug.LogError($"Failed to get a hash for file: {fileName}. Exception message: {exception.Message}");
            return "";
        }
    }

    public void DoesAssetExistAndMatchHash(string assetName, string hash, out bool exists, out bool matches)
    {
        exists = DoesAssetExist(assetName);
        matches = exists && GetAssetHash(assetName) == hash;
    }

    public void DeleteAsset(string fileName)
    {
        if (DoesAssetExist(fileName)) File.Delete(PathOf(fileName)!);
    }

    public void LoadAsset(string fileName, out string? data) => data = DoesAssetExist(fileName) ? File.ReadAllText(PathOf(fileName)!) : null;
    public void LoadAsset(string fileName, out byte[]? data) => data = DoesAssetExist(fileName) ? File.ReadAllBytes(PathOf(fileName)!) : null;

    public void SaveAsset(string fileName, string assetToSave) => SaveAsset(fileName, Encoding.UTF8.GetBytes(assetToSave));

    /// <summary>Replaces the file at once, so that a crash leaves the old one or the new one.</summary>
    public void SaveAsset(string fileName, byte[] assetBytes)
    {
        if (PathOf(fileName) is not { } path) return;
        Directory.CreateDirectory(DataPath);
        File.WriteAllBytes(path + ".new", assetBytes);
        File.Move(path + ".new", path, overwrite: true);
    }

    string? PathOf(string fileName)
    {
        if (string.IsNullOrEmpty(fileName)) return null;
        var path = Path.GetFullPath(Path.Combine(DataPath, fileName));
        return path.StartsWith(DataPath + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? path : null;
    }
}
