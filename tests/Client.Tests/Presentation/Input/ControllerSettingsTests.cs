using Tabletop;
using static Ostrevan.Client.ControllerManager;

namespace Ostrevan.Client.Tests.Presentation.Input;

public sealed class ControllerSettingsTests : IDisposable
{
    readonly DeviceBench bench = new();

    public void Dispose() => bench.Dispose();

    ControllerManager Manager => bench.Manager;

    [Theory]
    [InlineData(0, 0.5f, 1, 6, 10)]
    [InlineData(0.25f, 0.75f, 0.7f, 4, 17.5f)]
    [InlineData(0.5f, 1, 0.4f, 3, 25)]
    [InlineData(0.75f, 1.75f, 0.325f, 2, 37.5f)]
    [InlineData(1, 2.5f, 0.25f, 1, 50)]
    public void SpeedsLieBetweenTheSlowestTheUsualAndTheFastest(float setting, float pointer, float delay, int steps, float scroll)
    {
        Manager.SetControllerSensitivity(setting);
        Manager.SetControllerDPadSpeed(setting);
        Manager.SetControllerRightStickScrollSpeed(setting);
        Assert.Equal(pointer * Manager.VirtualPointerDefaultSensitivity, Manager.PlayerMouse.PointerSpeed, 0.01f);
        Assert.Equal(delay, bench.Engine.Navigator.Repeat.Delay, 0.001f);
        Assert.Equal(steps, bench.Engine.Navigator.Repeat.Steps);
        Assert.Equal(scroll, Manager.CurrentRightStickScrollSpeed);
    }

    [Fact]
    public void TheTriggersChangeThePointerForAMomentAndTheScreenForGood()
    {
        var usual = Manager.VirtualPointerDefaultSensitivity;
        Manager.SetControllerSensitivityMultiplier(1);
        Assert.Equal(2 * usual, Manager.PlayerMouse.PointerSpeed);
        Manager.ResetControllerSensitivityMultiplier();
        Assert.Equal(usual, Manager.PlayerMouse.PointerSpeed);
        Manager.SetScreenResolutionModifier(2560, 1440);
        Assert.Equal(usual * 1440 / 1080, Manager.PlayerMouse.PointerSpeed, 0.01f);
        Manager.SetScreenResolutionModifier(1080, 1920);
        Assert.Equal(usual, Manager.PlayerMouse.PointerSpeed, 0.01f);
    }

    [Fact]
    public void AnInvertedStickIsStoredAndTurnsOnlyTheStick()
    {
        Manager.InvertAnalogStick(Invert2DAxis.InvertY, isLeftStick: true);
        Assert.Equal(1, UserPreferences.Settings.ControllerLeftStickInvertedValue);
        Assert.Equal((-1, 1), (Push(GamepadAxis.LeftY, InputAction.MouseY), Push(GamepadAxis.LeftX, InputAction.MouseX)));
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.PointerMove, Value: new(100, 100)));
        bench.Frames(1);
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.PointerMove, Value: new(100, 90)));
        bench.Frames(1);
        Assert.Equal(10, Manager.CurrentPlayer.GetAxis(InputAction.MouseY));
    }

    /// <summary>It scrolls, drags gems and turns heroes.</summary>
    [Theory]
    [InlineData(InputAction.MouseWheelX)]
    [InlineData(InputAction.RightStickX)]
    [InlineData(InputAction.CharacterPreviewRotate)]
    public void TheRightStickIsInvertedForAllThatItDoes(InputAction use)
    {
        Manager.InvertAnalogStick(Invert2DAxis.InvertX, isLeftStick: false);
        Assert.Equal(-1, Push(GamepadAxis.RightX, use));
    }

    [Fact]
    public void TheOtherSchemeSwapsLeftStickAndDirectionPad()
    {
        Manager.SetControlScheme(1);
        Manager.SetControlScheme(7);
        Assert.Equal(ControllerControlSchemes.SwapLStickDPad, Manager.CurrentControlScheme);
        Assert.Equal((1, 0), (Push(GamepadAxis.LeftX, InputAction.DPadRight), Push(GamepadAxis.LeftX, InputAction.MouseX)));
        Assert.Equal(1, Push(GamepadAxis.LeftX, InputAction.DPadLeft, -1));
        bench.Post(DeviceEventKind.GamepadButtonDown, (int)GamepadButton.DPadLeft);
        Assert.Equal(-1, Manager.CurrentPlayer.GetAxis(InputAction.MouseX));
    }

    [Fact]
    public void WithoutMouseAndKeyboardOnlyGamepadsCount()
    {
        Manager.SetMouseKeyboardSupportEnabled(false);
        bench.Post(DeviceEventKind.KeyDown, (int)Key.Escape);
        Assert.Equal((0, 0), (Manager.CurrentPlayer.GetAxis(InputAction.MouseRightButton), Push(GamepadAxis.LeftX, InputAction.MouseX)));
        bench.Post(DeviceEventKind.GamepadButtonDown, (int)GamepadButton.DPadLeft);
        Assert.Equal(1, Manager.CurrentPlayer.GetAxis(InputAction.DPadLeft));

        Manager.SetMouseKeyboardSupportEnabled(true);
        Assert.Equal((1, 1), (Push(GamepadAxis.LeftX, InputAction.MouseX), Manager.CurrentPlayer.GetAxis(InputAction.MouseRightButton)));
    }

    float Push(GamepadAxis axis, InputAction action, float value = 1)
    {
        bench.Post(DeviceEventKind.GamepadAxis, (int)axis, value, frames: 1);
        var result = Manager.CurrentPlayer.GetAxis(action);
        bench.Post(DeviceEventKind.GamepadAxis, (int)axis, frames: 1);
        return result;
    }
}
