using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class ScrollerListTests : IDisposable
{
    readonly AssetBench bench = new();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void EveryCallerHearsOnceThatTheListCanShowItsData()
    {
        bench.Engine.Templates.Register("Test/Row", () => Kit.ListRow(new Row()));
        var view = Kit.List();
        var list = new Names { Scroller = view, EntryAssetReference = "Test/Row" };
        view.Object.Add(list);
        var root = view.Object.Awaken();
        ((RectTransform)root.Transform).SizeDelta = new(400, 800);
        var heard = new List<string>();

        list.SetData(["a"], () => heard.Add("first"));
        list.SetData(["b", "c"], () => heard.Add("second"));
        Assert.Empty(heard);
        bench.Frames(4);
        Assert.Equal(["first", "second"], heard);
        Assert.Equal(["b", "c"], Shown());

        list.SetData(["d"], () => heard.Add("third"));
        Assert.Equal("third", heard[^1]);
        bench.Frames(4);
        Assert.Equal(["d"], Shown());
        root.Destroy();

        string[] Shown() => [.. view.ActiveCells.ToArray().Select(cell => ((Row)cell).Text)];
    }

    [Fact]
    public void AGroupKeepsItsFirstEntries()
    {
        var group = new SimpleEnhancedListGroup { GroupEntryPrefab = new Template("Entry", () => Kit.Box("Entry")) };
        var root = Kit.ListRow(group).Awaken();
        group.CreateEntries(5);
        SceneObject[] first = [.. group.Entries.Take(3)];
        group.CreateEntries(3);
        Assert.Equal(first, group.Entries);
        root.Destroy();
    }

    [Fact]
    public void ACopyThatWentBackToItsPoolReadsAsNone()
    {
        var template = new Template("Spark", () => new SceneObject("Spark") { new PoolableObject() });
        var spark = ObjectPoolController.Instantiate(template);
        var reference = new PoolableReference<PoolableObject>(spark.GetComponent<PoolableObject>());
        Assert.NotNull(reference.Get());
        ObjectPoolController.Destroy(spark);
        Assert.Same(spark, ObjectPoolController.Instantiate(template));
        Assert.Null(reference.Get());
        spark.Destroy();
    }

    sealed class Row : VyrnScrollListCellView
    {
        public string Text { get; set; } = "";
    }

    sealed class Names : EnhancedScrollerList<string>
    {
        public override ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
        {
            var row = (Row)list.TakeCell(EntryPrefab!);
            row.Text = Data![dataIndex];
            return row;
        }
    }
}
