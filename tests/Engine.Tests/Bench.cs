namespace Tabletop.Tests;

/// <summary>An engine that is stepped by hand, and that reports what it logs.</summary>
public sealed class Bench : IDisposable
{
    public Bench() => Log.Written += Remember;

    public Engine Engine { get; } = new();
    public List<string> Errors { get; } = [];
    public List<string> Warnings { get; } = [];

    public void Frames(int count = 1, float delta = 0.1f)
    {
        for (var i = 0; i < count; i++) Engine.Frame(delta);
    }

    public void Dispose() => Log.Written -= Remember;

    void Remember(LogLevel level, string message, Exception? cause)
    {
        if (level != LogLevel.Info) (level == LogLevel.Error ? Errors : Warnings).Add(message);
    }
}

/// <summary>Writes down which hooks ran.</summary>
public class Witness(string name, List<string> diary) : Component
{
    public Action<Witness, string>? Reaction { get; init; }

    protected internal override void OnCreated() => Write("created");
    protected internal override void OnEnabled() => Write("enabled");
    protected internal override void OnStarted() => Write("started");
    protected internal override void OnUpdate() => Write("update");
    protected internal override void OnLateUpdate() => Write("late");
    protected internal override void OnDisabled() => Write("disabled");
    protected internal override void OnDestroyed() => Write("destroyed");

    void Write(string what)
    {
        diary.Add($"{name} {what}");
        Reaction?.Invoke(this, what);
    }
}

public static class Building
{
    /// <summary>For objects whose properties stand in the initialiser already.</summary>
    public static SceneObject With(this SceneObject sceneObject, params ReadOnlySpan<Component> components)
    {
        foreach (var component in components) sceneObject.Add(component);
        return sceneObject;
    }
}
