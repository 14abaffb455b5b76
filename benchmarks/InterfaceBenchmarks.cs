using BenchmarkDotNet.Attributes;
using Ostrevan.Desktop;
using Ostrevan.Desktop.Drawing;
using Raylib_cs;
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

    // The quads of the resting screen, drawn by the game and by the window library's own calls. These two need a
    // display, also a virtual one; without it they say so and the others run on.

    /// <summary>Small, so that the calls count and not the filling.</summary>
    const int Width = 192, Height = 108;

    Window window = null!;
    InterfaceRenderer renderer = null!;
    TextureStore textures = null!;

    [GlobalSetup(Targets = [nameof(QuadsDrawnByTheGame), nameof(QuadsDrawnByRaylib)])]
    public void SetUpDrawing()
    {
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        window = new Window(Width, Height);
        resting = ShowRestingScreen(Width, Height);
        textures = new TextureStore();
        renderer = new InterfaceRenderer(resting.Content, textures);
    }

    [GlobalCleanup(Targets = [nameof(QuadsDrawnByTheGame), nameof(QuadsDrawnByRaylib)])]
    public void CloseWindow() => window.Dispose();

    [Benchmark]
    public void QuadsDrawnByTheGame()
    {
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        renderer.Draw(resting.Picture.Interface, resting.Screen);
        WaitForTheCard();
    }

    [Benchmark]
    public void QuadsDrawnByRaylib()
    {
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.PushMatrix();
        Rlgl.Translatef(0, Height, 0);
        Rlgl.Scalef(resting.Screen.PixelsPerUnit, -resting.Screen.PixelsPerUnit, 1);
        var list = resting.Picture.Interface;
        foreach (var run in list.Runs)
        {
            Rlgl.SetTexture(textures.IdOf(run.Style.Texture));
            Rlgl.Begin(DrawMode.Quads);
            foreach (ref readonly var vertex in list.Vertices.Slice(run.FirstQuad * 4, run.QuadCount * 4))
            {
                Rlgl.Color4ub((byte)vertex.Rgba, (byte)(vertex.Rgba >> 8), (byte)(vertex.Rgba >> 16), (byte)(vertex.Rgba >> 24));
                Rlgl.TexCoord2f(vertex.TexturePoint.X, vertex.TexturePoint.Y);
                Rlgl.Vertex2f(vertex.Position.X, vertex.Position.Y);
            }
            Rlgl.End();
        }
        Rlgl.PopMatrix();
        Rlgl.DrawRenderBatchActive();
        WaitForTheCard();
    }

    /// <summary>A picture can only be read once it is finished.</summary>
    static unsafe void WaitForTheCard() => Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));
}
