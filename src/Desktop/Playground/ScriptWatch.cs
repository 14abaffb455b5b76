namespace Ostrevan.Desktop;

/// <summary>Notes when somebody saves a script or a table, also where the program's content is a link to the authored one.</summary>
sealed class ScriptWatch : IDisposable
{
    static readonly string[] folders = ["Lua", "GameData"];

    readonly FileSystemWatcher[] watchers;
    volatile bool hasChanged;

    public ScriptWatch(string content)
    {
        var root = new DirectoryInfo(content).ResolveLinkTarget(returnFinalTarget: true)?.FullName ?? content;
        watchers = Array.ConvertAll(folders, folder => Watch(Path.Combine(root, folder)));
    }

    /// <summary>Once for all changes since it was asked last.</summary>
    public bool TakeChange()
    {
        var taken = hasChanged;
        hasChanged = false;
        return taken;
    }

    public void Dispose()
    {
        foreach (var watcher in watchers) watcher.Dispose();
    }

    FileSystemWatcher Watch(string folder)
    {
        var watcher = new FileSystemWatcher(folder) { IncludeSubdirectories = true };
        watcher.Changed += (_, _) => hasChanged = true;
        watcher.Renamed += (_, _) => hasChanged = true;
        watcher.EnableRaisingEvents = true;
        return watcher;
    }
}
