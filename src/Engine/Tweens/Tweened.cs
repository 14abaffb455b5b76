using System.Numerics;

namespace Tabletop;

static class Mixing
{
    public static float Float(float from, float to, float share) => from + (to - from) * share;
    public static Vector2 Vector2(Vector2 from, Vector2 to, float share) => from + (to - from) * share;
    public static Vector3 Vector3(Vector3 from, Vector3 to, float share) => from + (to - from) * share;

    public static int Int(int from, int to, float share) => (int)MathF.Round(from + (to - from) * share);

    /// <summary>Each angle goes the short way.</summary>
    public static Vector3 Angles(Vector3 from, Vector3 to, float share) => from + new Vector3(
        Short(to.X - from.X), Short(to.Y - from.Y), Short(to.Z - from.Z)) * share;

    static float Short(float degrees) => MathF.IEEERemainder(degrees, 360);
}

/// <summary>The properties that tweens know.</summary>
public static class Tweened
{
    public static readonly TweenProperty<Transform, Vector3> LocalPosition =
        new(nameof(LocalPosition), t => t.LocalPosition, (t, value) => t.LocalPosition = value, Mixing.Vector3);

    public static readonly TweenProperty<Transform, Vector3> LocalAngles =
        new(nameof(LocalAngles), t => t.LocalAngles, (t, value) => t.LocalAngles = value, Mixing.Angles);

    public static readonly TweenProperty<Transform, Vector3> LocalScale =
        new(nameof(LocalScale), t => t.LocalScale, (t, value) => t.LocalScale = value, Mixing.Vector3);

    public static readonly TweenProperty<RectTransform, Vector2> AnchoredPosition =
        new(nameof(AnchoredPosition), t => t.AnchoredPosition, (t, value) => t.AnchoredPosition = value, Mixing.Vector2);

    public static readonly TweenProperty<RectTransform, Vector2> SizeDelta =
        new(nameof(SizeDelta), t => t.SizeDelta, (t, value) => t.SizeDelta = value, Mixing.Vector2);

    /// <summary>Both anchors together, so that a stretched rectangle slides as a whole.</summary>
    public static readonly TweenProperty<RectTransform, (Vector2 Min, Vector2 Max)> Anchors = new(nameof(Anchors),
        t => (t.AnchorMin, t.AnchorMax), (t, value) => (t.AnchorMin, t.AnchorMax) = value,
        (from, to, share) => (Mixing.Vector2(from.Min, to.Min, share), Mixing.Vector2(from.Max, to.Max, share)));

    public static readonly TweenProperty<CanvasGroup, float> GroupAlpha =
        new(nameof(GroupAlpha), group => group.Alpha, (group, value) => group.Alpha = value, Mixing.Float);

    public static readonly TweenProperty<Graphic, float> Alpha =
        new(nameof(Alpha), graphic => graphic.Alpha, (graphic, value) => graphic.Alpha = value, Mixing.Float);

    public static readonly TweenProperty<Graphic, Color> Color =
        new(nameof(Color), graphic => graphic.Color, (graphic, value) => graphic.Color = value, Tabletop.Color.Lerp);

    public static readonly TweenProperty<Graphic, Color> Tint =
        new(nameof(Tint), graphic => graphic.Tint, (graphic, value) => graphic.Tint = value, Tabletop.Color.Lerp);

    public static readonly TweenProperty<Image, float> Fill =
        new(nameof(Fill), image => image.FillAmount, (image, value) => image.FillAmount = value, Mixing.Float);

    public static readonly TweenProperty<GroupEffect, float> Dissolve =
        new(nameof(Dissolve), effect => effect.Dissolve, (effect, value) => effect.Dissolve = value, Mixing.Float);

    /// <summary>In whole steps.</summary>
    public static readonly TweenProperty<VirtualCamera, int> CameraPriority =
        new(nameof(CameraPriority), camera => camera.Priority, (camera, value) => camera.Priority = value, Mixing.Int);
}
