using static Reltor.ReltorServerStatus_Status;

namespace Ostrevan.Client;

/// <summary>Shows that the operators have something to announce, and how grave it is. Pressed, it tells.</summary>
public sealed class ServerStatusButton : VyrnBehaviour
{
    public const string SERVER_STATUS_TAG = "ServerStatus";

    public TWButton Button { get; set; } = null!;
    public ReltorServerStatus? CurrentServerStatus { get; private set; }

    /// <summary>When the announcements were fetched, in seconds since 1970.</summary>
    public long LastUpdateDate { get; private set; }

    /// <summary>A button that hides until there is something to tell.</summary>
    public static SceneObject Build(out ServerStatusButton status)
    {
        var made = status = new ServerStatusButton();
        var button = (VyrnButton)Kit.IconButton(
            $"{AssetAddressConstants.SA_ServerStatus}[server_severity_low]", () => made.ButtonShowServerStatus());
        status.Button = new TWButton { Button = button, Icon = button.Object.GetComponentsInChildren<Image>(includeInactive: true).Last() };
        button.Object.Add(status);
        button.Object.Add(status.Button);
        button.Object.SetActive(false);
        return button;
    }

    /// <summary>Called by the owner; later announcements wait for the next call.</summary>
    public void Initialise(Client? netClient)
    {
        CurrentServerStatus = netClient?.ServerStatus;
        LastUpdateDate = netClient?.ServerStatusLastDate ?? 0;
        var hasNews = CurrentServerStatus?.Statuses is { Count: > 0 };
        if (hasNews) Button.SetIcon(AssetAddressUtility.ServerStatusIcon(GetSeverity(CurrentServerStatus!)));
        Button.Object.SetActive(hasNews);
    }

    public void ButtonShowServerStatus()
    {
        if (CurrentServerStatus != null)
            MessageDialogServerStatus.ShowMessage(
                CurrentServerStatus.Statuses, OnServerMessageClosed, LastUpdateDate, dialogTag: SERVER_STATUS_TAG);
    }

    /// <summary>The first button of an announcement with a link opens it.</summary>
    public void OnServerMessageClosed(MessageDialog.Result result, int dataIndex)
    {
        if (result != MessageDialog.Result.Cancel || CurrentServerStatus?.Statuses.ElementAtOrDefault(dataIndex) is not { } status) return;
        if (!string.IsNullOrEmpty(status.Url)) WebViewMenu.Follow(status.Url, secure: true);
    }

    static StatusType GetSeverity(ReltorServerStatus status) =>
        (StatusType)Math.Max((int)StatusType.Low, status.Statuses.Max(announced => (int)announced.Type));
}
