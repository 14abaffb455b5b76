namespace Ostrevan.Game.Tests.Util;

[Collection(GameServicesCollection.Name)]
public sealed class LocalizationBakingTests : IDisposable
{
    const string Runtime = "DOTNET_HOST_PATH";

    readonly string root = Directory.CreateTempSubdirectory("baking").FullName + "/";
    readonly string? runtime = Environment.GetEnvironmentVariable(Runtime);
    readonly RecordedLog log = new();

    public void Dispose()
    {
        log.Dispose();
        Environment.SetEnvironmentVariable(Runtime, runtime);
        Directory.Delete(root, recursive: true);
    }

    /// <summary>Stands in for the runtime that starts the baker, and keeps the command lines.</summary>
    void Install(string script)
    {
        if (!OperatingSystem.IsLinux())
        {
            Assert.Skip("The stand-in is a shell script.");
            return;
        }
        Directory.CreateDirectory(root + "bin");
        File.WriteAllText(root + "bin/dotnet", $"#!/bin/sh\nprintf '%s\\n' \"$*\" >> '{root}calls'\n{script}\n");
        File.SetUnixFileMode(root + "bin/dotnet", UnixFileMode.UserRead | UnixFileMode.UserExecute);
        Environment.SetEnvironmentVariable(Runtime, root + "bin/dotnet");

        var baker = Project + LocalizationBuilderUtility.LOCALIZER_RELATIVE_PATH;
        Directory.CreateDirectory(baker);
        File.WriteAllText(baker + LocalizationBuilderUtility.LOCALIZER_APPLICATION_NAME, "");
        Directory.CreateDirectory(Project + "Game/Localization/Menus");
        foreach (var language in new[] { "enUS", "frFR" })
            File.WriteAllText(Project + $"Game/Localization/Menus/Core_{language}.txt", "");
    }

    string Project => root + "project/Assets/";

    void Rebuild() => LocalizationBuilderUtility.RebuildLocalization(
        ["Assets/Game/Localization/Menus/Core_enUS.txt", "Assets/Game/Localization/Menus/Core_frFR.txt"], Project);

    [Fact]
    public void OnePartIsBakedOnceForAllItsLanguages()
    {
        // More than a pipe holds, on both streams.
        Install("head -c 200000 /dev/zero | tr '\\0' x; head -c 200000 /dev/zero | tr '\\0' x >&2");
        Rebuild();
        Assert.Empty(log.Errors);
        var call = Assert.Single(File.ReadAllLines(root + "calls"));
        Assert.EndsWith(
            "Lang=enUS,frFR InputPattern=Core_*.txt "
            + $"OutputBase={Project}Game/Localization/.Export/Menus/Tarnwyrd_Core_ "
            + $"OutputDecoratorIsLocale=true OutputExt=json {Project}Game/Localization/Menus/ WriteBOM=False",
            call);
        Assert.True(Directory.Exists(Project + "Game/Localization/.Export/Menus"));
    }

    [Fact]
    public void TheBakerMakesWhatTheGameReads()
    {
        var tools = Directory.CreateDirectory(Project + LocalizationBuilderUtility.LOCALIZER_RELATIVE_PATH).FullName;
        foreach (var file in new[] { ".dll", ".runtimeconfig.json" })
            File.Copy(Path.Combine(AppContext.BaseDirectory, "Localizer" + file), tools + "Localizer" + file);
        Directory.CreateDirectory(Project + "Game/Localization/Menus");
        File.WriteAllText(Project + "Game/Localization/Menus/Core_enUS.txt", "[A]\nenUS: Halt!\n\n[B]\nenUS: Go\\non\n\n[C]\nenUS: New");
        File.WriteAllText(
            Project + "Game/Localization/Menus/Core_frFR.txt", "[A]\nenUS: Halt!\nfrFR: Halte !\n\n[B]\nenUS: Go\\non\nfrFR:");
        Rebuild();
        Assert.Empty(log.Errors);
        var french = JsonUtility.DeserializeObject<Dictionary<string, string>>(
            File.ReadAllText(Project + "Game/Localization/.Export/Menus/Tarnwyrd_Core_frFR.json"))!;
        Assert.Equal(new Dictionary<string, string> { ["[A]"] = "Halte !", ["[B]"] = "Go\non", ["[C]"] = "New" }, french);
    }

    [Fact]
    public void WhoeverReadsTextsMeanwhileGetsThemWhole()
    {
        var file = root + "Tarnwyrd_Core_enUS.json";
        var old = new string('a', 100_000);
        Localizer.Files.Write(file, old);
        using var reader = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
        Localizer.Files.Write(file, "b");
        Assert.Equal(old, reader.ReadToEnd());
        Assert.Equal("b", File.ReadAllText(file));
    }

    [Fact]
    public void AFailureOfTheBakerIsReported()
    {
        Install("echo broken >&2; exit 3");
        Rebuild();
        Assert.Contains(log.Errors, error => error.Contains("Exit Code = 3\nError = broken"));
        Assert.StartsWith("Localization Build Failed in", log.Errors[^1]);
    }

    [Fact]
    public void WithoutBakerEveryFileFails()
    {
        Rebuild();
        var summary = Assert.Single(log.Errors);
        Assert.Contains("Core_enUS.txt", summary);
        Assert.Contains("Core_frFR.txt", summary);
    }
}
