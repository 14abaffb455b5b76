using BenchmarkDotNet.Attributes;
using Ostrevan.Desktop;
using Ostrevan.Desktop.Drawing;
using Tabletop;

namespace Ostrevan.Benchmarks;

/// <summary>What the interface costs in a frame that has 16.7 ms.</summary>
[MemoryDiagnoser]
public class InterfaceBenchmarks : IListSource
{
    readonly Template<ListCell> rows = new("Row", () =>
    {
        var cell = new ListCell();
        Kit.ListRow(cell, Kit.Icon("SA_ElementTypes[fire]", 40), Kit.Text("Tusk the Loud"));
        return cell;
    });

    Engine resting = null!, scrolling = null!, popping = null!;
    ListView list = null!;
    float position;

    [GlobalSetup]
    public void SetUp()
    {
        resting = ShowRestingScreen();

        scrolling = Start();
        list = Kit.List(this);
        ((RectTransform)list.Transform).Stretch();
        Show([list]);
        scrolling.Frame(1 / 60f);

        popping = Start();
        Show([]);
        popping.Frame(1 / 60f);
    }

    [Benchmark]
    public void RestingScreenOf2000Objects() => resting.Frame(1 / 60f);

    [Benchmark]
    public void ListOf10000RowsScrolls()
    {
        list.Position = position = (position + 45) % list.ScrollLength;
        scrolling.Frame(1 / 60f);
    }

    [Benchmark]
    public void PopupOf100WidgetsOpens()
    {
        var popup = Kit.Panel([.. Enumerable.Range(0, 100).Select(_ => (SceneObject)Kit.Button("Mend"))]).Awaken();
        popping.Frame(1 / 60f);
        popup.Destroy();
        popping.Frame(1 / 60f);
    }

    public int GetNumberOfCells(ListView of) => 10_000;
    public float GetCellViewSize(ListView of, int dataIndex) => dataIndex % 3 == 0 ? 90 : 60;
    public ListCell GetCellView(ListView of, int dataIndex, int cellIndex) => of.TakeCell(rows);

    /// <summary>Four objects a tile: 2,000 and the canvas.</summary>
    static Engine ShowRestingScreen(int width = 1920, int height = 1080)
    {
        var engine = Start();
        engine.Screen.Resize(width, height);
        Show(Enumerable.Range(0, 500)
            .Select(_ => Kit.Row(0, Kit.Icon("SA_ElementTypes[ice]", 20), Kit.Text("3"), Kit.Box("Empty", 10, 10))));
        engine.Frame(1 / 60f);
        engine.Frame(1 / 60f);
        return engine;
    }

    static Engine Start() => new(content: Content.Find());

    static void Show(IEnumerable<SceneObject> children) => new SceneObject("Canvas", new RectTransform())
    {
        new Canvas(), new GridGroup { CellSize = new(60, 30) }, children,
    }.Awaken();

    // The quads of the resting screen. This needs a display, also a virtual one; without it, it says so and the others run on.

    /// <summary>Small, so that the calls count and not the filling.</summary>
    const int Width = 192, Height = 108;

    Window window = null!;
    InterfaceRenderer renderer = null!;

    [GlobalSetup(Target = nameof(QuadsAreDrawn))]
    public void SetUpDrawing()
    {
        window = new Window(Width, Height, isExact: true);
        resting = ShowRestingScreen(Width, Height);
        renderer = new InterfaceRenderer(resting.Content, new TextureStore());
    }

    [GlobalCleanup(Target = nameof(QuadsAreDrawn))]
    public void CloseWindow() => window.Dispose();

    [Benchmark]
    public void QuadsAreDrawn()
    {
        Gl.ClearScreenBuffers();
        renderer.Draw(resting.Picture.Interface, resting.Screen);
        // A picture can only be read once it is finished.
        Screenshot.Take(1, 1).Dispose();
    }
}
