/*
 * Keeps the upper limits of hero stats and the weights with which stats and gear sets enter the
 * power level. The cap properties read StatCaps anew each time, so they follow a replaced or
 * edited table, but they throw when their entry is missing. IsCappedAttribute asks the same table
 * by attribute name and reports a missing entry as uncapped instead.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    public class CharacterStatVariables
    {
        public float MaxLifeVitalityMultiplier { get; private set; } = 10;
        public float ElementalProtectionCap => StatCaps["ElementalDamageProtection"];
        /// <summary>
        /// Goes by the BlockChanceBonus entry. Changing BlockChance alone leaves this cap as it is;
        /// BlockAmountCap likewise follows BlockAmountBonus.
        /// </summary>
        public float BlockChanceCap => StatCaps["BlockChanceBonus"];
        public float BlockAmountCap => StatCaps["BlockAmountBonus"];
        public float MeleeProtectionCap => StatCaps["MeleeDamageProtection"];
        public float MissileProtectionCap => StatCaps["MissileDamageProtection"];
        public float EliteDamageProtectionCap => StatCaps["EliteDamageProtection"];
        /// <summary>
        /// Infinity has no int counterpart, so an unlimited speed is reported as int.MinValue. Code
        /// that uses the cap has to test for that value before taking it as an upper limit. A
        /// finite cap loses its fraction.
        /// </summary>
        public int SpeedCap => float.IsInfinity(StatCaps["Speed"]) ? int.MinValue : (int)StatCaps["Speed"];
        public float StartManaCap => StatCaps["StartMana"];

        /// <summary>
        /// Keys carry no element number, because IsCappedAttribute cuts it off before the lookup.
        /// One entry thus covers the stat for each element.
        /// </summary>
        public Dictionary<string, float> StatCaps { get; private set; } = new()
        {
            ["StartMana"] = 80,
            ["Speed"] = 600,
            ["BlockChance"] = 80,
            ["BlockChanceBonus"] = 80,
            ["BlockAmount"] = 80,
            ["BlockAmountBonus"] = 80,
            ["MeleeDamageProtection"] = 80,
            ["MissileDamageProtection"] = 80,
            ["EliteDamageProtection"] = 80,
            ["ElementalDamageProtection"] = 80,
        };

        /// <summary>What each stat counts for in the power level.</summary>
        public Dictionary<string, float> PowerLevelStatWeights { get; private set; } = new()
        {
            ["Power"] = 2,
            ["Vitality"] = 10,
            ["Masteries"] = 0.75f,
            ["Armor"] = 0.5f,
            ["Resistance"] = 0.5f,
            ["Damage"] = 1,
            ["Block"] = 0,
            ["BlockChanceBonus"] = 0,
            ["BlockAmountBonus"] = 0,
            ["CriticalHitChance"] = 0,
            ["CriticalHitDamage"] = 0,
            ["EliteDamageBonus"] = 0.5f,
            ["ElementalDamageBonus"] = 0.2f,
            ["StartMana"] = 0,
            ["DamageBoost"] = 0,
            ["EliteDamageProtection"] = 0,
            ["ElementalDamageProtection"] = 0.05f,
            ["MeleeDamageProtection"] = 0,
            ["MissileDamageProtection"] = 0,
            ["Speed"] = 1,
            ["LifeBonus"] = 0.1f,
            ["ExperienceBonus"] = 0,
            ["CoinBonus"] = 0,
            ["HealingBoost"] = 0,
            ["HonorBonus"] = 0,
            ["StartingMana"] = 0.5f,
            ["BlockChance"] = 0,
            ["BlockAmount"] = 0,
            ["EliteDamageProtectionAmount"] = 0.5f,
            ["MeleeDamageProtectionAmount"] = 0.5f,
            ["MissileDamageProtectionAmount"] = 0.5f,
            ["BonusHealingMultiplier"] = 0.4f,
            ["SpeedValue"] = 0,
        };

        /// <summary>
        /// Sets to 0 two stats that PowerLevelStatWeights counts at 0.5 each.
        /// </summary>
        public Dictionary<string, float> PowerLevelStatWeightsOverrideVersus { get; private set; } =
            new() { ["EliteDamageBonus"] = 0, ["EliteDamageProtectionAmount"] = 0 };

        // Both by the number of pieces.
        public float[] GearSetWeightingPerCount { get; private set; } = [50, 50, 50, 50, 50, 50];
        public float[] GearSetWeightingPerRarity { get; private set; } = [100, 120, 140, 160, 180, 200];

        /// <summary>By the set's name followed by the number of pieces; 1 for a set without entry.</summary>
        public Dictionary<string, float> GearSetPowerLevelWeighted { get; private set; } =
            new() { ["SpellSet2"] = 0, ["SpellSet3"] = 0, ["SpellSet4"] = 0 };

        /// <summary>
        /// Lists the exceptions, so a name that is not here, even an unknown one, counts as a
        /// percentage. A new attribute with plain numbers must be added. Names are compared whole:
        /// Masteries_03 is a plain number, while Masteries without a suffix is not recognised as
        /// one.
        /// </summary>
        public bool IsPercentAttribute(string attribute) =>
            attribute is not ("Power" or "Vitality" or "Speed" or "Armor" or "Resistance" or "Masteries_00"
                or "Masteries_01" or "Masteries_02" or "Masteries_03" or "Masteries_04");

        /// <summary>
        /// Only the part before the first underscore is looked up: ElementalDamageProtection_03
        /// finds the cap of 80, and Speed, having no underscore, is used whole. Power has no entry,
        /// so the result is false and cap is 0, which must not be read as a limit.
        /// </summary>
        public bool IsCappedAttribute(string attribute, out float cap) =>
            StatCaps.TryGetValue(attribute.Split('_')[0], out cap);
    }
}
