namespace Ostrevan.Client;

/// <summary>A control that the gamepad's cursor can ask how it wants to be treated.</summary>
public interface ISelectableInterfaces
{
    CursorRules Cursor { get; }
}

public sealed class CursorRules
{
    public const int DEFAULT_CONTROLLER_ACTION_ID = 31;

    /// <summary>For an area that lies behind others: directions lead to it only where there is nothing else.</summary>
    public const float BehindOthers = 1e-6f;

    /// <summary>Off, the cursor neither highlights the control nor goes to it.</summary>
    public bool ShouldShowCursorHighlight { get; set; } = true;

    /// <summary>Controls with more are gone to first; those with 0 or less never.</summary>
    public float ButtonPriority { get; set; } = 1;

    /// <summary>What the cursor snaps to in place of the control.</summary>
    public RectTransform? OverrideDPadSnapRectTransform { get; set; }

    /// <summary>The gamepad action that the control takes while the cursor is on it.</summary>
    public int ContextualActionId { get; set; } = DEFAULT_CONTROLLER_ACTION_ID;

    /// <summary>More of them, each with what it does. They come first.</summary>
    public List<ButtonControllerContextInput> ContextInputs { get; } = [];
    public Action? OnControllerContextualButtonPressed { get; set; }
}
