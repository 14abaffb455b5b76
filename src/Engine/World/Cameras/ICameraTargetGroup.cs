using System.Numerics;

namespace Tabletop;

/// <summary>Several targets that virtual cameras follow as one.</summary>
public interface ICameraTargetGroup
{
    /// <summary>In world coordinates.</summary>
    Bounds BoundingBox { get; }
    /// <summary>Whether no target has any weight.</summary>
    bool IsEmpty { get; }
}

public readonly record struct BoundingSphere(Vector3 Center, float Radius);
