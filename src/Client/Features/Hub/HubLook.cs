using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Small pieces that several parts of the hub are made of.</summary>
static class HubLook
{
    const string Parts = "SA_CommonComponents";

    /// <summary>A bar that says how far something has come.</summary>
    public static ProgressBar Progress(float height, bool isTold = true)
    {
        var (fill, text) = (Quiet("bar_brass"), Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter));
        text.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        ((RectTransform)text.Transform).Stretch(8, 0, 8, 0);
        var bar = new ProgressBar { FillMethod = ProgressBar.FillType.HorizontalAnchor, ImageProgress = fill, TextValue = isTold ? text : null };
        new SceneObject("Progress", new RectTransform())
        {
            Quiet("bar"), bar,
            new SceneObject("Room", new RectTransform().Stretch(3, 3, 3, 3)) { new SceneObject("Fill", new RectTransform().Stretch()) { fill } },
            text,
        }.Sized(height: height);
        return bar;
    }

    /// <summary>A picture that comes by its address, in a brass ring.</summary>
    public static (SceneObject Ring, TWImage Picture) Medallion(float size, string ring = "ring_quiet")
    {
        var image = new Image { KeepsAspect = true, RaycastTarget = false };
        var picture = new TWImage { Image = image };
        var body = new SceneObject("Medallion", new RectTransform())
        {
            new Image { Sprite = Kit.Sprite($"{Parts}[{ring}]"), RaycastTarget = false }, picture, Kit.Stretched(image, size * 0.14f),
        };
        return (body.Sized(size, size), picture);
    }

    public static Image Quiet(string part) => new() { Sprite = Kit.Sprite($"{Parts}[{part}]"), Mode = ImageMode.Sliced, RaycastTarget = false };

    /// <summary>Puts an object with its corner or edge at that of its parent.</summary>
    public static void Place(this SceneObject sceneObject, Vector2 anchor, float x, float y, float width, float height)
    {
        sceneObject.Placed(anchor, new Vector2(x, y));
        ((RectTransform)sceneObject.Transform).SizeDelta = new Vector2(width, height);
    }
}
