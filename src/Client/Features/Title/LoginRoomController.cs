namespace Ostrevan.Client;

/// <summary>The room that every connection begins in: it shows the title screen and tells when the player wants to play.</summary>
public sealed class LoginRoomController : RoomController
{
    public const string MESSAGE_START_LOADING_GAME = "StartLoadingGame";
    public const string MESSAGE_START_APPLY_INITIAL_ACCOUNT_TEMPLATE = "StartApplyInitialAccountTemplate";
    public const string MESSAGE_SEND_ANALYTICS_DOWNLOAD_STARTED = "SendAnalyticsDownloadStarted";
    public const string MESSAGE_SEND_ANALYTICS_DOWNLOAD_PROGRESS = "SendAnalyticsDownloadProgress";
    public const string MESSAGE_SEND_ANALYTICS_DOWNLOAD_COMPLETED = "SendAnalyticsDownloadCompleted";

    Action? loadGameCallback;

    public override int RoomType => (int)Ostrevan.RoomType.Login;
    public ClientRoom_Login LoginRoom { get; private set; } = null!;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        NetClientRoom = clientRoom;
        LoginRoom = ValidateRoomType<ClientRoom_Login>(explicitCheck: true)!;
    }

    public override TaskHandle PushBaseMenu() =>
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_Engagement");

    /// <summary>Called when the title screen has closed. One at a time.</summary>
    public void AddLoadGameCallback(Action callback) => loadGameCallback = callback;

    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        switch (message)
        {
            case MESSAGE_START_LOADING_GAME:
                loadGameCallback?.Invoke();
                break;
            case MESSAGE_START_APPLY_INITIAL_ACCOUNT_TEMPLATE:
                LoginRoom.Do_ApplyInitialAccountTemplate(data as string ?? throw new ArgumentException(
                    $"Unknown Account Template data passed through with message {message}: {data}"));
                break;
            case MESSAGE_SEND_ANALYTICS_DOWNLOAD_STARTED:
                var (startedType, startedSize) = Read<(string, int)>(message, data);
                LoginRoom.Do_SendDownloadStartedEvent(startedType, startedSize);
                break;
            case MESSAGE_SEND_ANALYTICS_DOWNLOAD_PROGRESS:
                var (type, size, percentage, seconds) = Read<(string, int, int, int)>(message, data);
                LoginRoom.Do_SendDownloadProgressEvent(type, size, percentage, seconds);
                break;
            case MESSAGE_SEND_ANALYTICS_DOWNLOAD_COMPLETED:
                var (completedType, completedSize, completedSeconds) = Read<(string, int, int)>(message, data);
                LoginRoom.Do_SendDownloadCompletedEvent(completedType, completedSize, completedSeconds);
                break;
            default:
                base.OnControllerEvent(menu, message, data);
                break;
        }
    }

    static T Read<T>(string message, object? data) =>
        data is T values ? values : throw new ArgumentException($"Unknown data passed through with message {message}: {data}");
}
