namespace Ostrevan;

/// <summary>What all live events of a kind have in common. <see cref="GameVariables"/> begins with the numbers.</summary>
public sealed record LiveEventRules
{
    public static readonly LiveEventType[] Types =
        [.. Enumerable.Range(0, (int)LiveEventType.Count).Select(type => (LiveEventType)type)];

    public static readonly LiveEventKinds<LiveEventRules> Of = new()
    {
        Siege = new()
        {
            IsPlayed = true, Days = 1, Enemies = 2, RankedReward = null,
            Room = RoomType.EventSiege, DescribeRoom = static () => new SiegeRoomInfo(),
        },
        Dungeon = new()
        {
            IsPlayed = true, Days = 3, Enemies = 2, RankedReward = 3,
            Room = RoomType.EventDungeon, DescribeRoom = static () => new EventDungeonRoomInfo(),
        },
        KingdomRaid = new()
        {
            IsPlayed = false, Days = 4, Enemies = 2, RankedReward = 6,
            Room = RoomType.EventKingdomRaid, DescribeRoom = static () => new LiveEventRoomInfo(),
        },
    };

    /// <summary>Whether events of the kind take place.</summary>
    public required bool IsPlayed { get; init; }

    /// <summary>Between two resets.</summary>
    public required int Days { get; init; }

    public required int Enemies { get; init; }

    /// <summary>The reward whose score brings a player into the ranks, where there are any.</summary>
    public required int? RankedReward { get; init; }

    public required RoomType Room { get; init; }
    public required Func<LiveEventRoomInfo> DescribeRoom { get; init; }

    /// <summary>None for a room that is not that of a single kind.</summary>
    public static LiveEventType? FindType(RoomType room) =>
        Array.FindIndex(Types, type => Of[type].Room == room) is >= 0 and var index ? Types[index] : null;
}
