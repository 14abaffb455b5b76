using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

// How fast and which way things go. Every speed is set from 0 to 1, with the usual one in the middle.
public sealed partial class ControllerManager
{
    const float DPI_SCALAR = 160, DefaultSetting = 0.5f;

    static readonly RepeatTiming slow = new(1, 0.65f, 0.4f, 6), middle = new(0.4f, 0.4f, 0.225f, 3), fast = new(0.25f, 0.2f, 0.1f, 1);

    TaskHandle refreshing;

    public enum ControllerControlSchemes
    {
        Default,
        /// <summary>The left stick and the direction pad have changed places.</summary>
        SwapLStickDPad,
        Count,
    }

    public enum Invert2DAxis { None, InvertY, InvertX, Both, Count }

    public ControllerControlSchemes CurrentControlScheme { get; private set; }
    public float CurrentRightStickScrollSpeed { get; private set; }
    public float VirtualPointerDefaultSensitivity { get; private set; }
    /// <summary>Wide screens take a faster pointer.</summary>
    public float CurrentResolutionModifierPercent { get; private set; } = 1;
    public float CurrentSensitivityPercent { get; private set; } = DefaultSetting;
    /// <summary>The pointer's speed without what the player changes for a moment.</summary>
    public float CurrentPointerSensitivity { get; private set; }

    /// <summary>Applies what the player has stored, as soon as it can be read.</summary>
    public TaskHandle RefreshUserVariables() =>
        refreshing = Engine.Tasks.StartSingle(RefreshUserVariablesAsync(), refreshing, phase: TaskPhase.EndOfFrame, under: Object);

    public void SetControllerSensitivity(float newPercent)
    {
        var speed = VirtualPointerDefaultSensitivity;
        PlayerMouse.PointerSpeed = CurrentPointerSensitivity =
            Between(newPercent, speed * 0.5f, speed, speed * 2.5f) * CurrentResolutionModifierPercent;
        CurrentSensitivityPercent = newPercent;
    }

    /// <summary>For as long as the player holds a trigger.</summary>
    public void SetControllerSensitivityMultiplier(float modifierPercent) =>
        PlayerMouse.PointerSpeed = Between(modifierPercent, 0.25f, 1, 2) * CurrentPointerSensitivity;

    public void ResetControllerSensitivityMultiplier() => PlayerMouse.PointerSpeed = CurrentPointerSensitivity;

    public void SetScreenResolutionModifier() => SetScreenResolutionModifier(Engine.Screen.Width, Engine.Screen.Height);

    /// <summary>An upright screen is one that was turned: it is as far from end to end.</summary>
    public void SetScreenResolutionModifier(int width, int height)
    {
        if (width < height) (width, height) = (height, width);
        CurrentResolutionModifierPercent = width <= 1920 ? width / 1920f : height / 1080f;
        SetControllerSensitivity(CurrentSensitivityPercent);
    }

    public void SetControllerDPadSpeed(float newPercent) => Engine.Navigator.Repeat = new RepeatTiming(
        Between(newPercent, slow.Delay, middle.Delay, fast.Delay),
        Between(newPercent, slow.First, middle.First, fast.First),
        Between(newPercent, slow.Last, middle.Last, fast.Last),
        (int)MathF.Round(Between(newPercent, slow.Steps, middle.Steps, fast.Steps)));

    public void SetControllerRightStickScrollSpeed(float newPercent) => CurrentRightStickScrollSpeed = Between(newPercent, 10, 25, 50);

    public void SetInvertAnalogStick(int invert2DAxisIndex, bool isLeftStick) =>
        InvertAnalogStick((Invert2DAxis)invert2DAxisIndex, isLeftStick);

    public void InvertAnalogStick(Invert2DAxis axis, bool isLeftStick)
    {
        var x = axis is Invert2DAxis.InvertX or Invert2DAxis.Both;
        var y = axis is Invert2DAxis.InvertY or Invert2DAxis.Both;
        (InputAction Action, bool IsInverted)[] sticks = isLeftStick
            ? [(InputAction.MouseX, x), (InputAction.LeftStickX, x), (InputAction.MouseY, y), (InputAction.LeftStickY, y)]
            : [(InputAction.MouseWheelX, x), (InputAction.RightStickX, x), (InputAction.CharacterPreviewRotate, x),
                (InputAction.MouseWheelY, y), (InputAction.RightStickY, y)];
        foreach (var (action, isInverted) in sticks) CurrentPlayer.SetInverted(action, isInverted);
        if (isLeftStick) Settings.ControllerLeftStickInvertedValue = (int)axis;
        else Settings.ControllerRightStickInvertedValue = (int)axis;
    }

    public void SetControlScheme(int schemeIndex) => SetControllerControlScheme((ControllerControlSchemes)schemeIndex);

    /// <summary>A scheme that doesn't exist changes nothing.</summary>
    public void SetControllerControlScheme(ControllerControlSchemes scheme)
    {
        if (scheme is < 0 or >= ControllerControlSchemes.Count) return;
        CurrentControlScheme = scheme;
        var isSwapped = scheme == ControllerControlSchemes.SwapLStickDPad;
        foreach (var category in new[] { InputCategory.Mouse, InputCategory.Controller }) CurrentPlayer.SetEnabled(category, !isSwapped);
        foreach (var category in new[] { InputCategory.MouseAlt, InputCategory.ControllerAlt })
            CurrentPlayer.SetEnabled(category, isSwapped);
    }

    /// <summary>Also switches off the pointer that a gamepad moves.</summary>
    public void SetMouseKeyboardSupportEnabled(bool enabled)
    {
        CurrentPlayer.HasMouseAndKeyboard = enabled;
        SetControllerControlScheme(CurrentControlScheme);
        if (enabled) return;
        CurrentPlayer.SetEnabled(InputCategory.Mouse, false);
        CurrentPlayer.SetEnabled(InputCategory.MouseAlt, false);
    }

    IEnumerator<Wait> RefreshUserVariablesAsync()
    {
        yield return Wait.Until(() => SaveDataManager.Inst.Initialised);
        SetControllerSensitivity(Settings.ControllerSensitivityValue);
        SetControllerDPadSpeed(Settings.ControllerDPadSpeedValue);
        SetControllerRightStickScrollSpeed(Settings.ControllerRightClickScrollSpeedValue);
        SetInvertAnalogStick(Settings.ControllerLeftStickInvertedValue, isLeftStick: true);
        SetInvertAnalogStick(Settings.ControllerRightStickInvertedValue, isLeftStick: false);
        SetControlScheme(Settings.ControllerControlSchemeValue);
    }

    static float Between(float percent, float low, float middle, float high) =>
        percent < 0.5f
            ? float.Lerp(low, middle, Math.Clamp(percent * 2, 0, 1))
            : float.Lerp(middle, high, Math.Clamp(percent * 2 - 1, 0, 1));
}
