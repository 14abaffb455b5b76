namespace Ostrevan.Client;

public sealed partial class AppUpdateDialog
{
    [Template(Address)]
    static SceneObject Build()
    {
        var group = new ToggleGroup();
        var menu = new AppUpdateDialog { TitleText = Kit.Heading(""), MessageText = Kit.Text("", alignment: Anchor.MiddleCenter) };
        menu.UpdateNowToggle = (VyrnToggle)Kit.Choice(group, menu.OnButtonSelectNow, 72, Kit.Text("[UPDATE_NOW]"));
        menu.UpdateLaterToggle = (VyrnToggle)Kit.Choice(group, menu.OnButtonSelectLater, 72, Kit.Text("[UPDATE_LATER]"));
        return menu.Build(group, menu.TitleText, menu.MessageText, menu.UpdateNowToggle, menu.UpdateLaterToggle);
    }

    [Sample]
    static MenuData Sample() => new InitData(forcedUpdate: false, resultsDelegate: null, forceEnableInput: false);
}
