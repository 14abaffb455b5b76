using System.Numerics;

namespace Tabletop;

/// <summary>Cuts the triangles of a net along the borders of openings.</summary>
sealed class ClayBorders(ClayNet net)
{
    const int MostSplits = 4;

    /// <summary>How far each point lies beyond the openings of the piece.</summary>
    readonly List<float> beyond = [];
    readonly Dictionary<(int, int), int> middles = [], crossings = [];
    readonly List<int> next = [];
    ClayPiece piece = null!;

    public void Cut(ClayPiece open)
    {
        piece = open;
        beyond.Clear();
        foreach (var point in net.Points) beyond.Add(open.BeyondOpenings(point));
        for (var round = 0; round < MostSplits && SplitBorders(); round++) { }
        crossings.Clear();
        for (var i = 0; i < net.Triangles.Count; i += 3) Clip(net.Triangles[i], net.Triangles[i + 1], net.Triangles[i + 2]);
        TakeNext();
    }

    /// <summary>Keeps the part of a triangle that no opening takes.</summary>
    void Clip(int a, int b, int c)
    {
        Span<int> kept = stackalloc int[4];
        var count = 0;
        foreach (var (from, to) in (ReadOnlySpan<(int, int)>)[(a, b), (b, c), (c, a)])
        {
            if (beyond[from] <= 0) kept[count++] = from;
            if (beyond[from] <= 0 != beyond[to] <= 0)
                kept[count++] = Between(crossings, from, to, beyond[from] / (beyond[from] - beyond[to]));
        }
        for (var corner = 2; corner < count; corner++) next.AddRange([kept[0], kept[corner - 1], kept[corner]]);
    }

    /// <summary>Cuts large triangles on a border into smaller ones, so that the corners of small signs stay sharp. False when there
    /// was none.</summary>
    bool SplitBorders()
    {
        middles.Clear();
        var triangles = net.Triangles;
        for (var i = 0; i < triangles.Count; i += 3)
        {
            var a = triangles[i];
            var b = triangles[i + 1];
            var c = triangles[i + 2];
            if (!IsLargeOnBorder(a, b, c)) continue;
            foreach (var (from, to) in (ReadOnlySpan<(int, int)>)[(a, b), (b, c), (c, a)]) Between(middles, from, to, 0.5f);
        }
        if (middles.Count == 0) return false;
        for (var i = 0; i < triangles.Count; i += 3) Split(triangles[i], triangles[i + 1], triangles[i + 2]);
        TakeNext();
        return true;
    }

    bool IsLargeOnBorder(int a, int b, int c)
    {
        var pointA = net.Points[a];
        var pointB = net.Points[b];
        var pointC = net.Points[c];
        var length = MathF.Max(
            Vector3.Distance(pointA, pointB), MathF.Max(Vector3.Distance(pointB, pointC), Vector3.Distance(pointC, pointA)));
        var least = MathF.Min(beyond[a], MathF.Min(beyond[b], beyond[c]));
        var most = MathF.Max(beyond[a], MathF.Max(beyond[b], beyond[c]));
        return length >= piece.Net * 2 && most > 0 && least < length * 0.6f;
    }

    /// <summary>Cuts a triangle wherever one of its sides has got a middle, also for the sake of a neighbour: else the net would
    /// gape.</summary>
    void Split(int a, int b, int c)
    {
        var ab = FindMiddle(a, b);
        var bc = FindMiddle(b, c);
        var ca = FindMiddle(c, a);
        // Turned so that the sides with a middle come first.
        if (ab < 0 && (bc >= 0 || ca >= 0) || ab >= 0 && bc < 0 && ca >= 0) Split(b, c, a);
        else if (ab < 0) next.AddRange([a, b, c]);
        else if (bc < 0) next.AddRange([a, ab, c, ab, b, c]);
        else if (ca < 0) next.AddRange([ab, b, bc, a, ab, c, ab, bc, c]);
        else next.AddRange([a, ab, ca, ab, b, bc, ca, bc, c, ab, bc, ca]);
    }

    void TakeNext()
    {
        net.Triangles.Clear();
        net.Triangles.AddRange(next);
        next.Clear();
    }

    int FindMiddle(int a, int b) => middles.GetValueOrDefault(a < b ? (a, b) : (b, a), -1);

    /// <summary>A new point on the line between two, the same for both triangles that meet there.</summary>
    int Between(Dictionary<(int, int), int> known, int a, int b, float share)
    {
        var line = a < b ? (a, b) : (b, a);
        if (known.TryGetValue(line, out var point)) return point;
        net.Points.Add(net.Settle(Vector3.Lerp(net.Points[a], net.Points[b], share)));
        beyond.Add(piece.BeyondOpenings(net.Points[^1]));
        return known[line] = net.Points.Count - 1;
    }
}
