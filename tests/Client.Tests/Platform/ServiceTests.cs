using Newtonsoft.Json.Linq;
using Tabletop;
using static Ostrevan.Client.RewardedAdsManager;

namespace Ostrevan.Client.Tests.Platform;

/// <summary>The services around the game, and the files that stand in for them.</summary>
public sealed class ServiceTests : IDisposable
{
    readonly (StorageManager, SaveDataManager, IUserData, IPlatform, IDevice) before =
        (StorageManager.Inst, SaveDataManager.Inst, GameServices.UserData, GameServices.Platform, GameServices.Device);

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("services");
    readonly Engine engine = new(new QuietHost());
    readonly TimeProvider clock = Utc.Clock;

    public ServiceTests() => SceneObject.Create("PlatformManager").AddComponent<PlatformManager>();

    public void Dispose()
    {
        Utc.Clock = clock;
        PlatformManager.Inst?.Object.Destroy();
        CrashReporterManager.Inst?.Object.Destroy();
        engine.Frame(0.1f);
        (StorageManager.Inst, SaveDataManager.Inst, GameServices.UserData, GameServices.Platform, GameServices.Device) = before;
        folder.Delete(recursive: true);
    }

    [Fact]
    public void AFaultIsReportedOnceWithWhatThePlayerWasDoing()
    {
        var manager = PlatformManager.Inst!;
        manager.Services = manager.Services with { CrashReports = new CrashReportFiles(folder.FullName) };
        var reporter = SceneObject.Create("CrashReporterManager").AddComponent<CrashReporterManager>();
        reporter.AddGlobalReportAttributeData("ServerURL", "ws://here");
        reporter.AddGlobalReportAttributeData("MemberId", "7");
        engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadConnected, 1, Name: "Old Pad"));
        engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonDown, 1));
        engine.Frame(0.1f);
        var fault = new InvalidOperationException("The lamp is out.");
        for (var i = 0; i < 3; i++) Log.Error("A task has failed.", fault);

        var report = JObject.Parse(File.ReadAllText(Assert.Single(folder.GetFiles()).FullName));
        Assert.Equal("InvalidOperationException: The lamp is out.", (string?)report["Message"]);
        Assert.Equal(
            ["Unhandled exception", "ws://here", "7", "None", "Unknown", "Old Pad", "True", "False"],
            new[] { "error.type", "ServerURL", "MemberId", "Active Menu (Primary)", "ThermalState", "ControllerName", "Focused", "Paused" }
                .Select(name => (string?)report["Attributes"]![name]));
    }

    [Fact]
    public void AReportTellsWhatCanBeFoundOutOfADamagedGame()
    {
        var service = new KeptReports();
        var before = CrashReporterManager.DescribeGame;
        PlatformManager.Inst!.Services = PlatformManager.Inst.Services with { CrashReports = service };
        var reporter = SceneObject.Create("CrashReporterManager").AddComponent<CrashReporterManager>();
        Func<CrashReport, CrashReport> shout = report => report with { Message = report.Message + "!" };
        reporter.AddGlobalReportData(shout);
        reporter.AddGlobalReportData(shout);
        reporter.AddGlobalReportAttachmentData("save.txt");
        CrashReporterManager.DescribeGame = static () => new[] { 1, 0 }.Select(level => KeyValuePair.Create("Level", $"{1 / level}"));
        reporter.SendReport("It hangs", new Dictionary<string, string>(), CrashReporterManager.CrashSeverity.AnrException);
        CrashReporterManager.DescribeGame = before;

        var report = Assert.Single(service.Reports);
        Assert.Equal(("It hangs!", "save.txt"), (report.Message, Assert.Single(report.Attachments)));
        Assert.Equal(("1", "Hang", "True"), (report.Attributes["Level"], report.Attributes["error.type"], report.Attributes["Focused"]));
    }

    sealed class KeptReports : ICrashReportService
    {
        public List<CrashReport> Reports { get; } = [];
        public void Send(CrashReport report) => Reports.Add(report);
    }

    /// <summary>The login that begins an account tells it.</summary>
    [Fact]
    public void ADeviceHasItsNameBeforeAnythingIsCounted()
    {
        var device = TWJAppsFlyerUtility.GetAppsFlyerId();
        Assert.NotEmpty(device);
        TWJAppsFlyerUtility.StopSdk();
        Assert.Equal(device, TWJAppsFlyerUtility.GetAppsFlyerId());
    }

    [Fact]
    public void NobodyIsAskedForARatingThatNobodyTakes() => Assert.False(GameServices.Platform.CanShowRatePopup);

    [Fact]
    public void TimeElsewhereCountsFromTheFirstLeave()
    {
        var away = new TimeAway();
        away.ComeBack(TimeSpan.FromSeconds(1));
        away.Leave(TimeSpan.FromSeconds(1));
        away.Leave(TimeSpan.FromSeconds(2));
        away.ComeBack(TimeSpan.FromSeconds(4));
        away.ComeBack(TimeSpan.FromSeconds(9));
        Assert.Equal(TimeSpan.FromSeconds(3), away.Total);
    }

    [Theory]
    [InlineData(MessageDialog.Result.Cancel, 21, ViewResult.Viewed)]
    [InlineData(MessageDialog.Result.Accept, 99, ViewResult.Clicked)]
    [InlineData(MessageDialog.Result.Back, 21, ViewResult.Clicked)]
    [InlineData(MessageDialog.Result.Cancel, 20, ViewResult.Failed)]
    public void AnAdvertEndsAsThePlayerLeavesIt(MessageDialog.Result answer, int draw, ViewResult expected) =>
        Assert.Equal(expected, SimulatedRewardedAds.ResultOf(answer, draw));

    /// <summary>Networks have been known to tell the end twice.</summary>
    [Fact]
    public void AnAdvertIsRewardedOnce()
    {
        var ads = new SlowAds();
        var results = new List<ViewResult>();
        ads.ShowRewardedVideo(results.Add);
        ads.ShowRewardedVideo(results.Add);
        Assert.Equal((1, false), (ads.Shown.Count, ads.RewardedAdReady));
        ads.Shown[0](ViewResult.Viewed);
        ads.Shown[0](ViewResult.Viewed);
        Assert.Equal([ViewResult.Viewed], results);
        Assert.True(ads.RewardedAdReady);
    }

    [Fact]
    public void MessagesThatWouldHaveComeAreToldOfOnce()
    {
        var now = new SetClock();
        Utc.Clock = now;
        var store = new PreferenceStore();
        var received = new List<int>();
        var messages = new NotificationFile(store);
        messages.Received += list => received.AddRange(list.Select(message => message.Id));
        messages.Schedule(new PushNotificationData(2, 60, "Come back", ""));
        messages.Schedule(new PushNotificationData(3, 600, "The lamp burns", ""));
        messages.Schedule(new PushNotificationData(4, 60, "The soup is ready", ""));
        messages.Cancel(4);
        now.Now += TimeSpan.FromSeconds(61);
        messages.CancelAll();
        now.Now += TimeSpan.FromSeconds(600);
        messages.CancelAll();
        Assert.Equal([2], received);
    }

    /// <summary>The game may end while a service still thinks.</summary>
    [Fact]
    public void AnAnswerAfterTheEndHarmsNothing()
    {
        PlatformManager.Inst!.AchievementManager.LoadAchievements();
        PlatformManager.Inst.UserManager.OnLogIn(silently: false);
        AchievementManager.UpdateAchievementStatic(0, 1);
        PlatformManager.Inst.Object.Destroy();
        for (var i = 0; i < 10; i++) engine.Frame(0.1f);
        Assert.Null(PlatformManager.Inst);
        Assert.False(AchievementManager.UpdateAchievementStatic(0, 1));
        Assert.Null(engine.Tasks.LateWait);
    }

    [Fact]
    public void AnOpenPartyHasACardForAsLongAsTheGameRuns()
    {
        var store = new PreferenceStore();
        var sessions = new PartyCard(store);
        sessions.StartMultiplayerSession(
            new("PartyId=7", "7", PlatformType.PC, "me", 2, 4, AllowCrossPlay: true, OnlineJoinRestriction.Friends));
        Assert.Equal((true, "PartyId=7 2/4 Friends"), (sessions.OnlineSessionActive, store.GetText("Party")));
        sessions.SetJoinDisabled(true);
        Assert.Equal((true, false), (sessions.OnlineSessionActive, store.Has("Party")));
        sessions.SetJoinDisabled(false);
        sessions.UpdateRecentPlayers(["ann", "bob"]);
        sessions.UpdateRecentPlayers(["cid", "ann"]);
        Assert.Equal((true, "cid ann bob"), (store.Has("Party"), store.GetText("Recent players")));

        Assert.False(new PartyCard(store).OnlineSessionActive);
        Assert.False(store.Has("Party"));
    }

    sealed class SlowAds : RewardedAdsManager
    {
        public List<Action<ViewResult>> Shown { get; } = [];
        protected override void Show(Action<ViewResult> onDone) => Shown.Add(onDone);
    }

    sealed class SetClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 12, 24, 18, 0, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Now;
    }
}
