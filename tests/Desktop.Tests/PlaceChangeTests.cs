using Ostrevan.Desktop.Drawing;

namespace Ostrevan.Desktop.Tests;

public sealed class PlaceChangeTests
{
    readonly PlaceChange change = new() { IsOnItsWay = true };

    /// <summary>The controls of the next place come before the old one is gone: players see neither over the other.</summary>
    [Theory]
    [InlineData(0), InlineData(2), InlineData(9)]
    public void NewControlsAreNotSeenBeforeTheOldPlace(int framesUntilLoading)
    {
        Assert.False(change.Waits(StageState.Shown));
        change.Controls = new object();
        for (var frame = 0; frame < 12; frame++)
        {
            change.IsLoading = frame >= framesUntilLoading;
            Assert.Equal(frame < 2 || change.IsLoading, change.Waits(StageState.Shown));
        }
        change.IsLoading = false;
        Assert.True(change.Waits(StageState.None));
        Assert.True(change.Waits(StageState.Dark));
        Assert.False(change.Waits(StageState.Shown));
    }

    [Fact]
    public void NothingKeepsTheWindowForEver()
    {
        Assert.False(change.Waits(StageState.Shown));
        change.IsLoading = true;
        Assert.Equal(PlaceChange.MostFrames, Enumerable.Range(0, 100).Count(_ => change.Waits(StageState.Shown)));
    }
}
