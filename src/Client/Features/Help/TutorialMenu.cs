using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Explains one thing at a time, over the menu that it is about.</summary>
public class TutorialMenu : VyrnMenu
{
    /// <summary>Other menus hold back meanwhile what comes up by itself.</summary>
    public static bool TutorialActive { get; private set; }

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

    static TaskHandle Show(InitData data)
    {
        const string overlay = "PF_Menu_Tutorial";
        if (Engine.Current.Templates.Exists(overlay)) return MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, overlay, data);
        Debug.LogWarning($"{data.TutorialId} cannot be taught yet: there is no screen for it.");
        return default;
    }

    /// <summary>Where the text is, seen from what it is about.</summary>
    public enum HorizontalAlignments { Automatic = -1, Left, Right, Center }

    /// <inheritdoc cref="HorizontalAlignments"/>
    public enum VerticalAlignments { Automatic = -1, Above = 2, Below, Center }

    /// <summary>Answers whether the message has been handled, and whether the tutorial is over with it.</summary>
    public delegate bool OnTutorialControllerEventDelegate(string message, object? data, out bool closeTutorial);

    /// <summary>Where an object stood before it was lifted out of the dark.</summary>
    /// <param name="SiblingIndex">-1 for any place.</param>
    /// <param name="ParentLayoutGroup">Rests meanwhile.</param>
    public sealed record HighlightObjectData(
        Transform? Parent, int SiblingIndex = -1, Vector3? LocalPosition = null, LayoutGroup? ParentLayoutGroup = null);

    /// <summary>One step, with its text beside a point of the menu that it is about.</summary>
    public abstract class InitData(Tutorials.StepId tutorialId, Vector3 canvasPosition) : MenuData
    {
        public Tutorials.StepId TutorialId { get; } = tutorialId;
        public Vector3 CanvasPosition { get; } = canvasPosition;
        public HorizontalAlignments HorizontalAlignment { get; init; } = HorizontalAlignments.Automatic;
        public VerticalAlignments VerticalAlignment { get; init; } = VerticalAlignments.Automatic;
        public bool ShowArrow { get; init; }
        public bool FadeEnabled { get; init; }
        public Action? OnTutorialClose { get; init; }
    }

    /// <summary>Lifts things out of the dark and points at them.</summary>
    public sealed class HighlightTutorialData(Tutorials.StepId tutorialId, SceneObject[] highlightObjects, Vector3 canvasPosition)
        : InitData(tutorialId, canvasPosition)
    {
        public SceneObject[] HighlightObjects { get; } = highlightObjects;
        public Selectable[] TutorialDismissButtons { get; init; } = [];

        /// <summary>-1 for all of them, one after the other.</summary>
        public int ShowArrowOnlyAtIndex { get; init; } = -1;
        public bool EnableInputBlocker { get; init; }
        public Vector3? OverrideArrowPosition { get; init; }
        public OnTutorialControllerEventDelegate? ControllerEventHandler { get; init; }
    }
}
