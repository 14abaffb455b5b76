using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Keeps its rectangle inside the part of the screen that nothing covers, with equal room on both sides.</summary>
public sealed class FitToSafeArea : VyrnBehaviour
{
    /// <summary>As the template set them: a window that grows again gives the room back.</summary>
    Vector2 ownMin, ownMax;

    public bool ApplyHorizontal { get; set; } = true;
    public bool ApplyVertical { get; set; } = true;

    public void RefreshSafeArea()
    {
        if (Rectangle is not { } rectangle) return;
        var screen = new Vector2(Engine.Screen.Width, Engine.Screen.Height);
        var (min, max) = Fit(screen, Engine.Screen.SafeArea);
        if (!ApplyHorizontal) (min.X, max.X) = (ownMin.X, ownMax.X);
        if (!ApplyVertical) (min.Y, max.Y) = (ownMin.Y, ownMax.Y);
        rectangle.AnchorMin = Vector2.Min(Vector2.Max(ownMin, min), max);
        rectangle.AnchorMax = Vector2.Min(Vector2.Max(ownMax, rectangle.AnchorMin), max);
    }

    /// <summary>The usable part of the screen, 0 to 1. Very long screens get a margin on both sides.</summary>
    internal static (Vector2 Min, Vector2 Max) Fit(Vector2 screen, Rect safe)
    {
        var x = safe.X;
        var width = safe.Width;
        var ratio = (int)(MathF.Max(screen.X, screen.Y) / MathF.Min(screen.X, screen.Y));
        if (ratio >= 2 && safe.Size == screen)
        {
            var units = 9 * ratio;
            width = MathF.Max(units - 1.5f, 16) * safe.Width / units;
            x += (safe.Width - width) / 2;
        }
        var inset = MathF.Max(x, screen.X - x - width);
        return (new Vector2(inset, safe.Y) / screen, new Vector2(screen.X - inset, safe.Top) / screen);
    }

    protected override void OnCreated()
    {
        if (Rectangle is { } rectangle) (ownMin, ownMax) = (rectangle.AnchorMin, rectangle.AnchorMax);
    }

    protected override void OnEnabled()
    {
        Engine.Screen.Changed += OnScreenChanged;
        RefreshSafeArea();
    }

    protected override void OnDisabled() => Engine.Screen.Changed -= OnScreenChanged;

    void OnScreenChanged(int width, int height) => RefreshSafeArea();
}
