using System.Diagnostics.CodeAnalysis;

namespace Tabletop;

/// <summary>Anything with an identity and an end: scene objects, components and assets.</summary>
public abstract class EngineObject
{
    static int lastId;

    /// <summary>Unique among all engine objects of this run; 0 once the object is gone for good.</summary>
    public int InstanceId { get; private set; } = Interlocked.Increment(ref lastId);

    /// <summary>True from the destroy call on. Ask <see cref="Life.Exists"/> instead: it covers null too.</summary>
    public bool IsDestroyed { get; internal set; }

    internal void Forget() => InstanceId = 0;
}

public static class Life
{
    /// <summary>The one test for "is there such a thing": not null and not destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this EngineObject? thing) => thing is { IsDestroyed: false };

    /// <summary>The thing itself, or null when it has been destroyed.</summary>
    public static T? IfExists<T>(this T? thing) where T : EngineObject => thing is { IsDestroyed: false } ? thing : null;
}
