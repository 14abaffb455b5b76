using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using Raylib_cs;

namespace Ostrevan.Desktop.Devices;

/// <summary>What the engine may ask of the desktop.</summary>
sealed class DesktopHost(ISoundDevice? sound) : IHost
{
    public ISoundDevice? Sound { get; } = sound;
    public DeviceInfo Device { get; } = DeviceReader.Read();
    public bool HasQuit { get; private set; }

    /// <summary>Where the game keeps what belongs to the player.</summary>
    public static string UserFolder { get; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Ostrevan");

    string IHost.DataFolder => UserFolder;

    /// <summary>The usual clock stands still on Linux while the computer sleeps.</summary>
    public TimeSpan Uptime => OperatingSystem.IsLinux()
        ? TimeSpan.FromSeconds(double.Parse(File.ReadAllText("/proc/uptime").Split(' ')[0], CultureInfo.InvariantCulture))
        : TimeSpan.FromMilliseconds(Environment.TickCount64);

    /// <summary>A window without borders that covers the screen: other windows still come to the front.</summary>
    public bool IsFullScreen
    {
        get => Ray.IsWindowState(ConfigFlags.BorderlessWindowMode);
        set
        {
            if (value != IsFullScreen) Ray.ToggleBorderlessWindowed();
        }
    }

    public string Clipboard
    {
        get => Ray.GetClipboardText_() ?? "";
        set => Ray.SetClipboardText(value);
    }

    /// <summary>Opens web pages only: an address may come from a server.</summary>
    public void OpenLink(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var link) || link.Scheme is not ("http" or "https"))
        {
            Log.Warning($"'{address}' is not the address of a web page.");
            return;
        }
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(link.AbsoluteUri) { UseShellExecute = true });
        }
        catch (Win32Exception exception)
        {
            Log.Warning($"No browser opens {link.AbsoluteUri}: {exception.Message}");
        }
    }

    public void Vibrate(int gamepad, float left, float right, float seconds)
    {
        if (OperatingSystem.IsLinux()) LinuxRumble.Start(Ray.GetGamepadName_(gamepad), left, right, seconds);
        else if (OperatingSystem.IsWindows()) WindowsRumble.Start(gamepad, left, right, seconds);
    }

    public void Light(string gamepad, Tabletop.Color color)
    {
        if (OperatingSystem.IsLinux()) LinuxLight.Show(LinuxLight.Devices, gamepad, color);
    }

    public void Quit() => HasQuit = true;
    public void RunInBackground(Action work) => Task.Run(work);
}
