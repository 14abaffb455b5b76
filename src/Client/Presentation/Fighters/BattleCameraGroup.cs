namespace Ostrevan.Client;

/// <summary>Two views of the same fighters, one for ordinary and one for huge ones.</summary>
public sealed class BattleCameraGroup : VyrnBehaviour
{
    public const int ActivatedCameraPriority = 100;

    public VirtualCamera? StandardModeCamera { get; init; }
    public VirtualCamera? EpicModeCamera { get; init; }
    public CapsuleCameraTargetGroup? TargetGroup { get; init; }

    public readonly record struct CameraTargetGroup(CharacterCameraTarget Target, float Weight);

    protected override void OnCreated()
    {
        foreach (var camera in (VirtualCamera?[])[StandardModeCamera, EpicModeCamera])
            if (camera != null) camera.LookAt = camera.Follow = TargetGroup?.Transform;
    }

    public void ActivateCameraGroup(bool isEpicMode) =>
        SetPriorities(isEpicMode ? 0 : ActivatedCameraPriority, isEpicMode ? ActivatedCameraPriority : 0);

    public void DeactivateCameraGroup() => SetPriorities(0, 0);

    public void SetCameraGroupActive(bool active, bool isEpicMode)
    {
        if (active) ActivateCameraGroup(isEpicMode);
        else DeactivateCameraGroup();
    }

    void SetPriorities(int standard, int epic)
    {
        if (StandardModeCamera != null) StandardModeCamera.Priority = standard;
        if (EpicModeCamera != null) EpicModeCamera.Priority = epic;
    }

    public void SetCameraTargets(CameraTargetGroup[] newTargets)
    {
        if (TargetGroup == null) return;
        if (TargetGroup.Targets?.Length != newTargets.Length) TargetGroup.Targets = new CabsuleTarget[newTargets.Length];
        foreach (var (i, (target, weight)) in newTargets.Index())
            TargetGroup.Targets[i] = new CabsuleTarget(target.Transform, weight, target.Height, target.Width);
    }

    /// <summary>The weight grows with time, but never leaves the range between what it was and what it is to be.</summary>
    public TaskHandle BeginBlendTargetWeight(int targetIndex, float finalWeight, float duration, float delay) =>
        Engine.Tasks.Start(BlendTargetWeightAsync(targetIndex, finalWeight, duration, delay));

    IEnumerator<Wait> BlendTargetWeightAsync(int targetIndex, float finalWeight, float duration, float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        if (TargetGroup?.Targets is not { } targets) yield break;
        var startWeight = targets[targetIndex].Weight;
        var timer = 0f;
        do
        {
            yield return Wait.NextFrame;
            timer += Engine.Clock.Delta;
            targets[targetIndex].Weight = MathUtility.Clamp(duration <= 0 ? 1 : timer / duration, startWeight, finalWeight);
        }
        while (timer < duration);
    }
}
