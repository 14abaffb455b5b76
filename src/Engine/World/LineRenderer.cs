using System.Numerics;

namespace Tabletop;

/// <summary>A line through points of the world.</summary>
public sealed class LineRenderer : Renderer
{
    SeenPoint[] way = [];

    public float Width { get; set; } = 0.1f;

    /// <summary>New ones lie in the middle of the world until they are placed.</summary>
    public int PointCount
    {
        get => way.Length;
        set => Array.Resize(ref way, value);
    }

    public Vector3 this[int index]
    {
        get => way[index].Place;
        set => way[index] = new SeenPoint(value, Width / 2, Color.White);
    }

    public override Bounds Bounds => way.Length == 0
        ? new Bounds(Transform.Position, Transform.Position)
        : way.Aggregate(Bounds.None, static (all, point) => all.Including(point.Place));

    protected internal override void Draw(WorldPicture picture) => WorldBand.Draw(picture, way, Shown);
}
