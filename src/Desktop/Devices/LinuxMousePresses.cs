using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Devices;

/// <summary>Listens to the mouse beside the window, through a connection of its own to the X server.</summary>
sealed partial class LinuxMousePresses : IMousePresses
{
    const int GenericEvent = 35, AllMasterDevices = 1, RawButtonPress = 15;

    readonly nint display;

    /// <exception cref="NotSupportedException">There is no X server that tells.</exception>
    public unsafe LinuxMousePresses()
    {
        display = XOpenDisplay(null);
        var major = 2;
        var minor = 2;
        if (display == 0 || XQueryExtension(display, "XInputExtension", out _, out _, out _) == 0
            || XIQueryVersion(display, ref major, ref minor) != 0)
            throw new NotSupportedException("There is no X server with its input extension.");
        var events = stackalloc byte[] { 0, 1 << RawButtonPress - 8 };
        XISelectEvents(display, XDefaultRootWindow(display), new EventMask { Device = AllMasterDevices, Length = 2, Events = events }, 1);
        _ = XFlush(display);
    }

    public unsafe void Read(List<int> pressed)
    {
        while (XPending(display) > 0)
        {
            var happened = default(Event);
            _ = XNextEvent(display, ref happened);
            if (happened.Type != GenericEvent || XGetEventData(display, ref happened) == 0) continue;
            // The wheel counts as buttons too.
            if (happened.Data->Button is >= 1 and <= 3 and var button) pressed.Add(button switch { 1 => 0, 2 => 2, _ => 1 });
            XFreeEventData(display, ref happened);
        }
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int major, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, ref Event happened);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, ref Event happened);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, ref Event happened);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, in EventMask mask, int count);

    unsafe struct EventMask
    {
        public int Device, Length;
        public byte* Events;
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    unsafe struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(48)] public RawEvent* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    struct RawEvent
    {
        [FieldOffset(56)] public int Button;
    }
}
