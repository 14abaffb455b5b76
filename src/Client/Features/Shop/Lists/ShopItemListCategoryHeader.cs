namespace Ostrevan.Client;

/// <summary>The tab of a category: its name, how things stand there, and a badge for what is new.</summary>
public sealed class ShopItemListCategoryHeader : VyrnBehaviour
{
    readonly Label name = Kit.Text("", bold: true), state = Kit.Note("");
    readonly MenuNotificationIcon notificationIcon;
    readonly Action<int> onChosen;

    public ShopItemListCategoryHeader(ToggleGroup group, Action<int> onChosen)
    {
        this.onChosen = onChosen;
        Toggle = Kit.StateTab(group, name, state, () => this.onChosen(CategoryIndex));
        notificationIcon = MenuNotificationIcon.OnCorner(Toggle);
        Toggle.Object.Add(this);
    }

    public VyrnToggle Toggle { get; }
    /// <summary>Where it stands among the tabs.</summary>
    public int CategoryIndex { get; private set; }
    public ShopMinorCategory Category { get; private set; } = ShopMinorCategory.Count;
    public string About => state.Text;
    public int NotificationCount { get; private set; }

    /// <param name="about">What one finds there, or owns of what is asked there.</param>
    public void SetData(ShopMinorCategory category, int categoryIndex, string about, int notificationCount)
    {
        Category = category;
        CategoryIndex = categoryIndex;
        name.Text = category.LocalizeTitle();
        SetState(about);
        SetNotifications(notificationCount);
    }

    public void SetState(string about) => state.Text = about;

    public void SetNotifications(int count)
    {
        NotificationCount = Math.Max(0, count);
        notificationIcon.SetData(NotificationCount);
    }
}
