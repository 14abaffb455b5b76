using Tabletop;

namespace Ostrevan.Client.Tests.Platform;

public sealed class PlatformManagerTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("platform");
    readonly (StorageManager, SaveDataManager, IUserData, IPlatform, IDevice) before =
        (StorageManager.Inst, SaveDataManager.Inst, GameServices.UserData, GameServices.Platform, GameServices.Device);

    readonly Engine engine;

    public PlatformManagerTests()
    {
        engine = new Engine(new HostWithFolder(folder.FullName));
        SceneObject.Create("PlatformManager").AddComponent<PlatformManager>();
    }

    string SettingsFile => Path.Combine(folder.FullName, "settings.json");

    public void Dispose()
    {
        PlatformManager.Inst?.Object.Destroy();
        engine.Frame(0.1f);
        (StorageManager.Inst, SaveDataManager.Inst, GameServices.UserData, GameServices.Platform, GameServices.Device) = before;
        folder.Delete(recursive: true);
    }

    [Fact]
    public void ChangesOfAFrameAreWrittenAtItsEndForTheOwnerOnly()
    {
        Assert.True(SaveDataManager.SetInt("Size", 24));
        Assert.True(SaveDataManager.SetFloat("Volume", 2));
        Assert.False(File.Exists(SettingsFile));

        engine.Frame(0.1f);

        var stored = new PreferenceStore(SettingsFile);
        Assert.Equal((24, 2f), (stored.GetInt("Size"), stored.GetFloat("Volume")));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(SettingsFile));
    }

    [Fact]
    public void AValueThatStaysTheSameSchedulesNoSave()
    {
        SaveDataManager.SetString("Name", "");
        engine.Frame(0.1f);

        Assert.False(SaveDataManager.SetString("Name", ""));
        Assert.False(SaveDataManager.Inst.HasSavePending());
        Assert.True(SaveDataManager.HasKey("Name"));
    }

    [Fact]
    public void WhatIsSetInTheLastFrameSurvivesQuitting()
    {
        SaveDataManager.SetBool("Seen", true);
        engine.Application.End();
        Assert.True(new PreferenceStore(SettingsFile).GetBool("Seen"));
    }

    /// <summary>Players size it by its edges, too.</summary>
    [Theory]
    [InlineData(1000, 700, 1000)]
    [InlineData(0, 0, 800)]
    public void TheWindowIsRememberedAsItWasLeft(int width, int height, int remembered)
    {
        UserPreferences.Settings.WindowSize = new WindowSize(800, 600);
        engine.Host.WindowSize = new WindowSize(width, height);
        engine.Application.End();
        Assert.Equal(remembered, UserPreferences.Settings.WindowSize.Width);
    }

    [Fact]
    public void ASecondManagerGivesWayToTheFirst()
    {
        var first = PlatformManager.Inst;
        var second = SceneObject.Create("Second").AddComponent<PlatformManager>();
        engine.Frame(0.1f);

        Assert.Same(first, PlatformManager.Inst);
        Assert.False(second.Exists());
    }

    sealed class HostWithFolder(string folder) : IHost
    {
        public string? DataFolder => folder;
        public string Clipboard { get; set; } = "";
        public WindowSize WindowSize { get; set; }
        public ISoundDevice? Sound => null;
        public bool OpenLink(string address) => true;
        public void Quit() { }
    }
}
