/*
 * Checks how spell data turns into mana costs, grown values and an ultimate gem type, and what a
 * spell without a script answers, each test building its own objects.
 */
namespace Ostrevan.Game.Tests.Data;

public class SpellTests
{
    [Theory]
    [InlineData(0, "5/10/15")]
    [InlineData(1, "6/13/19")]
    [InlineData(2, "8/15/23")]
    [InlineData(7, "10/20/30")]
    [InlineData(-1, "5/10/15")]
    public void SpellsOfOneColourCostMore(int others, string costs)
    {
        // The rows fit a factor of 1.25 for one other spell and 1.5 for two, with halves rounded
        // up: 12.5 becomes 13 and 22.5 becomes 23. Seven only double the cost, and -1 leaves it
        // unchanged.
        var spell = new SpellData { ManaCost = [5, 10, 15] };
        Assert.Equal(costs, spell.GetManaCostString(spell.GetLoadoutManaCost(others)));
        Assert.Equal("5/10/15", spell.GetManaCostString(null));
    }

    [Theory]
    [InlineData("[GEM_13_DESC]", 13)]
    [InlineData("[SPELL_3_DESC]", -1)]
    [InlineData(null, -1)]
    public void TheHelpTextNamesTheGemOfAnUltimateSpell(string? code, int gemType)
    {
        Assert.Equal(gemType, new SpellData { HelpTextCode = code }.GetUltimateGemType());
        // A code of another kind, or null, gives -1, but a gem code without a number throws.
        Assert.Equal(
            "Could not get gem type int from [GEM_X_DESC]",
            Assert.Throws<FormatException>(() => new SpellData { HelpTextCode = "[GEM_X_DESC]" }.GetUltimateGemType())
                .Message);
    }

    [Fact]
    public void ASpellGrowsWithLevelAndRarity()
    {
        ProgressStatInt[] ranges = [new() { Min = 10, Max = 20 }, new() { Max = 5 }];
        var spell = new SpellData { LevelValueRanges = ranges, RarityValueRanges = ranges };
        // Level 25 lies halfway: 10 to 20 gives 15, and 0 to 5 gives 2.5, cut to 2.
        Assert.Equal([15, 2], spell.EvaluateLevelValues(25)!);
        Assert.Equal([20, 5], spell.EvaluateRarityValues(5)!);
        Assert.Equal(39, new SpellDataProgress(200000, 3, 1, 2, 0, 9, 0).TotalManaCost);
    }

    [Fact]
    public void ASpellWithoutAScriptCannotBeCast()
    {
        var spell = new SpellDataProgress(200000, 1, 0, 0, 0, 0, 0);
        Assert.False(spell.InvokeIsSpellCastLegal(1, 2, default));
        Assert.Null(spell.InvokeOnCastSpell(1, 2, default, 1, 0));
        Assert.Equal((TargetGemType.None, 1), (spell.InvokeGetTarget(), spell.InvokeGetNumberOfTargets()));
    }
}
