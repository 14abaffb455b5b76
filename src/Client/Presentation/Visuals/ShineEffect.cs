using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A gleam that runs over its rectangle now and then.</summary>
public sealed class ShineEffect : VyrnBehaviour
{
    const float Seconds = 3.2f, ShareOfRun = 0.3f;

    Tween? run;

    public required RectTransform Gleam { get; init; }

    public static ShineEffect Create()
    {
        var shine = new ShineEffect { Gleam = new RectTransform { LocalAngles = new Vector3(0, 0, -18) } };
        _ = new SceneObject("Shine", new RectTransform().Stretch(6, 6, 6, 6))
        {
            shine, new ClipMask(),
            new SceneObject("Gleam",
                shine.Gleam) { new Image { Sprite = Kit.Effect("soft"), RaycastTarget = false, Color = Color.White.WithAlpha(0.4f) } },
        };
        shine.Object.SetActive(false);
        return shine;
    }

    public void Play()
    {
        Object.SetActive(true);
        if (run.SafeIsRunning()) return;
        var width = Rectangle!.Width;
        Gleam.SizeDelta = new Vector2(width * 0.5f, Rectangle.Height * 2);
        run = Engine.Tweens.Start(
            this, 0, 1, Seconds, share => Gleam.AnchoredPosition = new Vector2((share / ShareOfRun - 0.5f) * 2 * width, 0),
            new TweenOptions(Loop: TweenLoop.Restart));
    }

    public void Stop()
    {
        run.SafeStop();
        Object.SetActive(false);
    }
}
