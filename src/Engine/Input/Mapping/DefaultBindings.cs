namespace Tabletop;

/// <summary>Which keys, buttons and sticks drive which action. The second control scheme swaps left stick and direction pad.</summary>
static class DefaultBindings
{
    public static IEnumerable<InputBinding> Create() =>
    [
        .. Bind(InputCategory.Default,
            (InputAction.MouseX, InputSource.MouseMove(0)), (InputAction.MouseY, InputSource.MouseMove(1)),
            (InputAction.MouseLeftButton, InputSource.Mouse(0)), (InputAction.MouseRightButton, InputSource.Mouse(1)),
            (InputAction.MouseMiddleButton, InputSource.Mouse(2)), (InputAction.MouseRightButton, Key.Escape),
            (InputAction.MouseWheelX, InputSource.Wheel(0)), (InputAction.MouseWheelY, InputSource.Wheel(1)),
            (InputAction.MouseLeftButton, GamepadButton.South), (InputAction.MouseRightButton, GamepadButton.East),
            (InputAction.MouseWheelX, GamepadAxis.RightX), (InputAction.MouseWheelY, GamepadAxis.RightY),
            (InputAction.LeftTrigger, GamepadAxis.LeftTrigger), (InputAction.RightTrigger, GamepadAxis.RightTrigger),
            (InputAction.RightStickX, GamepadAxis.RightX), (InputAction.RightStickY, GamepadAxis.RightY),
            (InputAction.LeftBumper, GamepadButton.LeftBumper), (InputAction.RightBumper, GamepadButton.RightBumper),
            (InputAction.WestButton, GamepadButton.West), (InputAction.NorthButton, GamepadButton.North),
            (InputAction.LeftStickClick, GamepadButton.LeftStick), (InputAction.RightStickClick, GamepadButton.RightStick),
            (InputAction.StartButton, GamepadButton.Start), (InputAction.SelectButton, GamepadButton.Select),
            (InputAction.CharacterPreviewRotate, GamepadAxis.RightX)),
        .. Bind(InputCategory.Mouse, (InputAction.MouseX, GamepadAxis.LeftX), (InputAction.MouseY, GamepadAxis.LeftY)),
        .. Bind(InputCategory.Controller,
            (InputAction.LeftStickX, GamepadAxis.LeftX), (InputAction.LeftStickY, GamepadAxis.LeftY),
            (InputAction.DPadLeft, GamepadButton.DPadLeft), (InputAction.DPadUp, GamepadButton.DPadUp),
            (InputAction.DPadRight, GamepadButton.DPadRight), (InputAction.DPadDown, GamepadButton.DPadDown)),
        .. Bind(InputCategory.MouseAlt, (InputAction.MouseX, GamepadButton.DPadRight), (InputAction.MouseY, GamepadButton.DPadUp)),
        .. BindInverted(InputCategory.MouseAlt, (InputAction.MouseX, GamepadButton.DPadLeft), (InputAction.MouseY, GamepadButton.DPadDown)),
        .. Bind(InputCategory.ControllerAlt,
            (InputAction.LeftStickX, GamepadButton.DPadRight), (InputAction.LeftStickY, GamepadButton.DPadUp),
            (InputAction.DPadRight, GamepadAxis.LeftX), (InputAction.DPadUp, GamepadAxis.LeftY)),
        .. BindInverted(InputCategory.ControllerAlt,
            (InputAction.LeftStickX, GamepadButton.DPadLeft), (InputAction.LeftStickY, GamepadButton.DPadDown),
            (InputAction.DPadLeft, GamepadAxis.LeftX), (InputAction.DPadDown, GamepadAxis.LeftY)),
    ];

    static IEnumerable<InputBinding> BindInverted(InputCategory category, params (InputAction Action, InputSource Source)[] pairs) =>
        Bind(category, pairs).Select(binding => binding with { IsInverted = true });

    static IEnumerable<InputBinding> Bind(InputCategory category, params (InputAction Action, InputSource Source)[] pairs) =>
        pairs.Select(pair => new InputBinding(category, pair.Action, pair.Source));
}
