namespace Ostrevan.Client;

/// <summary>Covers the screen while the client waits. It may show a picture, texts and tips, and it keeps blocking input until
/// it has gone.</summary>
public partial class LoadingMenu : VyrnMenu
{
    bool isReplaced;

    protected Tween? MenuFadeInTweenBase { get; private set; }

    /// <summary>In seconds, as all times here.</summary>
    public float FadeInDuration { get; set; } = 0.25f;
    /// <summary>A short wait is over before the menu is seen.</summary>
    public float FadeInDelay { get; set; }
    public bool UseLoadingIconOverlay { get; set; } = true;
    public CanvasGroup? MenuCanvasGroup { get; set; }
    public TWImage? BackgroundImage { get; set; }
    public Label? UserText { get; set; }
    public Label? VersionText { get; set; }
    public FadeMenuTransition? SubGroupFade { get; set; }
    public CanvasGroup? SubGroupCanvas { get; set; }
    public float SubGroupFadeDelay { get; set; } = 1;
    public Label? MainTextLabel { get; set; }
    public Label? SubTextLabel { get; set; }

    protected override void OnCreated()
    {
        if (MenuCanvasGroup != null) MenuCanvasGroup.Alpha = 0;
        base.OnCreated();
        if (SubGroupCanvas != null) SubGroupCanvas.Alpha = 0;
    }

    public override void OnPush()
    {
        base.OnPush();
        BeginFadeIn();
        if (UseLoadingIconOverlay) LoadingIconOverlay.Show(this);
    }

    protected override void OnStarted()
    {
        VersionText?.SetLocalizedText("[GAME_VERSION_N]", ClientConstants.GameVersionToPlaces(ClientConstants.GameVersionPlaces));
        Engine.Tasks.Start(ShowNameCodeAsync(), under: Object);
        Engine.Tasks.Start(FadeSubGroupAsync(), under: Object);
        if (LoadingTipBodyLabel != null) BeginShowTips();
    }

    /// <summary>What was hidden by another loading screen does not flash up when that one goes and this one is to follow.</summary>
    public override void OnEnter()
    {
        base.OnEnter();
        if (isReplaced) BeginFadeIn();
        isReplaced = false;
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        base.OnExit(willBePoppedOrReplaced);
        isReplaced = willBePoppedOrReplaced;
    }

    /// <summary>Input stays blocked until the menu has gone.</summary>
    public override void Deactivate(bool final)
    {
    }

    public override void OnPop()
    {
        base.OnPop();
        MenuFadeInTweenBase?.Stop();
        MenuFadeInTweenBase = null;
        if (UseLoadingIconOverlay) LoadingIconOverlay.Hide(this);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (UseLoadingIconOverlay) LoadingIconOverlay.Hide(this);
    }

    void BeginFadeIn()
    {
        if (PushTransition != null || MenuCanvasGroup is not { } group) return;
        group.Alpha = 0;
        MenuFadeInTweenBase?.Stop();
        MenuFadeInTweenBase = Engine.Tweens.Start(group, Tweened.GroupAlpha, 1, FadeInDuration, new TweenOptions(Delay: FadeInDelay));
    }

    IEnumerator<Wait> ShowNameCodeAsync()
    {
        if (UserText == null) yield break;
        while (NetMember == null) yield return Wait.NextFrame;
        if (VersionText != null) UserText.Color = VersionText.Color;
        UserText.SetLocalizedText("[NAMECODE_N]", NetMember.NameCode);
    }

    IEnumerator<Wait> FadeSubGroupAsync()
    {
        yield return Wait.Seconds(SubGroupFadeDelay);
        SubGroupFade?.BeginTransition();
    }
}
