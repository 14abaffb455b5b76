using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The doors of a week, side by side. The one of the day takes more room; upright it stands beside the others.</summary>
public sealed class DoorShelf : WindowLayout
{
    public const int Days = 7;

    const float Wide = 1.7f, Gap = 0.005f, Low = 0.76f, HeadingRoom = 0.3f;

    int large = -1;
    SceneObject? heading;

    public required DayDoor[] Doors { get; init; }

    /// <param name="onPressed">Gets the day, from 0.</param>
    public static DoorShelf Create(Action<int>? onPressed = null)
    {
        var shelf = new DoorShelf
        {
            Doors = [.. Enumerable.Range(0, Days).Select(day => DayDoor.Create(onPressed == null ? null : () => onPressed(day)))],
        };
        _ = new SceneObject("Doors", new RectTransform()) { shelf, shelf.Doors.Select(door => door.Object).ToArray() };
        return shelf;
    }

    /// <param name="day">None is larger than the others for a day that has no door.</param>
    public void Enlarge(int day)
    {
        large = day;
        Arrange();
    }

    /// <summary>It stands above the smaller doors.</summary>
    public void SetHeading(SceneObject shown)
    {
        Object.Add(heading = shown);
        Arrange();
    }

    protected override void Arrange()
    {
        var shown = Doors.Index().Where(door => door.Item.Object.ActiveSelf).ToArray();
        if (shown.Length == 0) return;
        if (IsNarrow) StandUpright(shown);
        else StandInRow(shown);
        if (heading == null) return;
        var place = (RectTransform)heading.Transform;
        // A large door on the left leaves no room for it there.
        var door = shown.Any(door => door.Index == large) ? (RectTransform)Doors[large].Transform : null;
        var left = !IsNarrow && door?.AnchorMin.X < HeadingRoom ? door.AnchorMax.X + Gap : 0;
        heading.Place(new Vector2(left, 1), 0, IsNarrow ? 104 : 10, place.SizeDelta.X, place.SizeDelta.Y);
        place.Pivot = Vector2.UnitY;
    }

    void StandInRow((int Day, DayDoor Door)[] shown)
    {
        // As wide as when there are all of them.
        var share = 1 / (Days + (shown.Any(door => door.Day == large) ? Wide - 1 : 0));
        var left = (Days - shown.Length) * share / 2;
        foreach (var (day, door) in shown)
        {
            var width = share * (day == large ? Wide : 1);
            door.Object.Within(new Vector2(left + Gap, 0), new Vector2(left + width - Gap, day == large ? 1 : Low));
            left += width;
        }
    }

    void StandUpright((int Day, DayDoor Door)[] shown)
    {
        const float side = 0.37f, gap = 0.015f;
        var others = shown.Where(door => door.Day != large).ToArray();
        var start = others.Length < shown.Length ? side : 0;
        var columns = (others.Length + 1) / 2;
        var width = (1 - start) / Math.Max(1, columns);
        foreach (var (day, door) in shown)
            if (day == large) door.Object.Within(new Vector2(gap, 0.02f), new Vector2(side - 2 * gap, 0.94f));
        foreach (var (i, (_, door)) in others.Index())
        {
            var left = start + i % columns * width;
            var isLower = i >= columns;
            door.Object.Within(new Vector2(left + gap, isLower ? 0 : 0.52f), new Vector2(left + width - gap, isLower ? 0.48f : 1));
        }
    }
}
