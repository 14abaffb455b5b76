using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Keeps a camera so far inside the bounds of its map that nothing beyond them is seen.</summary>
public sealed class MapCameraConfiner : VyrnBehaviour, ICameraExtension
{
    const float Hair = 0.001f;

    float previousYPos = float.PositiveInfinity;
    Lens previousLens;

    public MapInputSettings? MapSettings { get; set; }

    /// <summary>From the camera to what it looks at on the ground.</summary>
    public Vector3 CenterOffset { get; private set; }

    public bool IsValid() => MapSettings.Exists();

    /// <summary>Several cameras share the bounds of a map; those of the one that is in use hold.</summary>
    public void AfterBody(VirtualCamera camera, ref CameraState state, float delta)
    {
        if (!MapSettings.Exists() || state.Lens.IsOrthographic) return;
        if (MapSettings.ActiveCamera != camera)
        {
            previousYPos = float.PositiveInfinity;
            return;
        }
        var place = state.CorrectedPosition;
        if (MathF.Abs(place.Y - previousYPos) > Hair || float.IsInfinity(previousYPos) || state.Lens != previousLens)
        {
            RecalculateCameraBoundary(state);
            (previousYPos, previousLens) = (place.Y, state.Lens);
        }
        state.Correction += MapSettings.KeepInBounds(place, target: false) - place;
    }

    public static Vector3 GetRayWorldPositionAtY(Vector3 origin, Vector3 direction, float y) =>
        origin - (origin.Y - y) / direction.Y * direction;

    void RecalculateCameraBoundary(in CameraState state)
    {
        var origin = state.CorrectedPosition;
        var forward = state.Forward;
        var half = state.Lens.FieldOfView / 2;
        Vector3 center = Meet(forward), top = Meet(Tilt(forward, -half)), bottom = Meet(Tilt(forward, half));
        CenterOffset = center - origin;
        float above = origin.Z - top.Z, below = bottom.Z - origin.Z, aside = state.Lens.Aspect * (top.Z - bottom.Z) * -0.5f;
        MapSettings!.SetCameraBoundaryOffsets(above, below, aside, aside);
        MapSettings.SetTargetBoundaryOffsets(CenterOffset.Z + above, below - CenterOffset.Z, aside, aside);

        Vector3 Meet(Vector3 direction) => GetRayWorldPositionAtY(origin, direction, 0);
    }

    static Vector3 Tilt(Vector3 direction, float degrees) =>
        Vector3.Transform(direction, Quaternion.CreateFromAxisAngle(Vector3.UnitX, degrees * MathF.PI / 180));
}
