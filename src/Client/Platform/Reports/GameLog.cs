using System.Globalization;
using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Keeps what this run has logged in a file beside the settings, for whoever looks for the cause of something. All of it also
/// goes on to the log that was there before.</summary>
public sealed class GameLog : ILog, IDisposable
{
    /// <summary>In bytes. A fault that comes back in every frame must not fill the disk.</summary>
    const long Longest = 10_000_000;

    const float LineWidth = 0.03f;

    /// <summary>Elsewhere than on Windows whoever only reads may always do that, and a second writer would not be kept out.</summary>
    static readonly FileShare share = OperatingSystem.IsWindows() ? FileShare.Read : FileShare.None;

    readonly ILog others = GameServices.Log;
    readonly Lock writing = new();
    StreamWriter? file;

    /// <param name="folder">Null for a run that keeps nothing.</param>
    public GameLog(string? folder)
    {
        file = folder == null ? null : Open(Path.Combine(folder, "game.log"));
        GameServices.Log = this;
        Log.Kept += WriteMessage;
    }

#if LOGGING
    public bool IsDebugBuild => true;
#else
    public bool IsDebugBuild => false;
#endif

    public void Write(LogType type, LogOption option, object? message, object? context)
    {
        others.Write(type, option, message, context);
        WriteLine($"{type}: {message}");
    }

    public void DrawLine(Vector3 start, Vector3 end, Vector4 colour, float seconds)
    {
        var line = new LineRenderer
        {
            Width = LineWidth, PointCount = 2, Color = new Color(colour.X, colour.Y, colour.Z, colour.W), [0] = start, [1] = end,
        };
        _ = new SceneObject("Line") { line }.Awaken();
        MecUtility.DoActionAfterDelay(line, seconds, line.Object.Destroy);
    }

    public void Break() => others.Break();

    /// <summary>Others may have taken its place since, and go on writing through it.</summary>
    public void Dispose()
    {
        Log.Kept -= WriteMessage;
        if (GameServices.Log == this) GameServices.Log = others;
        lock (writing)
        {
            file?.Dispose();
            file = null;
        }
    }

    /// <summary>Of several windows the first has it.</summary>
    static StreamWriter? Open(string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            var stream = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, share, bufferSize: 0);
            KeepLast(stream, path + ".before");
            return new StreamWriter(stream) { AutoFlush = true };
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Whoever looks for the cause of a crash has mostly started the game again.</summary>
    static void KeepLast(FileStream log, string path)
    {
        if (log.Length == 0) return;
        try
        {
            using var last = File.Create(path);
            log.CopyTo(last);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The new one matters more.
        }
        log.SetLength(0);
    }

    void WriteMessage(LogLevel level, string message, Exception? cause) =>
        WriteLine($"{level}: {message}{(cause == null ? "" : $"\n{cause}")}");

    void WriteLine(string text)
    {
        lock (writing)
        {
            if (file == null || file.BaseStream.Position > Longest) return;
            try
            {
                file.WriteLine($"{DateTime.Now.ToString("HH:mm:ss", CultureInfo.InvariantCulture)} {text}");
            }
            catch (IOException)
            {
                // There is nowhere to tell it.
            }
        }
    }
}
