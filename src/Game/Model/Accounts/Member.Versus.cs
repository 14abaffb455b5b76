/*
 * Reads the versus record from the account's resources: plain counters through Int, and one stats
 * resource for each tourney type. GetTourneyStats and GetTourneyTrophies map a tourney type to the
 * matching property, so a new type needs a case in both.
 */
using TourneyType = Ostrevan.PvPTourneyData.TourneyType;

namespace Ostrevan;

// The record against other players.
public partial class Member
{
    public int VersusBattleCount => Int(NameHash.VersusBattleCount);
    public int VersusVictories => Int(NameHash.VersusBattleVictories);
    public int VersusBestRank => Int(NameHash.VersusBestRank);
    public int VersusOpenTourneyCount => Int(NameHash.VersusOpenTourneyCount);
    public int VersusRestrictedTourneyCount => Int(NameHash.VersusRestrictedTourneyCount);
    public int VersusEliteTourneyCount => Int(NameHash.VersusEliteTourneyCount);
    public int VersusOpenTourneyTrophies => Int(NameHash.VersusOpenTourneyTrophies);
    public int VersusRestrictedTourneyTrophies => Int(NameHash.VersusRestrictedTourneyTrophies);
    public int VersusEliteTourneyTrophies => Int(NameHash.VersusEliteTourneyTrophies);

    /// <summary>
    /// Null when the account has no such resource or it is of another class, so callers must check;
    /// the same goes for the two below.
    /// </summary>
    public TourneyStatsResource? TourneyStatsOpen =>
        RootResource.GetResource(NameHash.TourneyStatsOpen) as TourneyStatsResource;

    public TourneyStatsResource? TourneyStatsRestricted =>
        RootResource.GetResource(NameHash.TourneyStatsRestricted) as TourneyStatsResource;

    public TourneyStatsResource? TourneyStatsElite =>
        RootResource.GetResource(NameHash.TourneyStatsElite) as TourneyStatsResource;

    /// <summary>
    /// A type without a case gives null here.
    /// </summary>
    public TourneyStatsResource? GetTourneyStats(TourneyType tourneyType) => tourneyType switch
    {
        TourneyType.Open => TourneyStatsOpen,
        TourneyType.Restricted => TourneyStatsRestricted,
        TourneyType.Elite => TourneyStatsElite,
        _ => null,
    };

    /// <summary>
    /// A type without a case gives 0, so it cannot be told from a type without trophies.
    /// </summary>
    public int GetTourneyTrophies(TourneyType tourneyType) => tourneyType switch
    {
        TourneyType.Open => VersusOpenTourneyTrophies,
        TourneyType.Restricted => VersusRestrictedTourneyTrophies,
        TourneyType.Elite => VersusEliteTourneyTrophies,
        _ => 0,
    };
}
