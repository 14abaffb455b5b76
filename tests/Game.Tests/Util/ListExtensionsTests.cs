namespace Ostrevan.Game.Tests.Util;

public class ListExtensionsTests
{
    static readonly string[] Letters = ["a", "b", "c"];

    [Theory]
    [InlineData(1, "b")]
    [InlineData(7, "c")]
    [InlineData(-2, "a")]
    public void SafeGetTakesTheNearestElement(int index, string expected) =>
        Assert.Equal(expected, Letters.SafeGet(index));

    [Fact]
    public void SafeGetHasAnAnswerForEveryIndex()
    {
        Assert.Null(Array.Empty<string>().SafeGet(0));
        Assert.Null(((string[]?)null).SafeGet(0));
        Assert.Equal("z", Letters.SafeGet(3, "z"));
        Assert.Throws<IndexOutOfRangeException>(() => Letters.SafeGet(3, throwException: true));
        Assert.Throws<IndexOutOfRangeException>(() => Letters.SafeGet(-1, "z", throwException: true));
    }

    [Fact]
    public void SafeGetAsRefusesAnElementOfAnotherType()
    {
        object?[] mixed = ["text", 5, null];
        Assert.Equal("text", mixed.SafeGetAs<object?, string>(0));
        Assert.Null(mixed.SafeGetAs<object?, string>(2));
        Assert.Equal(0, mixed.SafeGetAs<object?, int>(2));
        Assert.Throws<InvalidCastException>(() => mixed.SafeGetAs<object?, string>(1));
    }

    [Fact]
    public void CyclingGoesAroundTheEnd()
    {
        Assert.Equal("b", Letters.CycledGet(4));
        Assert.Equal("z", Array.Empty<string>().SafeCycledGet(4, "z"));
        var error = Assert.Throws<IndexOutOfRangeException>(
            () => ((string[]?)null).SafeCycledGet(0, throwException: true));
        Assert.Equal("Cycled list is null.", error.Message);
    }

    [Fact]
    public void ClampedReadsReachIntoInnerArrays()
    {
        int[][] table = [[1, 2], [3]];
        Assert.Equal(3, table.ClampedGet(9, 9));
        Assert.Equal(1, table.ClampedGet(-1, -1));
        Assert.Equal(3, new[] { 0, 0, 0, 0 }.GetReverseIndex(0));
        Assert.Equal(0, new[] { 0, 0, 0, 0 }.GetReverseIndex(3));
    }

    [Fact]
    public void TheLastOccurrenceOfADuplicateStays()
    {
        List<int> list = [1, 2, 1, 3, 2];
        list.RemoveDuplicateValues();
        Assert.Equal([1, 3, 2], list);
    }

    [Fact]
    public void RemovingFromAnArrayKeepsTheOrderAndChecksThePlace()
    {
        int[] array = [1, 2, 3];
        ListExtensions.RemoveAndResize(ref array, 1);
        Assert.Equal([1, 3], array);
        Assert.Throws<IndexOutOfRangeException>(() => ListExtensions.RemoveAndResize(ref array, 2));
        Assert.Equal([1, 3], array);
    }

    [Fact]
    public void QueuesAreJoinedUpToTheFirstNull()
    {
        var target = new Queue<string?>(["a"]);
        var source = new Queue<string?>(["b", null, "c"]);
        target.EnqueueRange(source);
        Assert.Equal(["a", "b"], target);
        Assert.Equal([null, "c"], source);
    }

    [Theory]
    [InlineData(1, 11)]
    [InlineData(9, 18)]
    [InlineData(-3, 5)]
    public void SumsStopAfterTheIndex(int index, int expected) =>
        Assert.Equal(expected, new[] { 5, 6, 7 }.CountUpValues(index));

    [Fact]
    public void SumsAndMaximaOfNothing()
    {
        Assert.Equal(0, Array.Empty<int>().CountUpValues(3));
        Assert.Equal(int.MinValue, Array.Empty<int>().GetHighestValue());
    }

    [Fact]
    public void ListsAreWrittenAsText()
    {
        Assert.Equal("\"1\", \"2\"", new[] { 1, 2 }.ToStringList(", ", surroundWithQuotes: true));
        Assert.Equal("Rare|Epic", new[] { RarityType.Rare, RarityType.Epic }.ToStringList("|"));
        Assert.Equal("", Array.Empty<int>().ToStringList(","));
    }
}
