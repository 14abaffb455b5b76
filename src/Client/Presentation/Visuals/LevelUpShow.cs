using System.Numerics;

namespace Ostrevan.Client;

/// <summary>How a level in its frame gives way to the next one.</summary>
public static class LevelUpShow
{
    public static IEnumerator<Wait> PlayAsync(Label? level, Image? frame, ParticleSystem? effect, Action showNewLevel)
    {
        AudioManager.PostEvent("PlayerGainedLevel");
        Fade(level, 0);
        if (effect.Exists())
        {
            effect.Object.SetActive(true);
            effect.Play();
        }
        yield return Wait.For(Scale(frame, 0.9f, 0.1f, Ease.Linear));
        showNewLevel();
        Fade(level, 1);
        var growing = Scale(frame, 1, 0.15f, Ease.BounceOut);
        if (effect.Exists()) yield return Wait.Seconds(effect.MaximumDuration());
        yield return Wait.For(growing);
    }

    static void Fade(Label? level, float alpha)
    {
        if (level.Exists()) Engine.Current.Tweens.Start(level, Tweened.Alpha, alpha, 0.1f);
    }

    static Tween? Scale(Image? frame, float size, float seconds, Ease ease) =>
        frame.Exists() ? Engine.Current.Tweens.Start(
            frame.Transform, Tweened.LocalScale, new Vector3(size), seconds, new TweenOptions(ease)) : null;
}
