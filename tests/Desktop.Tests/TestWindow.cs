using System.Collections.Concurrent;
using System.Numerics;
using Ostrevan.Desktop.Devices;
using Ostrevan.Desktop.Drawing;
using SkiaSharp;
using Xunit.Sdk;
using Xunit.v3;

// One window, one engine.
[assembly: Parallelization(Mode = ParallelMode.None)]
[assembly: AssemblyFixture(typeof(Ostrevan.Desktop.Tests.TestWindow))]

namespace Ostrevan.Desktop.Tests;

/// <summary>A real window of 192 × 108 pixels, ten canvas units to a pixel. All drawing happens on the thread that opened it.</summary>
public sealed class TestWindow : IDisposable
{
    const int Width = 192, Height = 108;

    readonly BlockingCollection<Action> work = [];
    readonly Thread thread;

    public TestWindow()
    {
        thread = new Thread(() =>
        {
            foreach (var action in work.GetConsumingEnumerable()) action();
        });
        thread.Start();
    }

    Window? window;
    FrameRenderer? renderer;

    internal Window Opened => window!;

    /// <summary>The colours at some canvas points, as RRGGBB, after the window has shown one frame.</summary>
    internal string[] Draw(FramePicture picture, params Vector2[] points) =>
        Run(() => Draw(renderer ??= new FrameRenderer(Content.Find()), picture, points));

    /// <summary>Whether the window shows the frame instead of keeping the one before.</summary>
    internal bool Shows(FramePicture picture, bool isPlaceOnItsWay) => Run(() =>
    {
        renderer ??= new FrameRenderer(Content.Find());
        renderer.PlaceChange.IsOnItsWay = isPlaceOnItsWay;
        var screen = new Screen();
        screen.Resize(Width, Height);
        return renderer.Draw(picture, screen);
    });

    /// <summary>Like <see cref="Draw(FramePicture, Vector2[])"/>, with other shaders.</summary>
    internal string[] DrawWith(Content content, FramePicture picture, params Vector2[] points) =>
        Run(() => Draw(new FrameRenderer(content), picture, points));

    /// <summary>All pixels, as players see them who have chosen that quality.</summary>
    internal byte[] DrawAt(int level, Func<FramePicture> look) => Run(() =>
    {
        var renderer = new FrameRenderer(Content.Find()) { Quality = PictureQuality.Of(level), DrawsShadows = level > 1 };
        for (var frame = 0; frame < 40; frame++) Draw(renderer, look(), []);
        using var shown = Screenshot.Take(Width, Height);
        return shown.Bytes;
    });

    public void Dispose()
    {
        if (window != null) Run(() => { window.Dispose(); return 0; });
        work.CompleteAdding();
        thread.Join();
    }

    /// <summary>From now on, on the thread that opened the window.</summary>
    internal DesktopInput Listen(DeviceInput devices)
    {
        var input = new DesktopInput(devices, Opened);
        Settle(input);
        devices.Take();
        return input;
    }

    /// <summary>The system tells of what happened when it likes.</summary>
    internal static void Settle(DesktopInput input)
    {
        for (var i = 0; i < 10; i++)
        {
            Thread.Sleep(10);
            input.Poll();
        }
    }

    static string[] Draw(FrameRenderer renderer, FramePicture picture, Vector2[] points)
    {
        var screen = new Screen();
        screen.Resize(Width, Height);
        renderer.PlaceChange.IsOnItsWay = false;
        while (!renderer.Draw(picture, screen)) { }
        using var shown = Screenshot.Take(Width, Height);
        return [.. points.Select(point => ColorAt(shown, point))];
    }

    static string ColorAt(SKBitmap shown, Vector2 point)
    {
        var color = shown.GetPixel((int)(point.X / 10), Height - 1 - (int)(point.Y / 10));
        return $"{color.Red:x2}{color.Green:x2}{color.Blue:x2}";
    }

    /// <summary>On the thread that opened the window.</summary>
    internal T Run<T>(Func<T> action)
    {
        Assert.SkipWhen(Environment.GetEnvironmentVariable("DISPLAY") is null or "", "There is no display; ./test brings one.");
        var done = new TaskCompletionSource<T>();
        work.Add(() =>
        {
            try
            {
                window ??= new Window(Width, Height, isExact: true);
                done.SetResult(action());
            }
            catch (Exception exception)
            {
                done.SetException(exception);
            }
        });
        return done.Task.GetAwaiter().GetResult();
    }
}
