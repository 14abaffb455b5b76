namespace Ostrevan.Client;

// The camera of the stage: on and off, and what it looks at.
public sealed partial class CharacterPreviewDisplay
{
    const float AlphaFade = 2;

    /// <summary>A place of the model by its name; none when the model does not have it.</summary>
    public Transform? GetCameraFollowTransform() => CharacterInstance?.Transform.GetChildWithName(PreviewType switch
    {
        PreviewCameraType.AttachToCameraJoint => ClientConstants.LocatorUi_CameraJoint,
        PreviewCameraType.Full or PreviewCameraType.Inventory => ClientConstants.LocatorUi_CameraHeroFull,
        _ => ClientConstants.LocatorUi_CameraHeroBust,
    });

    public void SetCameraTransforms(Transform? follow, Transform? lookAt)
    {
        if (CharacterCamera != null) (CharacterCamera.Follow, CharacterCamera.LookAt) = (follow, lookAt);
    }

    /// <param name="cameraFollow">In place of the model's own place for it.</param>
    /// <param name="cameraLookAt">In place of what the camera follows.</param>
    public void EnableCameraMovement(bool enable, int priority = VisiblePriority, Transform? cameraFollow = null, Transform? cameraLookAt = null)
    {
        if (CharacterCamera is not { } camera) return;
        if (!enable)
        {
            alphaController?.SetAlpha(0);
            camera.Priority = 0;
        }
        else if (CharacterInstance != null)
        {
            SetCharacterActive(true);
            cameraFollow ??= GetCameraFollowTransform();
            SetCameraTransforms(cameraFollow, cameraLookAt ?? cameraFollow);
            camera.Priority = priority;
            if (alphaController is { Alpha: < 1 }) alphaController.BeginFade(alphaController.Alpha, 1, AlphaFade);
        }
        camera.Enabled = enable;
    }
}
