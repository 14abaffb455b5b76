/*
 * Pins down the small battle calculations that work on plain data: match weights, mana priorities,
 * diagonal swaps, damage reactions, board positions, gem values and effect stacks. Each test
 * builds its input by hand and calls the static helpers directly, so neither a battle nor scripts
 * are needed. Much of the weight lies on the edges, such as null, empty lists and ids out of
 * range.
 */
using SourceType = Ostrevan.BattleActionDealDamage.SourceType;

namespace Ostrevan.Game.Tests.Util;

public class BattleRuleTests
{
    static MatchData Match(params MatchData.GemInfo[] gems) => new() { Gems = [.. gems], MatchColor = GemColor.Red };

    [Fact]
    public void MatchesAreWeighedByTheirGems()
    {
        MatchData.GemInfo plain = new(), big = new() { BigLevel = 2 }, custom = new() { Type = 7 };
        Assert.Equal(0.7f, BattleGameUtility.GetMatchWeighting(Match(plain, plain, plain), null));
        Assert.Equal(0.7f * 2, BattleGameUtility.GetMatchWeighting(Match(plain, plain, plain), [1, 1, 2]));
        Assert.Equal(0.96f, BattleGameUtility.GetMatchWeighting(Match(plain, plain, big, custom), [1]), 0.00001f);
        // A match with an empty gem list still weighs 0.4, and three plain gems bring it to 0.7. A
        // MatchData with nothing set and a null match weigh 0. The tolerance is there because the
        // sums are made in floats.
        Assert.Equal(0.4f, BattleGameUtility.GetMatchWeighting(Match(), null), 0.00001f);
        Assert.Equal(0, BattleGameUtility.GetMatchWeighting(new MatchData(), null));
        Assert.Equal(0, BattleGameUtility.GetMatchWeighting(null, null));
    }

    [Fact]
    public void ManaSourcesWithoutSpellsKeepTheirBaseWeight()
    {
        // The 9 must be gone afterwards: the method replaces what the list holds and does not
        // append to it.
        List<float> weightings = [9];
        BattleGameUtility.GeneratePriorityManaColorWeightingsForCharacter(
            weightings, new PuzzleCharacter(), null, true, 1);
        Assert.Equal([1, 1, 1, 1, 1, 1.15f, 1], weightings);
        Assert.Throws<ArgumentNullException>(() =>
            BattleGameUtility.GeneratePriorityManaColorWeightingsForCharacter(weightings, null, null, true, 1));
    }

    [Fact]
    public void DiagonalSwapsAreFoundByColour()
    {
        MatchData straight = new() { ToMatchGemLocation = new Point(1, 0) };
        MatchData green = new() { ToMatchGemLocation = new Point(1, 1), MatchColor = GemColor.Green };
        MatchData red = new() { ToMatchGemLocation = new Point(1, 1), MatchColor = GemColor.Red };
        // Straight has an offset on one axis only and is passed over. Without a colour the first
        // diagonal in list order wins, here green; with a colour, green is skipped although it
        // comes first.
        Assert.Same(green, BattleGameUtility.GetPossibleDiagonalMatch([straight, green, red]));
        Assert.Same(red, BattleGameUtility.GetPossibleDiagonalMatch([straight, green, red], GemColor.Red));
        Assert.Null(BattleGameUtility.GetPossibleDiagonalMatch([straight]));
    }

    [Theory]
    [InlineData(SourceType.WeaponAttack, SourceType.StatusEffect, false)]
    [InlineData(SourceType.StatusEffect, SourceType.WeaponAttack, true)]
    public void TheLastPhysicalHitChoosesTheAnimation(SourceType first, SourceType second, bool expected)
    {
        // The elemental hit stands between two physical ones and must not influence them: its
        // critical flag is not reported, while the block of the first hit is, though a later hit
        // was not blocked. The source of the last physical hit alone decides whether the attack
        // plays, so swapping the two sources turns the result round.
        PuzzleBattleDamageData[] hits =
        [
            new() { Types = DamageType.Melee, Source = first, BlockTriggered = true },
            new() { Types = DamageType.Elemental, CriticalHitTriggered = true },
            new() { Types = DamageType.Physical, Source = second },
        ];
        BattleGameUtility.GetDamageReactionValues(
            hits, out var playsAttack, out var isBlocked, out var isCritical, out var physical, out var elemental);
        Assert.Equal((expected, true, false), (playsAttack, isBlocked, isCritical));
        Assert.Equal([hits[0], hits[2]], physical);
        Assert.Equal([hits[1]], elemental);
    }

    /// <summary>
    /// On a board 8 wide, 17 = 2 × 8 + 1 gives column 1 in row 2. The id -1 gives -1 for both
    /// coordinates, where plain division and remainder would give row 0.
    /// </summary>
    [Theory]
    [InlineData(17, 1, 2)]
    [InlineData(-1, -1, -1)]
    public void GemIdsCountTheBoardRowByRow(int id, int x, int y)
    {
        PuzzleGameUtility.GetBoardPositionFromId(id, 8, out var actualX, out var actualY);
        Assert.Equal((x, y), (actualX, actualY));
        // The way back is checked for real positions only.
        if (id >= 0) Assert.Equal(id, PuzzleGameUtility.GetGemId(new Point(x, y), 8));
    }

    [Fact]
    public void GemValuesStopAtTheLastLevel()
    {
        Assert.Equal(11, BattleGameUtility.GetGemValue(99));
        MatchData.GemInfo[] gems = [new() { DamageMultiplier = 2 }, new() { BigLevel = 2, DamageMultiplier = 3 }];
        // The multipliers of the gems are multiplied, 2 × 3 = 6, where adding them would give 5. A
        // null array is worth 0 and leaves the multiplier at 1, which changes nothing in a
        // product.
        Assert.Equal(4, gems.GetGemValue(out var multiplier));
        Assert.Equal(6, multiplier);
        Assert.Equal(0, ((MatchData.GemInfo[]?)null).GetGemValue(out multiplier));
        Assert.Equal(1, multiplier);
    }

    [Fact]
    public void StacksOfAnEffectAreSummedUp()
    {
        StatusEffectTracker[] stacks = [new("Poison", 2, 1, 1, false, 3), new("Poison", 5, 1, 2, true, 1)];
        // Stack counts are added, 3 + 1 = 4, but turns are not: 2 and 5 give 5, not 7.
        stacks.GetTurnsRemainingAndStackCount(out var turns, out var count);
        Assert.Equal((5, 4, 1, false), (turns, count, stacks.GetElement(), stacks.CanCleanse()));

        // With no stacks, turns and element are -1 rather than 0, and CanCleanse is true.
        StatusEffectTracker[] none = [];
        Assert.Equal(
            (-1, 0, -1, true),
            (none.GetTurnsRemaining(), none.GetStackCount(), none.GetElement(), none.CanCleanse()));
    }
}
