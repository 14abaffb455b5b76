using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tabletop;

/// <summary>The pieces of a part, in the place that it has while the figure stands still.</summary>
sealed class ClayPart(ClayPiece[] pieces, Matrix4x4 toRoot)
{
    const float Least = 0.1f;

    readonly Matrix4x4 fromRoot = Matrix4x4.Invert(toRoot, out var back) ? back : Matrix4x4.Identity;
    readonly float scale = MathF.Cbrt(MathF.Abs(toRoot.GetDeterminant()));

    public ClayPiece[] Pieces => pieces;

    public Vector3 ToRoot(Vector3 point) => Vector3.Transform(point, toRoot);
    public Vector3 DirectionToRoot(Vector3 direction) => Vector3.Normalize(Vector3.TransformNormal(direction, toRoot));

    /// <summary>Adds the pieces that are no farther from a point of the figure than that, but for those too small to shade
    /// anything.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void CollectNear(Vector3 point, float reach, List<(ClayPart, ClayPiece)> near)
    {
        var here = Vector3.Transform(point, fromRoot);
        foreach (var piece in pieces)
            if (piece.Bounds.Extents.LengthSquared() > Least * Least && piece.Bounds.Distance(here) * scale < reach)
                near.Add((this, piece));
    }

    /// <summary>The distance to a piece, or <paramref name="least"/> when that is less.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Distance(ClayPiece piece, Vector3 point, float least)
    {
        var here = Vector3.Transform(point, fromRoot);
        return piece.Bounds.Distance(here) * scale < least ? MathF.Min(least, piece.Distance(here) * scale) : least;
    }

    /// <summary>The piece in which a point of another lies so deep that nobody will ever see it.</summary>
    public ClayPiece? FindHiding(Vector3 point, ClayPiece own)
    {
        foreach (var piece in pieces)
            if (piece.Bounds.Distance(point) == 0 && piece.Distance(point) < (piece == own ? -0.5f : -0.3f) * own.Net) return piece;
        return null;
    }
}
