using System.Numerics;

namespace Tabletop.Tests.Widgets;

public sealed class ListViewTests : IDisposable, IListSource
{
    readonly Bench bench = new();
    readonly List<string> diary = [];
    readonly ListView list = new();
    readonly Template<ListCell> rows;
    int count = 10_000, created, emptyPlace = -1;

    public ListViewTests()
    {
        rows = new Template<ListCell>("Row", () =>
        {
            var cell = new ListCell();
            new SceneObject("row", new RectTransform()) { cell };
            return cell;
        });
        var content = new RectTransform();
        list.Content = content;
        list.CellCreated += cell =>
        {
            created++;
            diary.Add("created");
        };
        list.CellVisibilityChanged += cell => diary.Add($"{(cell.IsShown ? "show" : "hide")} {cell.DataIndex}");
        new SceneObject("list", new RectTransform { SizeDelta = new(300, 100) }) { list, new SceneObject("content", content) }.Awaken();
    }

    public void Dispose() => bench.Dispose();

    public int GetNumberOfCells(ListView of) => count;
    public float GetCellViewSize(ListView of, int dataIndex) => dataIndex % 3 == 0 ? 60 : 30;

    public ListCell? GetCellView(ListView of, int dataIndex, int cellIndex)
    {
        if (dataIndex == emptyPlace) return null;
        var cell = of.TakeCell(rows);
        diary.Add($"fill {dataIndex}");
        return cell;
    }

    string Diary()
    {
        var text = string.Join(", ", diary);
        diary.Clear();
        return text;
    }

    [Fact]
    public void SettingASourceLoadsTheListAndCellsAreCreatedFilledAndShownInThatOrder()
    {
        list.Source = this;
        Assert.Equal("", Diary());
        bench.Frames();
        Assert.Equal("created, fill 0, show 0, created, fill 1, show 1, created, fill 2, show 2", Diary());
        Assert.Equal(400_000 + 20, list.ScrollLength + 100, 0.1f + 20);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(5, 178)]
    public void AListThatBeginsWithARowScrollsOnlyWhenThatIsNotSeenAnyway(int row, float position)
    {
        count = 10;
        list.StartIndex = row;
        list.Source = this;
        bench.Frames();
        Assert.Equal(position, list.Position, 1f);
    }

    [Fact]
    public void WhoScrollsInTheFrameOfAChangeSeesNothingThatHasGone()
    {
        list.Source = this;
        bench.Frames();
        count = 2;
        list.Source = this;
        Diary();
        list.Position = 500;
        Assert.Equal("", Diary());
        bench.Frames();
        Assert.Equal((2, 1), (list.CellCount, list.LastVisibleIndex));
    }

    /// <summary>Asking for its place measures a new window first.</summary>
    [Fact]
    public void AListThatGrowsTallerAsItGetsShorterSeesNothingThatHasGone()
    {
        list.Source = this;
        bench.Frames();
        Diary();
        count = 2;
        list.Rectangle!.SizeDelta = new(300, 400);
        list.Reload();
        Assert.DoesNotContain("fill 3", Diary());
        Assert.Equal((2, 1), (list.CellCount, list.LastVisibleIndex));
    }

    [Fact]
    public void ACellMayShortenTheListAsItAppears()
    {
        list.CellVisibilityChanged += _ =>
        {
            if (count > 1) list.Source = this;
            count = 1;
        };
        list.Source = this;
        bench.Frames();
        Assert.DoesNotContain("fill 1", Diary());
        bench.Frames();
        Assert.Equal(1, list.CellCount);
    }

    [Fact]
    public void TenThousandRowsScrollWithoutNewCells()
    {
        list.Source = this;
        bench.Frames();
        for (var position = 0f; position < list.ScrollLength; position += 977) list.Position = position;
        Assert.InRange(created, 3, 5);
        list.Reload(1);
        Assert.Equal(9_999, list.LastVisibleIndex);
        Assert.Equal(list.ScrollLength, list.Position, 0.01f);
    }

    [Fact]
    public void AnEmptyPlaceLeavesEveryOtherRowWhereItWas()
    {
        emptyPlace = 1;
        list.Source = this;
        bench.Frames();
        foreach (var position in new[] { 0f, 1, 61, 40, 0 })
        {
            list.Position = position;
            var expected = Enumerable.Range(list.FirstVisibleIndex, list.LastVisibleIndex - list.FirstVisibleIndex + 1)
                .Where(i => i != emptyPlace);
            Assert.Equal(expected, list.ActiveCells.ToArray().Select(cell => cell.DataIndex));
        }
    }

    [Fact]
    public void JumpsAndNeedsOnlyTheWayThatIsNeeded()
    {
        list.Source = this;
        bench.Frames();
        list.JumpTo(300, viewShare: 0, cellShare: 0);
        Assert.Equal(300, list.FirstVisibleIndex);
        Assert.False(list.BringIntoView(300));
        Assert.True(list.BringIntoView(302, seconds: 0.2f));
        bench.Frames(4);
        Assert.Equal(302, list.LastVisibleIndex);
        Assert.False(list.IsTweening);
    }

    [Fact]
    public void ReloadingInPlaceKeepsThePositionAndFewerRowsPullItBack()
    {
        list.Source = this;
        bench.Frames();
        list.Position = 5_000;
        list.ReloadInPlace();
        Assert.Equal(5_000, list.Position);
        count = 2;
        list.ReloadInPlace();
        Assert.Equal((0, 1), (list.FirstVisibleIndex, list.LastVisibleIndex));
        list.GetCellAt(1)!.DataIndex = 777;
        Assert.NotNull(list.GetCellAt(1));
        count = 0;
        list.ReloadInPlace();
        Assert.Empty(list.ActiveCells);
    }
}
