using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Numbers and words that rise over a battle, and callouts that stand for a moment.</summary>
static class FlyingTexts
{
    const float UsualWidth = 6;

    static readonly Color outline = Color.Parse("2a1509");
    static readonly NumberCurve rising = new((0, 0), (0.2f, 0.55f), (0.5f, 0.85f), (1, 1));

    public static Template<FloatingText> Number(string name, float size, Color color, Color? bonus = null) =>
        Write(name, size, color, bonus, 0.8f, 110, UsualWidth);

    /// <summary>A hard blow holds the time for a moment.</summary>
    public static Template<FloatingText> HardNumber(string name, float size, Color color) => new(name, () =>
    {
        var text = Number(name, size, color).Build().GetComponent<FloatingText>()!;
        text.Object.Add(new HitStop { Duration = 0.25f, EaseType = Ease.ExpoOut });
        return text;
    });

    /// <summary>Words are read longer than numbers.</summary>
    /// <param name="width">As a multiple of the size; what is longer shrinks.</param>
    public static Template<FloatingText> Word(string name, float size, Color color, float width = UsualWidth) =>
        Write(name, size, color, null, 1.3f, 70, width);

    static Template<FloatingText> Write(
        string name, float size, Color color, Color? bonus, float seconds, float height, float width) => new(name, () =>
    {
        var label = Kit.Text("", size, color, bold: true, Anchor.MiddleCenter);
        label.Wraps = false;
        label.Look = new TextLook(Outline: size * 0.16f, OutlineColor: outline);
        var icon = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        var text = new FloatingText
        {
            Text = label, Icon = icon, FadeGroup = new CanvasGroup { BlocksRaycasts = false }, RegularColor = color,
            BonusColor = bonus ?? color, LifeTime = seconds,
            PopHeight = height, RelativeFadeOutTime = 0.7f, ScaleUpRelativeTime = 0.12f, TextHeightAnimCurveOverLifetime = rising,
        };
        _ = new SceneObject(name, new RectTransform { SizeDelta = new Vector2(width * size, 1.2f * size) })
        {
            text, text.FadeGroup, icon, new PoolableObject { PreloadCount = 1 },
            new HorizontalGroup { Spacing = size * 0.12f, ChildAlignment = Anchor.MiddleCenter, FillsAcross = false, FillsLine = false },
            new SceneObject("Icon", new RectTransform()) { icon.Image }.Sized(size * 0.9f, size * 0.9f), label.Object,
        };
        return text;
    });

    public static Template<MatchCalloutEffect> MatchCallout() => new("MatchCallout", () =>
    {
        var label = Kit.Text("", FontSizes.Title, bold: true, alignment: Anchor.MiddleCenter);
        label.Wraps = false;
        label.Shrinks = false;
        label.Look = new TextLook(Outline: 6, OutlineColor: outline);
        // Of one size, as a text that grows with its board would be laid out in every frame.
        label.Rectangle!.SizeDelta = new Vector2(420, 70);
        var callout = new MatchCalloutEffect
        {
            Label = label, EffectCanvasGroup = new CanvasGroup { BlocksRaycasts = false }, StayTime = 0.6f,
            LifetimeTravelDistance = new Vector2(0, 30),
            BonusGemAmountSizes = [.. Enumerable.Range(0, 11).Select(bonus => new Vector2(210 + 40 * bonus, 76 + 5 * bonus))],
        };
        _ = new SceneObject("MatchCallout", new RectTransform { SizeDelta = new Vector2(330, 92) })
        {
            callout, callout.EffectCanvasGroup, new PoolableObject(), new ClipMask { Padding = new Padding(-12) }, Kit.Ornament("panel"),
            label.Object.Placed(new Vector2(0.5f)),
        };
        return callout;
    });

    /// <summary>A word that is swept over a whole row or column.</summary>
    public static Template Sweep(string text, Magic magic) => new("Sweep", () =>
    {
        var group = new CanvasGroup { BlocksRaycasts = false };
        var label = Kit.Text(text, FontSizes.Title, magic.Bright, bold: true, alignment: Anchor.MiddleCenter);
        label.Look = new TextLook(Outline: 6, OutlineColor: outline);
        return new SceneObject("Sweep", new RectTransform { SizeDelta = new Vector2(360, 84) })
        {
            group, new CanvasGroupController { CanvasGroup = group }, new PoolableObject(),
            Kit.Stretched(new Image { Sprite = Kit.Effect("soft"), Color = magic.Color.WithAlpha(0.7f), RaycastTarget = false }, -40),
            Kit.Stretched(label),
        };
    });
}
