using System.Numerics;

namespace Tabletop;

/// <summary>Remembers the way of its object for a while. A <see cref="TrailRenderer"/> beside it shows it in the world, a
/// <see cref="TrailGraphic"/> on the interface.</summary>
public sealed class Trail : Component
{
    readonly List<(Vector3 Place, double Time)> points = [];

    /// <summary>How long a point is remembered.</summary>
    public float Seconds { get; set; } = 0.4f;
    public float StartWidth { get; set; } = 0.2f;
    public float EndWidth { get; set; }
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White.WithAlpha(0);
    /// <summary>How far the object moves before a new point is taken.</summary>
    public float PointDistance { get; set; } = 0.05f;
    /// <summary>Off, the way that is there fades out.</summary>
    public bool Emits { get; set; } = true;

    /// <summary>Points are world places, the oldest first.</summary>
    internal int PointCount => points.Count;

    public void Clear() => points.Clear();

    protected internal override void OnDisabled() => Clear();

    protected internal override void OnLateUpdate()
    {
        var now = Engine.Clock.Time;
        var passed = 0;
        while (passed < points.Count && now - points[passed].Time > Seconds) passed++;
        if (passed > 0) points.RemoveRange(0, passed);
        if (!Emits) return;
        var place = Transform.Position;
        if (points.Count < 2 || Vector3.Distance(points[^2].Place, place) > PointDistance) points.Add((place, now));
        else points[^1] = (place, now);
    }

    internal SeenPoint See(int index)
    {
        var (place, time) = points[index];
        var age = Math.Clamp((float)(Engine.Clock.Time - time) / MathF.Max(Seconds, 0.001f), 0, 1);
        return new SeenPoint(place, (StartWidth + (EndWidth - StartWidth) * age) / 2, Color.Lerp(StartColor, EndColor, age));
    }
}

/// <summary>A point of a trail as its age makes it look.</summary>
readonly record struct SeenPoint(Vector3 Place, float HalfWidth, Color Color);
