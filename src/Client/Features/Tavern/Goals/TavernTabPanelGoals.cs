namespace Ostrevan.Client;

/// <summary>The goals of every kind. What is reached makes all heroes a little better, for good.</summary>
public sealed class TavernTabPanelGoals() : TavernTabPanel(TavernMenu.TavernTabType.Goals)
{
    const float Gap = 14, TogglesWidth = 320, ButtonHeight = 72;

    /// <summary>One for each kind of goals, and one for the achievements.</summary>
    public required TavernGoalsToggle[] GoalsToggles { get; init; }
    public required PanelGoalAchievementsData GoalAchievementsPanel { get; init; }

    /// <summary>By kind, what its goals add to.</summary>
    static Dictionary<string, string> BonusStats => new()
    {
        [GameVariables.Inst.GoalsContextProgress] = nameof(CharacterStats.CoinBonus),
        [GameVariables.Inst.GoalsContextHeroes] = nameof(CharacterStats.Masteries),
        [GameVariables.Inst.GoalsContextBattle] = nameof(CharacterStats.Power),
        [GameVariables.Inst.GoalsContextCollection] = nameof(CharacterStats.Vitality),
        [GameVariables.Inst.GoalContextSeasons] = nameof(CharacterStats.Speed),
    };

    internal static TavernTabPanelGoals Create()
    {
        TavernTabPanelGoals page = null!;
        var group = new ToggleGroup();
        page = new TavernTabPanelGoals
        {
            GoalsToggles = [.. GameVariables.Inst.GoalsContexts.Append(Member.TASK_CONTEXT_ACHIEVEMENTS).Select(
                context => TavernGoalsToggle.Create(context, group, () => page.SetActiveGoalContext(context)))],
            GoalAchievementsPanel = PanelGoalAchievementsData.Create(),
        };
        page.GoalAchievementsPanel.Collected = () => page.RefreshData();
        var toggles = page.GoalsToggles;
        var panel = page.GoalAchievementsPanel.Object;
        var overview = Kit.Button("[GOALS_OVERVIEW]", () => page.ShowOverview()).Object;
        var root = new SceneObject("Goals", new RectTransform()) { page, group, toggles.Select(toggle => toggle.Object), overview, panel };
        root.Add(new TableLayout(isNarrow =>
        {
            TavernMenu.PlacePage(root, isNarrow);
            var size = page.Rectangle!.SizeDelta;
            var width = isNarrow ? (size.X + Gap) / toggles.Length - Gap : TogglesWidth;
            foreach (var (index, toggle) in toggles.Index())
                toggle.Object.At(
                    isNarrow ? index * (width + Gap) : 0, isNarrow ? 0 : index * (TavernGoalsToggle.Height + Gap), width,
                    TavernGoalsToggle.Height);
            var (left, top) = isNarrow ? (0f, TavernGoalsToggle.Height + Gap) : (TogglesWidth + Gap, 0);
            panel.At(left, top, size.X - left, size.Y - top - (isNarrow ? ButtonHeight + Gap : 0));
            overview.At(0, size.Y - ButtonHeight, isNarrow ? size.X : TogglesWidth, ButtonHeight);
        }));
        return page;
    }

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }

    /// <summary>Offers and the merchant's vault lie over the page, and what one does there may be a goal.</summary>
    public override void OnAccountChanged() => RefreshData();

    public override void RefreshData()
    {
        foreach (var toggle in GoalsToggles)
            if (toggle.GoalContext == Member.TASK_CONTEXT_ACHIEVEMENTS)
            {
                NetMember!.GetAchievementStats(out var reached, out var all);
                toggle.SetData(reached, all, NetMember.GetNumAchievementsReadyToCollect());
            }
            else
            {
                var stat = BonusStats[toggle.GoalContext];
                var rank = NetMember!.GoalsBonusStats?.GetInt(stat) ?? 0;
                toggle.SetData(
                    rank, PanelGoalAchievementsData.DescribeBonus(stat, rank),
                    NetMember.GetNumGoalsReadyToCollect(KeyOf(toggle.GoalContext)));
            }
        var chosen = Array.Find(GoalsToggles, toggle => toggle.Toggle.IsOn) ?? GoalsToggles[0];
        if (chosen.Toggle.IsOn) SetActiveGoalContext(chosen.GoalContext);
        else chosen.Toggle.IsOn = true;
    }

    public void SetActiveGoalContext(string context)
    {
        if (context == Member.TASK_CONTEXT_ACHIEVEMENTS) GoalAchievementsPanel.SetAchievements(Menu!);
        else GoalAchievementsPanel.SetData(
            Menu!, LocalizationCodesUtility.GetGoalCategoryHeading(context), FindGoals(KeyOf(context)));
    }

    /// <summary>Of all goals, one line for each track.</summary>
    public void ShowOverview() => Menu!.Send(MenuMessages.ShowGoals, new GoalsMenu.InitData(
        GameVariables.Inst.GoalsContexts.ToDictionary(context => context, context => GoalTrack.Find(FindGoals(KeyOf(context))))));

    static string KeyOf(string context) => $"Goals_{context}";

    /// <summary>What can be collected stands first, what has been collected last.</summary>
    List<TaskResource> FindGoals(string key)
    {
        var goals = TaskDataUtility.CompleteTracks(
            [.. NetMember!.ActiveGoals.GetValueOrDefault(key) ?? [], .. NetMember.GetCompletedGoalResourcesForCategory(key, null)], key,
            NetMember);
        TaskResource.SortTaskResourcesByTaskData(goals);
        return goals;
    }
}
