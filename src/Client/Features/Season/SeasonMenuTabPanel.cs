namespace Ostrevan.Client;

/// <summary>One page of a season.</summary>
public abstract class SeasonMenuTabPanel(SeasonMenu.TabType tab) : StateTabPanel((int)tab)
{
    protected SeasonMenu ParentSeasonMenu => (SeasonMenu)ParentTabbedMenu!;
    protected SeasonData SeasonData => ParentSeasonMenu.SeasonData;
    protected SeasonProgressResource SeasonProgress => ParentSeasonMenu.SeasonProgress;
    protected long Now => NetMember!.GetDate();

    /// <inheritdoc cref="IGuideEnemyIdContainer.DescribeEnemy"/>
    public virtual CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int enemyId) => null;

    /// <summary>The first time a story is told nobody speaks of the light.</summary>
    protected static string Describe(int chapter, int difficulty)
    {
        var name = LocalizationManager.GetText("[CHAPTER_N]", chapter.ToNumeral());
        return difficulty > 0 ? $"{name} · {LocalizationCodesUtility.GetStoryDifficulty(difficulty).Localize()}" : name;
    }

    protected void ShowEnd(Label remaining)
    {
        var end = ParentSeasonMenu.SeasonEnd;
        remaining.Transform.Parent!.Object.SetActive(end != null);
        if (end is { } date) CountDown(remaining, date, "[SEASON_ENDS_IN_N]");
    }

    /// <summary>To be killed before the label tells something else.</summary>
    protected TaskHandle CountDown(Label label, long date, string text, params object?[] parameters) =>
        MecUtility.BeginUpdateCountdownLabel(label, date, NetMember!.GetDateOffset(), RefreshData, text, parameters: parameters);
}
