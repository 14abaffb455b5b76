namespace Tabletop;

public enum SelectionState { Normal, Highlighted, Pressed, Selected, Disabled }

public enum NavigationMode
{
    /// <summary>The nearest control in a direction is found by its place.</summary>
    Automatic,
    Explicit,
    None,
}

/// <summary>A control: it can be hovered, pressed, selected and switched off, and tells every change of its state.</summary>
public class Selectable : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, ISelected, IDeselected
{
    const SelectionState NothingTold = (SelectionState)(-1);

    readonly Dictionary<MoveDirection, Selectable?> neighbours = [];
    bool interactable = true, isHovered, wasHovered, isPressed, isSelected;
    SelectionState told = NothingTold;

    /// <summary>All that are active and enabled.</summary>
    public static IReadOnlyList<Selectable> All => Engine.Controls;

    /// <summary>A control is entered, and can be used, or is left again.</summary>
    public static event Action<Selectable, bool>? HighlightChanged;

    /// <summary>The control's own switch. One that is off reacts to hits but does nothing.</summary>
    public virtual bool Interactable
    {
        get => interactable;
        set
        {
            // Also told while a group above is off, which leaves the state as it is.
            if (interactable != value) told = NothingTold;
            interactable = value;
            if (Object?.ActiveInHierarchy == true) RefreshState();
        }
    }

    /// <summary>The own switch and those of all groups above.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!interactable) return false;
            for (var at = Object; at != null; at = at.Parent)
            {
                if (at.GetComponent<CanvasGroup>() is not { Enabled: true } group) continue;
                if (!group.Interactable) return false;
                if (group.IgnoresParentGroups) break;
            }
            return true;
        }
    }

    public NavigationMode Navigation { get; set; }

    public SelectionState State =>
        !IsInteractable ? SelectionState.Disabled
        : isPressed ? SelectionState.Pressed
        : isSelected ? SelectionState.Selected
        : isHovered ? SelectionState.Highlighted : SelectionState.Normal;

    public bool IsHovered => isHovered;
    public bool IsSelected => isSelected;

    /// <summary>Hears of every new state, of a pointer that comes to the selected control or leaves it, and of the present state when the
    /// control is switched on (then "instantly" is true).</summary>
    public event Action<SelectionState, bool>? StateChanged;

    /// <param name="neighbour">None lets it be found by its place again.</param>
    public void SetNeighbour(MoveDirection direction, Selectable? neighbour) => neighbours[direction] = neighbour;

    /// <summary>The one that was set for a direction, whether it can be gone to or not.</summary>
    public Selectable? GetChosenNeighbour(MoveDirection direction) => neighbours.GetValueOrDefault(direction).IfExists();

    public void Select() => Engine.Events.Selected = Object;

    /// <summary>The control to go to in a direction, or none.</summary>
    public Selectable? FindNeighbour(MoveDirection direction)
    {
        if (neighbours.TryGetValue(direction, out var chosen) && chosen.Exists() && chosen.IsActiveAndEnabled
            && DirectionalSearch.IsReachable(chosen, this)) return chosen;
        return Navigation == NavigationMode.Automatic ? DirectionalSearch.Find(this, direction) : null;
    }

    protected virtual void OnStateChanged(SelectionState state, bool instantly) => StateChanged?.Invoke(state, instantly);

    public void RefreshState(bool instantly = false)
    {
        var state = State;
        var isPointedAtAnew = state == SelectionState.Selected && isHovered != wasHovered;
        if (state == told && !isPointedAtAnew && !instantly) return;
        told = state;
        wasHovered = isHovered;
        OnStateChanged(state, instantly);
    }

    protected internal override void OnEnabled()
    {
        Engine.Controls.Add(this);
        isSelected = Engine.Events.Selected == Object;
        RefreshState(instantly: true);
    }

    protected internal override void OnDisabled()
    {
        Engine.Controls.Remove(this);
        isHovered = false;
        isPressed = false;
        if (Engine.Events.Selected == Object) Engine.Events.Selected = null;
    }

    /// <summary>Groups above may have changed without telling.</summary>
    protected internal override void OnLateUpdate()
    {
        if (told == SelectionState.Disabled == IsInteractable) RefreshState();
    }

    public virtual void OnPointerEnter(PointerData pointer)
    {
        isHovered = true;
        RefreshState();
        if (IsInteractable) HighlightChanged?.Invoke(this, true);
    }

    public virtual void OnPointerExit(PointerData pointer)
    {
        isHovered = false;
        RefreshState();
        HighlightChanged?.Invoke(this, false);
    }

    public virtual void OnPointerDown(PointerData pointer)
    {
        if (pointer.Button != 0) return;
        isPressed = true;
        RefreshState();
    }

    public virtual void OnPointerUp(PointerData pointer)
    {
        isPressed = false;
        RefreshState();
    }

    public virtual void OnSelected()
    {
        isSelected = true;
        RefreshState();
    }

    public virtual void OnDeselected()
    {
        isSelected = false;
        RefreshState();
    }
}
