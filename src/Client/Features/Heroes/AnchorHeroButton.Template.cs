namespace Ostrevan.Client;

public sealed partial class AnchorHeroButton
{
    const float Edge = 0.07f, Overhang = 16;

    /// <param name="onClick">Where it leads in place of the hub.</param>
    public static AnchorHeroButton Create(float size, Action? onClick = null)
    {
        var (portrait, button) = (new Image { KeepsAspect = true, RaycastTarget = false }, (VyrnButton)Kit.NewButton());
        var place = new SceneObject("Portrait", new RectTransform()) { portrait }.Within(new(Edge), new(1 - Edge));
        var tile = Kit.Pressable("Hero", button, "slot", place).Sized(size, size);
        var hero = new AnchorHeroButton
        {
            HeroImage = new TWImage { Image = portrait }, Button = button,
            NotificationIcon = MenuNotificationIcon.OnCorner(tile, overhang: Overhang),
        };
        button.Clicked = onClick ?? hero.ButtonReturnToAnchor;
        tile.Add(hero.HeroImage);
        tile.Add(hero);
        return hero;
    }
}
