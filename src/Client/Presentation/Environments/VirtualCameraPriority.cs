namespace Ostrevan.Client;

/// <summary>Has the camera glide to a view, by raising its priority.</summary>
public sealed class VirtualCameraPriority : VyrnBehaviour
{
    public required VirtualCamera VirtualCamera { get; init; }

    public void SetPriority(int value) => VirtualCamera.Priority = value;

    /// <summary>Above what the blender shows now.</summary>
    public void SetAsHighestPriority(CameraBlender? blender)
    {
        if (blender is { Shown: { } shown }) SetPriority(shown.Priority + 1);
    }
}
