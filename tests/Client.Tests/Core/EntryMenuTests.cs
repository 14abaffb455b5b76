using Tabletop;

namespace Ostrevan.Client.Tests.Core;

public sealed class EntryMenuTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("entry");
    readonly SaveDataManager before = SaveDataManager.Inst;

    public EntryMenuTests() => _ = new Engine();

    string SettingsFile => Path.Combine(folder.FullName, "settings.json");

    public void Dispose()
    {
        SaveDataManager.Inst = before;
        folder.Delete(recursive: true);
    }

    [Fact]
    public void OnlySettingsFromBeforeTheMarkAreForgotten()
    {
        File.WriteAllText(SettingsFile, """{"Old": "1"}""");
        Start();
        Assert.False(SaveDataManager.HasKey("Old"));

        SaveDataManager.SetInt("New", 1);
        SaveDataManager.Inst.SaveCoroutineImmediate();
        Start();
        Assert.True(SaveDataManager.HasKey("New"));
    }

    [Fact]
    public void SettingsThatCannotBeReadNowAreNotForgotten()
    {
        File.WriteAllText(SettingsFile, """{"Old": "1"}""");
        using (new FileStream(SettingsFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Start();
        Assert.Contains("Old", File.ReadAllText(SettingsFile));
    }

    void Start()
    {
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore(SettingsFile));
        EntryMenu.AutoClearSaveData();
    }
}
