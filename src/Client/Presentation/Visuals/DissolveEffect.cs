namespace Ostrevan.Client;

/// <summary>Lets a button, a tile or a whole panel fall to dust, with everything on it.</summary>
public sealed class DissolveEffect : VyrnBehaviour
{
    TaskHandle playing;

    /// <summary>Seconds.</summary>
    public float Duration { get; set; } = 0.5f;

    /// <summary>0 whole to 1 gone.</summary>
    public float EffectFactor
    {
        get => Object.GetComponent<GroupEffect>()?.Dissolve ?? 0;
        set
        {
            if (value > 0 || Object.GetComponent<GroupEffect>() != null)
                Object.GetOrAddComponent<GroupEffect>().Dissolve = Math.Clamp(value, 0, 1);
        }
    }

    public TaskHandle Play() => playing = Engine.Tasks.StartSingle(PlayAsync(), playing, under: Object);

    /// <summary>Stays as far gone as it is.</summary>
    public void Stop() => playing.Kill();

    IEnumerator<Wait> PlayAsync()
    {
        for (var time = 0f; time < Duration; time += Engine.Clock.Delta)
        {
            EffectFactor = time / Duration;
            yield return Wait.NextFrame;
        }
        EffectFactor = 1;
    }
}
