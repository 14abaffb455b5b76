using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Hangs on a hook, in a little wind.</summary>
sealed class SwingingLantern : Component
{
    const float Widest = 7;

    public required float Phase { get; init; }

    protected override void OnUpdate()
    {
        var time = (float)Engine.Clock.Time + Phase;
        Transform.LocalAngles = new Vector3(Widest / 2 * MathF.Sin(time * 1.3f), 0, Widest * MathF.Sin(time * 1.9f));
    }

    protected override void OnDisabled() => Transform.LocalAngles = Vector3.Zero;
}
