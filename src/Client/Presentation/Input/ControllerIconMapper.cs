/*
 * Names gamepad buttons for the interface and converts a name into the number of an input action.
 * Confirm and Back become the mouse button actions, so one handler can serve both clicks and
 * gamepad; names without a case, South and East among them, give -1.
 */
namespace Ostrevan.Client;

/// <summary>The buttons of a gamepad as the interface names them.</summary>
public static class ControllerIconMapper
{
    public enum ControllerButton
    {
        /// <summary>
        /// Count has to stay last: numbered from 0, it equals the number of names before it, now
        /// 21.
        /// </summary>
        Confirm, Back, South, East, West, North, LeftBumper, RightBumper, LeftTrigger, RightTrigger, Select, Start,
        RightStick, LeftStick, DPadUp, DPadDown, DPadLeft, DPadRight, Share, Home, DPad, Count,
    }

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
