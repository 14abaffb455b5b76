using Ostrevan.Client.Tests.Assets;
using Tabletop;
using static Ostrevan.Client.SystemUtility;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client.Tests.Platform;

public sealed class SystemUtilityTests : IDisposable
{
    readonly AssetBench bench = new();
    readonly SaveDataManager before = SaveDataManager.Inst;

    public SystemUtilityTests() => SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());

    public void Dispose()
    {
        SaveDataManager.Inst = before;
        bench.Dispose();
    }

    [Fact]
    public void TheFirstStartChoosesGraphicsAndLaterOnesKeepThePlayersOwn()
    {
        InitGraphicsSettings();
        Assert.Equal((3, FrameRateState.FPS_60, 60),
            (Settings.GraphicsQualityIndex, GetCurrentFrameRate(), bench.Engine.Application.FrameRate));

        Settings.GraphicsQualityIndex = 1;
        Settings.TargetFps = (int)FrameRateState.Unlimited;
        InitGraphicsSettings();
        Assert.Equal((1, FrameRateState.Unlimited, -1),
            (Settings.GraphicsQualityIndex, GetCurrentFrameRate(), bench.Engine.Application.FrameRate));
    }

    [Fact]
    public void WithoutAGraphicsCardTheFirstStartChoosesThePlainestPicture()
    {
        _ = new Engine(new QuietHost { Device = new DeviceInfo { HasGraphicsCard = false } });
        InitGraphicsSettings();
        Assert.Equal((0, FrameRateState.FPS_30), (Settings.GraphicsQualityIndex, GetCurrentFrameRate()));
    }

    [Theory]
    [InlineData("Adreno (TM) 512", "", 0)]
    [InlineData("Adreno (TM) 540", "", 2)]
    [InlineData("Adreno (TM) 650", "", 3)]
    [InlineData("Adreno (TM) 660", "", 4)]
    [InlineData("Adreno (TM) 830", "Galaxy S25", 3)]
    [InlineData("Adreno (TM) X1", "", 0)]
    [InlineData("Mali-G52", "", 1)]
    [InlineData("Mali-G57", "Galaxy S21", 3)]
    [InlineData("Mali-G57", "", 2)]
    [InlineData("Mali-G76 MC4", "", 3)]
    [InlineData("Mali-G510", "", 1)]
    [InlineData("Mali-G710", "", 3)]
    [InlineData("Mali-G715", "Galaxy Note", 1)]
    [InlineData("Mali-T880", "Galaxy S7", 1)]
    [InlineData("Mali-400 MP", "", 2)]
    [InlineData("PowerVR Rogue GX6250", "", 1)]
    [InlineData("NVIDIA Tegra", "", 2)]
    [InlineData("AMD Radeon RX 580", "", null)]
    public void ChipsOfPhonesHaveALevelOfTheirOwn(string chip, string model, int? level) =>
        Assert.Equal(level, PhoneChips.FindQuality(chip, model, "Linux      9.1", screenHeight: 1080));

    [Theory]
    [InlineData(16000, 8000, 8, 3500, 96, 10)]
    [InlineData(16000, 8000, 8, 3500, 510, 50)]
    [InlineData(2000, 512, 2, 0, 510, 0)]
    public void AComputerTellsHowStrongItIs(int memory, int graphics, int processors, int megahertz, int dotsPerInch, int level)
    {
        var engine = new Engine(new QuietHost
        {
            Device = new DeviceInfo
            {
                Memory = memory, GraphicsMemory = graphics, ProcessorCount = processors, ProcessorMegahertz = megahertz,
            },
        });
        engine.Screen.Resize(1280, 720, dotsPerInch);
        Assert.Equal(level, DetectedDeviceLevel);
    }

    /// <summary>A laptop that was unplugged from a large screen must not open its window beyond its own.</summary>
    [Theory]
    [InlineData(1000, 700, 1000)]
    [InlineData(3200, 1800, 1280)]
    public void TheWindowComesBackAsItWasIfItFits(int width, int height, int shown)
    {
        var host = new QuietHost
        {
            Monitors = [new MonitorInfo("", new WindowSize(1920, 1080))], WindowSize = new WindowSize(width, height),
        };
        _ = new Engine(host);
        // The system has ended that since.
        Settings.FullScreenMode = FullScreen;
        RememberWindow();
        host.WindowSize = new WindowSize(1280, 720);
        InitGraphicsSettings();
        Assert.Equal((shown, false), (host.WindowSize.Width, host.IsFullScreen));
    }

    [Fact]
    public void AFrameRateThatDoesNotExistIs30()
    {
        Settings.HasSetRecommendedQualitySettings = true;
        Settings.TargetFps = 7;
        InitGraphicsSettings();
        Assert.Equal(30, bench.Engine.Application.FrameRate);
    }

    [Theory]
    [InlineData(119, false)]
    [InlineData(120, true)]
    public void ManyFramesAreOfferedWhereTheMonitorShowsThem(int refreshRate, bool isOffered)
    {
        var engine = new Engine(new QuietHost { Monitors = [new MonitorInfo("", new WindowSize(1920, 1080), refreshRate)] });
        Assert.Equal(isOffered, DoesSupport120FPS);
        SetFrameRate(FrameRateState.FPS_120);
        Assert.Equal(120, engine.Application.FrameRate);
        SetFrameRate(FrameRateState.FPS_30);
    }

    [Theory]
    [InlineData(PlatformType.Android, 699, "MOBILE_PHONE", "ANDROID")]
    [InlineData(PlatformType.Android, 700, "TABLET", "ANDROID")]
    [InlineData(PlatformType.Switch, 700, "CONSOLE", "SWITCH")]
    public void TheServerIsToldWhatTheGameRunsOn(PlatformType platform, int height, string type, string family)
    {
        var platformBefore = GameServices.Platform;
        GameServices.Platform = new Elsewhere(platform);
        var engine = new Engine(new QuietHost { Device = new DeviceInfo { System = "Android OS 13 / API-33" } });
        engine.Screen.Resize(1, height, dotsPerInch: 100);
        Assert.Equal((type, family), (GetAnalyticsDeviceType(), GetAnalyticsOperatingSystemFamily()));
        GameServices.Platform = platformBefore;
    }

    sealed class Elsewhere(PlatformType type) : PlainPlatform
    {
        public override PlatformType Type => type;
    }

    [Fact]
    public void MemoryIsFreedOnceInAWhileUnlessForced()
    {
        TaskHandle CleanUp(bool isForced) =>
            CleanUpMemory(isForced, useIncrementalGC: true, incrementalNanoseconds: 10_000_000, nextIncrementTimeAmount: 60);

        var first = CleanUp(isForced: true);
        Assert.Equal(first, CleanUp(isForced: true));
        bench.Frames(15);
        Assert.False(first.IsRunning);

        Assert.False(CleanUp(isForced: false).IsRunning);
        Assert.True(CleanUp(isForced: true).IsRunning);
        bench.Frames(15);
    }
}
