namespace Ostrevan.Game.Tests.Data;

public class ProgressValueTests
{
    [Theory]
    [InlineData(0.25f, 12)]
    [InlineData(0.35f, 14)]
    [InlineData(1.5f, 25)]
    public void PointsRoundHalvesToEvenAfterSinglePrecision(float position, int expected)
    {
        var stat = new ProgressStatInt { Min = 10, Max = 20 };
        Assert.Equal(expected, stat.GetValue(position));
        stat.Curve = StatCurveType.linear;
        Assert.Equal(expected, stat.GetValue(position));
    }

    [Fact]
    public void CurvesBendTheWay()
    {
        Assert.Equal(2.5f, new ProgressStatFloat { Max = 10, Curve = StatCurveType.easeInQuad }.GetValue(0.5f));
        Assert.Equal(
            "Unknown Stat curve type: none",
            Assert.Throws<NotSupportedException>(() => StatCurveType.none.AsDelegate()).Message);
    }

    [Theory]
    [InlineData(0, 0f, 10)]
    [InlineData(10, 1f, 10)]
    [InlineData(25, 2.25f, 20)]
    [InlineData(40, 3f, 20)]
    [InlineData(-5, 0f, 10)]
    public void SegmentsFillOneAfterTheOther(int current, float value, int currentMax)
    {
        var mana = new ProgressMaxValue { Current = current, MaxValues = [10, 10, 20] };
        Assert.Equal((value, currentMax, 40), (mana.Value, mana.CurrentMax, mana.TotalMax));
    }

    [Fact]
    public void OnlyUncappedAmountsGrowPastTheirMaximum()
    {
        var capped = new ProgressMaxValue();
        capped.Init(30, true, false);
        Assert.Equal((30, 25, 15), ((capped + 50).Current, (capped - 5).Current, (capped * 0.5f).Current));

        var uncapped = new ProgressMaxValue();
        uncapped.Init(30, true, true);
        Assert.Equal(80, (uncapped + 50).Current);
        Assert.Equal(80, uncapped.TotalMax);

        var empty = new ProgressMaxValue();
        empty.Init(40, false, false);
        Assert.Equal((0, 40), (empty.Current, empty.TotalMax));
    }
}
