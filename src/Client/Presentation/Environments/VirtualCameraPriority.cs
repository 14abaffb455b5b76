namespace Ostrevan.Client;

/// <summary>Has the camera glide to a view, by raising its priority.</summary>
public sealed class VirtualCameraPriority : VyrnBehaviour
{
    Tween? priorityTween;

    public required VirtualCamera VirtualCamera { get; init; }
    public float BlendDuration { get; set; } = 0.2f;

    public void SetPriority(int value)
    {
        priorityTween?.Stop();
        VirtualCamera.Priority = value;
    }

    public void BeginSetPriority(int value)
    {
        priorityTween?.Stop();
        priorityTween = Engine.Tweens.Start(VirtualCamera, Tweened.CameraPriority, value, BlendDuration);
    }

    public void ClearPriority() => SetPriority(0);

    /// <summary>Above what the blender shows now.</summary>
    public void SetAsHighestPriority(CameraBlender? blender)
    {
        if (blender is { Shown: { } shown }) SetPriority(shown.Priority + 1);
    }
}
