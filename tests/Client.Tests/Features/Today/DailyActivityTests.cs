using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Today;

public sealed class DailyActivityTests
{
    /// <summary>Seven of ten is close enough, to the bit.</summary>
    [Theory]
    [InlineData(0, 1, 0, false, true)]
    [InlineData(0, 2, 0, false, true)]
    [InlineData(2, 5, 0, false, false)]
    [InlineData(3, 5, 0, false, true)]
    [InlineData(7, 10, 0, false, true)]
    [InlineData(14, 20, 0, false, true)]
    [InlineData(13, 20, 0, false, false)]
    [InlineData(69, 100, 0, true, false)]
    [InlineData(0.5f, 1, 3, false, true)]
    [InlineData(0, 1, 3, false, false)]
    public void WhatIsNearlyDoneComesFirst(float value, float maximum, int pips, bool isPercent, bool isNear) => Assert.Equal(
        isNear,
        new DailiesTaskCellView.DisplayData("", "", "", "",
            "") { ProgressValue = value, ProgressMax = maximum, ProgressPips = pips, ProgressIsPercent = isPercent }.ShowInOverview());

    /// <summary>Live events are listed with the symbol of theirs.</summary>
    [Fact]
    public void EveryElementHasASymbol()
    {
        using var bench = new AssetBench();
        Screens.Register(bench.Engine);
        Assert.All(
            Enum.GetValues<ElementType>().Where(element => element is > ElementType.None and < ElementType.Count),
            element => Assert.True(bench.Engine.Assets.Exists<Sprite>(AssetAddressUtility.ElementSymbol((int)element)), $"{element}"));
    }

    /// <summary>It would stand there in much smaller letters than on the card beside it.</summary>
    [Fact]
    public void ALongTaskLeavesRoomForWhatItBelongsTo()
    {
        using var bench = new AssetBench();
        Screens.Register(bench.Engine);
        var card = DailiesTaskCellView.CreateCard();
        _ = new SceneObject("Root", new RectTransform()) { new Canvas(), card.Object.Sized(DailiesTaskCellView.CardWidth, 344) }.Awaken();
        const string task = "Win two of the challenges that are new this very morning.";
        card.SetData(new("Quest pass", task, task, "", ""));
        bench.Frames(3);
        Assert.Equal("Quest pass", card.SubtitleLabel.Text);
        var place = card.SubtitleLabel.Rectangle!.Rect;
        Assert.True(place.Height >= card.SubtitleLabel.Measure(null).Y, $"{place}");
    }
}
