namespace Ostrevan.Client;

static class TourneyAccess
{
    /// <summary>Whether any hero of the account may enter.</summary>
    public static bool IsOpenTo(this PvPTourneyData tourney, Member member) =>
        member.HasUnlockedTourneyType(tourney.Type)
        && member.HighestHeroLevel
            >= Math.Max(tourney.LevelRequirement, GameVariables.Inst.Features.GetTournamentLevelUnlock(tourney.Type));
}
