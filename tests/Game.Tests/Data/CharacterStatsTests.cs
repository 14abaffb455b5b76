/*
 * Checks the stat block of a character: building it from tables by level and element, arithmetic
 * between blocks, bonuses and the binary form. Whole-number points and fractional percentages
 * follow different rules for rounding and bonuses, and much of what is expected here comes from
 * that difference. CharacterStatFields.All lists the fields; the binary test fills a block through
 * it, and the last test keeps it in line with the class.
 */
using Reltor;

namespace Ostrevan.Game.Tests.Data;

public class CharacterStatsTests
{
    static CharacterStats Build(
        Dictionary<string, float[]> stats, int level = 1, Dictionary<string, float>? modifiers = null,
        ElementType element = ElementType.None, ElementType secondary = ElementType.None) =>
        new(stats, level, modifiers, element, secondary);

    /// <summary>
    /// Level 1 is the first entry. Level 0 takes the first as well and 5 the last, while an empty
    /// table gives 0. Points round halves up: 20.5 becomes 21.
    /// </summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(1, 10)]
    [InlineData(2, 21)]
    [InlineData(5, 30)]
    public void LevelsBeyondTheTableTakeItsEnds(int level, int power)
    {
        var stats = Build(new() { ["Power"] = [10, 20.5f, 30], ["Vitality"] = [] }, level);
        Assert.Equal((power, 0), (stats.Power, stats.Vitality));
    }

    [Fact]
    public void ElementsOverrideTheGeneralValue()
    {
        var stats = Build(
            new()
            {
                ["Masteries"] = [10], ["Masteries_00"] = [3],
                ["PrimaryMasteries"] = [40], ["SecondaryMasteries"] = [20],
                ["StartMana"] = [1.125f], ["StartMana_01"] = [2.125f], ["PrimaryStartMana"] = [3.375f],
            },
            element: ElementType.Fire, secondary: ElementType.Dark);

        // The suffix _00 replaces the general 10 at index 0. The primary value goes to index 2 for
        // Fire, the secondary to index 4 for Dark.
        Assert.Equal([3, 10, 40, 10, 20], stats.Masteries);
        // Only the element-specific values are rounded to two digits, halves to the even one:
        // 2.125 becomes 2.12 and 3.375 becomes 3.38. The general 1.125 stays as it is, also for
        // Dark, which has no value of its own here.
        Assert.Equal([1.125f, 2.12f, 3.38f, 1.125f, 1.125f], stats.StartMana);
        Assert.Equal(5, stats.ElementalDamageBonus?.Length);
    }

    [Fact]
    public void ModifiersScaleTheRoundedPointsAndTheRawPercentages()
    {
        var stats = Build(
            new() { ["Power"] = [2.5f], ["DamageBoost"] = [2.125f], ["HealingBoost"] = [2.125f], ["Masteries"] = [5] },
            modifiers: new() { ["Power"] = 1.5f, ["DamageBoost"] = 1, ["Masteries"] = 0.5f, ["Speed"] = 9 });

        // Rounded before and after scaling: 2.5 becomes 3, times 1.5 is 4.5, which becomes 5.
        // Scaling the raw value would give 3.75 and so 4.
        Assert.Equal(5, stats.Power);
        // A modifier of 1 still causes rounding; without a modifier the value keeps its third
        // digit.
        Assert.Equal((2.12f, 2.125f), (stats.DamageBoost, stats.HealingBoost));
        Assert.Equal([3, 3, 3, 3, 3], stats.Masteries);
        Assert.Equal(0, stats.Speed);
    }

    [Fact]
    public void AddingLeavesTheAddendsAlone()
    {
        var a = Build(new() { ["Power"] = [5], ["LifeBonus"] = [1.5f], ["Masteries"] = [2] });
        var b = new CharacterStats { Power = 7, Masteries = [1, 1], StartMana = [50] };

        // A single block is returned itself, not a copy, so changing the result changes the
        // addend.
        Assert.Same(a, CharacterStats.Add(null, a, null));
        Assert.Null(CharacterStats.Add(null, null));

        var sum = (a + b)!;
        Assert.Equal((12, 1.5f), (sum.Power, sum.LifeBonus));
        // The shorter array counts as filled up with zeros.
        Assert.Equal([3, 3, 2, 2, 2], sum.Masteries);
        // The 50 of b is not added while b has no ElementalDamageBonus; below, setting that array
        // brings it in.
        Assert.Equal(0, sum.StartMana![0]);
        Assert.Equal(7, sum.StartMana.Length);
        Assert.Equal(5, a.Power);

        b.ElementalDamageBonus = [1, 0, 0, 0, 0];
        Assert.Equal(50, (a + b)!.StartMana![0]);
    }

    [Fact]
    public void SubtractingTakesMissingEntriesAsZero()
    {
        var stats = new CharacterStats { Speed = 5, StartMana = [1, 2] };
        var difference = stats - new CharacterStats { Speed = 7, StartMana = [3] };
        Assert.Equal(-2, difference.Speed);
        Assert.Equal([-2, 2, 0, 0, 0, 0, 0], difference.StartMana);
    }

    [Fact]
    public void APercentageRaisesPointsByTheirShareAndPercentagesByItself()
    {
        var stats = new CharacterStats { Power = 55, Speed = 120, CriticalHitChance = 5, Masteries = [10, 15] };
        // Points grow by their share, so 55 gives 60.5 and becomes 61. A percentage gets the 10
        // added to itself: 5 becomes 15.
        var raised = CharacterStats.AddBonus(stats, 10);

        Assert.Equal((61, 1320, 15f), (raised.Power, raised.Speed, raised.CriticalHitChance));
        Assert.Equal([11, 17, 0, 0, 0], raised.Masteries);
        Assert.Same(stats, CharacterStats.AddBonus(stats, 0));
    }

    [Fact]
    public void ABonusBlockGivesItsShareOfTheOriginal()
    {
        var original = Build(new() { ["Power"] = [50], ["Masteries"] = [30], ["StartMana"] = [1] });
        var bonus = new CharacterStats
        {
            Power = 5, LifeBonus = 4, Masteries = [10, 0, 0, 0, 0], StartMana = [2, 2, 2, 2, 2, 2, 2],
        };

        // Points take a share of the original: 5 percent of 50, times 1.5, is 3.75 and becomes 4;
        // 10 percent of 30, times 1.5, is 4.5 and becomes 5. Percentages are just multiplied, 4 by
        // 1.5.
        var result = CharacterStats.GetBonus(original, bonus, 1.5f)!;
        Assert.Equal((4, 6f), (result.Power, result.LifeBonus));
        Assert.Equal([5, 0, 0, 0, 0], result.Masteries);
        Assert.Equal([3, 3, 3, 3, 3, 0, 0], result.StartMana);
        Assert.Null(CharacterStats.GetBonus(original, bonus, 0));
        Assert.Null(CharacterStats.GetBonus(original, null, 1));
    }

    [Fact]
    public void RaritiesRoundTheScaledPointsUp()
    {
        var stats = new CharacterStats { Armor = 7, Damage = 1, Power = 7 };
        // Changes the block in place. Armor 10.5 becomes 11 and damage 1.5 becomes 2, while Power
        // is not touched.
        stats.AddPrimarySkillMultiplier(1.5f);
        Assert.Equal((11, 2, 7), (stats.Armor, stats.Damage, stats.Power));
    }

    [Fact]
    public void TheShortBinaryFormKeepsEveryField()
    {
        var stats = new CharacterStats();
        // Running numbers give each entry a different value, so swapped or shifted fields cannot
        // pass unnoticed.
        var number = 1;
        foreach (var field in CharacterStatFields.All)
            Fill(field, stats, ref number);
        stats.StartMana = [.. stats.StartMana![..5]];

        var blob = new Blob();
        stats.Pack(blob);
        // Reading starts at the current offset, which stands behind the written data after
        // packing.
        blob.SetOffset(0);
        var copy = new CharacterStats(blob);

        Assert.Equal(stats.HonorBonus, copy.HonorBonus);
        Assert.Equal(stats.BlockAmountBonus, copy.BlockAmountBonus);
        // Five entries go in and seven come back, the last two as zero.
        Assert.Equal([.. stats.StartMana, 0, 0], copy.StartMana);
        Assert.Equal(stats.ElementalDamageProtection, copy.ElementalDamageProtection);
        Assert.Equal(stats.Masteries, copy.Masteries);
    }

    /// <summary>
    /// Stores consecutive numbers in one field, or in each entry of an array, and moves the counter
    /// on by the entries used. Of gives a reference to the field itself, which is why it can be
    /// assigned to.
    /// </summary>
    static void Fill(StatField field, CharacterStats stats, ref int number)
    {
        var first = number;
        number += Math.Max(1, field.Length);
        if (field is StatField<int> points)
            points.Of(stats) = first;
        else if (field is StatField<float> percentage)
            percentage.Of(stats) = first;
        else if (field is StatField<int[]?> array)
            array.Of(stats) = [.. Enumerable.Range(first, field.Length)];
        else if (field is StatField<float[]?> percentages)
            percentages.Of(stats) = [.. Enumerable.Range(first, field.Length).Select(value => (float)value)];
    }

    /// <summary>
    /// A field added to the class must also be listed at the same position.
    /// </summary>
    [Fact]
    public void EveryPublicFieldIsListedInItsOrder()
    {
        Assert.Equal(
            typeof(CharacterStats).GetFields().Where(field => !field.IsStatic).Select(field => field.Name),
            CharacterStatFields.All.Select(field => field.Name));
    }
}
