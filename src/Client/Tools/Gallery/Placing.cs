using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

static class Placing
{
    public static SceneObject AtBottom(this SceneObject sceneObject, float margin)
    {
        var place = (RectTransform)sceneObject.Transform;
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (Vector2.Zero, new Vector2(1, 0), new Vector2(0.5f, 0));
        place.AnchoredPosition = new Vector2(0, margin);
        return sceneObject;
    }
}
