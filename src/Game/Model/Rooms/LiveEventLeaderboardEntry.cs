namespace Ostrevan;

/// <summary>A player who stands well in a live event.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_EventDungeon+LeaderboardEntry")]
public sealed class LiveEventLeaderboardEntry : ILeaderboardEntry
{
    [BlobPack] public long MemberId;
    [BlobPack] public string Name = "";
    [BlobPack] public int Points;
    [BlobPack] public int Rank;

    string ILeaderboardEntry.EntryName => Name;
    int ILeaderboardEntry.Value => Points;
    int ILeaderboardEntry.Rank => Rank;
    bool ILeaderboardEntry.IsMember => true;
    long ILeaderboardEntry.OwnerId => MemberId;
}
