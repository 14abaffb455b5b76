using System.Numerics;

namespace Tabletop;

/// <summary>Shows the trail beside it in the world as a band that faces the camera.</summary>
public sealed class TrailRenderer : Renderer
{
    Trail? trail;

    public override Bounds Bounds => new(Transform.Position, Transform.Position);

    protected internal override void Draw(WorldPicture picture)
    {
        trail ??= Object.GetComponent<Trail>();
        if (trail is not { PointCount: > 1 }) return;
        var mesh = picture.TakeLiveMesh();
        var quads = new LiveQuads(mesh, trail.PointCount);
        var before = trail.See(0);
        var sideBefore = SideAt(0, picture.Eye);
        for (var i = 1; i < trail.PointCount; i++)
        {
            var (here, side) = (trail.See(i), SideAt(i, picture.Eye));
            quads.Add(before.Place - sideBefore * before.HalfWidth, before.Place + sideBefore * before.HalfWidth,
                here.Place + side * here.HalfWidth, here.Place - side * here.HalfWidth, before.Color.ToRgba(),
                here.Color.ToRgba(), 0.5f, 0.5f);
            (before, sideBefore) = (here, side);
        }
        quads.Finish();
        picture.Add(mesh, Matrix4x4.Identity, Shown with { IsVeil = true });
    }

    /// <summary>Across the way and across the view.</summary>
    Vector3 SideAt(int index, Vector3 eye)
    {
        var way = trail!.See(Math.Min(index + 1, trail.PointCount - 1)).Place - trail.See(Math.Max(index - 1, 0)).Place;
        var side = Vector3.Cross(way, eye - trail.See(index).Place);
        return side.LengthSquared() < 1e-12f ? Vector3.Zero : Vector3.Normalize(side);
    }
}
