namespace Ostrevan.Server.Seasons;

/// <summary>A player's part in one season, which may have ended.</summary>
sealed class PlayedSeason(Member member, SeasonData data)
{
    public Member Member => member;
    public SeasonData Data => data;
    public long Now { get; } = member.GetDate();

    /// <summary>Otherwise it is one from the archive.</summary>
    public bool IsRunning => data.StartDate <= Now && Now < data.EndDate;

    bool IsInArchive => data.EndDate <= Now && member.CanReturnToSeason(data.Id, Now);

    public SeasonProgressResource Progress => member.GetSeasonProgress(data.Id) ?? throw new RefusedException("[ERROR]");
    public QuestProgressResource Quest => member.GetSeasonQuestProgress(data.Id) ?? throw new RefusedException("[ERROR]");
    public List<TaskResource> Goals => member.ActiveGoals.GetValueOrDefault(data.GoalGroupContext) ?? [];

    /// <param name="context">The season's id as it is shown, or nothing for the running one.</param>
    public static SeasonData Find(Member member, string context)
    {
        var season = context == "" ? SeasonDataManager.GetActiveSeason(member.GetDate())
            : int.TryParse([.. context.Where(char.IsAsciiDigit)], out var id) ? SeasonDataManager.SlowGet(id) : null;
        return season ?? throw new RefusedException("[ERROR_EVENT_HAS_FINISHED]");
    }

    /// <summary>The season may end while its player is there.</summary>
    public PlayedSeason RequireOpen() =>
        member.HasUnlockedSeasons() && (IsRunning || IsInArchive) ? this : throw new RefusedException("[ERROR_EVENT_HAS_FINISHED]");

    public PlayedSeason RequireRunning() => IsRunning ? RequireOpen() : throw new RefusedException("[ERROR_EVENT_HAS_FINISHED]");
}
