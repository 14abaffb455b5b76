using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>The room that every connection begins in: it shows the title screen and tells when the player wants to play.</summary>
public sealed class LoginRoomController : RoomController
{
    Action? loadGameCallback;

    public override int RoomType => (int)Ostrevan.RoomType.Login;
    public ClientRoom_Login LoginRoom { get; private set; } = null!;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        NetClientRoom = clientRoom;
        LoginRoom = ValidateRoomType<ClientRoom_Login>(explicitCheck: true)!;
    }

    public override TaskHandle PushBaseMenu() =>
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Engagement);

    /// <summary>Called when the title screen has closed. One at a time.</summary>
    public void AddLoadGameCallback(Action callback) => loadGameCallback = callback;

    static readonly ControllerEventTable events = new()
    {
        { StartGame, call => ((LoginRoomController)call.Controller).loadGameCallback?.Invoke() },
        { ApplyAccountTemplate, (call, template) => RoomOf(call).Do_ApplyInitialAccountTemplate(template), WrongData.NoTemplate },
        { TellDownloadStarted, (call, load) => RoomOf(call).Do_SendDownloadStartedEvent(load.Type, load.Size) },
        { TellDownloadProgress, (call, load) =>
            RoomOf(call).Do_SendDownloadProgressEvent(load.Type, load.Size, load.Percentage, load.Time) },
        { TellDownloadCompleted, (call, load) => RoomOf(call).Do_SendDownloadCompletedEvent(load.Type, load.Size, load.Time) },
    };

    private protected override ControllerEventTable? OwnEvents => events;

    static ClientRoom_Login RoomOf(ControllerEvent call) => ((LoginRoomController)call.Controller).LoginRoom;
}
