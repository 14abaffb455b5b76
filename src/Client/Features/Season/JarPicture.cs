using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A jar that is as full as what the season's battles have saved up.</summary>
public sealed class JarPicture : VyrnBehaviour
{
    /// <summary>From the bottom of the glass to its neck.</summary>
    const float Depth = 0.69f;

    /// <summary>They sink below the bottom of an empty jar.</summary>
    public required RectTransform Marbles { get; init; }

    public static JarPicture Create()
    {
        var marbles = Kit.Thing("jar_marbles", keepsAspect: false);
        var glass = Kit.Thing("jar", keepsAspect: false);
        ((RectTransform)glass.Transform).Stretch();
        var jar = new JarPicture { Marbles = (RectTransform)marbles.Transform };
        _ = new SceneObject("Jar", new RectTransform())
        {
            jar, new SceneObject("Inside", new RectTransform().Stretch())
            {
                new SoftMask { Sprite = Kit.Sprite("SA_Table[jar_inside]") }, marbles,
            },
            glass,
        };
        jar.Show(0);
        return jar;
    }

    /// <param name="share">Of 1.</param>
    public void Show(float share)
    {
        var missing = new Vector2(0, (1 - Math.Clamp(share, 0, 1)) * Depth);
        Marbles.AnchorMin = -missing;
        Marbles.AnchorMax = Vector2.One - missing;
        Marbles.SizeDelta = Marbles.AnchoredPosition = Vector2.Zero;
    }
}
