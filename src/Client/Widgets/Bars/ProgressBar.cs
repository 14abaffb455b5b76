namespace Ostrevan.Client;

/// <summary>Shows a value against a maximum, and moves to new values.</summary>
public partial class ProgressBar : VyrnBehaviour
{
    float displayValue = -1;
    Action<float, float>? onUpdated;

    /// <summary>The value as it is shown now.</summary>
    public float DisplayValue
    {
        get => displayValue;
        set => Set(value);
    }

    public float TargetValue { get; private set; } = -1;

    /// <summary>Of one loop, when there are no loop values.</summary>
    public float MaxValue { get; private set; } = 1;

    public TaskHandle UpdateHandle { get; private set; }
    public bool UpdateInProgress => UpdateHandle.IsRunning;

    /// <param name="backgroundRatio">How much of its room the bar takes.</param>
    /// <param name="maxLoopValues">The lengths of several rounds, one after the other.</param>
    public void Initialise(float value, float maxValue, float backgroundRatio = 1, int[]? maxLoopValues = null)
    {
        (MaxValue, MaxLoopValues, maxLoopedValue) = (maxValue, maxLoopValues, 0);
        SetBackgroundRatio(backgroundRatio);
        Set(value);
        RefreshText(value, maxValue);
    }

    /// <summary>Shows the value at once; a movement on its way ends.</summary>
    public virtual void Set(float value, bool updating = false)
    {
        if (!updating) UpdateHandle.Kill();
        SetValue(value, updating, null);
    }

    /// <param name="onValueUpdate">Gets each value that is shown on the way, and its maximum.</param>
    public virtual void BeginSet(float target, float duration, Action<float, float>? onValueUpdate = null, Ease easing = Ease.CubicInOut)
    {
        if (target == TargetValue && UpdateInProgress) return;
        UpdateHandle.Kill();
        (TargetValue, onUpdated) = (target, onValueUpdate);
        UpdateHandle = Engine.Tasks.Start(MoveAsync(duration, easing));
    }

    /// <param name="updating">Whether this is a step on the way to another value.</param>
    public virtual void SetValue(float value, bool updating, Action<float, float>? onValueUpdate)
    {
        if (!updating)
        {
            Engine.Tasks.KillUnder(Object);
            TargetValue = value;
        }
        displayValue = value;
        var shown = GetLoopedValue(value, out var maximum, TextLoopCount);
        RefreshText(shown, maximum);
        ShowFill(ShareOf(shown, maximum));
        onValueUpdate?.Invoke(shown, maximum);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        UpdateHandle.Kill();
    }

    static float ShareOf(float value, float maximum) => maximum > 0 ? Math.Clamp(value / maximum, 0, 1) : value > 0 ? 1 : 0;

    IEnumerator<Wait> MoveAsync(float duration, Ease easing)
    {
        var (start, begun) = (displayValue, Engine.Clock.Time);
        yield return Wait.NextFrame;
        while (Engine.Clock.Time < begun + duration)
        {
            var share = easing.At((float)(Engine.Clock.Time - begun) / duration);
            SetValue(start + share * (TargetValue - start), updating: true, onUpdated);
            yield return Wait.NextFrame;
        }
        SetValue(TargetValue, updating: false, onUpdated);
    }
}
