namespace Ostrevan;

public partial class BattleStatusEffect
{
    protected LuaFunction? OnApplyStatusEffect { get; set; }
    protected LuaFunction? ClientOnApplyStatusEffect { get; set; }
    protected LuaFunction? OnRemoveStatusEffect { get; set; }
    protected LuaFunction? ClientOnRemoveStatusEffect { get; set; }
    protected LuaFunction? GetStackBehaviour { get; set; }
    protected LuaFunction? GetDisplayValueForStatusEffectStacks { get; set; }
    protected LuaFunction? IsDebuff { get; set; }
    protected LuaFunction? UseElementIcon { get; set; }
    protected LuaFunction? IconFileBase { get; set; }
    protected LuaFunction? HideStackCount { get; set; }
    protected LuaFunction? ShowIconInBattle { get; set; }

    public StatusEffectBehaviourType InvokeGetStackBehaviour() => throw new NotImplementedException();

    public void InvokeOnApplyStatusEffect(
        int characterId, int newStacksAdded, int currentStackCount, int element, bool isNewApplication) =>
        throw new NotImplementedException();

    public void InvokeOnRemoveStatusEffect(
        int characterId, int stacksRemoved, int currentStackCount, int element,
        BattleActionRemoveStatusEffect.RemovalType removalMethod) =>
        throw new NotImplementedException();

    public void InvokeClientOnApplyStatusEffect(int characterId, int currentStackCount) =>
        throw new NotImplementedException();

    public void InvokeClientOnRemoveStatusEffect(int characterId, int currentStackCount) =>
        throw new NotImplementedException();

    public string?[] InvokeGetDisplayValueForStatusEffectStacks(int stackCount) => throw new NotImplementedException();

    public bool InvokeIsDebuff() => throw new NotImplementedException();

    public bool InvokeUseElementIcon() => throw new NotImplementedException();

    public string? InvokeIconFileBase() => throw new NotImplementedException();

    public bool InvokeHideStackCount() => throw new NotImplementedException();

    public bool InvokeShowIconInBattle() => throw new NotImplementedException();

    /// <summary>What the effect adds to the stats.</summary>
    public CharacterStats? InvokeQueryStatModifiers(
        int characterId, CharacterStats characterStats, int stackCount, float statusEffectBuffModifier,
        float statusEffectDebuffModifier, int element) =>
        throw new NotImplementedException();

    public CharacterStats? InvokePostQueryStatModifiers(
        int characterId, CharacterStats characterStats, int stackCount, float statusEffectBuffModifier,
        float statusEffectDebuffModifier, int element) =>
        throw new NotImplementedException();

    public PuzzleBattleDamageData InvokeOnDealDamage(
        int characterId, int attackingCharacterId, int stackCount, PuzzleBattleDamageData damageData, int element) =>
        throw new NotImplementedException();

    public PuzzleBattleDamageData InvokeOnTakeDamage(
        int characterId, int attackingCharacterId, int stackCount, PuzzleBattleDamageData damageData, int element) =>
        throw new NotImplementedException();

    public void InvokeOnPostTakeDamage(
        int characterId, int attackingCharacterId, int stackCount, int totalAttemptedDamage, int totalAppliedDamage,
        PuzzleBattleDamageData[] damageData, int itemElement) =>
        throw new NotImplementedException();
}
