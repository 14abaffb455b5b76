using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

/// <summary>A message of a menu to the room that the player is in.</summary>
sealed record ControllerEvent(RoomController Controller, VyrnMenu? Menu, string Message, object? Data)
{
    public Member? Account => Controller.NetMember;

    /// <summary>The player goes on, and only waits to read why a request was refused.</summary>
    public void RequestMeanwhile<TRoom>(Func<TRoom, SyncInfo> send) where TRoom : class
    {
        if (Controller.NetClientRoom is TRoom room) NetUtilities.BeginAwaitSyncComplete(Controller.NetClient, send(room));
    }

    /// <summary>Leaves the request to itself: the player neither waits for it nor hears that it was refused. On the way to another room
    /// it waits, and goes out from there.</summary>
    public void Tell(Action<ClientRoom> send)
    {
        if (Controller.NetClientRoom is not ClientRoom room) return;
        if (room.Client.RoomChangePossiblyPending) Engine.Current.Tasks.Start(TellFromNextRoomAsync(room.Client, send));
        else send(room);
    }

    static IEnumerator<Wait> TellFromNextRoomAsync(ReltorClient client, Action<ClientRoom> send)
    {
        yield return Wait.While(() => client.RoomChangePossiblyPending);
        if (client.PrimaryRoom is ClientRoom room) send(room);
    }

    /// <summary>Has a menu of its kind show the data, or pushes one where the player sees none.</summary>
    /// <returns>False for a screen that the game does not have, which the player reads.</returns>
    public static bool Open(LayerType layer, string address, VyrnMenu.MenuData? data = null)
    {
        if (data == null || Get(layer)?.MenusInSight.OfType<IReusableMenu>().Any(menu => menu.TryReuse(data)) != true)
            BeginOpenMenu(layer, address, data);
        return Engine.Current.Templates.Exists(address);
    }

    public static VyrnMenu? FindOpen(LayerType layer, string address) =>
        Get(layer)?.CurrentMenus.Find(menu => menu.Object.Source?.Name == Path.GetFileName(address));

    /// <summary>Has the room answer another message of the same menu.</summary>
    public void Continue<T>(MenuMessage<T> message, T data) => Controller.OnControllerEvent(Menu, message.Name, data);
}
