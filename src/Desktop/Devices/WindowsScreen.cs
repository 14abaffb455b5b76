using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Devices;

static partial class WindowsScreen
{
    const uint UntilNextCall = 0x80000000, System = 1, Display = 2;

    /// <summary>To be called by a thread that lives as long as the game: with it ends what it asked for.</summary>
    public static void KeepOn(bool isOn)
    {
        if (SetThreadExecutionState(isOn ? UntilNextCall | System | Display : UntilNextCall) == 0)
            Log.Warning("The screen may go dark while a gamepad plays.");
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint needs);
}
