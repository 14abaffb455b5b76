namespace Ostrevan.Desktop;

/// <summary>Notes when a script or a table is saved, moved or deleted. It looks by itself: what comes from elsewhere, or through a link to
/// the authored content, would be missed by who waits to be told.</summary>
sealed class ScriptWatch
{
    static readonly (string Folder, string Files)[] places = [("Lua", "*.lua"), ("GameData", "*.json")];

    readonly string content;
    Dictionary<string, (DateTime Time, long Size)> taken, seen;

    public ScriptWatch(string content)
    {
        this.content = content;
        taken = seen = Look();
    }

    /// <summary>Whether anything has changed since this was last true. What is still being written counts the next time.</summary>
    public bool TakeChange()
    {
        var found = Look();
        var isWritten = AreSame(found, seen);
        seen = found;
        if (!isWritten || AreSame(found, taken)) return false;
        taken = found;
        return true;
    }

    Dictionary<string, (DateTime, long)> Look() => places
        .SelectMany(place => new DirectoryInfo(Path.Combine(content, place.Folder))
            .EnumerateFiles(place.Files, SearchOption.AllDirectories))
        .Where(static file => file.Exists)
        .ToDictionary(static file => file.FullName, static file => (file.LastWriteTimeUtc, file.Length));

    static bool AreSame(Dictionary<string, (DateTime, long)> one, Dictionary<string, (DateTime, long)> other) =>
        one.Count == other.Count && one.All(file => other.TryGetValue(file.Key, out var known) && known == file.Value);
}
