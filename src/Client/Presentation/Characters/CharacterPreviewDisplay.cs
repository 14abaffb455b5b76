using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows a character in the world behind a menu: a stage with a camera, and the model on it.</summary>
public sealed class CharacterPreviewDisplay : VyrnBehaviour
{
    const int VisiblePriority = 50;

    Action? onInitCompleted;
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
        CharacterPreview.Transform.Position = location.Position;
        CharacterPreview.Transform.Rotation = location.Rotation;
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
        PreviewCameraType.HeroMenu => AssetAddressConstants.CharacterPreviewHeroMenu,
        PreviewCameraType.HeroProfile => AssetAddressConstants.CharacterPreviewMemberProfile,
        PreviewCameraType.AttachToCameraJoint => AssetAddressConstants.CharacterPreviewIntro,
        PreviewCameraType.Inventory => AssetAddressConstants.CharacterPreviewInventory,
        _ => AssetAddressConstants.CharacterPreview,
    };

    void OnCharacterPreviewLoaded(Template? template)
    {
        if (template == null) return;
        // It may have been asked for twice.
        if (CharacterPreview != null)
        {
            ClientAssetManager.ReleaseAsset(template, this);
            return;
        }
        // With the place of the moment it would go.
        CharacterPreview = template.Build().Awaken(Object.Scene);
        CharacterCamera = CharacterPreview.GetComponentInChildren<VirtualCamera>(includeInactive: true);
        if (CharacterCamera != null) (cachedPriority, CharacterCamera.Enabled) = (CharacterCamera.Priority, false);
        SetCharaterLocation(customLocation);
        var callback = onInitCompleted;
        onInitCompleted = null;
        callback?.Invoke();
    }

    // The camera of the stage: on and off, and what it looks at.

    const float AlphaFade = 2;

    /// <summary>A place of the stage or of the model by its name; none when it does not have it.</summary>
    public Transform? GetCameraFollowTransform() => CharacterPreview?.Transform.GetChildWithName(PreviewType switch
    {
        PreviewCameraType.AttachToCameraJoint => ClientConstants.LocatorUi_CameraJoint,
        PreviewCameraType.Full or PreviewCameraType.Inventory => ClientConstants.LocatorUi_CameraHeroFull,
        _ => ClientConstants.LocatorUi_CameraHeroBust,
    });

    /// <summary>What the model wants to be looked at; none where one looks at what the camera follows.</summary>
    public Transform? GetCameraLookAtTransform() => CharacterInstance?.GetComponent<CharacterModelData>() is not { } data ? null
        : PreviewType switch
        {
            PreviewCameraType.Bust or PreviewCameraType.HeroProfile => data.Transform.GetChildWithTag(data.HeroBustPreviewLookAtTag),
            PreviewCameraType.Full or PreviewCameraType.Inventory => data.Transform.GetChildWithTag(data.HeroFullPreviewLookAtTag),
            _ => null,
        };

    public void SetCameraTransforms(Transform? follow, Transform? lookAt)
    {
        if (CharacterCamera != null) (CharacterCamera.Follow, CharacterCamera.LookAt) = (follow, lookAt);
    }

    /// <param name="cameraFollow">In place of the model's own place for it.</param>
    /// <param name="cameraLookAt">In place of what the model wants.</param>
    public void EnableCameraMovement(
        bool enable, int priority = VisiblePriority, Transform? cameraFollow = null, Transform? cameraLookAt = null)
    {
        if (CharacterCamera is not { } camera) return;
        if (!enable)
        {
            alphaController?.SetAlpha(0);
            camera.Priority = 0;
        }
        else if ((cameraFollow ??= GetCameraFollowTransform()) != null)
        {
            SetCharacterActive(true);
            SetCameraTransforms(cameraFollow, cameraLookAt ?? GetCameraLookAtTransform() ?? cameraFollow);
            camera.Priority = priority;
            if (alphaController is { Alpha: < 1 }) alphaController.BeginFade(alphaController.Alpha, 1, AlphaFade);
            BeginIntro(camera);
        }
        camera.Enabled = enable;
    }

    /// <summary>Heroes who are to be chosen come onto the table and turn to the player.</summary>
    void BeginIntro(VirtualCamera camera)
    {
        var isIntro = PreviewType == PreviewCameraType.AttachToCameraJoint;
        CharacterAnimator?.SetBool("Intro", isIntro);
        if (!isIntro) return;
        CharacterAnimator?.Play("Intro");
        if (CharacterInstance?.GetComponent<CharacterIntro>() is not { } intro) return;
        camera.Lens = camera.Lens with { FieldOfView = intro.Data.CameraFocalLength };
        intro.Effect?.Stop(behaviour: ParticleStop.Clear);
    }

    // Where in the picture the character stands, and the way from one such place to another.

    TaskHandle offsetLerpHandle;

    /// <summary>Groups that are not named stand like <see cref="OffsetGroup.None"/>.</summary>
    public Dictionary<OffsetGroup, Framing> Framings { get; } =
        new() { [OffsetGroup.None] = new Framing(new Vector3(0, 0, -1.35f), 0.3f, 0.5f) };

    public float FollowOffsetLerpDuration { get; set; } = 0.5f;
    /// <summary>0 changes at once; -1 takes the usual time.</summary>
    public float FollowOffsetLerpDurationOverride { get; set; } = -1;

    public void ToggleViewOffset(bool isOffset, OffsetGroup offset = OffsetGroup.Index0)
    {
        if (CharacterCamera is not { } camera) return;
        var target = Framings.GetValueOrDefault(isOffset ? offset : OffsetGroup.None, Framings[OffsetGroup.None]);
        offsetLerpHandle.Kill();
        if (FollowOffsetLerpDurationOverride == 0) Apply(camera, target);
        else offsetLerpHandle = Engine.Tasks.Start(MoveAsync(camera, target), under: Object);
    }

    IEnumerator<Wait> MoveAsync(VirtualCamera camera, Framing target)
    {
        var duration = MathF.Max(
            0.01f, FollowOffsetLerpDurationOverride == -1 ? FollowOffsetLerpDuration : FollowOffsetLerpDurationOverride);
        var start = new Framing((camera.Body as FollowBody)?.Offset ?? default, camera.Aim?.ScreenX ?? 0.3f, camera.Aim?.ScreenY ?? 0.5f);
        if (camera.Aim != null) camera.Aim.Damping = 0;
        for (var way = Engine.Clock.Delta / duration; way < 1; way += Engine.Clock.Delta / duration)
        {
            Apply(camera, Framing.Lerp(start, target, way * way * (3 - 2 * way)));
            yield return Wait.NextFrame;
        }
        Apply(camera, target);
        if (camera.Aim != null) camera.Aim.Damping = 1;
    }

    static void Apply(VirtualCamera camera, Framing framing)
    {
        if (camera.Body is FollowBody body) body.Offset = framing.FollowOffset;
        if (camera.Aim is { } aim) (aim.ScreenX, aim.ScreenY) = (framing.ScreenX, framing.ScreenY);
    }

    /// <param name="FollowOffset">From the character to the camera.</param>
    /// <param name="ScreenX">0 left to 1 right.</param>
    /// <param name="ScreenY">0 top to 1 bottom.</param>
    public readonly record struct Framing(Vector3 FollowOffset, float ScreenX, float ScreenY)
    {
        public static Framing Lerp(in Framing a, in Framing b, float way) => new(
            Vector3.Lerp(a.FollowOffset, b.FollowOffset, way), a.ScreenX + (b.ScreenX - a.ScreenX) * way,
            a.ScreenY + (b.ScreenY - a.ScreenY) * way);
    }

    // How a character comes on the stage. A new one takes the place of one that is still on its way.

    const float FadeRate = 0.2f;

    TaskHandle characterLoadHandle;
    Template? modelTemplate;
    bool isLoadingModel;
    CanvasGroupController? alphaController;

    public bool HasLoaded { get; private set; }
    public bool IsLoadingCharacter => characterLoadHandle.IsRunning;
    public Animator? CharacterAnimator { get; private set; }
    /// <summary>0 without a character.</summary>
    public float CurrentAnimatorStateNormalisedTime => CharacterAnimator?.GetState().NormalizedTime ?? 0;

    /// <param name="alphaGroup">Fades in with the model.</param>
    /// <param name="useAnchorMenuIdle">The character stands as in the home hub.</param>
    public TaskHandle BeginLoadCharacterPreview(
        CanvasGroupController? alphaGroup, int characterId, string modelAddress, Action? onComplete = null,
        bool useAnchorMenuIdle = false) =>
        characterLoadHandle = Engine.Tasks.StartSingle(
            LoadCharacterPreviewAsync(alphaGroup, characterId, modelAddress, onComplete, useAnchorMenuIdle),
            characterLoadHandle, under: Object);

    /// <summary>False when the hero is shown as he is; then nothing is called.</summary>
    public bool ReloadCharacter(HeroResource hero, Action? onLoadComplete)
    {
        var address = AddressOf(hero);
        if (address == CharacterPreviewPrefabAddress) return false;
        BeginLoadCharacterPreview(null, hero.CharacterId, address, onLoadComplete, useAnchorMenuIdle: true);
        return true;
    }

    /// <summary>The hero in his skin, or as everybody looks when there is no such model.</summary>
    public static string AddressOf(HeroResource hero) => AddressOf(DataManager<CharacterData>.Get(hero.CharacterId), hero.SkinId);

    /// <inheritdoc cref="AddressOf(HeroResource)"/>
    public static string AddressOf(CharacterData? character, int skinId)
    {
        var address = AssetAddressUtility.CharacterPrefab(character, skinId);
        return ClientAssetManager.Inst.DoesAssetExist<Template>(address) ? address : AssetAddressUtility.CharacterPrefab(character);
    }

    IEnumerator<Wait> LoadCharacterPreviewAsync(
        CanvasGroupController? alphaGroup, int characterId, string modelAddress, Action? onComplete, bool useAnchorMenuIdle)
    {
        alphaController = alphaGroup;
        CharacterPreviewPrefabAddress = modelAddress;
        var intro = FindIntro(characterId);
        var introLoad = intro?.LoadAssetsAsync() ?? default;
        yield return Wait.While(() => CharacterPreview == null);
        CharacterInstance?.Destroy();
        CharacterInstance = null;
        CharacterAnimator = null;
        isLoadingModel = true;
        ClientAssetManager.Inst.BeginLoadPrefab(modelAddress, template => OnCharacterModelLoaded(template, modelAddress), this);
        yield return Wait.While(() => isLoadingModel);
        if (CharacterInstance == null) yield break;
        yield return Wait.For(introLoad);
        if (intro != null) CharacterIntro.Add(CharacterInstance, intro, CharacterPreview!.GetComponent<ImpulseSource>());

        var animator = Animate(CharacterInstance, useAnchorMenuIdle);
        // While another menu covers this one, the stage is off and nobody moves on it.
        yield return Wait.While(() => animator.GetState().NormalizedTime <= 0, mayLast: true);
        alphaController?.BeginFadeInByRate(FadeRate);
        HasLoaded = true;
        onComplete?.Invoke();
        yield return Wait.NextFrame;
        animator.SetBool("MenuIdle", true);
        if (CharacterPreview!.Transform.GetChildWithName<Light>("RimLight") is { } rim)
            CharacterInstance.GetComponent<CharacterModelData>()?.LightUpEdge(rim);
    }

    SOCharacterIntroData? FindIntro(int characterId)
    {
        var address = AssetAddressUtility.HeroIntroData(characterId);
        return PreviewType == PreviewCameraType.AttachToCameraJoint && Engine.Assets.Exists<SOCharacterIntroData>(address)
            ? Engine.Assets.Hold<SOCharacterIntroData>(address) : null;
    }

    void OnCharacterModelLoaded(Template? template, string address)
    {
        // The same one may have been asked for twice.
        if (CharacterPreviewPrefabAddress != address || !isLoadingModel)
        {
            if (template != null) ClientAssetManager.ReleaseAsset(template, this);
            return;
        }
        isLoadingModel = false;
        if (template == null) return;
        if (modelTemplate != null) ClientAssetManager.ReleaseAsset(modelTemplate, this);
        modelTemplate = template;
        CharacterInstance = template.Instantiate(CharacterPreview!.Transform);
        CharacterInstance.Add(ContactShadow.Create());
        CharacterInstance.SetActive(false);
        if (pendingLayer >= 0) SetCharacterModelLayer(pendingLayer);
        pendingLayer = -1;
    }

    Animator Animate(SceneObject model, bool useAnchorMenuIdle)
    {
        CharacterAnimator = model.GetOrAddComponent<Animator>();
        CharacterAnimator.Controller = Engine.Assets.Hold<AnimatorController>(AssetAddressConstants.AC_Menu_Hero);
        CharacterAnimator.SetBool("AnchorMenuIdle", useAnchorMenuIdle);
        model.SetActive(true);
        return CharacterAnimator;
    }
}
