namespace Ostrevan;

// What the scripts of a battle ask for. Amounts are worked out at once; the change itself is an action.
public partial class BattleGame
{
    protected void Do_Heal(int characterId, int targetCharacterId, int healAmount, BattleActionHeal.HealType type)
    {
        RequireTarget(targetCharacterId);
        var healer = GetCharacter(characterId)
            ?? throw new ArgumentException($"Unknown healing characterId: {characterId}");
        healAmount = healer.InvokeOnDoHeal(targetCharacterId, healAmount, type);
        BattleInstance.QueueAction(new BattleActionHeal(targetCharacterId, healAmount, characterId, type, this));
    }

    /// <param name="onTaken">Hears what everything has left of the damage.</param>
    protected void Callback_DealDamage(
        int characterId, int targetCharacterId, int damageAmount, DamageType damageTypes, ElementType element,
        bool criticalHitTriggered, BattleActionDealDamage.SourceType damageSourceType, Action<int>? onTaken)
    {
        var target = RequireTarget(targetCharacterId);
        var hit = Require(characterId).CalculateDamageData(
            target, damageAmount, damageTypes, element, criticalHitTriggered, damageSourceType);
        QueueDamage(hit, targetCharacterId, characterId, damageSourceType, onTaken);
    }

    protected void Callback_DoWeaponAttack(int characterId, int targetCharacterId)
    {
        const BattleActionDealDamage.SourceType Source = BattleActionDealDamage.SourceType.WeaponAttack;
        var target = RequireTarget(targetCharacterId);
        var hit = Require(characterId).DoWeaponAttack(
            GameRNGoddess, target, damageMultiplier: 1, canRollCrit: true, Source);
        QueueDamage(hit, targetCharacterId, characterId, Source);
    }

    protected void Callback_HealLife(int characterId, int targetCharacterId, int healAmount) =>
        Do_Heal(characterId, targetCharacterId, healAmount, BattleActionHeal.HealType.Life);

    protected void Callback_HealArmor(int characterId, int targetCharacterId, int healAmount) =>
        Do_Heal(characterId, targetCharacterId, healAmount, BattleActionHeal.HealType.Armor);

    protected void Callback_HealResistance(int characterId, int targetCharacterId, int healAmount) =>
        Do_Heal(characterId, targetCharacterId, healAmount, BattleActionHeal.HealType.Resistance);

    protected void Callback_Kill(int targetCharacterId, int attackingCharacterId)
    {
        RequireTarget(targetCharacterId);
        BattleInstance.QueueAction(new BattleActionKill(targetCharacterId, attackingCharacterId, this));
    }

    /// <param name="manaSource">None for the spells of every colour.</param>
    protected void Callback_GiveMana(int characterId, ManaSourceType manaSource, int manaAmount)
    {
        var spells = Require(characterId).CharacterProgress!.Spells ?? [];
        var indices = Enumerable.Range(0, spells.Length)
            .Where(i => manaSource == ManaSourceType.None || spells[i]?.SpellData?.ManaSource == manaSource)
            .ToArray();
        if (indices.Length == 0) return;
        var mana = new int[indices.Length];
        Array.Fill(mana, manaAmount);
        BattleInstance.QueueAction(new BattleActionGiveSpellsMana(characterId, indices, mana, this));
    }

    protected void Callback_GiveManaPerSpell(int characterId, int[]? spellIndicies, int[]? manaAmountPerSpell)
    {
        Require(characterId);
        BattleInstance.QueueAction(
            new BattleActionGiveSpellsMana(characterId, spellIndicies, manaAmountPerSpell, this));
    }

    protected void Callback_AdjustManaByPercentage(int characterId, float manaPercentage)
    {
        var spellCount = Require(characterId).CharacterProgress!.Spells?.Length ?? 0;
        var factors = new float[spellCount];
        Array.Fill(factors, manaPercentage);
        BattleInstance.QueueAction(
            new BattleActionAdjustManaPercentage(
                characterId, [.. Enumerable.Range(0, spellCount)], factors, this));
    }

    protected void Callback_ManaDrain(int characterId) =>
        BattleInstance.QueueAction(new BattleActionManaDrain(Require(characterId), this));

    protected void Callback_ManaDrainByPercentage(int characterId, float manaReductionPercentage) =>
        BattleInstance.QueueAction(new BattleActionManaDrain(Require(characterId), manaReductionPercentage, this));

    protected void Callback_CauseStatusEffect(
        int characterId, string statusEffectId, int duration, int sourceCharacterId, int stackCount,
        bool canCleanse) =>
        BattleInstance.QueueAction(
            new BattleActionCauseStatusEffect(
                characterId, statusEffectId, duration, sourceCharacterId, stackCount, this, ElementType.None,
                canCleanse));

    protected void Callback_RemoveStatusEffect(int characterId, string statusEffectId) =>
        RemoveStatusEffect(characterId, statusEffectId, BattleActionRemoveStatusEffect.RemovalType.Normal);

    /// <summary>Somebody takes it away, and the player reads so.</summary>
    protected void Callback_DispelStatusEffect(int characterId, string statusEffectId) =>
        RemoveStatusEffect(characterId, statusEffectId, BattleActionRemoveStatusEffect.RemovalType.Dispel);

    void RemoveStatusEffect(int characterId, string statusEffectId, BattleActionRemoveStatusEffect.RemovalType removal) =>
        BattleInstance.QueueAction(
            new BattleActionRemoveStatusEffect(
                characterId, statusEffectId, statusEffectInstanceId: -1, checkDuration: false, this, removal));

    protected void Callback_ReduceStatusEffect(int characterId, string statusEffectId, int stacksToRemove) =>
        BattleInstance.QueueAction(
            new BattleActionReduceStatusEffect(characterId, statusEffectId, stacksToRemove, this));

    protected void Callback_AddToStatusEffectBuffModifier(int characterId, float addValue) =>
        Require(characterId).AddToStatusEffectBuffModifier(addValue);

    protected void Callback_AddToStatusEffectDebuffModifier(int characterId, float addValue) =>
        Require(characterId).AddToStatusEffectDebuffModifier(addValue);

    protected void Callback_AddToStatusEffectModifier(int characterId, string statusEffectId, float addValue) =>
        Require(characterId).AddToStatusEffectModifier(statusEffectId, addValue);

    protected void Callback_Cleanse(int characterId, int amount) =>
        BattleInstance.QueueAction(new BattleActionCleanse(characterId, amount, this));

    protected void Callback_Dispel(int characterId, int targetCharacterId, int amount) =>
        BattleInstance.QueueAction(new BattleActionDispel(characterId, targetCharacterId, amount, this));

    /// <param name="spellIndex">From 1.</param>
    protected void Callback_CastSpell(int characterId, int spellIndex, int targetCharacterId, int[]? targetPoints) =>
        BattleInstance.QueueAction(
            new BattleActionCastSpell(this, characterId, spellIndex - 1, targetCharacterId, targetPoints));

    /// <summary>Whether the spell can be cast; only then it is.</summary>
    /// <param name="spellIndex">From 1.</param>
    protected LuaValue Callback_TryCastSpell(
        int characterId, int spellIndex, int targetCharacterId, int[]? targetPoints)
    {
        var spell = GetCharacter(characterId)?.CharacterProgress!.GetSpell(spellIndex - 1);
        if (spell?.InvokeIsSpellCastLegal(characterId, targetCharacterId, targetPoints.ToLuaTable()) != true)
            return false;
        Callback_CastSpell(characterId, spellIndex, targetCharacterId, targetPoints);
        return true;
    }

    protected void Callback_DoMatch(int characterId)
    {
        RequireFound(characterId);
        MatchAIAction.Choose(this, characterId, GameRNGoddess, move => move.CalculateWeighting(this))?.QueueSwap(this);
    }

    protected void Callback_UseAP(int characterId, int amount)
    {
        var character = RequireFound(characterId);
        var left = PuzzleBoard.MoveCounters[characterId];
        if (left < amount)
            throw new InvalidOperationException(
                $"Not enough ap remaining ({left}) for Character {characterId} to use this many AP ({amount})!");
        if (character == PlayerCharacter) PuzzleBoard.UseAction(characterId, amount, character.Stats.SpeedValue);
        else PuzzleBoard.UseAIAction(characterId, amount, character.Stats.SpeedValue);
    }

    void QueueDamage(
        PuzzleBattleDamageData hit, int targetId, int attackerId, BattleActionDealDamage.SourceType source,
        Action<int>? onTaken = null) =>
        BattleInstance.QueueAction(
            new BattleActionDealDamage([hit], targetId, attackerId, this, source) { OnTaken = onTaken });

    PuzzleCharacter RequireTarget(int characterId) =>
        GetCharacter(characterId) ?? throw new ArgumentException($"Unknown targetCharacterId: {characterId}");

    PuzzleCharacter Require(int characterId) =>
        GetCharacter(characterId) ?? throw new ArgumentException($"Unknown characterId: {characterId}");

    PuzzleCharacter RequireFound(int characterId) =>
        GetCharacter(characterId) ?? throw new ArgumentException($"Character {characterId} not found!");
}
