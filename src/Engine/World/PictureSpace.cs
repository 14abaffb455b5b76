using System.Numerics;

namespace Tabletop;

/// <summary>Leads from the world to the interface and back, where a rectangle shows what a camera draws.</summary>
public static class PictureSpace
{
    /// <summary>Where on the interface a world point is seen, as a world point of the interface.</summary>
    public static Vector3 WorldToInterface(this Camera camera, RectTransform picture, Vector3 worldPoint)
    {
        var share = camera.WorldToViewport(worldPoint);
        var rect = picture.Rect;
        return picture.ToWorldPoint(new Vector3(rect.X + share.X * rect.Width, rect.Y + share.Y * rect.Height, 0));
    }

    /// <summary>The part of the picture, 0 to 1 and y up, that lies under a canvas point.</summary>
    public static Vector2 InterfaceToViewport(this RectTransform picture, Vector2 canvasPoint)
    {
        var local = picture.ToLocal(new Vector3(canvasPoint, 0));
        var rect = picture.Rect;
        return rect.IsEmpty ? new Vector2(-1) : (new Vector2(local.X, local.Y) - rect.Min) / rect.Size;
    }

    /// <summary>The ray of the camera through what is seen under a canvas point.</summary>
    public static Ray InterfaceToRay(this Camera camera, RectTransform picture, Vector2 canvasPoint) =>
        camera.ViewportToRay(picture.InterfaceToViewport(canvasPoint));
}
