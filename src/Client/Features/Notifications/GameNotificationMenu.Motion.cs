using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class GameNotificationMenu
{
    const float SlideDuration = 0.3f;

    static readonly TweenOptions slide = new(Ease.CircOut);

    bool isShowing;

    public float StayDuration { get; set; } = 3;
    /// <summary>How far outside a notice begins and ends.</summary>
    public float StartXOffset { get; set; }
    public float YOffset { get; set; }

    IEnumerator<Wait> ShowAsync(GameNotificationEntry shown)
    {
        isShowing = true;
        var place = shown.Rectangle!;
        (shown.ImageGroup.Alpha, place.AnchoredPosition) = (0, new Vector2(StartXOffset, YOffset));
        shown.Object.SetActive(true);
        yield return Wait.For(Slide(shown, alpha: 1, x: 0, SlideDuration / 2));
        yield return Wait.Seconds(StayDuration);
        yield return Wait.For(Slide(shown, alpha: 0, x: StartXOffset, SlideDuration));
        shown.Object.SetActive(false);
        yield return Wait.Seconds(SlideDuration);
        isShowing = false;
        Object.SetActive(false);
    }

    Tween Slide(GameNotificationEntry shown, float alpha, float x, float duration)
    {
        Engine.Tweens.Start(shown.ImageGroup, Tweened.GroupAlpha, alpha, SlideDuration, slide);
        return Engine.Tweens.Start(shown.Rectangle!, Tweened.AnchoredPosition, new Vector2(x, YOffset), duration, slide);
    }
}
