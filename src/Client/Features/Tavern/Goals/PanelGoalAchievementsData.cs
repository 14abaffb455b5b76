namespace Ostrevan.Client;

/// <summary>Goals of one kind, or the achievements. What has been reached is collected here.</summary>
public sealed class PanelGoalAchievementsData : VyrnBehaviour
{
    readonly GoalGroupList<TaskResource> groups;
    VyrnMenu menu = null!;
    ClientRoom_Tavern? tavern;

    PanelGoalAchievementsData(Label header)
    {
        PanelHeaderLabel = header;
        groups = new(() => new GoalRow { Describe = Describe, Collect = (goal, place) => Collect(goal, place) });
    }

    public Label PanelHeaderLabel { get; }
    public ItemList<TaskResource> GoalTasksScroller => groups.List;

    /// <summary>The account has what a goal has brought.</summary>
    public Action? Collected { get; set; }

    /// <summary>On a panel of its own.</summary>
    public static PanelGoalAchievementsData Create()
    {
        var panel = new PanelGoalAchievementsData(Kit.Heading(""));
        Kit.Panel(panel.PanelHeaderLabel, Kit.Divider(), panel.groups.Object).Add(panel);
        return panel;
    }

    /// <summary>The list alone, for a screen that has its header elsewhere.</summary>
    public static PanelGoalAchievementsData CreateList(Label header)
    {
        var panel = new PanelGoalAchievementsData(header);
        panel.groups.Object.Add(panel);
        return panel;
    }

    /// <param name="owner">Asks for the rewards.</param>
    public void SetData(VyrnMenu owner, string header, IReadOnlyList<TaskResource> goals)
    {
        menu = owner;
        // The list may still glide when the player has gone elsewhere.
        tavern = owner.Owner!.GetCurrentRoomController<TavernRoomController>()?.TavernRoom ?? tavern;
        PanelHeaderLabel.SetLocalizedText(header);
        groups.Show(header, goals);
    }

    /// <summary>In their own order, but for those that wait to be collected.</summary>
    public void SetAchievements(VyrnMenu owner)
    {
        var goals = owner.NetMember!.GetAchievementResources();
        TaskResource.SortTaskResourcesByAchievementId(goals);
        SetData(owner, "[ACHIEVEMENTS_HEADER]", [.. goals.OrderByDescending(goal => goal.IsReadyToCollect)]);
    }

    public void Collect(TaskResource goal, Rect? place = null) =>
        menu.AskAndShow((ClientRoom_Tavern room) => room.Do_AcceptGoalsReward(goal.ResourceId), changes =>
        {
            StructureController.UpdateDisplayedCurrenciesWithRewards(changes, place);
            Collected?.Invoke();
        });

    GoalRow.State? Describe(TaskResource goal)
    {
        if (goal.GetTaskData() is not { } task) return null;
        var rewards = tavern!.GetRewards(task);
        return new GoalRow.State(
            task, goal is { InProgress: true, IsReadyToCollect: true }, goal == GoalTasksScroller.Items[0],
            task.IsPlatformAchievement ? $"{TextUtility.Bold(task.Name())}  {task.Description()}" : task.Description(),
            task.IsPlatformAchievement ? AssetAddressUtility.AchievementIcon(goal.Completed ? task.IconFileBase : "achievement_locked")
                : $"SA_MenuIcons[{task.IconFileBase}]", DescribeRewards(rewards));
    }

    static string DescribeRewards(IReadOnlyList<ResourceChange> rewards) => string.Join("  ",
    [
        RewardUtility.GetDisplayResourceRewards(rewards.OfType<ChangeIntAdd>(), iconFirst: true),
        .. rewards.OfType<ChangeNavigate>().SelectMany(path => path.Then ?? []).OfType<ChangeIntAdd>()
            .Select(bonus => DescribeBonus(bonus.ResourceType, bonus.Value)),
    ]);

    /// <summary>What a kind of goals adds to every hero, for so many points.</summary>
    public static string DescribeBonus(string stat, int points) => $"[+GOALS_BONUS_{stat.ToUpperInvariant()}_VALUE]".Localize(
        LocalizationManager.Localize(points * BonusStatsResource.BONUS_STATS_MULTIPLIER, '0', 1));
}
