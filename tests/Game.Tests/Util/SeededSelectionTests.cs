namespace Ostrevan.Game.Tests.Util;

public class SeededSelectionTests
{
    readonly RNGoddess rng = Seeded();
    readonly RNGoddess other = Seeded();

    static RNGoddess Seeded()
    {
        var generator = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, false);
        generator.seed(12345);
        return generator;
    }

    void AssertDraws(int count)
    {
        for (var i = 0; i < count; i++) other.rand();
        Assert.Equal(other.rand(), rng.rand());
    }

    [Fact]
    public void ShuffleDrawsOneLessThanItHasElements()
    {
        int[] list = [0, 1, 2, 3, 4];
        list.Shuffle(rng);
        Assert.Equal([1, 2, 0, 3, 4], list);
        AssertDraws(4);
    }

    [Fact]
    public void WeightedEntriesAreWalkedWhileTheDrawLiesAboveTheirWeight()
    {
        WeightedData<int>[] entries = [new(0, 1), new(1, 3)];
        var picks = Enumerable.Range(0, 6).Select(_ => entries.GetRandomEntryData(rng));
        Assert.Equal([1, 1, 1, 0, 0, 0], picks);
    }

    [Fact]
    public void NoWeightedEntriesAreAnErrorWithoutADraw()
    {
        Assert.Throws<InvalidOperationException>(() => Array.Empty<WeightedData<int>>().GetRandomEntryData(rng));
        AssertDraws(0);
    }

    [Fact]
    public void AnEmptyListCostsADrawAndNeverAsksWhetherNothingIsValid()
    {
        List<string> empty = [];
        Assert.Null(empty.GetRandom(rng));
        Assert.Null(empty.GetRandom(rng, text => text.Length > 0));
        Assert.Null(empty.GetRandomAndRemove(rng));
        AssertDraws(3);
    }

    [Fact]
    public void AMissingListCostsNoDraw()
    {
        List<string>? missing = null;
        Assert.Null(missing.GetRandom(rng));
        Assert.Null(missing.GetRandom(rng, null));
        Assert.Null(missing.GetRandomAndRemove(rng));
        AssertDraws(0);
    }

    [Fact]
    public void TheWalkToAValidElementGoesAroundTheEnd()
    {
        int[] list = [0, 1, 2, 3, 4];
        for (var only = 0; only < list.Length; only++)
            Assert.Equal(only, list.GetRandom(rng, element => element == only));
        AssertDraws(5);
        Assert.Null(new[] { "a", "b" }.GetRandom(rng, _ => false));
    }

    [Fact]
    public void RemovalTakesTheDrawnElement()
    {
        List<int> list = [10, 20, 30];
        var removed = list.GetRandomAndRemove(rng);
        Assert.Equal(2, list.Count);
        Assert.DoesNotContain(removed, list);
    }

    [Fact]
    public void WeightsOfZeroSelectTheFirstElementWhenTheyAreFractions()
    {
        Assert.Equal("a", new[] { "a", "b" }.GetRandomWeighted(rng, _ => 0f));
        AssertDraws(1);
    }

    /// <summary>Each draw from the empty range is −1 or 0, and only −1 selects an element.</summary>
    [Fact]
    public void WeightsOfZeroDrawUntilOneSelectsWhenTheyAreWhole()
    {
        string[] list = ["a", "b", "c", "d"];
        for (var draws = 0; draws < 20; draws++)
        {
            var expected = Enumerable.Range(0, list.Length).Any(_ => other.Range(0, 0) < 0);
            Assert.Equal(expected ? "a" : null, list.GetRandomWeighted(rng, _ => 0));
        }
        Assert.Equal(other.rand(), rng.rand());
    }

    [Fact]
    public void NothingWeightedCostsNoDraw()
    {
        Assert.Null(Array.Empty<string>().GetRandomWeighted(rng, _ => 1));
        Assert.Null(Array.Empty<string>().GetRandomWeighted(rng, _ => 1f));
        AssertDraws(0);
    }
}
