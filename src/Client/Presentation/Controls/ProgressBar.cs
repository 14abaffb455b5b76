using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows a value against a maximum, and moves to new values.</summary>
public partial class ProgressBar : VyrnBehaviour
{
    /// <summary>As <see cref="ProgressLocalization"/>: the value is the part under way, and the bar is full when that is over.</summary>
    public const string PartUnderWay = "[PART_N_SLASH_N]";

    /// <summary>Likewise, for fights. Without a word it could as well be what is left.</summary>
    public const string Done = "[N_SLASH_N_COMPLETE]";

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
        MaxValue = maxValue;
        MaxLoopValues = maxLoopValues;
        maxLoopedValue = 0;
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
        TargetValue = target;
        onUpdated = onValueUpdate;
        UpdateHandle = Engine.Tasks.Start(MoveAsync(duration, easing), under: Object);
    }

    /// <param name="updating">Whether this is a step on the way to another value.</param>
    public virtual void SetValue(float value, bool updating, Action<float, float>? onValueUpdate)
    {
        Take(value, updating);
        var shown = GetLoopedValue(value, out var maximum, TextLoopCount);
        RefreshText(shown, maximum);
        ShowFill(ShareOf(ProgressLocalization == PartUnderWay ? shown - 1 : shown, maximum));
        onValueUpdate?.Invoke(shown, maximum);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        UpdateHandle.Kill();
    }

    /// <summary>Makes it the value that is shown; one that is set at once ends all that goes on with the bar.</summary>
    protected void Take(float value, bool updating)
    {
        displayValue = value;
        if (updating) return;
        Engine.Tasks.KillUnder(Object);
        TargetValue = value;
    }

    protected static float ShareOf(float value, float maximum) => maximum > 0 ? Math.Clamp(value / maximum, 0, 1) : value > 0 ? 1 : 0;

    IEnumerator<Wait> MoveAsync(float duration, Ease easing)
    {
        var start = displayValue;
        var begun = Engine.Clock.Time;
        yield return Wait.NextFrame;
        while (Engine.Clock.Time < begun + duration)
        {
            var share = easing.At((float)(Engine.Clock.Time - begun) / duration);
            SetValue(start + share * (TargetValue - start), updating: true, onUpdated);
            yield return Wait.NextFrame;
        }
        SetValue(TargetValue, updating: false, onUpdated);
    }

    public enum FillType : byte
    {
        FillImage,
        /// <summary>The fill's rectangle grows, so that its ends keep their shape.</summary>
        HorizontalAnchor,
        VerticalAnchor,
    }

    public FillType FillMethod { get; set; }
    public bool ReverseValue { get; set; }
    /// <summary>The fill's lower anchor moves in place of the upper one.</summary>
    public bool ReverseAnchors { get; set; }
    public RectTransform? Base { get; set; }
    public Image? ImageProgress { get; set; }
    /// <summary>How full the bar looks at 0.</summary>
    public float MinimumFillAmount { get; set; }
    /// <summary>How full the bar looks at its maximum.</summary>
    public float MaxFillAmount { get; set; } = 1;
    public bool UpdateColourWithProgress { get; set; }
    public ColorGradient? ProgressGradient { get; set; }

    public void SetBackgroundRatio(float ratio)
    {
        if (FillMethod != FillType.FillImage)
            SetMaxAnchor(Base, FillMethod == FillType.HorizontalAnchor, FillMethod == FillType.VerticalAnchor, ratio, reverse: false);
    }

    public static void SetMaxAnchor(RectTransform? rectangle, bool horizontal, bool vertical, float ratio, bool reverse)
    {
        if (!rectangle.Exists()) return;
        if (reverse) rectangle.AnchorMin = Along(rectangle.AnchorMin, horizontal, vertical, ratio);
        else rectangle.AnchorMax = Along(rectangle.AnchorMax, horizontal, vertical, ratio);
    }

    public static void SetMinAnchor(RectTransform? rectangle, bool horizontal, bool vertical, float ratio, bool reverse) =>
        SetMaxAnchor(rectangle, horizontal, vertical, ratio, !reverse);

    static Vector2 Along(Vector2 anchor, bool horizontal, bool vertical, float ratio) =>
        new(horizontal ? ratio : anchor.X, vertical ? ratio : anchor.Y);

    void ShowFill(float share)
    {
        if (!ImageProgress.Exists()) return;
        var amount = MinimumFillAmount + (MaxFillAmount - MinimumFillAmount) * share;
        if (ReverseValue) amount = MaxFillAmount - amount;
        if (FillMethod == FillType.FillImage) ImageProgress.FillAmount = amount;
        else
            SetMaxAnchor(
                ImageProgress.Rectangle, FillMethod == FillType.HorizontalAnchor,
                FillMethod == FillType.VerticalAnchor, amount, ReverseAnchors);
        if (UpdateColourWithProgress && ProgressGradient != null) ImageProgress.Color = ProgressGradient.At(amount);
    }

    // A value may go through several rounds of different lengths, such as the charges of a spell.

    float maxLoopedValue;

    public int[]? MaxLoopValues { get; private set; }

    /// <summary>The length of all rounds together.</summary>
    public float MaxLoopedValue => maxLoopedValue > 0 ? maxLoopedValue : maxLoopedValue = MaxLoopValues?.Sum() ?? MaxValue;

    /// <summary>How many rounds the target completes. A round that is just full counts, though the bar still shows it full.</summary>
    public int CurrentChargeCount
    {
        get
        {
            if (MaxLoopValues == null) return MaxValue > 0 ? (int)MathF.Round(TargetValue / MaxValue) : 0;
            var count = 0;
            var rest = TargetValue;
            foreach (var length in MaxLoopValues)
            {
                if (rest < length) break;
                rest -= length;
                count++;
            }
            return count;
        }
    }

    /// <summary>The value within the round that it has reached.</summary>
    /// <param name="loopCount">Shows how many rounds are over.</param>
    public virtual float GetLoopedValue(float total, out float loopMaximum, Label? loopCount = null)
    {
        loopMaximum = MaxValue;
        if (MaxLoopValues is not { Length: > 1 } loops) return total;
        var count = 0;
        var rest = Math.Min(total, MaxLoopedValue);
        while (count < loops.Length - 1 && rest > loops[count]) rest -= loops[count++];
        loopMaximum = loops[count];
        if (loopCount.Exists()) loopCount.Text = LocalizationManager.Localize(count);
        return rest;
    }

    public Label? TextValue { get; set; }
    public Label? TextProgress { get; set; }
    public Label? TextTotal { get; set; }
    public Label? TextLoopCount { get; set; }
    public Label? TextPercentage { get; set; }
    public bool ClampProgressValueTextToMaxValue { get; set; } = true;
    /// <summary>The text around value and maximum.</summary>
    public string ProgressLocalization { get; set; } = "[N_SLASH_N]";

    public bool HasTextValueOrProgress => TextValue.Exists() || TextProgress.Exists();

    protected void RefreshText(float value, float maximum)
    {
        var shown = ClampProgressValueTextToMaxValue ? Math.Clamp(value, 0, Math.Max(maximum, 0)) : value;
        if (TextValue.Exists()) TextValue.SetLocalizedText(ProgressLocalization, Whole(shown), Whole(maximum));
        if (TextProgress.Exists()) TextProgress.Text = Whole(shown);
        if (TextTotal.Exists()) TextTotal.Text = Whole(maximum);
        if (TextPercentage.Exists()) TextPercentage.SetLocalizedText("[PERCENT_N%]", (int)MathF.Round(ShareOf(value, maximum) * 100));
    }

    static string Whole(float value) => LocalizationManager.Localize((long)MathF.Round(value));
}
