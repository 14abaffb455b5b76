using System.Numerics;

namespace Tabletop;

/// <summary>A shape that knows how far any point is from its surface; inside, distances are negative.</summary>
abstract class Solid
{
    public abstract Bounds Bounds { get; }
    /// <summary>A figure asks for millions of distances. So this, and what leads here, is compiled at its best from the first call
    /// on.</summary>
    public abstract float Distance(Vector3 point);

    /// <summary>Closed rings of equally many points that lie about on the surface, from one end to the other; null for a shape that
    /// has no such skin.</summary>
    /// <param name="width">How far points lie apart where nothing asks for more.</param>
    public virtual List<Vector3[]>? Wrap(float width) => null;

    /// <summary>Leaves out points of a smooth curve that lie closer together than need be, those that were written down last.</summary>
    /// <param name="steps">From one written point to the next.</param>
    protected static List<Vector4> Thin(List<Vector4> curve, float width, int steps)
    {
        var kept = new List<Vector4> { curve[0] };
        for (var i = 1; i + 1 < curve.Count; i++)
        {
            var least = width * (i % steps == 0 ? 0.4f : 0.9f);
            if (Vector4.Distance(curve[i], kept[^1]) >= least && Vector4.Distance(curve[i], curve[^1]) >= least / 2) kept.Add(curve[i]);
        }
        kept.Add(curve[^1]);
        return kept;
    }

    protected static Vector3[] Ring(int columns, Func<float, Vector3> at) =>
        [.. Enumerable.Range(0, columns).Select(column => at(column * 2 * MathF.PI / columns))];
}
