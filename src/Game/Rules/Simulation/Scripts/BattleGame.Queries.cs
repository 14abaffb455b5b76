namespace Ostrevan;

// What the scripts of a battle want to know. Rolls draw from the game's generator.
public partial class BattleGame
{
    protected LuaValue Query_IsAPMode() =>
        throw new NotImplementedException();

    protected LuaValue Query_ActionPointsRemaining(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetBaseAP(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_ActiveCharacterId() =>
        throw new NotImplementedException();

    protected LuaValue Query_ActiveOpponentCharacterId() =>
        throw new NotImplementedException();

    protected LuaValue Query_CurrrentOpponentId(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_PlayerId() =>
        throw new NotImplementedException();

    protected LuaValue Query_EnemyId() =>
        throw new NotImplementedException();

    protected LuaValue Query_CurrentLife(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_CurrentArmor(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_CurrentResistance(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_MaxLife(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_MaxArmor(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_MaxResistance(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_HasStatusEffect(int characterId, string statusEffectId) =>
        throw new NotImplementedException();

    protected LuaValue Query_BaseSpellDamage(int characterId, int targetCharacterId, SpellData? spellData) =>
        throw new NotImplementedException();

    protected LuaValue Query_BaseSpellHeal(int characterId, SpellData? spellData) =>
        throw new NotImplementedException();

    protected LuaValue Query_BaseSpellHealArmor(int characterId, SpellData? spellData) =>
        throw new NotImplementedException();

    protected LuaValue Query_BaseSpellHealResistance(int characterId, SpellData? spellData) =>
        throw new NotImplementedException();

    protected LuaValue Query_BaseSpellPower(int characterId, SpellData? spellData) =>
        throw new NotImplementedException();

    protected LuaValue Query_RollBaseDamage(int characterId, int targetCharacterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_RollWeaponDamage(int characterId, int targetCharacterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_RollWeaponDamageWithCrit(int characterId, int targetCharacterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_RollIsCriticalHit(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StartManaValue(int characterId, int element) =>
        throw new NotImplementedException();

    protected LuaValue Query_BlockChance(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_BlockAmount(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_MasteryBonusManaMultiplier(int characterId, int element) =>
        throw new NotImplementedException();

    protected LuaValue Query_ResistanceReductionMultiplier(int characterId, int element) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetStatusEffectStackCount(int characterId, string statusEffectId) =>
        throw new NotImplementedException();

    protected LuaValue Query_CountStatusEffects(int characterId, bool debuffOnly, bool cleanseableOnly) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetStatusEffectTurnsRemaining(int characterId, string statusEffectId) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetCurrentBuffs(int characterId, bool cleansableOnly, bool visibleOnly) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetCurrentDebuffs(int characterId, bool cleansableOnly, bool visibleOnly) =>
        throw new NotImplementedException();

    protected LuaValue Query_HasCharacterTag(int characterId, string typeTag) =>
        throw new NotImplementedException();

    protected LuaValue Query_ElementalAffinityType(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatusEffectModifier(int characterId, string statusEffect) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatusEffectBuffModifier(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatusEffectDebuffModifier(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_CharacterLevel(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_DungeonLevel() =>
        throw new NotImplementedException();

    protected LuaValue Query_DungeonAltarStatMultiplier() =>
        throw new NotImplementedException();

    protected LuaValue Query_AltarWarBoostValue() =>
        throw new NotImplementedException();

    protected LuaValue Query_GetSpellCount(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_SpellManaValues(int characterId) =>
        throw new NotImplementedException();

    protected SpellData? Query_GetSpellDataAtIndex(int characterId, int index) =>
        throw new NotImplementedException();

    protected LuaValue Query_SpellColorsEquipped(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_ItemColorsEquipped(int characterId, int groupType) =>
        throw new NotImplementedException();

    protected LuaValue Query_ItemIsElement(int characterId, int equipSlot, int element) =>
        throw new NotImplementedException();

    protected LuaValue Query_ArmorFromElement(int characterId, int element) =>
        throw new NotImplementedException();

    protected LuaValue Query_ResistanceFromElement(int characterId, int element) =>
        throw new NotImplementedException();

    protected LuaValue GetCurrentStatusEffects(
        int characterId, bool debuffs, bool cleansableOnly, bool visibleOnly) =>
        throw new NotImplementedException();
}
