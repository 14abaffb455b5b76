namespace Ostrevan.Client;

// Consoles tie one gamepad to the user who has signed in. A computer has one user, who stays and may take any.
public sealed partial class ControllerManager
{
    public enum ControllerPairingState
    {
        NotInitialised, Paired, PairedNotMonitored, SigningOut, SignedOut, Disconnected, DisconnectedNotMonitored,
    }

    /// <summary>Another user has taken over. Never raised on a computer.</summary>
    public static event Action? OnPrimaryUserChanged
    {
        add { }
        remove { }
    }

    public ControllerPairingState PrimaryControllerPairingState { get; private set; }

    public static void ResetPrimaryUser()
    {
        if (Inst is { } manager) manager.PrimaryControllerPairingState = ControllerPairingState.NotInitialised;
    }

    void OnControllerConnected(Gamepad gamepad)
    {
        PrimaryControllerPairingState = ControllerPairingState.PairedNotMonitored;
        controllerConnection?.Invoke(gamepad, true);
    }

    void OnControllerDisconnected(Gamepad gamepad)
    {
        PrimaryControllerPairingState = ControllerPairingState.DisconnectedNotMonitored;
        controllerConnection?.Invoke(gamepad, false);
        controllerDisconnected?.Invoke(gamepad);
    }
}
