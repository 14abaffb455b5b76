using System.Runtime.InteropServices;
using Ostrevan.Client;
using Ostrevan.Desktop.Drawing;
using Raylib_cs;
using SkiaSharp;

namespace Ostrevan.Desktop;

/// <summary>The game's window with its graphics context. Everything that draws runs on the thread that made it.</summary>
sealed class Window : IDisposable
{
    const ConfigFlags Flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow;

    public Window(int width, int height)
    {
        RaylibLog.Start();
        // A processor that draws in place of a graphics card would take twice as long for smooth edges.
        Ray.SetConfigFlags(GraphicsCard.IsLikely ? Flags | ConfigFlags.Msaa4xHint : Flags);
        Ray.InitWindow(width, height, $"Ostrevan {ClientConstants.GameVersionToPlaces(ClientConstants.GameVersionPlaces)}");
        Ray.SetExitKey(KeyboardKey.Null);
    }

    public int Width => Math.Max(Ray.GetScreenWidth(), 1);
    public int Height => Math.Max(Ray.GetScreenHeight(), 1);
    public float DotsPerInch => 96 * Math.Max(Ray.GetWindowScaleDPI().Y, 0.5f);
    public bool IsMinimised => Ray.IsWindowMinimized();

    public unsafe void ShowIcon(SKBitmap picture) => Ray.SetWindowIcon(new Raylib_cs.Image
    {
        Data = (void*)picture.GetPixels(), Width = picture.Width, Height = picture.Height, Mipmaps = 1,
        Format = PixelFormat.UncompressedR8G8B8A8,
    });

    public void Dispose()
    {
        // The window library lets go of this one, and in Wine a thread may still be in it.
        if (OperatingSystem.IsWindows()) NativeLibrary.TryLoad("xinput1_4.dll", out _);
        Ray.CloseWindow();
    }
}
