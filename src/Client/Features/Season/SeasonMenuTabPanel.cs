namespace Ostrevan.Client;

/// <summary>One page of a season.</summary>
public abstract class SeasonMenuTabPanel(SeasonMenu.TabType tab) : StateTabPanel((int)tab)
{
    protected SeasonMenu ParentSeasonMenu => (SeasonMenu)ParentTabbedMenu!;
    protected SeasonData SeasonData => ParentSeasonMenu.SeasonData;
    protected SeasonProgressResource SeasonProgress => ParentSeasonMenu.SeasonProgress;
    protected long Now => NetMember!.GetDate();
    /// <summary>The page may stay open longer than the season.</summary>
    protected bool IsSeasonOpen => !ParentSeasonMenu.IsArchivedSeason || NetMember!.CanReturnToSeason(SeasonData.Id, Now);

    /// <summary>The first time a story is told nobody speaks of the light.</summary>
    protected static string Describe(int chapter, int difficulty)
    {
        var name = LocalizationManager.GetText("[CHAPTER_N]", chapter.ToNumeral());
        return difficulty > 0 ? $"{name}, {LocalizationCodesUtility.GetStoryDifficulty(difficulty).Localize()}" : name;
    }

    protected void ShowEnd(Label remaining)
    {
        var end = FindEnd();
        remaining.Transform.Parent!.Object.SetActive(end != null);
        if (end is { } date) CountDown(remaining, date, "[SEASON_ENDS_IN_N]");
    }

    /// <summary>A past season is open for as long as its event lasts, but always to those who have bought it.</summary>
    long? FindEnd()
    {
        if (!ParentSeasonMenu.IsArchivedSeason) return SeasonData.EndDate;
        return NetMember!.HasPurchasedSeasonPassForSeasonId(SeasonData.Id) ? null
            : EventIdDataManager.GetActiveArchiveSeason(SeasonData.Id, Now)?.EndDate;
    }

    /// <summary>To be killed before the label tells something else.</summary>
    protected TaskHandle CountDown(Label label, long date, string text, params object?[] parameters) =>
        MecUtility.BeginUpdateCountdownLabel(label, date, NetMember!.GetDateOffset(), RefreshData, text, parameters: parameters);
}
