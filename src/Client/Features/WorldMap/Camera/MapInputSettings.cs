using System.Numerics;

namespace Ostrevan.Client;

/// <summary>How a view over a scene may be moved: its bounds, its limits of zoom, and the camera that it moves.</summary>
public sealed class MapInputSettings : VyrnBehaviour
{
    /// <summary>From and to, in x.</summary>
    public Vector2 LeftRightBounds { get; set; } = new(-200, 200);
    /// <summary>From and to, along the other axis of the ground.</summary>
    public Vector2 BottomTopBounds { get; set; } = new(-200, 200);
    /// <summary>How much farther the view may go where a menu's own parts cover it. That changes with the window.</summary>
    public Func<(float Above, float Below, float Aside)> FindCovered { get; set; } = () => default;
    public float CloseDistanceDragSpeed { get; set; } = 15;
    public float FarDistanceDragSpeed { get; set; } = 50;
    public float OnDragStartSmoothTime { get; set; } = 0.1f;
    public float OnDragMoveSmoothTime { get; set; } = 0.3f;
    public float OnDragEndSmoothTime { get; set; } = 0.2f;
    public float MinCameraDistance { get; set; } = 100;
    public float MaxCameraDistance { get; set; } = 200;
    /// <summary>For players who have chosen the large map.</summary>
    public float MinCameraDistanceTerrain { get; set; } = 200;
    /// <inheritdoc cref="MinCameraDistanceTerrain"/>
    public float MaxCameraDistanceTerrain { get; set; } = 700;
    public float CameraZoomSpeed { get; set; } = 10;
    public bool InvertCameraZoom { get; set; }
    public bool InvertyCameraPanX { get; set; }
    public bool InvertyCameraPanY { get; set; }

    /// <summary>Whether the player may move the view.</summary>
    public bool CanDragTarget { get; set; }
    /// <summary>What the camera follows, and what the player moves.</summary>
    public Transform? ActiveTarget { get; private set; }
    public Camera? MapCamera { get; private set; }
    public VirtualCamera? ActiveCamera { get; private set; }
    /// <summary>Keeps the distance of the active camera.</summary>
    public FramingBody? ActiveFramingTransposer { get; private set; }
    public Transform? RotateTarget { get; private set; }

    static bool IsLargeMap => UserPreferences.Settings.WorldMapMode != 0;

    Vector2 cameraLeftRightBounds, cameraBottomTopBounds, targetLeftRightBounds, targetBottomTopBounds;

    (float Min, float Max) DistanceLimits
    {
        get => IsLargeMap ? (MinCameraDistanceTerrain, MaxCameraDistanceTerrain) : (MinCameraDistance, MaxCameraDistance);
        set
        {
            if (IsLargeMap) (MinCameraDistanceTerrain, MaxCameraDistanceTerrain) = value;
            else (MinCameraDistance, MaxCameraDistance) = value;
        }
    }

    public void SetActiveTarget(Transform? target) => ActiveTarget = target;
    public void SetCamera(Camera? outputCamera) => MapCamera = outputCamera;
    public void SetRotateTarget(Transform? target) => RotateTarget = target;

    /// <param name="overrideCameraDistance">Holds even where the limits would forbid it; they give way.</param>
    public void SetActiveCamera(VirtualCamera? value, float? overrideCameraDistance = null)
    {
        (ActiveCamera, ActiveFramingTransposer) = (value, value?.Body as FramingBody);
        if (overrideCameraDistance is not { } distance || ActiveFramingTransposer is not { } framing) return;
        framing.Distance = distance;
        var (min, max) = DistanceLimits;
        DistanceLimits = (MathF.Min(min, distance), MathF.Max(max, distance));
    }

    /// <summary>More brings the camera closer.</summary>
    public void AddCameraZoom(float amount)
    {
        if (ActiveFramingTransposer is not { } framing) return;
        var (min, max) = DistanceLimits;
        framing.Distance = Keep(framing.Distance + (InvertCameraZoom ? CameraZoomSpeed : -CameraZoomSpeed) * amount, new Vector2(min, max));
    }

    public float GetRelativeDragSpeed()
    {
        var (min, max) = DistanceLimits;
        var share = ActiveFramingTransposer is { } framing ? (framing.Distance - min) / (max - min) : 0.5f;
        return CloseDistanceDragSpeed + (FarDistanceDragSpeed - CloseDistanceDragSpeed) * share;
    }

    /// <param name="target">For what the camera follows, not for the camera.</param>
    /// <param name="bottomTopUseYAxis">For views from the front.</param>
    public Vector3 KeepInBounds(Vector3 position, bool target = true, bool bottomTopUseYAxis = false)
    {
        var (across, along) = target ? (targetLeftRightBounds, targetBottomTopBounds) : (cameraLeftRightBounds, cameraBottomTopBounds);
        position.X = Keep(position.X, across);
        if (bottomTopUseYAxis) position.Y = Keep(position.Y, along);
        else position.Z = Keep(position.Z, along);
        return position;
    }

    public void SetCameraBoundaryOffsets(float topOffset = 0, float bottomOffset = 0, float leftOffset = 0, float rightOffset = 0) =>
        (cameraLeftRightBounds, cameraBottomTopBounds) = Widen(topOffset, bottomOffset, leftOffset, rightOffset);

    public void SetTargetBoundaryOffsets(float topOffset = 0, float bottomOffset = 0, float leftOffset = 0, float rightOffset = 0) =>
        (targetLeftRightBounds, targetBottomTopBounds) = Widen(topOffset, bottomOffset, leftOffset, rightOffset);

    (Vector2 LeftRight, Vector2 BottomTop) Widen(float top, float bottom, float left, float right)
    {
        var (above, below, aside) = FindCovered();
        return (LeftRightBounds + new Vector2(-left, right + aside), BottomTopBounds + new Vector2(-bottom - below, top + above));
    }

    /// <summary>A view that is larger than its bounds has no room: then the lower bound wins.</summary>
    static float Keep(float value, Vector2 bounds) => value < bounds.X ? bounds.X : value > bounds.Y ? bounds.Y : value;
}
