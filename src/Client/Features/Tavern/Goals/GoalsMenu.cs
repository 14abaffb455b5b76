namespace Ostrevan.Client;

/// <summary>The player's achievements on a screen of their own, or how far all goals have come.</summary>
public sealed class GoalsMenu : VyrnMenu, IReusableMenu
{
    public const string Address = AssetAddressConstants.Menu_Goals;

    public required PanelGoalsData GoalsPanel { get; init; }
    public required PanelGoalAchievementsData GoalAchievementsPanel { get; init; }
    public required Label CountLabel { get; init; }

    [Template(Address)]
    static SceneObject Build()
    {
        var (header, count) = (Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true), Kit.Text("", color: Palette.Ink));
        var (goals, achievements) = (new PanelGoalsData(), PanelGoalAchievementsData.CreateList(header));
        return SpeakerPanel.Build(
            new GoalsMenu
            {
                GoalsPanel = goals, GoalAchievementsPanel = achievements, CountLabel = count, MenuRoomRequest = (int)RoomType.Tavern,
            },
            chapter: 2, "Bard", [header, count], goals.Object, achievements.Object);
    }

    public override void LoadData(MenuData? menuData)
    {
        GoalAchievementsPanel.Collected = ShowAchievements;
        if (menuData is InitData goals) ShowGoals(goals.GoalData);
        else ShowAchievements();
        base.LoadData(menuData);
    }

    public bool TryReuse(MenuData data)
    {
        if (data is not InitData goals) return false;
        ShowGoals(goals.GoalData);
        return true;
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked || !GoalsPanel.Object.ActiveSelf || message is not (ControllerEvent_BumperLeft or ControllerEvent_BumperRight))
            return base.OnControllerEvent(message, data);
        GoalsPanel.IncrementTab(message == ControllerEvent_BumperLeft ? -1 : 1);
        return true;
    }

    void ShowGoals(IReadOnlyDictionary<string, GoalTrack[]> goals)
    {
        ShowPanel(isOfGoals: true);
        GoalAchievementsPanel.PanelHeaderLabel.SetLocalizedText("[GOALS_OVERVIEW]");
        GoalsPanel.SetData(goals);
        var tracks = goals.Values.SelectMany(group => group).ToArray();
        CountLabel.SetLocalizedText("[GOALS_STEPS]", tracks.Sum(track => track.Reached), tracks.Sum(track => track.Steps.Count));
    }

    void ShowAchievements()
    {
        ShowPanel(isOfGoals: false);
        GoalAchievementsPanel.SetAchievements(this);
        var goals = GoalAchievementsPanel.GoalTasksScroller.Items;
        CountLabel.SetLocalizedText("[ACHIEVEMENTS_TOLD]", goals.Count(goal => goal.Completed), goals.Count);
    }

    void ShowPanel(bool isOfGoals)
    {
        GoalsPanel.Object.SetActive(isOfGoals);
        GoalAchievementsPanel.Object.SetActive(!isOfGoals);
    }

    /// <summary>For goals; without it the menu shows the achievements.</summary>
    /// <param name="goalData">By the kind of the goals.</param>
    public sealed class InitData(IReadOnlyDictionary<string, GoalTrack[]> goalData) : MenuData
    {
        public IReadOnlyDictionary<string, GoalTrack[]> GoalData { get; } = goalData;
    }
}
