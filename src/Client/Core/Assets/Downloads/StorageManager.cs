using System.Text;
using Newtonsoft.Json;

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

    /// <summary>A file that another program holds stays.</summary>
    public void DeleteAsset(string fileName)
    {
        if (!DoesAssetExist(fileName)) return;
        try
        {
            File.Delete(PathOf(fileName)!);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Debug.LogError($"{fileName} cannot be deleted now: {exception.Message}");
        }
    }

    /// <summary>Null when there is no such file or it cannot be read now.</summary>
    public void LoadAsset(string fileName, out string? data) => data = Load(fileName, out var text) ? text : null;

    /// <inheritdoc cref="LoadAsset(string, out string?)"/>
    public void LoadAsset(string fileName, out byte[]? data) => data = TryRead(fileName, out var bytes) ? bytes : null;

    public void SaveAsset(string fileName, string assetToSave) => SaveAsset(fileName, Encoding.UTF8.GetBytes(assetToSave));

    /// <summary>Replaces the file at once, so that a crash leaves the old one or the new one.</summary>
    public void SaveAsset(string fileName, byte[] assetBytes)
    {
        if (PathOf(fileName) is { } path) FileSystem.WriteAllBytes(path, assetBytes);
    }

    /// <summary>False, with an empty text, when there is no such file or it cannot be read now.</summary>
    public bool Load(string fileName, out string data, bool useCryptKeeper = false)
    {
        data = "";
        if (!TryRead(fileName, out var bytes)) return false;
        data = Encoding.UTF8.GetString(bytes);
        if (useCryptKeeper) data = CryptKeeper.GoToWork(data);
        return true;
    }

    /// <summary>False when there is no such file or it cannot be read now, and when it holds no such object: then it is deleted.</summary>
    public bool Load<T>(string fileName, out T? data, bool useCryptKeeper = false)
    {
        data = default;
        if (!TryRead(fileName, out var bytes)) return false;
        try
        {
            data = CryptKeeper.ByteArrayToObject<T>(useCryptKeeper ? CryptKeeper.GoToWork(bytes) : bytes);
            return true;
        }
        catch (JsonException exception)
        {
            Debug.LogError($"{fileName} is damaged and gets deleted: {exception.Message}");
            DeleteAsset(fileName);
            return false;
        }
    }

    public void Save(string fileName, string assetToSave, bool useCryptKeeper = false) =>
        SaveAsset(fileName, useCryptKeeper ? CryptKeeper.GoToWork(assetToSave) : assetToSave);

    public void Save(string fileName, object assetToSave, bool useCryptKeeper = false)
    {
        var bytes = CryptKeeper.ObjectToByteArray(assetToSave);
        SaveAsset(fileName, useCryptKeeper ? CryptKeeper.GoToWork(bytes) : bytes);
    }

    bool TryRead(string fileName, out byte[] bytes)
    {
        bytes = [];
        if (!DoesAssetExist(fileName)) return false;
        try
        {
            bytes = File.ReadAllBytes(PathOf(fileName)!);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Debug.LogError($"{fileName} cannot be read now: {exception.Message}");
            return false;
        }
    }

    string? PathOf(string fileName)
    {
        if (string.IsNullOrEmpty(fileName) || Path.IsPathRooted(fileName)) return null;
        var path = Path.GetFullPath(Path.Combine(DataPath, fileName));
        return path.StartsWith(DataPath + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? path : null;
    }
}
