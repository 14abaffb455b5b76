namespace Ostrevan;

/// <summary>The kingdoms with the most crests.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Social+LeaderboardInfo")]
public sealed class KingdomLeaderboards
{
    [BlobPack] public KingdomLeaderboardEntry[] AllTimeLeaderboardEntries = [];
    [BlobPack] public int SeasonId;
    [BlobPack] public KingdomLeaderboardEntry[] SeasonLeaderboardEntries = [];
}

[BlobPack("Ostrevan.Client.ClientRoom_Social+KingdomLeaderboardEntry")]
public sealed class KingdomLeaderboardEntry : ILeaderboardEntry
{
    [BlobPack] public long KingdomId;
    /// <summary>With its author inside.</summary>
    [BlobPack] public string KingdomName = "";
    [BlobPack] public int Points;
    [BlobPack] public int Rank;

    string ILeaderboardEntry.EntryName => KingdomName;
    int ILeaderboardEntry.Value => Points;
    int ILeaderboardEntry.Rank => Rank;
    bool ILeaderboardEntry.IsMember => false;
    long ILeaderboardEntry.OwnerId => KingdomId;
}
