using ControllerButton = Ostrevan.Client.ControllerIconMapper.ControllerButton;

namespace Ostrevan.Client;

/// <summary>Lets a button of the gamepad press one on the screen. The menu above it offers it every message.</summary>
public sealed class ControllerButtonHandler : VyrnBehaviour
{
    public ControllerButton ControllerButton { get; init; }
    public ControllerIcon? ControllerIcon { get; init; }
    public Button? Button { get; init; }
    public Action? Action { get; set; }

    /// <summary>Works while its menu is busy, too.</summary>
    public bool IgnoreBlockedInput { get; init; }

    /// <summary>Off, the menu goes on offering the message.</summary>
    public bool ConsumeButtonEvent { get; set; } = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        ControllerIcon?.SetIcon(ControllerButton);
        if (Object.GetComponentInParent<VyrnMenu>() is { } menu && !menu.ControllerButtonHandlers.Contains(this))
            menu.ControllerButtonHandlers.Add(this);
    }

    /// <summary>True when the message goes no further.</summary>
    public bool HandleControllerEvent(string message, object? data, bool inputBlocked)
    {
        if (inputBlocked && !IgnoreBlockedInput || !Object.ActiveInHierarchy) return false;
        if (ControllerIcon is { Object.ActiveSelf: false }) return false;
        if (Button is { } button && !(button.IsActiveAndEnabled && button.IsInteractable)) return false;
        if (message != GetConstrollerEventString() || data is not InputActionEvent { Action: var action }) return false;
        if ((int)action != ControllerIconMapper.ConvertControllerButtonToInputAction(ControllerButton)) return false;
        Button?.Clicked?.Invoke();
        Action?.Invoke();
        return ConsumeButtonEvent;
    }

    /// <summary>The message that the button arrives as.</summary>
    public string GetConstrollerEventString() => ControllerButton switch
    {
        ControllerButton.LeftBumper => VyrnMenu.ControllerEvent_BumperLeft,
        ControllerButton.RightBumper => VyrnMenu.ControllerEvent_BumperRight,
        ControllerButton.Start => VyrnMenu.ControllerEvent_Start,
        _ => VyrnMenu.ControllerEvent_ButtonDown,
    };
}
