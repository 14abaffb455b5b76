using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Tests;

/// <summary>Moves the mouse, presses keys and asks windows to close, as a person at an X server does.</summary>
sealed unsafe partial class XServer : IDisposable
{
    const int ClientMessage = 33, LongWords = 32, FocusFollowsPointer = 1;

    readonly nint display = XOpenDisplay(0);

    public static bool IsThere => OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libXtst.so.6", out _);

    public void PointAtWindow()
    {
        var corner = Raylib_cs.Raylib.GetWindowPosition();
        XTestFakeMotionEvent(display, -1, (int)corner.X + 90, (int)corner.Y + 50, 0);
    }

    public void Press() => XTestFakeButtonEvent(display, 1, 1, 0);
    public void LetGo() => XTestFakeButtonEvent(display, 1, 0, 0);
    public void Wait() => XSync(display, 0);

    /// <summary>Keys go to the window below the pointer from now on.</summary>
    public void TakeKeyboard() => XSetInputFocus(display, FocusFollowsPointer, 0, 0);

    public void Type(int symbol)
    {
        foreach (var isDown in new[] { 1, 0 }) XTestFakeKeyEvent(display, XKeysymToKeycode(display, symbol), isDown, 0);
    }

    /// <summary>What the cross in its title bar does.</summary>
    public void CloseWindowBelowPointer()
    {
        var below = XDefaultRootWindow(display);
        for (var next = below; next != 0; XQueryPointer(display, below, out _, out next, out _, out _, out _, out _, out _)) below = next;
        var asked = new Event
        {
            Type = ClientMessage, Window = below, Format = LongWords,
            Message = XInternAtom(display, "WM_PROTOCOLS", 0), Wish = XInternAtom(display, "WM_DELETE_WINDOW", 0),
        };
        XSendEvent(display, below, 0, 0, &asked);
    }

    public void Dispose() => XCloseDisplay(display);

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public nuint Window;
        [FieldOffset(40)] public nuint Message;
        [FieldOffset(48)] public int Format;
        [FieldOffset(56)] public nuint Wish;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XQueryPointer(nint display, nuint window,
        out nuint root, out nuint child, out int rootX, out int rootY, out int x, out int y, out uint buttons);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nuint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial int XSendEvent(nint display, nuint window, int propagates, nint mask, Event* message);

    [LibraryImport("libX11.so.6")]
    private static partial int XSetInputFocus(nint display, nint window, int revertTo, nint time);

    [LibraryImport("libX11.so.6")]
    private static partial byte XKeysymToKeycode(nint display, nint symbol);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeKeyEvent(nint display, uint keycode, int isPress, nuint delay);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int isPress, nuint delay);
}
