using BenchmarkDotNet.Attributes;
using Ostrevan.Desktop;
using Ostrevan.Desktop.Drawing;
using Raylib_cs;
using Tabletop;

namespace Ostrevan.Benchmarks;

/// <summary>The quads of the resting screen, drawn by the game and by the window library's own calls. These two need a
/// display, also a virtual one; without it they say so and the others run on.</summary>
public partial class InterfaceBenchmarks
{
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
