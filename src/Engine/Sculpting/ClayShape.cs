using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tabletop;

enum ClayEffect { Join, Cut, Keep }

/// <summary>A solid where a stroke puts it.</summary>
sealed class ClayShape
{
    readonly Solid solid;
    readonly Matrix4x4 toSolid, fromSolid;
    readonly float scale, grow;
    /// <summary>The other side of a stroke that keeps what lies within either.</summary>
    readonly ClayShape? twin;

    public ClayShape(SculptStroke stroke, bool isMirrored, float growth)
    {
        solid = stroke.ToSolid();
        Effect = stroke.Cut ? ClayEffect.Cut : stroke.Keeps ? ClayEffect.Keep : ClayEffect.Join;
        Blend = stroke.Blend;
        grow = growth;
        fromSolid = stroke.Place(isMirrored);
        scale = MathF.Min(Row(fromSolid, 0), MathF.Min(Row(fromSolid, 1), Row(fromSolid, 2)));
        if (!Matrix4x4.Invert(fromSolid, out toSolid)) throw new FormatException("a stroke has no size");
        var box = solid.Bounds.Placed(fromSolid);
        Bounds = new Bounds(box.Min - new Vector3(grow), box.Max + new Vector3(grow));
        if (isMirrored || stroke is not { Mirror: true, Keeps: true }) return;
        twin = new ClayShape(stroke, isMirrored: true, growth);
        Bounds = Bounds.Including(twin.Bounds);
    }

    public ClayEffect Effect { get; }
    public float Blend { get; }
    public Bounds Bounds { get; }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Distance(Vector3 point)
    {
        var distance = solid.Distance(Vector3.Transform(point, toSolid)) * scale - grow;
        return twin == null ? distance : MathF.Min(distance, twin.Distance(point));
    }

    /// <summary>See <see cref="Solid.Wrap"/>.</summary>
    public List<Vector3[]>? Wrap(float width)
    {
        var skin = solid.Wrap(width / scale);
        if (skin == null) return null;
        foreach (var ring in skin)
            for (var i = 0; i < ring.Length; i++) ring[i] = Vector3.Transform(ring[i], fromSolid);
        return skin;
    }

    static float Row(in Matrix4x4 placement, int row) => new Vector3(placement[row, 0], placement[row, 1], placement[row, 2]).Length();
}
