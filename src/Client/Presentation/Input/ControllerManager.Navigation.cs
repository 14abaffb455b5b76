namespace Ostrevan.Client;

// From control to control.
public sealed partial class ControllerManager
{
    const float ScrollThreshold = 0.1f, UsualFrameRate = 60;

    readonly MenuFocus focus = new();

    /// <summary>Scrolls the list under the pointer, or the one that the top menu shows.</summary>
    public void OnRightStickScrollRectScrolling(InputActionEvent happened)
    {
        if (happened.Action is not (InputAction.RightStickX or InputAction.RightStickY) || happened.Kind != InputEventKind.Axis) return;
        if (CurrentInputType != InputType.Controller || !Engine.Events.AcceptsMouse || MathF.Abs(happened.Value) < ScrollThreshold) return;
        var direction = happened.Action == InputAction.RightStickX ? MoveDirection.Right : MoveDirection.Up;
        var list = Engine.Events.Mouse.Hit.Object.IfExists()?.GetComponentInParent<ScrollView>()
            ?? focus.TopMenu.IfExists()?.Object.GetComponentInChildren<ScrollView>();
        list?.Scroll(direction.ToStep() * happened.Value * CurrentRightStickScrollSpeed * UsualFrameRate * Engine.Clock.RealDelta);
    }

    void BeginNavigation()
    {
        Engine.Navigator.FindStart = focus.FindStart;
        Engine.Navigator.PriorityOf = GetButtonPriority;
        Engine.Navigator.Submitting += OnSubmitting;
    }

    void EndNavigation()
    {
        Engine.Navigator.FindStart = null;
        Engine.Navigator.PriorityOf = static _ => 1;
        Engine.Navigator.Submitting -= OnSubmitting;
    }

    static float GetButtonPriority(Selectable control) =>
        control is not ISelectableInterfaces { Cursor: var cursor } ? 1 : cursor.ShouldShowCursorHighlight ? cursor.ButtonPriority : 0;

    /// <summary>Pressed by key, a button sounds as under the mouse.</summary>
    static void OnSubmitting(Selectable control)
    {
        if (control is VyrnButton or VyrnToggle && control.IsInteractable) AudioManager.PostEvent("GenericButtonDown");
    }

    /// <summary>Under a gamepad, hover and selection are one, unless the stick moves the pointer.</summary>
    void KeepPointerOnSelection()
    {
        if (CurrentInputType != InputType.Controller || PlayerMouse.IsEnabled || Engine.Navigator.Current is not { } selected) return;
        var place = (selected as ISelectableInterfaces)?.Cursor.OverrideDPadSnapRectTransform.IfExists() ?? selected.Rectangle;
        PlayerMouse.ScreenPosition = place.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.CenterMiddle);
    }
}
