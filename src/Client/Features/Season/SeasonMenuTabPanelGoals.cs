namespace Ostrevan.Client;

/// <summary>The goals of a season: first what can be collected, last what was collected.</summary>
public sealed class SeasonMenuTabPanelGoals() : SeasonMenuTabPanel(SeasonMenu.TabType.Goals)
{
    const int MostTrails = 10;
    const float FlightSeconds = 0.4f;

    Dictionary<string, TaskData> GoalsTaskData { get; set; } = [];

    public required Label Subtitle { get; init; }
    public required ProgressBar GoalProgressBar { get; init; }
    public required Label SeasonPassGoalsBonusLabel { get; init; }
    public required ItemList<TaskResource> GoalsList { get; init; }

    internal static SeasonMenuTabPanelGoals Create()
    {
        SeasonMenuTabPanelGoals page = null!;
        var subtitle = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true);
        var bonus = Kit.Note("", Palette.QuietInk);
        var done = ProgressBar.Create("bar_brass", height: 40, isTold: true);
        done.ProgressLocalization = "[SEASON_GOALS_DONE]";
        page = new SeasonMenuTabPanelGoals
        {
            Subtitle = subtitle, GoalProgressBar = done, SeasonPassGoalsBonusLabel = bonus,
            GoalsList = Kit.List(
                "[SEASON_NO_GOALS]",
                () => new GoalRow { Describe = goal => page.Describe(goal), Collect = (goal, place) => page.CollectGoal(goal, place) }),
        };
        var board = new HostedBoard(AssetAddressConstants.SeasonHost, [subtitle, done, bonus], page.GoalsList.Object).Object;
        StateTabs.Page(page, board);
        page.Object.Add(new TableLayout(isNarrow =>
        {
            var top = StateTabs.GetTop(isNarrow);
            var edge = TableLayout.Edge;
            board.At(edge, top, TableLayout.Width - 2 * edge, TableLayout.Height - top - edge);
        }));
        return page;
    }

    public override int News => ActiveGoals.Count(CanCollectGoal);

    List<TaskResource> ActiveGoals => NetMember!.ActiveGoals.GetValueOrDefault(SeasonData.GoalGroupContext) ?? [];

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        base.BeginInit(parent, menuData, initComplete);
        GoalsTaskData = (TaskDataManager.Inst?.TaskTrackData?.GetValueOrDefault(SeasonData.GoalGroupContext) ?? [])
            .Select(entry => entry.Data!).ToDictionary(task => task.Id!);
    }

    public override void RefreshState()
    {
        if (News > 0) StateLabel.SetLocalizedText("[SEASON_GOALS_TO_COLLECT]", News);
        else StateLabel.SetLocalizedText("[SEASON_GOALS_DONE]", CountCompleted(), GoalsTaskData.Count);
    }

    public override void RefreshData()
    {
        Subtitle.SetLocalizedText(LocalizationCodesUtility.SeasonGoalsSubtitle((SeasonData.FileBase ?? "").ToUpperInvariant()));
        GoalProgressBar.Initialise(CountCompleted(), GoalsTaskData.Count);
        var bonus = SeasonProgress.GetTotalSeasonPassGoalBonusPercentage();
        SeasonPassGoalsBonusLabel.Object.SetActive(bonus > 0);
        SeasonPassGoalsBonusLabel.SetLocalizedText(
            LocalizationCodesUtility.SeasonPassBonus((int)SeasonProgress.SeasonPass!.BattlePassType),
            "[+PERCENT_N%]".Localize(bonus));
        GoalsList.Items = [.. BuildTaskList(SeasonData, NetMember!).Order(Comparer<TaskResource>.Create(CompareGoals))];
        base.RefreshData();
    }

    public override void OnAccountChanged() => RefreshData();

    int CountCompleted() => CountCompleted(SeasonData, NetMember!);

    /// <summary>Also those whose reward still waits.</summary>
    internal static int CountCompleted(SeasonData season, Member member) => BuildTaskList(season, member).Count(goal => goal.IsReached);

    static List<TaskResource> BuildTaskList(SeasonData season, Member member) => TaskDataUtility.CompleteTracks(
        member.ActiveGoals.GetValueOrDefault(season.GoalGroupContext) ?? [], season.GoalGroupContext, member);

    int CompareGoals(TaskResource a, TaskResource b)
    {
        var first = GoalsTaskData.GetValueOrDefault(a.TaskId);
        var second = GoalsTaskData.GetValueOrDefault(b.TaskId);
        return (!CanCollectGoal(a), a.Collected, first?.ContextId).CompareTo((!CanCollectGoal(b), b.Collected, second?.ContextId));
    }

    /// <summary>A pass that was bought since pays its share of what was collected before. Nothing is paid after the season.</summary>
    public bool CanCollectGoal(TaskResource goal) =>
        !ParentSeasonMenu.IsArchivedSeason
        && goal.Completed && GoalsTaskData.GetValueOrDefault(goal.TaskId) is { } task && goal.ResourceId > 0
        && SeasonProgress.GetDueGoalShare(task.ContextId, goal.Collected) > 0;

    GoalRow.State? Describe(TaskResource goal) => GoalsTaskData.GetValueOrDefault(goal.TaskId) is not { } task ? null
        : new(task, CanCollectGoal(goal), goal == GoalsList.Items[0], Chances.Describe(task, goal, NetMember!, SeasonData.EndDate),
            $"SA_MenuIcons[{task.IconFileBase}]", RewardUtility.GetDisplayResourceRewards(GetTaskRewards(goal), iconFirst: true));

    public ResourceChange[] GetTaskRewards(TaskResource goal)
    {
        if (GoalsTaskData.GetValueOrDefault(goal.TaskId) is not { } task) return [];
        if (ParentSeasonMenu.SeasonRoomInfo?.TaskRewards?.GetValueOrDefault(task.RewardRecipeId ?? "") is not { } recipe)
            return task.Rewards ?? [];
        var rewards = RewardUtility.GetDisplayResourceChangeRewards(recipe.CloneResourceChanges());
        var share = SeasonProgress.GetDueGoalShare(task.ContextId, goal.Collected);
        if (share == 0) share = 1 + SeasonProgress.GetTotalSeasonPassGoalBonusPercentage() / 100;
        ResourceUtility.MultiplyResourceChanges(share, rewards);
        return rewards;
    }

    public void CollectGoal(TaskResource goal, Rect? place = null)
    {
        var menu = ParentSeasonMenu;
        menu.AskAndShow((ClientRoom_Season room) => room.Do_AcceptGoalRewards(goal.ResourceId), changes =>
        {
            ShowGain(RewardUtility.GetDisplayResourceChangeRewards(changes), place ?? GoalsList.View.Rectangle!.GetWorldArea());
            menu.RefreshData();
        });
    }

    /// <summary>The season's own money flies to the tab that counts it.</summary>
    void ShowGain(ResourceChange[] gained, Rect place)
    {
        StructureController.UpdateDisplayedCurrenciesWithRewards(gained, place);
        var amount = gained.OfType<ChangeIntAddSeasonCurrency>().Sum(gain => gain.Value);
        if (amount < 1 || MenuSystem.Get(MenuSystem.LayerType.Utility)?.CurrentMenu is not SystemBarMenuFull bar) return;
        bar.BeginPlayGainCurrency(
            targetLabel: null, AssetAddressUtility.SeasonCurrencyIcon(SeasonData.FileBase ?? "", small: true), 0, place,
            Math.Min(amount, MostTrails), FlightSeconds,
            elsewhere: ParentSeasonMenu.TabButtons[(int)SeasonMenu.TabType.Rewards]!.Object.Transform);
    }
}
