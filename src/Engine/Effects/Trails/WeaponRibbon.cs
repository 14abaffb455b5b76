using System.Numerics;

namespace Tabletop;

/// <summary>The swoosh behind a blade: a band between the ways of its base and its tip.</summary>
public class WeaponRibbon : Renderer
{
    readonly List<(double Time, Vector3 Base, Vector3 Tip)> points = [];
    Vector3 lastPosition;

    public Transform? Base { get; set; }
    public Transform? Tip { get; set; }

    /// <summary>Off, the band that is there fades out.</summary>
    public bool Emit { get; set; } = true;
    /// <summary>Emits for so many seconds only; 0 has no limit.</summary>
    public float EmitTime { get; set; }
    /// <summary>Seconds that a point of the band lives.</summary>
    public float LifeTime { get; set; } = 1;
    public float MinVertexDistance { get; set; } = 0.1f;
    public float MaxVertexDistance { get; set; } = 10;
    /// <summary>In degrees; on a straighter way the last point moves along instead of a new one.</summary>
    public float MaxAngle { get; set; } = 3;

    /// <summary>Destroys its object when the band has faded out.</summary>
    public bool AutoDestruct { get; set; }

    public override Bounds Bounds => new(Transform.Position, Transform.Position);

    internal int PointCount => points.Count;

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        points.Clear();
    }

    protected internal override void OnLateUpdate()
    {
        var now = Engine.Clock.Time;
        CountDown();
        if (Emit && Base.Exists() && Tip.Exists()) Record(now);
        var passed = 0;
        while (passed < points.Count && now - points[passed].Time > LifeTime) passed++;
        if (passed > 0) points.RemoveRange(0, passed);
        if (AutoDestruct && !Emit && points.Count == 0) Object.Destroy();
    }

    void CountDown()
    {
        if (!Emit || EmitTime == 0) return;
        EmitTime -= Engine.Clock.Delta;
        if (EmitTime == 0) EmitTime = -1;
        if (EmitTime < 0) Emit = false;
    }

    void Record(double now)
    {
        var way = Vector3.Distance(Transform.Position, lastPosition);
        var moves = points.Count > 0 && (way <= MinVertexDistance || points.Count > 2 && IsStraight() && way <= MaxVertexDistance);
        if (moves) points[^1] = (points[^1].Time, Base!.Position, Tip!.Position);
        else if (way > MinVertexDistance || points.Count == 0)
        {
            points.Add((now, Base!.Position, Tip!.Position));
            lastPosition = Transform.Position;
        }
    }

    bool IsStraight()
    {
        var a = points[^2].Tip - points[^3].Tip;
        var b = points[^1].Tip - points[^2].Tip;
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f || MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * 180 / MathF.PI <= MaxAngle;
    }

    protected internal override void Draw(WorldPicture picture)
    {
        if (points.Count < 2) return;
        var mesh = picture.TakeLiveMesh();
        var quads = new LiveQuads(mesh, points.Count);
        for (var i = 1; i < points.Count; i++)
            quads.Add(points[i - 1].Base, points[i - 1].Tip, points[i].Tip, points[i].Base, Fade(i - 1), Fade(i),
                (i - 1) / (float)points.Count, i / (float)points.Count);
        quads.Finish();
        picture.Add(mesh, Matrix4x4.Identity, Shown with { IsVeil = true });
    }

    uint Fade(int index) => Color.White.WithAlpha((float)index / points.Count).ToRgba();
}
