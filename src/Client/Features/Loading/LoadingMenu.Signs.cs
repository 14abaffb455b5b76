using System.Numerics;

namespace Ostrevan.Client;

// The signs that something is going on: a turning icon and walking dots.
public partial class LoadingMenu
{
    static readonly string[] dots = ["", ".", "..", "..."];

    float iconAngle;
    int dotFrame;

    /// <summary>Degrees a second; below 0 with the clock.</summary>
    public float LoadingIconRotationRate { get; set; } = -180;
    public RectTransform? LoadingIconParent { get; set; }
    /// <summary>Frames from one dot to the next.</summary>
    public int LoadingTextAnimationRate { get; set; } = 3;
    public Label? LoadingText { get; set; }

    protected override void OnUpdate()
    {
        MoveDots();
        TurnIcon();
    }

    void MoveDots()
    {
        if (LoadingText == null) return;
        if (dotFrame % LoadingTextAnimationRate == 0 && dotFrame / LoadingTextAnimationRate < dots.Length)
            LoadingText.Text = dots[dotFrame / LoadingTextAnimationRate];
        dotFrame = dotFrame < dots.Length * LoadingTextAnimationRate ? dotFrame + 1 : 0;
    }

    void TurnIcon()
    {
        if (LoadingIconParent == null) return;
        iconAngle = (iconAngle + LoadingIconRotationRate * Engine.Clock.Delta) % 360;
        LoadingIconParent.LocalAngles = new Vector3(0, 0, iconAngle);
    }
}
