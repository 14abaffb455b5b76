namespace Ostrevan.Client;

/// <summary>Lets a popup fade in. Nothing waits for it: one can press already, and a fight in slow motion does not hold it up.</summary>
sealed class PopupEntrance : Component, IDrawModifier
{
    const float Duration = 0.12f;

    double? begun;

    protected override void OnEnabled() => begun = null;

    void IDrawModifier.Modify(Painter painter)
    {
        // It has not loaded yet.
        if (painter.Alpha <= 0) return;
        // Where frames are slow, the first one would hardly show it for long.
        begun ??= Engine.Clock.RealTime - Engine.Clock.RealDelta;
        painter.Alpha *= MathF.Min((float)(Engine.Clock.RealTime - begun) / Duration, 1);
    }
}
