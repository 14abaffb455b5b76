using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

/// <summary>Leads a gamepad's pointer from control to control by the direction buttons.</summary>
sealed class PointerWalk(Engine engine)
{
    const int MostPresses = 12;

    static readonly GamepadButton[] ways =
        [GamepadButton.DPadUp, GamepadButton.DPadLeft, GamepadButton.DPadRight, GamepadButton.DPadDown];

    readonly List<RaycastHit> hits = [];
    readonly Queue<ControlPlace> open = [];
    readonly HashSet<ControlPlace> seen = [], lost = [];

    static ControllerManager Manager => ControllerManager.Inst!;

    /// <returns>What a pointer could press, but no direction leads to.</returns>
    public IEnumerable<Selectable> FindLost()
    {
        if (!Selectable.All.Any(CanPress)) return [];
        // A page of settings may have lent them to the stick.
        Manager.SetControllerControlScheme(ControllerManager.ControllerControlSchemes.Default);
        engine.Navigator.SelectFirst();
        Run(10);
        Press(GamepadButton.LeftStick);
        // Where one begins, one has to come back to.
        return [.. FindLostFromHere(), .. FindLostFromHere()];
    }

    IEnumerable<Selectable> FindLostFromHere()
    {
        seen.Clear();
        open.Clear();
        lost.Clear();
        lost.UnionWith(Selectable.All.Where(CanPress).Select(ControlPlace.Of));
        NoteReached();
        while (lost.Count > 0 && open.TryDequeue(out var from))
            foreach (var way in ways)
                if (lost.Count > 0 && PointAt(from)) Pass(way);
        // Some screens go on by themselves.
        return [.. lost.Select(place => place.Find()).OfType<Selectable>().Where(CanPress)];
    }

    /// <summary>Some rewards lie on a button that takes their presses. What belongs to no menu is only for developers.</summary>
    bool CanPress(Selectable control)
    {
        if (!engine.Navigator.CanGoTo(control) || control.Object.GetComponentInParent<VyrnMenu>() == null) return false;
        hits.Clear();
        engine.Events.Raycaster.Raycast(Pointer.PlaceOf(control), hits);
        return hits.Count > 0 && hits[0].Object?.GetComponentInParent<Selectable>() == control;
    }

    bool PointAt(ControlPlace place)
    {
        if (Manager.LastSelectedSelectable is { } current && ControlPlace.Of(current) == place) return true;
        if (place.Find() is not { } control) return false;
        Manager.SetVirtualMousePointerToSelectable(control);
        Run(2);
        return Manager.LastSelectedSelectable == control;
    }

    /// <summary>A slider leads on from its end, and what is only to be read by some more presses.</summary>
    void Pass(GamepadButton way)
    {
        var slider = Manager.LastSelectedSelectable as Slider;
        for (var presses = 0; presses < MostPresses; presses++)
        {
            Press(way);
            if (Manager.LastSelectedSelectable is { } reached && reached != slider) return;
        }
    }

    void Press(GamepadButton button)
    {
        foreach (var kind in (DeviceEventKind[])[DeviceEventKind.GamepadButtonDown, DeviceEventKind.GamepadButtonUp])
        {
            engine.Devices.Post(new DeviceEvent(kind, Code: (int)button));
            Run(1);
        }
        NoteReached();
    }

    void NoteReached()
    {
        if (Manager.LastSelectedSelectable is not { } reached) return;
        var place = ControlPlace.Of(reached);
        lost.Remove(place);
        if (seen.Add(place)) open.Enqueue(place);
    }

    void Run(int frames)
    {
        for (var i = 0; i < frames; i++) engine.Frame(0.1f);
    }
}
