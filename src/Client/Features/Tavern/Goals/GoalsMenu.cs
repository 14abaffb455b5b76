namespace Ostrevan.Client;

/// <summary>The player's achievements on a screen of their own.</summary>
public sealed class GoalsMenu : VyrnMenu
{
    public const string Address = AssetAddressConstants.Menu_Goals;

    public required PanelGoalAchievementsData GoalAchievementsPanel { get; init; }
    public required Label CountLabel { get; init; }

    [Template(Address)]
    static SceneObject Build()
    {
        var (header, count) = (Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true), Kit.Text("", color: Palette.Ink));
        var panel = PanelGoalAchievementsData.CreateList(header);
        return SpeakerPanel.Build(
            new GoalsMenu { GoalAchievementsPanel = panel, CountLabel = count, MenuRoomRequest = (int)RoomType.Tavern },
            chapter: 2, "Bard", [header, count], panel.Object);
    }

    public override void LoadData(MenuData? menuData)
    {
        GoalAchievementsPanel.Collected = ShowAchievements;
        ShowAchievements();
        base.LoadData(menuData);
    }

    void ShowAchievements()
    {
        GoalAchievementsPanel.SetAchievements(this);
        var goals = GoalAchievementsPanel.GoalTasksScroller.Items;
        CountLabel.SetLocalizedText("[ACHIEVEMENTS_TOLD]", goals.Count(goal => goal.Completed), goals.Count);
    }
}
