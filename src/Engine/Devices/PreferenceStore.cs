using System.Diagnostics;
using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Tabletop;

/// <summary>Small values that outlive the program, by key. The file is written whole and at once, guarded by a checksum, and the
/// version before stays beside it. Several programs may share one: each writes only what it has changed.</summary>
public sealed class PreferenceStore
{
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(50);

    readonly string? file;
    readonly Dictionary<string, string> values = [];
    readonly HashSet<string> changed = [];
    bool isCleared, isRead, hasComplained;

    /// <param name="file">Null keeps the values for this run only.</param>
    public PreferenceStore(string? file = null)
    {
        this.file = file;
        TryRead();
    }

    /// <summary>False while another program holds the file. Until it is free, the defaults hold and nothing is written over it.</summary>
    public bool TryRead() => isRead || Refresh();

    /// <summary>Takes over what others have stored meanwhile. What was set here is newer.</summary>
    /// <returns>False while another program holds the file.</returns>
    public bool Refresh()
    {
        try
        {
            Merge();
            return isRead = true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            if (!hasComplained) Log.Error($"The preferences in {Path.GetFileName(file)} cannot be read now: {exception.Message}");
            hasComplained = true;
            return false;
        }
    }

    void Merge()
    {
        if (file == null || isCleared) return;
        var stored = ReadStored(file) ?? ReadStored(BeforeOf(file)) ?? [];
        foreach (var key in values.Keys.Where(key => !changed.Contains(key))) values.Remove(key);
        foreach (var (key, value) in stored)
            if (!changed.Contains(key)) values[key] = value;
    }

    /// <summary>Whether a damaged file has been put aside: what is missing may have been in it.</summary>
    public bool HasLost => file != null && File.Exists(BrokenOf(file));

    public void ForgetLost()
    {
        if (HasLost) File.Delete(BrokenOf(file!));
    }

    public IReadOnlyCollection<string> Keys => values.Keys;

    /// <summary>Whether something waits to be written.</summary>
    public bool HasChanges => changed.Count > 0 || isCleared;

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
        if (values.TryGetValue(key, out var before) && before == value) return;
        values[key] = value;
        changed.Add(key);
    }

    public void Set(string key, long value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));
    public void Set(string key, bool value) => Set(key, value ? 1 : 0);

    public void Delete(string key)
    {
        if (values.Remove(key)) changed.Add(key);
    }

    public void DeleteAll()
    {
        isCleared |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Writes what has changed. False when that failed; the next call tries again.</summary>
    /// <param name="patience">For so long it waits for another program that holds the file.</param>
    public bool Flush(TimeSpan patience = default)
    {
        for (var begun = Stopwatch.GetTimestamp(); HasChanges && file != null && !TryWrite(file); Thread.Sleep(pause))
            if (Stopwatch.GetElapsedTime(begun) >= patience) return false;
        return true;
    }

    bool TryWrite(string path)
    {
        if (!TryRead()) return false;
        try
        {
            Merge();
            Write(path);
            changed.Clear();
            isCleared = hasComplained = false;
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            if (!hasComplained) Log.Error($"The preferences cannot be written: {exception.Message}");
            hasComplained = true;
            return false;
        }
    }

    void Write(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var text = JsonConvert.SerializeObject(values, Formatting.Indented);
        var fresh = $"{path}.{Environment.ProcessId}";
        try
        {
            WriteForOwnerOnly(fresh, text + ChecksumMark + ChecksumOf(text));
            if (isCleared) File.Delete(BeforeOf(path));
            else if (File.Exists(path)) File.Copy(path, BeforeOf(path), overwrite: true);
            File.Move(fresh, path, overwrite: true);
        }
        finally
        {
            File.Delete(fresh);
        }
    }

    /// <summary>None when there is no such file, or it is damaged: then it is put aside.</summary>
    static Dictionary<string, string>? ReadStored(string path)
    {
        if (!File.Exists(path)) return null;
        var text = File.ReadAllText(path);
        try
        {
            // Files of the first days have no checksum.
            var end = text.LastIndexOf(ChecksumMark, StringComparison.Ordinal);
            if (end >= 0 && text[(end + ChecksumMark.Length)..].Trim() != ChecksumOf(text[..end]))
                throw new JsonException("the checksum does not fit");
            return JsonConvert.DeserializeObject<Dictionary<string, string>>(text) ?? throw new JsonException("it is empty");
        }
        catch (JsonException exception)
        {
            Log.Error($"The preferences in {Path.GetFileName(path)} are damaged: {exception.Message}");
            PutAside(path);
            return null;
        }
    }

    static void PutAside(string path)
    {
        try
        {
            File.Move(path, BrokenOf(path), overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The damaged preferences could not be put aside: {exception.Message}");
        }
    }

    const string ChecksumMark = "\n// checksum ";

    static string ChecksumOf(string text)
    {
        var sum = 14695981039346656037;
        foreach (var unit in text) sum = unchecked((sum ^ unit) * 1099511628211);
        return sum.ToString("x16", CultureInfo.InvariantCulture);
    }

    static string BeforeOf(string path) => path + ".before";
    static string BrokenOf(string path) => path + ".broken";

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
}
