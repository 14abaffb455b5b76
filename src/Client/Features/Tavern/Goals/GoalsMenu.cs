namespace Ostrevan.Client;

/// <summary>The player's achievements on a screen of their own.</summary>
public sealed class GoalsMenu : VyrnMenu
{
    public const string Address = AssetAddressConstants.Menu_Goals;

    public required PanelGoalAchievementsData GoalAchievementsPanel { get; init; }

    [Template(Address)]
    static SceneObject Build()
    {
        var panel = PanelGoalAchievementsData.Create();
        return Kit.PanelScreen(
            new GoalsMenu { GoalAchievementsPanel = panel, MenuRoomRequest = (int)RoomType.Tavern }, panel.Object);
    }

    public override void LoadData(MenuData? menuData)
    {
        GoalAchievementsPanel.Collected = ShowAchievements;
        ShowAchievements();
        base.LoadData(menuData);
    }

    void ShowAchievements() => GoalAchievementsPanel.SetAchievements(this);
}
