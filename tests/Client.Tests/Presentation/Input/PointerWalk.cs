using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

/// <summary>Leads a gamepad's pointer from control to control by the direction buttons.</summary>
sealed class PointerWalk(Engine engine)
{
    static readonly GamepadButton[] ways =
        [GamepadButton.DPadUp, GamepadButton.DPadLeft, GamepadButton.DPadRight, GamepadButton.DPadDown];

    readonly List<RaycastHit> hits = [];
    readonly Queue<Place> open = [];
    readonly HashSet<Place> seen = [], lost = [];

    static ControllerManager Manager => ControllerManager.Inst!;

    /// <returns>What a pointer could press, but no direction leads to.</returns>
    public IEnumerable<Selectable> FindLost()
    {
        if (!Selectable.All.Any(CanPress)) return [];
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
        lost.UnionWith(Selectable.All.Where(CanPress).Select(Place.Of));
        NoteReached();
        while (lost.Count > 0 && open.TryDequeue(out var from))
            foreach (var way in ways)
                if (lost.Count > 0 && PointAt(from)) Press(way);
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

    bool PointAt(Place place)
    {
        if (Manager.LastSelectedSelectable is { } current && Place.Of(current) == place) return true;
        if (place.Find() is not { } control) return false;
        Manager.SetVirtualMousePointerToSelectable(control);
        Run(2);
        return Manager.LastSelectedSelectable == control;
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
        var place = Place.Of(reached);
        lost.Remove(place);
        if (seen.Add(place)) open.Enqueue(place);
    }

    void Run(int frames)
    {
        for (var i = 0; i < frames; i++) engine.Frame(0.1f);
    }

    /// <summary>The rows of a long list are used again for others when it scrolls.</summary>
    /// <param name="Owner">The list, or the control itself.</param>
    readonly record struct Place(Component Owner, int Row, int Index)
    {
        public static Place Of(Selectable control)
        {
            var found = new Place(control, 0, 0);
            for (var list = ListAbove(control.Object); list != null; list = ListAbove(list.Object))
                if (list.ActiveCells.FirstOrDefault(cell => control.Object.IsAtOrBelow(cell.Object)) is { } row)
                    found = new Place(list, row.DataIndex, row.Object.GetComponentsInChildren<Selectable>().IndexOf(control));
            return found;
        }

        public Selectable? Find()
        {
            if (!Owner.Exists()) return null;
            if (Owner is ListView list)
            {
                list.BringIntoView(Row, seconds: 0);
                return list.GetCellAt(Row)?.Object.GetComponentsInChildren<Selectable>().ElementAtOrDefault(Index);
            }
            var control = (Selectable)Owner;
            Navigator.BringIntoView(control);
            return control.IsActiveAndEnabled ? control : null;
        }

        static ListView? ListAbove(SceneObject thing)
        {
            for (var at = thing.Parent; at != null; at = at.Parent)
                if (at.GetComponent<ListView>() is { } list) return list;
            return null;
        }
    }
}
