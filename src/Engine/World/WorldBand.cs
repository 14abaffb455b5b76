using System.Numerics;

namespace Tabletop;

/// <summary>Draws a way through the world as a band that faces the eye.</summary>
static class WorldBand
{
    public static void Draw(WorldPicture picture, ReadOnlySpan<SeenPoint> way, Surface surface)
    {
        if (way.Length < 2) return;
        var mesh = picture.TakeLiveMesh();
        var quads = new LiveQuads(mesh, way.Length);
        var before = way[0];
        var sideBefore = SideAt(way, 0, picture.Eye);
        for (var i = 1; i < way.Length; i++)
        {
            var here = way[i];
            var side = SideAt(way, i, picture.Eye);
            quads.Add(before.Place - sideBefore * before.HalfWidth, before.Place + sideBefore * before.HalfWidth,
                here.Place + side * here.HalfWidth, here.Place - side * here.HalfWidth, before.Color.ToRgba(),
                here.Color.ToRgba(), 0.5f, 0.5f);
            before = here;
            sideBefore = side;
        }
        quads.Finish();
        picture.Add(mesh, Matrix4x4.Identity, surface with { IsVeil = true });
    }

    /// <summary>Across the way and across the view.</summary>
    static Vector3 SideAt(ReadOnlySpan<SeenPoint> way, int index, Vector3 eye)
    {
        var along = way[Math.Min(index + 1, way.Length - 1)].Place - way[Math.Max(index - 1, 0)].Place;
        var side = Vector3.Cross(along, eye - way[index].Place);
        return side.LengthSquared() < 1e-12f ? Vector3.Zero : Vector3.Normalize(side);
    }
}
