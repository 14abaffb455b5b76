namespace Ostrevan.Client;

/// <summary>Lets a popup fade in. Nothing waits for it: one can press already, and a fight in slow motion does not hold it up.</summary>
sealed class PopupEntrance : Component, IDrawModifier
{
    const float Duration = 0.12f, AtFirst = 0.2f;

    double? begun;

    protected override void OnEnabled() => begun = null;

    void IDrawModifier.Modify(Painter painter)
    {
        // It has not loaded yet.
        if (painter.Alpha <= 0) return;
        begun ??= Engine.Clock.RealTime;
        painter.Alpha *= MathF.Min(AtFirst + (float)(Engine.Clock.RealTime - begun) / Duration, 1);
    }
}
