using System.Numerics;

namespace Tabletop;

/// <summary>A part's distance from its place at rest: moved, turned by Euler degrees, scaled.</summary>
public readonly record struct PartPose(Vector3 Move, Vector3 Turn, Vector3 Scale)
{
    public static readonly PartPose Rest = new(Vector3.Zero, Vector3.Zero, Vector3.One);

    public static PartPose Lerp(PartPose a, PartPose b, float t) =>
        new(Vector3.Lerp(a.Move, b.Move, t), Vector3.Lerp(a.Turn, b.Turn, t), Vector3.Lerp(a.Scale, b.Scale, t));
}

/// <param name="Ease">How the part comes here from the key before.</param>
public readonly record struct PoseKey(float Time, PartPose Pose, Ease Ease = Ease.SineInOut);

/// <summary>A movement of named parts, with the events that game logic waits for.</summary>
public sealed class AnimationClip(string name, float length, bool loops, IReadOnlyDictionary<string, PoseKey[]> tracks, ClipEvent[] events)
{
    public string Name { get; } = name;
    public float Length { get; } = MathF.Max(length, 0.001f);
    public bool Loops { get; } = loops;
    public IReadOnlyDictionary<string, PoseKey[]> Tracks { get; } = tracks;

    /// <summary>In order of time; none lies behind the end. Effects read them ahead to end together with the movement.</summary>
    public ClipEvent[] Events { get; } =
        [.. events.Select(entry => entry with { Time = Math.Clamp(entry.Time, 0, length) }).OrderBy(entry => entry.Time)];

    public ClipEvent? FindEvent(string eventName)
    {
        foreach (var clipEvent in Events)
            if (clipEvent.Name == eventName) return clipEvent;
        return null;
    }

    public static PartPose Sample(PoseKey[] keys, float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Pose;
        if (next == keys.Length) return keys[^1].Pose;
        var from = keys[next - 1];
        var to = keys[next];
        return PartPose.Lerp(from.Pose, to.Pose, to.Ease.At((time - from.Time) / (to.Time - from.Time)));
    }
}
