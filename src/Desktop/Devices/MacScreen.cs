using System.ComponentModel;
using System.Diagnostics;

namespace Ostrevan.Desktop.Devices;

/// <summary>Leaves it to the program that comes with the system for this.</summary>
static class MacScreen
{
    static Process? caffeinate;

    public static void KeepOn(bool isOn)
    {
        caffeinate?.Kill();
        caffeinate?.Dispose();
        caffeinate = null;
        if (!isOn) return;
        try
        {
            // It ends with the game.
            caffeinate = Process.Start("/usr/bin/caffeinate", ["-d", "-w", $"{Environment.ProcessId}"]);
        }
        catch (Win32Exception exception)
        {
            Log.Warning($"The screen may go dark while a gamepad plays: {exception.Message}");
        }
    }
}
