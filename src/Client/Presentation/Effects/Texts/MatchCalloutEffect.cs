using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Calls out a great match: it bursts open, stays for a moment, and closes.</summary>
public sealed class MatchCalloutEffect : VyrnBehaviour
{
    const float RoomBesideText = 24, RoomBesideFrame = 16;

    Tween? activeTween;
    Vector2 ownSize;
    TaskHandle playing;
    Action? onRead;

    public required Label Label { get; init; }
    public required CanvasGroup EffectCanvasGroup { get; init; }

    /// <summary>By how much the match was larger than it had to be; the last one holds for all greater ones.</summary>
    public Vector2[] BonusGemAmountSizes { get; init; } = [];
    public float AppearTime { get; init; } = 0.15f;
    public float StayTime { get; init; } = 0.5f;
    public float DisappearTime { get; init; } = 0.1f;
    public Vector2 LifetimeTravelDistance { get; init; }

    /// <param name="onComplete">Called when it has been read, before it closes.</param>
    public TaskHandle BeginPlayEffect(string textLabel, Color labelColor, int bonusGemAmount, Action? onComplete = null)
    {
        SetLabel(textLabel, labelColor);
        StayInWindow(MeasureOpen(bonusGemAmount).X / 2 + RoomBesideFrame);
        onRead = onComplete;
        return playing = Engine.Tasks.Start(PlayEffectAsync(bonusGemAmount));
    }

    /// <summary>Makes room for something else. What waits until it has been read goes on at once.</summary>
    public void Close()
    {
        if (!playing.IsRunning) return;
        playing.Kill();
        playing = Engine.Tasks.Start(CloseAsync());
    }

    public void SetLabel(string textLabel, Color labelColor)
    {
        Label.SetLocalizedText(textLabel);
        Label.Color = labelColor;
    }

    /// <summary>What its text takes once it is open.</summary>
    public Vector2 MeasureOpen(int bonusGemAmount)
    {
        var size = BonusGemAmountSizes.Length == 0 ? ownSize
            : BonusGemAmountSizes[Math.Clamp(bonusGemAmount, 0, BonusGemAmountSizes.Length - 1)];
        return size with { X = MathF.Max(size.X, Label.Measure(null).X + 2 * RoomBesideText) };
    }

    /// <summary>An upright one is hardly wider than the board.</summary>
    void StayInWindow(float halfWidth)
    {
        if (Transform.Parent is not RectTransform { Rect: var window }) return;
        var place = Transform.LocalPosition;
        Transform.LocalPosition = place with { X = MathF.Max(MathF.Min(place.X, window.Right - halfWidth), window.X + halfWidth) };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        EffectCanvasGroup.Alpha = 0;
        // One that has closed before has no size any more.
        if (ownSize == Vector2.Zero) ownSize = Rectangle!.SizeDelta;
        Rectangle!.SizeDelta = Vector2.Zero;
    }

    protected override void OnDestroyed()
    {
        activeTween?.Stop();
        base.OnDestroyed();
    }

    IEnumerator<Wait> PlayEffectAsync(int bonusGemAmount)
    {
        if (LifetimeTravelDistance != Vector2.Zero)
            Engine.Tweens.Start(Transform, Tweened.LocalPosition, Transform.LocalPosition + new Vector3(LifetimeTravelDistance, 0),
                AppearTime + StayTime + DisappearTime);
        Engine.Tweens.Start(EffectCanvasGroup, Tweened.GroupAlpha, 0, 1, AppearTime * 0.5f);
        yield return Wait.For(Resize(MeasureOpen(bonusGemAmount), AppearTime, Ease.BackOut));
        yield return Wait.Seconds(StayTime);
        yield return Wait.For(CloseAsync());
    }

    IEnumerator<Wait> CloseAsync()
    {
        var next = onRead;
        onRead = null;
        next?.Invoke();
        if (!this.Exists()) yield break;
        yield return Wait.For(Resize(Vector2.Zero, DisappearTime, Ease.BackIn));
        ObjectPoolController.Destroy(Object);
    }

    Tween Resize(Vector2 size, float seconds, Ease ease)
    {
        activeTween?.Stop();
        return activeTween = Engine.Tweens.Start(Rectangle!, Tweened.SizeDelta, size, seconds, new TweenOptions(ease));
    }
}
