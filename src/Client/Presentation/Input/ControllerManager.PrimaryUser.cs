namespace Ostrevan.Client;

// Consoles tie a gamepad to the user who has signed in. A computer has one user, who stays, and takes every gamepad.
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
}
