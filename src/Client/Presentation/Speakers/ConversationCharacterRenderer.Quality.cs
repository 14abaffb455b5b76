namespace Ostrevan.Client;

// On slow machines some characters stand still.
public sealed partial class ConversationCharacterRenderer
{
    const float LeastQuality = 0.2f;

    TaskHandle freezing;

    public bool StaticImageAtLowQuality { get; init; }

    public void SetCameraEnabled(bool enabled)
    {
        if (CharacterGameObject.Exists()) RenderCamera.Enabled = enabled;
    }

    public void SetAnimatorEnabled(bool enabled)
    {
        if (CharacterAnimator.Exists()) CharacterAnimator.Enabled = enabled;
    }

    /// <summary>Takes one picture while the camera is off.</summary>
    public void RenderPicture()
    {
        if (!RenderCamera.Enabled) RenderCamera.RenderOnce();
    }

    /// <summary>Stops the character at the beginning of what it does.</summary>
    public void FreezeAnimatorForLQ()
    {
        if (!CharacterAnimator.Exists()) return;
        CharacterAnimator.Play(CharacterAnimator.GetState().Name);
        freezing.Kill();
        freezing = MecUtility.DoActionAfterCertainAmountOfFrames(this, 1, () => SetAnimatorEnabled(false));
    }

    /// <param name="threshold">Below this share of the best quality it becomes a picture.</param>
    public void UpdateIsStaticForDeviceQuality(float threshold = LeastQuality)
    {
        var isStatic = StaticImageAtLowQuality && threshold > QualitySettingsManager.GetQualityPercent();
        if (isStatic) FreezeAnimatorForLQ();
        else SetAnimatorEnabled(true);
        SetCameraEnabled(!isStatic);
        if (isStatic) RenderPicture();
    }
}
