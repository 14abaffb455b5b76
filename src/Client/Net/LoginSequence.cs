using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>Logs in as the last time, or as a guest who is remembered.</summary>
/// <param name="isLocal">Whether the server runs on this machine. Each kind has its own login.</param>
public sealed class LoginSequence(Client client, bool isLocal)
{
    /// <summary>Why it has failed, as a text or its key; empty while all is well.</summary>
    public string Error { get; private set; } = "";

    ClientRoom_Login Room => (ClientRoom_Login)client.PrimaryRoom!;

    public IEnumerator<Wait> LogInAsync()
    {
        var (memberId, token, cloudId) = isLocal
            ? (Connection.LocalServerLoginMemberId, Connection.LocalServerLoginToken, Connection.LocalServerCloudId)
            : (Connection.OnlineServerLoginMemberId, Connection.OnlineServerLoginToken, Connection.OnlineServerCloudId);
        if (memberId != -1 && token != "")
        {
            var login = Room.Do_TokenLogin(memberId, token, cloudId);
            yield return Wait.Until(login.GetComplete);

            // Only a server that does not know the account makes room for a new one; the stored login is all a guest has.
            if (Fails(login)) yield break;
            if (login.GetResult<LoginResult>()!.MemberId == memberId)
            {
                Connection.SetActiveLoginDetails(!isLocal, memberId, token);
                yield break;
            }
        }
        var guest = Room.Do_GuestLogin();
        yield return Wait.Until(guest.GetComplete);
        if (!Fails(guest)) Remember(guest.GetResult<LoginResult>()!);
    }

    bool Fails(SyncInfo request)
    {
        if (!request.GetError()) return false;
        Error = client.ForceReset ? client.ForceResetReason : request.GetResult<string>() is { Length: > 0 } text ? text : "Unknown Server Error";
        return true;
    }

    void Remember(LoginResult guest)
    {
        var token = guest.Token ?? "";
        if (isLocal) Connection.SetLocalServerLoginDetails(guest.MemberId, token);
        else Connection.SetOnlineServerLoginDetails(guest.MemberId, token);
        Connection.SetCloudDetails(isLocal, guest.CloudId, guest.CloudToken ?? "");
        Connection.SetActiveLoginDetails(!isLocal, guest.MemberId, token);
    }
}
