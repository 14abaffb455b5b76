using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Small pieces that several parts of the hub are made of.</summary>
static class HubLook
{
    /// <summary>A picture that comes by its address, in a brass ring.</summary>
    public static (SceneObject Ring, TWImage Picture) Medallion(float size, string ring = "ring_quiet")
    {
        var image = new Image { KeepsAspect = true, RaycastTarget = false };
        var picture = new TWImage { Image = image };
        var body = new SceneObject("Medallion", new RectTransform())
        {
            new Image { Sprite = Kit.Sprite($"SA_CommonComponents[{ring}]"), RaycastTarget = false }, picture,
            Kit.Stretched(image, size * 0.14f),
        };
        return (body.Sized(size, size), picture);
    }

    /// <summary>Lets an object stand with the middle of its lower edge on a point of its parent.</summary>
    public static SceneObject StandOn(this SceneObject sceneObject, Vector2 anchor, Vector2 offset)
    {
        ((RectTransform)sceneObject.Placed(anchor, offset).Transform).Pivot = new Vector2(0.5f, 0);
        return sceneObject;
    }

    /// <summary>Puts an object with its corner or edge at that of its parent.</summary>
    public static void Place(this SceneObject sceneObject, Vector2 anchor, float x, float y, float width, float height)
    {
        sceneObject.Placed(anchor, new Vector2(x, y));
        ((RectTransform)sceneObject.Transform).SizeDelta = new Vector2(width, height);
    }
}
