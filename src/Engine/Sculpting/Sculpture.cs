using System.Numerics;

namespace Tabletop;

/// <summary>The sculpted parts of a figure. Their meshes are empty until the clay is worked, which takes long and may be done on any
/// thread, and then shown.</summary>
sealed class Sculpture(SculptReader reader)
{
    readonly List<Mesh> meshes = [];
    readonly List<ClayPart> parts = [];
    readonly List<(MeshVertex[] Vertices, ushort[] Indices)> shapes = [];

    public bool IsEmpty => parts.Count == 0;

    /// <param name="toRoot">Where the part is while the figure stands still.</param>
    /// <param name="detail">Below 1 the nets are coarser, by as much.</param>
    public Mesh Add(string name, SculptStroke[] strokes, in Matrix4x4 toRoot, float detail = 1)
    {
        parts.Add(new ClayPart(reader.Read(strokes, detail), toRoot));
        meshes.Add(new Mesh(name, [], []));
        return meshes[^1];
    }

    public void Work()
    {
        foreach (var part in parts) shapes.Add(new ClayPainter(part, parts).Paint());
    }

    public void Show()
    {
        for (var i = 0; i < shapes.Count; i++) meshes[i].Update(shapes[i].Vertices, shapes[i].Indices);
        shapes.Clear();
    }
}
