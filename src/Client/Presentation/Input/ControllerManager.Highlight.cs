/*
 * Finds the control under the mouse and tells listeners when it, or whether it can be used,
 * changes. Requests share one task that runs the check at the end of the frame. The check compares
 * what it finds with LastSelectedSelectable and isHighlightUsable, updates both and raises the
 * event.
 */
namespace Ostrevan.Client;

// The control under the pointer.
public sealed partial class ControllerManager
{
    TaskHandle highlightCheck;

    public Selectable? LastSelectedSelectable { get; private set; }

    /// <summary>As it was told. The pointer hardly shows on what wears a frame, which grey buttons do not.</summary>
    bool isHighlightUsable;

    /// <summary>Looks once at the end of this frame, however many ask.</summary>
    public TaskHandle RequestCheckIfAnyObjectsAreHighlighted()
    {
        if (!highlightCheck.IsRunning) highlightCheck = Engine.Tasks.Start(CheckAsync(), TaskPhase.EndOfFrame, under: Object);
        return highlightCheck;

        IEnumerator<Wait> CheckAsync()
        {
            CheckIfAnyObjectsAreHighlighted();
            yield break;
        }
    }

    public void CheckIfAnyObjectsAreHighlighted()
    {
        var found = FindHighlighted();
        if (found == LastSelectedSelectable && !HasHighlightTurned) return;
        var before = LastSelectedSelectable;
        // Set before the handlers run, so they already read the new control. The old one is told
        // false first; if only its usability turned, the same control gets false and then its new
        // state.
        LastSelectedSelectable = found;
        if (found == null && before is not { IsActiveAndEnabled: true }) FollowPage();
        if (before.Exists()) OnSelectableObjectHighlighted(before, false);
        isHighlightUsable = found is { IsInteractable: true };
        if (found != null) OnSelectableObjectHighlighted(found, isHighlightUsable);
    }

    bool HasHighlightTurned => LastSelectedSelectable.IfExists() is { } control && control.IsInteractable != isHighlightUsable;

    public void OnSelectableObjectHighlighted(Selectable selectable, bool isHighlighted) =>
        selectableHighlighted?.Invoke(selectable, isHighlighted);

    Selectable? FindHighlighted()
    {
        // The first hovered object with a Selectable decides; if its cursor wants no highlight,
        // the search ends with null.
        foreach (var hovered in Engine.Events.Mouse.Hovered)
            if (hovered.Exists() && hovered.GetComponent<Selectable>() is { } control)
                return control is ISelectableInterfaces { Cursor.ShouldShowCursorHighlight: false } ? null : control;
        return null;
    }
}
