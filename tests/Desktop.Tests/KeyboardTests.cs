using System.Runtime.InteropServices;
using Ostrevan.Desktop.Devices;

namespace Ostrevan.Desktop.Tests;

public sealed partial class KeyboardTests(TestWindow window)
{
    const int EnterSymbol = 0xFF0D, FocusFollowsPointer = 1;

    [Fact]
    public void LettersComeBeforeTheEnterThatFollowsThem()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libXtst.so.6", out _), "Nothing presses keys here.");
        var devices = new DeviceInput();
        window.Run(() =>
        {
            var (input, display) = (new DesktopInput(devices, null), XOpenDisplay(0));
            var corner = Raylib_cs.Raylib.GetWindowPosition();
            XTestFakeMotionEvent(display, -1, (int)corner.X + 90, (int)corner.Y + 50, 0);
            XSetInputFocus(display, FocusFollowsPointer, 0, 0);
            for (var i = 0; i < 5; i++) Look();
            devices.Take();
            foreach (var symbol in new[] { 'h', 'i', EnterSymbol })
                foreach (var isDown in new[] { 1, 0 })
                    XTestFakeKeyEvent(display, XKeysymToKeycode(display, symbol), isDown, 0);
            for (var i = 0; i < 3; i++) Look();
            return XCloseDisplay(display);

            void Look()
            {
                XSync(display, 0);
                Thread.Sleep(5);
                input.Poll();
            }
        });
        var told = devices.Take().ToArray().Where(happened =>
            happened.Kind == DeviceEventKind.Text || happened is { Kind: DeviceEventKind.KeyDown, Code: (int)Key.Enter });
        Assert.Equal(['h', 'i', (int)Key.Enter], told.Select(happened => happened.Code));
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XSetInputFocus(nint display, nint window, int revertTo, nint time);

    [LibraryImport("libX11.so.6")]
    private static partial byte XKeysymToKeycode(nint display, nint symbol);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeKeyEvent(nint display, uint keycode, int isPress, nuint delay);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);
}
