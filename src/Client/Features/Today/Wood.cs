namespace Ostrevan.Client;

/// <summary>A board with doors in it.</summary>
static class Wood
{
    const float Margin = 44, HeadingWidth = 760;

    public static SceneObject Build(Label title, SceneObject note, DoorShelf doors, params SceneObject[] more)
    {
        var heading = new SceneObject("Heading", new RectTransform { SizeDelta = new System.Numerics.Vector2(HeadingWidth, 78) })
        {
            title, note,
        };
        title.Object.At(0, 0, HeadingWidth, 44);
        note.At(0, 42, HeadingWidth, 34);
        doors.SetHeading(heading);
        return new SceneObject("Wood", new RectTransform()) { Kit.Ornament("panel"), doors, more };
    }

    public static SceneObject Build(Label title, Label note, DoorShelf doors, params SceneObject[] more) =>
        Build(title, note.Object, doors, more);

    /// <summary>The large door reaches up beside the title.</summary>
    /// <param name="below">Room for what stands under the doors.</param>
    public static void Arrange(DoorShelf doors, bool isNarrow, float below = 0) =>
        doors.Rectangle!.Stretch(Margin, 38 + below, Margin, isNarrow ? 128 : 34);
}
