using System.Numerics;

namespace Ostrevan.Desktop.Tests;

public sealed unsafe class WindowPlaceTests(TestWindow window)
{
    /// <summary>Also when another size was chosen while the window covered its monitor.</summary>
    [Fact]
    public void TheWindowComesBackFromFullScreenInItsOwnSize()
    {
        var (before, covering, after) = window.Run(() =>
        {
            var place = window.Opened;
            var before = place.Size;
            place.IsFullScreen = true;
            var covering = new WindowSize(place.Width, place.Height);
            Assert.Equal((before, place.Monitors[place.Monitor].Size), (place.Size, covering));
            place.Size = new WindowSize(400, 300);
            place.IsFullScreen = false;
            var after = new WindowSize(place.Width, place.Height);
            place.Size = before;
            return (before, covering, after);
        });
        Assert.NotEqual(before, covering);
        Assert.Equal(new WindowSize(400, 300), after);
    }

    [Fact]
    public void TheWindowComesBackFromFullScreenToItsPlaceAndOthersComeBeforeItMeanwhile()
    {
        var (place, isBeforeAll) = window.Run(() =>
        {
            var handle = SDL_GL_GetCurrentWindow();
            SDL_SetWindowPosition(handle, 30, 40);
            SDL_SyncWindow(handle);
            window.Opened.IsFullScreen = true;
            var isBeforeAll = (SDL_GetWindowFlags(handle) & SDL_WindowFlags.SDL_WINDOW_ALWAYS_ON_TOP) != 0;
            window.Opened.IsFullScreen = false;
            int left, top;
            SDL_GetWindowPosition(handle, &left, &top);
            return (new Vector2(left, top), isBeforeAll);
        });
        Assert.Equal((new Vector2(30, 40), false), (place, isBeforeAll));
    }

    /// <summary>Graphics drivers there let nothing come before a window of its monitor's size.</summary>
    [Fact]
    public void OnWindowsTheWindowIsNeverQuiteAsLargeAsItsMonitor()
    {
        Assert.SkipUnless(OperatingSystem.IsWindows(), "Elsewhere it may be.");
        var (monitor, real, seen) = window.Run(() =>
        {
            var place = window.Opened;
            int width, height;
            place.IsFullScreen = true;
            SDL_GetWindowSize(SDL_GL_GetCurrentWindow(), &width, &height);
            var seen = new WindowSize(place.Width, place.Height);
            place.IsFullScreen = false;
            return (place.Monitors[place.Monitor].Size, new WindowSize(width, height), seen);
        });
        Assert.Equal((monitor with { Width = monitor.Width + 1 }, monitor), (real, seen));
    }

    /// <summary>Only Wayland's could. Elsewhere older drivers need the alpha to copy smooth pictures.</summary>
    [Fact]
    public void NoDesktopCanShowThroughTheWindow()
    {
        var (alpha, driver) = window.Run(() =>
        {
            int bits;
            Assert.True(SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_ALPHA_SIZE, &bits));
            return (bits, SDL_GetCurrentVideoDriver());
        });
        Assert.Equal(driver == "wayland", alpha == 0);
    }

    [Fact]
    public void AWishToCloseIsRememberedHoweverOftenTheGameLooks()
    {
        Assert.SkipUnless(XServer.IsThere, "Nothing closes windows here.");
        var (before, after) = window.Run(() =>
        {
            using var person = new XServer();
            person.PointAtWindow();
            var input = window.Listen(new DeviceInput());
            var before = input.IsClosing;
            person.CloseWindowBelowPointer();
            TestWindow.Settle(input);
            return (before, input.IsClosing);
        });
        Assert.Equal((false, true), (before, after));
    }
}
