namespace Ostrevan.Client;

/// <summary>The player's achievements on a screen of their own, or how far all goals have come.</summary>
public sealed class GoalsMenu : VyrnMenu, IReusableMenu
{
    public const string Address = AssetAddressConstants.Menu_Goals;

    const float Way = 0.2f;

    public required PanelGoalsData GoalsPanel { get; init; }
    public required PanelGoalAchievementsData GoalAchievementsPanel { get; init; }
    public required TransitionPanel GoalsPage { get; init; }
    public required TransitionPanel AchievementsPage { get; init; }
    public required Label CountLabel { get; init; }

    [Template(Address)]
    static SceneObject Build()
    {
        var header = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true);
        var count = Kit.Text("", color: Palette.Ink);
        var goals = new PanelGoalsData();
        var achievements = PanelGoalAchievementsData.CreateList(header);
        var menu = new GoalsMenu
        {
            GoalsPanel = goals, GoalAchievementsPanel = achievements, CountLabel = count, MenuRoomRequest = (int)RoomType.Tavern,
            GoalsPage = TransitionPanel.CreateSliding(goals.Object, -Way),
            AchievementsPage = TransitionPanel.CreateSliding(achievements.Object, Way),
        };
        var pages = new SceneObject("Pages", new RectTransform()) { menu.GoalsPage.Object, menu.AchievementsPage.Object };
        return SpeakerPanel.Build(menu, chapter: 2, "Bard", [header, count], pages.Growing());
    }

    public override void LoadData(MenuData? menuData)
    {
        GoalAchievementsPanel.Collected = ShowAchievements;
        Show((menuData as InitData)?.GoalData, instant: true);
        base.LoadData(menuData);
    }

    public bool TryReuse(MenuData data)
    {
        if (data is not InitData wanted) return false;
        Show(wanted.GoalData, instant: false);
        return true;
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked || !GoalsPage.IsShowing || message is not (ControllerEvent_BumperLeft or ControllerEvent_BumperRight))
            return base.OnControllerEvent(message, data);
        GoalsPanel.IncrementTab(message == ControllerEvent_BumperLeft ? -1 : 1);
        return true;
    }

    void Show(IReadOnlyDictionary<string, GoalTrack[]>? goals, bool instant)
    {
        GoalsPage.SetActive(goals != null, instant);
        AchievementsPage.SetActive(goals == null, instant);
        if (goals != null) ShowGoals(goals);
        else ShowAchievements();
    }

    void ShowGoals(IReadOnlyDictionary<string, GoalTrack[]> goals)
    {
        GoalAchievementsPanel.PanelHeaderLabel.SetLocalizedText("[GOALS_OVERVIEW]");
        GoalsPanel.SetData(goals);
        var tracks = goals.Values.SelectMany(group => group).ToArray();
        CountLabel.SetLocalizedText("[GOALS_STEPS]", tracks.Sum(track => track.Reached), tracks.Sum(track => track.Steps.Count));
    }

    void ShowAchievements()
    {
        GoalAchievementsPanel.SetAchievements(this);
        var goals = GoalAchievementsPanel.GoalTasksScroller.Items;
        CountLabel.SetLocalizedText("[ACHIEVEMENTS_TOLD]", goals.Count(goal => goal.Completed), goals.Count);
    }

    /// <param name="goalData">By the kind of the goals; none for the achievements.</param>
    public sealed class InitData(IReadOnlyDictionary<string, GoalTrack[]>? goalData = null) : MenuData
    {
        public IReadOnlyDictionary<string, GoalTrack[]>? GoalData { get; } = goalData;
    }
}
