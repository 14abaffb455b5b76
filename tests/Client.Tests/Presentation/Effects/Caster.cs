using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Effects;

/// <summary>An owner that has everything effects may ask for, and notes what it gets.</summary>
sealed class Caster : VyrnBehaviour, IActiveEffect, IEffectKeeper, IWeaponEffect, ICharacterLocatorEffect,
    IChargeCountEffect, IApplyAnimEffect,
    IBoardLocatorEffect
{
    readonly Dictionary<int, SceneObject> kept = [];
    readonly Dictionary<int, IReadOnlyList<SceneObject>> keptLists = [];

    public List<SceneObject> Active { get; } = [];
    public List<WeaponAnimationData> Weapons { get; } = [];
    public Animator? Animator { get; init; }
    public RectTransform Board { get; } = new();
    public int ChargesUsed { get; set; }

    public bool HasActiveEffects(bool autoClear = true) => Active.Count > 0;
    public void RegisterEffect(SceneObject effect, int region) => Active.Add(effect);
    public void UnregisterEffect(SceneObject? effect, int region) => Active.Remove(effect!);

    public void KeepObject(int id, SceneObject obj) => kept[id] = obj;
    public T? GetKeptObject<T>(int id) where T : class => kept.Remove(id, out var found) ? found as T : null;
    public void KeepObjects(int id, IReadOnlyList<SceneObject> objs) => keptLists[id] = objs;
    public List<T>? GetKeptObjects<T>(int id) where T : class => keptLists.Remove(id, out var found) ? [.. found.OfType<T>()] : null;

    public IReadOnlyList<WeaponAnimationData> GetWeapons() => Weapons;
    public SceneObject? GetProjectile() => null;
    public IReadOnlyList<Animator> GetAnimators() => Animator == null ? [] : [Animator];
    public IReadOnlyList<Animator> GetAnimators(string context) => GetAnimators();
    public RectTransform GetScreenRectTransform() => Board;
    public RectTransform GetBoardRectTransform() => Board;

    public Transform? GetLocatorParent(CharacterLocatorTargetType targetCharacter, CharacterLocatorType characterLocator) => Transform;
    public IReadOnlyList<Transform?> GetLocatorParents(CharacterLocatorTargetType targetCharacter, CharacterLocatorType characterLocator) =>
        [Transform, null, Transform];
}
