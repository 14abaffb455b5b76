using System.Numerics;

namespace Ostrevan.Client;

// Steps that the player does instead of reading about them, and steps that others can wait for.
public partial class TutorialMenu
{
    VyrnMenu? interactingMenu;

    /// <summary>What ends the step, besides reading it.</summary>
    public IReadOnlyList<Selectable> InteractionButtons => dismissButtons;

    public static TaskHandle ShowInteractionTutorial(
        Tutorials.StepId tutorialId, VyrnMenu interactingMenu, Selectable[] selectables, Vector3 canvasPosition,
        SceneObject[]? highlightObjects = null,
        HorizontalAlignments hAlign = HorizontalAlignments.Automatic,
        VerticalAlignments vAlign = VerticalAlignments.Automatic, bool showArrow = true,
        Action? onTutorialClose = null, int showArrowOnlyAtButton = -1, OnTutorialControllerEventDelegate? controllerEventHandler = null) =>
        Show(new InteractTutorialData(tutorialId, interactingMenu, selectables, canvasPosition)
        {
            HighlightObjects = highlightObjects ?? [], HorizontalAlignment = hAlign, VerticalAlignment = vAlign,
            ShowArrow = showArrow, FadeEnabled = true, OnTutorialClose = onTutorialClose, ShowArrowOnlyAtButton = showArrowOnlyAtButton,
            ControllerEventHandler = controllerEventHandler,
        });

    /// <summary>Ends when the player has done it; the server hears of it.</summary>
    public static IEnumerator<Wait> InteractTutorial(
        Tutorials.StepId tutorialId, VyrnMenu interactingMenu, Selectable[] selectables, Vector3 canvasPosition,
        SceneObject[]? highlightObjects = null,
        HorizontalAlignments hAlign = HorizontalAlignments.Automatic,
        VerticalAlignments vAlign = VerticalAlignments.Automatic, bool showArrow = true,
        Action? onTutorialClose = null, int showArrowOnlyAtButton = -1, Tutorials.Id tutorialCompleteId = Tutorials.Id.Invalid,
        bool initialTutorial = false, bool mandatory = false)
    {
        var isOver = false;
        ShowInteractionTutorial(
            tutorialId, interactingMenu, selectables, canvasPosition, highlightObjects, hAlign, vAlign, showArrow,
            Complete(interactingMenu, new(tutorialId, tutorialCompleteId, initialTutorial, mandatory), () =>
                isOver = true, onTutorialClose), showArrowOnlyAtButton);
        yield return Wait.Until(() => isOver, mayLast: true);
    }

    /// <summary>Ends when the player has read it; the server hears of it.</summary>
    public static IEnumerator<Wait> HighlightTutorial(
        Tutorials.StepId tutorialId, Vector3 canvasPosition, VyrnMenu menu, SceneObject[]? highlightObjects = null,
        HorizontalAlignments hAlign = HorizontalAlignments.Automatic,
        VerticalAlignments vAlign = VerticalAlignments.Automatic, bool showArrow = false,
        Selectable[]? tutorialDismissButtons = null, Action? onTutorialClose = null, bool fadeEnabled = true, int showArrowOnlyAtIndex = -1,
        bool enableInputBlocker = false, Tutorials.Id tutorialCompleteId = Tutorials.Id.Invalid,
        bool initialTutorial = false, bool mandatory = false,
        Action? onTutorialPushed = null, Vector3? overrideArrowPosition = null)
    {
        var isOver = false;
        ShowHighlightTutorial(
            tutorialId, highlightObjects ?? [], canvasPosition, hAlign, vAlign, showArrow, tutorialDismissButtons,
            Complete(menu, new(tutorialId, tutorialCompleteId, initialTutorial, mandatory), () => isOver = true, onTutorialClose),
            fadeEnabled, showArrowOnlyAtIndex, enableInputBlocker, overrideArrowPosition);
        onTutorialPushed?.Invoke();
        yield return Wait.Until(() => isOver, mayLast: true);
    }

    static Action Complete(VyrnMenu menu, Tutorials.UpdateData step, Action end, Action? then) => () =>
    {
        end();
        menu.Send(MenuMessages.CompleteLesson, step);
        then?.Invoke();
    };

    void Setup(InteractTutorialData data)
    {
        interactingMenu = data.InteractingMenu;
        onControllerEvent = data.ControllerEventHandler ?? MustInteractTutorialOnControllerEvent;
        explained.Lift(data.HighlightObjects);
        explained.LiftTo(interactionObjectParent, [.. data.Selectables.Select(control => control.Object)]);
        fade.Lit = data.Selectables[0].Object.GetComponent<ISeenInWorld>();
        CloseWith(data.Selectables);
        var target = data.Selectables[Math.Max(data.ShowArrowOnlyAtButton, 0)];
        if (data.ShowArrow && data.Selectables.Length > 1 && data.ShowArrowOnlyAtButton < 0)
            Engine.Tasks.Start(ShowArrowAgainstTransforms(data), under: Object);
        else if (data.ShowArrow) PointArrowAt(target.Rectangle!, data.HorizontalAlignment, data.VerticalAlignment);
        explained.Moved += () => Follow(target.Object, data);
        InitialSelection = (RectTransform)target.Transform;
        // Keys would lead there, but a press beside what is explained does nothing.
        foreach (var ground in new[] { fade.Object, inputBlocker }) ground.GetComponent<Button>()!.Navigation = NavigationMode.None;
        target.Select();
        inputBlocker.SetActive(true);
        Engine.Tasks.Start(CloseWithoutControlsAsync(data.Selectables), under: Object);
    }

    /// <summary>Nobody can do what a screen explains that has gone, nor press what a list has fetched back or put away when the
    /// window was turned.</summary>
    IEnumerator<Wait> CloseWithoutControlsAsync(Selectable[] controls)
    {
        yield return Wait.While(() => interactingMenu.Exists() && (explained.IsMoving || Array.Exists(controls, IsLifted)), mayLast: true);
        CloseMenu();

        bool IsLifted(Selectable control) =>
            control.Exists() && control.Object.ActiveSelf && control.Transform.Parent == interactionObjectParent;
    }

    /// <summary>Only the controls that are explained can be used. They close the step by themselves; who does not want to goes
    /// back.</summary>
    bool MustInteractTutorialOnControllerEvent(string message, object? data, out bool closeTutorial)
    {
        closeTutorial = message == ControllerEvent_Back;
        // So does the gamepad's own button for what is explained.
        if (Array.Exists(dismissButtons, control => control.Object.GetComponentsInChildren<ControllerButtonHandler>()
            .Exists(button => button.HandleControllerEvent(message, data, inputBlocked: false)))) return true;
        // A tab that is explained can be turned to as others are.
        if (message is ControllerEvent_BumperLeft or ControllerEvent_BumperRight && dismissButtons is [Toggle tab]) tab.IsOn = true;
        if (message != ControllerEvent_Okay || !Array.Exists(dismissButtons, control => control.Object == Engine.Events.Selected))
            return true;
        return interactingMenu!.OnControllerEvent(message, data);
    }

    IEnumerator<Wait> ShowArrowAgainstTransforms(InteractTutorialData data)
    {
        const float MoveSeconds = 1, MoveDelay = 0.5f, Period = 2.3f;
        for (var i = 0; ; i = (i + 1) % (data.Selectables.Length - 1))
        {
            var stops = data.Selectables.Select(control =>
                FindArrowPlace((RectTransform)control.Transform, HorizontalAlignments.Automatic, VerticalAlignments.Automatic)).ToArray();
            (arrow.LocalPosition, arrow.LocalAngles) = (stops[i].Place, AnglesAt(stops[i].Side));
            Engine.Tweens.Start(
                arrow, Tweened.LocalPosition, stops[i + 1].Place, MoveSeconds, new TweenOptions(Ease.ExpoOut, Delay: MoveDelay));
            Engine.Tweens.Start(
                arrow, Tweened.LocalAngles, AnglesAt(stops[i + 1].Side), MoveSeconds, new TweenOptions(Ease.ExpoOut, Delay: MoveDelay));
            yield return Wait.Seconds(Period);
        }
    }
}
