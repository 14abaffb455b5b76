using System.Numerics;

namespace Tabletop;

/// <summary>Makes the mesh of a sculpted part and notes on it what a painter looks for: recesses, in which a dark wash gathers, and
/// edges, on which a dry brush leaves its paint.</summary>
sealed class ClayPainter(ClayPart part, IReadOnlyCollection<ClayPart> figure)
{
    /// <summary>How far apart the surface is felt for its direction, in widths of its net, and for its edges.</summary>
    const float Finger = 0.4f, Thumb = 0.06f;
    /// <summary>The cosine of the angle between a point's normal and a face from which on they are parted.</summary>
    const float Sharp = 0.96f;
    /// <summary>What is farther away than this takes no light.</summary>
    const float Farthest = 0.3f;

    readonly ClayNet net = new();
    readonly List<(ClayPart Part, ClayPiece Piece)> near = [];
    readonly List<MeshVertex> vertices = [];
    readonly List<ushort> indices = [];
    readonly Dictionary<(int Point, int Side), ushort> places = [];
    MeshVertex[] painted = [];

    public (MeshVertex[] Vertices, ushort[] Indices) Paint()
    {
        foreach (var piece in part.Pieces)
        {
            net.Span(piece);
            Paint(piece);
        }
        return ([.. vertices], [.. indices]);
    }

    void Paint(ClayPiece piece)
    {
        var points = net.Points;
        var hiding = points.ConvertAll(point => part.FindHiding(point, piece));
        painted = new MeshVertex[points.Count];
        places.Clear();
        for (var i = 0; i < net.Triangles.Count; i += 3)
        {
            var a = net.Triangles[i];
            var b = net.Triangles[i + 1];
            var c = net.Triangles[i + 2];
            var middle = (points[a] + points[b] + points[c]) / 3;
            // A handle may begin and end in the same piece, and be seen between.
            if (hiding[a] != null && hiding[a] == hiding[b] && hiding[b] == hiding[c] && part.FindHiding(middle, piece) != null) continue;
            var across = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
            if (across.LengthSquared() < 1e-14f) continue;
            var face = Vector3.Normalize(across);
            foreach (var corner in (ReadOnlySpan<int>)[a, b, c]) indices.Add(Place(piece, corner, face, middle));
        }
    }

    /// <summary>A point on a sharp edge has one normal for each side of the edge.</summary>
    ushort Place(ClayPiece piece, int corner, Vector3 face, Vector3 middle)
    {
        if (painted[corner].Normal == Vector3.Zero) painted[corner] = Paint(piece, net.Points[corner]);
        var vertex = painted[corner];
        var side = !piece.IsCrisp || Vector3.Dot(vertex.Normal, face) > Sharp ? 0 : 1 + SideOf(face);
        if (places.TryGetValue((corner, side), out var known)) return known;
        if (side > 0) vertex.Normal = piece.Normal(Vector3.Lerp(vertex.Position, middle, 0.4f), piece.Net * 0.15f);
        if (vertices.Count == Mesh.MostVertices) throw new FormatException("a part has too many points; give its pieces a wider net");
        vertices.Add(vertex);
        return places[(corner, side)] = (ushort)(vertices.Count - 1);
    }

    /// <summary>One of the six directions that a face can look.</summary>
    static int SideOf(Vector3 face)
    {
        var size = Vector3.Abs(face);
        return size.X > size.Y && size.X > size.Z ? face.X > 0 ? 0 : 1 : size.Y > size.Z ? face.Y > 0 ? 2 : 3 : face.Z > 0 ? 4 : 5;
    }

    MeshVertex Paint(ClayPiece piece, Vector3 point)
    {
        var normal = piece.Normal(point, piece.Net * Finger);
        var bend = piece.Bend(point, normal, Thumb);
        var open = Openness(part.ToRoot(point), part.DirectionToRoot(normal)) * (1 - Math.Clamp(-bend * 2.5f, 0, 0.6f));
        // A ball as large as a head bends too, yet has no edge.
        var edge = Math.Clamp((bend - 0.12f) * 3, 0, 1);
        return new MeshVertex(point, normal, new Vector2(open * (1 + edge), piece.Shine), piece.ColorAt(point).ToRgba());
    }

    /// <summary>How much of the light from around and above comes to a point: 0 to 1.</summary>
    float Openness(Vector3 point, Vector3 normal)
    {
        near.Clear();
        foreach (var other in figure) other.CollectNear(point, Farthest * 2, near);
        var sky = Vector3.Normalize(normal + new Vector3(0, 0.9f, -0.3f));
        var hidden = Hidden(point, normal, 0.06f) + Hidden(point, normal, 0.2f) + 0.85f * Hidden(point, sky, Farthest);
        return Math.Clamp(1 - hidden * 0.45f, 0, 1);
    }

    /// <summary>How much closer than it could be the clay is to a point that far away.</summary>
    float Hidden(Vector3 from, Vector3 way, float reach)
    {
        var point = from + way * reach;
        var least = reach;
        foreach (var (other, piece) in near) least = other.Distance(piece, point, least);
        return 1 - MathF.Max(least, 0) / reach;
    }
}
