using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Covers everything while the client starts: the title's night and, when it takes long, a turning icon and a row of dots.
/// </summary>
public sealed partial class OverlayMenu : VyrnMenu
{
    /// <summary>Seconds of a start that needs no sign of life.</summary>
    const float SignDelay = 1;

    int loadingTextAnimationRef;
    Vector3 loadingIconRotation;
    TaskHandle updateHandle;

    /// <summary>The first one created.</summary>
    public static OverlayMenu? Inst { get; private set; }

    public Graphic? FaderImage { get; set; }
    /// <summary>Holds the icon and the dots.</summary>
    public SceneObject? Sign { get; set; }
    public Transform? LoadingIconParent { get; set; }
    public Label? LoadingText { get; set; }
    /// <summary>Degrees a step.</summary>
    public float LoadingIconRotationRate { get; set; } = 10;
    /// <summary>Steps a dot.</summary>
    public int LoadingTextAnimationRate { get; set; } = 10;

    /// <summary>From the next step on the label shows one dot more, up to three, and begins anew.</summary>
    public void UpdateAnimation()
    {
        if (LoadingText != null) AnimateText(LoadingText);
        if (LoadingIconParent == null) return;
        loadingIconRotation.Z += LoadingIconRotationRate;
        LoadingIconParent.LocalAngles = loadingIconRotation;
    }

    public override bool OnControllerEvent(string message, object? data) =>
        !IsMenuButton(message) && base.OnControllerEvent(message, data);

    /// <param name="rate">Seconds of a full fade.</param>
    public void BeginFadeInByRate(float rate)
    {
        Object.SetActive(true);
        RootCanvasGroup?.BeginFadeInByRate(rate);
        LoadingIconOverlay.Show(this);
    }

    /// <inheritdoc cref="BeginFadeInByRate"/>
    public void BeginFadeOutByRate(float rate)
    {
        RootCanvasGroup?.BeginFadeOutByRate(rate, () => Object.SetActive(false));
        LoadingIconOverlay.Hide(this);
    }

    /// <param name="duration">Has no effect: the colour changes at once.</param>
    public void SetFaderColor(Color color, float duration)
    {
        if (FaderImage != null) FaderImage.Tint = color;
    }

    /// <summary>Unlike other menus it stays as visible as the scene has it.</summary>
    protected override void OnCreated() => Inst ??= this;

    protected override void OnStarted()
    {
        if (Inst == this && LoadingIconParent != null && LoadingText != null)
            updateHandle = Engine.Tasks.Start(AnimateAsync(), TaskPhase.Slow, Object);
    }

    protected override void OnDestroyed()
    {
        updateHandle.Kill();
        if (Inst == this) Inst = null;
        base.OnDestroyed();
    }

    IEnumerator<Wait> AnimateAsync()
    {
        yield return Wait.Seconds(SignDelay);
        Sign?.SetActive(true);
        while (true)
        {
            if (Object.ActiveInHierarchy) UpdateAnimation();
            yield return Wait.NextFrame;
        }
    }

    void AnimateText(Label label)
    {
        var rate = LoadingTextAnimationRate;
        if (loadingTextAnimationRef % rate == 0 && loadingTextAnimationRef <= 3 * rate)
            label.Text = new string('.', loadingTextAnimationRef / rate);
        loadingTextAnimationRef = loadingTextAnimationRef + 1 > 4 * rate ? 0 : loadingTextAnimationRef + 1;
    }
}
