using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using SkiaSharp;

namespace Ostrevan.Desktop.Devices;

/// <summary>What the engine may ask of the desktop.</summary>
sealed class DesktopHost(ISoundDevice? sound) : IHost
{
    DeviceInfo? device;
    Window? window;
    Gamepads? gamepads;

    readonly Queue<(string File, TaskCompletionSource<bool> Saved)> wantedPictures = [];

    public ISoundDevice? Sound { get; } = sound;
    /// <summary>The graphics card tells its name when there is a window.</summary>
    public DeviceInfo Device => device ??= DeviceReader.Read();
    public bool HasQuit { get; private set; }

    /// <summary>The game is prepared while they open.</summary>
    public void Take(Window opened, Gamepads found) => (window, gamepads) = (opened, found);

    /// <summary>Where the game keeps what belongs to the player.</summary>
    public static string UserFolder { get; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Ostrevan");

    string IHost.DataFolder => UserFolder;

    /// <summary>The usual clock goes on while the computer sleeps on Windows alone.</summary>
    public TimeSpan Uptime => OperatingSystem.IsLinux()
        ? TimeSpan.FromSeconds(double.Parse(File.ReadAllText("/proc/uptime").Split(' ')[0], CultureInfo.InvariantCulture))
        : OperatingSystem.IsMacOS() ? MacClock.Uptime : TimeSpan.FromMilliseconds(Environment.TickCount64);

    public bool IsFullScreen { get => window!.IsFullScreen; set => window!.IsFullScreen = value; }
    public IReadOnlyList<MonitorInfo> Monitors => window!.Monitors;
    public int Monitor { get => window!.Monitor; set => window!.Monitor = value; }
    public WindowSize WindowSize { get => window!.Size; set => window!.Size = value; }

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    /// <summary>Opens web pages only: an address may come from a server.</summary>
    public bool OpenLink(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var link) || link.Scheme is not ("http" or "https"))
        {
            Log.Warning($"'{address}' is not the address of a web page.");
            return true;
        }
        return OpenWithSystem(link.AbsoluteUri);
    }

    public bool OpenFolder(string path) => Directory.Exists(path) && OpenWithSystem(path);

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

    static bool OpenWithSystem(string target)
    {
        try
        {
            using var program = Process.Start(new ProcessStartInfo(target) { UseShellExecute = true });
            return true;
        }
        catch (Win32Exception exception)
        {
            Log.Warning($"Nothing on this system opens {target}: {exception.Message}");
            return false;
        }
    }

    public void Vibrate(int gamepad, float left, float right, float seconds) => gamepads?.Vibrate(gamepad, left, right, seconds);
    public void Light(string gamepad, Color color) => gamepads?.Light(gamepad, color);

    public void KeepScreenOn(bool isOn)
    {
        if (!(isOn ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver()))
            Log.Warning($"The screen may go dark while a gamepad plays: {SDL_GetError()}");
    }

    public void Quit() => HasQuit = true;
    public void RunInBackground(Action work) => Task.Run(work);
}
