namespace Tabletop;

/// <summary>The folder of everything that is authored and is not code. Paths use slashes and stay inside it.</summary>
public sealed class Content(string? folder)
{
    /// <summary>A folder that holds nothing.</summary>
    public static readonly Content Empty = new(null);

    public bool Exists(string path) => Resolve(path) is { } file && File.Exists(file);

    public string? ReadText(string path) => Exists(path) ? File.ReadAllText(Resolve(path)!) : null;

    /// <summary>All files below a path, in ordinal order.</summary>
    public IEnumerable<string> List(string path, string ending)
    {
        if (Resolve(path) is not { } start || !Directory.Exists(start)) return [];
        return Directory.EnumerateFiles(start, "*" + ending, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder!, file).Replace('\\', '/')).Order(StringComparer.Ordinal);
    }

    /// <summary>The folder "content" beside the program. A released one lists its files, and those of the program.</summary>
    /// <exception cref="FileNotFoundException">The folder or a file of it is missing, and gets named.</exception>
    public static Content Find()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "content");
        var content = new Content(folder);
        var missing = Directory.Exists(folder)
            ? content.ReadText("files.txt")?.Split('\n', StringSplitOptions.RemoveEmptyEntries)
                .FirstOrDefault(file => !File.Exists(Path.Combine(folder, file)))
            : "";
        if (missing == null) return content;
        throw new FileNotFoundException("A part of the game is missing.", Path.GetFullPath(Path.Combine(folder, missing)));
    }

    string? Resolve(string path)
    {
        if (folder == null) return null;
        var full = Path.GetFullPath(Path.Combine(folder, path));
        var relative = Path.GetRelativePath(folder, full);
        return relative.StartsWith("..", StringComparison.Ordinal) || Path.IsPathRooted(relative) ? null : full;
    }
}
