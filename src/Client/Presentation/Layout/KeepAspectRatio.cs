using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Gives a camera the largest part of the screen that has the wanted shape. The interface needs no such switch: every
/// <see cref="Screen"/> is as wide or as high as it was drawn for, whichever is scarcer.</summary>
public sealed class KeepAspectRatio : VyrnBehaviour
{
    (float Screen, float Target) applied;

    public Vector2 TargetAspect { get; set; } = new(9, 16);
    public Camera? Camera { get; set; }
    public Action<float>? OnAspectRatioChanged { get; set; }

    public void SetAspectRatio(float targetRatio)
    {
        if (Camera.Exists()) Camera.Viewport = Fit(ScreenRatio, targetRatio);
    }

    internal static Rect Fit(float screen, float target)
    {
        if (MathF.Abs(screen - target) < 1e-6f * MathF.Max(screen, target)) return new Rect(0, 0, 1, 1);
        return target > screen
            ? new Rect(0, (1 - screen / target) / 2, 1, screen / target)
            : new Rect((1 - target / screen) / 2, 0, target / screen, 1);
    }

    protected override void OnEnabled() => applied = default;

    protected override void OnUpdate()
    {
        var wanted = (ScreenRatio, TargetAspect.X / TargetAspect.Y);
        if (wanted == applied) return;
        applied = wanted;
        SetAspectRatio(wanted.Item2);
        OnAspectRatioChanged?.Invoke(wanted.Item2);
    }

    static float ScreenRatio => (float)Engine.Screen.Width / Engine.Screen.Height;
}
