namespace Ostrevan;

/// <summary>The place in the game that the player has gone to.</summary>
public interface IRooms
{
    /// <summary>The adventure whose map is open.</summary>
    AdventureData? OpenAdventure { get; }
}

/// <summary>The player is nowhere.</summary>
public sealed class NoRooms : IRooms
{
    public AdventureData? OpenAdventure => null;
}
