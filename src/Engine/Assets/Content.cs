namespace Tabletop;

/// <summary>The folder of everything that is authored and is not code. Paths use slashes and stay inside it.</summary>
public sealed class Content(string? folder)
{
    /// <summary>A folder that holds nothing.</summary>
    public static readonly Content Empty = new(null);

    public bool Exists(string path) => Resolve(path) is { } file && File.Exists(file);

    public string? ReadText(string path) => Exists(path) ? File.ReadAllText(Resolve(path)!) : null;

    public byte[]? ReadBytes(string path) => Exists(path) ? File.ReadAllBytes(Resolve(path)!) : null;

    /// <summary>All files below a path, in ordinal order.</summary>
    public IEnumerable<string> List(string path, string ending)
    {
        if (Resolve(path) is not { } start || !Directory.Exists(start)) return [];
        return Directory.EnumerateFiles(start, "*" + ending, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder!, file).Replace('\\', '/')).Order(StringComparer.Ordinal);
    }

    /// <summary>The folder "content" beside the program or above it.</summary>
    public static Content Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content"))) return new Content(Path.Combine(at.FullName, "content"));
        Log.Error("There is no folder 'content' beside the program or above it: pictures, texts and sounds are missing.");
        return Empty;
    }

    string? Resolve(string path)
    {
        if (folder == null) return null;
        var full = Path.GetFullPath(Path.Combine(folder, path));
        var relative = Path.GetRelativePath(folder, full);
        return relative.StartsWith("..", StringComparison.Ordinal) || Path.IsPathRooted(relative) ? null : full;
    }
}
