using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The six gems in a circle, the sign that the client is busy.</summary>
static class GemWheel
{
    const float SecondsRound = 4;

    /// <summary>In the order of <see cref="GemColor"/>.</summary>
    public static Sprite[] LoadGems() =>
        [.. new[] { "ice", "poison", "fire", "light", "dark", "skull" }.Select(gem => Kit.Sprite($"SA_ElementTypes[{gem}]"))];

    /// <param name="turns">Off for a wheel that its owner turns.</param>
    public static SceneObject Build(float size, bool turns = true)
    {
        var gems = LoadGems();
        var wheel = Kit.Box("Wheel", size, size);
        for (var i = 0; i < gems.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / gems.Length);
            wheel.Add(new SceneObject("Gem",
                new RectTransform { SizeDelta = new Vector2(size * 0.3f), AnchoredPosition = new Vector2(sin, cos) * size * 0.35f })
            {
                new Image { Sprite = gems[i], RaycastTarget = false },
            });
        }
        if (turns) wheel.Add(new Rotate { Rotation = new Vector3(0, 0, -360), Duration = SecondsRound, LoopType = TweenLoop.Restart });
        return wheel;
    }
}
