/*
 * Pins down how CharacterStats turns raw stats into the numbers used in battle: limits, spell and
 * weapon damage, protections, and attributes added from equipment. Most tests set a few stats and
 * compare results worked out by hand. Where chance plays a part, two generators with the same seed
 * are compared afterwards, which shows how many numbers a call has drawn. Some values are kept
 * after their first reading, so stats must be complete before they are read.
 */
namespace Ostrevan.Game.Tests.Data;

public class StatValueTests
{
    /// <summary>
    /// Two calls give generators with the same sequence, so a test can use one as a yardstick for
    /// the other.
    /// </summary>
    static RNGoddess Seeded()
    {
        var rng = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, false);
        rng.seed(12345);
        return rng;
    }

    [Fact]
    public void LifeSpeedAndManaFollowTheirLimits()
    {
        var stats = new CharacterStats { Vitality = 25, LifeBonus = 10, Speed = 130, StartMana = [50, 90] };

        // Each point of Vitality gives 10 life, and LifeBonus is a percentage that counts only
        // when asked for: 250 * 1.1 = 275.
        Assert.Equal((250, 275), (stats.GetMaxLife(false), stats.GetMaxLife(true)));
        Assert.Equal(1.3f, stats.SpeedValue);
        // Speed is a percentage, but 700 stops at a factor of 6 instead of 7.
        Assert.Equal(6, new CharacterStats { Speed = 700 }.SpeedValue);
        // Start mana is a share that stops at 0.8, so 90 does not give 0.9. The result has seven
        // entries even when fewer or none are set.
        Assert.Equal([0.5f, 0.8f, 0, 0, 0, 0, 0], stats.StartingMana);
        Assert.Equal(new float[7], new CharacterStats().StartingMana);
    }

    [Fact]
    public void ReadingAValueFreezesIt()
    {
        var stats = new CharacterStats { Block = 55, BlockChanceBonus = 10, HealingBoost = 50 };
        // A tenth of Block counts towards both values: 55 gives an amount of 5.5, and with the
        // bonus of 10 a chance of 15.5. This reading also stores the results, which the second
        // half of the test relies on.
        Assert.Equal((15.5f, 5.5f, 1.5f), (stats.BlockChance, stats.BlockAmount, stats.BonusHealingMultiplier));

        stats.Block = 0;
        stats.HealingBoost = 0;
        Assert.Equal((15.5f, 5.5f, 1.5f), (stats.BlockChance, stats.BlockAmount, stats.BonusHealingMultiplier));
        // The limit of 80 needs a new object, because the first one would still answer 15.5.
        Assert.Equal(80, new CharacterStats { BlockChanceBonus = 95 }.BlockChance);
    }

    [Fact]
    public void ReductionsComeFromArmorAndResistance()
    {
        var stats = new CharacterStats { Armor = 100, Masteries = [1000], ElementalDamageProtection = [90, 20] };

        Assert.Equal(0.5f, stats.GetArmorReduction(2));
        Assert.Equal(0, new CharacterStats().GetArmorReduction(2));
        Assert.Equal(1.5f, stats.GetMasteryBonusManaMultiplier(ElementType.Ice));
        // Resistance stops at 80, so 90 is cut. An element beyond the end of the array, here index
        // 4 of two entries, counts as 0, and so does None.
        Assert.Equal(
            (80f, 20f, 0f, 0f),
            (stats.GetResistanceReduction(0), stats.GetResistanceReduction(1), stats.GetResistanceReduction(4),
                stats.GetResistanceReduction(ElementType.None)));
    }

    [Theory]
    [InlineData(ManaSourceType.Blue, 111, 13, 3)]
    [InlineData(ManaSourceType.Power, 70, 4, 2)]
    [InlineData(ManaSourceType.None, 70, 4, 2)]
    public void SpellsGrowWithPowerMasteryAndLevel(ManaSourceType source, int damage, int healing, int power)
    {
        // Only the Blue row uses the first mastery: its 41 points lift the damage from 70 to 111.
        // Power and None get the same results as each other, without any mastery.
        var stats = new CharacterStats { Power = 10, HealingBoost = 10, Masteries = [41, 0, 0, 0, 0] };
        var spell = new SpellData
        {
            ManaSource = source, ScalingDamageMultiplier = 2.5f, BaseDamageMultiplier = 0.5f,
            ScalingBuffMultiplier = 0.15f, BaseBuffMultiplier = 0.2f,
        };

        Assert.Equal(damage, stats.GetBaseSpellDamage(spell, 12, 2));
        Assert.Equal(damage, stats.GetScalingSpellDamage(spell, 12));
        Assert.Equal(healing, stats.GetSpellHealValue(spell, 12));
        Assert.Equal(power, stats.GetSpellPowerValue(spell, 12));
    }

    [Fact]
    public void WeaponDamageGrowsStepByStep()
    {
        var stats = new CharacterStats
        {
            Damage = 100, Power = 30, DamageBoost = 15, CriticalHitDamage = 50, EliteDamageBonus = 20,
        };

        // Power is added first, then the percentages multiply: (100 + 30) * 1.15 * 1.5 * 1.2 =
        // 269.1.
        Assert.Equal(269, stats.RollCriticalWeaponDamage(Seeded(), true));
        // Power is left out here: 100 * 1.15 * 1.5 * 1.2 = 207.
        Assert.Equal(207, stats.GetWeaponDamage(true, true));
        Assert.Equal(130, stats.RollBaseDamage(Seeded(), false));
        // Returns the bonus alone, not the damage with the bonus added.
        Assert.Equal(20, stats.AddEliteDamageBonus(100));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(100, true)]
    public void ACriticalRollDrawsOneNumber(float chance, bool critical)
    {
        var rng = Seeded();
        var reference = Seeded();
        var stats = new CharacterStats { Damage = 10, CriticalHitChance = chance, CriticalHitDamage = 100 };

        // With the third argument false there is no critical hit, even at a chance of 100.
        Assert.Equal(10, stats.RollWeaponDamage(rng, false, false, out var wasCrit));
        Assert.False(wasCrit);
        Assert.Equal(critical ? 20 : 10, stats.RollWeaponDamage(rng, false, true, out wasCrit));
        Assert.Equal(critical, wasCrit);

        // Skipping one number brings both generators level, so the two rolls together drew exactly
        // one, whether the chance was 0 or 100. An extra draw would shift every later result of a
        // seeded battle.
        reference.rand();
        Assert.Equal(reference.rand(), rng.rand());
    }

    [Fact]
    public void ElementalDamageDividesThePowerExactly()
    {
        var stats = new CharacterStats { Power = 12, Masteries = [0, 0, 0, 0, 8], ElementalDamageBonus = [50] };

        // The results fit a fifth of the power: 12 / 5 = 2.4, and 2.4 * 1.5 = 3.6 rounds to 4.
        // Rounding to 2 before the bonus would give 3.
        Assert.Equal(4, stats.RollElementalDamage(ElementType.Ice, false));
        // Mastery joins the power before the division: (12 + 8) / 5 = 4.
        Assert.Equal(4, stats.RollElementalDamage(ElementType.Dark, false));
        Assert.Equal(2, stats.RollElementalDamage(ElementType.None, false));
    }

    [Fact]
    public void ProtectionsReduceDamageOneAfterTheOther()
    {
        var stats = new CharacterStats { MeleeDamageProtection = 20, ElementalDamageProtection = [0, 0, 50, 0, 0] };
        var damage = new PuzzleBattleDamageData
        {
            TotalDamage = 100, Types = DamageType.Melee | DamageType.Elemental, ElementType = ElementType.Fire,
        };

        stats.CalculateDamageReduction(damage, Seeded(), false);

        // Each protection works on what the one before has left: 100 less 20% is 80, and half of
        // that is 40. Adding the percentages would leave 30. The 60 count as blocked although no
        // block was triggered.
        Assert.Equal((40, 60, false), (damage.AppliedDamage, damage.BlockedDamage, damage.BlockTriggered));
    }

    [Fact]
    public void ABlockRollAlwaysDrawsANumber()
    {
        var rng = Seeded();
        var reference = Seeded();
        var damage = new PuzzleBattleDamageData { TotalDamage = 10 };

        new CharacterStats().CalculateDamageReduction(damage, rng, false);
        new CharacterStats().CalculateDamageReduction(damage, rng, true);
        Assert.False(damage.BlockTriggered);

        // The two calls differ only in their last argument and draw one number between them,
        // although these stats hold no block at all.
        reference.rand();
        Assert.Equal(reference.rand(), rng.rand());
    }

    [Fact]
    public void AttributesRaiseTheStatsTheyName()
    {
        var stats = new CharacterStats { Masteries = new int[5], ElementalDamageBonus = new float[5] };
        stats.AddAttributes(
            new CharacterAttributes
            {
                ["Power"] = 2, ["Masteries_02"] = 1, ["ElementalDamageBonus_01"] = 3, ["LifeBonus"] = 1,
            },
            (int)RarityType.Epic, ElementType.None, null);

        // The raised stat is the number of units times the worth of one unit: 2 * 15 Power and 1 *
        // 2 LifeBonus.
        Assert.Equal((30, 2f), (stats.Power, stats.LifeBonus));
        // The number after the underscore is an index from zero, so Masteries_02 raises the third
        // entry.
        Assert.Equal([0, 0, 12, 0, 0], stats.Masteries);
        Assert.Equal([0, 3, 0, 0, 0], stats.ElementalDamageBonus);
    }

    [Fact]
    public void AnArrayWithoutAnIndexTakesTheElement()
    {
        var data = new GameVariables.CharacterAttributeData();
        data.AttributeUnitValues["Masteries"] = [1];
        data.AttributeUnitValues["Masteries_07"] = [1];
        data.AttributeUnitValues["Masteries_x"] = [1];
        data.AttributeUnitValues["Luck"] = [1];
        var stats = new CharacterStats { Masteries = new int[5] };

        stats.AddAttributes(
            new CharacterAttributes { ["Masteries"] = 4, ["Masteries_07"] = 9 }, 9, ElementType.None, data);
        // Without an index the element picks the entry, and None picks nothing. Index 7 lies
        // outside the five entries and is passed over without an error.
        Assert.Equal([0, 0, 0, 0, 0], stats.Masteries);
        stats.AddAttributes(new CharacterAttributes { ["Masteries"] = 4 }, 9, ElementType.Poison, data);
        // Rarity 9 is beyond the single unit value, yet that value is used: 4 * 1, in the entry of
        // Poison.
        Assert.Equal([0, 4, 0, 0, 0], stats.Masteries);

        Assert.Equal(
            "x is not a number!", Assert.Throws<FormatException>(() => Add("Masteries_x")).Message);
        // Luck has a unit value but no stat of that name, while Wit below has no unit value at
        // all, so the messages differ.
        Assert.Equal(
            "Unknown CharacterStat field Luck! Is this a valid CharacterStat?",
            Assert.Throws<KeyNotFoundException>(() => Add("Luck")).Message);
        Assert.StartsWith("Unkown attribute Wit when", Assert.Throws<KeyNotFoundException>(() => Add("Wit")).Message);

        void Add(string attribute) =>
            stats.AddAttributes(new CharacterAttributes { [attribute] = 1 }, 0, ElementType.None, data);
    }

    [Fact]
    public void AttributesAreSummedByNameAndByRarity()
    {
        var ring = new CharacterAttributes { ["Power"] = 2, RarityIndex = 1 };
        var belt = new CharacterAttributes { ["Power"] = 3, ["Speed"] = 1, RarityIndex = 5 };

        Assert.Equal(5, CharacterAttributes.Add(ring, belt)["Power"]);
        // The total keeps the rarities apart: the index is the RarityIndex of the item, so 2
        // stands at 1 and 3 at 5.
        Assert.Equal([0, 2, 0, 0, 0, 3], TotalCharacterAttributes.Add(ring, belt)["Power"]);
    }
}
