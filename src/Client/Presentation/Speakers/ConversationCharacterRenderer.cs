using System.Numerics;
using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.ClientConstants;

namespace Ostrevan.Client;

/// <summary>A small stage with one character, far from everything else, and the camera that shows it in the interface.</summary>
public sealed class ConversationCharacterRenderer : VyrnBehaviour
{
    /// <summary>Shared by all characters that are shown, for as long as the game runs.</summary>
    static readonly RNGoddess rng = new(RNGoddess.Algorithm.MersenneTwister, reseed: false);

    const float FigureHeight = 1.5f, DragonLight = 4;
    const string StandIn = "PF_Armorer", StandInForMembers = "PF_Paladin_Female";

    SpeakerActing? acting;
    SpeakerLine line;
    (int Emotion, int Body, int Action) listening = (-1, -1, -1);
    (Transform Place, Vector3 Position, Vector3 Angles)[] cachedLights = [];
    ConversationOrientation cachedOrientation = ConversationOrientation.None;
    string memberAddress = "";

    public required Camera RenderCamera { get; init; }
    /// <summary>They change sides with the character.</summary>
    public required Light[] Lights { get; init; }
    public required Light KeyLight { get; init; }
    public required Light RimLight { get; init; }

    public SceneObject? CharacterGameObject { get; private set; }
    public Animator? CharacterAnimator { get; private set; }
    public bool IsDragon { get; private set; }
    public bool FinishedLoading { get; private set; }

    protected override void OnCreated()
    {
        CacheLights();
        RenderCamera.Enabled = false;
    }

    void CacheLights() =>
        cachedLights = [.. Lights.Select(light => (light.Transform, light.Transform.LocalPosition, light.Transform.LocalAngles))];

    /// <param name="onComplete">Called in any case: a character that nobody has made leaves the stage empty.</param>
    public void LoadCharacter(string fileBase, HeroResource? activeHero, Action<ConversationCharacterRenderer>? onComplete)
    {
        var address = GetFinalCharacterAddress(AssetAddressUtility.GetCharacterPrefabForConversation(fileBase), activeHero?.SkinId ?? -1);
        if (!ClientAssetManager.Inst.DoesAssetExist<Template>(address)) address = StandIn;
        IsDragon = GameVariables.Inst.IsConversationSpeakerDragon(fileBase);
        if (IsDragon) KeyLight.Intensity = DragonLight;
        ClientAssetManager.Inst.BeginLoadPrefab(address, template =>
        {
            if (template != null)
            {
                var model = PutOnStage(template, IsDragon ? AC_Dialogue_Dragons : AC_Dialogue_Heroes, fileBase, AnimTagHead);
                model.Transform.LocalScale = new Vector3(Math.Clamp(1 + 0.3f * (FigureHeight - characterHeight), 0.9f, 1));
            }
            FinishWithShape(() => onComplete?.Invoke(this));
        }, this);
    }

    /// <summary>Whoever stands here already, or is on the way, stays. Only the last one who was asked for comes.</summary>
    public void LoadCharacterForRoster(string fileBase, int skinId, Action<ConversationCharacterRenderer>? onComplete)
    {
        var address = GetFinalCharacterAddress(AssetAddressUtility.GetCharacterPrefabForConversation(fileBase), skinId);
        if (!ClientAssetManager.Inst.DoesAssetExist<Template>(address)) address = StandInForMembers;
        if (address == memberAddress)
        {
            onComplete?.Invoke(this);
            return;
        }
        memberAddress = address;
        FinishedLoading = false;
        ClientAssetManager.Inst.BeginLoadPrefab(address, template =>
        {
            if (address != memberAddress) return;
            CharacterGameObject?.Destroy();
            if (template != null) PutOnStage(template, AC_Menu_Hero, fileBase, TagMenuLookAt);
            FinishWithShape(() =>
            {
                onComplete?.Invoke(this);
                UpdateIsStaticForDeviceQuality();
            });
        }, this);
    }

    /// <summary>Before that there is nothing to measure, or to take a picture of.</summary>
    void FinishWithShape(Action onFinished) => MecUtility.DoActionWhenFalse(this, () => Engine.Sculptor.IsBusy, () =>
    {
        FinishedLoading = true;
        onFinished();
    }, mayLast: true);

    /// <summary>The model in the hero's skin, where there is one.</summary>
    public static string GetFinalCharacterAddress(string address, int skinId)
    {
        var skin = $"{address}_{skinId:00}";
        return skinId >= 0 && heroModels.Contains(address) && ClientAssetManager.Inst.DoesAssetExist<Template>(skin) ? skin : address;
    }

    static readonly HashSet<string> heroModels =
    [
        .. from profession in new[] { "Berserker", "Mercenary", "Warlock", "Necromancer", "Assassin", "Shaman", "Paladin", "Witch" }
            from gender in new[] { "Female", "Male" }
            select $"PF_{profession}_{gender}",
        "PF_Inquisitor_Male", "PF_Inquisitor_Golem",
    ];

    /// <param name="seenTag">Of the part that the camera looks at. The head stands in for it.</param>
    SceneObject PutOnStage(Template template, string controller, string fileBase, string seenTag)
    {
        var model = CharacterGameObject = template.Instantiate(Object.Parent!.Transform);
        model.Transform.SetLayer(ConversationLayer);
        target = model.Transform.GetChildWithTag(seenTag) ?? model.Transform.GetChildWithTag(AnimTagHead) ?? model.Transform;
        characterHeight = target.Position.Y - model.Transform.Position.Y;
        BeginUpdateCamera();

        var animator = CharacterAnimator = model.GetOrAddComponent<Animator>();
        var own = $"{controller}_{AssetAddressUtility.GetCharacterNameFromFileBase(fileBase)}";
        animator.Controller = Engine.Assets.Hold<AnimatorController>(
            !IsDragon && Engine.Assets.Exists<AnimatorController>(own) ? own : controller);
        animator.SetFloat("Random", rng.rand());
        acting = new SpeakerActing(animator);
        if (!IsDragon) model.GetComponent<CharacterModelData>()?.LightUp(KeyLight, RimLight);
        CacheLights();
        return model;
    }

    /// <summary>Turns to a side and begins a line.</summary>
    public void ShowCharacter(ConversationOrientation orientation, in SpeakerLine spoken)
    {
        line = spoken;
        RenderCamera.Enabled = true;
        CharacterAnimator?.SetBool("Mirror", orientation != ConversationOrientation.Left);
        acting?.SetAnimations(line.AnimEmotion1, line.AnimBody1, line.AnimAction1);
        if (orientation != cachedOrientation) FaceTo(orientation);
        cachedOrientation = orientation;
    }

    void FaceTo(ConversationOrientation orientation)
    {
        var side = orientation == ConversationOrientation.Left ? 1 : -1;
        targetOffset = new Vector3(-side * TargetOffsetX, targetOffset.Y, 0);
        if (CharacterGameObject is { } model)
            (model.Transform.LocalPosition, model.Transform.LocalAngles) = IsDragon
                ? (DragonOffset with { X = side * DragonOffset.X }, DragonRotation with { Y = side * DragonRotation.Y })
                : (Vector3.Zero, new Vector3(0, side * CharacterTurn, 0));
        foreach (var (place, position, angles) in cachedLights)
            (place.LocalPosition, place.LocalAngles) = (position with { X = side * position.X }, angles with { Y = side * angles.Y });
        Measure();
        BeginUpdateCamera();
    }

    public void HideCharacter()
    {
        RenderCamera.Enabled = false;
        // Whoever comes back does not go on with an old gesture.
        CharacterAnimator?.Play(CharacterAnimator.GetState().Name, normalizedTime: 1);
        acting?.StopTalking();
    }

    public void StartTalking() => acting?.StartTalking();
    public void StopTalking() => acting?.StopTalking();

    public void OnCrossoverEmotion() => acting?.SetAnimations(emotion: line.AnimEmotion2);
    public void OnCrossoverBody() => acting?.SetAnimations(body: line.AnimBody2);
    public void OnCrossoverAction() => acting?.SetAnimations(action: line.AnimAction2);

    /// <summary>What the character does when its turn to react comes.</summary>
    public void SetListenerAnimations(int emotion, int body, int action) => listening = (emotion, body, action);

    public void OnListenerEmotion() => acting?.SetAnimations(emotion: listening.Emotion);
    public void OnListenerBody() => acting?.SetAnimations(body: listening.Body);
    public void OnListenerAction() => acting?.SetAnimations(action: listening.Action);

    /// <summary>Shows the stage on a picture, as sharply as the window has it.</summary>
    public void SetRenderTexture(RawImage picture) => picture.Object.AddComponent(new CameraPicture { Camera = RenderCamera });

    // From where the character is seen.

    /// <summary>Of a picture that takes half of a wide window.</summary>
    const float UsualAspect = 16 / 9f / 2;
    /// <summary>What is held out to the camera looks larger by so much.</summary>
    const float Nearness = 1.12f;
    /// <summary>Shares of the picture's height.</summary>
    const float HighestTop = 0.89f, LowestNeck = 0.42f;

    /// <summary>What the camera looks at: the head, when the model has one.</summary>
    Transform? target;
    Vector3 targetOffset;
    float characterHeight = FigureHeight;
    /// <summary>How far the figure reaches to its sides, and the head, with whatever is on it, above its place.</summary>
    float reach, headHeight;
    /// <summary>Of the picture that the character fits into.</summary>
    float framedAspect;
    TaskHandle updateCameraHandle;

    public float CameraFieldOfView { get; set; } = 30;
    public Vector3 CameraOffset { get; set; } = new(0, 0, 4);
    public Vector3 DragonCameraOffset { get; set; } = new(0, -0.3f, 4.7f);
    public Vector3 DragonOffset { get; set; } = new(1.15f, 0, -0.47f);
    public Vector3 DragonRotation { get; set; } = new(0, -51.33f, 0);
    public float TargetOffsetX { get; set; } = 0.2f;
    public float DragonTargetOffsetY { get; set; } = 0.2f;
    /// <summary>Shows the character as the template says, and not as it stands in a talk.</summary>
    public bool IsForTile { get; init; }
    /// <summary>How far characters turn to whoever stands on the other side, in degrees.</summary>
    public float CharacterTurn { get; set; }

    void BeginUpdateCamera()
    {
        updateCameraHandle.Kill();
        updateCameraHandle = MecUtility.DoActionAfterCertainAmountOfFrames(this, 1, UpdateCameraTransform);
    }

    /// <summary>The window may be turned in the middle of a talk.</summary>
    protected override void OnLateUpdate()
    {
        if (!IsForTile && framedAspect != RenderCamera.Aspect) UpdateCameraTransform();
    }

    void UpdateCameraTransform()
    {
        if (!target.Exists() || CharacterGameObject is not { } model) return;
        framedAspect = RenderCamera.Aspect;
        if (IsForTile)
        {
            RenderCamera.FieldOfView = CameraFieldOfView;
            RenderCamera.Transform.Position = target.Position + CameraOffset;
            RenderCamera.Transform.LookAt(target.Position + new Vector3(0, CameraOffset.Y, 0));
            // On slow machines the only picture may have been taken before.
            RenderPicture();
            return;
        }
        var height = IsDragon ? DragonTargetOffsetY : Math.Clamp(1.35f - model.Transform.LocalScale.Y * characterHeight, -1, 0.05f);
        RenderCamera.FieldOfView = FitFieldOfView(CameraFieldOfView, RenderCamera.Aspect);
        if (!IsDragon) GiveRoom(ref height);
        var offset = IsDragon ? DragonCameraOffset : CameraOffset with { Y = height };
        RenderCamera.Transform.Position = target.Position + offset;
        RenderCamera.Transform.LookAt(target.Position + targetOffset with { Y = height });
    }

    /// <summary>Large figures are seen from further away, tall hats from higher up: buttons lie over the picture's upper edge, and words
    /// over its lower part.</summary>
    void GiveRoom(ref float height)
    {
        var distance = MathF.Abs(CameraOffset.Z);
        var half = MathF.Tan(RenderCamera.FieldOfView * MathF.PI / 360) * distance;
        half = MathF.Max(half,
            MathF.Max((Nearness * reach + MathF.Abs(TargetOffsetX)) / RenderCamera.Aspect, headHeight / (2 * (HighestTop - LowestNeck))));
        RenderCamera.FieldOfView = MathF.Atan(half / distance) * 360 / MathF.PI;
        height = MathF.Max(height, headHeight - (2 * HighestTop - 1) * half);
    }

    void Measure()
    {
        if (CharacterGameObject is not { } model || !target.Exists()) return;
        var figure = BoxOf(model);
        var head = BoxOf(target.Object);
        if (figure.IsNone || head.IsNone) return;
        var middle = model.Transform.Position.X;
        reach = MathF.Max(figure.Max.X - middle, middle - figure.Min.X);
        headHeight = head.Max.Y - target.Position.Y;
    }

    static Bounds BoxOf(SceneObject part) =>
        part.GetComponentsInChildren<MeshRenderer>().Aggregate(Bounds.None, static (all, mesh) => all.Including(mesh.Bounds));

    /// <summary>In narrower pictures the character keeps its width.</summary>
    internal static float FitFieldOfView(float fieldOfView, float aspect) => aspect >= UsualAspect ? fieldOfView
        : MathF.Atan(MathF.Tan(fieldOfView * MathF.PI / 360) * UsualAspect / aspect) * 360 / MathF.PI;

    // On slow machines some characters stand still.

    const float LeastQuality = 0.2f;

    TaskHandle freezing;

    public bool StaticImageAtLowQuality { get; init; }

    /// <summary>Without a picture to draw into, the camera would fill the window.</summary>
    bool HasPicture => RenderCamera.Target != null;

    public void SetCameraEnabled(bool enabled)
    {
        if (CharacterGameObject.Exists()) RenderCamera.Enabled = enabled && HasPicture;
    }

    public void SetAnimatorEnabled(bool enabled)
    {
        if (CharacterAnimator.Exists()) CharacterAnimator.Enabled = enabled;
    }

    /// <summary>Takes one picture while the camera is off.</summary>
    public void RenderPicture()
    {
        if (HasPicture && !RenderCamera.Enabled) RenderCamera.RenderOnce();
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
