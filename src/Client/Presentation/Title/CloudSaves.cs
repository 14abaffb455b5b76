using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Brings back the account that the player's settings in the cloud name.</summary>
public sealed class CloudSaves(UserManager users, CloudSaveData data) : ICloudSaves
{
    TaskHandle linking, joining;

    public bool IsPending => data.Status == CloudDataStatus.Pending;
    public bool HasValidCloudSaveData => FindAccount(out _, out _) == "";
    public bool KeepsOther => FindAccount(out var id, out _) == "" && id != UserPreferences.Connection.CloudId;
    public string StorageWarning => "";

    public TaskHandle Look() => data.Download?.Invoke() ?? default;

    public string FindFaults()
    {
        if (IsPending) return "CSC000, CSC001";
        if (data.Downloaded is not { } found) return "CSC001";
        if (found.Count == 0) return "CSC002";
        return UserPreferences.Connection.FindCloudDetails(found) switch
        {
            (null, null) => "CSC003",
            (null, _) => "CSC004",
            (_, null) => "CSC005",
            _ => "",
        };
    }

    public void Refresh() => UserPreferences.Connection.RefreshCloudDetails();

    public void Replace()
    {
        data.GiveUpAccount();
        Refresh();
    }

    public TaskHandle JoinAccount() => joining = Engine.Current.Tasks.StartSingle(JoinAccountAsync(), joining);

    IEnumerator<Wait> JoinAccountAsync()
    {
        yield return WaitForData(PlatformManager.TimeOutTime);
        if (KeepsOther) OpenCloudSaveLinkAccount();
        else Refresh();
    }

    Wait WaitForData(float timeOut)
    {
        var end = Engine.Current.Clock.RealTime + timeOut;
        return Wait.Until(() => !IsPending || Engine.Current.Clock.RealTime > end, mayLast: true);
    }

    public TaskHandle RequestCloudSaveAccountLink(float timeOut) =>
        linking = Engine.Current.Tasks.StartSingle(LinkAccountAsync(timeOut), linking);

    IEnumerator<Wait> LinkAccountAsync(float timeOut)
    {
        if (!users.LoggedIn)
        {
            var answer = MessageDialog.Result.Back;
            yield return Wait.For(MessageDialog.ShowMessage(
                ClientConstants.GetPlatformName(), "[CLOUD_SAVE_LOG_IN_WARNING]", "[CANCEL_HEADER]", "[LOG_IN_HEADER]",
                given => answer = given));
            if (answer != MessageDialog.Result.Accept) yield break;
            yield return Wait.For(users.LogIn());
            if (!users.LoggedIn) yield break;
        }
        yield return WaitForData(timeOut);
        OpenCloudSaveLinkAccount();
    }

    void OpenCloudSaveLinkAccount()
    {
        var error = FindAccount(out var id, out var token);
        if (IsPending) CloudSaveError("CS03");
        else if (error != "") CloudSaveError(error);
        else if (StructureController.Inst?.CurrentRoomController is { } room)
            room.OnControllerEvent(null, MenuMessages.ShowRestoreCloudAccount.Name, (id, token));
        else CloudSaveError("CS70");
    }

    /// <returns>A code for the support why there is no account; empty when there is one.</returns>
    internal string FindAccount(out long id, out string token)
    {
        id = 0;
        token = "";
        if (data.Downloaded is not { } found) return "CS10";
        switch (UserPreferences.Connection.FindCloudDetails(found))
        {
            case (null, null): return "CS20";
            case (null, _): return "CS21";
            case (_, null): return "CS22";
            case var (keptId, keptToken):
                if (!long.TryParse(Convert.ToString(keptId, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out id))
                    return "CS31";
                token = Convert.ToString(keptToken, CultureInfo.InvariantCulture)!;
                return id == 0 ? "CS32" : token == "" ? "CS33" : "";
        }
    }

    void CloudSaveError(string code)
    {
        data.Status = CloudDataStatus.Ignored;
        MessageDialog.ShowMessage("[CLOUD_SAVE]", "[CLOUD_SAVE_TIMEOUT]".Localize(code), "[HELP_HEADER]", "[OKAY]", answer =>
        {
            if (answer == MessageDialog.Result.Cancel && GameVariables.Inst?.HelpCenterCloudSaveURL is { Length: > 0 } help)
                GameManager.OpenLinkAvoidWebViewMenu(help, "[WARNING_HEADER]", "[OPENING_WEB_LINK_MESSAGE]", secureURL: true);
        });
    }
}
