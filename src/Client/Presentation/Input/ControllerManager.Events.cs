namespace Ostrevan.Client;

// Each handler is held once, however often it is added.
public sealed partial class ControllerManager
{
    Action<InputType>? controlSchemeChanged;
    Action<Gamepad, bool>? controllerConnection;
    Action<Gamepad>? controllerDisconnected;
    Action<InputActionEvent>? inputAction;
    Action<Selectable, bool>? selectableHighlighted;

    /// <summary>The player has taken another kind of device, or of gamepad.</summary>
    public event Action<InputType>? OnControlSchemeChangedEvent
    {
        add => Add(ref controlSchemeChanged, value);
        remove => controlSchemeChanged -= value;
    }

    /// <summary>A gamepad has come, or gone.</summary>
    public event Action<Gamepad, bool>? OnControllerConnectionEvent
    {
        add => Add(ref controllerConnection, value);
        remove => controllerConnection -= value;
    }

    public event Action<Gamepad>? OnControllerDisconnectedEvent
    {
        add => Add(ref controllerDisconnected, value);
        remove => controllerDisconnected -= value;
    }

    /// <summary>Everything that the player does.</summary>
    public event Action<InputActionEvent>? OnInputActionEvent
    {
        add => Add(ref inputAction, value);
        remove => inputAction -= value;
    }

    /// <summary>The pointer is on another control, and whether that can be used; or it has left one.</summary>
    public event Action<Selectable, bool>? OnSelectableObjectHighlightedEvent
    {
        add => Add(ref selectableHighlighted, value);
        remove => selectableHighlighted -= value;
    }

    static void Add<T>(ref T? handlers, T? handler) where T : Delegate =>
        handlers = (T?)Delegate.Combine(Delegate.Remove(handlers, handler), handler);
}
