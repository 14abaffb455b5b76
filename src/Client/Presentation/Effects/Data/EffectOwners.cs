namespace Ostrevan.Client;

// What an effect asks of whoever plays it. An owner offers what it has; effects that need more do nothing.

/// <summary>Knows the effects that it has playing.</summary>
public interface IActiveEffect
{
    /// <param name="autoClear">Forgets those first that have gone.</param>
    bool HasActiveEffects(bool autoClear = true);
    /// <param name="region">Whether a spell or an animation plays it: the hash of its table's kind.</param>
    void RegisterEffect(SceneObject effect, int region);
    void UnregisterEffect(SceneObject? effect, int region);
}

public interface IApplyAnimEffect
{
    IReadOnlyList<Animator>? GetAnimators();
    /// <param name="context">A group of them, such as "Weapon".</param>
    IReadOnlyList<Animator>? GetAnimators(string context);
}

/// <summary>Has places on its body, and an opponent with the same.</summary>
public interface ICharacterLocatorEffect
{
    Transform? GetLocatorParent(CharacterLocatorTargetType targetCharacter, CharacterLocatorType characterLocator);
    IReadOnlyList<Transform?>? GetLocatorParents(CharacterLocatorTargetType targetCharacter, CharacterLocatorType characterLocator);
}

public interface IChargeCountEffect
{
    /// <summary>By the spell that is being cast.</summary>
    int ChargesUsed { get; }
}

/// <summary>Keeps things that an effect has made for a later effect that takes them away.</summary>
public interface IEffectKeeper
{
    void KeepObject(int id, SceneObject obj);
    T? GetKeptObject<T>(int id) where T : class;
}

public interface IEffectsKeeper
{
    void KeepObjects(int id, IReadOnlyList<SceneObject> objs);
    List<T>? GetKeptObjects<T>(int id) where T : class;
}

public interface IWeaponEffect : IEffectsKeeper
{
    IReadOnlyList<WeaponAnimationData>? GetWeapons();
    SceneObject? GetProjectile();
}

public interface ICameraShakeEffect
{
    ImpulseSource? GetImpulseSource();
}

public enum CharacterLocatorTargetType { Self = 0, Opponent = 1 }

public enum CharacterLocatorType
{
    None = 0, CustomTag = 1, Base = 3, LeftAttach = 4, RightAttach = 5,
    /// <summary>Several places, as are <see cref="WeaponPoints"/>.</summary>
    BothHands = 6,
    WeaponPoints = 7, EffectAttach = 8, Head = 9, ProjectileAttach = 10,
}

public enum BoardLocatorTargetType { Board = 0, Screen = 1 }
