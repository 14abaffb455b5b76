using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Explains something page by page. The first time through, each page shows one thing after the other and the player goes on
/// by a button; then all pages can be turned.</summary>
public partial class HowToPagedMenu : HowToMenu
{
    const float PageTransitionTime = 0.5f, SecondsBetweenPages = 0.1f, ShrinkSeconds = 0.25f, BounceSeconds = 0.4f, FlightSeconds = 0.75f,
        Bow = 0.5f, TrailSize = 30;

    static readonly Template<TrailEffect> trail = FlyingEffects.Trail(Magic.Light, TrailSize);

    TaskHandle pageTransition, closing;
    RectTransform? closeEffectTarget;
    int currentPageIndex;

    /// <summary>The one before it may still be closing.</summary>
    static HowToPagedMenu? latest;

    /// <summary>One is on the screen, or on its way.</summary>
    public static bool HowToPagedMenuActive => latest.Exists();

    public required HowToTransitionPage[] TutorialPages { get; init; }
    public required Toggle[] PageToggles { get; init; }
    public CycleValueInt PageNavigationCycle { get; } = new();
    Button SkipButton { get; }
    CanvasGroupController NavigationCanvasController { get; } = new() { CanvasGroup = new CanvasGroup() };

    /// <summary>All has been shown: pages can be turned, and the menu can be closed.</summary>
    public bool TransitionsComplete { get; private set; }

    public override bool InputBlocked => base.InputBlocked || closing.IsRunning;
    protected override bool LeadsOn => TransitionsComplete && base.LeadsOn;
    HowToTransitionPage CurrentPage => TutorialPages[currentPageIndex];

    HowToPagedMenu()
    {
        SkipButton = Kit.Button("[SKIP]", Skip);
        ControllerIcon.Mark(SkipButton.Object, ControllerIconMapper.ControllerButton.West);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        latest = this;
    }

    public override void LoadData(MenuData? menuData)
    {
        var own = menuData as InitData;
        closeEffectTarget = own?.CloseEffectTargetTransform;
        if (own is { ShrinkOnPop: true } && closeEffectTarget == null) PopTransition = CreateShrinking();
        foreach (var page in TutorialPages) page.ResetAllTransitions();
        OpenFirstPage();
        PageNavigationCycle.Init(0, TutorialPages.Length, 0);
        PageNavigationCycle.Object.SetActive(TutorialPages.Length > 1);
        NavigationCanvasController.SetAlpha(0);
        NavigationCanvasController.Deactivate();
        if (own is not { SkipTransitions: false } || TutorialPages is [{ TransitionsComplete: true }]) SkipToEnd();
        base.LoadData(menuData);
    }

    /// <summary>Nobody sees the menu without it.</summary>
    void OpenFirstPage()
    {
        PageToggles[0].SetWithoutNotify(true);
        CurrentPage.PageCanvasGroup.SetAlpha(1);
        CurrentPage.ShowNext();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked) return base.OnControllerEvent(message, data);
        switch (message)
        {
            case ControllerEvent_BumperRight or ControllerEvent_BumperLeft:
                if (TransitionsComplete) PageNavigationCycle.Value += message == ControllerEvent_BumperRight ? 1 : -1;
                return true;
            case ControllerEvent_Back:
                if (TransitionsComplete) CloseMenu();
                else ButtonContinue();
                return true;
            case ControllerEvent_ButtonDown when !TransitionsComplete && data is InputActionEvent { Action: InputAction.WestButton }:
                Skip();
                return true;
            default:
                return base.OnControllerEvent(message, data);
        }
    }

    // The first time through.

    /// <summary>A press in the middle of something only finishes it. After the last page it closes the menu.</summary>
    public void ButtonContinue()
    {
        if (CurrentPage.TrySkipActiveTransition()) return;
        if (!CurrentPage.TransitionsComplete) CurrentPage.PlayNext();
        else if (currentPageIndex < TutorialPages.Length - 1) BeginShowPage(currentPageIndex + 1, playNextOnComplete: true);
        else if (TransitionsComplete) CloseMenu();
        else OpeningTransitionsComplete();
    }

    /// <summary>Who knows it all goes straight on. The pages stay in the help.</summary>
    void Skip()
    {
        SkipToEnd();
        CloseMenu();
    }

    void SkipToEnd()
    {
        if (TransitionsComplete) return;
        foreach (var page in TutorialPages.Skip(currentPageIndex)) page.SkipAllTransitions();
        OpeningTransitionsComplete();
    }

    void OpeningTransitionsComplete()
    {
        TransitionsComplete = true;
        SkipButton.Object.SetActive(false);
        MoreDetailsButton.Object.SetActive(LeadsOn);
        NavigationCanvasController.BeginSetActivatedStateAndFade(true, PageTransitionTime, onlyRaycasts: false);
    }

    // Pages slide in on the side that they come from.

    public void BeginShowPage(int pageIndex, bool playNextOnComplete = false)
    {
        if (pageIndex == currentPageIndex) return;
        PageNavigationCycle.SetValueWithoutNotify(pageIndex);
        PageToggles[pageIndex].SetWithoutNotify(true);
        var last = currentPageIndex;
        currentPageIndex = pageIndex;
        pageTransition = Engine.Tasks.StartSingle(ShowPageAsync(last, pageIndex, playNextOnComplete), pageTransition, under: Object);
    }

    IEnumerator<Wait> ShowPageAsync(int last, int next, bool playNextOnComplete)
    {
        var direction = Math.Sign(next - last);
        foreach (var (i, left) in TutorialPages.Index())
            if (i != next && left.PageCanvasGroup.Alpha > 0) Slide(left, 0, Vector2.UnitX * -direction);
        yield return Wait.Seconds(SecondsBetweenPages);
        var page = TutorialPages[next];
        if (page.PageCanvasGroup.Alpha <= 0) PutAside(page.Rectangle!, Vector2.UnitX * direction);
        yield return Wait.For(Slide(page, 1, Vector2.Zero));
        if (playNextOnComplete) page.PlayNext();
        // Nobody should have to ask for an end that is there already.
        yield return Wait.While(() => page.IsTransitioning);
        if (next == TutorialPages.Length - 1 && page.TransitionsComplete && !TransitionsComplete) OpeningTransitionsComplete();
    }

    static void PutAside(RectTransform page, Vector2 way) => (page.AnchorMin, page.AnchorMax) = (way, Vector2.One + way);

    Tween Slide(HowToTransitionPage page, float alpha, Vector2 way)
    {
        page.PageCanvasGroup.BeginFade(page.PageCanvasGroup.Alpha, alpha, page.PageCanvasGroup.Alpha * PageTransitionTime);
        return Engine.Tweens.Start(
            page.Rectangle!, Tweened.Anchors, (way, Vector2.One + way), PageTransitionTime, new TweenOptions(Ease.CubicOut));
    }

    // The way out.

    /// <summary>The veil around the panel lies still: one would see its edges.</summary>
    FadeThenScaleMenuTransition CreateShrinking() => Object.AddComponent(new FadeThenScaleMenuTransition
    {
        TransformToScale = Transform.Children[^1], StartScale = Vector3.One, EndScale = Vector3.Zero, ScaleDuration = ShrinkSeconds,
    });

    public override void CloseMenu()
    {
        if (InputBlocked) return;
        if (closeEffectTarget == null) base.CloseMenu();
        else closing = Engine.Tasks.StartSingle(CloseIntoTargetAsync(), closing, SingleRule.Keep);
    }

    /// <summary>Shrinks, and shows where all this can be found again.</summary>
    IEnumerator<Wait> CloseIntoTargetAsync()
    {
        yield return Wait.For(CreateShrinking().BeginTransition());
        RootCanvasGroup!.SetAlpha(0);
        if (closeEffectTarget.Exists() && Owner.Exists()) yield return Wait.For(FlyAsync(Owner.Transform, closeEffectTarget));
        if (closeEffectTarget.Exists())
            Engine.Tweens.Start(
                closeEffectTarget, Tweened.LocalScale, new Vector3(0.8f), Vector3.One, BounceSeconds, new TweenOptions(Ease.BounceOut));
        base.CloseMenu();
    }

    static IEnumerator<Wait> FlyAsync(Transform layer, RectTransform target)
    {
        var light = trail.Instantiate(layer);
        var bow = Random.Shared.Next(2) == 0 ? -Bow : Bow;
        light.Init(TrailEffect.CalculateTrailData(Vector3.Zero, layer.ToLocal(target.Position), FlightSeconds, bow),
            fadeOutTime: FlightSeconds / 4);
        yield return Wait.While(() => light is { IsDestroyed: false, Playing: true, IsActiveAndEnabled: true });
    }

    /// <param name="skipTransitions">All is there at once.</param>
    public new sealed class InitData(Tutorials.Id tutorialId, bool skipTransitions = false) : HowToMenu.InitData(tutorialId)
    {
        public bool SkipTransitions { get; } = skipTransitions;

        /// <summary>The menu shrinks when it closes.</summary>
        public bool ShrinkOnPop { get; init; }

        /// <summary>Where the closing menu's trail flies to.</summary>
        public RectTransform? CloseEffectTargetTransform { get; init; }
    }
}
