using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Tabletop;

/// <summary>A row of straight segments, laid out so that eight are measured at once: sculpting asks for millions of distances.</summary>
sealed class Segments
{
    const int Lanes = 8;

    readonly Vector256<float>[] x, y, z, radius, alongX, alongY, alongZ, growth, perLength, slope, end;

    /// <param name="points">The radius in W.</param>
    public Segments(IReadOnlyList<Vector4> points)
    {
        var count = Math.Max(points.Count - 1, 1);
        x = Pack(i => points[i].X);
        y = Pack(i => points[i].Y);
        z = Pack(i => points[i].Z);
        radius = Pack(i => points[i].W);
        alongX = Pack(i => Way(i).X);
        alongY = Pack(i => Way(i).Y);
        alongZ = Pack(i => Way(i).Z);
        growth = Pack(i => Way(i).W);
        perLength = Pack(i => 1 / MathF.Max(new Vector3(Way(i).X, Way(i).Y, Way(i).Z).LengthSquared(), 1e-9f));
        slope = Pack(i => Way(i).Y == 0 ? 0 : Way(i).X / Way(i).Y);
        end = Pack(i => points[i].Y + Way(i).Y);

        Vector4 Way(int i) => points[Math.Min(i + 1, points.Count - 1)] - points[i];

        // Lanes to spare get segments without length at the last point.
        Vector256<float>[] Pack(Func<int, float> read)
        {
            var packed = new Vector256<float>[(count + Lanes - 1) / Lanes];
            for (var i = 0; i < packed.Length * Lanes; i++)
                packed[i / Lanes] = packed[i / Lanes].WithElement(i % Lanes, read(Math.Min(i, points.Count - 1)));
            return packed;
        }
    }

    /// <summary>To a tube round the segments.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Distance(Vector3 point)
    {
        var px = Vector256.Create(point.X);
        var py = Vector256.Create(point.Y);
        var pz = Vector256.Create(point.Z);
        var least = Vector256.Create(float.MaxValue);
        for (var i = 0; i < x.Length; i++)
        {
            var fromX = px - x[i];
            var fromY = py - y[i];
            var fromZ = pz - z[i];
            var share = Share((fromX * alongX[i] + fromY * alongY[i] + fromZ * alongZ[i]) * perLength[i]);
            fromX = fromX - alongX[i] * share;
            fromY = fromY - alongY[i] * share;
            fromZ = fromZ - alongZ[i] * share;
            least = Vector256.Min(least, Vector256.Sqrt(fromX * fromX + fromY * fromY + fromZ * fromZ) - radius[i] - growth[i] * share);
        }
        return Least(least);
    }

    /// <summary>In the plane of x and y: the distance, squared, and whether the segments lie round the point when a line is followed
    /// from it along x.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public (float Squared, bool IsInside) Measure(Vector2 point)
    {
        var px = Vector256.Create(point.X);
        var py = Vector256.Create(point.Y);
        var least = Vector256.Create(float.MaxValue);
        var crossings = Vector256<float>.Zero;
        for (var i = 0; i < x.Length; i++)
        {
            var fromX = px - x[i];
            var fromY = py - y[i];
            crossings ^= (Vector256.GreaterThan(y[i], py) ^ Vector256.GreaterThan(end[i], py))
                & Vector256.LessThan(fromX, slope[i] * fromY);
            var share = Share((fromX * alongX[i] + fromY * alongY[i]) * perLength[i]);
            (fromX, fromY) = (fromX - alongX[i] * share, fromY - alongY[i] * share);
            least = Vector256.Min(least, fromX * fromX + fromY * fromY);
        }
        return (Least(least), (BitOperations.PopCount(crossings.ExtractMostSignificantBits()) & 1) == 1);
    }

    static Vector256<float> Share(Vector256<float> along) =>
        Vector256.Min(Vector256.Max(along, Vector256<float>.Zero), Vector256<float>.One);

    static float Least(Vector256<float> values)
    {
        var four = Vector128.Min(values.GetLower(), values.GetUpper());
        var two = Vector128.Min(four, Vector128.Shuffle(four, Vector128.Create(2, 3, 0, 1)));
        return MathF.Min(two[0], two[1]);
    }
}
