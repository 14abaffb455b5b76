namespace Ostrevan.Client;

/// <summary>Waits for the network client, looking once a frame. They never give up: a caller that does kills its task. An
/// action also runs after a refused request, when the player has closed the message.</summary>
public static class NetUtilities
{
    public static TaskHandle BeginAwaitConnected(Client client, Action? action) =>
        Begin(AwaitConnected(client, action));

    /// <param name="roomChangeSync">The request that leads there. Whether it was refused is not looked at.</param>
    public static TaskHandle BeginAwaitRoom(Client client, int roomType, Action? action, SyncInfo? roomChangeSync = null) =>
        Begin(AwaitRoom(client, roomType, action, roomChangeSync));

    /// <param name="ignoreError">Whether the player is spared the message about a refused request.</param>
    public static TaskHandle BeginAwaitSyncComplete(Client? client, SyncInfo sync, Action? action = null, bool ignoreError = false) =>
        Begin(AwaitSyncComplete(client, sync, action, ignoreError));

    /// <inheritdoc cref="BeginAwaitSyncComplete(Client?, SyncInfo, Action?, bool)"/>
    public static TaskHandle BeginAwaitSyncComplete(Client? client, SyncInfo[] syncs, Action? action, bool ignoreError = false) =>
        Begin(AwaitSyncComplete(client, syncs, action, ignoreError));

    /// <summary>A game that begins anew gives up its client, which answers nobody any more.</summary>
    static TaskHandle Begin(IEnumerator<Wait> wait) => Engine.Current.Tasks.Start(wait, under: StructureController.Inst?.Object);

    public static IEnumerator<Wait> AwaitPending(Client client)
    {
        yield return Wait.While(client.GetPending);
    }

    public static IEnumerator<Wait> AwaitConnected(Client client, Action? action)
    {
        yield return Wait.Until(client.GetConnected, mayLast: true);
        action?.Invoke();
    }

    public static IEnumerator<Wait> AwaitRoom(Client client, int roomType, Action? action, SyncInfo? roomChangeSync)
    {
        yield return Wait.While(() => roomChangeSync?.GetComplete() == false || !IsInRoom(client, roomType));
        action?.Invoke();
    }

    public static IEnumerator<Wait> AwaitSyncComplete(Client? client, SyncInfo sync, Action? action, bool ignoreError) =>
        AwaitSyncComplete(client, [sync], action, ignoreError);

    public static IEnumerator<Wait> AwaitSyncComplete(Client? client, SyncInfo[] syncs, Action? action, bool ignoreError)
    {
        yield return Wait.While(() => !Array.TrueForAll(syncs, sync => sync.GetComplete()));
        foreach (var sync in syncs)
            // Why the connection has ended, or the player was sent away, is told apart.
            if (!ignoreError && sync.GetError() && sync.GetResult() is not (ReltorClient.ConnectionEnded or ReltorClient.RoomLeft))
            {
                yield return Wait.For(MessageDialog.ShowParameterizedError(sync.GetResult()?.ToString() ?? "", "[ERROR]"));
                ClientRoom.NotifyRefusalRead(sync);
            }
        action?.Invoke();
    }

    public static bool IsInRoom(Client client, int roomType) =>
        client.PrimaryRoom?.RoomType == roomType || client.GetSecondaryRoomOfType<ReltorClientRoom>(roomType) != null;
}
