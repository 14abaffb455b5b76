using System.Runtime.CompilerServices;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

/// <summary>What the rows of the event tables are made of. Several type arguments stand for the items of one tuple.</summary>
static class Answers
{
    public static Answer Always(Action<ControllerEvent> act) => call =>
    {
        act(call);
        return true;
    };

    public static Answer On<T>(Action<ControllerEvent, T> act) => call =>
    {
        if (call.Data is not T data) return false;
        act(call, data);
        return true;
    };

    public static Answer OnPair<TKey, TValue>(Action<ControllerEvent, TKey, TValue> act) =>
        On<KeyValuePair<TKey, TValue>>((call, pair) => act(call, pair.Key, pair.Value));

    public static Answer On<T1, T2>(Action<ControllerEvent, T1, T2> act) => call =>
    {
        if (call.Data is not ITuple { Length: 2 } data || data[0] is not T1 first || data[1] is not T2 second) return false;
        act(call, first, second);
        return true;
    };

    public static Answer On<T1, T2, T3>(Action<ControllerEvent, T1, T2, T3> act) => call =>
    {
        if (call.Data is not ITuple { Length: 3 } data) return false;
        if (data[0] is not T1 first || data[1] is not T2 second || data[2] is not T3 third) return false;
        act(call, first, second, third);
        return true;
    };

    public static Answer Request(Func<ClientRoom, SyncInfo?> send) => Always(call => call.Request(send));

    public static Answer Request<T>(Func<ClientRoom, T, SyncInfo?> send) =>
        On<T>((call, data) => call.Request(room => send(room, data)));

    public static Answer Request<T1, T2>(Func<ClientRoom, T1, T2, SyncInfo?> send) =>
        On<T1, T2>((call, first, second) => call.Request(room => send(room, first, second)));

    public static Answer Request<T1, T2, T3>(Func<ClientRoom, T1, T2, T3, SyncInfo?> send) =>
        On<T1, T2, T3>((call, first, second, third) => call.Request(room => send(room, first, second, third)));

    public static Answer Tell<T>(Action<ClientRoom, T> send) => On<T>((call, data) => call.Tell(room => send(room, data)));

    public static Answer Tell<T1, T2>(Action<ClientRoom, T1, T2> send) =>
        On<T1, T2>((call, first, second) => call.Tell(room => send(room, first, second)));

    public static Answer Open(LayerType layer, string address) => Always(_ => ControllerEvent.Open(layer, address));

    public static Answer Open<T>(LayerType layer, string address, Func<T, VyrnMenu.MenuData> describe) =>
        On<T>((_, data) => ControllerEvent.Open(layer, address, describe(data)));

    /// <summary>For switches that are on the stack or not.</summary>
    public static Answer Close(LayerType layer, string address) => Always(_ => FindOpen(layer, address)?.CloseMenu());

    public static VyrnMenu? FindOpen(LayerType layer, string address) =>
        Get(layer)?.CurrentMenus.Find(menu => menu.Object.Source?.Name == Path.GetFileName(address));
}
