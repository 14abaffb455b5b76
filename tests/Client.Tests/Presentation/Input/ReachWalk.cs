using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

/// <summary>Goes from control to control of what is open, as players do without a mouse.</summary>
sealed class ReachWalk(Engine engine)
{
    const int MostSteps = 400;

    /// <returns>What a mouse could press, but no arrow, no Tab or no gamepad's direction leads to.</returns>
    public IEnumerable<string> FindLost()
    {
        var lists = Finding.FindAll<ScrollView>().Select(list => (list, list.Offset)).ToArray();
        var lost = FindLostByArrows().Select(control => $"by arrows: {control}").ToList();
        // They are long, and the next walk, too, begins with what the page showed.
        foreach (var (list, start) in lists) list.Offset = start;
        engine.Frame(0.1f);
        lost.AddRange(FindLostByTab().Select(control => $"by Tab: {control}"));
        lost.AddRange(new PointerWalk(engine).FindLost().Select(control => $"by gamepad: {control}"));
        return lost;
    }

    public void Press(Key key)
    {
        foreach (var kind in (DeviceEventKind[])[DeviceEventKind.KeyDown, DeviceEventKind.KeyUp])
            engine.Devices.Post(new DeviceEvent(kind, Code: (int)key));
        engine.Frame(0.1f);
    }

    HashSet<ControlPlace> FindLostByArrows()
    {
        var lost = Selectable.All.Where(engine.Navigator.CanGoTo).Select(ControlPlace.Of).ToHashSet();
        if (engine.Navigator.FindFirst() is { } first) Visit(first, lost);
        if (lost.Count > 0) PassLists(lost);
        // A card that was cut off shows what lies on it when one comes there.
        lost.RemoveWhere(place => place.Find() is { } control && HasWayTo(control, lost));
        return lost;
    }

    bool HasWayTo(Selectable control, HashSet<ControlPlace> lost) =>
        Selectable.All.Where(engine.Navigator.CanGoTo).Where(from => from != control && !lost.Contains(ControlPlace.Of(from)))
            .Any(from => Enum.GetValues<MoveDirection>().Any(way => from.FindNeighbour(way) == control));

    static void Visit(Selectable control, HashSet<ControlPlace> wanted)
    {
        if (wanted.Remove(ControlPlace.Of(control))) VisitBeside(control, wanted);
    }

    static void VisitBeside(Selectable control, HashSet<ControlPlace> wanted)
    {
        foreach (var direction in Enum.GetValues<MoveDirection>())
            if (control.FindNeighbour(direction) is { } next) Visit(next, wanted);
    }

    /// <summary>What stands below a long list, or above it, is reached when its end has been.</summary>
    void PassLists(HashSet<ControlPlace> wanted)
    {
        engine.Navigator.SelectFirst();
        for (var steps = 0; wanted.Count > 0 && steps < MostSteps; steps++)
        {
            if (engine.Navigator.Current is { } current)
            {
                // Where one begins is reached, too.
                wanted.Remove(ControlPlace.Of(current));
                VisitBeside(current, wanted);
            }
            engine.Navigator.Move(steps < MostSteps / 2 ? MoveDirection.Down : MoveDirection.Up);
            engine.Frame(0.1f);
        }
    }

    /// <summary>On, and then back: some lists are very long.</summary>
    HashSet<ControlPlace> FindLostByTab()
    {
        // Some tabs are only there for a gamepad.
        Press(Key.Tab);
        engine.Frame(0.1f);
        var lost = Selectable.All.Where(engine.Navigator.CanGoTo).Select(ControlPlace.Of).ToHashSet();
        for (var steps = 0; lost.Count > 0 && steps < MostSteps; steps++)
        {
            if (steps == MostSteps / 4) engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.LeftShift));
            Press(Key.Tab);
            if (engine.Navigator.Current is { } current) lost.Remove(ControlPlace.Of(current));
        }
        engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyUp, Code: (int)Key.LeftShift));
        return lost;
    }
}
