using System.Numerics;

namespace Tabletop;

/// <summary>A shape that rays and moving bodies meet. As a trigger it lets them pass, and its object hears of bodies inside
/// (<see cref="ITriggerVolume"/>).</summary>
public abstract class Collider : Component
{
    public bool IsTrigger { get; set; }

    /// <summary>Where a ball that moves along a ray first touches the shape from outside; a ray is a ball without size.</summary>
    /// <param name="distance">In: how far it goes at most. Out: how far it came.</param>
    internal abstract bool Meets(in Ray ray, float radius, ref float distance, out Vector3 normal);

    internal abstract bool Overlaps(Vector3 center, float radius);

    protected internal override void OnEnabled() => Engine.Physics.Add(this);
    protected internal override void OnDisabled() => Engine.Physics.Remove(this);
}

public sealed class BoxCollider : Collider
{
    public Vector3 Center { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    internal override bool Meets(in Ray ray, float radius, ref float distance, out Vector3 normal)
    {
        normal = default;
        var scale = Vector3.Abs(Transform.WorldScale);
        var extents = Size / 2;
        if (scale.X * scale.Y * scale.Z == 0) return false;
        extents += new Vector3(radius) / scale;
        var origin = Transform.ToLocal(ray.Origin) - Center;
        var way = Transform.ToLocal(ray.Origin + ray.Direction) - Center - origin;
        var enter = float.MinValue;
        var leave = float.MaxValue;
        var side = 0;
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(way[axis]) < 1e-9f)
            {
                if (MathF.Abs(origin[axis]) > extents[axis]) return false;
                continue;
            }
            var near = (-extents[axis] - origin[axis]) / way[axis];
            var far = (extents[axis] - origin[axis]) / way[axis];
            if (near > far) (near, far) = (far, near);
            if (near > enter) (enter, side) = (near, axis);
            leave = MathF.Min(leave, far);
        }
        if (enter < 0 || enter > leave || enter > distance) return false;
        distance = enter;
        var outward = Vector3.Zero;
        outward[side] = -MathF.Sign(way[side]);
        normal = Vector3.Transform(outward, Transform.Rotation);
        return true;
    }

    internal override bool Overlaps(Vector3 center, float radius)
    {
        var local = Transform.ToLocal(center);
        var nearest = Transform.ToWorldPoint(Vector3.Clamp(local, Center - Size / 2, Center + Size / 2));
        return Vector3.DistanceSquared(nearest, center) <= radius * radius;
    }
}
