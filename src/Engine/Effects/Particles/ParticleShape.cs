using System.Numerics;

namespace Tabletop;

public enum ParticleShapeKind { Point, Ball, Circle, Cone, Box, Mesh, Path }

/// <summary>Where particles are born, and in which direction they leave. The object's y axis is the middle of a cone.</summary>
public sealed class ParticleShape
{
    public bool Enabled { get; set; } = true;
    public ParticleShapeKind Kind { get; set; }
    /// <summary>A path is twice as long and lies along the x axis; particles are born where it begins.</summary>
    public float Radius { get; set; } = 1;
    /// <summary>Of a cone, in degrees from its middle.</summary>
    public float Angle { get; set; } = 25;
    /// <summary>The edges of a box; for all others the shape is drawn out by it.</summary>
    public Vector3 Scale { get; set; } = Vector3.One;
    public Mesh? Mesh { get; set; }
    /// <summary>Its mesh, wherever it moves, in place of <see cref="Mesh"/>.</summary>
    public MeshRenderer? MeshRenderer { get; set; }

    public static ParticleShape Cone(float angle, float radius = 0) =>
        new() { Kind = ParticleShapeKind.Cone, Angle = angle, Radius = radius };
    public static ParticleShape Ball(float radius) => new() { Kind = ParticleShapeKind.Ball, Radius = radius };
    public static ParticleShape Circle(float radius) => new() { Kind = ParticleShapeKind.Circle, Radius = radius };

    internal (Vector3 Place, Vector3 Direction) Draw(Transform at)
    {
        if (!Enabled) return (Vector3.Zero, Vector3.UnitY);
        if (Kind == ParticleShapeKind.Mesh) return DrawOnMesh(at);
        if (Kind == ParticleShapeKind.Box) return (Chance.InBox() / 2 * Scale, Vector3.UnitY);
        if (Kind == ParticleShapeKind.Path) return (new Vector3(-Radius, 0, 0) * Scale, Vector3.UnitY);
        var direction = Kind switch
        {
            ParticleShapeKind.Circle => OnCircle(),
            ParticleShapeKind.Cone => InCone(),
            _ => OnBall(),
        };
        var place = Kind switch
        {
            ParticleShapeKind.Point => Vector3.Zero,
            ParticleShapeKind.Cone => new Vector3(direction.X, 0, direction.Z) * Radius,
            _ => direction * Radius,
        };
        return (place * Scale, direction);
    }

    (Vector3, Vector3) DrawOnMesh(Transform at)
    {
        var mesh = MeshRenderer.IfExists()?.Mesh ?? Mesh;
        if (mesh == null || mesh.VertexCount == 0) return (Vector3.Zero, Vector3.UnitY);
        var vertex = mesh.Vertices[Random.Shared.Next(mesh.VertexCount)];
        return !MeshRenderer.Exists() ? (vertex.Position * Scale, vertex.Normal)
            : (at.ToLocal(MeshRenderer.Transform.ToWorldPoint(vertex.Position)), vertex.Normal);
    }

    Vector3 InCone()
    {
        var (aside, up) = MathF.SinCos(Angle * MathF.PI / 180 * MathF.Sqrt(Random.Shared.NextSingle()));
        var way = OnCircle() * aside;
        return new Vector3(way.X, up, way.Y);
    }

    /// <summary>In the plane of x and y, as the interface is.</summary>
    static Vector3 OnCircle()
    {
        var (sin, cos) = MathF.SinCos(Random.Shared.NextSingle() * 2 * MathF.PI);
        return new Vector3(cos, sin, 0);
    }

    static Vector3 OnBall()
    {
        var z = Chance.Side();
        return OnCircle() * MathF.Sqrt(1 - z * z) + new Vector3(0, 0, z);
    }
}
