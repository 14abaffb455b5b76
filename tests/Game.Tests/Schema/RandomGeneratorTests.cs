using static Ostrevan.RNGoddess;

namespace Ostrevan.Game.Tests.Schema;

public class RandomGeneratorTests
{
    [Theory]
    [InlineData(Algorithm.MersenneTwister, false, 12345, new[] { 92, 89, 31, 13, 18, 3, 20, 82 }, 12345u)]
    [InlineData(Algorithm.MersenneTwister, true, 12345, new[] { 92, 91, 52, 55, 33, 55, 23, 38 }, 2904572471u)]
    [InlineData(Algorithm.TolvensRNG1984, false, 12345, new[] { 9, 83, 93, 57, 66, 49, 42, 64 }, 12345u)]
    [InlineData(Algorithm.TolvensRNG1984, true, 12345, new[] { 9, 87, 91, 15, 18, 20, 73, 30 }, 3746752488u)]
    public void SeededSequencesNeverChange(Algorithm algorithm, bool reseed, uint seed, int[] expected, uint nextSeed)
    {
        var rng = new RNGoddess(algorithm, reseed);
        rng.seed(seed);
        Assert.Equal(expected, expected.Select(_ => rng.Range(0, 100)));
        Assert.Equal(nextSeed, rng.GetNextSeed());
        Assert.Equal(reseed ? 10 : 1, rng.GetSeedCount());
    }

    // Past two reloads of the Mersenne Twister.
    [Theory]
    [InlineData(Algorithm.MersenneTwister, false, new[] { 437, 32, 37, 680, 866 })]
    [InlineData(Algorithm.MersenneTwister, true, new[] { 920, 761, 491, 629, 204 })]
    [InlineData(Algorithm.TolvensRNG1984, false, new[] { 855, 87, 706, 140, 177 })]
    [InlineData(Algorithm.TolvensRNG1984, true, new[] { 903, 352, 802, 262, 982 })]
    public void LongSequencesNeverChange(Algorithm algorithm, bool reseed, int[] expected)
    {
        var rng = new RNGoddess(algorithm, reseed);
        rng.seed(2024);
        for (var i = 0; i < 1300; i++) rng.rand();
        Assert.Equal(expected, expected.Select(_ => rng.Range(0, 1000)));
    }

    [Fact]
    public void TheTwisterIsTheStandardOne()
    {
        var twister = new RNG_MersenneTwister();
        twister.seed(5489);
        for (var i = 1; i < 10000; i++) twister.rand();
        Assert.Equal(4123659995, twister.rand() * 4294967296);
    }

    [Theory]
    [InlineData(Algorithm.MersenneTwister, 2357136043u)]
    [InlineData(Algorithm.TolvensRNG1984, 33614u)]
    public void AReseedingGeneratorContinuesFromItsNextSeedAlone(Algorithm algorithm, uint firstSeed)
    {
        var ours = new RNGoddess(algorithm, reseed: true);
        Assert.Equal((firstSeed, 1), (ours.GetNextSeed(), ours.GetSeedCount()));

        ours.Range(0, 10);
        var theirs = new RNGoddess(algorithm, reseed: true);
        theirs.seed(ours.GetNextSeed());
        Assert.Equal(ours.rand(), theirs.rand());
    }

    [Fact]
    public void ADrawOfExactlyOneStaysWithinTheRange()
    {
        const uint roundsToOne = 3885454290;
        var rng = new RNGoddess(Algorithm.TolvensRNG1984, false);
        T Draw<T>(Func<T> draw) { rng.seed(roundsToOne); return draw(); }

        Assert.Equal(1f, Draw(rng.rand));
        Assert.Equal(5, Draw(() => rng.Range(0, 6)));
        Assert.Equal(6, Draw(() => rng.RangeInclusive(new IntRange(0, 6))));
    }

    [Fact]
    public void WideRangesKeepEveryDigit()
    {
        var rng = new RNGoddess(Algorithm.MersenneTwister, true);
        rng.seed(1);
        Assert.Equal(1417021989, rng.Range(1000000000, 1999999999));
    }

    [Fact]
    public void AnEmptyRangeGivesItsBoundOrOneBelow()
    {
        var rng = new RNGoddess(Algorithm.TolvensRNG1984, false);
        rng.seed(7);
        Assert.Equal([-3, 3, -1, -3, -2, -3, -1, 0, -2, 2],
            Enumerable.Range(0, 10).Select(_ => rng.RangeInclusive(-3, 3)));
        Assert.Equal([4, 5, 5, 4, 5, 5], Enumerable.Range(0, 6).Select(_ => rng.Range(5, 5)));
    }

    [Fact]
    public void AnUnknownAlgorithmRecordsSeedsButNeverDraws()
    {
        var rng = new RNGoddess(Algorithm.Count, false);
        rng.seed(9);
        Assert.Equal(9u, rng.GetNextSeed());
        Assert.Equal("bad alogorithm", Assert.Throws<InvalidOperationException>(() => rng.rand()).Message);
        Assert.Throws<InvalidOperationException>(() => new RNGoddess(Algorithm.Count, true));
    }

    [Fact]
    public void TheSeedStepWrapsAndStaysPositive()
    {
        var seed = 0;
        Assert.Equal([1, 134775814, 596792289, 870078618, 902636291, 52902672],
            Enumerable.Range(0, 6).Select(_ => SeedRand.Next(ref seed)));
    }
}
