using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The doors of a week, side by side, in an upright window in two rows. The one of the day takes more room.</summary>
public sealed class DoorShelf : WindowLayout
{
    public const int Days = 7;

    const float Wide = 1.7f, Gap = 0.005f, Low = 0.76f, HeadingRoom = 0.3f;

    int large = -1;
    SceneObject? heading;

    public required DayDoor[] Doors { get; init; }

    /// <param name="onPressed">Gets the day, from 0.</param>
    public static DoorShelf Create(Action<int> onPressed)
    {
        var shelf = new DoorShelf
        {
            Doors = [.. Enumerable.Range(0, Days).Select(day => DayDoor.Create(() => onPressed(day)))],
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
        else StandInRow(shown, Days, 0, Low, 1);
        if (heading == null) return;
        var place = (RectTransform)heading.Transform;
        // A large door on the left leaves no room for it there.
        var door = shown.Any(door => door.Index == large) ? (RectTransform)Doors[large].Transform : null;
        var left = !IsNarrow && door?.AnchorMin.X < HeadingRoom ? door.AnchorMax.X + Gap : 0;
        heading.Place(new Vector2(left, 1), 0, IsNarrow ? 104 : 10, place.SizeDelta.X, place.SizeDelta.Y);
        place.Pivot = Vector2.UnitY;
    }

    /// <param name="room">For how many. Fewer are no wider.</param>
    /// <param name="low">How far up they reach, but the large one.</param>
    void StandInRow((int Day, DayDoor Door)[] row, int room, float bottom, float low, float high)
    {
        var share = 1 / (room + (Doors.ElementAtOrDefault(large)?.Object.ActiveSelf == true ? Wide - 1 : 0));
        var left = (1 - row.Sum(door => WidthOf(door.Day))) / 2;
        foreach (var (day, door) in row)
        {
            door.Object.Within(
                new Vector2(left + Gap, bottom), new Vector2(left + WidthOf(day) - Gap, bottom + (day == large ? high : low)));
            left += WidthOf(day);
        }

        float WidthOf(int day) => share * (day == large ? Wide : 1);
    }

    /// <summary>In two rows that are read one after the other.</summary>
    void StandUpright((int Day, DayDoor Door)[] shown)
    {
        const int room = (Days + 1) / 2;
        const float low = 0.43f, high = 0.55f;
        var half = (shown.Length + 1) / 2;
        var isLargeAbove = shown[..half].Any(door => door.Day == large);
        StandInRow(shown[..half], room, 1 - (isLargeAbove ? high : low), low, high);
        StandInRow(shown[half..], room, 0, low, high);
    }
}
