namespace Ostrevan.Game.Tests.Util;

public class ValueTests
{
    [Fact]
    public void ValidIndexesLieInsideTheList()
    {
        int[] list = [1, 2, 3];
        Assert.True(2.IsInRange(list));
        Assert.False(3.IsInRange(list));
        Assert.False((-1).IsInRange(list));
        Assert.False(0.IsInRange((int[]?)null));
        Assert.False(float.NaN.IsInRange(0f, 1f));
    }

    [Fact]
    public void RangesAreNormalisedBackwards()
    {
        Assert.Equal(0.8f, 2f.Normalise(0, 10));
        Assert.Equal(0f, 12f.Normalise(0, 10, clamp: true));
        Assert.Equal(200.0, 0.0.Remap(0, 10, 100, 200));
        Assert.Equal(125f, 0.25f.Remap(100, 200));
    }

    [Theory]
    [InlineData(-1, 32)]
    [InlineData(0, 0)]
    [InlineData(6, 2)]
    public void BitsAreCounted(int flags, int expected) => Assert.Equal(expected, flags.GetFlagBitsSet());

    [Fact]
    public void AQueueRemembersItsNewestElementUntilItIsEmpty()
    {
        var queue = new AdvancedQueue<string>();
        queue.Enqueue("a");
        queue.Enqueue("b");
        Assert.Equal("a", queue.Dequeue());
        Assert.Equal("b", queue.Last);
        queue.Dequeue();
        Assert.Null(queue.Last);
    }

    [Fact]
    public void ARangeIsReadThroughItsConstructor() =>
        Assert.Equal(5, JsonUtility.DeserializeObject<IntRange>("""{"Min":2,"Max":5}""")!.Max);
}
