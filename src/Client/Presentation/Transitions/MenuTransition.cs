namespace Ostrevan.Client;

/// <summary>A named easing for slides.</summary>
public enum Curve { Linear, EaseIn, EaseOut, EaseInAndOut }

public interface IMenuTransition
{
    void InstantReset();
    void InstantSkip();
    void BeginTransitionNoHandle();
    TaskHandle BeginTransition();
}

/// <summary>Animates a piece of the interface into its shown or hidden state.</summary>
public abstract class MenuTransition : VyrnBehaviour, IMenuTransition
{
    public virtual void BeginTransitionNoHandle() => BeginTransition();

    /// <summary>The task ends with the animation, and with the wait for input where there is one.</summary>
    public abstract TaskHandle BeginTransition();

    /// <summary>Puts the target into the start state.</summary>
    public virtual void InstantReset()
    {
    }

    /// <summary>Puts the target into the end state.</summary>
    public virtual void InstantSkip()
    {
    }

    /// <summary>Stops where it stands.</summary>
    public abstract void KillTransition();

    public virtual TaskHandle BeginReverseTransition() =>
        throw new NotSupportedException($"{GetType().Name} cannot be played backwards.");

    public static float GetCurveTParametric(float t, Curve curve)
    {
        var m = Math.Min(t, 1);
        return curve switch
        {
            Curve.Linear => t,
            Curve.EaseIn => 2 * Blend(m / 2),
            Curve.EaseOut => 2 * (Blend(m / 2 + 0.5f) - 0.5f),
            _ => Blend(m),
        };

        static float Blend(float x) => x * x / (2 * (x * x - x) + 1);
    }

    public static float GetCurveTCubic(float t, Curve curve)
    {
        var m = Math.Min(t, 1);
        return curve switch
        {
            Curve.Linear => t,
            Curve.EaseIn => 2 * Cubic(m / 2),
            Curve.EaseOut => 2 * (Cubic(m / 2 + 0.5f) - 0.5f),
            _ => Cubic(m),
        };

        static float Cubic(float x) => x <= 0.5f ? 4 * x * x * x : 1 - 4 * (1 - x) * (1 - x) * (1 - x);
    }

    public static Ease ToTweenEaseType(Curve curve) => curve switch
    {
        Curve.EaseIn => Ease.CubicIn,
        Curve.EaseOut => Ease.CubicOut,
        Curve.EaseInAndOut => Ease.CubicInOut,
        _ => Ease.Linear,
    };

    /// <summary>How messages name this transition.</summary>
    protected string Place => $"{Object.Parent?.Name}/{Object.Name}";
}
