namespace Ostrevan.Client;

/// <summary>Fades a part of the interface.</summary>
public sealed class GraphicAlpha : VyrnTweenBase
{
    public required Graphic ImageGraphic { get; init; }
    public float StartAlpha { get; set; } = 1;
    public float EndAlpha { get; set; } = 1;

    public override void Play()
    {
        Stop();
        ActiveTween = Engine.Tweens.Start(ImageGraphic, Tweened.Alpha, StartAlpha, EndAlpha, Duration, Options);
    }

    /// <summary>From the alpha that it has now.</summary>
    public void Play(float endAlpha, float duration, float delay, TweenLoop? loopType = null)
    {
        Stop();
        ActiveTween = Engine.Tweens.Start(
            ImageGraphic, Tweened.Alpha, endAlpha, duration, Options with { Delay = delay, Loop = loopType ?? LoopType });
    }
}
