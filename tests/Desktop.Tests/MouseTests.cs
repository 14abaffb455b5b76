using System.Runtime.InteropServices;
using Ostrevan.Desktop.Devices;

namespace Ostrevan.Desktop.Tests;

public sealed partial class MouseTests(TestWindow window)
{
    /// <param name="moves">d and u press and let go the left button, a stroke is the time in which the game looks.</param>
    /// <param name="isLate">On Windows the window has seen a press before the system tells of it.</param>
    [Theory]
    [InlineData("d|u|", "down up")]
    [InlineData("d||||u|", "down up", true)]
    [InlineData("d|u|", "down up", true)]
    [InlineData("du|", "down up", true)]
    [InlineData("dud||u", "down up down up", true)]
    [InlineData("du|", "down up")]
    [InlineData("dudu|", "down up down up")]
    [InlineData("dud||u", "down up down up")]
    [InlineData("d|ud|u|", "down up down up")]
    public void EveryPressIsToldOnceHoweverShortItIs(string moves, string expected, bool isLate = false)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libXtst.so.6", out _), "Nothing moves the mouse here.");
        var devices = new DeviceInput();
        window.Run(() =>
        {
            IMousePresses presses = isLate ? new LatePresses(new LinuxMousePresses()) : new LinuxMousePresses();
            var (input, display) = (new DesktopInput(devices, presses), XOpenDisplay(0));
            var corner = Raylib_cs.Raylib.GetWindowPosition();
            XTestFakeMotionEvent(display, -1, (int)corner.X + 90, (int)corner.Y + 50, 0);
            for (var i = 0; i < 5; i++) Look();
            devices.Take();
            foreach (var move in moves)
                if (move == '|') Look();
                else XTestFakeButtonEvent(display, 1, move == 'd' ? 1 : 0, 0);
            for (var i = 0; i < 3; i++) Look();
            return XCloseDisplay(display);

            void Look()
            {
                XSync(display, 0);
                Thread.Sleep(5);
                input.Poll();
            }
        });
        var told = devices.Take().ToArray().Where(happened => happened.Kind is DeviceEventKind.PointerDown or DeviceEventKind.PointerUp);
        Assert.Equal(expected, string.Join(" ", told.Select(happened => happened.Kind == DeviceEventKind.PointerDown ? "down" : "up")));
    }

    sealed class LatePresses(IMousePresses system) : IMousePresses
    {
        readonly List<int> before = [];

        public void Read(List<int> pressed)
        {
            pressed.AddRange(before);
            before.Clear();
            system.Read(before);
        }
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int isPress, nuint delay);
}
