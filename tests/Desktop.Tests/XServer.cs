using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Tests;

/// <summary>Moves the mouse, presses keys and asks windows to close, as a person at an X server does.</summary>
sealed unsafe partial class XServer : IDisposable
{
    const int ToParent = 2;
    const int ClientMessage = 33, LongWords = 32, AnyModifier = 1 << 15, ButtonPressMask = 4, WaitsForManager = 0, ReplayPointer = 2;

    readonly nint display = XOpenDisplay(0);

    public static bool IsThere => OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libXtst.so.6", out _);

    static nuint Window => (nuint)SDL_GetNumberProperty(
        SDL_GetWindowProperties(SDL_GL_GetCurrentWindow()), SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);

    /// <summary>Other programs may have had the keys, and left them to nobody.</summary>
    public void TurnToWindow()
    {
        XSetInputFocus(display, Window, ToParent, 0);
        Wait();
    }

    public void PointAtWindow(int x = 90)
    {
        int left, top;
        SDL_GetWindowPosition(SDL_GL_GetCurrentWindow(), &left, &top);
        XTestFakeMotionEvent(display, -1, left + x, top + 50, 0);
        Wait();
    }

    public void Press() => UseButton(1);
    public void LetGo() => UseButton(0);

    /// <summary>From now on a window manager looks at each press before the window hears of it.</summary>
    public void ManageClicks()
    {
        XGrabButton(display, 1, AnyModifier, Window, 0, ButtonPressMask, WaitsForManager, 1, 0, 0);
        Wait();
    }

    public void PassClickOn()
    {
        Event press;
        XNextEvent(display, &press);
        XAllowEvents(display, ReplayPointer, 0);
        Wait();
    }

    public void Type(int symbol)
    {
        foreach (var isDown in new[] { 1, 0 }) XTestFakeKeyEvent(display, XKeysymToKeycode(display, symbol), isDown, 0);
        Wait();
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
        Wait();
    }

    public void Dispose() => XCloseDisplay(display);

    void UseButton(int isDown)
    {
        XTestFakeButtonEvent(display, 1, isDown, 0);
        Wait();
    }

    void Wait() => XSync(display, 0);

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
    private static partial int XSetInputFocus(nint display, nuint window, int afterwards, nint time);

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
    private static partial byte XKeysymToKeycode(nint display, nint symbol);

    [LibraryImport("libX11.so.6")]
    private static partial int XGrabButton(nint display, uint button, uint modifiers, nuint window, int isOwner, uint mask,
        int pointerMode, int keyboardMode, nuint confinedTo, nuint cursor);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, Event* next);

    [LibraryImport("libX11.so.6")]
    private static partial int XAllowEvents(nint display, int mode, nint time);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeKeyEvent(nint display, uint keycode, int isPress, nuint delay);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int isPress, nuint delay);
}
