namespace Ostrevan.Client;

/// <summary>A drop-down list that takes the gamepad's menu buttons while it is open, and closes with its menu.</summary>
public sealed class VyrnDropDown : Dropdown, ISelectableTransitionerSource, ISelectableInterfaces
{
    public VyrnDropDown() => Visuals = new SelectableVisuals(this);

    public SelectableVisuals Visuals { get; }
    public CursorRules Cursor { get; init; } = new();
    public VyrnMenu? ParentMenu { get; private set; }

    public void HideDropdownIfVisible() => Close();

    /// <summary>True when the event goes no further.</summary>
    public bool OnRequestControllerEvent(VyrnMenu menu, string message, object? data)
    {
        if (!IsOpen || (menu == ParentMenu && menu.InputBlocked)) return false;
        if (message == VyrnMenu.ControllerEvent_Back) Close();
        return VyrnMenu.IsMenuButton(message) || message is VyrnMenu.ControllerEvent_BumperLeft or VyrnMenu.ControllerEvent_BumperRight;
    }

    public override void OnPointerDown(PointerData pointer)
    {
        base.OnPointerDown(pointer);
        PressSound.PlayDown(this);
    }

    public override void OnPointerUp(PointerData pointer)
    {
        base.OnPointerUp(pointer);
        PressSound.PlayUp(this);
    }

    protected override void OnCreated()
    {
        ParentMenu = Object.GetComponentInParent<VyrnMenu>();
        if (ParentMenu != null) ParentMenu.OnMenuExited += HideDropdownIfVisible;
        base.OnCreated();
    }

    protected override void OnDestroyed()
    {
        if (ParentMenu != null) ParentMenu.OnMenuExited -= HideDropdownIfVisible;
        StopListening();
        base.OnDestroyed();
    }

    protected override SceneObject CreateBlocker(Canvas canvas)
    {
        StopListening();
        if (ParentMenu != null) ParentMenu.OnOverwriteMenuControllerRequest += OnRequestControllerEvent;
        return base.CreateBlocker(canvas);
    }

    protected override void DestroyBlocker(SceneObject opened)
    {
        base.DestroyBlocker(opened);
        StopListening();
        if (IsActiveAndEnabled && ControllerManager.Inst is { CurrentInputType: InputType.Controller } manager)
            manager.LeadPointerTo(Rectangle);
    }

    protected override void GoTo(Transform row)
    {
        base.GoTo(row);
        // It has its place when the list has been laid out.
        if (ControllerManager.Inst is not { CurrentInputType: InputType.Controller } manager) return;
        MecUtility.DoActionAfterCertainAmountOfFrames(
            this, 1, () => manager.LeadPointerTo(row as RectTransform, checkSelectableHighlight: true));
    }

    void StopListening()
    {
        if (ParentMenu != null) ParentMenu.OnOverwriteMenuControllerRequest -= OnRequestControllerEvent;
    }
}
