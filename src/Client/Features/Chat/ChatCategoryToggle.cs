namespace Ostrevan.Client;

/// <summary>The way to one of the chats, with a count of what is unread there.</summary>
public sealed class ChatCategoryToggle : VyrnBehaviour
{
    const float Height = 64, IconSize = 32;

    public required VyrnToggle ToggleComponent { get; init; }
    public required MenuNotificationIcon Notification { get; init; }
    public required Label CategoryName { get; init; }

    /// <param name="icon">None for a tab of words alone.</param>
    public static ChatCategoryToggle Create(string? icon, string name, ToggleGroup group, Action onChosen)
    {
        var label = Kit.Text(name, bold: true);
        var mark = Kit.Ornament("tab_on");
        label.Wraps = false;
        var toggle = new VyrnToggle { Group = group, Mark = mark, SwitchedOn = onChosen };
        toggle.Shown += isOn => label.Color = isOn ? Palette.Ink : Palette.Cream;
        var content = new SceneObject("Content", new RectTransform().Stretch(12, 6, 12, 6))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 10, ChildAlignment = Anchor.MiddleCenter },
        };
        if (icon != null) content.Add(Kit.Icon(icon, IconSize).Object);
        content.Add(label.Object);
        var tab = Kit.Pressable("Tab", toggle, "tab", Kit.Stretched(mark).Object, content).Sized(height: Height);
        tab.Add(new LayoutElement { PreferredWidth = 190, FlexibleWidth = 1, LayoutPriority = 2 });
        var category = new ChatCategoryToggle
        {
            ToggleComponent = toggle, Notification = MenuNotificationIcon.OnCorner(tab), CategoryName = label,
        };
        tab.Add(category);
        return category;
    }
}
