using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Menus;

public sealed class LongListTests(ServerContentFixture fixture) : IDisposable
{
    const int Length = 5_000, Frames = 400;

    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    /// <summary>What a row writes anew has to be laid out and painted; nothing else may cost anything.</summary>
    [Fact]
    public void AListOfAnyLengthScrollsWithoutNewRowsAndWithoutGarbage()
    {
        var list = Kit.List("", () => new Row());
        var created = 0;
        list.View.CellCreated += _ => created++;
        var root = new SceneObject("Root", new RectTransform()) { new Canvas(), list.Object }.Awaken();
        ((RectTransform)list.Object.Transform).Stretch();
        list.Items = [.. Enumerable.Range(0, Length)];
        bench.Frames(3);
        Scroll(list.View);
        var rows = created;
        var before = GC.GetAllocatedBytesForCurrentThread();
        Scroll(list.View);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / Frames, 0, 200);
        Assert.Equal(rows, created);
        root.Destroy();
    }

    void Scroll(ListView view)
    {
        for (var i = 0; i < Frames; i++)
        {
            view.Position += 40;
            bench.Engine.Frame(0.016f);
        }
    }

    sealed class Row : ItemRow<int>
    {
        readonly Image icon = Kit.Icon("SA_MenuIcons[letter]", 52);

        public Row() => Kit.ListRow(this, icon, Kit.Column(0, Kit.Text("A guest", bold: true), Kit.Note("Brings a chair.")).Growing());

        protected override void Show(int item) => icon.Alpha = item % 3 * 0.5f;
    }
}
