namespace Ostrevan;

/// <summary>How a tourney stands, what it gives, and how the one before ended.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_PvPTourney+TourneyRoomInfo")]
public sealed class TourneyRoomInfo : VersusRoomInfo
{
    [BlobPack] public TourneyLeaderboardEntry[] LeaderboardEntries = [];

    /// <summary>By rank.</summary>
    [BlobPack] public ResourceRecipe[] LeaderboardRewards = [];
    [BlobPack] public Opponent[] PossibleOpponents = [];

    /// <summary>Among the player's best results, those whose opponent would bring more by now.</summary>
    [BlobPack] public long[] PreviousTopScoresMemberIdsWithHigherBasePoints = [];
    [BlobPack] public ElementType PreviousTourneyElement = ElementType.None;
    [BlobPack] public long PreviousTourneyId = -1;
    [BlobPack] public TourneyLeaderboardEntry[] PreviousTourneyLeaderboardEntries = [];
    [BlobPack] public ResourceRecipe[] TierRewards = [];
    [BlobPack] public PvPTourneyData? TourneyData;
}
