namespace Ostrevan;

public partial class PuzzleCharacter
{
    public bool IsStunned => HasStatusEffect("Stun");
    public bool CanAttack => !IsStunned;
    public bool CanBlock => !IsStunned;

    public bool HasStatusEffect(string statusEffectId) => throw new NotImplementedException();

    public int GetStatusEffectStackCount(string statusEffectId) => throw new NotImplementedException();

    public int GetStatusEffectTurnsRemaining(string statusEffectId) => throw new NotImplementedException();

    public List<string> GetStatusEffectsList(bool debuffs, bool cleanseableOnly, bool visibleOnly) =>
        throw new NotImplementedException();

    /// <summary>Returns the stacks that the character has afterwards.</summary>
    public int AddStatusEffect(
        BattleStatusEffect statusEffect, int duration, int sourceCharacterId, int stackCount, out int appliedDuration,
        int statusEffectElement, bool canCleanse) =>
        throw new NotImplementedException();

    /// <param name="statusEffectInstanceId">Below 0 for all.</param>
    public int RemoveStatusEffect(
        BattleStatusEffect statusEffect, int statusEffectInstanceId,
        BattleActionRemoveStatusEffect.RemovalType removalType) =>
        throw new NotImplementedException();

    public int ReduceStatusEffect(
        BattleStatusEffect statusEffect, int stacksToRemove, BattleActionRemoveStatusEffect.RemovalType removalType) =>
        throw new NotImplementedException();

    /// <param name="statusEffectId">Empty for all.</param>
    public void ReduceStatusEffectDuration(
        BattleInstance battleInstance, BattleGame battleGame, string statusEffectId, int tickDownAmount) =>
        throw new NotImplementedException();

    /// <summary>Removes effects picked at random.</summary>
    public void RemoveStatusEffects(
        BattleInstance battleInstance, BattleGame battleGame, int amountToRemove, bool debuffs,
        BattleActionRemoveStatusEffect.RemovalType removalType) =>
        throw new NotImplementedException();

    /// <param name="action">Takes the effect, its stacks and its element.</param>
    public void DoActionOnStatusEffects(Action<BattleStatusEffect, int, int> action) =>
        throw new NotImplementedException();

    public void AddToStatusEffectBuffModifier(float addValue) =>
        StatusEffectBuffModifier = Math.Max(0, StatusEffectBuffModifier + addValue);

    public void AddToStatusEffectDebuffModifier(float addValue) =>
        StatusEffectDebuffModifier = Math.Max(0, StatusEffectDebuffModifier + addValue);

    public void AddToStatusEffectModifier(string statusEffectId, float addValue) =>
        StatusEffectModifiers[statusEffectId] =
            Math.Max(0, StatusEffectModifiers.GetValueOrDefault(statusEffectId, 1) + addValue);
}
