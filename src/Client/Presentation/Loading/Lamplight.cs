using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The restless light of the lamp, and the dust in it, over the picture of the table. Its units are those of the
/// table.</summary>
static class Lamplight
{
    static readonly ColorGradient comingAndGoing = new((0, Color.White.WithAlpha(0)), (0.4f, Color.White), (1, Color.White.WithAlpha(0)));
    static readonly Color warm = new(1, 0.68f, 0.34f);

    public static SceneObject Build()
    {
        var halo = new ParticleSystem
        {
            Loops = true, Prewarms = true, Duration = 3, Rate = 3, StartLifetime = (1.1f, 2.2f), StartSpeed = 0, StartSize = (5.5f, 8.5f),
            StartColor = warm.WithAlpha(0.17f), ColorOverLifetime = comingAndGoing, Shape = ParticleShape.Circle(0.1f),
        };
        var dust = new ParticleSystem
        {
            Loops = true, Prewarms = true, Duration = 8, Rate = 4, StartLifetime = (5, 9), StartSpeed = (0.05f, 0.2f),
            StartSize = (0.05f, 0.1f), StartColor = warm.WithAlpha(0.55f), ColorOverLifetime = comingAndGoing,
            Shape = new() { Kind = ParticleShapeKind.Box, Scale = new Vector3(11, 6, 0) },
            Velocity = new Vector3(0.06f, 0, 0),
        };
        return new SceneObject("Lamplight", new RectTransform { SizeDelta = Vector2.Zero }) { Shown(halo), Shown(dust) };

        static SceneObject Shown(ParticleSystem particles) => new("Light", new RectTransform { SizeDelta = Vector2.Zero })
        {
            particles, new ParticleGraphic { Sprite = Kit.Effect("soft"), Glows = true, RaycastTarget = false },
        };
    }
}
