using System.Numerics;

namespace Tabletop;

/// <summary>An upright box by its lowest and its highest corner.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>Holds nothing, not even a point; grows from there.</summary>
    public static readonly Bounds None = new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    public bool IsNone => Min.X > Max.X;
    public Vector3 Center => (Min + Max) / 2;
    public Vector3 Size => Max - Min;
    /// <summary>Half the size.</summary>
    public Vector3 Extents => (Max - Min) / 2;

    public static Bounds Around(Vector3 center, Vector3 extents) => new(center - extents, center + extents);

    public Bounds Including(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));
    public Bounds Including(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    /// <summary>How far a point lies outside; 0 inside.</summary>
    public float Distance(Vector3 point) => Vector3.Max(Vector3.Max(Min - point, point - Max), Vector3.Zero).Length();

    /// <summary>One of the eight corners, 0 to 7.</summary>
    public Vector3 Corner(int corner) =>
        new((corner & 1) == 0 ? Min.X : Max.X, (corner & 2) == 0 ? Min.Y : Max.Y, (corner & 4) == 0 ? Min.Z : Max.Z);

    /// <summary>The upright box around this one once it is placed.</summary>
    public Bounds Placed(in Matrix4x4 placement)
    {
        var placed = None;
        for (var corner = 0; corner < 8; corner++) placed = placed.Including(Vector3.Transform(Corner(corner), placement));
        return placed;
    }
}
