using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Turns something, once round if nothing else is said.</summary>
public sealed class Rotate : VyrnTweenBase
{
    /// <summary>Without one, its own object.</summary>
    public Transform? RotationTransform { get; init; }
    /// <summary>Degrees about each axis.</summary>
    public Vector3 Rotation { get; set; } = new(0, 0, 360);
    /// <summary>About the axes of what holds it, not about its own.</summary>
    public bool IsAboutParent { get; set; }

    public override void Play()
    {
        Stop();
        var turned = RotationTransform ?? Transform;
        var start = turned.LocalRotation;
        ActiveTween = Engine.Tweens.Start(turned, 0, 1, Duration, share =>
        {
            var turn = Angles.ToQuaternion(Rotation * share);
            turned.LocalRotation = IsAboutParent ? turn * start : start * turn;
        }, Options);
    }
}
