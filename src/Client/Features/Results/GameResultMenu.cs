using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Says how a battle has ended. Whoever opened it decides when it goes.</summary>
public sealed partial class GameResultMenu : VyrnMenu
{
    TaskHandle shaking;

    public required GameResultsAnimation VictoryAnim { get; init; }
    public required GameResultsAnimation DefeatAnim { get; init; }
    public required ImpulseSource CameraShake { get; init; }
    /// <summary>Hides the menu below, where no battle has been fought.</summary>
    public required TWImage BackgroundImage { get; init; }

    /// <summary>In units of the interface, at full intensity.</summary>
    public float UIShakeIntensity { get; set; } = 20;
    public float UIShakeDuration { get; set; } = 0.2f;

    public Action? OnAnimationComplete { get; private set; }
    public Action? OnAnimationSoftComplete { get; private set; }
    public bool WasVictory { get; private set; }
    public bool HasCompletedAnimation { get; private set; }

    /// <summary>Its word stays over the rewards.</summary>
    public override bool SendsNoticesLeft => true;

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        WasVictory = data.Victory;
        OnAnimationComplete = data.OnComplete;
        OnAnimationSoftComplete = data.OnSoftComplete;
        BackgroundImage.SetImageAddress(data.BackgroundAddress);
        if (data.BackgroundAddress != "")
        {
            SystemBarMode = SystemBarModeType.None;
            ResultFrame.Centre(Object);
        }
        foreach (var animation in (GameResultsAnimation[])[VictoryAnim, DefeatAnim])
            animation.Initialise(OnComplete, OnSoftComplete, OnCameraShake);
        base.LoadData(menuData);
    }

    public override void OnPush()
    {
        base.OnPush();
        if (ReferenceHandle.Get<Camera>(ClientConstants.CameraTag3DUI) is { } board) board.Enabled = false;
    }

    public override void OnPop()
    {
        base.OnPop();
        AudioManager.ResumeMenuMusic();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message != MenuEvent_OnPushComplete) return base.OnControllerEvent(message, data);
        (WasVictory ? VictoryAnim : DefeatAnim).PlayAnimation();
        return true;
    }

    /// <summary>Only ends the wait for the animation.</summary>
    public override void CloseMenu()
    {
        OnSoftComplete();
        OnComplete();
    }

    public void ForceCloseMenu() => base.CloseMenu();

    void OnSoftComplete() => OnAnimationSoftComplete?.Invoke();

    void OnComplete()
    {
        HasCompletedAnimation = true;
        OnAnimationComplete?.Invoke();
    }

    void OnCameraShake(float intensity)
    {
        CameraShake.Emit(new Vector3(intensity));
        ControllerManager.Inst?.VibrateController(intensity, UIShakeDuration);
        ControllerManager.Inst?.SetImpact(intensity, 0.3f, 0.6f, 0.8f);
        shaking = Engine.Tasks.StartSingle(ShakeUI(intensity, UIShakeDuration).PausedWith(this), shaking, under: Object);
    }

    IEnumerator<Wait> ShakeUI(float intensity, float duration)
    {
        for (var time = 0f; time <= duration; time += Engine.Clock.Delta)
        {
            var amplitude = intensity * UIShakeIntensity * (1 - time / duration);
            Move(DrawInUnitSphere() * amplitude);
            yield return Wait.NextFrame;
        }
        Move(Vector3.Zero);
    }

    void Move(Vector3 offset)
    {
        foreach (var animation in (GameResultsAnimation[])[VictoryAnim, DefeatAnim])
            animation.ShakeTransform.LocalPosition = offset with { Z = 0 };
    }

    static Vector3 DrawInUnitSphere()
    {
        Vector3 point;
        do point = new Vector3(Random.Shared.NextSingle(), Random.Shared.NextSingle(), Random.Shared.NextSingle()) * 2 - Vector3.One;
        while (point.LengthSquared() > 1);
        return point;
    }

    public sealed class InitData(
        bool victory, Action? onComplete = null, Action? onSoftComplete = null, string backgroundAddress = "") : MenuData
    {
        public bool Victory { get; } = victory;
        public string BackgroundAddress { get; } = backgroundAddress;
        /// <summary>The next screen may come.</summary>
        public Action? OnSoftComplete { get; } = onSoftComplete;
        public Action? OnComplete { get; } = onComplete;
    }
}
