using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tabletop;

sealed class BallSolid(Vector3 radii) : Solid
{
    public override Bounds Bounds => Bounds.Around(Vector3.Zero, radii);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public override float Distance(Vector3 point)
    {
        var near = (point / radii).Length();
        var slope = (point / (radii * radii)).Length();
        return slope < 1e-6f ? -MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z)) : near * (near - 1) / slope;
    }

    public override List<Vector3[]> Wrap(float width)
    {
        var rows = Math.Clamp((int)(MathF.PI * MathF.Max(radii.Y, radii.X) / width), 4, 16);
        return [.. Enumerable.Range(0, rows + 1).Select(row =>
        {
            var (away, up) = MathF.SinCos(MathF.PI * row / rows);
            return Ring(rows * 2, angle => radii * new Vector3(away * MathF.Cos(angle), -up, away * MathF.Sin(angle)));
        })];
    }
}
