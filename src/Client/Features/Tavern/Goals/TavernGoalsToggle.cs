namespace Ostrevan.Client;

/// <summary>Leads to one kind of goals, and tells what they have brought.</summary>
public sealed class TavernGoalsToggle : VyrnBehaviour
{
    public required string GoalContext { get; init; }
    public required VyrnToggle Toggle { get; init; }
    public required Label BonusValueLabel { get; init; }
    public required MenuNotificationIcon NotificationIcon { get; init; }

    public static TavernGoalsToggle Create(string context, ToggleGroup group, Action onChosen)
    {
        var bonus = Kit.Note("");
        var tab = Kit.StateTab(group, Kit.Text(LocalizationCodesUtility.GetGoalCategoryName(context), bold: true), bonus, onChosen);
        var toggle = new TavernGoalsToggle
        {
            GoalContext = context, Toggle = tab, BonusValueLabel = bonus, NotificationIcon = MenuNotificationIcon.OnCorner(tab.Object),
        };
        tab.Object.Add(toggle);
        return toggle;
    }

    /// <param name="notifications">The goals that wait to be collected.</param>
    public void SetData(string bonus, int notifications)
    {
        BonusValueLabel.Text = bonus;
        NotificationIcon.SetData(notifications);
    }
}
