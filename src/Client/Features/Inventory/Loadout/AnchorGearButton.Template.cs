namespace Ostrevan.Client;

public sealed partial class AnchorGearButton
{
    public static AnchorGearButton Create(Action onClick)
    {
        var about = Kit.Note("[HUB_GEAR_ABOUT]");
        var score = Kit.Text("", FontSizes.Note, Palette.Brass, bold: true);
        about.Wraps = false;
        score.Wraps = false;
        var tile = HubTile.Create("SA_Hub[gear]", "[HUB_GEAR]", Kit.Row(8, about, score), onClick);
        tile.About.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        return tile.Object.AddComponent(new AnchorGearButton
        {
            GearScoreText = score, Button = tile.Button, NotificationIcon = MenuNotificationIcon.OnCorner(tile),
        });
    }
}
