using Ostrevan.Client.Tests.Assets;
using Tabletop;
using static Ostrevan.Client.RenderAfterTransparentPass;

namespace Ostrevan.Client.Tests.Platform;

public sealed class DynamicResolutionTests : IDisposable
{
    readonly AssetBench bench = new();
    readonly SaveDataManager before = SaveDataManager.Inst;
    readonly SceneObject root = new("DynamicResolution") { new DynamicResolution() };

    public DynamicResolutionTests()
    {
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        UserPreferences.Settings.GraphicsQualityIndex = 0;
        bench.Engine.Application.FrameRate = 30;
    }

    public void Dispose()
    {
        root.Destroy();
        bench.Frames(1);
        SaveDataManager.Inst = before;
        bench.Dispose();
    }

    [Fact]
    public void TheWorldGetsFewerPixelsWhileFramesTakeTooLongAndMoreWhereThereIsTime()
    {
        root.Awaken();
        Play(seconds: 5, frameRate: 30);
        Assert.Equal(1, RenderScale);
        Play(seconds: 30, frameRate: 20);
        Assert.Equal(0.7f, RenderScale, 3);

        // It climbs until it fails once, and does not try that again on the same screen.
        Play(seconds: 10, frameRate: 60);
        Assert.InRange(RenderScale, 0.76f, 0.99f);
        Play(seconds: 6, frameRate: 20);
        Play(seconds: 60, frameRate: 60);
        Assert.InRange(RenderScale, 0.7f, 0.95f);

        DynamicResolution.ResetScaleLimit();
        Play(seconds: 60, frameRate: 60);
        Assert.Equal(1, RenderScale);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 0.5f)]
    [InlineData(3, 1 / 3f)]
    public void WhoChoosesAResolutionKeepsIt(int stored, float expected)
    {
        UserPreferences.Settings.ResolutionScaleMode = stored;
        root.Awaken();
        Play(seconds: 10, frameRate: 10);
        Assert.Equal(expected, RenderScale);
    }

    /// <summary>Both are for measuring, and whoever measures notes the settings, too.</summary>
    [Theory]
    [InlineData(false, 0.5f)]
    [InlineData(true, 0.6f)]
    public void AResolutionThatIsOnlyForNowStaysWhenSettingsAreNoted(bool isInPercent, float expected)
    {
        root.Awaken();
        Play(seconds: 1, frameRate: 60);
        if (isInPercent) ProfilingTools.SetResolutionScaler(60);
        else SettingsUtility.SetResolutionScaleMode(EResolutionScaleMode.Half, saveToUserPreferences: false);
        SettingsUtility.SettingsChangerUtility.GetCurrentSettings();
        Play(seconds: 30, frameRate: 60);
        Assert.Equal(expected, RenderScale, 3);
    }

    [Fact]
    public void SettingsAreAppliedTogetherAndTellWhatTheyChanged()
    {
        // Others may have left something else behind.
        new SettingsUtility.SettingsChangerUtility
        {
            FrameRateState = SystemUtility.FrameRateState.FPS_30, VariableFrameRateEnabled = false,
        }.ApplyChanges(out _, out _);
        var settings = SettingsUtility.SettingsChangerUtility.GetCurrentSettings();
        settings.FrameRateState = SystemUtility.FrameRateState.FPS_60;
        settings.VariableFrameRateEnabled = true;
        settings.ApplyChanges(out var hasMadeChanges, out var shouldShowRevertMessage);
        Assert.Equal((true, false, 1, true),
            (hasMadeChanges, shouldShowRevertMessage, UserPreferences.Settings.TargetFps, SystemUtility.IsVariableFrameRateEnabled));

        root.Awaken();
        Play(seconds: 1, frameRate: 30);
        Assert.Equal(30, bench.Engine.Application.FrameRate);
        DynamicResolution.TriggerHighFPS();
        Play(seconds: 1, frameRate: 30);
        Assert.Equal(60, bench.Engine.Application.FrameRate);
        Play(seconds: 2, frameRate: 60);
        Assert.Equal(30, bench.Engine.Application.FrameRate);

        new SettingsUtility.SettingsChangerUtility().ApplyChanges(out hasMadeChanges, out _);
        Assert.False(hasMadeChanges);
        SettingsUtility.SetVariableFramerateEnabled(false, saveToUserPreferences: false);
    }

    [Fact]
    public void FramesThatRestBetweenMovesDoNotCountAsSlow()
    {
        SystemUtility.SetFrameRate(SystemUtility.FrameRateState.FPS_60);
        SettingsUtility.SetVariableFramerateEnabled(true, saveToUserPreferences: false);
        root.Awaken();
        for (var move = 0; move < 20; move++)
        {
            Play(seconds: 3, frameRate: 30);
            DynamicResolution.TriggerHighFPS();
            Play(seconds: 2, frameRate: 60);
            Assert.Equal(1, RenderScale);
        }
        SettingsUtility.SetVariableFramerateEnabled(false, saveToUserPreferences: false);
    }

    [Fact]
    public void NoPixelsAreGivenUpForFramesThatTheMonitorCannotShow()
    {
        ((QuietHost)bench.Engine.Host).Monitors = [new MonitorInfo("", new WindowSize(1920, 1080), RefreshRate: 60)];
        bench.Engine.Application.FrameRate = 120;
        root.Awaken();
        Play(seconds: 30, frameRate: 60);
        Assert.Equal(1, RenderScale);
        Play(seconds: 30, frameRate: 40);
        Assert.Equal(0.7f, RenderScale, 3);
    }

    /// <summary>Each change makes the world sharper or softer before the player's eyes.</summary>
    [Fact]
    public void WhereItIsAlwaysTooSlowTheWorldStaysAtItsLeast()
    {
        root.Awaken();
        Play(seconds: 30, frameRate: 15);
        var least = RenderScale;
        for (var move = 0; move < 20; move++)
        {
            DynamicResolution.TriggerHighFPS(duration: 3);
            least = MathF.Min(least, RenderScale);
            Play(seconds: 1, frameRate: 40);
            Play(seconds: 2, frameRate: 15);
        }
        Assert.Equal(0.7f, least, 3);
    }

    [Fact]
    public void AnEnemyThatTookOneLongFrameToComeCostsNoPixels()
    {
        root.Awaken();
        Play(seconds: 5, frameRate: 30);
        bench.Engine.Frame(0.2f);
        DynamicResolution.ResetScaleLimitHighFPS();
        for (var second = 0; second < 5; second++)
        {
            Play(seconds: 1, frameRate: 30);
            Assert.Equal(1, RenderScale);
        }
    }

    void Play(int seconds, int frameRate)
    {
        for (var i = 0; i < seconds * frameRate; i++) bench.Engine.Frame(1f / frameRate);
    }
}
