namespace Ostrevan.Client;

public sealed partial class AssetDownloadDialog
{
    [Template(Address)]
    static SceneObject Build()
    {
        var group = new ToggleGroup();
        var menu = new AssetDownloadDialog
        {
            DownloadMessage = Kit.Text("", alignment: Anchor.MiddleCenter),
            PartialDownloadTitle = Kit.Text("", bold: true), PartialDownloadDescription = Kit.Note(""),
            FullDownloadTitle = Kit.Text("", bold: true), FullDownloadDescription = Kit.Note(""),
        };
        menu.PartialDownloadToggle = (VyrnToggle)Kit.Choice(
            group, menu.OnButtonSelectPartial, 104, menu.PartialDownloadTitle, menu.PartialDownloadDescription);
        menu.FullDownloadToggle = (VyrnToggle)Kit.Choice(
            group, menu.OnButtonSelectFull, 104, menu.FullDownloadTitle, menu.FullDownloadDescription);
        return menu.Build(
            group, Kit.Heading("[ASSET_DOWNLOAD_TITLE]"), menu.DownloadMessage, menu.PartialDownloadToggle, menu.FullDownloadToggle);
    }

    [Sample]
    static MenuData Sample() => new InitData("120", "480", resultsDelegate: null, forceEnableInput: false);
}
