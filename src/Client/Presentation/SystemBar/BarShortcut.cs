using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A button of the system bar or its menu, with its badge. It shines while there is something to see.</summary>
public sealed class BarShortcut : VyrnBehaviour
{
    const string Focused = "Focused", Typical = "Typical";
    const float Quiet = 0.9f, NamedHeight = 128, NamedIconSize = 56;

    public required VyrnButton Button { get; init; }
    public required Image Icon { get; init; }
    public required MenuNotificationIcon Notification { get; init; }
    public required SelectableVisualController VisualController { get; init; }

    public static BarShortcut Create(string icon, Action onClick)
    {
        var button = (VyrnButton)Kit.IconButton(icon, onClick, SystemBarLook.ButtonSize);
        return On(button, button.Object.GetComponentsInChildren<Image>(includeInactive: true).Last());
    }

    /// <summary>Where there is room, a name below the picture.</summary>
    public static BarShortcut CreateNamed(string icon, string name, Action onClick)
    {
        var button = (VyrnButton)Kit.NewButton();
        var picture = Kit.Icon(icon, NamedIconSize);
        button.Clicked = onClick;
        var label = Kit.Text(name, FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        Kit.Pressable("Shortcut", button, "button",
            picture.Object.Placed(new Vector2(0.5f, 0.64f)), label.Object.Within(new(0.06f, 0.08f), new(0.94f, 0.38f)));
        button.Object.Sized(height: NamedHeight, flexible: 1);
        return On(button, picture);
    }

    public void SetFocused(bool isFocused) => VisualController.SetVisualTheme(isFocused ? Focused : Typical, instant: true);

    public void SetNotice(BarNotice notice)
    {
        SetFocused(notice.IsLit);
        if (notice.Icon != "") Notification.SetData(notice.Icon);
        else Notification.SetData(active: notice.Count > 0);
    }

    static BarShortcut On(VyrnButton button, Image icon)
    {
        var colors = new ColorTransitioner
        {
            Targets = [icon],
            Colors = [new(VisualStateFlagType.Normal, Color.White.WithAlpha(Quiet)), new(VisualStateFlagType.Normal, Color.White, Focused)],
        };
        var shortcut = new BarShortcut
        {
            Button = button, Icon = icon, Notification = MenuNotificationIcon.OnCorner(button),
            VisualController = new() { Source = button, Targets = [colors] },
        };
        foreach (var part in new Component[] { shortcut, colors, shortcut.VisualController }) button.Object.Add(part);
        return shortcut;
    }
}
