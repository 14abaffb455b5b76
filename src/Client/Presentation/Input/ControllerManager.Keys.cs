using System.Numerics;

namespace Ostrevan.Client;

// Keys go from control to control without a pointer.
public sealed partial class ControllerManager
{
    const float LongestArrival = 2;

    readonly MenuFocus focus = new();

    /// <summary>Where the player was as the top menu opened.</summary>
    (Selectable? Control, Vector2 Pointer) begun;

    TaskHandle leading;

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

    /// <summary>Keys and gamepad go on there as soon as they can, wherever they were.</summary>
    /// <param name="menu">To which the player comes back first.</param>
    /// <param name="findNext">None while the place is hidden.</param>
    /// <param name="onlyFromStart">Whoever has gone on since the menu opened stays there.</param>
    public void LeadTo(VyrnMenu menu, Func<Selectable?> findNext, bool onlyFromStart = false) =>
        leading = Engine.Tasks.StartSingle(LeadToAsync(menu, findNext, onlyFromStart), leading, SingleRule.Replace, under: Object);

    IEnumerator<Wait> LeadToAsync(VyrnMenu menu, Func<Selectable?> findNext, bool onlyFromStart)
    {
        var end = Engine.Clock.RealTime + LongestArrival;
        yield return Wait.While(() => menu.Exists() && (focus.TopMenu != menu || FindWay() == null) && Engine.Clock.RealTime < end);
        if (!menu.Exists() || FindWay() is not { } next || onlyFromStart && FindPlace() != begun) yield break;
        if (Engine.VirtualMouse.IsEnabled)
        {
            if (LeadsPointer) SetVirtualMousePointerToSelectable(next);
        }
        else if (Engine.Navigator.IsInUse) next.Select();

        Selectable? FindWay() => findNext() is { } next && Engine.Navigator.CanGoTo(next) ? next : null;
    }

    void OnMenuEntered()
    {
        if (CurrentInputType == InputType.Controller)
        {
            if (LeadsPointer) PointAtStart();
        }
        else if (Engine.Navigator.IsInUse) Engine.Navigator.SelectFirst();
        begun = FindPlace();
    }

    (Selectable? Control, Vector2 Pointer) FindPlace() => (Engine.Navigator.Current, PlayerMouse.ScreenPosition);

    /// <summary>Pressed by key, a control sounds as under the mouse.</summary>
    static void OnSubmitting(Selectable control)
    {
        if (control is VyrnButton or VyrnToggle or VyrnDropDown && control.IsInteractable) PressSound.Play();
    }
}
