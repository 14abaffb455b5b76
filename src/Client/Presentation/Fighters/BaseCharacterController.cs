using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>Chooses how a model moves: as everybody does, as the character does, and as the weapon in its hand asks for.</summary>
public class BaseCharacterController : VyrnBehaviour
{
    const string Mirror = "_Mirror", NonMirrored = "_NonMirrored", BattleHeroes = AC_Battle_Hero, MenuHeroes = AC_Menu_Hero;

    TaskHandle updating;

    public int CharacterId { get; set; } = -1;
    public int SkinId { get; set; } = -1;
    /// <summary>Bound once, when the animations are initialised.</summary>
    public Animator CharacterAnimator { get; set; } = null!;
    public AnimatorController? DefaultRuntimeController { get; set; }
    /// <summary>The default one with the clips that the character and its weapon replace.</summary>
    public AnimatorOverrideController? CharacterOverrideController { get; set; }
    public List<AnimatorOverrideController> LoadedAnimatorOverrideControllerAssets { get; } = [];
    /// <summary>Null until animations for a weapon have been asked for.</summary>
    public WeaponGroupType? ActiveWeaponGroupAnimator { get; set; }
    public bool IsLoadingDefaultRuntimeController { get; set; }
    public bool IsLoadingOverrideRuntimeController { get; set; }
    public bool IsLoadingAnimations { get; set; }
    /// <summary>It stands on the other side and prefers mirrored movements.</summary>
    public bool IsMirrored { get; set; }

    public virtual bool IsLoading => IsLoadingDefaultRuntimeController || IsLoadingOverrideRuntimeController || IsLoadingAnimations;

    bool HasDefaultController => DefaultRuntimeController != null || IsLoadingDefaultRuntimeController;

    public void InitialiseAnimations(int characterId, int skinId)
    {
        Bind(characterId, skinId);
        if (!HasDefaultController) SetDefaultRuntimeController(CharacterAnimator.Controller);
    }

    /// <param name="overrideFilebase">Whose own movements follow those of everybody; empty for nobody's.</param>
    public void InitialiseAnimations(
        string animatorControllerTemplateAddress, int characterId, bool isMirrored, int skinId, string? overrideFilebase)
    {
        Bind(characterId, skinId);
        IsMirrored = isMirrored;
        if (HasDefaultController) return;
        if (!ClientAssetManager.Inst.DoesAssetExist<AnimatorController>(animatorControllerTemplateAddress))
        {
            KeepPresentController();
            return;
        }
        IsLoadingDefaultRuntimeController = true;
        ClientAssetManager.Inst.BeginLoadAsset<AnimatorController>(animatorControllerTemplateAddress, controller =>
        {
            SetDefaultRuntimeController(controller);
            if (!string.IsNullOrEmpty(overrideFilebase)) LoadOverrideController(animatorControllerTemplateAddress, overrideFilebase);
        }, this);
    }

    public void InitialiseAnimations(
        AssetReferenceAnimatorController animatorControllerTemplate, int characterId, bool isMirrored, int skinId)
    {
        Bind(characterId, skinId);
        IsMirrored = isMirrored;
        if (HasDefaultController) return;
        if (!animatorControllerTemplate.IsValidKey)
        {
            KeepPresentController();
            return;
        }
        IsLoadingDefaultRuntimeController = true;
        ClientAssetManager.Inst.BeginLoadAssetReference<AnimatorController>(animatorControllerTemplate, SetDefaultRuntimeController, this);
    }

    void Bind(int characterId, int skinId)
    {
        if (CharacterAnimator != null) return;
        CharacterAnimator = Object.GetComponent<Animator>()
            ?? throw new InvalidOperationException($"{Object.Name} does not have an animator component!");
        CharacterId = characterId;
        SkinId = skinId;
    }

    void KeepPresentController()
    {
        if (CharacterAnimator.Controller is { } present) SetDefaultRuntimeController(present);
    }

    public void SetDefaultRuntimeController(AnimatorController? animatorController)
    {
        DefaultRuntimeController = animatorController;
        IsLoadingDefaultRuntimeController = false;
        if (ActiveWeaponGroupAnimator == null && CharacterAnimator.Controller == null) CharacterAnimator.Controller = animatorController;
    }

    public void LoadOverrideController(string prefix, string fileBase)
    {
        var address = $"{prefix}_{AssetAddressUtility.GetCharacterNameFromFileBase(fileBase)}";
        if (!ClientAssetManager.Inst.DoesAssetExist<AnimatorOverrideController>(address)) return;
        IsLoadingOverrideRuntimeController = true;
        ClientAssetManager.Inst.BeginLoadAsset<AnimatorOverrideController>(address, SetOverrideRuntimeController, this);
    }

    public void SetOverrideRuntimeController(AnimatorOverrideController? animatorController)
    {
        CharacterOverrideController = animatorController;
        IsLoadingOverrideRuntimeController = false;
        if (ActiveWeaponGroupAnimator == null) CharacterAnimator.Controller = animatorController;
    }

    /// <summary>Forgets the weapon.</summary>
    public void UseDefaulAnimator()
    {
        ActiveWeaponGroupAnimator = null;
        CharacterAnimator.Controller = DefaultRuntimeController;
    }

    public void SetAnchorMenuIdle(bool active) => CharacterAnimator?.SetBool("AnchorMenuIdle", active);

    // The movements of a weapon are gathered from several files; the nearer one is to the character, the more it counts.

    /// <returns>None when nothing has to be loaded.</returns>
    public TaskHandle? BeginUpdateAnimations(WeaponGroupType weaponGroupType, bool useAnimationOverrides)
    {
        if (ActiveWeaponGroupAnimator == weaponGroupType) return null;
        ActiveWeaponGroupAnimator = weaponGroupType;
        if (weaponGroupType == WeaponGroupType.None && CharacterAnimator.Controller != null) return null;
        // One after the other, or the movements of one weapon would get into those of the next.
        return updating = Engine.Tasks.StartSingle(
            MecUtility.CancelIfNull(UpdateAnimationsAsync(weaponGroupType, useAnimationOverrides), this), updating, SingleRule.Wait);
    }

    IEnumerator<Wait> UpdateAnimationsAsync(WeaponGroupType group, bool useOverrides)
    {
        IsLoadingAnimations = true;
        yield return Wait.While(() => DefaultRuntimeController == null);
        var changed = CharacterOverrideController ??= new AnimatorOverrideController(
            DefaultRuntimeController!.Name, DefaultRuntimeController);
        CleanUpCharacterAnimatorOverrideAssets();
        yield return Wait.NextFrame;
        var replacements = new Dictionary<string, AnimationClip>();
        var clipCount = changed.Overrides.Count();
        foreach (var address in FindOverrides(group))
        {
            if (replacements.Count >= clipCount && LoadedAnimatorOverrideControllerAssets.Count > 0) break;
            yield return Wait.For(LoadAnimator(address, replacements));
        }
        CharacterAnimator.Controller = Combine(changed, replacements, useOverrides);
        CharacterAnimator.Advance(0);
        yield return Wait.NextFrame;
        IsLoadingAnimations = false;
    }

    AnimatorController Combine(AnimatorOverrideController changed, Dictionary<string, AnimationClip> replacements, bool useOverrides)
    {
        if (!useOverrides && LoadedAnimatorOverrideControllerAssets.Count > 0) return LoadedAnimatorOverrideControllerAssets[0];
        if (replacements.Count == 0) return DefaultRuntimeController!;
        foreach (var (original, _) in changed.Overrides.ToArray()) changed[original.Name] = replacements.GetValueOrDefault(original.Name);
        return changed;
    }

    /// <summary>Those that exist, the nearest to the character first.</summary>
    IEnumerable<string> FindOverrides(WeaponGroupType group)
    {
        var name = ((DefaultRuntimeController as AnimatorOverrideController)?.Underneath ?? DefaultRuntimeController)!.Name.Replace(Mirror,
            "", StringComparison.Ordinal);
        var character = DataManager<CharacterData>.Get(CharacterId);
        var isSpecial = group != WeaponGroupType.Common;
        if (character != null && isSpecial && Exists($"{name}_{character.FileBase}_{group}", out var found)) yield return found;
        if (isSpecial && Exists($"{name}_{group}", out found)) yield return found;
        if (character != null)
        {
            if (Exists($"{name.Replace(NonMirrored, "", StringComparison.Ordinal)}_{PlainName(character)}", out found)) yield return found;
            else if (name == BattleHeroes && Exists($"{MenuHeroes}_{character.FileBase}", out found)) yield return found;
        }
        if (isSpecial && Exists(name + "_Common", out found)) yield return found;

        static bool Exists(string address, out string found) =>
            ClientAssetManager.Inst.DoesAssetExist<AnimatorOverrideController>(found = address);
    }

    /// <summary>Bosses move like the lesser ones of their kind.</summary>
    static string PlainName(CharacterData character)
    {
        var name = character.FileBase!;
        if (character.IsBoss) name = name.Replace("Boss", "", StringComparison.Ordinal);
        return character.IsMiniBoss ? name.Replace("MiniBoss", "", StringComparison.Ordinal) : name;
    }

    IEnumerator<Wait> LoadAnimator(string address, Dictionary<string, AnimationClip> replacements)
    {
        if (IsMirrored && ClientAssetManager.Inst.DoesAssetExist<AnimatorOverrideController>(address + Mirror)) address += Mirror;
        var hasArrived = false;
        ClientAssetManager.Inst.BeginLoadAsset<AnimatorOverrideController>(address, loaded =>
        {
            hasArrived = true;
            if (loaded == null) return;
            LoadedAnimatorOverrideControllerAssets.Add(loaded);
            foreach (var (original, replacement) in loaded.Overrides)
                if (replacement != null) replacements.TryAdd(original.Name, replacement);
        }, this);
        yield return Wait.Until(() => hasArrived);
    }

    public void CleanUpCharacterAnimatorOverrideAssets()
    {
        foreach (var loaded in LoadedAnimatorOverrideControllerAssets) ClientAssetManager.ReleaseAsset(loaded, this);
        LoadedAnimatorOverrideControllerAssets.Clear();
    }
}
