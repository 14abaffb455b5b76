namespace Ostrevan.Client;

/// <summary>Shows a place from a kept pose, with what belongs to it: a character alone, or the epic sight of a battle.</summary>
public sealed class ScenePreviewTool : VyrnBehaviour
{
    public required VirtualCamera PreviewCamera { get; init; }
    public PreviewCameraSettings StandardCameraSettings { get; set; } = new();
    public PreviewCameraSettings EpicCameraSettings { get; set; } = new();
    public SceneObject? StandardModePlacement { get; set; }
    public SceneObject? EpicModePlacement { get; set; }

    /// <summary>A place opens as its first pose shows it, with nothing on it yet.</summary>
    protected override void OnCreated()
    {
        SetStandardModeCamera(0);
        StandardModePlacement?.SetActive(false);
        EpicModePlacement?.SetActive(false);
    }

    /// <summary>Does nothing when there is no such pose.</summary>
    public void SetStandardModeCamera(int settingsIndex) =>
        Show(StandardCameraSettings, settingsIndex, StandardModePlacement, EpicModePlacement);

    /// <inheritdoc cref="SetStandardModeCamera"/>
    public void SetEpicMode(int settingsIndex) => Show(EpicCameraSettings, settingsIndex, EpicModePlacement, StandardModePlacement);

    void Show(PreviewCameraSettings poses, int index, SceneObject? placement, SceneObject? other)
    {
        if (poses.PreviewCameraSettingsValues.ElementAtOrDefault(index) is not { } pose) return;
        placement.IfExists()?.SetActive(true);
        other.IfExists()?.SetActive(false);
        pose.ApplySettings(PreviewCamera);
        PreviewCamera.Enabled = true;
    }
}
