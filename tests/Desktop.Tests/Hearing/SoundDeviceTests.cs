using System.Diagnostics;
using System.Runtime.InteropServices;
using Ostrevan.Desktop.Sound;

namespace Ostrevan.Desktop.Tests.Hearing;

public sealed partial class SoundDeviceTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("sound").FullName;
    Process? server;

    [Fact(Explicit = true)]
    public void SoundComesBackWithTheSoundServer()
    {
        Assert.SkipUnless(File.Exists("/usr/bin/pulseaudio"), "There is no sound server to stop.");
        // The library reads the real environment, which .NET only copies.
        Assert.Equal(0, SetEnvironment("PULSE_SERVER", $"unix:{folder}/server", 1));
        StartServer();
        var device = new SoundDevice();
        Assert.True(Wait(device, isHeard: true));
        server!.Kill();
        Assert.True(Wait(device, isHeard: false));
        StartServer();
        Assert.True(Wait(device, isHeard: true));
    }

    static bool Wait(SoundDevice device, bool isHeard)
    {
        var begun = Stopwatch.GetTimestamp();
        while (device.IsHeard != isHeard && Stopwatch.GetElapsedTime(begun).TotalSeconds < 30)
        {
            device.Check();
            Thread.Sleep(16);
        }
        return device.IsHeard == isHeard;
    }

    void StartServer()
    {
        File.Delete($"{folder}/server");
        string[] arguments =
        [
            "-n", "--daemonize=no", "--exit-idle-time=-1", "--use-pid-file=no",
            "-L", "module-null-sink", "-L", $"module-native-protocol-unix socket={folder}/server auth-anonymous=1",
        ];
        var start = new ProcessStartInfo("/usr/bin/pulseaudio", arguments)
        {
            RedirectStandardError = true, Environment = { ["HOME"] = folder, ["XDG_RUNTIME_DIR"] = folder },
        };
        server = Process.Start(start)!;
        SpinWait.SpinUntil(() => File.Exists($"{folder}/server"), TimeSpan.FromSeconds(5));
    }

    public void Dispose()
    {
        server?.Kill();
        server?.WaitForExit();
        Directory.Delete(folder, recursive: true);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int replace);
}
