namespace Ostrevan.Client;

/// <summary>The way to one kind of mail, with a count of what waits there.</summary>
public sealed class MailCategoryToggle : VyrnBehaviour
{
    public required Toggle Toggle { get; init; }
    public required MenuNotificationIcon NotificationIcon { get; init; }

    public static MailCategoryToggle Create(string name, ToggleGroup group, Action onChosen)
    {
        var tab = Kit.Tab(name, group, onChosen);
        var category = new MailCategoryToggle { Toggle = tab, NotificationIcon = MenuNotificationIcon.OnCorner(tab.Object) };
        tab.Object.Add(category);
        return category;
    }

    public void SetCount(int count) => NotificationIcon.SetData(count);
}
