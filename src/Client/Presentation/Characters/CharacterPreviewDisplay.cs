using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows a character in the world behind a menu: a stage with a camera, and the model on it.</summary>
public sealed partial class CharacterPreviewDisplay : VyrnBehaviour
{
    const int VisiblePriority = 50;

    Action? onInitCompleted;
    Template? rigTemplate;
    Transform? customLocation;
    int pendingLayer = -1, cachedPriority;

    public PreviewCameraType PreviewType { get; init; } = PreviewCameraType.Bust;

    /// <summary>The stage: a virtual camera and whatever light goes with it.</summary>
    public SceneObject? CharacterPreview { get; private set; }
    public VirtualCamera? CharacterCamera { get; private set; }
    public SceneObject? CharacterInstance { get; private set; }
    /// <summary>The address of the model that is shown or on its way.</summary>
    public string CharacterPreviewPrefabAddress { get; private set; } = "";

    public bool ModelVisible => CharacterInstance is { ActiveInHierarchy: true };
    public bool IsCharacterPreviewActiveSelf => CharacterPreview is { ActiveSelf: true };

    /// <param name="onInitComplete">Not called when the stage is there already.</param>
    public void BeginInit(Action? onInitComplete)
    {
        onInitCompleted = onInitComplete;
        if (CharacterPreview == null) ClientAssetManager.Inst.BeginLoadPrefab(StageAddress, OnCharacterPreviewLoaded, this);
    }

    /// <summary>Puts the stage where a place of the scene marks it.</summary>
    public void SetCharaterLocation(Transform? location)
    {
        customLocation = location;
        if (!location.Exists() || CharacterPreview == null) return;
        (CharacterPreview.Transform.Position, CharacterPreview.Transform.Rotation) = (location.Position, location.Rotation);
    }

    public void SetActive(bool active) => CharacterPreview?.SetActive(active);

    /// <summary>Without its model, a stage leaves the view to other cameras.</summary>
    public void SetCharacterActive(bool active)
    {
        CharacterInstance?.SetActive(active);
        if (CharacterCamera is not { } camera) return;
        if (active) camera.Priority = cachedPriority == 0 ? VisiblePriority : cachedPriority;
        else (cachedPriority, camera.Priority) = (camera.Priority, 0);
    }

    /// <summary>Holds for a model that is still to come, too.</summary>
    public void SetCharacterModelLayer(int layer)
    {
        if (CharacterInstance == null) pendingLayer = layer;
        else CharacterInstance.Transform.SetLayer(layer);
    }

    public void SetCharacterModelToDefaultLayer() => CharacterInstance?.Transform.SetLayer(0);

    protected override void OnDestroyed()
    {
        CharacterPreview?.Destroy();
        base.OnDestroyed();
    }

    string StageAddress => PreviewType switch
    {
        PreviewCameraType.HeroMenu => "PF_CharacterPreviewHeroMenu",
        PreviewCameraType.HeroProfile => "PF_CharacterPreviewMemberProfile",
        PreviewCameraType.AttachToCameraJoint => "PF_CharacterPreviewIntro",
        PreviewCameraType.Inventory => "PF_CharacterPreviewInventory",
        _ => "PF_CharacterPreview",
    };

    void OnCharacterPreviewLoaded(Template? template)
    {
        if (template == null) return;
        if (rigTemplate != null) ClientAssetManager.ReleaseAsset(rigTemplate, this);
        rigTemplate = template;
        CharacterPreview = template.Instantiate();
        CharacterCamera = CharacterPreview.GetComponentInChildren<VirtualCamera>(includeInactive: true);
        if (CharacterCamera != null) (cachedPriority, CharacterCamera.Enabled) = (CharacterCamera.Priority, false);
        SetCharaterLocation(customLocation);
        var callback = onInitCompleted;
        onInitCompleted = null;
        callback?.Invoke();
    }
}
