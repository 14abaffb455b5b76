using System.Numerics;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

public sealed class VibrationTests
{
    [Fact]
    public void OnlyThoseWhoWantToFeelIt()
    {
        var host = new TrembleHost();
        var engine = new Engine(host);
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        var manager = new ControllerManager();
        new SceneObject("ControllerManager") { manager }.Awaken();
        engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadConnected, 2, Name: "Pad"));
        engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonDown, 2, (int)GamepadButton.North));
        engine.Frame(0.1f);

        manager.VibrateController(1, 0.5f);
        UserPreferences.Settings.ControllerVibrationEnabled = true;
        manager.VibrateController(0.05f, 0.5f, balance: new Vector2(-1, 0));

        Assert.Equal(["2: 0.08 0.00 0.5"], host.Felt);
        manager.Object.Destroy();
        engine.Frame(0.1f);
    }

    sealed class TrembleHost : IHost
    {
        public List<string> Felt { get; } = [];
        public string Clipboard { get; set; } = "";
        public ISoundDevice? Sound => null;
        public void OpenLink(string address) { }
        public void Quit() { }
        public void Vibrate(int gamepad, float left, float right, float seconds) => Felt.Add(FormattableString.Invariant($"{gamepad}: {left:0.00} {right:0.00} {seconds}"));
    }
}
