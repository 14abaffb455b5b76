namespace Ostrevan.Client;

public sealed partial class AnchorSeasonButton
{
    public static (AnchorSeasonButton Season, HubTile Tile) Create(Action onClick)
    {
        var about = Kit.Note("");
        about.Wraps = false;
        var tile = HubTile.Create("SA_Hub[season]", " ", about, onClick);
        var picture = new TWImage { Image = tile.Picture };
        var season = new AnchorSeasonButton
        {
            Icon = new TWResourceIcon { MainIcon = picture, UpdateMainAnchors = false }, EventNameGroup = tile.Name,
            EventNameLabel = tile.Name, AboutLabel = about, Notification = MenuNotificationIcon.OnCorner(tile.Object),
        };
        foreach (var part in new Component[] { picture, season.Icon, season }) tile.Object.Add(part);
        return (season, tile);
    }
}
