using System.Numerics;
using System.Runtime.InteropServices;

namespace Tabletop;

[StructLayout(LayoutKind.Sequential)]
public record struct MeshVertex(Vector3 Position, Vector3 Normal, Vector2 TexturePoint, uint Rgba = uint.MaxValue);

/// <summary>Triangles in model space. Seen from outside, corners run clockwise (x right, y up, z away from the viewer).
/// Indices are 16 bits wide, so a mesh holds at most 65,536 vertices.</summary>
public sealed class Mesh
{
    public Mesh(string name, MeshVertex[] vertices, ushort[] indices)
    {
        if (vertices.Length > ushort.MaxValue + 1) throw new ArgumentException($"Mesh '{name}' has too many vertices.");
        (Name, Vertices, Indices) = (name, vertices, indices);
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var vertex in vertices)
            (min, max) = (Vector3.Min(min, vertex.Position), Vector3.Max(max, vertex.Position));
        (Min, Max) = vertices.Length == 0 ? (Vector3.Zero, Vector3.Zero) : (min, max);
    }

    public string Name { get; }
    public MeshVertex[] Vertices { get; private set; }
    public ushort[] Indices { get; private set; }
    public Vector3 Min { get; }
    public Vector3 Max { get; }

    /// <summary>Grows when the data has changed, as it does every frame for a trail.</summary>
    public int Version { get; private set; }

    public void Update(MeshVertex[] vertices, ushort[] indices)
    {
        (Vertices, Indices) = (vertices, indices);
        Version++;
    }
}
