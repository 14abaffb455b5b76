using System.Numerics;

namespace Tabletop;

/// <summary>Several targets that virtual cameras follow as one.</summary>
public interface ICameraTargetGroup
{
    Transform Transform { get; }
    /// <summary>In world coordinates.</summary>
    Bounds BoundingBox { get; }
    BoundingSphere Sphere { get; }
    /// <summary>Whether no target has any weight.</summary>
    bool IsEmpty { get; }
    /// <param name="observer">Takes points of the observer to the world.</param>
    Bounds GetViewSpaceBoundingBox(Matrix4x4 observer);
    /// <summary>Angles in degrees between which the observer sees the group (x up and down, y aside), and how near and far it
    /// reaches.</summary>
    void GetViewSpaceAngularBounds(Matrix4x4 observer, out Vector2 minAngles, out Vector2 maxAngles, out Vector2 zRange);
}

public readonly record struct BoundingSphere(Vector3 Center, float Radius);
