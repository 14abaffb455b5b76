using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

static class Placing
{
    public static SceneObject AtBottom(this SceneObject sceneObject, float margin)
    {
        var place = (RectTransform)sceneObject.Transform;
        place.AnchorMin = Vector2.Zero;
        place.AnchorMax = new Vector2(1, 0);
        place.Pivot = new Vector2(0.5f, 0);
        place.AnchoredPosition = new Vector2(0, margin);
        return sceneObject;
    }
}
