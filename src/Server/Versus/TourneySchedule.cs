namespace Ostrevan.Server.Versus;

/// <summary>There is always one tourney of each type. It lasts a week; then the next one in the file has its turn, and after the last the
/// first.</summary>
public sealed class TourneySchedule
{
    const long Week = 7 * 24 * 60 * 60;

    readonly PvPTourneyData[] tourneys;
    readonly Recipes recipes;

    public TourneySchedule(ServerContent content, Recipes recipes)
    {
        this.recipes = recipes;
        PvPTourneyData[] read = [];
        content.Use("Server/Tourneys.json", text => read = JsonUtility.DeserializeObject<PvPTourneyData[]>(text)!);
        tourneys = read;
    }

    public PvPTourneyData[] FindRunning(long now) =>
        [.. tourneys.Select(tourney => tourney.Type).Distinct().Select(type => Find(type, WeekOf(now))).OfType<PvPTourneyData>()];

    /// <summary>None before the first one.</summary>
    public PvPTourneyData? FindBefore(PvPTourneyData tourney) => Find(tourney.Type, WeekOf(tourney.StartDate) - 1);

    /// <summary>Also one that is over; none when there never was one of this number.</summary>
    public PvPTourneyData? Find(long id)
    {
        if (Array.Find(tourneys, tourney => (id - tourney.TourneyId) % tourneys.Length == 0) is not { } chosen) return null;
        var found = Find(chosen.Type, (id - chosen.TourneyId) / tourneys.Length);
        return found?.TourneyId == id ? found : null;
    }

    long FirstStart => tourneys.Min(tourney => tourney.StartDate);

    /// <summary>Below 0 before the first one.</summary>
    long WeekOf(long date) => (long)Math.Floor((date - FirstStart) / (double)Week);

    PvPTourneyData? Find(PvPTourneyData.TourneyType type, long week)
    {
        var turns = Array.FindAll(tourneys, tourney => tourney.Type == type);
        if (week < 0 || turns.Length == 0) return null;
        var (chosen, start) = (turns[week % turns.Length], FirstStart + week * Week);
        return new PvPTourneyData
        {
            Type = type, TourneyId = chosen.TourneyId + week * tourneys.Length, Name = chosen.Name,
            StartDate = start, EndDate = start + Week, EnterCost = recipes.ChangesOf(chosen.EnterCostRecipeNameBase),
            TourneyElement = chosen.TourneyElement, TourneyWeapon = chosen.TourneyWeapon,
            LevelRequirement = chosen.LevelRequirement, RewardTierPointRequirement = chosen.RewardTierPointRequirement,
            EnterCostRecipeNameBase = chosen.EnterCostRecipeNameBase, TierRewardsRecipeBase = chosen.TierRewardsRecipeBase,
            LeaderboardRewardsRecipeBase = chosen.LeaderboardRewardsRecipeBase,
        };
    }
}
