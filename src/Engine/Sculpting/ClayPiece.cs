using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tabletop;

/// <summary>Strokes of one paint, kneaded into one solid.</summary>
sealed class ClayPiece
{
    /// <summary>Strokes that flow together farther than this have no skin of their own any more.</summary>
    const float MostWrapped = 0.05f;
    const float FinestNet = 0.01f;

    readonly List<ClayShape> shapes = [], openings = [];
    readonly List<(ClayShape Shape, Color Color)> strokes = [];
    readonly Vector3 grainSize;
    readonly float grainDepth;

    /// <param name="under">The strokes of the piece that it coats.</param>
    public ClayPiece(SculptStroke[] strokes, SculptStroke[] under)
    {
        var first = strokes[0];
        Color = Tabletop.Color.Parse(first.Color!);
        Shine = first.Shine;
        Net = first.Net;
        IsCrisp = first.Crisp;
        if (!(Net >= FinestNet)) throw new FormatException($"a net cannot be {Net} wide");
        Weave = under.FirstOrDefault()?.Net ?? Net;
        if ((first.Grain ?? under.FirstOrDefault()?.Grain) is [var aside, var up, var depth])
            (grainSize, grainDepth) = (new Vector3(1 / aside, 1 / up, 1 / aside), depth);
        foreach (var stroke in under)
            if (stroke.Paint == null) Add(stroke, first.Coat);
        foreach (var stroke in strokes) Add(stroke, 0);
        Bounds = Bounds.None;
        foreach (var shape in shapes)
            if (shape.Effect == ClayEffect.Join) Bounds = Bounds.Including(shape.Bounds);
        foreach (var shape in shapes.Concat(openings))
            if (shape.Effect == ClayEffect.Keep)
                Bounds = new Bounds(Vector3.Max(Bounds.Min, shape.Bounds.Min), Vector3.Min(Bounds.Max, shape.Bounds.Max));
        // Where shapes flow together they swell.
        var swell = new Vector3(grainDepth + (shapes.Count > 1 ? shapes.Max(shape => shape.Blend) / 3 : 0));
        Bounds = new Bounds(Bounds.Min - swell, Bounds.Max + swell);
    }

    public Color Color { get; }
    public float Shine { get; }
    public float Net { get; }
    /// <summary>The width of the net before its borders are cut: that of the piece under a coat.</summary>
    public float Weave { get; }
    public bool IsCrisp { get; }
    public Bounds Bounds { get; }

    /// <summary>Whether holes without walls were cut into it.</summary>
    public bool HasOpenings => openings.Count > 0;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Distance(Vector3 point)
    {
        var distance = WholeDistance(point);
        return HasOpenings ? MathF.Max(distance, BeyondOpenings(point)) : distance;
    }

    /// <summary>How deep a point lies where the clay is open; below 0 where it is not.</summary>
    public float BeyondOpenings(Vector3 point)
    {
        var deepest = float.MinValue;
        foreach (var opening in openings)
            deepest = MathF.Max(deepest, opening.Effect == ClayEffect.Keep ? opening.Distance(point) : -opening.Distance(point));
        return deepest;
    }

    /// <summary>As if nothing were open.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float WholeDistance(Vector3 point)
    {
        var distance = float.MaxValue;
        foreach (var shape in shapes)
        {
            var least = shape.Bounds.Distance(point);
            if (shape.Effect == ClayEffect.Join)
            {
                if (least < distance + shape.Blend) distance = Join(distance, shape.Distance(point), shape.Blend);
            }
            else if (shape.Effect == ClayEffect.Keep) distance = -Join(-distance, -shape.Distance(point), shape.Blend);
            else if (least == 0 || -least > distance - shape.Blend) distance = -Join(-distance, shape.Distance(point), shape.Blend);
        }
        return grainDepth > 0 && distance < grainDepth * 4 ? distance + Grain.At(point * grainSize) * grainDepth : distance;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Vector3 Normal(Vector3 point, float reach)
    {
        var a = new Vector3(1, -1, -1);
        var b = new Vector3(-1, -1, 1);
        var c = new Vector3(-1, 1, -1);
        var d = new Vector3(1, 1, 1);
        var slope = a * WholeDistance(point + a * reach) + b * WholeDistance(point + b * reach) + c * WholeDistance(point + c * reach)
            + d * WholeDistance(point + d * reach);
        return slope.LengthSquared() < 1e-12f ? Vector3.UnitY : Vector3.Normalize(slope);
    }

    /// <summary>How much the surface falls away around a point: 0 where it is even, about 0.5 on an edge, less than 0 in a
    /// groove.</summary>
    public float Bend(Vector3 point, Vector3 normal, float reach)
    {
        var aside = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) < 0.8f ? Vector3.UnitY : Vector3.UnitX)) * reach;
        var up = Vector3.Cross(normal, aside);
        return (WholeDistance(point + aside) + WholeDistance(point - aside) + WholeDistance(point + up) + WholeDistance(point - up))
            / (4 * reach);
    }

    public Color ColorAt(Vector3 point)
    {
        var color = Color;
        foreach (var (shape, paint) in strokes)
        {
            var cover = Math.Clamp(0.5f - shape.Distance(point) / MathF.Max(shape.Blend, 0.001f), 0, 1);
            if (cover > 0) color = Tabletop.Color.Lerp(color, paint, cover * cover * (3 - 2 * cover));
        }
        return color;
    }

    /// <summary>The skins of all strokes; null when they flow into one another too much, or something is carved out of them.</summary>
    public List<List<Vector3[]>>? Wrap()
    {
        var skins = new List<List<Vector3[]>>();
        foreach (var shape in shapes)
        {
            if (shape.Effect != ClayEffect.Join || shapes.Count > 1 && shape.Blend > MostWrapped || shape.Wrap(Weave) is not { } skin)
                return null;
            skins.Add(skin);
        }
        return skins;
    }

    void Add(SculptStroke stroke, float growth)
    {
        // A shape that keeps has its other side within itself: two of them would keep only what lies in both.
        foreach (var isMirrored in stroke is { Mirror: true, Keeps: false } ? new[] { false, true } : [false])
        {
            var shape = new ClayShape(stroke, isMirrored, growth);
            if (stroke.Paint != null) strokes.Add((shape, Tabletop.Color.Parse(stroke.Paint)));
            else (stroke.Open || stroke.Coat > 0 ? openings : shapes).Add(shape);
        }
    }

    /// <summary>The lesser of two distances, with a soft passage where they are alike.</summary>
    static float Join(float a, float b, float blend)
    {
        var near = MathF.Max(blend - MathF.Abs(a - b), 0);
        return near > 0 ? MathF.Min(a, b) - near * near / (4 * blend) : MathF.Min(a, b);
    }
}
