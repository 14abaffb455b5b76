namespace Ostrevan;

// Developers' actions: each is the ordinary one, marked as a cheat.

public class BattleCheatCauseStatusEffect : BattleActionCauseStatusEffect
{
    public const string DOWN_BUT_NOT_OUT_EFFECT_NAME = "DownButNotOut";

    public BattleCheatCauseStatusEffect()
    {
    }

    public BattleCheatCauseStatusEffect(
        int targetCharacterId, string statusEffectId, int duration, int sourceCharacterId, int stackCount,
        BattleGame battleGame)
        : base(
            targetCharacterId, statusEffectId, duration, sourceCharacterId, stackCount, battleGame, ElementType.None,
            canCleanse: true)
    {
        if (statusEffectId != DOWN_BUT_NOT_OUT_EFFECT_NAME) return;
        Duration = -1;
        CanCleanse = false;
    }

    public override bool IsCheat => true;
}

public class BattleCheatDealDamage : BattleActionDealDamage
{
    public BattleCheatDealDamage()
    {
    }

    public BattleCheatDealDamage(
        PuzzleBattleDamageData[] damageData, int targetCharacterId, int attackingCharacterId, BattleGame battleGame)
        : base(damageData, targetCharacterId, attackingCharacterId, battleGame, SourceType.Cheat)
    {
    }

    public override bool IsCheat => true;
}

public class BattleCheatGiveSpellsMana : BattleActionGiveSpellsMana
{
    public BattleCheatGiveSpellsMana()
    {
    }

    public BattleCheatGiveSpellsMana(
        int targetCharacterId, int[]? spellIndicies, int[]? manaToGivePerSpell, BattleGame battleGame)
        : base(targetCharacterId, spellIndicies, manaToGivePerSpell, battleGame)
    {
    }

    public override bool IsCheat => true;
}

public class BattleCheatHeal : BattleActionHeal
{
    public BattleCheatHeal()
    {
    }

    public BattleCheatHeal(
        int targetCharacterId, int healAmount, int sourceCharacterId, HealType type, BattleGame battleGame)
        : base(targetCharacterId, healAmount, sourceCharacterId, type, battleGame)
    {
    }

    public override bool IsCheat => true;
}

public class BattleCheatKill : BattleActionKill
{
    public BattleCheatKill()
    {
    }

    public BattleCheatKill(int targetCharacterId, int attackingCharacterId, BattleGame battleGame)
        : base(targetCharacterId, attackingCharacterId, battleGame)
    {
    }

    public override bool IsCheat => true;
}

public class BattleCheatRemoveStatusEffect : BattleActionRemoveStatusEffect
{
    public BattleCheatRemoveStatusEffect()
    {
    }

    public BattleCheatRemoveStatusEffect(
        int characterId, string statusEffectId, int statusEffectInstanceId, BattleGame battleGame)
        : base(characterId, statusEffectId, statusEffectInstanceId, checkDuration: false, battleGame, RemovalType.Dispel)
    {
    }

    public override bool IsCheat => true;
}
