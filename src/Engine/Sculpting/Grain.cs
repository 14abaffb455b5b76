using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tabletop;

/// <summary>Noise between −1 and 1 that is the same every time.</summary>
public static class Grain
{
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float At(Vector3 point)
    {
        var x = MathF.Floor(point.X);
        var y = MathF.Floor(point.Y);
        var z = MathF.Floor(point.Z);
        var u = Ease(point.X - x);
        var v = Ease(point.Y - y);
        var w = Ease(point.Z - z);
        var i = (int)x;
        var j = (int)y;
        var k = (int)z;
        return Mix(
            Mix(Mix(Random(i, j, k), Random(i + 1, j, k), u), Mix(Random(i, j + 1, k), Random(i + 1, j + 1, k), u), v),
            Mix(Mix(Random(i, j, k + 1), Random(i + 1, j, k + 1), u), Mix(Random(i, j + 1, k + 1), Random(i + 1, j + 1, k + 1), u), v), w);
    }

    static float Ease(float t) => t * t * (3 - 2 * t);
    static float Mix(float a, float b, float share) => a + (b - a) * share;

    static float Random(int x, int y, int z)
    {
        var hash = (uint)(x * 73856093 ^ y * 19349663 ^ z * 83492791);
        hash = (hash ^ hash >> 13) * 1274126177;
        return (hash ^ hash >> 16) / (float)(uint.MaxValue / 2) - 1;
    }
}
