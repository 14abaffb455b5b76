namespace Ostrevan;

/// <summary>A row of any leaderboard: a player or a kingdom.</summary>
public interface ILeaderboardEntry
{
    /// <summary>A member information string, or what a kingdom is called.</summary>
    string EntryName { get; }

    int Value { get; }

    /// <summary>Counts from 0; negative for who has none.</summary>
    int Rank { get; }

    bool IsMember { get; }

    /// <summary>The number of the player or of the kingdom.</summary>
    long OwnerId { get; }

    /// <summary>Where the player is a member; the smallest number when nobody knows.</summary>
    long KingdomId => long.MinValue;
}
