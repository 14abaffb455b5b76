namespace Ostrevan.Client;

/// <summary>Lets a button, a tile or a whole panel fall to dust, with everything on it.</summary>
public sealed class DissolveEffect : VyrnBehaviour
{
    TaskHandle playing;

    /// <summary>Seconds.</summary>
    public float Duration { get; set; } = 0.5f;

    /// <summary>0 whole to 1 gone. Whoever sets it ends what is playing, which could otherwise take its last step afterwards.</summary>
    public float EffectFactor
    {
        get => Object.GetComponent<GroupEffect>()?.Dissolve ?? 0;
        set
        {
            Stop();
            Show(value);
        }
    }

    public TaskHandle Play() => playing = Engine.Tasks.StartSingle(PlayAsync(), playing, under: Object);

    /// <summary>Stays as far gone as it is.</summary>
    public void Stop() => playing.Kill();

    IEnumerator<Wait> PlayAsync()
    {
        for (var time = 0f; time < Duration; time += Engine.Clock.Delta)
        {
            Show(time / Duration);
            yield return Wait.NextFrame;
        }
        Show(1);
    }

    void Show(float factor)
    {
        if (factor > 0 || Object.GetComponent<GroupEffect>() != null)
            Object.GetOrAddComponent<GroupEffect>().Dissolve = Math.Clamp(factor, 0, 1);
    }
}
