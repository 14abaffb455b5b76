using System.Runtime.InteropServices;

namespace Tabletop;

/// <summary>Shows the trail beside it in the world.</summary>
public sealed class TrailRenderer : Renderer
{
    readonly List<SeenPoint> way = [];
    Trail? trail;

    public override Bounds Bounds => new(Transform.Position, Transform.Position);

    protected internal override void Draw(WorldPicture picture)
    {
        trail ??= Object.GetComponent<Trail>();
        way.Clear();
        for (var i = 0; i < trail?.PointCount; i++) way.Add(trail.See(i));
        WorldBand.Draw(picture, CollectionsMarshal.AsSpan(way), Shown);
    }
}
