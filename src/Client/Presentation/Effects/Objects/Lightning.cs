using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Lets the line of the same object leap from one place to another, along another way in each frame.</summary>
public sealed class Lightning : VyrnBehaviour
{
    LineRenderer line = null!;

    public int NumPoints { get; init; } = 10;
    public required Transform LineStart { get; init; }
    public required Transform LineEnd { get; init; }
    /// <summary>How far it strays from the straight way.</summary>
    public float DesiredRadius { get; set; }
    public bool IsActivated { get; set; }

    protected override void OnCreated()
    {
        line = GetComponent<LineRenderer>()!;
        line.PointCount = Math.Max(NumPoints, 2);
    }

    protected override void OnUpdate()
    {
        line.Enabled = IsActivated;
        if (!IsActivated) return;
        var from = LineStart.Position;
        var to = LineEnd.Position;
        var last = line.PointCount - 1;
        for (var i = 1; i < last; i++) line[i] = Vector3.Lerp(from, to, (float)i / line.PointCount) + DesiredRadius * Chance.InBall();
        (line[0], line[last]) = (from, to);
    }
}
