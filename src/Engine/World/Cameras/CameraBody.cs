using System.Numerics;

namespace Tabletop;

/// <summary>How a virtual camera follows its target. A negative delta stands for a new start, without damping.</summary>
public abstract class CameraBody
{
    internal abstract void Place(Transform? target, ref CameraState state, float delta);
}

/// <summary>Keeps a distance from the target.</summary>
public sealed class FollowBody : CameraBody
{
    public Vector3 Offset { get; set; } = new(0, 0, -10);
    /// <summary>Seconds until the camera has nearly arrived.</summary>
    public float Damping { get; set; }
    /// <summary>Turns the offset with the target.</summary>
    public bool TurnsWithTarget { get; set; }

    internal override void Place(Transform? target, ref CameraState state, float delta)
    {
        if (!target.Exists()) return;
        var goal = target.Position + (TurnsWithTarget ? Vector3.Transform(Offset, target.Rotation) : Offset);
        state.Position = Vector3.Lerp(state.Position, goal, Tabletop.Damping.Share(Damping, delta));
    }
}

/// <summary>Moves without turning, so that the target, or the whole of a group, is seen at a place of the picture.</summary>
public sealed class FramingBody : CameraBody
{
    public float Distance { get; set; } = 10;
    /// <summary>Seconds until the camera has nearly arrived: aside, up and along its view.</summary>
    public Vector3 Damping { get; set; } = Vector3.One;
    /// <summary>0 left to 1 right.</summary>
    public float ScreenX { get; set; } = 0.5f;
    /// <summary>0 top to 1 bottom.</summary>
    public float ScreenY { get; set; } = 0.5f;

    /// <summary>The share of the picture that a group of targets may fill; the distance grows for it. 0 ignores its size.</summary>
    public float GroupShare { get; set; } = 0.8f;

    internal override void Place(Transform? target, ref CameraState state, float delta)
    {
        if (!target.Exists()) return;
        var point = target.Position;
        var distance = Distance;
        if (GroupShare > 0 && target.Object.GetComponent<ICameraTargetGroup>() is { IsEmpty: false } group)
        {
            point = group.BoundingBox.Center;
            distance = MathF.Max(distance, Fit(group.BoundingBox, state));
        }
        var half = state.Lens.HalfSizeAt(distance);
        var seen = new Vector3((2 * ScreenX - 1) * half.X, (1 - 2 * ScreenY) * half.Y, distance);
        var way = Vector3.Transform(point - state.Position, Quaternion.Inverse(state.Rotation)) - seen;
        way *= Tabletop.Damping.Share(Damping, delta);
        state.Position += Vector3.Transform(way, state.Rotation);
    }

    /// <summary>The distance from which a box fits into the picture.</summary>
    float Fit(in Bounds box, in CameraState state)
    {
        var seen = box.Placed(Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(state.Rotation))).Extents;
        var half = state.Lens.HalfSizeAt(1) * GroupShare;
        return MathF.Max(seen.X / half.X, seen.Y / half.Y) + seen.Z;
    }
}

/// <summary>Rides on a path, whatever the target does.</summary>
public sealed class PathBody(CameraPath path) : CameraBody
{
    public CameraPath Path { get; set; } = path;
    /// <summary>0 at the first point, 1 at the second, and so on.</summary>
    public float PathPosition { get; set; }
    /// <summary>Aside, up and along the path.</summary>
    public Vector3 PathOffset { get; set; }

    internal override void Place(Transform? target, ref CameraState state, float delta)
    {
        if (!Path.Exists()) return;
        var along = Angles.LookAlong(Path.DirectionAt(PathPosition));
        state.Position = Path.PointAt(PathPosition) + Vector3.Transform(PathOffset, along);
    }
}
