namespace Ostrevan.Client;

public sealed partial class AnchorGearButton
{
    public static AnchorGearButton Create(Action onClick)
    {
        var (about, score) = (Kit.Note("[HUB_GEAR_ABOUT]"), Kit.Text("", FontSizes.Note, Palette.Brass, bold: true));
        (about.Wraps, score.Wraps) = (false, false);
        var tile = HubTile.Create("SA_Hub[gear]", "[HUB_GEAR]", Kit.Row(8, about, score), onClick);
        tile.About.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        return tile.Object.AddComponent(new AnchorGearButton
        {
            GearScoreText = score, Button = tile.Button, NotificationIcon = MenuNotificationIcon.OnCorner(tile),
        });
    }
}
