using System.Numerics;

namespace Tabletop;

/// <summary>Fills a mesh with quads that hold for one frame, without allocating once it is large enough.</summary>
ref struct LiveQuads(Mesh mesh, int most)
{
    const int MostQuads = Mesh.MostVertices / 4;

    static readonly ushort[] indices = CreateIndices();

    readonly MeshVertex[] vertices = mesh.Vertices.Length >= Math.Min(most, MostQuads) * 4
        ? mesh.Vertices : new MeshVertex[(int)BitOperations.RoundUpToPowerOf2((uint)Math.Min(most, MostQuads) * 4)];
    int count;

    /// <summary>Corners go round; the picture's upper left is (0, 0).</summary>
    public void Add(Vector3 lowerLeft, Vector3 upperLeft, Vector3 upperRight, Vector3 lowerRight,
        uint leftColor, uint rightColor, float left = 0, float right = 1)
    {
        if ((count + 1) * 4 > vertices.Length) return;
        var start = count++ * 4;
        vertices[start] = new MeshVertex(lowerLeft, Vector3.UnitY, new Vector2(left, 1), leftColor);
        vertices[start + 1] = new MeshVertex(upperLeft, Vector3.UnitY, new Vector2(left, 0), leftColor);
        vertices[start + 2] = new MeshVertex(upperRight, Vector3.UnitY, new Vector2(right, 0), rightColor);
        vertices[start + 3] = new MeshVertex(lowerRight, Vector3.UnitY, new Vector2(right, 1), rightColor);
    }

    public readonly void Finish() => mesh.Update(vertices, count * 4, indices, count * 6);

    static ushort[] CreateIndices()
    {
        ReadOnlySpan<byte> corners = [0, 1, 2, 0, 2, 3];
        var all = new ushort[MostQuads * 6];
        for (var i = 0; i < all.Length; i++) all[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        return all;
    }
}
