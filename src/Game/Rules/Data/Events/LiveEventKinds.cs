namespace Ostrevan;

/// <summary>Something that each kind of live event needs. Whoever adds a kind to <see cref="LiveEventType"/> is led by the compiler: here,
/// and from here to <see cref="LiveEventRules"/>, to its room in the server and to what players see of it in the client. Tests then ask
/// for its texts and pictures.</summary>
public sealed class LiveEventKinds<T>
{
    public required T Siege { get; init; }
    public required T Dungeon { get; init; }
    public required T KingdomRaid { get; init; }

#pragma warning disable CS8524 // Only what has a name can be forgotten.
    public T this[LiveEventType type] => type switch
    {
        LiveEventType.Siege => Siege,
        LiveEventType.Dungeon => Dungeon,
        LiveEventType.KingdomRaid => KingdomRaid,
        LiveEventType.None or LiveEventType.Count => throw new ArgumentOutOfRangeException(nameof(type), type, "This is no kind of event."),
    };
#pragma warning restore CS8524
}
