namespace Ostrevan.Client;

// The server decides which room the client is in; the controller of that room answers the player.
public sealed partial class StructureController
{
    /// <summary>None for a room that no screen of this client needs.</summary>
    public static Func<RoomType, RoomController?> CreateController { get; set; } = null!;

    public RoomController? CurrentRoomController { get; private set; }

    public event Action<RoomController>? OnEnteredRoom;

    public RoomController? GetCurrentRoomController() => CurrentRoomController;
    public bool IsNetClientConnected() => NetClient?.GetConnected() == true;

    /// <summary>-1 outside every room.</summary>
    public int GetPrimaryRoomType() => IsNetClientConnected() ? NetClient!.PrimaryRoom?.RoomType ?? -1 : -1;

    /// <summary>Makes the controller match the room that the client is in.</summary>
    /// <param name="onRoomControllerLoaded">Gets none when it matched already, or when there is none for the room.</param>
    public void LoadClientRoomController(Action<RoomController?>? onRoomControllerLoaded = null)
    {
        if (NetClient?.PrimaryRoom is not { } room) throw new InvalidOperationException("The client is in no room.");
        if (CurrentRoomController is { } current && current.NetClientRoom == room)
        {
            onRoomControllerLoaded?.Invoke(null);
            return;
        }
        switch ((RoomType)room.RoomType)
        {
            case RoomType.Instance: PushInstanceRoom(
                "Battle", AssetAddressConstants.MenuController_BattlePuzzleGame, onRoomControllerLoaded); break;
            case RoomType.MinigameInstance: PushInstanceRoom(
                "Minigame", AssetAddressConstants.MenuController_MinigamePuzzleGame, onRoomControllerLoaded); break;
            case var type when CreateController(type) is { } controller and not SecondaryRoomController: EnterRoomController(
                Create(controller), null, onRoomControllerLoaded); break;
            default:
                Debug.LogError($"No room controller serves the room {(RoomType)room.RoomType}.");
                onRoomControllerLoaded?.Invoke(null);
                break;
        }
    }

    /// <summary>Follows a request that moves the client, then puts the room's controller in charge.</summary>
    /// <param name="syncInfo">None when the client should be there.</param>
    /// <param name="onRoomControllerLoaded">Gets none when the room was refused, or is served already.</param>
    public TaskHandle OnRequestRoomChange(SyncInfo? syncInfo, int roomType, Action<RoomController?>? onRoomControllerLoaded)
    {
        if (syncInfo != null) return Engine.Tasks.Start(
            FollowRoomChangeAsync(syncInfo, roomType, onRoomControllerLoaded, LoadClientRoomController), under: Object);
        if (NetClient?.PrimaryRoom?.RoomType == roomType) LoadClientRoomController(onRoomControllerLoaded);
        return default;
    }

    IEnumerator<Wait> FollowRoomChangeAsync(
        SyncInfo request, int roomType, Action<RoomController?>? onLoaded, Action<Action<RoomController?>?> load)
    {
        var client = NetClient!;
        var before = CurrentRoomController?.NetClientRoom;
        PushSyncLoadingMenu();
        yield return Wait.Until(request.GetComplete);
        if (request.GetError())
        {
            PopSyncLoadingMenu();
            yield return Wait.For(NetUtilities.BeginAwaitSyncComplete(NetClient, request));
            onLoaded?.Invoke(null);
            yield break;
        }
        // The server may have led somewhere else.
        yield return Wait.While(
            () => !NetUtilities.IsInRoom(client, roomType) && (client.PrimaryRoom == null || client.PrimaryRoom == before));
        PopSyncLoadingMenu();
        load(onLoaded);
    }

    /// <summary>For a player whose only screen has failed to open. The room shows its first one again; where that fails too, only a new
    /// start can help.</summary>
    public static void ReplaceFirstMenu(bool isAgain)
    {
        if (!isAgain && Inst?.CurrentRoomController is { } room && room.Exists()) room.PushBaseMenu();
        else MessageDialog.ShowError("[SCREEN_BROKEN]", button0Text: "[RESTART_HEADER]", resultsDelegate: _ => RestartGame());
    }

    /// <summary>Battles and minigames bring their board and stage along.</summary>
    void PushInstanceRoom(string kind, string address, Action<RoomController?>? onRoomControllerLoaded) =>
        ClientAssetManager.Inst.BeginLoadPrefab(address, template =>
        {
            // The player has seen why it did not come. Without a controller no menu could change rooms again.
            if (template == null) PushInstanceRoom(kind, address, onRoomControllerLoaded);
            else if (template.Instantiate(Transform).GetComponent<RoomController>() is { } controller)
                EnterRoomController(controller, template, onRoomControllerLoaded);
            else throw new InvalidOperationException(
                $"[StructureController.On{kind}InstanceRoomControllerLoaded] roomController was not the correct type. Type is "
                    + $"{template.GetType().Name}");
        }, this);

    T Create<T>(T controller) where T : RoomController
    {
        SceneObject.Create(controller.GetType().Name, Transform).AddComponent<RoomController>(controller);
        return controller;
    }

    /// <summary>The room before is only left when there is a controller for the new one.</summary>
    void EnterRoomController(RoomController controller, Template? template, Action<RoomController?>? onRoomControllerEntered)
    {
        Bind(controller);
        controller.OnRequestRoomChange = OnRequestRoomChange;
        controller.OnRequestJoinSecondaryRoom = OnRequestJoinSecondaryRoom;
        controller.SetPrefabAsset(template);
        var room = NetClient!.PrimaryRoom!;
        var before = CurrentRoomController;
        CurrentRoomController = controller;
        if (before.Exists()) Leave(before, room.RoomType);
        controller.EnterRoom(room);
        AudioManager.SetRoom((RoomType)controller.RoomType);
        onRoomControllerEntered?.Invoke(controller);
        OnEnteredRoom?.Invoke(controller);
    }

    void Bind(RoomController controller)
    {
        controller.UiCamera = UiCamera;
        controller.OnActiveMenu += EnableMouseInput;
        controller.OnInactiveMenu += DisableMouseInput;
        controller.OnSyncInfoStarted += PushSyncLoadingMenu;
        controller.OnSyncInfoFinished += PopSyncLoadingMenu;
    }

    void Leave(RoomController controller, int newRoomType)
    {
        if (controller.MenuControllerPrefab is { } template) ClientAssetManager.ReleaseAsset(template, this);
        controller.ExitRoom(newRoomType);
        controller.Object.Destroy();
    }
}
