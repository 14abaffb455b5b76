using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Ostrevan.Client;
using SkiaSharp;

namespace Ostrevan.Desktop.Tests;

/// <summary>Starts the program as a player does.</summary>
public sealed class ProgramTests
{
    static (int ExitCode, string Errors) Start(params string[] arguments) => StartWith([], arguments);

    static (int ExitCode, string Errors) StartWith((string Name, string Value)[] settings, params string[] arguments)
    {
        Assert.SkipWhen(Environment.GetEnvironmentVariable("DISPLAY") is null or "", "There is no display; ./test brings one.");
        var start = new ProcessStartInfo("dotnet",
            [Path.Combine(AppContext.BaseDirectory, "Ostrevan.dll"), .. arguments]) { RedirectStandardError = true };
        // Whatever desktop its developer has.
        start.Environment.Remove("WAYLAND_DISPLAY");
        start.Environment["XDG_SESSION_TYPE"] = "x11";
        foreach (var (name, value) in settings) start.Environment[name] = value;
        using var program = Process.Start(start)!;
        var errors = program.StandardError.ReadToEnd();
        program.WaitForExit();
        return (program.ExitCode, errors);
    }

    [Theory]
    [InlineData("Gallery", "1280x720")]
    [InlineData("Gallery/Controls", "400x900")]
    public void ScreensAreNotEmpty(string screen, string size)
    {
        var file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.png");
        var (exitCode, errors) = Start("--screen", screen, "--size", size, "--screenshot", file);
        Assert.Equal((0, ""), (exitCode, errors));
        using var picture = SKBitmap.Decode(file);
        File.Delete(file);
        Assert.Equal(size, $"{picture.Width}x{picture.Height}");
        Assert.True(picture.Pixels.Distinct().Count() > 500);
    }

    [Fact]
    public void TheGameBringsItsOwnServerAndKeepsTheAccount()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere the player's folder cannot be moved for a test.");
        var folder = Directory.CreateTempSubdirectory("player");
        var file = Path.Combine(folder.FullName, "game.png");
        var accounts = 0L;
        // On a busy machine it takes longer until the player is in.
        for (var seconds = 15; accounts == 0 && seconds < 300; seconds *= 4)
        {
            // Behind a proxy, which knows nothing of servers on this computer.
            var (exitCode, _) = StartWith(
                [("XDG_DATA_HOME", folder.FullName), ("http_proxy", "http://127.0.0.1:9")],
                "--skip-title", "--screenshot", file, "--after", $"{seconds}");
            Assert.Equal(0, exitCode);
            Assert.True(File.Exists(file));
            accounts = CountAccounts(Assert.Single(folder.GetFiles("game.db", SearchOption.AllDirectories)));
        }
        Assert.Equal(1, accounts);
        Delete(folder);
    }

    /// <summary>The server writes there until it ends, soon after its last player.</summary>
    static void Delete(DirectoryInfo folder)
    {
        for (var triesLeft = 100; ; triesLeft--)
        {
            try
            {
                folder.Delete(recursive: true);
                return;
            }
            catch (IOException) when (triesLeft > 0)
            {
                Thread.Sleep(100);
            }
        }
    }

    static long CountAccounts(FileInfo database)
    {
        using var connection = new SqliteConnection($"Data Source={database.FullName};Mode=ReadOnly;Pooling=False");
        connection.Open();
        using var count = connection.CreateCommand();
        count.CommandText = "select count(*) from account";
        return (long)count.ExecuteScalar()!;
    }

    [Fact]
    public void AnUnknownScreenIsToldWithThoseThatExist()
    {
        var (exitCode, errors) = Start("--screen", "Nowhere", "--screenshot", "nowhere.png");
        Assert.Equal(1, exitCode);
        Assert.Contains("'Nowhere'", errors);
        Assert.Contains("Gallery", errors);
    }

    [Theory]
    [InlineData("DISPLAY", ":987", "C.UTF-8", "The game cannot open its window")]
    [InlineData("MESA_GL_VERSION_OVERRIDE", "2.1", "de_DE.UTF-8", "Das Spiel kann sein Fenster nicht öffnen")]
    public void WithoutADisplayOrAFittingDriverThePlayerIsToldSo(string setting, string value, string language, string expected)
    {
        // With a server elsewhere, none begins in the folder of whoever runs the tests.
        var (exitCode, errors) = StartWith(
            [(setting, value), ("LC_ALL", language), (UserPreferences.Connection.LocalServerVariable, "ws://localhost:9")]);
        Assert.Equal(1, exitCode);
        // The system's own libraries may complain before.
        Assert.Contains(expected, errors);
    }

    /// <summary>What is drawn for X would be enlarged there, and blurred.</summary>
    [Fact]
    public void WhereAWaylandDesktopEnlargesEverythingTheGameDrawsAllPixels()
    {
        const string socket = "enlarged";
        Assert.SkipUnless(File.Exists("/usr/bin/weston"), "There is no Wayland desktop to try.");
        var folder = Directory.CreateTempSubdirectory("desktop");
        using var desktop = Run("weston", "--backend=headless-backend.so", "--scale=2", $"--socket={socket}", $"--log={folder}/log");
        Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder.FullName, socket)), TimeSpan.FromMinutes(1)));
        using var game = Run("dotnet", Path.Combine(AppContext.BaseDirectory, "Ostrevan.dll"), "--screen", "Gallery", "--measure", "1");
        var report = game.StandardOutput.ReadToEnd();
        desktop.Kill(entireProcessTree: true);
        desktop.WaitForExit();
        folder.Delete(recursive: true);
        Assert.Contains("2560 × 1440", report);

        Process Run(string program, params string[] arguments) => Process.Start(new ProcessStartInfo(program, arguments)
        {
            // On GNOME the title bar would need a library.
            Environment = { ["XDG_RUNTIME_DIR"] = folder.FullName, ["WAYLAND_DISPLAY"] = socket, ["XDG_CURRENT_DESKTOP"] = "" },
            RedirectStandardOutput = true,
        })!;
    }

    /// <summary>Native libraries are put away when a program ends, and crash whoever is still in one. So many fonts take longer to read
    /// than the game takes to find that it has no display.</summary>
    [Fact]
    public void HoweverEarlyTheGameEndsItsFontsHaveBeenRead()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere the fonts of the system cannot be chosen for a test.");
        var folder = Directory.CreateTempSubdirectory("fonts");
        var fonts = folder.CreateSubdirectory("read");
        var cache = folder.CreateSubdirectory("known");
        var font = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Fonts"), "*.ttf")[0];
        for (var i = 0; i < 500; i++) File.CreateSymbolicLink(Path.Combine(fonts.FullName, $"{i}.ttf"), font);
        var list = Path.Combine(folder.FullName, "fonts.conf");
        File.WriteAllText(list, $"<fontconfig><dir>{fonts.FullName}</dir><cachedir>{cache.FullName}</cachedir></fontconfig>");

        var (exitCode, _) = StartWith(
            [("DISPLAY", ":987"), ("FONTCONFIG_FILE", list), (UserPreferences.Connection.LocalServerVariable, "ws://localhost:9")]);

        Assert.Equal(1, exitCode);
        Assert.NotEmpty(cache.GetFiles("*.cache-*"));
        folder.Delete(recursive: true);
    }
}
