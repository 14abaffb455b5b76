using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Keeps a part of the interface over something in the world, which a camera shows in a rectangle.</summary>
public sealed class AttachUIToRenderTextureWorldPoint : VyrnBehaviour
{
    Camera? camera;
    RectTransform? picture;
    Transform? followed, home;
    Vector3 offset;

    public bool KeepWithinParentBounds { get; init; }

    /// <exception cref="InvalidOperationException">The part does not stand in the interface.</exception>
    public void Initialise(
        Camera renderTextureCamera, RectTransform renderTextureTransform, Transform attachedObjectTransform, Vector3 offset)
    {
        if (Transform.Parent is not RectTransform)
            throw new InvalidOperationException(
                $"[AttachUIToRenderTextureWorldPoint] This component on {Object.Name} can only work in the UI space!");
        camera = renderTextureCamera;
        picture = renderTextureTransform;
        followed = attachedObjectTransform;
        home = Transform.Parent;
        this.offset = offset;
    }

    protected override void OnLateUpdate()
    {
        // A lesson lifts it out of its place for a while, and wants it to stay where it was seen.
        if (followed == null || Transform.Parent != home) return;
        if (camera.Exists() && picture.Exists() && followed.Exists())
        {
            Follow(camera, picture, followed, (RectTransform)Transform.Parent!);
            return;
        }
        Debug.LogWarning("[AttachUIToRenderTextureWorldPoint] Our targets have been lost, killing update");
        followed = null;
    }

    void Follow(Camera eye, RectTransform shown, Transform target, RectTransform parent)
    {
        var place = RenderTextureUtility.TransformRenderTextureSpaceToLocalSpace(eye, shown, target, parent) + offset;
        if (KeepWithinParentBounds) place += new Vector3(IntoParent(place.X, 0, parent), IntoParent(place.Y, 1, parent), 0);
        Transform.LocalPosition = place;
    }

    /// <returns>The way back; what is larger than its parent begins where that begins.</returns>
    float IntoParent(float place, int axis, RectTransform parent)
    {
        var start = place - Rectangle!.Size[axis] * Rectangle.Pivot[axis];
        var first = parent.Rect.Min[axis];
        var last = parent.Rect.Max[axis];
        return start < first ? first - start : MathF.Min(0, last - Rectangle.Size[axis] - start);
    }
}
