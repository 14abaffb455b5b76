namespace Ostrevan;

// What scripts may ask about a battle.
public partial class TWScript
{
    public event Func<LuaValue>? Query_IsAPMode;
    public event Func<int, LuaValue>? Query_ActionPointsRemaining;
    public event Func<int, LuaValue>? Query_GetBaseAP;
    public event Func<LuaValue>? Query_ActiveCharacterId;
    public event Func<LuaValue>? Query_ActiveOpponentCharacterId;
    public event Func<int, LuaValue>? Query_CurrrentOpponentId;
    public event Func<LuaValue>? Query_PlayerId;
    public event Func<LuaValue>? Query_EnemyId;
    public event Func<int, LuaValue>? Query_CurrentLife;
    public event Func<int, LuaValue>? Query_CurrentArmor;
    public event Func<int, LuaValue>? Query_CurrentResistance;
    public event Func<int, LuaValue>? Query_MaxLife;
    public event Func<int, LuaValue>? Query_MaxArmor;
    public event Func<int, LuaValue>? Query_MaxResistance;
    public event Func<int, string, LuaValue>? Query_HasStatusEffect;
    public event Func<int, int, SpellData?, LuaValue>? Query_BaseSpellDamage;
    public event Func<int, SpellData?, LuaValue>? Query_BaseSpellHeal;
    public event Func<int, SpellData?, LuaValue>? Query_BaseSpellHealArmor;
    public event Func<int, SpellData?, LuaValue>? Query_BaseSpellHealResistance;
    public event Func<int, SpellData?, LuaValue>? Query_BaseSpellPower;
    public event Func<int, int, int, DamageType, ElementType, bool, BattleActionDealDamage.SourceType, LuaValue>?
        Query_ExpectedDamage;
    public event Func<int, int, LuaValue>? Query_WithStrength;
    public event Func<int, int, LuaValue>? Query_RollBaseDamage;
    public event Func<int, int, LuaValue>? Query_RollWeaponDamage;
    public event Func<int, int, LuaValue>? Query_RollWeaponDamageWithCrit;
    public event Func<int, LuaValue>? Query_RollIsCriticalHit;
    public event Func<int, int, LuaValue>? Query_StartManaValue;
    public event Func<int, LuaValue>? Query_BlockChance;
    public event Func<int, LuaValue>? Query_BlockAmount;
    public event Func<int, int, LuaValue>? Query_MasteryBonusManaMultiplier;
    public event Func<int, int, LuaValue>? Query_ResistanceReductionMultiplier;
    public event Func<int, LuaValue>? Query_StatPower;
    public event Func<int, LuaValue>? Query_StatStartPower;
    public event Func<int, LuaValue>? Query_StatVitality;
    public event Func<int, int, LuaValue>? Query_StatMastery;
    public event Func<int, LuaValue>? Query_StatMasteries;
    public event Func<int, LuaValue>? Query_StatDamage;
    public event Func<int, LuaValue>? Query_StatArmor;
    public event Func<int, LuaValue>? Query_StatResistance;
    public event Func<int, LuaValue>? Query_StatBlock;
    public event Func<int, LuaValue>? Query_StatCriticalHitChance;
    public event Func<int, LuaValue>? Query_StatCriticalHitDamage;
    public event Func<int, LuaValue>? Query_StatEliteDamageBonus;
    public event Func<int, int, LuaValue>? Query_StatElementalDamageBonus;
    public event Func<int, int, LuaValue>? Query_StatStartMana;
    public event Func<int, int, LuaValue>? Query_StatElementalDamageProtection;
    public event Func<int, LuaValue>? Query_StatDamageBoost;
    public event Func<int, LuaValue>? Query_StatBlockChanceBonus;
    public event Func<int, LuaValue>? Query_StatBlockAmountBonus;
    public event Func<int, LuaValue>? Query_StatEliteDamageProtection;
    public event Func<int, LuaValue>? Query_StatMeleeDamageProtection;
    public event Func<int, LuaValue>? Query_StatMissileDamageProtection;
    public event Func<int, LuaValue>? Query_StatMaxLife;
    public event Func<int, LuaValue>? Query_StatSpeed;
    public event Func<int, LuaValue>? Query_StatLifeBonus;
    public event Func<int, LuaValue>? Query_StatExperienceBonus;
    public event Func<int, LuaValue>? Query_StatCoinBonus;
    public event Func<int, LuaValue>? Query_StatHealingBoost;
    public event Func<int, string, LuaValue>? Query_GetStatusEffectStackCount;
    public event Func<int, bool, bool, LuaValue>? Query_CountStatusEffects;
    public event Func<int, string, LuaValue>? Query_GetStatusEffectTurnsRemaining;
    public event Func<int, bool, bool, LuaValue>? Query_GetCurrentBuffs;
    public event Func<int, bool, bool, LuaValue>? Query_GetCurrentDebuffs;
    public event Func<int, string, LuaValue>? Query_HasCharacterTag;
    public event Func<int, LuaValue>? Query_ElementalAffinityType;
    public event Func<int, string, LuaValue>? Query_StatusEffectModifier;
    public event Func<int, LuaValue>? Query_StatusEffectBuffModifier;
    public event Func<int, LuaValue>? Query_StatusEffectDebuffModifier;
    public event Func<int, LuaValue>? Query_CharacterLevel;
    public event Func<LuaValue>? Query_DungeonLevel;
    public event Func<LuaValue>? Query_DungeonAltarStatMultiplier;
    public event Func<LuaValue>? Query_AltarWarBoostValue;
    public event Func<int, LuaValue>? Query_GetSpellCount;
    public event Func<int, LuaValue>? Query_SpellManaValues;
    public event Func<int, int, int, LuaValue>? Query_CanCastSpell;
    public event Func<int, int, SpellData?>? Query_GetSpellDataAtIndex;
    public event Func<int, LuaValue>? Query_SpellColorsEquipped;
    public event Func<int, int, LuaValue>? Query_ItemColorsEquipped;
    public event Func<int, int, int, LuaValue>? Query_ItemIsElement;
    public event Func<int, int, LuaValue>? Query_ArmorFromElement;
    public event Func<int, int, LuaValue>? Query_ResistanceFromElement;

    void AddBattleQueries()
    {
        Add("IS_AP_MODE", a => Query_IsAPMode?.Invoke(), "Query_IsAPMode not implemented");
        Add(
            "AP_REMAINING", a => Query_ActionPointsRemaining?.Invoke(a.Int(0)),
            "Query_ActionPointsRemaining not implemented");
        Add("GET_BASE_AP", a => Query_GetBaseAP?.Invoke(a.Int(0)), "Query_GetBaseAP not implemented");
        Add("ACTIVE_CHARACTER_ID", a => Query_ActiveCharacterId?.Invoke(), "Query_ActiveCharacterId no implemented");
        Add(
            "ACTIVE_OPPONENT_CHARACTER_ID", a => Query_ActiveOpponentCharacterId?.Invoke(),
            "Query_ActiveOpponentCharacterId no implemented");
        Add(
            "CURRENT_OPPONENT_ID", a => Query_CurrrentOpponentId?.Invoke(a.Int(0)),
            "Query_CurrrentOpponentId not implemented");
        Add("PLAYER_ID", a => Query_PlayerId?.Invoke(), "Query_PlayerId no implemented");
        Add("CURRENT_ENEMY_ID", a => Query_EnemyId?.Invoke(), "Query_EnemyId no implemented");
        Add("CURRENT_LIFE", a => Query_CurrentLife?.Invoke(a.Int(0)), "Query_CurrentLife no implemented");
        Add("CURRENT_ARMOR", a => Query_CurrentArmor?.Invoke(a.Int(0)), "Query_CurrentArmor no implemented");
        Add(
            "CURRENT_RESISTANCE", a => Query_CurrentResistance?.Invoke(a.Int(0)),
            "Query_CurrentResistance no implemented");
        Add("MAX_LIFE", a => Query_MaxLife?.Invoke(a.Int(0)), "Query_MaxLife no implemented");
        Add("MAX_ARMOR", a => Query_MaxArmor?.Invoke(a.Int(0)), "Query_MaxArmor not implemented");
        Add("MAX_RESISTANCE", a => Query_MaxResistance?.Invoke(a.Int(0)), "Query_MaxResistance not implemented");
        Add(
            "HAS_CHARACTER_TAG", a => Query_HasCharacterTag?.Invoke(a.Int(0), a.Text(1)),
            "Query_CharacterHasTag not implemented");
        Add(
            "ELEMENTAL_AFFINITY_TYPE", a => Query_ElementalAffinityType?.Invoke(a.Int(0)),
            "Query_ElementalAffinityType no implemented");
        Add("GET_CHARACTER_LEVEL", a => Query_CharacterLevel?.Invoke(a.Int(0)), "Query_CharacterLevel no implemented");
        Add("GET_DUNGEON_LEVEL", a => Query_DungeonLevel?.Invoke(), "Query_DungeonLevel no implemented");
        Add(
            "GET_DUNGEON_ALTAR_STAT_MULTIPLIER", a => Query_DungeonAltarStatMultiplier?.Invoke(),
            "Query_DungeonAltarStatMultiplier no implemented");
        Add(
            "GET_ALTAR_WAR_BOOST_VALUE", a => Query_AltarWarBoostValue?.Invoke(),
            "Query_AltarWarBoostValue no implemented");
        Add(
            "HAS_STATUS_EFFECT", a => Query_HasStatusEffect?.Invoke(a.Int(0), a.Text(1)),
            "Query_HasStatusEffect no implemented");
        Add(
            "STATUS_EFFECT_MODIFIER", a => Query_StatusEffectModifier?.Invoke(a.Int(0), a.Text(1)),
            "Query_StatusEffectModifier no implemented");
        Add(
            "STATUS_EFFECT_BUFF_MODIFIER", a => Query_StatusEffectBuffModifier?.Invoke(a.Int(0)),
            "Query_StatusEffectBuffModifier no implemented");
        Add(
            "STATUS_EFFECT_DEBUFF_MODIFIER", a => Query_StatusEffectDebuffModifier?.Invoke(a.Int(0)),
            "Query_StatusEffectDebuffModifier no implemented");
        Add(
            "GET_STATUS_EFFECT_STACK_COUNT", a => Query_GetStatusEffectStackCount?.Invoke(a.Int(0), a.Text(1)),
            "Query_GetStatusEffectStackCount no implemented");
        Add(
            "COUNT_STATUS_EFFECTS", a => Query_CountStatusEffects?.Invoke(a.Int(0), a.Bool(1), a.Bool(2)),
            "Query_CountStatusEffects no implemented");
        Add(
            "GET_STATUS_EFFECT_TURNS_REMAINING", a => Query_GetStatusEffectTurnsRemaining?.Invoke(a.Int(0), a.Text(1)),
            "Query_GetStatusEffectTurnsRemaining no implemented");
        Add(
            "GET_CURRENT_BUFFS", a => Query_GetCurrentBuffs?.Invoke(a.Int(0), a.Bool(1), a.Bool(2)),
            "Query_GetCurrentBuffs not implemented");
        Add(
            "GET_CURRENT_DEBUFFS", a => Query_GetCurrentDebuffs?.Invoke(a.Int(0), a.Bool(1), a.Bool(2)),
            "Query_GetCurrentDebuffs not implemented");
        Add(
            "EXPECTED_DAMAGE",
            a => Query_ExpectedDamage?.Invoke(
                a.Int(0), a.Int(1), a.Int(2), (DamageType)a.Int(3), (ElementType)a.Int(4), a.Bool(5),
                (BattleActionDealDamage.SourceType)a.Int(6)),
            "Query_ExpectedDamage not implemented");
        Add("WITH_STRENGTH", a => Query_WithStrength?.Invoke(a.Int(0), a.Int(1)), "Query_WithStrength not implemented");
        Add(
            "ROLL_BASE_DAMAGE", a => Query_RollBaseDamage?.Invoke(a.Int(0), a.Int(1)),
            "Query_RollBaseDamage no implemented");
        Add(
            "SPELL_DAMAGE", a => Query_BaseSpellDamage?.Invoke(a.Int(0), a.Int(1), a.Object<SpellData>(2)),
            "Query_BaseSpellDamage no implemented");
        Add(
            "SPELL_HEAL", a => Query_BaseSpellHeal?.Invoke(a.Int(0), a.Object<SpellData>(1)),
            "Query_BaseSpellHeal no implemented");
        Add(
            "SPELL_HEAL_ARMOR", a => Query_BaseSpellHealArmor?.Invoke(a.Int(0), a.Object<SpellData>(1)),
            "Query_BaseSpellHealArmor no implemented");
        Add(
            "SPELL_HEAL_RESISTANCE", a => Query_BaseSpellHealResistance?.Invoke(a.Int(0), a.Object<SpellData>(1)),
            "Query_BaseSpellHealResistance no implemented");
        Add(
            "SPELL_POWER", a => Query_BaseSpellPower?.Invoke(a.Int(0), a.Object<SpellData>(1)),
            "Query_BaseSpellPower no implemented");
        Add(
            "ROLL_WEAPON_DAMAGE", a => Query_RollWeaponDamage?.Invoke(a.Int(0), a.Int(1)),
            "Query_RollWeaponDamage no implemented");
        Add(
            "ROLL_CRITICAL_WEAPON_DAMAGE", a => Query_RollWeaponDamageWithCrit?.Invoke(a.Int(0), a.Int(1)),
            "Query_RollWeaponDamageWithCrit no implemented");
        Add(
            "ROLL_IS_CRITICAL_HIT", a => Query_RollIsCriticalHit?.Invoke(a.Int(0)),
            "Query_RollIsCriticalHit no implemented");
        Add(
            "START_MANA_VALUE", a => Query_StartManaValue?.Invoke(a.Int(0), a.Int(1)),
            "Query_StartManaValue no implemented");
        Add("BLOCK_CHANCE", a => Query_BlockChance?.Invoke(a.Int(0)), "Query_BlockChance no implemented");
        Add("BLOCK_AMOUNT", a => Query_BlockAmount?.Invoke(a.Int(0)), "Query_BlockAmount no implemented");
        Add(
            "MASTERY_BONUS_MANA_MULTIPLIER", a => Query_MasteryBonusManaMultiplier?.Invoke(a.Int(0), a.Int(1)),
            "Query_MasteryBonusManaMultiplier no implemented");
        Add(
            "RESISTANCE_REDUCTION_MULTIPLIER", a => Query_ResistanceReductionMultiplier?.Invoke(a.Int(0), a.Int(1)),
            "Query_ResistanceReductionMultiplier no implemented");
        Add(
            "GET_SPELL_MANA_VALUES", a => Query_SpellManaValues?.Invoke(a.Int(0)),
            "Query_SpellManaValues not implemented");
        Add(
            "CAN_CAST_SPELL", a => Query_CanCastSpell?.Invoke(a.Int(0), a.Int(1), a.Int(2)),
            "Query_CanCastSpell not implemented");
        Add(
            "GET_SPELL_DATA_AT_INDEX",
            a => Query_GetSpellDataAtIndex is { } query ? query(a.Int(0), a.Int(1)).ToLuaObject() : default(LuaValue?),
            "Query_GetSpellDataAtIndex not implements");
        Add("GET_SPELL_COUNT", a => Query_GetSpellCount?.Invoke(a.Int(0)), "Query_GetSpellCount not implemented");
        Add(
            "GET_SPELL_COLORS_EQUIPPED", a => Query_SpellColorsEquipped?.Invoke(a.Int(0)),
            "Query_SpellColorsEquipped not implemented");
        Add(
            "GET_ITEM_COLORS_EQUIPPED", a => Query_ItemColorsEquipped?.Invoke(a.Int(0), a.Int(1)),
            "Query_ItemColorsEquipped not implemented");
        Add(
            "GET_ITEM_IS_ELEMENT", a => Query_ItemIsElement?.Invoke(a.Int(0), a.Int(1), a.Int(2)),
            "Query_ItemIsElement not implemented");
        Add(
            "GET_TOTAL_ARMOR_WITH_ELEMENT", a => Query_ArmorFromElement?.Invoke(a.Int(0), a.Int(1)),
            "Query_ArmorFromElement not implemented");
        Add(
            "GET_TOTAL_RESISTANCE_WITH_ELEMENT", a => Query_ResistanceFromElement?.Invoke(a.Int(0), a.Int(1)),
            "Query_ResistanceFromElement not implemented");
    }

    void AddStatQueries()
    {
        Add("STAT_POWER", a => Query_StatPower?.Invoke(a.Int(0)), "Query_StatPower no implemented");
        Add("STAT_START_POWER", a => Query_StatStartPower?.Invoke(a.Int(0)), "Query_StatStartPower no implemented");
        Add("STAT_VITALITY", a => Query_StatVitality?.Invoke(a.Int(0)), "Query_StatVitality no implemented");
        Add("STAT_MASTERY", a => Query_StatMastery?.Invoke(a.Int(0), a.Int(1)), "Query_StatMastery no implemented");
        Add("STAT_MASTERIES", a => Query_StatMasteries?.Invoke(a.Int(0)), "Query_StatMasteries no implemented");
        Add("STAT_ARMOR", a => Query_StatArmor?.Invoke(a.Int(0)), "Query_StatArmor no implemented");
        Add("STAT_RESISTANCE", a => Query_StatResistance?.Invoke(a.Int(0)), "Query_StatResistance no implemented");
        Add("STAT_DAMAGE", a => Query_StatDamage?.Invoke(a.Int(0)), "Query_StatDamage no implemented");
        Add("STAT_BLOCK", a => Query_StatBlock?.Invoke(a.Int(0)), "Query_StatBlock no implemented");
        Add(
            "STAT_CRITICAL_HIT_CHANCE", a => Query_StatCriticalHitChance?.Invoke(a.Int(0)),
            "Query_StatCriticalHitChance no implemented");
        Add(
            "STAT_CRITICAL_HIT_DAMAGE", a => Query_StatCriticalHitDamage?.Invoke(a.Int(0)),
            "Query_StatCriticalHitDamage no implemented");
        Add(
            "STAT_ELITE_DAMAGE_BONUS", a => Query_StatEliteDamageBonus?.Invoke(a.Int(0)),
            "Query_StatEliteDamageBonus no implemented");
        Add(
            "STAT_ELEMENTAL_DAMAGE_BONUS", a => Query_StatElementalDamageBonus?.Invoke(a.Int(0), a.Int(1)),
            "Query_StatElementalDamageBonus no implemented");
        Add(
            "STAT_START_MANA", a => Query_StatStartMana?.Invoke(a.Int(0), a.Int(1)),
            "Query_StatStartMana no implemented");
        Add("STAT_DAMAGE_BOOST", a => Query_StatDamageBoost?.Invoke(a.Int(0)), "Query_StatDamageBoost no implemented");
        Add(
            "STAT_BLOCK_CHANCE_BONUS", a => Query_StatBlockChanceBonus?.Invoke(a.Int(0)),
            "Query_StatBlockChanceBonus no implemented");
        Add(
            "STAT_BLOCK_AMOUNT_BONUS", a => Query_StatBlockAmountBonus?.Invoke(a.Int(0)),
            "Query_StatBlockAmountBonus no implemented");
        Add(
            "STAT_ELITE_DAMAGE_PROTECTION", a => Query_StatEliteDamageProtection?.Invoke(a.Int(0)),
            "Query_StatEliteDamageProtection no implemented");
        Add(
            "STAT_ELEMENTAL_DAMAGE_PROTECTION", a => Query_StatElementalDamageProtection?.Invoke(a.Int(0), a.Int(1)),
            "Query_StatElementalDamageProtection no implemented");
        Add(
            "STAT_MELEE_DAMAGE_PROTECTION", a => Query_StatMeleeDamageProtection?.Invoke(a.Int(0)),
            "Query_StatMeleeDamageProtection no implemented");
        Add(
            "STAT_MISSILE_DAMAGE_PROTECTION", a => Query_StatMissileDamageProtection?.Invoke(a.Int(0)),
            "Query_StatMissileDamageProtection no implemented");
        Add("STAT_MAX_LIFE", a => Query_StatMaxLife?.Invoke(a.Int(0)), "Query_StatMaxLife no implemented");
        Add("STAT_SPEED", a => Query_StatSpeed?.Invoke(a.Int(0)), "Query_StatSpeed no implemented");
        Add("STAT_LIFE_BONUS", a => Query_StatLifeBonus?.Invoke(a.Int(0)), "Query_StatLifeBonus no implemented");
        Add(
            "STAT_EXPERIENCE_BONUS", a => Query_StatExperienceBonus?.Invoke(a.Int(0)),
            "Query_StatExperienceBonus no implemented");
        Add("STAT_COIN_BONUS", a => Query_StatCoinBonus?.Invoke(a.Int(0)), "Query_StatCoinBonus no implemented");
        Add(
            "STAT_HEALING_BOOST", a => Query_StatHealingBoost?.Invoke(a.Int(0)),
            "Query_StatHealingBoost no implemented");
    }
}
