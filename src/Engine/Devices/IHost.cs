namespace Tabletop;

/// <summary>The program around the engine: a window, a test, a server of pictures.</summary>
public interface IHost
{
    string Clipboard { get; set; }
    ISoundDevice? Sound { get; }
    DeviceInfo Device => new();

    /// <summary>Where the game keeps its files. Null keeps nothing beyond this run.</summary>
    string? DataFolder => null;

    /// <summary>Since the computer was started, also while it slept. Nobody can set it, unlike the time of day.</summary>
    TimeSpan Uptime => TimeSpan.FromMilliseconds(Environment.TickCount64);
    bool IsFullScreen { get => false; set { } }

    /// <summary>Where the window can stand.</summary>
    IReadOnlyList<MonitorInfo> Monitors => [];
    int Monitor { get => 0; set { } }

    /// <summary>Of the window while it does not cover its monitor.</summary>
    WindowSize WindowSize { get => default; set { } }
    /// <returns>False when nothing on this system opens web pages.</returns>
    bool OpenLink(string address);

    /// <summary>Shows a folder of this computer to the player.</summary>
    /// <returns>False when nothing on this system opens folders.</returns>
    bool OpenFolder(string path) => true;

    /// <summary>Where players look for their pictures. Null keeps none.</summary>
    string? PictureFolder => null;

    /// <summary>Writes what the window shows next into a file (PNG). The result tells whether it is there.</summary>
    Task<bool> SavePicture(string file) => Task.FromResult(false);
    void Quit();

    /// <summary>Lets a gamepad tremble, its two sides from 0 to 1. One that cannot stays still.</summary>
    void Vibrate(int gamepad, float left, float right, float seconds) { }

    /// <summary>Asks the system to leave the screen on though nobody touches mouse or keyboard, or to do again as it likes.</summary>
    void KeepScreenOn(bool isOn) { }

    /// <summary>Gives a gamepad's light a colour, if it has a light.</summary>
    void Light(string gamepad, Color color) { }

    /// <summary>Runs long work that touches no scene. Here it is done at once, so that tests see its end.</summary>
    void RunInBackground(Action work) => work();
}

/// <summary>In pixels.</summary>
public readonly record struct WindowSize(int Width, int Height);

/// <param name="RefreshRate">Pictures a second.</param>
public sealed record MonitorInfo(string Name, WindowSize Size, int RefreshRate = 60);

/// <summary>Plays finished samples. A device that gets lost goes silent; it never throws.</summary>
public interface ISoundDevice
{
    /// <param name="samples">Left and right in turn, 44,100 of each a second.</param>
    /// <param name="place">Where in the samples it begins.</param>
    /// <param name="after">A voice that it takes over from, at the place where that is.</param>
    /// <param name="side">From −1, left, to 1.</param>
    /// <returns>A voice number above 0, or 0 when nothing plays.</returns>
    int Play(short[] samples, float volume, float pitch, bool loop, double place = 0, int after = 0, float side = 0);
    void Set(int voice, float volume, float pitch);
    /// <summary>Where in its samples a voice is.</summary>
    double GetPlace(int voice);
    /// <returns>The place where it ends.</returns>
    double Stop(int voice);
    bool IsPlaying(int voice);
}

/// <summary>A host without window, speaker or browser.</summary>
public sealed class QuietHost : IHost
{
    public string Clipboard { get; set; } = "";
    public ISoundDevice? Sound => null;
    public DeviceInfo Device { get; init; } = new();
    public bool IsFullScreen { get; set; }
    public IReadOnlyList<MonitorInfo> Monitors { get; set; } = [];
    public int Monitor { get; set => field = LetsWindowsMove ? value : field; }
    public bool LetsWindowsMove { get; set; } = true;
    public WindowSize WindowSize { get; set; } = new(1920, 1080);
    public List<string> OpenedLinks { get; } = [];
    public bool HasQuit { get; private set; }
    public bool KeepsScreenOn { get; private set; }
    public void KeepScreenOn(bool isOn) => KeepsScreenOn = isOn;

    public bool OpenLink(string address)
    {
        OpenedLinks.Add(address);
        return true;
    }

    public void Quit() => HasQuit = true;
}
