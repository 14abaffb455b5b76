using System.Numerics;

namespace Ostrevan.Client;

/// <summary>It hangs in the light of a lamp and hardly moves.</summary>
static class Dust
{
    public static SceneObject Build(Vector3 place, float reach, float rate)
    {
        var dust = Kit.Particles("Dust", new ParticleSystem
        {
            Loops = true, Prewarms = true, Duration = 10, Rate = rate, StartLifetime = (7, 10), StartSpeed = (0.02f, 0.1f),
            StartSize = (0.03f, 0.075f), Shape = ParticleShape.Ball(reach), StartColor = new Color(1, 0.82f, 0.54f, 0.75f),
            Velocity = new Vector3(0.06f, 0.05f, 0),
            ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0)), (0.5f, Color.White), (1, Color.White.WithAlpha(0))),
        }, Kit.EffectMaterial("soft"));
        dust.Transform.LocalPosition = place;
        return dust;
    }
}
