using System.Numerics;
using System.Runtime.InteropServices;

namespace Tabletop;

[StructLayout(LayoutKind.Sequential)]
public record struct MeshVertex(Vector3 Position, Vector3 Normal, Vector2 TexturePoint, uint Rgba = uint.MaxValue);

/// <summary>Triangles in model space. Seen from outside, corners run clockwise (x right, y up, z away from the viewer).
/// Indices are 16 bits wide, so a mesh holds at most 65,536 vertices.</summary>
public sealed class Mesh
{
    public const int MostVertices = ushort.MaxValue + 1;

    public Mesh(string name, MeshVertex[] vertices, ushort[] indices)
    {
        Name = name;
        Set(vertices, vertices.Length, indices, indices.Length);
    }

    public string Name { get; }

    /// <summary>Only the first <see cref="VertexCount"/> count.</summary>
    public MeshVertex[] Vertices { get; private set; } = [];
    public int VertexCount { get; private set; }

    /// <summary>Three for each triangle; only the first <see cref="IndexCount"/> count.</summary>
    public ushort[] Indices { get; private set; } = [];
    public int IndexCount { get; private set; }

    public Bounds Bounds { get; private set; }

    /// <summary>Grows when the data has changed, as it does every frame for a trail.</summary>
    public int Version { get; private set; }

    public void Update(MeshVertex[] vertices, ushort[] indices) => Update(vertices, vertices.Length, indices, indices.Length);

    /// <summary>Takes the first entries of larger arrays, which the caller may fill again and hand over anew.</summary>
    public void Update(MeshVertex[] vertices, int vertexCount, ushort[] indices, int indexCount)
    {
        Set(vertices, vertexCount, indices, indexCount);
        Version++;
    }

    void Set(MeshVertex[] vertices, int vertexCount, ushort[] indices, int indexCount)
    {
        if (vertexCount > MostVertices) throw new ArgumentException($"Mesh '{Name}' has too many vertices.");
        Vertices = vertices;
        VertexCount = vertexCount;
        Indices = indices;
        IndexCount = indexCount;
        Bounds = vertexCount == 0 ? default : Bounds.None;
        for (var i = 0; i < vertexCount; i++) Bounds = Bounds.Including(vertices[i].Position);
    }
}
