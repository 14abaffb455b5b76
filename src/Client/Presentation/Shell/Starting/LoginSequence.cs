using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>Logs in as the last time, or as a guest who is remembered.</summary>
/// <param name="isLocal">Whether the server runs on this machine. Each kind has its own login.</param>
public sealed class LoginSequence(Client client, bool isLocal)
{
    /// <summary>Why it has failed, as a text or its key; empty while all is well.</summary>
    public string Error { get; private set; } = "";

    ClientRoom_Login Room => (ClientRoom_Login)client.PrimaryRoom!;

    (long MemberId, string Token, long CloudId) Stored => Connection.FindLogin(isLocal);

    public IEnumerator<Wait> LogInAsync()
    {
        // Another window may have got an account meanwhile.
        SaveDataManager.Inst.Refresh();
        for (var beginsAnew = false; !beginsAnew;)
        {
            var (memberId, token, cloudId) = Stored;
            var loss = SaveDataManager.Inst.HasLost ? "[LOGIN_DAMAGED]" : "";
            if (memberId != -1 && token != "")
            {
                var login = Room.Do_TokenLogin(memberId, token, cloudId);
                yield return Wait.Until(login.GetComplete);
                loss = login.GetError()
                    && login.GetResult<string>() is (LoginResult.AccountDamaged or LoginResult.AccountMissing) and var reason ? reason : "";
                if (loss == "" && (Fails(login) || Enters(login, memberId, token))) yield break;
                if (loss == "" && login.GetResult<LoginResult>()!.MemberId == LoginResult.Deleted)
                {
                    yield return Wait.For(MessageDialog.ShowMessage(
                        "[DELETE_ACCOUNT]", "[ACCOUNT_DELETED]", "[NEW_ACCOUNT_HEADING]", forceEnableInput: true));
                    break;
                }
                if (loss == "") loss = "[ACCOUNT_UNKNOWN]";
            }
            if (loss == "") break;
            // The stored login is all that a guest has: only the player gives it up.
            yield return Wait.For(MessageDialog.ShowError(
                loss, "[ACCOUNT_LOST_HEADER]", "[RETRY_HEADER]", "[NEW_ACCOUNT_HEADING]", answer =>
                    beginsAnew = answer == MessageDialog.Result.Accept,
                layoutData: new MessageDialog.LayoutData { IsRisky = memberId != -1 }));
        }
        var before = Stored;
        var guest = Room.Do_GuestLogin();
        yield return Wait.Until(guest.GetComplete);
        if (Fails(guest)) yield break;
        var account = guest.GetResult<LoginResult>()!;
        SaveDataManager.Inst.Refresh();
        if (Stored != before)
        {
            // Another window was faster. Only one account can be remembered, so both play on that.
            var (memberId, token, cloudId) = Stored;
            var login = Room.Do_TokenLogin(memberId, token, cloudId);
            yield return Wait.Until(login.GetComplete);
            if (Fails(login) || Enters(login, memberId, token)) yield break;
        }
        Remember(account);
    }

    bool Enters(SyncInfo login, long memberId, string token)
    {
        if (login.GetResult<LoginResult>()!.MemberId != memberId) return false;
        if (isLocal) Connection.SetLocalServerLoginDetails(memberId, token);
        Connection.SetActiveLoginDetails(!isLocal, memberId, token);
        SaveDataManager.Inst.ForgetLost();
        return true;
    }

    bool Fails(SyncInfo request)
    {
        if (!request.GetError()) return false;
        Error = client.ForceReset ? client.ForceResetReason : request.GetResult<string>() is { Length: > 0 } text
            ? text : "Unknown Server Error";
        return true;
    }

    void Remember(LoginResult guest)
    {
        Connection.SetActiveLoginDetails(!isLocal, guest.MemberId, guest.Token ?? "");
        Connection.TakeLogin(guest);
        SaveDataManager.Inst.ForgetLost();
    }
}
