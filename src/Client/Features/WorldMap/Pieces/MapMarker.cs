namespace Ostrevan.Client;

/// <summary>Tells who wants to know whether a place on the map is in view.</summary>
public sealed class MapMarker : VyrnBehaviour, ISeen
{
    public event Action<MapMarker, bool>? OnVisibilityChanged;

    /// <summary>None until it has been seen or has gone out of view.</summary>
    public bool? IsVisible { get; private set; }
    public MapLitterContainer? MapLitter { get; init; }
    public int MapLitterId { get; init; }

    /// <summary>Called at once when it is known whether the place is in view.</summary>
    public void AddVisiblityChangedListener(Action<MapMarker, bool>? action)
    {
        if (action == null) return;
        OnVisibilityChanged -= action;
        OnVisibilityChanged += action;
        if (IsVisible is { } isVisible) action(this, isVisible);
    }

    void ISeen.OnSeen() => Set(true);
    void ISeen.OnUnseen() => Set(false);

    protected override void OnDisabled() => IsVisible = null;

    protected override void OnDestroyed()
    {
        OnVisibilityChanged = null;
        base.OnDestroyed();
    }

    void Set(bool isVisible)
    {
        IsVisible = isVisible;
        OnVisibilityChanged?.Invoke(this, isVisible);
    }
}
