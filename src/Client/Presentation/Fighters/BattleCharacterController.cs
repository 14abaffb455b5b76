using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A figure that fights. It knows the places on its body, holds a weapon, and says when a blow lands or a spell is cast.</summary>
public sealed partial class BattleCharacterController : BaseCharacterController
{
    const float DefaultSize = 2;

    Action<Vector3, Vector3?>? onVibrateController;
    ImpulseSource? cameraImpulseSource;
    CharacterModelData? modelData;
    SOAnimationEffectData? animationEffectData;
    DissolveObject? characterDissolve;
    ParticleEffectsObject? characterParticles;

    /// <summary>The one who fights, as the battle numbers them.</summary>
    public int BattleCharacterId { get; private set; }
    public bool LoadingAnimationEffects { get; private set; }
    public override bool IsLoading => base.IsLoading || LoadingAnimationEffects || LoadingWeapons;

    // Places on the body.
    public Transform? AttachHandLeft { get; private set; }
    public Transform? AttachHandRight { get; private set; }
    public Transform? AttachProjectileLeft { get; private set; }
    public Transform? AttachProjectileRight { get; private set; }
    public Transform?[] AttachBothHands { get; private set; } = [];
    public Transform? AttachMiddleEffects { get; private set; }
    public Transform? AttachHead { get; private set; }
    public Transform? HitEffectSpawnTransform { get; private set; }
    public MeshRenderer? MainBodySkinnedMeshRenderer { get; private set; }

    public Template? HitEffectPrefab { get; private set; }
    public Template? DissolveParticlesPrefab { get; private set; }

    // What cameras look at.
    public float CharacterHeight { get; private set; } = DefaultSize;
    public float CharacterWidth { get; private set; } = DefaultSize;
    public float CharacterSpellCameraHeight { get; private set; } = DefaultSize;
    public float CharacterSpellCameraWidth { get; private set; } = DefaultSize;
    public Vector3 CharacterSpellCameraPosition { get; private set; }
    public Transform? CharacterSpellCameraLookAtTransform { get; private set; }
    public Vector3 CharacterSpellCameraLookAtOffset { get; private set; }
    public CharacterCameraTarget? CameraTarget { get; set; }
    public CharacterCameraTarget? SpellCastCameraTarget { get; private set; }

    /// <param name="characterModel">Carries what the model tells of itself.</param>
    /// <param name="animatorControllerTemplateAddress">In place of the model's own movements; empty for those.</param>
    /// <param name="dissolveIn">It is not to be seen before its entry.</param>
    /// <param name="onVibrateController">Asked with a strength and, for what comes from one side, a place.</param>
    public void InitialiseCharacter(SceneObject? characterModel, int characterId, ImpulseSource? cameraImpulseSource = null,
        string animatorControllerTemplateAddress = "", bool isMirrored = false, bool dissolveIn = false, int battleCharacterId = 0,
        Action<Vector3, Vector3?>? onVibrateController = null, int skinId = -1, Template? dissolveCharacterEffectPrefab = null)
    {
        if (characterModel == null) throw new ArgumentNullException(nameof(characterModel), "No model passed in to SetCharacterModel");
        this.cameraImpulseSource = cameraImpulseSource;
        this.onVibrateController = onVibrateController;
        BattleCharacterId = battleCharacterId;
        DissolveParticlesPrefab = dissolveCharacterEffectPrefab;
        if (isMirrored) Mirror(characterModel.Transform);
        FindAttachPoints();
        modelData = characterModel.GetComponent<CharacterModelData>();
        if (modelData == null)
        {
            InitialiseAnimations(characterId, skinId);
            Debug.LogWarning($"No character model data on {characterModel.Name}");
        }
        else
        {
            TakeSizes(modelData);
            if (animatorControllerTemplateAddress.Length == 0)
                InitialiseAnimations(modelData.AnimatorControllerTemplate, characterId, isMirrored, skinId);
            else InitialiseAnimations(animatorControllerTemplateAddress, characterId, isMirrored, skinId, overrideFilebase: null);
            LoadEffects(modelData);
        }
        characterDissolve ??= Object.GetComponent<DissolveObject>();
        characterParticles ??= Object.GetComponent<ParticleEffectsObject>();
        FindEmbeddedWeapons();
        if (dissolveIn) HideUntilEntry();
    }

    public void HideUntilEntry()
    {
        if (CanDissolve && modelData is { DissolveEntryDuration: > 0 }) characterDissolve!.DisplayValue = 1;
    }

    /// <summary>Weapon and shield change hands, and every move with them.</summary>
    static void Mirror(Transform model) => model.LocalScale = model.LocalScale with { X = -MathF.Abs(model.LocalScale.X) };

    void FindAttachPoints()
    {
        AttachHandLeft = Transform.GetChildWithTag(ClientConstants.AnimTagLeftAttach);
        AttachHandRight = Transform.GetChildWithTag(ClientConstants.AnimTagRightAttach);
        AttachProjectileLeft = Transform.GetChildWithTag(ClientConstants.AnimTagProjectileLeftAttach);
        AttachProjectileRight = Transform.GetChildWithTag(ClientConstants.AnimTagProjectileRightAttach);
        AttachBothHands = [AttachHandLeft, AttachHandRight];
        AttachMiddleEffects = Find(ClientConstants.AnimTagEffectAttach);
        AttachHead = Find(ClientConstants.AnimTagHead);
        HitEffectSpawnTransform = Find(ClientConstants.AnimTagHitSpawn);
        MainBodySkinnedMeshRenderer = Transform.GetChildWithTag(ClientConstants.TagMainMesh)?.GetChildWithName<MeshRenderer>("Chest");

        Transform? Find(string tag)
        {
            var point = Transform.GetChildWithTag(tag);
            if (point == null) Debug.LogWarning($"'{Object.Name}' is missing '{tag}' tag");
            return point;
        }
    }

    void TakeSizes(CharacterModelData model)
    {
        CharacterHeight = model.CharacterHeight;
        CharacterWidth = model.CharacterWidth;
        CharacterSpellCameraHeight = model.SpellCastCharacterHeight > 0 ? model.SpellCastCharacterHeight : CharacterHeight;
        CharacterSpellCameraWidth = model.SpellCastCharacterWidth > 0 ? model.SpellCastCharacterWidth : CharacterWidth;
        CharacterSpellCameraPosition = model.SpellCastCameraPosition;
        CharacterSpellCameraLookAtOffset = model.SpellCastCameraLookAtOffset;
        CharacterSpellCameraLookAtTransform = FindSpellLookAt(model);
    }

    Transform? FindSpellLookAt(CharacterModelData model)
    {
        if (model.SpellCastCharacterLookAtLocator != CharacterLocatorType.CustomTag)
            return GetLocatorParent(CharacterLocatorTargetType.Self, model.SpellCastCharacterLookAtLocator);
        var tag = model.SpellCastCustomLocatorTagName;
        if (string.IsNullOrEmpty(tag)) return Transform;
        return Transform.GetChildrenWithTag(tag).FirstOrDefault() ?? throw new InvalidOperationException(
            $"BattleCharacterController:InitialiseCharacter - Could not find child with tag {tag} to set Character Spell Look At to.");
    }

    void LoadEffects(CharacterModelData model)
    {
        if (model.HitEffectPrefab.IsValidKey)
            ClientAssetManager.Inst.BeginLoadPrefab(model.HitEffectPrefab, template =>
            {
                HitEffectPrefab = template;
                if (template != null) ObjectPoolController.Preload(template);
            }, this);
        if (model.DeathParticlesEffectsReference.IsValidKey)
            ClientAssetManager.Inst.BeginLoadPrefab(
                model.DeathParticlesEffectsReference, template => DissolveParticlesPrefab = template, this);
        if (!model.AnimationEffects.IsValidKey) return;
        LoadingAnimationEffects = true;
        ClientAssetManager.Inst.BeginLoadAssetReference<SOAnimationEffectData>(model.AnimationEffects, effects =>
        {
            animationEffectData = effects;
            MecUtility.DoActionWhenDone(this, effects?.LoadAssetsAsync(), () => LoadingAnimationEffects = false);
        }, this);
    }

    public void SetUpSpellCastCameraTarget(Template<CharacterCameraTarget> characterCameraTargetPrefab)
    {
        var target = characterCameraTargetPrefab.Instantiate();
        target.Object.Name = "SpellCastCameraTarget";
        target.Width = CharacterSpellCameraWidth;
        target.Height = CharacterSpellCameraHeight;
        target.Transform.SetParent(CharacterSpellCameraLookAtTransform, keepWorldPlacement: false);
        SpellCastCameraTarget = target;
    }

    protected override void OnDestroyed()
    {
        ObjectPoolController.DestroyPool(HitEffectPrefab);
        if (animationEffectData is { } effects) Engine.Tasks.Start(ReleaseAsync(effects));
        base.OnDestroyed();
    }

    /// <summary>What others are just loading cannot be released.</summary>
    static IEnumerator<Wait> ReleaseAsync(SOAnimationEffectData effects)
    {
        yield return Wait.While(() => effects.Exists() && effects.IsLoading);
        if (effects.Exists()) effects.ReleaseAssets();
    }
}
