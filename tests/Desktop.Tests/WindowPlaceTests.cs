using System.Numerics;
using Ostrevan.Desktop.Devices;
using Raylib_cs;

namespace Ostrevan.Desktop.Tests;

public sealed class WindowPlaceTests(TestWindow window)
{
    /// <summary>Also when another size was chosen while the window covered its monitor.</summary>
    [Fact]
    public void TheWindowComesBackFromFullScreenInItsOwnSize()
    {
        var (before, covering, after) = window.Run(() =>
        {
            IHost host = new DesktopHost(null);
            var before = host.WindowSize;
            host.IsFullScreen = true;
            Settle();
            var covering = new WindowSize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
            Assert.Equal((before, host.Monitors[host.Monitor].Size), (host.WindowSize, covering));
            host.WindowSize = new WindowSize(400, 300);
            host.IsFullScreen = false;
            Settle();
            var after = new WindowSize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
            host.WindowSize = before;
            Settle();
            return (before, covering, after);
        });
        Assert.NotEqual(before, covering);
        Assert.Equal(new WindowSize(400, 300), after);
    }

    [Fact]
    public void TheWindowComesBackFromFullScreenToItsPlace()
    {
        var place = window.Run(() =>
        {
            IHost host = new DesktopHost(null);
            Raylib.SetWindowPosition(30, 40);
            Settle();
            host.IsFullScreen = true;
            Settle();
            host.IsFullScreen = false;
            Settle();
            return Raylib.GetWindowPosition();
        });
        Assert.Equal(new Vector2(30, 40), place);
    }

    [Fact]
    public void OtherWindowsComeBeforeOneThatCoversItsMonitor()
    {
        var isBeforeAll = window.Run(() =>
        {
            IHost host = new DesktopHost(null);
            host.IsFullScreen = true;
            Settle();
            var isBeforeAll = Raylib.IsWindowState(ConfigFlags.TopmostWindow);
            host.IsFullScreen = false;
            Settle();
            return isBeforeAll;
        });
        Assert.False(isBeforeAll);
    }

    [Fact]
    public void AWishToCloseIsRememberedHoweverOftenTheGameLooks()
    {
        Assert.SkipUnless(XServer.IsThere, "Nothing closes windows here.");
        var (before, after) = window.Run(() =>
        {
            var input = new DesktopInput(new DeviceInput(), null);
            using var person = new XServer();
            person.PointAtWindow();
            input.Poll();
            var before = input.IsClosing;
            person.CloseWindowBelowPointer();
            person.Wait();
            for (var i = 0; i < 10; i++)
            {
                Thread.Sleep(10);
                input.Poll();
            }
            return (before, input.IsClosing);
        });
        Assert.Equal((false, true), (before, after));
    }

    /// <summary>The system resizes windows when it likes.</summary>
    static void Settle()
    {
        for (var i = 0; i < 10; i++)
        {
            Thread.Sleep(10);
            Raylib.PollInputEvents();
        }
    }
}
