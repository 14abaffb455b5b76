using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Devices;

/// <summary>Asks the desktop to leave the screen on, and where there is none the X server.</summary>
static unsafe partial class LinuxScreen
{
    const int SessionBus = 0, Text = 's', Milliseconds = 2000;
    const string ScreenSaver = "org.freedesktop.ScreenSaver";

    static readonly Lock gate = new();
    static volatile bool isWanted;
    /// <summary>What was asked holds as long as the connection over which it was asked.</summary>
    static nint desktop, display;

    /// <summary>The answer can take a while.</summary>
    public static void KeepOn(bool isOn)
    {
        isWanted = isOn;
        Task.Run(Ask);
    }

    static void Ask()
    {
        lock (gate)
        {
            if (isWanted == (desktop != 0 || display != 0)) return;
            try
            {
                if (!isWanted) Release();
                else if (!AskDesktop()) AskServer();
            }
            catch (DllNotFoundException exception)
            {
                Log.Warning($"The screen may go dark while a gamepad plays: {exception.Message}");
            }
        }
    }

    static bool AskDesktop()
    {
        // Without an address the library would start a bus of its own.
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS"))) return false;
        var bus = dbus_bus_get_private(SessionBus, 0);
        if (bus == 0) return false;
        // Else the game would end with the player's session before it has stored anything.
        dbus_connection_set_exit_on_disconnect(bus, 0);
        var question = dbus_message_new_method_call(ScreenSaver, "/" + ScreenSaver.Replace('.', '/'), ScreenSaver, "Inhibit");
        Append(question, "Ostrevan");
        Append(question, "The game is played.");
        var answer = dbus_connection_send_with_reply_and_block(bus, question, Milliseconds, 0);
        dbus_message_unref(question);
        if (answer == 0)
        {
            Close(bus);
            return false;
        }
        dbus_message_unref(answer);
        desktop = bus;
        return true;
    }

    static void Append(nint message, string text)
    {
        var place = stackalloc long[16];
        dbus_message_iter_init_append(message, place);
        var letters = Marshal.StringToCoTaskMemUTF8(text);
        dbus_message_iter_append_basic(place, Text, in letters);
        Marshal.FreeCoTaskMem(letters);
    }

    static void AskServer()
    {
        display = XOpenDisplay(null);
        if (display == 0 || XScreenSaverQueryExtension(display, out _, out _) == 0) return;
        XScreenSaverSuspend(display, 1);
        _ = XFlush(display);
    }

    static void Release()
    {
        if (desktop != 0) Close(desktop);
        if (display != 0) _ = XCloseDisplay(display);
        desktop = 0;
        display = 0;
    }

    static void Close(nint bus)
    {
        dbus_connection_close(bus);
        dbus_connection_unref(bus);
    }

    [LibraryImport("libdbus-1.so.3")]
    private static partial nint dbus_bus_get_private(int bus, nint error);

    [LibraryImport("libdbus-1.so.3")]
    private static partial void dbus_connection_set_exit_on_disconnect(nint bus, uint exits);

    [LibraryImport("libdbus-1.so.3", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint dbus_message_new_method_call(string service, string path, string part, string method);

    [LibraryImport("libdbus-1.so.3")]
    private static partial void dbus_message_iter_init_append(nint message, long* place);

    [LibraryImport("libdbus-1.so.3")]
    private static partial uint dbus_message_iter_append_basic(long* place, int type, in nint value);

    [LibraryImport("libdbus-1.so.3")]
    private static partial nint dbus_connection_send_with_reply_and_block(nint bus, nint message, int milliseconds, nint error);

    [LibraryImport("libdbus-1.so.3")]
    private static partial void dbus_message_unref(nint message);

    [LibraryImport("libdbus-1.so.3")]
    private static partial void dbus_connection_close(nint bus);

    [LibraryImport("libdbus-1.so.3")]
    private static partial void dbus_connection_unref(nint bus);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libXss.so.1")]
    private static partial int XScreenSaverQueryExtension(nint display, out int firstEvent, out int firstError);

    [LibraryImport("libXss.so.1")]
    private static partial void XScreenSaverSuspend(nint display, int suspends);
}
