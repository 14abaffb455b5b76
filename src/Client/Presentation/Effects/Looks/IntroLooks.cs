using System.Numerics;
using static Ostrevan.Client.EffectPart;

namespace Ostrevan.Client;

/// <summary>The light and the magic that heroes of an element bring along when a player chooses one.</summary>
static class IntroLooks
{
    static readonly string[] elements = ["Ice", "Poison", "Fire", "Light", "Dark"];

    public static void Register(TemplateSource templates)
    {
        foreach (var (index, element) in elements.Index())
        {
            var magic = Magic.Elements[index];
            templates.Register($"IntroLights/{element}", () => Light(magic));
            templates.Register($"IntroEffects/{element}", () => Effect(magic));
        }
    }

    /// <summary>Along the edges, from behind, so that faces keep their colours.</summary>
    static SceneObject Light(Magic magic) => new("IntroLight")
    {
        Lamp(new Vector3(2.5f, 3.4f, 2.2f), magic.Color, 2.6f), Lamp(new Vector3(-2.7f, 2.4f, 2), magic.Bright, 1.2f),
    };

    static SceneObject Lamp(Vector3 place, Color color, float intensity) => new("Lamp", new Transform { LocalPosition = place })
    {
        new Light { Color = color, Intensity = intensity, Range = 7 },
    };

    /// <summary>It waits until it is played.</summary>
    static SceneObject Effect(Magic magic)
    {
        EffectPart[] parts =
        [
            Flash(2.2f), Sparks(Rise(24, 2.6f)), Signs(Rise(7, 1.7f)),
        ];
        foreach (var part in parts)
            (part.System.StartColor, part.System.PlaysOnAwake) = (ParticleColor.Between(magic.Color, magic.Bright), false);
        var first = parts[0].Build(magic);
        foreach (var part in parts.Skip(1)) first.Add(part.Build(magic));
        return first;
    }

    static ParticleSystem Rise(int count, float speed) => new()
    {
        Duration = 0.1f, Bursts = [new(0, count)], StartLifetime = (0.6f, 1.3f), StartSpeed = (0.3f * speed, speed),
        Shape = ParticleShape.Ball(0.5f), Drag = 1.4f, Force = new Vector3(0, 1.2f, 0),
    };
}
