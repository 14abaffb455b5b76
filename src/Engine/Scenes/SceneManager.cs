namespace Tabletop;

/// <summary>A scene as it is authored: a method that builds its root objects, in the order in which they are created.</summary>
public sealed record SceneFile(string Path, Func<IEnumerable<SceneObject>> Build)
{
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];
}

public enum SceneLoadMode { Replace, Add }

/// <summary>A scene on its way; done from the start of a later frame on.</summary>
public sealed class SceneLoad(string name, SceneLoadMode mode)
{
    public string Name { get; } = name;
    public SceneLoadMode Mode { get; } = mode;
    public bool IsDone { get; internal set; }
    public float Progress => IsDone ? 1 : 0;
    /// <summary>Null until the load is done, and for ever when it failed.</summary>
    public Scene? Scene { get; internal set; }
}

/// <summary>The game's scenes: which exist, which are loaded, which is active. Scenes change between two frames: the last
/// hooks of the old one have run before the first of the new one.</summary>
public sealed class SceneManager
{
    readonly List<SceneFile> files = [];
    readonly List<Scene> loaded = [];
    readonly Queue<SceneLoad> pending = [];
    readonly Scene kept = new("Kept") { IsLoaded = true };
    readonly Lifecycle lifecycle;

    internal SceneManager(FrameSteps steps, Lifecycle lifecycle)
    {
        this.lifecycle = lifecycle;
        Active = new Scene("Start") { IsLoaded = true };
        loaded.Add(Active);
        steps.Add(FrameStep.Arrivals, RunPending);
    }

    public event Action<Scene, SceneLoadMode>? Loaded;

    /// <summary>New root objects are born here.</summary>
    public Scene Active { get; set; }

    /// <summary>The scenes that can be loaded, by index.</summary>
    public Items<SceneFile> Files => new(files);
    public Items<Scene> All => new(loaded);

    public IEnumerable<SceneObject> Roots => loaded.Append(kept).SelectMany(scene => scene.Roots).ToArray();

    public void Register(SceneFile file) => files.Add(file);

    public bool Exists(string name) => Find(name) != null;

    public SceneLoad Load(int index, SceneLoadMode mode = SceneLoadMode.Replace) => Load(files[index].Name, mode);

    public SceneLoad Load(string name, SceneLoadMode mode = SceneLoadMode.Replace)
    {
        var load = new SceneLoad(name, mode);
        pending.Enqueue(load);
        return load;
    }

    public void Unload(Scene scene)
    {
        scene.DestroyAll();
        loaded.Remove(scene);
        if (scene == Active) Active = loaded.Count > 0 ? loaded[^1] : kept;
    }

    /// <summary>Lets a root object survive every change of scene.</summary>
    public void Keep(SceneObject root) => kept.Take(root);

    SceneFile? Find(string name) => files.Find(file => file.Name == name || file.Path == name);

    void RunPending()
    {
        for (var count = pending.Count; count > 0; count--) Run(pending.Dequeue());
    }

    void Run(SceneLoad load)
    {
        load.IsDone = true;
        if (Find(load.Name) is not { } file)
        {
            Log.Error($"There is no scene '{load.Name}'.");
            return;
        }
        if (load.Mode == SceneLoadMode.Replace)
        {
            foreach (var old in loaded.ToArray()) old.DestroyAll();
            loaded.Clear();
            lifecycle.RemoveDestroyed();
        }
        var scene = new Scene(file.Name) { IsLoaded = true };
        loaded.Add(scene);
        if (load.Mode == SceneLoadMode.Replace) Active = scene;
        Fill(scene, file);
        load.Scene = scene;
        Loaded?.Invoke(scene, load.Mode);
    }

    static void Fill(Scene scene, SceneFile file)
    {
        try
        {
            foreach (var root in file.Build()) scene.Add(root);
        }
        catch (Exception exception)
        {
            Log.Error($"Scene '{file.Name}' could not be built: {exception.Message}", exception);
        }
    }
}
