using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Tabletop;

/// <summary>Small values that outlive the program, by key. Written to a file whole and at once, so that a crash leaves the
/// old one or the new one.</summary>
public sealed class PreferenceStore
{
    readonly string? file;
    readonly Dictionary<string, string> values = [];
    bool isChanged, isRead, hasComplained;

    /// <param name="file">Null keeps the values for this run only.</param>
    public PreferenceStore(string? file = null)
    {
        this.file = file;
        TryRead();
    }

    /// <summary>False while another program holds the file. Until it is free, the defaults hold and nothing is written over it.</summary>
    public bool TryRead()
    {
        if (isRead || file == null || !File.Exists(file)) return isRead = true;
        try
        {
            AddStored(File.ReadAllText(file));
            return isRead = true;
        }
        catch (JsonException exception)
        {
            Log.Error($"The preferences in {Path.GetFileName(file)} are damaged, so the defaults hold: {exception.Message}");
            KeepBroken(file);
            return isRead = true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            if (!hasComplained) Log.Error($"The preferences in {Path.GetFileName(file)} cannot be read now: {exception.Message}");
            hasComplained = true;
            return false;
        }
    }

    /// <summary>Whether the key was ever stored; its value may equal the default.</summary>
    public bool Has(string key) => values.ContainsKey(key);

    public string GetText(string key, string fallback = "") => values.GetValueOrDefault(key, fallback);

    public int GetInt(string key, int fallback = 0) =>
        int.TryParse(values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public long GetLong(string key, long fallback = 0) =>
        long.TryParse(values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public float GetFloat(string key, float fallback = 0) =>
        float.TryParse(values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public bool GetBool(string key, bool fallback = false) => GetInt(key, fallback ? 1 : 0) != 0;

    public void Set(string key, string value)
    {
        isChanged |= !values.TryGetValue(key, out var before) || before != value;
        values[key] = value;
    }

    public void Set(string key, long value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));
    public void Set(string key, bool value) => Set(key, value ? 1 : 0);

    public void Delete(string key) => isChanged |= values.Remove(key);

    public void DeleteAll()
    {
        isChanged |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Writes what has changed. False when that failed; the next call tries again.</summary>
    public bool Flush()
    {
        if (!isChanged || file == null) return true;
        if (!TryRead()) return false;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            WriteForOwnerOnly(file + ".new", JsonConvert.SerializeObject(values, Formatting.Indented));
            File.Move(file + ".new", file, overwrite: true);
            isChanged = false;
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences cannot be written: {exception.Message}");
            return false;
        }
    }

    /// <summary>What was set while the file could not be read is newer.</summary>
    void AddStored(string json)
    {
        foreach (var (key, value) in JsonConvert.DeserializeObject<Dictionary<string, string>>(json) ?? []) values.TryAdd(key, value);
    }

    /// <summary>The values may hold login details.</summary>
    static void WriteForOwnerOnly(string file, string text)
    {
        File.Delete(file);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var stream = new FileStream(file, options);
        stream.Write(Encoding.UTF8.GetBytes(text));
        stream.Flush(flushToDisk: true);
    }

    static void KeepBroken(string file)
    {
        try
        {
            File.Copy(file, file + ".broken", overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The unreadable preferences could not be put aside: {exception.Message}");
        }
    }
}
