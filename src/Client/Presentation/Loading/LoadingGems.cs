using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A row of gems that plays by itself: equal neighbours vanish, and others come in their place.</summary>
public sealed class LoadingGems : VyrnBehaviour
{
    const int MatchLength = 3;
    const float Vanishing = 0.2f, Fading = 0.3f;

    int[] gemTypes = [];
    TaskHandle animation;

    /// <summary>By <see cref="GemColor"/>.</summary>
    public Sprite[] GemSprites { get; set; } = [];
    public Image[] GemIcons { get; set; } = [];

    protected override void OnCreated() => gemTypes = new int[GemIcons.Length];

    protected override void OnEnabled()
    {
        for (var i = 0; i < GemIcons.Length; i++)
        {
            Engine.Tweens.Stop(GemIcons[i].Object);
            Show(i, i % (int)GemColor.BaseGemTypeCount, alpha: 1, scale: 1);
        }
        animation = Engine.Tasks.Start(PlayAsync(), under: Object);
    }

    protected override void OnDisabled() => animation.Kill();

    /// <summary>The first row of equal gems that is long enough; it may go on to the end.</summary>
    internal static Range? FindMatch(ReadOnlySpan<int> gems)
    {
        for (var start = 0; start <= gems.Length - MatchLength; start++)
        {
            var end = start + 1;
            while (end < gems.Length && gems[end] == gems[start]) end++;
            if (end - start >= MatchLength) return start..end;
        }
        return null;
    }

    IEnumerator<Wait> PlayAsync()
    {
        for (var next = 0; ;)
        {
            if (FindMatch(gemTypes) is { } match)
            {
                foreach (var icon in GemIcons[match]) Resize(icon, 0, Vanishing);
                yield return Wait.Seconds(2 * Vanishing);
                for (var i = match.Start.Value; i < match.End.Value; i++) Bring(i, scale: 0, Vanishing, Vanishing);
                yield return Wait.Seconds(Vanishing + Fading);
            }
            else
            {
                Bring(next, scale: 0.8f, Fading, Fading / 2);
                next = (next + 1) % GemIcons.Length;
                yield return Wait.Seconds(2 * Fading);
            }
        }
    }

    void Bring(int index, float scale, float fadeTime, float growTime)
    {
        var color = Random.Shared.Next((int)GemColor.BaseGemTypeCount - 2);
        Show(index, color < gemTypes[index] ? color : color + 1, alpha: 0, scale);
        Engine.Tweens.Start(GemIcons[index], Tweened.Alpha, 1, fadeTime);
        Resize(GemIcons[index], 1, growTime);
    }

    void Show(int index, int color, float alpha, float scale)
    {
        gemTypes[index] = color;
        var icon = GemIcons[index];
        icon.Sprite = GemSprites[color];
        icon.Alpha = alpha;
        icon.Transform.LocalScale = new Vector3(scale);
    }

    static void Resize(Image icon, float scale, float time) =>
        Engine.Tweens.Start(icon.Transform, Tweened.LocalScale, new Vector3(scale), time);
}
