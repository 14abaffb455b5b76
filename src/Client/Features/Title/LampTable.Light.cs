using System.Numerics;

namespace Ostrevan.Client;

// The lamp's flame, its glow, and the dust in its light.
sealed partial class LampTable
{
    static readonly Vector3 wick = new(0, 2.3f, 0);

    void LightLamp(Transform lamp)
    {
        Put(new SceneObject("Light") { flame }, new Vector3(0, 2.6f, -0.9f));
        Put(Kit.Particles("Flame", new ParticleSystem
        {
            Loops = true, Prewarms = true, Rate = 18, StartLifetime = (0.4f, 0.6f), StartSpeed = (0.3f, 0.7f), StartSize = (0.5f, 0.7f),
            StartRotation = (-6, 6), Shape = ParticleShape.Cone(5, 0.03f), StartColor = new Color(1, 0.7f, 0.32f, 0.5f),
            SizeOverLifetime = new((0, 0.6f), (0.3f, 1), (1, 0.3f)),
            ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0.3f)), (0.3f, Color.White), (1, new Color(1, 0.35f, 0.2f, 0))),
        }, Kit.EffectMaterial("flame")), wick);
        Put(Kit.Particles("Halo", new ParticleSystem
        {
            Loops = true, Prewarms = true, Duration = 3, Rate = 2, StartLifetime = 3, StartSpeed = 0, StartSize = (6, 9),
            StartColor = new Color(1, 0.6f, 0.26f, 0.16f), ColorOverLifetime = Breathing,
        }, Kit.EffectMaterial("soft")), wick + new Vector3(0, 0.3f, 0.4f));
        Put(Kit.Particles("Dust", new ParticleSystem
        {
            Loops = true, Prewarms = true, Duration = 9, Rate = 7, StartLifetime = (6, 9), StartSpeed = (0.02f, 0.12f),
            StartSize = (0.03f, 0.08f), Shape = ParticleShape.Ball(5.5f), StartColor = new Color(1, 0.8f, 0.5f, 0.7f),
            Velocity = new Vector3(0.05f, 0.08f, 0), ColorOverLifetime = Breathing,
        }, Kit.EffectMaterial("soft")), wick);

        void Put(SceneObject part, Vector3 place)
        {
            part.Transform.LocalPosition = place;
            part.Transform.SetParent(lamp, keepWorldPlacement: false);
        }
    }

    static ColorGradient Breathing => new((0, Color.White.WithAlpha(0)), (0.5f, Color.White), (1, Color.White.WithAlpha(0)));
}
