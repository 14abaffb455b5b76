using System.Diagnostics;

namespace Ostrevan.Desktop.Tests;

public sealed class InputMethodTests(TestWindow window) : IDisposable
{
    const string Program = "/usr/bin/ibus-daemon";

    readonly string folder = Directory.CreateTempSubdirectory("method").FullName;
    Process? method;

    [Fact(Explicit = true)]
    public void WhoWritesGoesOnWhenTheInputMethodIsStartedAnew()
    {
        Assert.SkipUnless(XServer.IsThere && File.Exists(Program), "There is no input method to start.");
        Environment.SetEnvironmentVariable("XMODIFIERS", "@im=ibus");
        StartMethod();
        var devices = new DeviceInput();
        window.Run(() =>
        {
            using var person = new XServer();
            person.TurnToWindow();
            var input = window.Listen(devices);
            foreach (var letter in "abcd")
            {
                if (letter == 'b') StartMethod();
                window.Opened.TakeText(new Rect(letter, 0, 1, 1));
                person.Type(letter);
                TestWindow.Settle(input);
            }
            window.Opened.TakeText(null);
            return 0;
        });
        var written = devices.Take().ToArray().Where(happened => happened.Kind == DeviceEventKind.Text);
        Assert.Equal("abcd", string.Concat(written.Select(happened => (char)happened.Code)));
    }

    void StartMethod()
    {
        method?.Kill(entireProcessTree: true);
        method = Process.Start(new ProcessStartInfo(Program, ["--xim", "--panel=disable", "--config=disable"])
        {
            Environment = { ["HOME"] = folder, ["XDG_CONFIG_HOME"] = folder, ["XDG_CACHE_HOME"] = folder },
        });
        // It has no way to say that it is ready.
        Thread.Sleep(TimeSpan.FromSeconds(3));
    }

    public void Dispose()
    {
        method?.Kill(entireProcessTree: true);
        method?.WaitForExit();
        Directory.Delete(folder, recursive: true);
    }
}
