using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tabletop;

sealed class BoxSolid(Vector3 size, float round) : Solid
{
    readonly Vector3 core = Vector3.Max(size / 2 - new Vector3(round), Vector3.Zero);

    public override Bounds Bounds => Bounds.Around(Vector3.Zero, size / 2);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public override float Distance(Vector3 point)
    {
        var beyond = Vector3.Abs(point) - core;
        return Vector3.Max(beyond, Vector3.Zero).Length() + MathF.Min(MathF.Max(beyond.X, MathF.Max(beyond.Y, beyond.Z)), 0) - round;
    }

    /// <summary>A box with cut edges: two points at every corner of a ring.</summary>
    public override List<Vector3[]> Wrap(float width)
    {
        var full = core + new Vector3(round);
        return [Level(0, 0, -full.Y), Level(core.X, core.Z, -full.Y), Level(full.X, full.Z, -core.Y), Level(full.X, full.Z, core.Y),
            Level(core.X, core.Z, full.Y), Level(0, 0, full.Y)];

        Vector3[] Level(float x, float z, float y)
        {
            var innerX = MathF.Min(x, core.X);
            var innerZ = MathF.Min(z, core.Z);
            return
            [
                new(x, y, -innerZ), new(x, y, innerZ), new(innerX, y, z), new(-innerX, y, z),
                new(-x, y, innerZ), new(-x, y, -innerZ), new(-innerX, y, -z), new(innerX, y, -z),
            ];
        }
    }
}
