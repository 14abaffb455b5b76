using Tabletop;

namespace Ostrevan.Client.Tests.Platform;

/// <summary>Settings that two devices share, and the services between them.</summary>
public sealed class CloudSaveTests : IDisposable
{
    readonly SaveDataManager before = SaveDataManager.Inst;
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("cloud");
    readonly Engine engine = new(new QuietHost());
    readonly ServiceLine line = new();
    readonly PreferenceStore player = new();

    public void Dispose()
    {
        SaveDataManager.Inst = before;
        folder.Delete(recursive: true);
    }

    static CloudSaveData Cloud => SaveDataManager.Inst.Cloud;

    [Fact]
    public void WhatOneDeviceHasWrittenIsFoundByTheNext()
    {
        BeginDevice();
        SaveDataManager.SetString("Server Cloud Id", "7", cloudSave: true);
        SaveDataManager.SetString("Server Token", "secret", cloudSave: true);
        SaveDataManager.SetString("Date", "2024-05-01T10:00:00Z", cloudSave: true);
        SaveDataManager.SetFloat("Whole", 2, cloudSave: true);
        SaveDataManager.SetInt("Here", 1);
        Assert.True(SaveDataManager.SetObject("Places", new Dictionary<string, float[]> { ["Chat"] = [1, 2.5f] }, cloudSave: true));
        Pass(2);

        BeginDevice();
        Assert.Equal(CloudDataStatus.RequiresAttention, Cloud.Status);
        Assert.Equal(
            ["Date", "Places", "Server Cloud Id", "Whole", "save_timestamp"], Cloud.Downloaded!.Keys.Order(StringComparer.Ordinal));
        Assert.True(Cloud.SetSaveFromCloudData());
        Assert.Equal(("2024-05-01T10:00:00Z", 2f, ""),
            (SaveDataManager.GetString("Date"), SaveDataManager.GetFloat("Whole"), SaveDataManager.GetString("Server Token")));
        Assert.Equal([1, 2.5f], SaveDataManager.GetObject<Dictionary<string, float[]>>("Places")!["Chat"]);
        Assert.All(["Date", "Places", "Whole", "Here"], key => Assert.Equal([7], SaveDataManager.GetObject<int[]>(key, [7])!));
    }

    /// <summary>The same settings, but older there than here.</summary>
    [Theory]
    [InlineData("{\"save_timestamp\": 100, \"Name\": \"A\"}", CloudDataStatus.RequiresAttention, false)]
    [InlineData("{\"Name\": \"A\"}", CloudDataStatus.RequiresAttention, false)]
    [InlineData("{\"save_timestamp\": 101, \"Name\": \"A\"}", CloudDataStatus.RequiresAttention, true)]
    [InlineData("{\"save_timestamp\": 101, \"Na", CloudDataStatus.Ignored, false)]
    [InlineData("", CloudDataStatus.Ignored, false)]
    public void OnlyWhatIsNewerTakesThePlaceOfWhatIsHere(string found, CloudDataStatus status, bool isTaken)
    {
        var store = new PreferenceStore();
        store.Set(CloudSaveData.TimestampKey, 100);
        store.Set("Name", "B");
        SaveDataManager.Inst = new SaveDataManager(store);
        Cloud.SetDownloadedCloudData(found);
        Assert.Equal((status, isTaken, isTaken ? "A" : "B"),
            (Cloud.Status, Cloud.SetSaveFromCloudData(), SaveDataManager.GetString("Name")));
    }

    [Fact]
    public void TheSameSettingsSavedLaterNeedNoAttention()
    {
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        SaveDataManager.SetString("Name", "B");
        Cloud.SetDownloadedCloudData("{\"save_timestamp\": 101, \"Name\": \"B\"}");
        Assert.Equal(CloudDataStatus.Successful, Cloud.Status);
    }

    [Fact]
    public void AChangeThatStaysHereSendsNothing()
    {
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        List<string> sent = [];
        Cloud.Upload = sent.Add;
        SaveDataManager.SetInt("Here", 1);
        engine.Frame(0.1f);
        engine.Frame(0.1f);
        Assert.Empty(sent);

        for (var i = 0; i < 10; i++) SaveDataManager.SetInt("Shared", i, cloudSave: i == 3);
        engine.Frame(0.1f);
        engine.Frame(0.1f);
        Assert.Contains("\"Shared\":3", Assert.Single(sent), StringComparison.Ordinal);
    }

    [Fact]
    public void OfTwoVersionsWrittenAtTheSameTimeOneIsKept()
    {
        var games = new SavedGameFiles(Open, line);
        SavedGame? first = null, second = null;
        games.Open("Save", null, opened => first = opened);
        games.Open("Save", null, opened => second = opened);
        Pass(1);
        games.Commit(first!, first! with { Data = "long", PlayedTime = TimeSpan.FromHours(2), LastModified = DateTime.UnixEpoch });
        games.Commit(second!,
            second! with { Data = "late", PlayedTime = TimeSpan.FromHours(1), LastModified = DateTime.UnixEpoch.AddDays(1) });
        Pass(1);
        Assert.Equal(2, Open("Save").Keys.Count);

        games.Open("Save", CloudSaveStore.ResolveSaveGameConflict, opened => first = opened);
        Pass(1);
        Assert.Equal(("late", 1), (first!.Data, Open("Save").Keys.Count));
    }

    /// <summary>Once the game has given up, a late answer changes nothing that is played with.</summary>
    [Theory]
    [InlineData(0.2f, true, CloudDataStatus.Ignored)]
    [InlineData(60f, false, CloudDataStatus.Ignored)]
    public void TheGameGoesOnWithoutTheCloud(float delay, bool isDown, CloudDataStatus expected)
    {
        BeginDevice();
        SaveDataManager.SetInt("Kept", 1, cloudSave: true);
        Pass(2);
        var users = SignIn();
        line.Seconds = delay;
        line.IsDown = isDown;
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        engine.Tasks.Start(new CloudSaveStore(users, new SavedGameFiles(Open, line), Cloud).InitAsync());
        Assert.Equal(CloudDataStatus.Pending, Cloud.Status);
        for (var i = 0; i < 40; i++) engine.Frame(1);
        Assert.Equal((expected, 0), (Cloud.Status, SaveDataManager.GetInt("Kept")));
    }

    [Theory]
    [InlineData(null, "CS10")]
    [InlineData("{}", "CS20")]
    [InlineData("{\"Server Cloud Token\": \"t\"}", "CS21")]
    [InlineData("{\"Server Cloud Id\": \"7\"}", "CS22")]
    [InlineData("{\"Server Cloud Id\": \"x\", \"Server Cloud Token\": \"t\"}", "CS31")]
    [InlineData("{\"Server Cloud Id\": 0, \"Server Cloud Token\": \"t\"}", "CS32")]
    [InlineData("{\"Server Cloud Id\": \"7\", \"Server Cloud Token\": \"\"}", "CS33")]
    [InlineData("{\"Server Cloud Id\": 7, \"Server Cloud Token\": \"t\"}", "")]
    public void TheSupportLearnsWhyNoAccountIsFound(string? found, string code)
    {
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        SaveDataManager.SetString("Server Environment Version", "another");
        if (found != null) Cloud.SetDownloadedCloudData(found);
        var saves = new CloudSaves(new UserManager(new LocalPlayerService(player, line)), Cloud);
        Assert.Equal((code, code == ""), (saves.FindAccount(out var id, out var token), saves.HasValidCloudSaveData));
        if (code == "") Assert.Equal((7, "t"), (id, token));
    }

    PreferenceStore Open(string name) => new(Path.Combine(folder.FullName, name));

    /// <summary>With settings of its own, and the same player.</summary>
    void BeginDevice()
    {
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        engine.Tasks.Start(new CloudSaveStore(SignIn(), new SavedGameFiles(Open, line), Cloud).InitAsync());
        Pass(1);
    }

    UserManager SignIn()
    {
        var users = new UserManager(new LocalPlayerService(player, line));
        users.OnLogIn(silently: true);
        Pass(1);
        Assert.True(users.LoggedIn);
        return users;
    }

    void Pass(float seconds)
    {
        for (var i = 0; i < seconds * 10; i++) engine.Frame(0.1f);
    }
}
