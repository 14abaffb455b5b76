namespace Ostrevan.Client;

public sealed partial class AnchorHeroButton
{
    const float Edge = 0.13f, Overhang = 16;

    /// <param name="onClick">Where it leads in place of the hub.</param>
    public static AnchorHeroButton Create(float size, Action? onClick = null)
    {
        var house = Kit.Icon("SA_MenuIcons[home]", size);
        var button = (VyrnButton)Kit.NewButton();
        var tile = Kit.Pressable("Home", button, "slot", house.Object.Within(new(Edge), new(1 - Edge))).Sized(size, size);
        var home = new AnchorHeroButton
        {
            Button = button, NotificationIcon = MenuNotificationIcon.OnCorner(tile, overhang: Overhang),
        };
        button.Clicked = onClick ?? home.ButtonReturnToAnchor;
        tile.Add(home);
        return home;
    }
}
