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
        var (scale, extents) = (Vector3.Abs(Transform.WorldScale), Size / 2);
        if (scale.X * scale.Y * scale.Z == 0) return false;
        extents += new Vector3(radius) / scale;
        var origin = Transform.ToLocal(ray.Origin) - Center;
        var way = Transform.ToLocal(ray.Origin + ray.Direction) - Center - origin;
        var (enter, leave, side) = (float.MinValue, float.MaxValue, 0);
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(way[axis]) < 1e-9f)
            {
                if (MathF.Abs(origin[axis]) > extents[axis]) return false;
                continue;
            }
            var (near, far) = ((-extents[axis] - origin[axis]) / way[axis], (extents[axis] - origin[axis]) / way[axis]);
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

public sealed class SphereCollider : Collider
{
    public Vector3 Center { get; set; }
    public float Radius { get; set; } = 0.5f;

    Vector3 Place => Transform.ToWorldPoint(Center);

    float WorldRadius
    {
        get
        {
            var scale = Vector3.Abs(Transform.WorldScale);
            return Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        }
    }

    internal override bool Meets(in Ray ray, float radius, ref float distance, out Vector3 normal)
    {
        normal = default;
        var (way, reach) = (ray.Origin - Place, WorldRadius + radius);
        var along = Vector3.Dot(way, ray.Direction);
        var root = along * along - way.LengthSquared() + reach * reach;
        if (root < 0) return false;
        var enter = -along - MathF.Sqrt(root);
        if (enter < 0 || enter > distance) return false;
        distance = enter;
        normal = (way + ray.Direction * enter) / reach;
        return true;
    }

    internal override bool Overlaps(Vector3 center, float radius) => Vector3.Distance(Place, center) <= WorldRadius + radius;
}

/// <summary>The triangles of a mesh, for grounds. Bodies meet it with their middle, and nothing is inside it.</summary>
public sealed class MeshCollider : Collider
{
    public Mesh? Mesh { get; set; }

    internal override bool Meets(in Ray ray, float radius, ref float distance, out Vector3 normal)
    {
        normal = default;
        if (Mesh == null) return false;
        var origin = Transform.ToLocal(ray.Origin);
        var way = Transform.ToLocal(ray.Origin + ray.Direction) - origin;
        var (vertices, indices, isMet) = (Mesh.Vertices, Mesh.Indices, false);
        for (var i = 0; i < Mesh.IndexCount; i += 3)
        {
            var corner = vertices[indices[i]].Position;
            var (a, b) = (vertices[indices[i + 1]].Position - corner, vertices[indices[i + 2]].Position - corner);
            if (!MeetsTriangle(origin - corner, way, a, b, ref distance)) continue;
            isMet = true;
            normal = Vector3.Cross(a, b);
        }
        if (!isMet) return false;
        normal = Vector3.Normalize(Vector3.Transform(normal, Transform.Rotation));
        if (Vector3.Dot(normal, ray.Direction) > 0) normal = -normal;
        return true;
    }

    /// <summary>The corner between both sides is the origin.</summary>
    static bool MeetsTriangle(Vector3 origin, Vector3 way, Vector3 a, Vector3 b, ref float distance)
    {
        var across = Vector3.Cross(way, b);
        var slope = Vector3.Dot(a, across);
        if (MathF.Abs(slope) < 1e-9f) return false;
        var u = Vector3.Dot(origin, across) / slope;
        if (u is < 0 or > 1) return false;
        var up = Vector3.Cross(origin, a);
        var v = Vector3.Dot(way, up) / slope;
        if (v < 0 || u + v > 1) return false;
        var at = Vector3.Dot(b, up) / slope;
        if (at < 0 || at > distance) return false;
        distance = at;
        return true;
    }

    internal override bool Overlaps(Vector3 center, float radius) => false;
}
