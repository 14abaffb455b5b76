namespace Ostrevan.Client;

/// <summary>A board with doors in it.</summary>
static class Wood
{
    const float Margin = 44, Top = 24;

    public static SceneObject Build(Label title, SceneObject note, SceneObject doors, params SceneObject[] more)
    {
        title.Object.At(Margin, Top, 760, 44);
        note.At(Margin, Top + 42, 760, 34);
        return new SceneObject("Wood", new RectTransform()) { Kit.Ornament("panel"), title, note, doors, more };
    }

    public static SceneObject Build(Label title, Label note, SceneObject doors, params SceneObject[] more) =>
        Build(title, note.Object, doors, more);

    /// <summary>The large door reaches up beside the title.</summary>
    /// <param name="below">Room for what stands under the doors.</param>
    public static void Arrange(SceneObject doors, bool isNarrow, float below = 0) =>
        ((RectTransform)doors.Transform).Stretch(Margin, 38 + below, Margin, isNarrow ? 128 : 34);
}
