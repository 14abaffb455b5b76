using System.Numerics;

namespace Ostrevan.Desktop.Gallery;

static class GalleryScreen
{
    [Template("Gallery")]
    static SceneObject Build()
    {
        var text = new Label { Text = "Ostrevan <b>bold</b> العربية 中文", FontSize = 60, Alignment = Anchor.MiddleCenter };
        return new SceneObject("Gallery", new RectTransform())
        {
            new Canvas(),
            new SceneObject("Panel", new RectTransform { SizeDelta = new(900, 300), AnchoredPosition = new(0, 100) })
            {
                new Image { Color = Color.Parse("#5b3c28") },
                new SceneObject("Text", new RectTransform { SizeDelta = new(800, 100) }) { text },
            },
        };
    }
}
