namespace Ostrevan.Client;

/// <summary>A button of the system bar with its badge. It shines while there is something to see.</summary>
public sealed class BarShortcut : VyrnBehaviour
{
    const string Focused = "Focused", Typical = "Typical";
    const float Quiet = 0.9f;

    public required VyrnButton Button { get; init; }
    public required MenuNotificationIcon Notification { get; init; }
    public required SelectableVisualController VisualController { get; init; }

    public static BarShortcut Create(string icon, Action onClick)
    {
        var button = (VyrnButton)Kit.IconButton(icon, onClick, SystemBarLook.ButtonSize);
        var colors = new ColorTransitioner
        {
            Targets = [button.Object.GetComponentsInChildren<Image>(includeInactive: true).Last()],
            Colors = [new(VisualStateFlagType.Normal, Color.White.WithAlpha(Quiet)), new(VisualStateFlagType.Normal, Color.White, Focused)],
        };
        var shortcut = new BarShortcut
        {
            Button = button, Notification = MenuNotificationIcon.OnCorner(button),
            VisualController = new() { Source = button, Targets = [colors] },
        };
        foreach (var part in new Component[] { shortcut, colors, shortcut.VisualController }) button.Object.Add(part);
        return shortcut;
    }

    public void SetFocused(bool isFocused) => VisualController.SetVisualTheme(isFocused ? Focused : Typical, instant: true);
}
