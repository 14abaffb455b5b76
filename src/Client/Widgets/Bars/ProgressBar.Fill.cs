using System.Numerics;

namespace Ostrevan.Client;

public partial class ProgressBar
{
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
                ImageProgress.Rectangle, FillMethod == FillType.HorizontalAnchor, FillMethod == FillType.VerticalAnchor, amount, ReverseAnchors);
        if (UpdateColourWithProgress && ProgressGradient != null) ImageProgress.Color = ProgressGradient.At(amount);
    }
}
