namespace Ostrevan.Client;

// The control under the pointer.
public sealed partial class ControllerManager
{
    TaskHandle highlightCheck;

    public Selectable? LastSelectedSelectable { get; private set; }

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
        if (found == LastSelectedSelectable) return;
        var before = LastSelectedSelectable;
        LastSelectedSelectable = found;
        if (found == null && before is not { IsActiveAndEnabled: true }) FollowPage();
        if (before.Exists()) OnSelectableObjectHighlighted(before, false);
        if (found != null) OnSelectableObjectHighlighted(found, found.IsInteractable);
    }

    public void OnSelectableObjectHighlighted(Selectable selectable, bool isHighlighted) =>
        selectableHighlighted?.Invoke(selectable, isHighlighted);

    Selectable? FindHighlighted()
    {
        foreach (var hovered in Engine.Events.Mouse.Hovered)
            if (hovered.Exists() && hovered.GetComponent<Selectable>() is { } control)
                return control is ISelectableInterfaces { Cursor.ShouldShowCursorHighlight: false } ? null : control;
        return null;
    }
}
