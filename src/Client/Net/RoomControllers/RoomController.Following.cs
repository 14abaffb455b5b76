namespace Ostrevan.Client;

// A request from its start to its end: the menu hears of both, and the player can do nothing else meanwhile.
public abstract partial class RoomController
{
    /// <summary>A request has been refused, and the player has read why. Successes are told by
    /// <see cref="ClientRoom.OnSyncInfoDone"/>.</summary>
    public static event Action<EditableSyncInfo>? OnSyncInfoFailed;

    /// <summary>Raised once for each <see cref="OnInactiveMenu"/>, also when this controller has gone by then.</summary>
    public event Action? OnActiveMenu;
    public event Action? OnInactiveMenu;

    /// <summary>The player waits for the server until <see cref="OnSyncInfoFinished"/>.</summary>
    public event Action? OnSyncInfoStarted;
    public event Action? OnSyncInfoFinished;

    /// <summary>What belongs to this controller but may outlive it ends with the client that it is part of.</summary>
    SceneObject? Shell => Transform.Parent?.Object;

    /// <summary>For others who have the player wait.</summary>
    public void OnSyncInfoStartedEvent() => OnSyncInfoStarted?.Invoke();

    /// <inheritdoc cref="OnSyncInfoStartedEvent"/>
    public void OnSyncInfoFinishedEvent() => OnSyncInfoFinished?.Invoke();

    /// <param name="deactivateMenuUntilComplete">Whether input is off until the request is done.</param>
    /// <param name="expectedRoomReload">Whether the server replaces the room by another of the same type.</param>
    protected internal void OnDoSyncInfo(VyrnMenu? menu, SyncInfo? sync, bool deactivateMenuUntilComplete, bool expectedRoomReload) =>
        Follow(menu, sync, null, deactivateMenuUntilComplete, expectedRoomReload);

    /// <param name="expectedSecondaryRoomType">The request is done when the client is in such a room.</param>
    /// <inheritdoc cref="OnDoSyncInfo(VyrnMenu?, SyncInfo?, bool, bool)"/>
    protected internal void OnDoSyncInfo(
        VyrnMenu? menu, SyncInfo? sync, int expectedSecondaryRoomType, bool deactivateMenuUntilComplete, bool expectedRoomReload) =>
        Follow(menu, sync, expectedSecondaryRoomType, deactivateMenuUntilComplete, expectedRoomReload);

    /// <summary>Enters the room that the server has replaced this one by.</summary>
    protected internal void ReloadCurrentRoom()
    {
        if (NetClient?.PrimaryRoom is not { } room || room.RoomId == NetClientRoom!.RoomId) return;
        if (room.RoomType != NetClientRoom.RoomType)
            throw new InvalidOperationException("Should we be handling this room change here?!");
        EnterRoom(room);
    }

    void Follow(VyrnMenu? menu, SyncInfo? sync, int? secondaryRoomType, bool blocksInput, bool reloadsRoom)
    {
        if (NetClient is not { } client || !client.GetConnected()) return;
        if (sync is not EditableSyncInfo request) throw new ArgumentException("Not editable sync info??");
        menu?.OnSyncInfoStarted(request);
        var following = FollowAsync(client, request, menu, secondaryRoomType, reloadsRoom);
        Engine.Tasks.Start(blocksInput ? BlockInputWhile(following) : following, under: Shell);
    }

    /// <summary>Input comes back however the work ends.</summary>
    IEnumerator<Wait> BlockInputWhile(IEnumerator<Wait> work)
    {
        OnInactiveMenu?.Invoke();
        OnSyncInfoStarted?.Invoke();
        yield return Wait.For(Engine.Tasks.Start(work, under: Shell));
        OnActiveMenu?.Invoke();
        OnSyncInfoFinished?.Invoke();
    }

    IEnumerator<Wait> FollowAsync(Client client, EditableSyncInfo request, VyrnMenu? menu, int? secondaryRoomType, bool reloadsRoom)
    {
        yield return Wait.For(AwaitAnswer(client, request));
        while (this.Exists() && secondaryRoomType is { } type && !request.error && client.GetSecondaryRoomOfType<ReltorClientRoom>(type) == null)
            yield return Wait.NextFrame;
        if (!this.Exists()) yield break;
        Debug.Log("OnSyncInfoCompleted: " + request.SyncName);
        if (reloadsRoom) ReloadCurrentRoom();
        if (menu.Exists()) menu.OnSyncInfoCompleted(request);
    }

    /// <summary>Ends when the player has read why the request was refused, if it was.</summary>
    static IEnumerator<Wait> AwaitAnswer(Client client, SyncInfo request)
    {
        yield return Wait.For(NetUtilities.AwaitSyncComplete(client, request, action: null, ignoreError: false));
        if (!request.GetError() || request is not EditableSyncInfo refused) yield break;
        foreach (var listener in Delegate.EnumerateInvocationList(OnSyncInfoFailed))
        {
            try
            {
                listener(refused);
            }
            catch (Exception exception)
            {
                Debug.LogException(exception);
            }
        }
    }
}
