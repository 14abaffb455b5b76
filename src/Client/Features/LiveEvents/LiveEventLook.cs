namespace Ostrevan.Client;

/// <summary>What the client makes for a kind of live event when a player enters its room.</summary>
sealed record LiveEventLook
{
    public static readonly LiveEventKinds<LiveEventLook> Of = new()
    {
        Siege = new()
        {
            Room = static (client, id, join, refresh) => new ClientRoom_EventSiege(client, id, join, refresh),
            Controller = static () => new EventSiegeRoomController(),
        },
        Dungeon = new()
        {
            Room = static (client, id, join, refresh) => new ClientRoom_EventDungeon(client, id, join, refresh),
            Controller = static () => new EventDungeonRoomController(),
        },
        KingdomRaid = new()
        {
            Room = static (client, id, join, refresh) => new ClientRoom_EventKingdomRaid(client, id, join, refresh),
            Controller = static () => new EventKingdomRaidRoomController(),
        },
    };

    public required Func<Client, long, Blob?, Blob, ClientRoom_Event> Room { get; init; }
    public required Func<EventRoomController> Controller { get; init; }

    /// <summary>None for a room that is not that of a single kind.</summary>
    public static LiveEventLook? Find(RoomType room) => LiveEventRules.FindType(room) is { } type ? Of[type] : null;
}
