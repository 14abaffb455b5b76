namespace Ostrevan;

/// <summary>Who may join a tourney: any hero of an account that has come far enough.</summary>
public static class TourneyAccess
{
    public static bool IsOpenTo(this PvPTourneyData tourney, Member member) =>
        member.HasUnlockedTourneyType(tourney.Type) && member.HighestHeroLevel >= tourney.GetEntryLevel();

    /// <summary>That of the account's best hero.</summary>
    public static int GetEntryLevel(this PvPTourneyData tourney) =>
        Math.Max(tourney.LevelRequirement, GameVariables.Inst.Features.GetTournamentLevelUnlock(tourney.Type));
}
