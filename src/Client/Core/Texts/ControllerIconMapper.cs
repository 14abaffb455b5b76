namespace Ostrevan.Client;

/// <summary>The buttons of a gamepad as the interface names them.</summary>
public static class ControllerIconMapper
{
    public enum ControllerButton
    {
        Confirm, Back, South, East, West, North, LeftBumper, RightBumper, LeftTrigger, RightTrigger, Select, Start,
        RightStick, LeftStick, DPadUp, DPadDown, DPadLeft, DPadRight, Share, Home, DPad, Count,
    }

    /// <summary>The ends of the pictures' names, by button; the makers differ in the first six and in four others.</summary>
    static readonly string[] xboxIcons = ["a", "b", "a", "b", "x", "y", .. Common("view", "menu", "xboxone")];
    static readonly string[] playStationIcons = ["x", "circle", "x", "circle", "square", "triangle",
        .. Common("touchpad", "options", "playstation")];
    static readonly string[] switchIcons = ["b", "a", "b", "a", "y", "x", .. Common("minus", "plus", "home")];

    static string[] Common(string select, string start, string home) =>
    [
        "l1", "r1", "l2", "r2", select, start, "rstick", "lstick", "dpad_up", "dpad_down", "dpad_left", "dpad_right", "share", home, "dpad",
    ];

    /// <summary>The picture of a button in the family of a platform; none for what is no button.</summary>
    /// <param name="platform">Count for the gamepad in use.</param>
    public static string GetIconName(ControllerButton button, PlatformType platform = PlatformType.Count)
    {
        if (button is < 0 or >= ControllerButton.Count) return "";
        if (platform == PlatformType.Count) platform = LocalizationManager.GetPlatformTypeFromCurrentController();
        var (family, icons) = platform switch
        {
            PlatformType.PS5 => ("ps5", playStationIcons),
            PlatformType.PS4 => ("ps4", playStationIcons),
            PlatformType.Switch => ("switch", switchIcons),
            _ => ("xb1", xboxIcons),
        };
        return $"{family}_{icons[(int)button]}";
    }

    /// <inheritdoc cref="GetIconName"/>
    public static void SetControllerIcon(Image? image, ControllerButton button, PlatformType platform = PlatformType.Count)
    {
        if (!image.Exists()) return;
        if (platform == PlatformType.Count) platform = LocalizationManager.GetPlatformTypeFromCurrentController();
        image.Sprite = Kit.Sprite(AssetAddressUtility.ControllerIconImage(platform, GetIconName(button, platform)));
    }

    /// <summary>-1 for what makes no action.</summary>
    public static int ConvertToInputAction(ControllerButton button) => button switch
    {
        ControllerButton.South => (int)InputAction.MouseLeftButton,
        ControllerButton.East => (int)InputAction.MouseRightButton,
        ControllerButton.RightStick => (int)InputAction.RightStickX,
        ControllerButton.LeftStick => (int)InputAction.LeftStickX,
        ControllerButton.DPadUp => (int)InputAction.DPadUp,
        ControllerButton.DPadDown => (int)InputAction.DPadDown,
        ControllerButton.DPadLeft => (int)InputAction.DPadLeft,
        ControllerButton.DPadRight => (int)InputAction.DPadRight,
        _ => ConvertControllerButtonToInputAction(button),
    };

    /// <summary>The button to show for an action; Count for none.</summary>
    public static ControllerButton ConvertInputActionToControllerButton(InputAction action) => action switch
    {
        InputAction.MouseX or InputAction.MouseY or InputAction.LeftStickX or InputAction.LeftStickY => ControllerButton.LeftStick,
        InputAction.MouseWheelX or InputAction.MouseWheelY or InputAction.RightStickX or InputAction.RightStickY =>
            ControllerButton.RightStick,
        InputAction.MouseLeftButton => ControllerButton.Confirm,
        InputAction.MouseRightButton => ControllerButton.Back,
        InputAction.LeftTrigger => ControllerButton.LeftTrigger,
        InputAction.RightTrigger => ControllerButton.RightTrigger,
        InputAction.LeftBumper => ControllerButton.LeftBumper,
        InputAction.RightBumper => ControllerButton.RightBumper,
        InputAction.WestButton => ControllerButton.West,
        InputAction.NorthButton => ControllerButton.North,
        InputAction.StartButton => ControllerButton.Start,
        InputAction.SelectButton => ControllerButton.Select,
        _ => ControllerButton.Count,
    };

    /// <summary>-1 for a button that no handler can be bound to.</summary>
    public static int ConvertControllerButtonToInputAction(ControllerButton button) => (int)(button switch
    {
        ControllerButton.Confirm => InputAction.MouseLeftButton,
        ControllerButton.Back => InputAction.MouseRightButton,
        ControllerButton.West => InputAction.WestButton,
        ControllerButton.North => InputAction.NorthButton,
        ControllerButton.LeftBumper => InputAction.LeftBumper,
        ControllerButton.RightBumper => InputAction.RightBumper,
        ControllerButton.LeftTrigger => InputAction.LeftTrigger,
        ControllerButton.RightTrigger => InputAction.RightTrigger,
        ControllerButton.Select => InputAction.SelectButton,
        ControllerButton.Start => InputAction.StartButton,
        _ => (InputAction)(-1),
    });
}
