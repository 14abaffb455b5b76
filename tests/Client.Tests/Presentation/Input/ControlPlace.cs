using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

/// <summary>The rows of a long list are used again for others when it scrolls.</summary>
/// <param name="Owner">The list, or the control itself.</param>
readonly record struct ControlPlace(Component Owner, int Row, int Index)
{
    public static ControlPlace Of(Selectable control)
    {
        var found = new ControlPlace(control, 0, 0);
        for (var list = ListAbove(control.Object); list != null; list = ListAbove(list.Object))
            if (list.ActiveCells.FirstOrDefault(cell => control.Object.IsAtOrBelow(cell.Object)) is { } row)
                found = new ControlPlace(list, row.DataIndex, row.Object.GetComponentsInChildren<Selectable>().IndexOf(control));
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
