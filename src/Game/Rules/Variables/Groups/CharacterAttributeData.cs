/*
 * Works out how many attribute points an item level is worth and what those points do.
 * GetAttributeValueForLevel gives the points, and ToEffectValue multiplies them by the unit value
 * for the attribute and rarity. The first entry of each unit array is 0, so points at rarity index
 * 0 have no effect.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>What the attribute points of items are worth.</summary>
    public class CharacterAttributeData
    {
        /// <summary>The stat that one point gives, by attribute and rarity.</summary>
        public Dictionary<string, float[]> AttributeUnitValues { get; private set; } = new()
        {
            ["CriticalHitChance"] = [0, 1, 1, 1, 1, 1],
            ["CriticalHitDamage"] = [0, 10, 10, 10, 10, 10],
            ["DamageBoost"] = [0, 2, 2, 2, 2, 2],
            ["Power"] = [0, 5, 10, 15, 20, 25],
            ["EliteDamageBonus"] = [0, 1, 1, 1, 1, 1],
            ["StartMana_00"] = [0, 1, 1, 1, 1, 1],
            ["StartMana_01"] = [0, 1, 1, 1, 1, 1],
            ["StartMana_02"] = [0, 1, 1, 1, 1, 1],
            ["StartMana_03"] = [0, 1, 1, 1, 1, 1],
            ["StartMana_04"] = [0, 1, 1, 1, 1, 1],
            ["Masteries_00"] = [0, 4, 8, 12, 16, 20],
            ["Masteries_01"] = [0, 4, 8, 12, 16, 20],
            ["Masteries_02"] = [0, 4, 8, 12, 16, 20],
            ["Masteries_03"] = [0, 4, 8, 12, 16, 20],
            ["Masteries_04"] = [0, 4, 8, 12, 16, 20],
            ["ElementalDamageBonus_00"] = [0, 1, 1, 1, 1, 1],
            ["ElementalDamageBonus_01"] = [0, 1, 1, 1, 1, 1],
            ["ElementalDamageBonus_02"] = [0, 1, 1, 1, 1, 1],
            ["ElementalDamageBonus_03"] = [0, 1, 1, 1, 1, 1],
            ["ElementalDamageBonus_04"] = [0, 1, 1, 1, 1, 1],
            ["BlockChanceBonus"] = [0, 1, 1, 1, 1, 1],
            ["BlockAmountBonus"] = [0, 1, 1, 1, 1, 1],
            ["EliteDamageProtection"] = [0, 1, 1, 1, 1, 1],
            ["ElementalDamageProtection_00"] = [0, 1, 1, 1, 1, 1],
            ["ElementalDamageProtection_01"] = [0, 1, 1, 1, 1, 1],
            ["ElementalDamageProtection_02"] = [0, 1, 1, 1, 1, 1],
            ["ElementalDamageProtection_03"] = [0, 1, 1, 1, 1, 1],
            ["ElementalDamageProtection_04"] = [0, 1, 1, 1, 1, 1],
            ["MissileDamageProtection"] = [0, 1, 1, 1, 1, 1],
            ["MeleeDamageProtection"] = [0, 1, 1, 1, 1, 1],
            ["LifeBonus"] = [0, 2, 2, 2, 2, 2],
            ["Vitality"] = [0, 5, 10, 15, 20, 25],
            ["ExperienceBonus"] = [0, 1, 1, 1, 1, 1],
            ["CoinBonus"] = [0, 1, 1, 1, 1, 1],
            ["HealingBoost"] = [0, 2, 2, 2, 2, 2],
            ["Speed"] = [0, 3, 3, 3, 3, 3],
        };

        /// <summary>The item level at which points start to grow faster.</summary>
        public int AttributeFormulaLevelChange { get; private set; } = 25;

        /// <summary>
        /// Three points of Power at rarity index 2 give 3 * 10 = 30. An attribute without unit
        /// values throws, so a new attribute must be entered in the table before items can use it.
        /// </summary>
        public float ToEffectValue(string attribute, int value, int rarityIndex) =>
            AttributeUnitValues.TryGetValue(attribute, out var unitValues)
                ? ToEffectValue(unitValues.SafeGet(rarityIndex), value)
                : throw new KeyNotFoundException(
                    $"Attribute \"{attribute}\" is not in our AttributeUnitValues dictionary!");

        /// <summary>
        /// MathF.Round takes halves to the even neighbour: 5 points of 0.5 make 2.5 and end as 2.
        /// The default unit values are whole, so rounding shows only with fractional ones.
        /// </summary>
        public float ToEffectValue(float unitValue, int attributeValue) => MathF.Round(attributeValue * unitValue);

        public int GetAttributeValueForLevel(int level)
        {
            // A point comes every ten levels at first (2 at level 15, 3 at level 25) and every
            // five from then on (4 at level 30). Both formulas give 3 at level 25, which keeps the
            // change smooth. Moving the change level alone makes a jump: at 35, level 34 would
            // give 3 points and level 35 would give 5.
            var value = level < AttributeFormulaLevelChange ? (level + 5) / 10f : (level - 10) / 5f;
            // Level 1 works out at 0.6, which the floor turns into 0; the lower limit keeps it at
            // one point.
            return Math.Max(1, (int)MathF.Floor(value));
        }
    }
}
