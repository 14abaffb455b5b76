namespace Ostrevan.Client;

/// <summary>Shows the player's party where the platform's users can join it. This one, for platforms without such a place, does nothing.
/// </summary>
public class OnlineSessionManager
{
    const string PartyKey = "PartyId=";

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

    /// <summary>What an invitation brings along, so that it leads to the party.</summary>
    public static string GetConnectionString(long party) => $"{PartyKey}{party}";

    /// <summary>False for the string of something else.</summary>
    public static bool TryGetParty(string connectionString, out long party)
    {
        party = 0;
        var start = connectionString.IndexOf(PartyKey, StringComparison.Ordinal);
        return start >= 0 && long.TryParse(connectionString[(start + PartyKey.Length)..], out party);
    }

    protected void ReceiveInvite(string connectionString) => OnPartyInviteReceived?.Invoke(connectionString);
    protected void TellOfLeaving(string platformUserId) => OnPartyPlayerLeft?.Invoke(platformUserId);
    protected void TellOfError(string message) => OnErrorMessage?.Invoke(message);
}
