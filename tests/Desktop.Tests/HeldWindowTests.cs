using System.Runtime.InteropServices;
using Ostrevan.Desktop.Devices;

namespace Ostrevan.Desktop.Tests;

public sealed unsafe partial class HeldWindowTests(TestWindow window)
{
    const uint KeyDown = 0x100, SystemCommand = 0x112;
    const nint Escape = 0x1b, Move = 0xf010;

    /// <summary>Here as on Windows, where the system asks for pictures in the midst of reading.</summary>
    [Fact]
    public void WhileTheWindowIsHeldTheGameGoesOnFrameByFrame() => window.Run(() =>
    {
        var frames = 0;
        var isDrawing = false;
        HeldWindow.Read(() =>
        {
            AskForPicture();
            AskForPicture();
        }, () =>
        {
            Assert.False(isDrawing);
            isDrawing = true;
            AskForPicture();
            isDrawing = false;
            frames++;
        });
        AskForPicture();
        Assert.Equal(2, frames);

        var isLetGo = false;
        Assert.Throws<TimeoutException>(() => HeldWindow.Read(() =>
        {
            AskForPicture();
            isLetGo = true;
        }, () => throw new TimeoutException()));
        Assert.True(isLetGo);
        return 0;
    });

    /// <summary>From the window's menu it is moved until a key ends that.</summary>
    [Fact]
    public void OnWindowsTheGameGoesOnWhileSomebodyMovesItsWindow()
    {
        Assert.SkipUnless(OperatingSystem.IsWindows(), "Elsewhere nothing holds it up.");
        const int enough = 10;
        var frames = 0;
        window.Run(() =>
        {
            var input = window.Listen(new DeviceInput());
            var handle = SDL_GetPointerProperty(
                SDL_GetWindowProperties(SDL_GL_GetCurrentWindow()), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
            PostMessage(handle, SystemCommand, Move, 0);
            using var patience = new Timer(_ => LetGo(), null, 20_000, Timeout.Infinite);
            HeldWindow.Read(input.Poll, () =>
            {
                if (++frames == enough) LetGo();
            });
            return 0;

            void LetGo() => PostMessage(handle, KeyDown, Escape, 0);
        });
        Assert.InRange(frames, enough, int.MaxValue);
    }

    static void AskForPicture()
    {
        var wish = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_EXPOSED };
        wish.window.data1 = 1;
        SDL_PushEvent(&wish);
    }

    [LibraryImport("user32.dll", EntryPoint = "PostMessageW")]
    private static partial int PostMessage(nint window, uint message, nint what, nint more);
}
