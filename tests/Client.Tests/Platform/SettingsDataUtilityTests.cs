using Ostrevan.Client.Tests.Assets;
using Tabletop;
using static Ostrevan.Client.SettingsDataUtility;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client.Tests.Platform;

public sealed class SettingsDataUtilityTests : IDisposable
{
    readonly AssetBench bench = new();
    readonly SaveDataManager before = SaveDataManager.Inst;

    public SettingsDataUtilityTests() => SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());

    public void Dispose()
    {
        SaveDataManager.Inst = before;
        bench.Dispose();
    }

    [Fact]
    public void SnapshotsDifferOnceASettingHasChanged()
    {
        var first = new SetingsAnalyticsData();
        Assert.True(first.ObjectMatches(new SetingsAnalyticsData()));
        Assert.False(first.ObjectMatches(null));
        Settings.MusicValue = 0.1f;
        Assert.False(first.ObjectMatches(new SetingsAnalyticsData()));
    }

    [Fact]
    public void ASnapshotIsWrittenAndReadAsText()
    {
        Settings.SFXValue = 0.3f;
        Settings.MsaaIndex = 3;
        var snapshot = new SetingsAnalyticsData();
        var text = snapshot.ConvertToJson();
        Settings.SFXValue = 0.9f;
        Assert.StartsWith("{\"FullScreenMode\":", text);
        var window = bench.Engine.Host.WindowSize;
        Assert.Equal((window.Width, window.Height, 8), (snapshot.ResolutionWidth, snapshot.ResolutionHeight, snapshot.MSAA));
        Assert.Equal(snapshot, SetingsAnalyticsData.ConvertJsonToDataObject(text));
        Assert.Null(SetingsAnalyticsData.ConvertJsonToDataObject("{\"Quality\":"));
    }
}
