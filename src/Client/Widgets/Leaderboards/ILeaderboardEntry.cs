namespace Ostrevan.Client;

/// <summary>A place in any ranking: of a dungeon event, a tourney, kingdoms and so on.</summary>
public interface ILeaderboardEntry
{
    int Value { get; }

    /// <summary>Counted from 0; negative for who has no place.</summary>
    int Rank { get; }

    string EntryName { get; }

    /// <summary>Whether it is a player, and not a kingdom or the like.</summary>
    bool IsMember { get; }
}
