namespace Tabletop;

/// <summary>A view that an output camera can take. The enabled one of highest priority is shown; among equals the one that was
/// enabled last.</summary>
public sealed class VirtualCamera : Component
{
    int movedInFrame;
    bool isFresh = true;

    public int Priority { get; set; }
    public Lens Lens { get; set; } = new(40);
    public Transform? Follow { get; set; }
    public Transform? LookAt { get; set; }

    /// <summary>When its turn comes, it sets out from where the output camera is.</summary>
    public bool InheritsPosition { get; set; }

    /// <summary>Chooses the place; without one the object stays where it is put.</summary>
    public CameraBody? Body { get; set; }

    /// <summary>Chooses the direction; without one the object's own holds.</summary>
    public CameraAim? Aim { get; set; }

    public CameraState State { get; private set; }

    protected internal override void OnEnabled()
    {
        isFresh = true;
        Engine.World.Views.Add(this);
    }

    protected internal override void OnDisabled() => Engine.World.Views.Remove(this);

    internal void SetOutFrom(in CameraState state)
    {
        Transform.Position = state.CorrectedPosition;
        isFresh = false;
    }

    /// <summary>Once a frame, whoever asks.</summary>
    internal void Move(int frame, float delta, float aspect)
    {
        if (movedInFrame == frame) return;
        movedInFrame = frame;
        if (isFresh) delta = -1;
        isFresh = false;
        Lens = Lens with { Aspect = aspect };
        var state = new CameraState(Transform.Position, Transform.Rotation, Lens);
        Body?.Place(Follow, ref state, delta);
        foreach (var component in Object.Components)
            if (component is ICameraExtension extension && component.IsActiveAndEnabled) extension.AfterBody(this, ref state, delta);
        if (LookAt.Exists()) Aim?.Turn(LookAt, ref state, delta);
        State = state;
        (Transform.Position, Transform.Rotation) = (state.Position, state.Rotation);
    }
}
