using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Two gems of a picture that change places again and again, as a finger would have them do.</summary>
sealed class GemSwap : VyrnBehaviour
{
    const float SecondsBefore = 0.7f, SecondsToSwap = 0.35f, SecondsToCheer = 0.22f, SecondsAfter = 1.3f, Cheered = 1.18f;

    TaskHandle swapping;

    public required RectTransform First { get; init; }
    public required RectTransform Second { get; init; }

    /// <summary>From the first gem to the second.</summary>
    public required Vector2 Way { get; init; }

    /// <summary>All gems of the row that comes of it.</summary>
    public required RectTransform[] Row { get; init; }

    protected override void OnEnabled() => swapping = Engine.Tasks.StartSingle(SwapAsync(), swapping, under: Object);

    IEnumerator<Wait> SwapAsync()
    {
        Move(Vector2.Zero, Vector2.Zero, 0);
        while (true)
        {
            yield return Wait.Seconds(SecondsBefore);
            yield return Wait.For(Move(Vector2.Zero, Way, SecondsToSwap));
            foreach (var gem in Row)
                Engine.Tweens.Start(gem, Tweened.LocalScale, Vector3.One, new Vector3(Cheered), SecondsToCheer,
                    new TweenOptions(Ease.SineInOut, Loop: TweenLoop.PingPong, LoopCount: 2));
            yield return Wait.Seconds(SecondsAfter);
            yield return Wait.For(Move(Way, Vector2.Zero, SecondsToSwap));
        }
    }

    Tween Move(Vector2 from, Vector2 to, float seconds)
    {
        Engine.Tweens.Start(Second, Tweened.AnchoredPosition, -from, -to, seconds, new TweenOptions(Ease.CubicInOut));
        return Engine.Tweens.Start(First, Tweened.AnchoredPosition, from, to, seconds, new TweenOptions(Ease.CubicInOut));
    }
}
