namespace Ostrevan.Client;

/// <summary>The look of bars that tell how far a job has come.</summary>
static class BarLook
{
    const float Edge = 4;

    /// <param name="fill">The picture of the filled part.</param>
    public static ProgressBar Build(string fill, float width, float height)
    {
        var (track, part) = (Sliced("bar"), Sliced(fill));
        var bar = new ProgressBar { FillMethod = ProgressBar.FillType.HorizontalAnchor, ImageProgress = part };
        new SceneObject("Bar", new RectTransform())
        {
            bar, track,
            new SceneObject("Room", new RectTransform().Stretch(Edge, Edge, Edge, Edge)) { new SceneObject("Fill", new RectTransform().Stretch()) { part } },
        }.Sized(width, height);
        return bar;
    }

    static Image Sliced(string part) => new() { Sprite = Kit.Sprite($"SA_CommonComponents[{part}]"), Mode = ImageMode.Sliced, RaycastTarget = false };
}
