using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Creeps over the table behind those who stand there.</summary>
static class MistBank
{
    /// <summary>From here on the air of a place has some.</summary>
    public const float Thick = 0.7f;

    const float Lightness = 2.6f, Strength = 0.4f;

    /// <param name="air">See <see cref="Atmosphere.Mist"/>.</param>
    public static SceneObject Build(Color air)
    {
        var bank = Kit.Particles("Mist", new ParticleSystem
        {
            Loops = true, Prewarms = true, Duration = 12, Rate = 2.4f, StartLifetime = (9, 13), StartSpeed = 0, StartSize = (3.5f, 6),
            StartRotation = (0, 360), Spin = (-4, 4), Velocity = new Vector3(0.3f, 0, 0),
            Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(26, 0.4f, 3) },
            StartColor = new Color(air.R * Lightness, air.G * Lightness, air.B * Lightness, Strength),
            ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0)), (0.5f, Color.White), (1, Color.White.WithAlpha(0))),
        }, Kit.EffectMaterial("soft", Shading.Plain));
        bank.Transform.LocalPosition = new Vector3(0, 0.9f, 9.5f);
        bank.Add(new FogQualitySelector { FogMesh = bank.GetComponent<Renderer>()!, FogColor = air });
        bank.Add(new RendererMaterialSelector
        {
            HighQualityMaterial = Kit.EffectMaterial("smoke", Shading.Plain),
            LowQualityMaterial = Kit.EffectMaterial("soft", Shading.Plain),
        });
        return bank;
    }
}
