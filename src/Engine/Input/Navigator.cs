using System.Numerics;

namespace Tabletop;

/// <summary>Uses the interface by keyboard and gamepad: directions go from control to control, Tab on to the next, Enter
/// and the south button submit, Escape and the east button go back. As long as the player does so, a control is selected.
/// </summary>
public sealed class Navigator
{
    const double SecondsBetweenLetters = 1;

    readonly Engine engine;

    internal Navigator(Engine engine)
    {
        this.engine = engine;
        engine.Steps.Add(FrameStep.Arrivals, () => WasBackUsed = false);
        _ = new NavigationKeys(engine, this);
    }

    /// <summary>Whether the player has used keys or a gamepad last, not a pointer.</summary>
    public bool IsInUse
    {
        get;
        internal set
        {
            if (field == value) return;
            field = value;
            // It wears its frame only for those who need it.
            engine.Events.Selected?.GetComponent<Selectable>()?.RefreshState(instantly: true);
        }
    }

    /// <summary>The selected control, as long as nothing covers it.</summary>
    public Selectable? Current =>
        engine.Events.Selected?.GetComponent<Selectable>() is { IsActiveAndEnabled: true } control
            && DirectionalSearch.IsReachable(control, control)
            ? control : null;

    /// <summary>Chooses the control to begin with, or none yet. Without it that is the first on the screen.</summary>
    public Func<Selectable?>? FindStart { get; set; }

    /// <summary>A control with 2 is gone to from twice as far as one with 1; one with 0 never.</summary>
    public Func<Selectable, float> PriorityOf { get; set; } = static _ => 1;

    /// <summary>Of a direction that is held.</summary>
    public RepeatTiming Repeat { get; set; } = new(Delay: 0.4f, First: 0.4f, Last: 0.225f, Steps: 3);

    /// <summary>The selected control has used this frame's way back for itself, as a text that is being written does.</summary>
    public bool WasBackUsed { get; private set; }

    /// <summary>Right before the control is used.</summary>
    public event Action<Selectable>? Submitting;

    public void Move(MoveDirection direction)
    {
        if (Current is not { } current)
        {
            SelectFirst();
            return;
        }
        var isUsed = false;
        current.Object.Tell<IMove>(handler => isUsed |= handler.OnMove(direction));
        if (!isUsed && !ReadOn(current, direction) && FindNext(current, direction) is { } next) Go(FindChosen(next, current));
    }

    /// <summary>Whoever comes to a row of choices begins at what is chosen there.</summary>
    static Selectable FindChosen(Selectable next, Selectable from) =>
        next is Toggle { Group: { Current: { } chosen } group } && (from as Toggle)?.Group != group
            && chosen.Object.Parent == next.Object.Parent && DirectionalSearch.IsOffered(chosen, out _)
            && DirectionalSearch.IsReachable(chosen, next) ? chosen : next;

    /// <summary>On to the next as one reads, and from the last to the first: so every control is reached.</summary>
    public void MoveOn(bool isBackwards)
    {
        if (Current is not { } current)
        {
            SelectFirst();
            return;
        }
        var next = FindNextToRead(current, isBackwards);
        foreach (var list in ListsAround(current))
            if (!next.Object.IsAtOrBelow(list.Object)) next = ScrollToNext(current, list, isBackwards) ?? next;
        Go(next);
    }

    public void Submit()
    {
        if ((Current ?? TakeUpLeft()) is not { } current)
        {
            SelectFirst();
            return;
        }
        if (IsTooEarly(current.Object)) return;
        Submitting?.Invoke(current);
        current.Object.Tell<ISubmit>(static handler => handler.OnSubmit());
    }

    SceneObject? newcomer;
    double meantFrom;

    /// <summary>Enter and gamepads press nothing there before that time, in real time: it has come up under a press that was meant for
    /// something else. Whoever goes on to another control has seen it.</summary>
    public void IgnorePresses(SceneObject? on, double until)
    {
        newcomer = on;
        meantFrom = until;
    }

    /// <summary>In real time, when the player last moved on by keys or gamepad, also by steering its pointer.</summary>
    public double MovedOnAt { get; private set; } = double.NegativeInfinity;

    internal void AcceptPresses()
    {
        meantFrom = 0;
        MovedOnAt = engine.Clock.RealTime;
    }

    /// <summary>Whoever writes on, but not there, has not seen it yet.</summary>
    internal void NoteLetter()
    {
        if (engine.Clock.RealTime < meantFrom + SecondsBetweenLetters && Current is not InputField)
            meantFrom = engine.Clock.RealTime + SecondsBetweenLetters;
    }

    internal bool IsTooEarly(SceneObject? pressed) =>
        engine.Clock.RealTime < meantFrom && newcomer.Exists() && pressed.IsAtOrBelow(newcomer);

    /// <summary>A click beside all controls, as into a window that comes to the front, does not cost a press of Enter.</summary>
    Selectable? TakeUpLeft()
    {
        if (engine.Events.Left?.GetComponent<Selectable>() is not { } left || !CanGoTo(left)) return null;
        left.Select();
        return left;
    }

    public void GoBack() => engine.Events.Selected?.TellUp<ICancel>(handler => WasBackUsed |= handler.OnCancel());

    public void SelectFirst()
    {
        if ((FindStart == null ? FindFirst() : FindStart()) is { } first) Go(first);
    }

    /// <summary>Whether the way leads to a control at all: it is seen, can be used, and nothing covers it.</summary>
    public bool CanGoTo(Selectable control) =>
        control.IsActiveAndEnabled && DirectionalSearch.IsOffered(control, out _)
            && engine.Screen.SafeArea.Contains(DirectionalSearch.PlaceOf(control).Center) && DirectionalSearch.IsReachable(control);

    /// <summary>The first that the player would read, of all or of those below an object.</summary>
    /// <param name="last">Comes after all others.</param>
    public Selectable? FindFirst(SceneObject? below = null, Selectable? last = null) =>
        Selectable.All.Where(control => below == null || control.Object.IsAtOrBelow(below)).OrderBy(control => control == last)
            .ThenBy(PlaceInText).FirstOrDefault(CanGoTo);

    static Selectable FindNextToRead(Selectable current, bool isBackwards)
    {
        Selectable[] order = [.. Selectable.All.Where(control => control == current
            || DirectionalSearch.IsOffered(control, out _) && DirectionalSearch.IsReachable(control, current)).OrderBy(PlaceInText)];
        return order[(Array.IndexOf(order, current) + (isBackwards ? order.Length - 1 : 1)) % order.Length];
    }

    /// <summary>Rows come into being as a list is scrolled, and some are only to be read. Where no more control comes, in it or beside
    /// it, the list stays as it was.</summary>
    static Selectable? ScrollToNext(Selectable current, ScrollView list, bool isBackwards)
    {
        var start = list.Offset;
        var step = (isBackwards ? Vector2.One : -Vector2.One) * current.Rectangle!.Size / 2;
        var window = DirectionalSearch.PlaceOf(list.Rectangle!);
        // Farther away its row may already be another one.
        while (list.Scroll(step) && window.Overlaps(DirectionalSearch.PlaceOf(current)))
        {
            var next = FindNextToRead(current, isBackwards);
            if (next.Object.IsAtOrBelow(list.Object) || DirectionalSearch.IsInRow(DirectionalSearch.PlaceOf(next), window)) return next;
        }
        list.Offset = start;
        return null;
    }

    /// <summary>Line by line, from the left.</summary>
    static float PlaceInText(Selectable control) => Vector2.Dot(DirectionalSearch.PlaceOf(control).Center, new Vector2(0.01f, -1));

    /// <summary>A list is scrolled to its end before the way leads out of it; more of its rows come into being on the way. A heading at
    /// the end costs no press of its own.</summary>
    static Selectable? FindNext(Selectable current, MoveDirection direction)
    {
        var next = current.FindNeighbour(direction);
        var way = direction.ToStep();
        var size = current.Rectangle?.Size ?? default;
        foreach (var list in ListsAround(current))
        {
            foreach (var step in (ReadOnlySpan<Vector2>)[size / 2, size])
            {
                if (next?.Object.IsAtOrBelow(list.Object) == true) return next;
                if (list.Scroll(way * step)) next = current.FindNeighbour(direction);
            }
            if (next?.Object.IsAtOrBelow(list.Object) == true) return next;
            if (list.Scroll(way)) return null;
        }
        return next;
    }

    /// <summary>A text above or below that is longer than its place is read to its end before the way leads on. It has no controls that
    /// would scroll it.</summary>
    bool ReadOn(Selectable current, MoveDirection direction)
    {
        const float Part = 1 / 3f;
        var way = direction.ToStep();
        return way.X == 0 && DirectionalSearch.RootOf(current.Object).GetComponentsInChildren<ScrollView>()
            .Exists(view => IsTextBeside(current, view) && view.Scroll(way * view.Rectangle!.Size * Part));
    }

    bool IsTextBeside(Selectable current, ScrollView view)
    {
        if (!view.Vertical || view.Overflow.Y < 1 || current.Object.IsAtOrBelow(view.Object)) return false;
        var text = DirectionalSearch.PlaceOf(view.Rectangle!);
        var place = DirectionalSearch.PlaceOf(current);
        var isBelow = text.Center.Y < place.Center.Y;
        // The only button of a window may stand on its corner.
        if (current.FindNeighbour(isBelow ? MoveDirection.Down : MoveDirection.Up) is { } next
            && (place.Right <= text.X || text.Right <= place.X
                || DirectionalSearch.PlaceOf(next).Center.Y < text.Center.Y != isBelow)) return false;
        return DirectionalSearch.IsSeen(view.Object, text.Center)
            && !Selectable.All.Any(control => control.Object.IsAtOrBelow(view.Object) && CanGoTo(control));
    }

    static void Go(Selectable next)
    {
        next.Select();
        BringIntoView(next);
    }

    /// <summary>How far a selected control's frame reaches out.</summary>
    const float FrameRoom = 12;

    /// <summary>Scrolls all lists that it lies in.</summary>
    public static void BringIntoView(Selectable control)
    {
        if (control.Rectangle is not { } rectangle) return;
        foreach (var list in ListsAround(control)) list.BringIntoView(rectangle, list.Horizontal ? 0 : FrameRoom);
    }

    static IEnumerable<ScrollView> ListsAround(Selectable control)
    {
        for (var at = control.Object.Parent; at != null; at = at.Parent)
            if (at.GetComponent<ScrollView>() is { } list) yield return list;
    }
}
