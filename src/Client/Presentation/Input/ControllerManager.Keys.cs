namespace Ostrevan.Client;

// Keys go from control to control without a pointer.
public sealed partial class ControllerManager
{
    readonly MenuFocus focus = new();

    void BeginNavigation()
    {
        Engine.Navigator.FindStart = focus.FindStart;
        Engine.Navigator.PriorityOf = GetButtonPriority;
        Engine.Navigator.Submitting += OnSubmitting;
        focus.Entered += OnMenuEntered;
    }

    void EndNavigation()
    {
        Engine.Navigator.FindStart = null;
        Engine.Navigator.PriorityOf = static _ => 1;
        Engine.Navigator.Submitting -= OnSubmitting;
    }

    void OnMenuEntered()
    {
        if (CurrentInputType == InputType.Controller) PointAtStart();
        else if (Engine.Navigator.IsInUse) Engine.Navigator.SelectFirst();
    }

    /// <summary>Pressed by key, a button sounds as under the mouse.</summary>
    static void OnSubmitting(Selectable control)
    {
        if (control is VyrnButton or VyrnToggle && control.IsInteractable) AudioManager.PostEvent("GenericButtonDown");
    }
}
