namespace Ostrevan.Client;

// Where the player's platform wants to lead.
public sealed partial class StructureController
{
    /// <summary>An invitation that waits until the player is free; 0 for none. It outlives a restart, as the link does.</summary>
    public static long PlatformInviteReceivedPartyId { get; internal set; }

    /// <summary>Empty for none.</summary>
    public static string PlatformDeepLinkReceivedString { get; internal set; } = "";

    /// <summary>The platform wants to lead the player somewhere.</summary>
    public static bool IsPlatformWaiting => PlatformInviteReceivedPartyId != 0 || PlatformDeepLinkReceivedString != "";

    /// <summary>An invitation to the party that the player is in is no news.</summary>
    public static void OnPartyInviteReceived(string connectionString)
    {
        if (OnlineSessionManager.TryGetParty(connectionString, out var party) && party != (Inst?.NetClient?.PartyId ?? 0))
            PlatformInviteReceivedPartyId = party;
    }

    public static void OnDeepLinkReceived(string deepLink)
    {
        Debug.Log("Deep Link URL received: " + deepLink);
        PlatformDeepLinkReceivedString = deepLink;
    }

    public static void ResetMonitorPlatformEventValues() => (PlatformInviteReceivedPartyId, PlatformDeepLinkReceivedString) = (0, "");

    public static void OnErrorMessage(string message) => MessageDialog.ShowError(message);

    public void StopMonitoringPlatformEvents() => Platform.StopMonitoring();
}
