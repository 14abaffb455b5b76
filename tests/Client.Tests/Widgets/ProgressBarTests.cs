using System.Numerics;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class ProgressBarTests
{
    readonly Engine engine = new();
    readonly Image fill = new() { Mode = ImageMode.Filled };
    readonly ProgressBar bar;

    public ProgressBarTests()
    {
        bar = new ProgressBar
        {
            ImageProgress = fill, TextValue = new Label(), TextPercentage = new Label(), ProgressLocalization = "%1 of %2",
        };
        new SceneObject("Bar", new RectTransform())
        {
            bar, new SceneObject("Fill", new RectTransform()) { fill }, new SceneObject("Value", new RectTransform()) { bar.TextValue },
            new SceneObject("Percentage", new RectTransform()) { bar.TextPercentage },
        }.Awaken();
    }

    [Fact]
    public void ABarIsFullWhenItsLastPartIsOver()
    {
        bar.ProgressLocalization = ProgressBar.PartUnderWay;
        bar.Initialise(8, 8);
        Assert.Equal(7 / 8f, fill.FillAmount, 0.001f);
    }

    [Theory]
    [InlineData(35, 5, 30, 2)]
    [InlineData(10, 10, 10, 0)]
    [InlineData(30, 20, 20, 1)]
    [InlineData(70, 30, 30, 2)]
    public void AValueGoesThroughItsRounds(float total, float shown, float maximum, int rounds)
    {
        var count = new Label();
        bar.Initialise(total, 60, maxLoopValues: [10, 20, 30]);
        Assert.Equal((shown, maximum), (bar.GetLoopedValue(total, out var loop, count), loop));
        Assert.Equal($"{rounds}", count.Text);
    }

    [Theory]
    [InlineData(30, 2)]
    [InlineData(29, 1)]
    [InlineData(9, 0)]
    public void ARoundThatIsJustFullCounts(float target, int rounds)
    {
        bar.Initialise(target, 30, maxLoopValues: [10, 20]);
        Assert.Equal(rounds, bar.CurrentChargeCount);
    }

    [Theory]
    [InlineData(0.5f, false, 1, 0.5f, 0)]
    [InlineData(1, false, 1, 1, 1)]
    [InlineData(0, false, 0, 0, 0)]
    [InlineData(0.5f, true, 0, 0.5f, 1)]
    public void SegmentsFillOneAfterTheOther(float value, bool isReversed, float first, float second, float third)
    {
        Image[] segments = [.. Enumerable.Range(0, 3).Select(_ => new Image { Mode = ImageMode.Filled })];
        var segmented = new MultipartProgressBar
        {
            ReverseValue = isReversed, Segment1Images = [segments[0]], Segment2Images = [segments[1]], Segment4Images = [segments[2]],
        };
        new SceneObject("Segments", new RectTransform()) { segmented }.Awaken();
        segmented.Set(value);
        Assert.Equal([first, second, third], segments.Select(segment => MathF.Round(segment.FillAmount, 3)));
    }

    [Fact]
    public void ANewTargetIsReachedFromWhereTheBarStands()
    {
        bar.Set(0);
        bar.BeginSet(1, 1);
        Frames(5);
        Assert.Equal(0.5f, fill.FillAmount, 0.01f);

        bar.BeginSet(1, 9);
        Frames(5);
        Assert.Equal(1, bar.DisplayValue);

        bar.BeginSet(0, 1);
        Frames(5);
        bar.Set(0.9f);
        Frames(5);
        Assert.Equal(0.9f, bar.DisplayValue);
        Assert.False(bar.UpdateInProgress);
    }

    /// <summary>What it would tell of its way has gone with it.</summary>
    [Fact]
    public void ABarThatIsGoneSaysNothingMore()
    {
        var told = 0;
        bar.Initialise(0, 1);
        bar.BeginSet(1, 1, (_, _) => told++);
        Frames(3);
        var before = told;
        bar.Object.Destroy();
        Frames(1);
        Assert.Equal((3, 3), (before, told));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(5, 0, 1)]
    [InlineData(-5, 10, 0)]
    public void NothingIsDividedByZero(float value, float maximum, float share)
    {
        bar.Initialise(value, maximum);
        Assert.Equal(share, fill.FillAmount);
        bar.BeginSet(value + 1, 0);
        Frames(1);
        Assert.Equal(value + 1, bar.DisplayValue);
    }

    [Fact]
    public void AFillWithEndsGrowsByItsAnchor()
    {
        bar.FillMethod = ProgressBar.FillType.HorizontalAnchor;
        bar.MinimumFillAmount = 0.1f;
        bar.MaxFillAmount = 0.9f;
        bar.ReverseValue = true;
        fill.Rectangle!.AnchorMax = Vector2.One;
        bar.Set(0);
        Assert.Equal(0.8f, fill.Rectangle.AnchorMax.X, 0.001f);
        Assert.Equal(1, fill.Rectangle.AnchorMax.Y);
    }

    void Frames(int count)
    {
        for (var i = 0; i < count; i++) engine.Frame(0.1f);
    }
}
