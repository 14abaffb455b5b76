namespace Ostrevan;

// What the scripts of a battle want to know. Only the rolls draw numbers.
public partial class BattleGame
{
    /// <summary>Then scripts draw nothing: whoever asks may be one side alone.</summary>
    bool isForeseeing;

    protected override float Query_RandomValue() => isForeseeing ? 1 : base.Query_RandomValue();

    protected LuaValue Query_ExpectedDamage(
        int characterId, int targetCharacterId, int damageAmount, DamageType damageTypes, ElementType element,
        bool criticalHitTriggered, BattleActionDealDamage.SourceType damageSourceType)
    {
        var attacker = Require(characterId);
        var target = RequireTarget(targetCharacterId);
        var hit = attacker.CalculateDamageData(
            target, damageAmount, damageTypes, element, criticalHitTriggered, damageSourceType);
        return Foresee(hit, attacker, target);
    }

    /// <summary>What the damage that a spell's text names would take from the player now. Nobody knows before both are ready to fight.
    /// </summary>
    public int? ForeseeSpellDamage(SpellDataProgress spell, PuzzleCharacter caster)
    {
        if (!Array.TrueForAll([caster, PlayerCharacter], fighter => fighter.CharacterProgress?.KnowsHooks == true)) return null;
        var data = spell.SpellData!;
        var types = data.DamageType | (caster.IsElite ? DamageType.Elite : DamageType.None);
        var hit = caster.CalculateDamageData(
            PlayerCharacter, caster.Stats.GetDamageBySpell(spell), types, data.Element, isCriticalHit: false,
            BattleActionDealDamage.SourceType.Spell);
        return Foresee(hit, caster, PlayerCharacter);
    }

    /// <summary>What such a hit would take now, if it is not blocked.</summary>
    int Foresee(PuzzleBattleDamageData hit, PuzzleCharacter attacker, PuzzleCharacter target)
    {
        isForeseeing = true;
        try
        {
            return target.ForeseeDamage(hit, attacker, this);
        }
        finally
        {
            isForeseeing = false;
        }
    }

    protected LuaValue Query_IsAPMode() => TurnBasedPuzzleBoard != null;

    protected LuaValue Query_ActionPointsRemaining(int characterId) => PuzzleBoard.MoveCounters[characterId];

    protected LuaValue Query_GetBaseAP(int characterId) =>
        PuzzleBoard.GetBaseCharacterActionPoints(StatsOf(characterId).Speed);

    protected LuaValue Query_ActiveCharacterId() => ActiveCharacter.CharacterId;

    protected LuaValue Query_ActiveOpponentCharacterId() => ActiveOpponentCharacter.CharacterId;

    protected LuaValue Query_CurrrentOpponentId(int characterId) =>
        characterId == PlayerCharacter.CharacterId ? EnemyCharacter.CharacterId : PlayerCharacter.CharacterId;

    protected LuaValue Query_PlayerId() => PlayerCharacter.CharacterId;

    protected LuaValue Query_EnemyId() => EnemyCharacter.CharacterId;

    protected LuaValue Query_CurrentLife(int characterId) => Require(characterId).LifePoints.Current;

    protected LuaValue Query_CurrentArmor(int characterId) => Require(characterId).Armor.Current;

    protected LuaValue Query_CurrentResistance(int characterId) => Require(characterId).Resistance.Current;

    protected LuaValue Query_MaxLife(int characterId) => Require(characterId).LifePoints.TotalMax;

    protected LuaValue Query_MaxArmor(int characterId) => Require(characterId).Armor.TotalMax;

    protected LuaValue Query_MaxResistance(int characterId) => Require(characterId).Resistance.TotalMax;

    protected LuaValue Query_HasStatusEffect(int characterId, string statusEffectId) =>
        Require(characterId).HasStatusEffect(statusEffectId);

    // The values of spells are those of the spell that is being cast.

    protected LuaValue Query_BaseSpellDamage(int characterId, int targetCharacterId, SpellData? spellData)
    {
        var character = Require(characterId);
        return character.GetSpellDamage(character.CastingSpellIndex);
    }

    protected LuaValue Query_BaseSpellHeal(int characterId, SpellData? spellData)
    {
        var character = Require(characterId);
        return character.GetSpellHealValue(character.CastingSpellIndex);
    }

    protected LuaValue Query_BaseSpellHealArmor(int characterId, SpellData? spellData)
    {
        var character = Require(characterId);
        return character.GetSpellHealArmorValue(character.CastingSpellIndex);
    }

    protected LuaValue Query_BaseSpellHealResistance(int characterId, SpellData? spellData)
    {
        var character = Require(characterId);
        return character.GetSpellHealResistanceValue(character.CastingSpellIndex);
    }

    protected LuaValue Query_BaseSpellPower(int characterId, SpellData? spellData)
    {
        var character = Require(characterId);
        return character.GetSpellPowerValue(character.CastingSpellIndex);
    }

    /// <summary>What comes of an amount when this caster does it.</summary>
    protected LuaValue Query_WithStrength(int characterId, int amount)
    {
        var character = Require(characterId);
        return character.StrengthenSpell(character.CastingSpellIndex, amount);
    }

    protected LuaValue Query_RollBaseDamage(int characterId, int targetCharacterId) =>
        StatsOf(characterId).RollBaseDamage(GameRNGoddess, Require(targetCharacterId).IsElite);

    protected LuaValue Query_RollWeaponDamage(int characterId, int targetCharacterId) =>
        StatsOf(characterId).RollWeaponDamage(
            GameRNGoddess, Require(targetCharacterId).IsElite, rollCrit: false, out _);

    protected LuaValue Query_RollWeaponDamageWithCrit(int characterId, int targetCharacterId) =>
        StatsOf(characterId).RollCriticalWeaponDamage(GameRNGoddess, Require(targetCharacterId).IsElite);

    protected LuaValue Query_RollIsCriticalHit(int characterId) =>
        StatsOf(characterId).CriticalHitChance > GameRNGoddess.Range(0, 100);

    protected LuaValue Query_GetStatusEffectStackCount(int characterId, string statusEffectId) =>
        Require(characterId).GetStatusEffectStackCount(statusEffectId);

    /// <param name="debuffOnly">Otherwise buffs count too.</param>
    protected LuaValue Query_CountStatusEffects(int characterId, bool debuffOnly, bool cleanseableOnly)
    {
        var character = Require(characterId);
        var count = character.GetStatusEffectsList(debuffs: true, cleanseableOnly, visibleOnly: false).Count;
        if (!debuffOnly)
            count += character.GetStatusEffectsList(debuffs: false, cleanseableOnly, visibleOnly: false).Count;
        return count;
    }

    protected LuaValue Query_GetStatusEffectTurnsRemaining(int characterId, string statusEffectId) =>
        Require(characterId).GetStatusEffectTurnsRemaining(statusEffectId);

    protected LuaValue Query_GetCurrentBuffs(int characterId, bool cleansableOnly, bool visibleOnly) =>
        GetCurrentStatusEffects(characterId, debuffs: false, cleansableOnly, visibleOnly);

    protected LuaValue Query_GetCurrentDebuffs(int characterId, bool cleansableOnly, bool visibleOnly) =>
        GetCurrentStatusEffects(characterId, debuffs: true, cleansableOnly, visibleOnly);

    protected LuaValue Query_HasCharacterTag(int characterId, string typeTag) =>
        ProgressOf(characterId).TypeTags?.Contains(typeTag) == true;

    protected LuaValue Query_ElementalAffinityType(int characterId) => (int)ProgressOf(characterId).ElementAffinity;

    protected LuaValue Query_StatusEffectModifier(int characterId, string statusEffect) =>
        Require(characterId).StatusEffectModifiers.GetValueOrDefault(statusEffect, 1);

    protected LuaValue Query_StatusEffectBuffModifier(int characterId) =>
        Require(characterId).StatusEffectBuffModifier;

    protected LuaValue Query_StatusEffectDebuffModifier(int characterId) =>
        Require(characterId).StatusEffectDebuffModifier;

    protected LuaValue Query_CharacterLevel(int characterId) => ProgressOf(characterId).Level;

    protected LuaValue Query_DungeonLevel() => BattleInstance.GetBattleLevel();

    protected LuaValue Query_DungeonAltarStatMultiplier() =>
        GameVariables.GetDungeonStatMultiplier(BattleInstance.GetBattleLevel());

    protected LuaValue Query_AltarWarBoostValue() =>
        GameVariables.GetDungeonAltarBoostAmount(DungeonAltarType.War, BattleInstance.GetBattleLevel());

    protected LuaValue Query_GetSpellCount(int characterId) => ProgressOf(characterId).Spells?.Length ?? 0;

    protected LuaValue Query_SpellManaValues(int characterId) =>
        Array.ConvertAll(Require(characterId).SpellManaPools, pool => pool.Value).ToLuaTable();

    /// <summary>Whether it finds something to act on. Mana doesn't count.</summary>
    /// <param name="spellIndex">From 1.</param>
    protected LuaValue Query_CanCastSpell(int characterId, int spellIndex, int targetCharacterId) =>
        ProgressOf(characterId).GetSpell(spellIndex - 1)
            ?.InvokeIsSpellCastLegal(characterId, targetCharacterId, targetBoardIds: default) == true;

    /// <summary>A copy: what a script does to it must not reach the spell of all other battles.</summary>
    /// <param name="index">From 0.</param>
    protected SpellData? Query_GetSpellDataAtIndex(int characterId, int index)
    {
        var spells = ProgressOf(characterId).Spells;
        var spell = index >= 0 && index < spells?.Length ? spells[index]?.SpellData : null;
        return spell == null ? null : HelperExtensions.Clone(spell);
    }

    protected LuaValue Query_SpellColorsEquipped(int characterId) =>
        Array.ConvertAll(
            ProgressOf(characterId).Spells ?? [],
            spell => (int)(spell?.SpellData?.ManaSource ?? ManaSourceType.None)).ToLuaTable();

    /// <param name="groupType">-1 for items of every kind.</param>
    protected LuaValue Query_ItemColorsEquipped(int characterId, int groupType)
    {
        var elements = new List<int>();
        foreach (var item in ProgressOf(characterId).Items ?? [])
            if (item != null && (groupType == -1 || (int)item.BaseItemData!.Type.AsGearGroupType() == groupType))
                elements.Add(item.ItemElement);
        return elements.ToLuaTable();
    }

    protected LuaValue Query_ItemIsElement(int characterId, int equipSlot, int element) =>
        ProgressOf(characterId).GetItem(equipSlot) is { ItemElement: not (int)ElementType.None } item
        && item.ItemElement == element;

    protected LuaValue Query_ArmorFromElement(int characterId, int element) =>
        SumOfItems(characterId, element, stats => stats.Armor);

    protected LuaValue Query_ResistanceFromElement(int characterId, int element) =>
        SumOfItems(characterId, element, stats => stats.Resistance);

    protected LuaValue GetCurrentStatusEffects(
        int characterId, bool debuffs, bool cleansableOnly, bool visibleOnly)
    {
        var table = new LuaTable();
        foreach (var id in Require(characterId).GetStatusEffectsList(debuffs, cleansableOnly, visibleOnly))
            table[table.ArrayLength + 1] = id;
        return table;
    }

    int SumOfItems(int characterId, int element, Func<CharacterStats, int> valueOf)
    {
        var sum = 0;
        foreach (var item in ProgressOf(characterId).Items ?? [])
            if (item != null && item.ItemElement == element) sum += valueOf(item.ItemStats!);
        return sum;
    }

    CharacterStats StatsOf(int characterId) => Require(characterId).Stats;

    CharacterDataProgress ProgressOf(int characterId) => Require(characterId).CharacterProgress!;
}
