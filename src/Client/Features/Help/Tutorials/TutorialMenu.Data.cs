using System.Numerics;

namespace Ostrevan.Client;

// What a lesson is opened with. Places are those of the menu that it is about, which shares its geometry.
public partial class TutorialMenu
{
    /// <summary>Where the text is, seen from what it is about.</summary>
    public enum HorizontalAlignments { Automatic = -1, Left, Right, Center }

    /// <inheritdoc cref="HorizontalAlignments"/>
    public enum VerticalAlignments { Automatic = -1, Above = 2, Below, Center }

    /// <summary>Answers whether the message has been handled, and whether the tutorial is over with it.</summary>
    public delegate bool OnTutorialControllerEventDelegate(string message, object? data, out bool closeTutorial);

    /// <summary>Where an object stood before it was lifted out of the dark.</summary>
    /// <param name="SiblingIndex">-1 for any place.</param>
    /// <param name="ParentLayoutGroup">Rests meanwhile.</param>
    /// <param name="SizeHolder">Keeps the parent as large as it was.</param>
    /// <param name="Rectangle">Its place below the parent, which may have grown with the window since.</param>
    public sealed record HighlightObjectData(
        Transform? Parent, int SiblingIndex = -1, Vector3? LocalPosition = null, LayoutGroup? ParentLayoutGroup = null,
        LayoutElement? SizeHolder = null, LiftedRectangle? Rectangle = null);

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

    /// <summary>Shows a swap on the board until the player makes a match.</summary>
    /// <param name="onNextMatchMade">Takes what is to be done then.</param>
    public sealed class GemSwapTutorialData(
        Tutorials.StepId tutorialId, IGameController puzzleGameController, MatchData puzzleMatch, Vector3 canvasPosition,
        Action<Action> onNextMatchMade)
        : InitData(tutorialId, canvasPosition)
    {
        public IGameController PuzzleGameController { get; } = puzzleGameController;
        public MatchData PuzzleMatch { get; } = puzzleMatch;
        public Action<Action> OnNextMatchMade { get; } = onNextMatchMade;
    }

    /// <summary>Lifts things out of the dark and points at them.</summary>
    public sealed class HighlightTutorialData(Tutorials.StepId tutorialId, SceneObject[] highlightObjects, Vector3 canvasPosition)
        : InitData(tutorialId, canvasPosition)
    {
        public SceneObject[] HighlightObjects { get; } = highlightObjects;
        public Selectable[] TutorialDismissButtons { get; init; } = [];

        /// <summary>-1 for the first.</summary>
        public int ShowArrowOnlyAtIndex { get; init; } = -1;
        public bool EnableInputBlocker { get; init; }
        public Vector3? OverrideArrowPosition { get; init; }
        public OnTutorialControllerEventDelegate? ControllerEventHandler { get; init; }
    }

    /// <summary>Lifts controls of another menu out of the dark; it ends when the player uses one of them.</summary>
    public sealed class InteractTutorialData(
        Tutorials.StepId tutorialId, VyrnMenu interactingMenu, Selectable[] selectables, Vector3 canvasPosition)
        : InitData(tutorialId, canvasPosition)
    {
        public VyrnMenu InteractingMenu { get; } = interactingMenu;
        public Selectable[] Selectables { get; } = selectables;
        public SceneObject[] HighlightObjects { get; init; } = [];

        /// <summary>-1 leads the arrow from one to the next.</summary>
        public int ShowArrowOnlyAtButton { get; init; } = -1;
        public OnTutorialControllerEventDelegate? ControllerEventHandler { get; init; }

        /// <summary>The other menu may have closed while the lesson was loading.</summary>
        public bool CanBeDone => Array.TrueForAll(Selectables, static control => control.Exists());
    }
}
