using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The light in which a reward appears: the rarer, the brighter.</summary>
static class RewardReveals
{
    [Template("RewardList/PF_ResourceReveal_00")]
    static SceneObject Build00() => Build(0);

    [Template("RewardList/PF_ResourceReveal_01")]
    static SceneObject Build01() => Build(1);

    [Template("RewardList/PF_ResourceReveal_02")]
    static SceneObject Build02() => Build(2);

    [Template("RewardList/PF_ResourceReveal_03")]
    static SceneObject Build03() => Build(3);

    [Template("RewardList/PF_ResourceReveal_04")]
    static SceneObject Build04() => Build(4);

    [Template("RewardList/PF_ResourceReveal_05")]
    static SceneObject Build05() => Build(5);

    static SceneObject Build(int rarity)
    {
        var color = ColorPaletteManager.GetColorForRarity(rarity);
        var fading = new ColorGradient((0, Color.White), (1, Color.White.WithAlpha(0)));
        var flash = new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 1 + rarity / 2)], StartLifetime = 0.7f + 0.1f * rarity, StartSpeed = 0,
            StartSize = 380 + 50 * rarity, StartColor = color, PlaysOnAwake = false,
            SizeOverLifetime = new((0, 0.3f), (0.2f, 1), (1, 0.8f)), ColorOverLifetime = fading,
        };
        var sparks = new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 10 + 8 * rarity)], StartLifetime = (0.5f, 1.1f), StartSpeed = (160, 420), StartSize = (8, 22),
            StartColor = ParticleColor.Between(color, Palette.Cream), Shape = ParticleShape.Circle(50),
            Force = new Vector3(0, -300, 0), Drag = 1.5f, PlaysOnAwake = false, ColorOverLifetime = fading,
        };
        return new SceneObject("Reveal", new RectTransform())
        {
            flash, new ParticleGraphic { Sprite = Kit.Effect("soft"), Glows = true }, new LayoutElement { IgnoresLayout = true },
            new SceneObject("Sparks", new RectTransform()) { sparks, new ParticleGraphic { Sprite = Kit.Effect("soft"), Glows = true } },
        };
    }
}
