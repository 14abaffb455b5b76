namespace Tabletop;

/// <summary>What the components of an object with a <see cref="Sight"/> hear when a camera begins to see it, and when none does any more.
/// </summary>
public interface ISeen
{
    void OnSeen();
    void OnUnseen();
}

/// <summary>Watches whether any camera sees the renderer beside it.</summary>
public sealed class Sight : Component
{
    static readonly Rect whole = new(0, 0, 1, 1);

    public bool IsSeen { get; private set; }

    protected internal override void OnLateUpdate() =>
        Set(Object.GetComponent<Renderer>() is { IsActiveAndEnabled: true } renderer && IsSeenBy(renderer));

    protected internal override void OnDisabled() => Set(false);

    void Set(bool isSeen)
    {
        if (IsSeen == isSeen) return;
        IsSeen = isSeen;
        if (isSeen) Object.Tell<ISeen>(static hearer => hearer.OnSeen());
        else Object.Tell<ISeen>(static hearer => hearer.OnUnseen());
    }

    bool IsSeenBy(Renderer renderer)
    {
        foreach (var camera in Engine.World.Cameras)
            if ((camera.LayerMask & 1 << Object.Layer) != 0 && camera.BoxToViewport(renderer.Bounds).Overlaps(whole)) return true;
        return false;
    }
}
