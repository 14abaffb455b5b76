namespace Ostrevan;

[BlobPack("Ostrevan.Client.ClientRoom_PvPTourney+TourneyLeaderboardEntry")]
public sealed class TourneyLeaderboardEntry : ILeaderboardEntry
{
    [BlobPack] public string HeroName = "";
    [BlobPack] public long MemberId;
    [BlobPack] public int Points;
    [BlobPack] public int Rank;

    string ILeaderboardEntry.EntryName => HeroName;
    int ILeaderboardEntry.Value => Points;
    int ILeaderboardEntry.Rank => Rank;
    bool ILeaderboardEntry.IsMember => true;
    long ILeaderboardEntry.OwnerId => MemberId;
}
