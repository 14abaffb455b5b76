using System.Numerics;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

public sealed class VibrationTests : IDisposable
{
    readonly TrembleHost host = new();
    readonly Engine engine;
    readonly ControllerManager manager = new();

    public VibrationTests()
    {
        engine = new Engine(host);
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        new SceneObject("ControllerManager") { manager }.Awaken();
        engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadConnected, 2, Name: "Pad"));
        engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonDown, 2, (int)GamepadButton.North));
        engine.Frame(0.1f);
    }

    public void Dispose()
    {
        manager.Object.Destroy();
        engine.Frame(0.1f);
    }

    [Fact]
    public void OnlyThoseWhoWantItFeelABlow()
    {
        manager.VibrateController(1, 0.5f);
        UserPreferences.Settings.ControllerVibrationEnabled = true;
        manager.VibrateController(0.05f, 0.5f, balance: new Vector2(-1, 0));
        manager.VibrateController(3, 0.5f);
        Assert.Equal(["2: 0.08 0.00 0.5", "2: 0.80 0.80 0.5"], host.Felt);
    }

    [Theory]
    [InlineData(SOCameraShakeEffectData.CameraShakeType.Positional, "2: 0.80 0.00 1")]
    [InlineData(SOCameraShakeEffectData.CameraShakeType.Global, "2: 0.80 0.80 1")]
    public void WhatShakesThePlaceIsFeltOnItsSide(SOCameraShakeEffectData.CameraShakeType type, string felt)
    {
        UserPreferences.Settings.ControllerVibrationEnabled = true;
        var eye = new SceneObject("BaseCamera") { new Camera(), new CameraBlender(), new ReferenceHandle() }.Awaken();
        var giant = new Giant();
        new SceneObject("Giant", new Transform { LocalPosition = new Vector3(-100, 0, 20) }) { giant, new ImpulseSource() }.Awaken();
        new SOCameraShakeEffectData { ShakeType = type, CameraShakeVelocity = new Vector3(0, 5, 0) }.ApplyEffect(giant, "", 0);
        Assert.Equal([felt], host.Felt);
        eye.Destroy();
    }

    sealed class Giant : VyrnBehaviour, ICameraShakeEffect
    {
        public ImpulseSource? GetImpulseSource() => GetComponent<ImpulseSource>();
    }

    [Fact]
    public void AWarningTapsTwice()
    {
        manager.SetHaptics(HapticFeedbackTypes.NotificationWarning);
        UserPreferences.Settings.ControllerVibrationEnabled = true;
        manager.SetHaptics(HapticFeedbackTypes.NotificationWarning);
        for (var i = 0; i < 5; i++) engine.Frame(0.1f);
        Assert.Equal(["2: 0.40 0.40 0.06", "2: 0.72 0.72 0.06"], host.Felt);
    }

    [Fact]
    public void ATapEndsNoLongerVibration()
    {
        UserPreferences.Settings.ControllerVibrationEnabled = true;
        manager.VibrateController(1, 0.5f);
        manager.SetHaptics(HapticFeedbackTypes.ImpactHeavy);
        for (var i = 0; i < 6; i++) engine.Frame(0.1f);
        manager.SetHaptics(HapticFeedbackTypes.ImpactHeavy);
        Assert.Equal(["2: 0.80 0.80 0.5", "2: 0.80 0.80 0.06"], host.Felt);
    }

    [Fact]
    public void TheLightShowsWhatHappenedLastAndForgetsWhatNobodyCouldSee()
    {
        manager.StartControllerLighting();
        manager.AddControllerLighting(Palette.Ice, 4, 0.1f);
        manager.AddControllerLighting(Palette.Fire, 0.2f, 0.1f);
        for (var i = 0; i < 32; i++) engine.Frame(0.1f);
        Assert.Equal([Palette.Fire, Color.Black, Palette.Ice, Color.Black], host.Seen);

        manager.AddControllerLighting(Palette.Fire, 1, 1);
        for (var i = 0; i < 5; i++) engine.Frame(0.1f);
        manager.StopControllerLighting();
        engine.Frame(0.1f);
        Assert.Equal([Palette.Fire, Color.Black], host.Seen[4..]);

        manager.StartControllerLighting();
        engine.Devices.Post(new DeviceEvent(DeviceEventKind.PointerDown));
        engine.Frame(0.1f);
        manager.AddControllerLighting(Palette.Fire, 1, 1);
        for (var i = 0; i < 5; i++) engine.Frame(0.1f);
        Assert.Equal(6, host.Seen.Count);
    }

    sealed class TrembleHost : IHost
    {
        public List<string> Felt { get; } = [];
        public List<Color> Seen { get; } = [];
        public string Clipboard { get; set; } = "";
        public ISoundDevice? Sound => null;
        public bool OpenLink(string address) => true;
        public void Quit() { }
        public void Vibrate(int gamepad, float left, float right, float seconds) =>
            Felt.Add(FormattableString.Invariant($"{gamepad}: {left:0.00} {right:0.00} {seconds}"));
        public void Light(string gamepad, Color color) => Seen.Add(color);
    }
}
