namespace Ostrevan.Client;

/// <summary>Shows the player's party where the platform's users can join it. This one, for platforms without such a place, does nothing.
/// </summary>
public class OnlineSessionManager
{
    /// <summary>With the connection string of the party that the player is invited to.</summary>
    public event Action<string>? OnPartyInviteReceived;

    /// <summary>With the user's id on the platform.</summary>
    public event Action<string>? OnPartyPlayerLeft;

    /// <summary>With a text for the player.</summary>
    public event Action<string>? OnErrorMessage;

    public static OnlineSessionManager? Inst => PlatformManager.Inst?.OnlineSessionManager;

    /// <summary>Whether others on the platform see a party to join.</summary>
    public virtual bool OnlineSessionActive => false;

    /// <summary>Invitations come from now on.</summary>
    public virtual void RegisterForInvites() { }
    public virtual void DeregisterForInvites() { }

    /// <summary>Also tells what has changed in a party that is shown already.</summary>
    public virtual void StartMultiplayerSession(OnlineSessionData session) { }
    public virtual void StopMultiplayerSession() { }
    public virtual void SetJoinDisabled(bool isDisabled) { }

    public virtual void InvitePlayers(IReadOnlyList<string> platformUserIds, string connectionString, bool allowCrossPlatformJoin) { }
    public virtual void UpdateRecentPlayers(IReadOnlyList<string> platformUserIds) { }

    protected void ReceiveInvite(string connectionString) => OnPartyInviteReceived?.Invoke(connectionString);
    protected void TellOfLeaving(string platformUserId) => OnPartyPlayerLeft?.Invoke(platformUserId);
    protected void TellOfError(string message) => OnErrorMessage?.Invoke(message);
}
