using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Cannot keep away from the lamp.</summary>
sealed class Moth : Component
{
    const float Beat = 26, WidestBeat = 62;

    Transform left = null!, right = null!;

    public required float Phase { get; init; }

    protected override void OnCreated()
    {
        left = Transform.Children.First(part => part.Object.Name == "WingLeft");
        right = Transform.Children.First(part => part.Object.Name == "WingRight");
    }

    protected override void OnUpdate()
    {
        var time = (float)Engine.Clock.Time + Phase;
        var place = PlaceAt(time);
        var way = PlaceAt(time + 0.05f) - place;
        Transform.LocalPosition = place;
        Transform.LocalAngles = new Vector3(-25, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0);
        var beat = WidestBeat * MathF.Sin(time * Beat);
        left.LocalAngles = new Vector3(0, 0, beat);
        right.LocalAngles = new Vector3(0, 0, -beat);
    }

    /// <summary>A restless way round the flame, never twice the same.</summary>
    static Vector3 PlaceAt(float time)
    {
        var (sin, cos) = MathF.SinCos(time * 0.9f);
        var reach = 1.7f + 0.5f * MathF.Sin(time * 0.53f);
        return new Vector3(cos * reach, 3.4f + 0.8f * MathF.Sin(time * 1.31f) + 0.3f * MathF.Sin(time * 2.9f), sin * reach * 0.8f);
    }
}
