using System.Numerics;
using System.Runtime.InteropServices;

namespace Tabletop;

/// <summary>A net of triangles over a piece of clay. Where strokes keep their own shape, the skin of each is pulled onto the whole;
/// where they flow into one another, <see cref="ClayCubes"/> finds the net. One net serves piece after piece.</summary>
sealed class ClayNet
{
    /// <summary>Closer to the surface than this, a point lies on it.</summary>
    const float Close = 0.002f;

    readonly ClayCubes cubes;
    readonly ClayBorders borders;
    ClayPiece piece = null!;

    public ClayNet() => (cubes, borders) = (new ClayCubes(this), new ClayBorders(this));

    public List<Vector3> Points { get; } = [];
    /// <summary>Three points each.</summary>
    public List<int> Triangles { get; } = [];

    public void Span(ClayPiece over)
    {
        piece = over;
        Points.Clear();
        Triangles.Clear();
        if (over.Wrap() is { } skins) skins.ForEach(Stretch);
        else cubes.Span(over);
        if (over.HasOpenings) borders.Cut(over);
    }

    /// <summary>Moves a point onto the surface.</summary>
    public Vector3 Settle(Vector3 point)
    {
        var distance = piece.WholeDistance(point);
        // Deep inside another stroke, where it will be left out.
        if (distance < -piece.Weave) return point;
        for (var step = 0; step < 2 && MathF.Abs(distance) > Close; step++)
        {
            point -= piece.Normal(point, 0.01f) * distance;
            distance = piece.WholeDistance(point);
        }
        return point;
    }

    /// <summary>Pulls the skin of one stroke onto the piece that all strokes make together.</summary>
    void Stretch(List<Vector3[]> skin)
    {
        var start = Points.Count;
        var columns = skin[0].Length;
        var first = Triangles.Count;
        foreach (var ring in skin)
            foreach (var point in ring) Points.Add(Settle(point));
        for (var row = 0; row + 1 < skin.Count; row++)
            for (var column = 0; column < columns; column++)
            {
                var a = start + row * columns + column;
                var b = start + row * columns + (column + 1) % columns;
                Triangles.AddRange([a, a + columns, b, b, a + columns, b + columns]);
            }
        TurnOutward(CollectionsMarshal.AsSpan(Triangles)[first..]);
    }

    /// <summary>Turns closed triangles round when they enclose less than nothing, as those of a mirrored stroke do.</summary>
    void TurnOutward(Span<int> closed)
    {
        var volume = 0f;
        for (var i = 0; i < closed.Length; i += 3)
            volume += Vector3.Dot(Points[closed[i]], Vector3.Cross(Points[closed[i + 1]], Points[closed[i + 2]]));
        if (volume >= 0) return;
        for (var i = 0; i < closed.Length; i += 3) (closed[i + 1], closed[i + 2]) = (closed[i + 2], closed[i + 1]);
    }
}
