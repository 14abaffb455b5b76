using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace Ostrevan.Desktop.Devices;

/// <summary>What the engine may ask of the desktop.</summary>
sealed class DesktopHost(ISoundDevice? sound) : IHost
{
    /// <summary>Of a monitor, for a window that opens by itself.</summary>
    internal const float LargestShare = 0.9f;

    DeviceInfo? device;

    readonly Queue<(string File, TaskCompletionSource<bool> Saved)> wantedPictures = [];

    /// <summary>What the window goes back to when it no longer covers its monitor.</summary>
    WindowSize sizeInWindow;
    /// <summary>Null for the middle.</summary>
    Vector2? placeInWindow;

    public ISoundDevice? Sound { get; } = sound;
    /// <summary>The graphics card tells its name when there is a window.</summary>
    public DeviceInfo Device => device ??= DeviceReader.Read();
    public bool HasQuit { get; private set; }

    /// <summary>Where the game keeps what belongs to the player.</summary>
    public static string UserFolder { get; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Ostrevan");

    string IHost.DataFolder => UserFolder;

    /// <summary>The usual clock goes on while the computer sleeps on Windows alone.</summary>
    public TimeSpan Uptime => OperatingSystem.IsLinux()
        ? TimeSpan.FromSeconds(double.Parse(File.ReadAllText("/proc/uptime").Split(' ')[0], CultureInfo.InvariantCulture))
        : OperatingSystem.IsMacOS() ? MacClock.Uptime : TimeSpan.FromMilliseconds(Environment.TickCount64);

    /// <summary>A window without borders that covers the screen: other windows still come to the front.</summary>
    public bool IsFullScreen
    {
        get => Ray.IsWindowState(ConfigFlags.BorderlessWindowMode);
        set
        {
            if (value == IsFullScreen) return;
            var size = WindowSize;
            var place = Ray.GetWindowPosition();
            Ray.ToggleBorderlessWindowed();
            if (value)
            {
                // The library wants it before all others for good.
                Ray.ClearWindowState(ConfigFlags.TopmostWindow);
                sizeInWindow = size;
                placeInWindow = place;
                return;
            }
            WindowSize = size;
            if (placeInWindow is { } before) Ray.SetWindowPosition((int)before.X, (int)before.Y);
        }
    }

    public IReadOnlyList<MonitorInfo> Monitors =>
    [
        .. Enumerable.Range(0, Ray.GetMonitorCount()).Select(
            number => new MonitorInfo(Ray.GetMonitorName_(number), SizeOf(number), Ray.GetMonitorRefreshRate(number))),
    ];

    public int Monitor
    {
        get => Ray.GetCurrentMonitor();
        set
        {
            if (value == Monitor || value < 0 || value >= Ray.GetMonitorCount()) return;
            // What covers one monitor has to let go of it first.
            var wasFullScreen = IsFullScreen;
            IsFullScreen = false;
            MoveToMiddleOf(value);
            IsFullScreen = wasFullScreen;
            placeInWindow = null;
        }
    }

    public WindowSize WindowSize
    {
        get => IsFullScreen ? sizeInWindow : new WindowSize(Ray.GetScreenWidth(), Ray.GetScreenHeight());
        set
        {
            if (value == WindowSize) return;
            if (IsFullScreen)
            {
                sizeInWindow = value;
                placeInWindow = null;
                return;
            }
            Ray.ClearWindowState(ConfigFlags.MaximizedWindow);
            Ray.SetWindowSize(value.Width, value.Height);
            MoveToMiddleOf(Monitor);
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
        OpenWithSystem(link.AbsoluteUri);
    }

    public void OpenFolder(string path)
    {
        if (Directory.Exists(path)) OpenWithSystem(path);
    }

    public string PictureFolder { get; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), "Ostrevan");

    public Task<bool> SavePicture(string file)
    {
        var saved = new TaskCompletionSource<bool>();
        wantedPictures.Enqueue((file, saved));
        return saved.Task;
    }

    /// <summary>For each new frame, before the window shows it.</summary>
    public void GivePictures(Func<SKBitmap> take)
    {
        while (wantedPictures.TryDequeue(out var wanted))
        {
            var picture = take();
            Task.Run(() => wanted.Saved.SetResult(PictureFile.TryWrite(picture, wanted.File)));
        }
    }

    static void OpenWithSystem(string target)
    {
        try
        {
            using var program = Process.Start(new ProcessStartInfo(target) { UseShellExecute = true });
        }
        catch (Win32Exception exception)
        {
            Log.Warning($"Nothing on this system opens {target}: {exception.Message}");
        }
    }

    public void Vibrate(int gamepad, float left, float right, float seconds)
    {
        if (OperatingSystem.IsLinux())
            LinuxRumble.Start(Ray.GetGamepadName_(gamepad), Gamepads.CountEqualBefore(gamepad), left, right, seconds);
        else if (OperatingSystem.IsWindows()) WindowsRumble.Start(gamepad, left, right, seconds);
    }

    public void KeepScreenOn(bool isOn)
    {
        if (OperatingSystem.IsLinux()) LinuxScreen.KeepOn(isOn);
        else if (OperatingSystem.IsWindows()) WindowsScreen.KeepOn(isOn);
        else if (OperatingSystem.IsMacOS()) MacScreen.KeepOn(isOn);
    }

    public void Light(string gamepad, Tabletop.Color color)
    {
        if (OperatingSystem.IsLinux()) LinuxLight.Show(LinuxDevices.System, gamepad, color);
    }

    /// <summary>For a window whose size nobody has chosen: on fine monitors, where the system enlarges everything, it is larger too.
    /// </summary>
    public static void SuitMonitor()
    {
        var monitor = Ray.GetCurrentMonitor();
        var width = Ray.GetScreenWidth();
        var height = Ray.GetScreenHeight();
        var room = SizeOf(monitor);
        var most = LargestShare * Math.Min((float)room.Width / width, (float)room.Height / height);
        // macOS sees to it itself.
        var scale = OperatingSystem.IsMacOS() ? 1 : Math.Min(Ray.GetWindowScaleDPI().Y, most);
        if (scale > 1) Ray.SetWindowSize((int)(width * scale), (int)(height * scale));
        if (scale > 1 || OperatingSystem.IsWindows()) MoveToMiddleOf(monitor);
    }

    static WindowSize SizeOf(int monitor) => new(Ray.GetMonitorWidth(monitor), Ray.GetMonitorHeight(monitor));

    static void MoveToMiddleOf(int monitor)
    {
        var corner = Ray.GetMonitorPosition(monitor);
        var room = SizeOf(monitor);
        Ray.SetWindowPosition(
            (int)corner.X + Math.Max(0, room.Width - Ray.GetScreenWidth()) / 2,
            (int)corner.Y + Math.Max(0, room.Height - Ray.GetScreenHeight()) / 2);
        if (OperatingSystem.IsWindows()) WindowsPlace.MoveToMiddle();
    }

    public void Quit() => HasQuit = true;
    public void RunInBackground(Action work) => Task.Run(work);
}
