using System.Runtime.CompilerServices;

namespace Ostrevan;

public partial class BattleGame
{
    protected LuaValue Query_StartManaValue(int characterId, int element)
    {
        var startingMana = StatsOf(characterId).StartingMana;
        RequireColor(element, startingMana.Length);
        return startingMana[element];
    }

    protected LuaValue Query_BlockChance(int characterId) => StatsOf(characterId).BlockChance;

    protected LuaValue Query_BlockAmount(int characterId) => StatsOf(characterId).BlockAmount;

    protected LuaValue Query_MasteryBonusManaMultiplier(int characterId, int element)
    {
        RequireColor(element, (int)ElementType.Count);
        return StatsOf(characterId).GetMasteryBonusManaMultiplier(element);
    }

    protected LuaValue Query_ResistanceReductionMultiplier(int characterId, int element)
    {
        RequireColor(element, (int)ElementType.Count);
        return StatsOf(characterId).GetResistanceReduction((ElementType)element);
    }

    protected LuaValue Query_StatPower(int characterId) => StatsOf(characterId).Power;

    /// <summary>The power before the battle.</summary>
    protected LuaValue Query_StatStartPower(int characterId) => ProgressOf(characterId).CurrentStats!.Power;

    protected LuaValue Query_StatVitality(int characterId) => StatsOf(characterId).Vitality;

    protected LuaValue Query_StatMastery(int characterId, int masteryType) =>
        EntryOf(StatsOf(characterId).Masteries, masteryType);

    protected LuaValue Query_StatMasteries(int characterId) => StatsOf(characterId).Masteries.ToLuaTable();

    protected LuaValue Query_StatDamage(int characterId) => StatsOf(characterId).Damage;

    protected LuaValue Query_StatArmor(int characterId) => StatsOf(characterId).Armor;

    protected LuaValue Query_StatResistance(int characterId) => StatsOf(characterId).Resistance;

    protected LuaValue Query_StatBlock(int characterId) => StatsOf(characterId).Block;

    protected LuaValue Query_StatCriticalHitChance(int characterId) => StatsOf(characterId).CriticalHitChance;

    protected LuaValue Query_StatCriticalHitDamage(int characterId) => StatsOf(characterId).CriticalHitDamage;

    protected LuaValue Query_StatEliteDamageBonus(int characterId) => StatsOf(characterId).EliteDamageBonus;

    protected LuaValue Query_StatElementalDamageBonus(int characterId, int element) =>
        EntryOf(StatsOf(characterId).ElementalDamageBonus, element);

    /// <summary>Without the cap.</summary>
    protected LuaValue Query_StatStartMana(int characterId, int manaSourceIndex) =>
        EntryOf(StatsOf(characterId).StartMana, manaSourceIndex);

    protected LuaValue Query_StatElementalDamageProtection(int characterId, int element) =>
        Math.Min(
            Variables.CharacterStats.ElementalProtectionCap,
            StatsOf(characterId).ElementalDamageProtection![element]);

    protected LuaValue Query_StatDamageBoost(int characterId) => StatsOf(characterId).DamageBoost;

    protected LuaValue Query_StatBlockChanceBonus(int characterId) => StatsOf(characterId).BlockChanceBonus;

    protected LuaValue Query_StatBlockAmountBonus(int characterId) => StatsOf(characterId).BlockAmountBonus;

    protected LuaValue Query_StatEliteDamageProtection(int characterId) =>
        StatsOf(characterId).EliteDamageProtectionAmount;

    protected LuaValue Query_StatMeleeDamageProtection(int characterId) =>
        StatsOf(characterId).MeleeDamageProtectionAmount;

    protected LuaValue Query_StatMissileDamageProtection(int characterId) =>
        StatsOf(characterId).MissileDamageProtectionAmount;

    protected LuaValue Query_StatMaxLife(int characterId) => StatsOf(characterId).GetMaxLife(true);

    protected LuaValue Query_StatSpeed(int characterId) => StatsOf(characterId).Speed;

    protected LuaValue Query_StatLifeBonus(int characterId) => StatsOf(characterId).LifeBonus;

    protected LuaValue Query_StatExperienceBonus(int characterId) => StatsOf(characterId).ExperienceBonus;

    protected LuaValue Query_StatCoinBonus(int characterId) => StatsOf(characterId).CoinBonus;

    protected LuaValue Query_StatHealingBoost(int characterId) => StatsOf(characterId).HealingBoost;

    protected LuaValue Query_StatHonorBonus(int characterId) => StatsOf(characterId).HonorBonus;

    static void RequireColor(int color, int count, [CallerMemberName] string query = "")
    {
        if (!color.IsInRange(count)) throw new ArgumentException($"[BattleGame.{query}] invalid mana color {color}");
    }

    static T EntryOf<T>(T[]? entries, int index, [CallerMemberName] string query = "") =>
        index >= 0 && index < entries?.Length
            ? entries[index]
            : throw new ArgumentException($"[BattleGameLua.{query}] Invalid elementIndex: {index}");
}
