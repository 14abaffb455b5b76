namespace Tabletop;

/// <summary>Gives the camera on its object the view of the virtual camera with the highest priority, among those whose render
/// layer the camera sees, and glides there when another one takes its turn. Switched on, it opens without a blend.</summary>
public sealed class CameraBlender : Component
{
    VirtualCamera? leaving;
    CameraState from, now;
    bool isCutting;

    /// <summary>What the blends of a new virtual camera take; 0 cuts.</summary>
    public float BlendSeconds { get; set; } = 2;
    public Ease BlendEase { get; set; } = Ease.CubicInOut;

    public Camera? OutputCamera { get; private set; }

    /// <summary>The virtual camera that is shown, or that the running blend leads to.</summary>
    public VirtualCamera? Shown { get; private set; }

    /// <summary>Where the running blend leads; null between blends.</summary>
    public VirtualCamera? Incoming => IsBlending ? Shown : null;

    public bool IsBlending { get; private set; }
    public float BlendDuration { get; private set; }
    /// <summary>Seconds since the running blend began.</summary>
    public float BlendTime { get; private set; }

    protected internal override void OnEnabled()
    {
        OutputCamera = Object.GetComponent<Camera>();
        Shown = null;
        IsBlending = false;
        Engine.World.Views.Add(this);
    }

    protected internal override void OnDisabled()
    {
        IsBlending = false;
        Engine.World.Views.Remove(this);
    }

    /// <summary>Ends the running blend, and that which the next frame would begin.</summary>
    public void Cut()
    {
        if (IsBlending && OutputCamera.Exists()) OutputCamera.LastCut = Engine.World.Views.CountCut();
        isCutting = true;
        IsBlending = false;
    }

    internal void Show(VirtualCamera? next, float delta, System.Numerics.Vector3 shake)
    {
        if (!next.Exists() || !OutputCamera.Exists()) return;
        if (next != Shown) Begin(next);
        else if (IsBlending) Advance(delta);
        isCutting = false;
        now = IsBlending ? CameraState.Lerp(from, next.State, BlendEase.At(BlendTime / BlendDuration)) : next.State;
        Transform.Position = now.CorrectedPosition + shake;
        Transform.Rotation = now.Rotation;
        OutputCamera.FieldOfView = now.Lens.FieldOfView;
        OutputCamera.OrthographicSize = now.Lens.OrthographicSize;
    }

    void Begin(VirtualCamera next)
    {
        // A blend that is cut short goes on from where it was.
        leaving = IsBlending ? null : Shown;
        from = now;
        IsBlending = Shown != null && BlendSeconds > 0 && !isCutting;
        Shown = next;
        BlendDuration = BlendSeconds;
        BlendTime = 0;
        if (!IsBlending) OutputCamera!.LastCut = Engine.World.Views.CountCut();
    }

    void Advance(float delta)
    {
        if (leaving is { IsActiveAndEnabled: true }) from = leaving.State;
        BlendTime += delta;
        if (BlendTime >= BlendDuration) (IsBlending, leaving) = (false, null);
    }

    internal CameraState Output => now;
}
