using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

/// <summary>What several rows of the event tables do.</summary>
static class Acts
{
    public static Action<ControllerEvent> Open(LayerType layer, string address) => _ => ControllerEvent.Open(layer, address);

    public static Action<ControllerEvent, T> Open<T>(LayerType layer, string address, Func<T, VyrnMenu.MenuData> describe) =>
        (_, data) => ControllerEvent.Open(layer, address, describe(data));

    /// <summary>For switches that are on the stack or not. One that the player doesn't see waits for their return.</summary>
    public static Action<ControllerEvent> Close(LayerType layer, string address) => _ =>
    {
        if (ControllerEvent.FindOpen(layer, address) is { } open && Get(layer)!.MenusInSight.Contains(open)) open.CloseMenu();
    };
}
