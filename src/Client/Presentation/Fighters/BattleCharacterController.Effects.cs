namespace Ostrevan.Client;

// What effects may ask of it, and what is seen on it while a status effect lasts.
public sealed partial class BattleCharacterController
    : IActiveEffect, IApplyAnimEffect, ICharacterLocatorEffect, IEffectKeeper, IWeaponEffect, ICameraShakeEffect,
        IBoardLocatorEffect, IChargeCountEffect
{
    const float SecondsToChange = 0.3f;

    readonly List<SceneObject> registeredActiveEffects = [];
    readonly Dictionary<int, SceneObject> keptEffects = [];
    readonly Dictionary<int, IReadOnlyList<SceneObject>> keptEffectLists = [];
    /// <summary>Null for those that are on their way.</summary>
    readonly Dictionary<string, SceneObject?> statusEffects = [];
    IReadOnlyList<Animator>? ownAnimators;

    public ICharacterLocatorEffect? OpponentEffectLocator { get; private set; }
    public IBoardLocatorEffect? BoardEffectLocator { get; private set; }

    int IChargeCountEffect.ChargesUsed => SpellCastedCharges;

    public void SetOpponentEffectLocator(ICharacterLocatorEffect? opponent) => OpponentEffectLocator = opponent;
    public void SetBoardEffectLocator(IBoardLocatorEffect? board) => BoardEffectLocator = board;

    public bool HasActiveEffects(bool autoClear = true)
    {
        if (autoClear) registeredActiveEffects.RemoveAll(static effect => effect is not { IsDestroyed: false, ActiveInHierarchy: true });
        return registeredActiveEffects.Count > 0;
    }

    public void RegisterEffect(SceneObject effect, int region)
    {
        if (!effect.Exists()) return;
        registeredActiveEffects.Add(effect);
        if (region == SOSpellEffectData.SpellEffectContextHash && spellEffectData != null)
            effect.GetComponent<SpellEffectObject>()?.ApplyModifiers(spellEffectData);
    }

    public void UnregisterEffect(SceneObject? effect, int region)
    {
        if (effect != null) registeredActiveEffects.Remove(effect);
    }

    public IReadOnlyList<Animator> GetAnimators() => ownAnimators ??= [CharacterAnimator];
    public IReadOnlyList<Animator> GetAnimators(string context) => context is "Weapon" or "Weapons" ? WeaponAnimators : GetAnimators();

    public Transform? GetLocatorParent(CharacterLocatorTargetType targetCharacter, CharacterLocatorType characterLocator)
    {
        if (targetCharacter == CharacterLocatorTargetType.Opponent)
            return OpponentEffectLocator?.GetLocatorParent(CharacterLocatorTargetType.Self, characterLocator);
        return characterLocator switch
        {
            CharacterLocatorType.CustomTag or CharacterLocatorType.Base => Transform,
            CharacterLocatorType.LeftAttach => AttachHandLeft,
            CharacterLocatorType.RightAttach => AttachHandRight,
            CharacterLocatorType.EffectAttach => AttachMiddleEffects,
            CharacterLocatorType.Head => AttachHead,
            CharacterLocatorType.ProjectileAttach => ProjectileAttachPoint,
            _ => throw new NotSupportedException($"{characterLocator} is not one place."),
        };
    }

    public IReadOnlyList<Transform?>? GetLocatorParents(CharacterLocatorTargetType targetCharacter, CharacterLocatorType characterLocator)
    {
        if (targetCharacter == CharacterLocatorTargetType.Opponent)
            return OpponentEffectLocator?.GetLocatorParents(CharacterLocatorTargetType.Self, characterLocator);
        return characterLocator switch
        {
            CharacterLocatorType.BothHands => AttachBothHands,
            CharacterLocatorType.WeaponPoints => AttachWeaponPoints,
            _ => throw new NotSupportedException($"{characterLocator} is not several places."),
        };
    }

    public void KeepObject(int id, SceneObject obj) => keptEffects[id] = obj;
    public T? GetKeptObject<T>(int id) where T : class => keptEffects.Remove(id, out var kept) ? As<T>(kept) : null;

    public void KeepObjects(int id, IReadOnlyList<SceneObject> objs) => keptEffectLists[id] = objs;
    public List<T>? GetKeptObjects<T>(int id) where T : class =>
        keptEffectLists.Remove(id, out var kept) ? [.. kept.Select(As<T>).OfType<T>()] : null;

    static T? As<T>(SceneObject kept) where T : class => kept as T ?? kept.GetComponent<T>();

    public IReadOnlyList<WeaponAnimationData> GetWeapons() => equippedWeapons;
    public SceneObject? GetProjectile() => spawnedProjectile.IfExists()?.Object;
    public ImpulseSource? GetImpulseSource() => cameraImpulseSource;
    public RectTransform? GetScreenRectTransform() => BoardEffectLocator?.GetScreenRectTransform();
    public RectTransform? GetBoardRectTransform() => BoardEffectLocator?.GetBoardRectTransform();

    // Status effects.

    public void AddStatusEffect(string statusEffectId)
    {
        var address = AssetAddressUtility.StatusEffectEffect(statusEffectId);
        if (statusEffects.ContainsKey(statusEffectId) || !ClientAssetManager.Inst.DoesAssetExist<Template>(address)) return;
        statusEffects[statusEffectId] = null;
        ClientAssetManager.Inst.BeginInstantiatePrefab(
            address, effect => OnStatusEffectLoaded(statusEffectId, effect), this, Transform);
    }

    public void OnStatusEffectLoaded(string effectId, SceneObject? effect)
    {
        // One that ended and came back meanwhile was asked for twice.
        if (!statusEffects.TryGetValue(effectId, out var present) || present.Exists())
        {
            ClientAssetManager.ReleaseInstance(effect, this);
            return;
        }
        statusEffects[effectId] = effect;
        if (effect?.GetComponent<StatusEffectObject>() is not { } shown) return;
        shown.PositionEffect(this);
        if (hasFallen) shown.StopEffect(immediate: true);
        if (shown.StandIn is { } other) Hide(behind: other);
    }

    public void RemoveStatusEffect(string statusEffectId)
    {
        if (!statusEffects.Remove(statusEffectId, out var effect) || !effect.Exists()) return;
        if (effect.GetComponent<StatusEffectObject>() is { } shown)
        {
            if (shown.StandIn is { } other) ComeBack(other);
            shown.Destroy(this);
        }
        else ClientAssetManager.ReleaseInstance(effect, this);
    }

    /// <summary>The other one moves along.</summary>
    void Hide(Animator behind)
    {
        WeaponAnimators.Add(behind);
        BeginDissolve(1, SecondsToChange);
    }

    void ComeBack(Animator other)
    {
        WeaponAnimators.Remove(other);
        other.Object.SetActive(false);
        BeginDissolve(0, SecondsToChange);
    }

    public void StopStatusEffects()
    {
        foreach (var effect in StatusEffectObjects) effect.StopEffect(immediate: false);
    }

    public void PlayStatusEffects()
    {
        foreach (var effect in StatusEffectObjects) effect.PlayEffect();
    }

    IEnumerable<StatusEffectObject> StatusEffectObjects =>
        statusEffects.Values.Where(static effect => effect.Exists()).Select(static effect => effect!.GetComponent<StatusEffectObject>())
            .OfType<StatusEffectObject>();
}
