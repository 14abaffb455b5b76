namespace Ostrevan.Client;

/// <summary>For messages that ask the server as menus do with <see cref="VyrnMenu.Ask"/>, and need no answer.</summary>
/// <typeparam name="TRoom">The room that takes the requests.</typeparam>
sealed class RequestTable<TRoom> : ControllerEventTable where TRoom : class
{
    public void Add(MenuMessage message, Func<TRoom, SyncInfo?> request) => Add(message, call => call.Controller.Ask(request));

    /// <inheritdoc cref="ControllerEventTable.Add{T}(MenuMessage{T}, Action{ControllerEvent, T}, Answer?)"/>
    public void Add<T>(MenuMessage<T> message, Func<TRoom, T, SyncInfo?> request, Answer? otherwise = null) =>
        Add(message, (call, data) => call.Controller.Ask((TRoom room) => request(room, data)), otherwise);
}
