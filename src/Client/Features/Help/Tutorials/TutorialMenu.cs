using System.Numerics;
using static Ostrevan.Client.TransformExtensions;

namespace Ostrevan.Client;

/// <summary>Explains one thing at a time, over the menu that it is about.</summary>
public partial class TutorialMenu : VyrnMenu
{
    const string Address = AssetAddressConstants.Menu_Tutorial;

    /// <summary>Nobody has read it yet.</summary>
    const float MINIMUM_TOUCH_DURATION = 0.2f;
    const double SecondsBetweenSteps = 1;

    /// <summary>Each engine has a clock of its own, which begins at 0.</summary>
    static (Clock Clock, double Time)? lastEnd;

    OnTutorialControllerEventDelegate? onControllerEvent;
    Selectable[] dismissButtons = [];
    Action? onTutorialClose;
    double acceptsFrom = double.MaxValue;
    bool meetsMoves;

    /// <summary>Other menus hold back meanwhile what comes up by itself.</summary>
    public static bool TutorialActive { get; private set; }

    /// <summary>The overlay is on its way out.</summary>
    public bool CloseMenuCalled { get; private set; }
    public Tutorials.StepId CurrentID { get; private set; }

    /// <summary>Reading is not enough.</summary>
    public bool WaitsForMatch => onControllerEvent == null;

    public override bool ComesByItself => meetsMoves && !WaitsForMatch;

    public static TaskHandle ShowHighlightTutorial(
        Tutorials.StepId tutorialId, SceneObject[] highlightObjects, Vector3 canvasPosition,
        HorizontalAlignments hAlign = HorizontalAlignments.Automatic, VerticalAlignments vAlign = VerticalAlignments.Automatic,
        bool showArrow = false, Selectable[]? tutorialDismissButtons = null, Action? onTutorialClose = null, bool fadeEnabled = true,
        int showArrowOnlyAtIndex = -1, bool enableInputBlocker = false, Vector3? overrideArrowPosition = null,
        OnTutorialControllerEventDelegate? controllerEventHandler = null) =>
        Show(new HighlightTutorialData(tutorialId, highlightObjects, canvasPosition)
        {
            HorizontalAlignment = hAlign, VerticalAlignment = vAlign, ShowArrow = showArrow, FadeEnabled = fadeEnabled,
            TutorialDismissButtons = tutorialDismissButtons ?? [], OnTutorialClose = onTutorialClose,
            ShowArrowOnlyAtIndex = showArrowOnlyAtIndex, EnableInputBlocker = enableInputBlocker,
            OverrideArrowPosition = overrideArrowPosition, ControllerEventHandler = controllerEventHandler,
        });

    public static TaskHandle ShowGemMatchTutorial(
        Tutorials.StepId tutorialId, IGameController puzzleGameController, MatchData puzzleMatch, Vector3 textBoxPosition,
        Action<Action> onNextMatchMade, Action? onTutorialClose = null, bool fadeEnabled = false,
        VerticalAlignments vAlign = VerticalAlignments.Automatic) =>
        Show(new GemSwapTutorialData(tutorialId, puzzleGameController, puzzleMatch, textBoxPosition, onNextMatchMade)
        {
            OnTutorialClose = onTutorialClose, FadeEnabled = fadeEnabled, VerticalAlignment = vAlign,
        });

    static TaskHandle Show(InitData data)
    {
        // It counts from now on, for a second one would get lost while the first is loading.
        TutorialActive = true;
        return Engine.Current.Tasks.Start(ShowAsync(data));
    }

    static IEnumerator<Wait> ShowAsync(InitData data)
    {
        yield return Wait.For(MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, Address, data));
        // It may have closed at once.
        TutorialActive = MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenus.Exists(
            menu => menu is TutorialMenu { CloseMenuCalled: false }) == true;
    }

    /// <exception cref="ArgumentException">There is no lesson of that kind.</exception>
    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        (CurrentID, onTutorialClose) = (data.TutorialId, data.OnTutorialClose);
        if (data is InteractTutorialData { CanBeDone: false })
        {
            CloseMenu();
            return;
        }
        SetupCommonTutorial(data);
        switch (data)
        {
            case GemSwapTutorialData swap: Setup(swap); break;
            case HighlightTutorialData highlight: Setup(highlight); break;
            case InteractTutorialData interaction: Setup(interaction); break;
            default: throw new ArgumentException($"Unknown Tutorial dat: {data.GetType().Name}", nameof(menuData));
        }
        acceptsFrom = Engine.Clock.RealTime + MINIMUM_TOUCH_DURATION;
        // Whoever has just read one step waits for the next.
        meetsMoves = MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is IGameController
            && !(lastEnd is var (clock, time) && clock == Engine.Clock && clock.RealTime - time <= SecondsBetweenSteps);
        base.LoadData(menuData);
    }

    void Setup(GemSwapTutorialData data)
    {
        var board = data.PuzzleGameController.GetPuzzleBoardImageObject();
        explained.Lift(board);
        explained.Moved += () => Follow(board, data);
        InitialSelection = (RectTransform)board.Transform;
        // Near the swap, so that a gamepad's pointer does not hide it.
        if (data.PuzzleMatch is { Gems: { } gems, ToMatchGemLocation: var start, OriginBoardLocation: var end }
            && gems.FindLast(gem => gem.BoardPoint != start && gem.BoardPoint != end) is { BoardPoint: var beside })
            board.GetComponent<IBoardCursor>()?.Choose(beside);
        fade.Object.GetComponent<Button>()!.Navigation = NavigationMode.None;
        Engine.Tasks.Start(ShowSwapGemsHint(data.PuzzleGameController, data.PuzzleMatch), under: Object);
        data.OnNextMatchMade(CloseMenu);
    }

    void Setup(HighlightTutorialData data)
    {
        onControllerEvent = data.ControllerEventHandler ?? DefaultTutorialOnControllerEvent;
        CloseWith(data.TutorialDismissButtons);
        explained.Lift(data.HighlightObjects);
        inputBlocker.SetActive(data.EnableInputBlocker);
        var about = data.HighlightObjects.ElementAtOrDefault(Math.Max(data.ShowArrowOnlyAtIndex, 0));
        explained.Moved += () => Follow(about, data);
        if (!data.ShowArrow) return;
        if (data.OverrideArrowPosition is { } place)
            PointArrow(place, SideOf(data.HorizontalAlignment, VerticalAlignments.Automatic, place));
        else if (about.Exists()) PointArrowAt((RectTransform)about.Transform, data.HorizontalAlignment, data.VerticalAlignment);
        else
        {
            if (data.HighlightObjects.Length > 0) Debug.LogWarning("Failed to find a spot to display the tutorial arrow");
            arrow.Object.SetActive(false);
        }
    }

    void CloseWith(Selectable[] controls)
    {
        dismissButtons = controls;
        foreach (var control in controls) ListenTo(control, isListening: true);
    }

    /// <summary>A tab may also be turned to without a press.</summary>
    void ListenTo(Selectable control, bool isListening)
    {
        switch (control)
        {
            case Button button when isListening: button.Clicked += CloseMenu; break;
            case Button button: button.Clicked -= CloseMenu; break;
            case Toggle toggle when isListening:
                toggle.SwitchedOn += CloseMenu;
                toggle.Pressed += CloseMenu;
                break;
            case Toggle toggle:
                toggle.SwitchedOn -= CloseMenu;
                toggle.Pressed -= CloseMenu;
                break;
            default: throw new ArgumentException($"Unsupported interaction button type: {control.GetType().Name}", nameof(control));
        }
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (Engine.Clock.RealTime < acceptsFrom) return true;
        if (onControllerEvent?.Invoke(message, data, out var closeTutorial) == true)
        {
            if (closeTutorial) CloseMenu();
            return true;
        }
        return message is ControllerEvent_Start or ControllerEvent_Select or ControllerEvent_BumperLeft or ControllerEvent_BumperRight
            or ControllerEvent_ButtonDown or ControllerEvent_ButtonUp || base.OnControllerEvent(message, data);
    }

    /// <summary>Whoever goes on or back has read it.</summary>
    public static bool DefaultTutorialOnControllerEvent(string message, object? data, out bool closeTutorial)
    {
        closeTutorial = message is ControllerEvent_Okay or ControllerEvent_Back;
        return true;
    }

    public override void CloseMenu()
    {
        if (CloseMenuCalled) return;
        End();
        base.CloseMenu();
    }

    /// <summary>Others may take it away. What it has lifted must not go with it.</summary>
    public override void OnPop()
    {
        if (!CloseMenuCalled) End();
        base.OnPop();
    }

    protected override void OnDestroyed()
    {
        if (!CloseMenuCalled) End();
        base.OnDestroyed();
    }

    void End()
    {
        CloseMenuCalled = true;
        TutorialActive = false;
        lastEnd = (Engine.Clock, Engine.Clock.RealTime);
        explained.Return();
        foreach (var control in dismissButtons) ListenTo(control, isListening: false);
        // Keys go on with the control that was pressed, or else with the first that was read about.
        var next = Array.Find(dismissButtons, control => control.Object == Engine.Events.Selected) ?? dismissButtons.FirstOrDefault();
        if (next.Exists() && next.Object.GetComponentInParent<VyrnMenu>() is { } menu) ControllerManager.Inst?.LeadTo(menu, () => next);
        // What follows belongs to the same game, and ends with it.
        if (onTutorialClose != null) Engine.Tasks.Start(TellAsync(onTutorialClose), under: Owner?.Object);
    }

    static IEnumerator<Wait> TellAsync(Action onTutorialClose)
    {
        for (var i = 0; i < 2; i++) yield return Wait.NextFrame;
        onTutorialClose();
    }

    // How a match is made.

    /// <summary>Whoever makes the last match of a game while this was still loading has no other to make.</summary>
    IEnumerator<Wait> ShowSwapGemsHint(IGameController game, MatchData match)
    {
        const float SlideSeconds = 1, SlideDelay = 0.6f, PauseSeconds = 2;
        while (((Component)game).Exists())
        {
            if (game.GetGem(match.ToMatchGemLocation) is not { } start || game.GetGem(match.OriginBoardLocation) is not { } end)
            {
                yield return Wait.NextFrame;
                continue;
            }
            var from = SeenAt(start);
            var to = SeenAt(end);
            arrow.LocalPosition = from;
            Engine.Tweens.Start(
                arrow, Tweened.LocalScale, new Vector3(1.1f), new Vector3(0.9f), 0.25f, new TweenOptions(Ease.QuintOut, Delay: 0.3f));
            Engine.Tweens.Start(arrow, Tweened.LocalPosition, to, SlideSeconds, new TweenOptions(Ease.ExpoOut, Delay: SlideDelay));
            yield return Wait.Seconds(SlideDelay);
            if (start is { IsMoving: false, IsDestroyed: false } && end is { IsMoving: false, IsDestroyed: false })
                game.BeginHighlightMatch(match, () => CloseMenuCalled, PauseSeconds * 2);
            yield return Wait.Seconds(PauseSeconds);
        }
        CloseMenu();

        Vector3 SeenAt(PuzzleGem gem) => game.TransformUI3DRenderTextureSpaceToLocalSpace(gem.Transform, Transform) with { Z = 0 };
    }
}
