namespace Ostrevan.Client;

/// <summary>A row of a ranking. It can also stand on its own. Rewards that have no room take turns.</summary>
public sealed partial class LeaderboardListEntry : VyrnScrollListCellView
{
    TaskHandle rotation;

    public required Label PositionLabel { get; init; }
    public required Label EntryNameLabel { get; init; }
    public required Label ValueLabel { get; init; }
    public TWImage? ValueIcon { get; init; }
    public VisualTransitioner? Transitioner { get; init; }
    public CanvasGroupController? RewardsCanvasController { get; init; }
    public IReadOnlyList<SimpleListItem> RewardsDisplay { get; init; } = [];
    public float RewardDisplayTime { get; init; } = 3;
    public float FadeTime { get; init; } = 0.2f;
    public float RewardSetTime { get; init; } = 0.1f;

    public ILeaderboardEntry? EntryData { get; private set; }
    public ResourceChange[]? RewardData { get; private set; }
    public bool LastHighlightedState { get; private set; }
    public bool UseLeftSideTooltip { get; private set; }
    public VyrnMenu? ParentMenu { get; private set; }

    public void SetData(
        LeaderboardList.Data row, VyrnMenu? parentMenu, string valueLocalizationCode = "", bool useLeftSideTooltip = false) =>
        SetData(row.EntryData, row.Rewards, parentMenu, valueLocalizationCode, useLeftSideTooltip);

    /// <param name="valueLocalizationCode">The key around the value; empty for a plain number.</param>
    public void SetData(ILeaderboardEntry entry, ResourceChange[]? positionRewards, VyrnMenu? parentMenu, string valueLocalizationCode = "",
        bool useLeftSideTooltip = false)
    {
        EntryData = entry;
        RewardData = positionRewards;
        ParentMenu = parentMenu;
        UseLeftSideTooltip = useLeftSideTooltip;
        EntryNameLabel.PlainText = LocalizationUtility.GetEntryName(entry, parentMenu?.NetMember);
        var value = entry.Value.Localize();
        ValueLabel.Text = valueLocalizationCode == "" ? value : LocalizationManager.GetText(valueLocalizationCode, value);
        if (entry.Rank < 0) PositionLabel.SetLocalizedText("[LEADERBOARD_ENTRY_POSITION_UNRANKED]");
        else PositionLabel.SetLocalizedText("[LEADERBOARD_ENTRY_POSITION]", (entry.Rank + 1).Localize());
        rotation.Kill();
        RewardsCanvasController?.SetAlpha(1);
        SetRewards(0);
        if (positionRewards?.Length > RewardsDisplay.Count && RewardsDisplay.Count > 0)
            rotation = Engine.Tasks.Start(RotateAsync(positionRewards), under: Object);
    }

    public void SetHighlighted(bool highlighted, bool instant = true, string theme = "")
    {
        LastHighlightedState = highlighted;
        Transitioner?.DoStateTransition(theme, highlighted ? VisualStateFlagType.Highlighted : VisualStateFlagType.Normal, instant);
    }

    public void SetValueIconAddress(string address) => ValueIcon?.SetImageAddress(address);

    public void SetRewards(int startIndex)
    {
        RewardsCanvasController?.Object.SetActive(RewardData is { Length: > 0 });
        for (var i = 0; i < RewardsDisplay.Count; i++)
        {
            var reward = RewardData?.ElementAtOrDefault(startIndex + i);
            RewardsDisplay[i].Object.SetActive(reward != null);
            if (reward != null) RewardsDisplay[i].SetData(reward);
        }
    }

    public void OnLeaderboardButtonPressed() => LeaderboardUtility.ViewPlayerProfileFromLeaderboardEntry(
        EntryData, ParentMenu?.NetClient, ParentMenu, EntryData?.KingdomId ?? long.MinValue, UseLeftSideTooltip);

    protected override void OnStarted() => SetHighlighted(LastHighlightedState);

    IEnumerator<Wait> RotateAsync(ResourceChange[] rewards)
    {
        var group = RewardsCanvasController ?? throw new InvalidOperationException("No rewards canvas controller!");
        for (var first = RewardsDisplay.Count; ; first = first + RewardsDisplay.Count < rewards.Length ? first + RewardsDisplay.Count : 0)
        {
            yield return Wait.Seconds(RewardDisplayTime);
            yield return Wait.For(group.BeginFade(group.Alpha, 0, FadeTime));
            SetRewards(first);
            yield return Wait.Seconds(RewardSetTime);
            yield return Wait.For(group.BeginFade(group.Alpha, 1, FadeTime));
        }
    }
}
