using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Finds on the interface what a camera sees that draws into a picture there.</summary>
public static class RenderTextureUtility
{
    /// <summary>0 to 1 across the view; z is the depth.</summary>
    public static Vector3 GetViewportPosition(Camera? camera, Vector3 worldPoint) =>
        camera.Exists() ? camera.WorldToViewport(worldPoint) : throw new InvalidOperationException("No camera set!");

    public static Vector3 GetViewportPosition(Camera? camera, Transform? objTransform) =>
        GetViewportPosition(camera, PointOf(objTransform));

    /// <summary>Measured from the lower left corner of the picture.</summary>
    public static Vector3 GetRenderTexturePoint(Camera? camera, RectTransform picture, Vector3 worldPoint)
    {
        var share = GetViewportPosition(camera, worldPoint);
        return new Vector3(share.X * picture.Width, share.Y * picture.Height, 0);
    }

    public static Vector3 GetRenderTexturePoint(Camera? camera, RectTransform picture, Transform? objTransform) =>
        GetRenderTexturePoint(camera, picture, PointOf(objTransform));

    public static Vector3 GetScreenSpacePoint(Camera? camera, RectTransform picture, Vector3 worldPoint) =>
        camera.Exists() ? camera.WorldToInterface(picture, worldPoint) : throw new InvalidOperationException("No camera set!");

    public static Vector3 TransformRenderTextureSpaceToLocalSpace(
        Camera? camera, RectTransform picture, Transform? objTransform, Transform target) =>
        target.ToLocal(GetScreenSpacePoint(camera, picture, PointOf(objTransform)));

    static Vector3 PointOf(Transform? objTransform) =>
        objTransform?.Position ?? throw new InvalidOperationException("No objTransform to find set!");
}
