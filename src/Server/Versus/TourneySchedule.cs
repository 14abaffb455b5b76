namespace Ostrevan.Server.Versus;

/// <summary>There is always one tourney of each type. It lasts a week; then the next one in the file has its turn, and after the last the
/// first. One that is added to the file takes turns from its start date on.</summary>
public sealed class TourneySchedule
{
    const long Week = 7 * 24 * 60 * 60;

    /// <summary>The 11th of January 2027. What begins earlier keeps its old steps, which players may have reached, and its rivals.
    /// </summary>
    public const long NewRulesDate = 1799625600;

    static readonly int[] firstSteps = [50, 150, 400, 900, 2000];
    static readonly LastingIds ids = new(firstRows: 10);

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

    /// <summary>Also one that is over; none when there is none of this number.</summary>
    public PvPTourneyData? Find(long id)
    {
        var (row, week) = ids.Read(id);
        return Array.Find(tourneys, tourney => tourney.TourneyId == row) is { } chosen ? Repeat(chosen, week) : null;
    }

    long FirstStart => tourneys.Min(tourney => tourney.StartDate);

    /// <summary>Below 0 before the first one.</summary>
    long WeekOf(long date) => (long)Math.Floor((date - FirstStart) / (double)Week);

    PvPTourneyData? Find(PvPTourneyData.TourneyType type, long week)
    {
        var turns = Array.FindAll(tourneys, tourney => tourney.Type == type && tourney.StartDate <= FirstStart + week * Week);
        return turns.Length == 0 ? null : Repeat(turns[week % turns.Length], week);
    }

    PvPTourneyData Repeat(PvPTourneyData chosen, long week)
    {
        var start = FirstStart + week * Week;
        var repeated = chosen.Repeat(ids.Create(chosen.TourneyId, week), start, start + Week);
        repeated.EnterCost = recipes.ChangesOf(chosen.EnterCostRecipeNameBase);
        if (start < NewRulesDate) repeated.RewardTierPointRequirement = firstSteps;
        return repeated;
    }
}
