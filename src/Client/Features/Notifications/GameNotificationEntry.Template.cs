using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class GameNotificationEntry
{
    [Template("GameNotifications/PF_Base_Notification")]
    static SceneObject Build()
    {
        Label title = Kit.Text("", bold: true), text = Kit.Note("");
        var icon = Kit.Icon("SA_MenuIcons[lamp]", 72);
        var entry = new GameNotificationEntry
        {
            ImageGroup = new CanvasGroup(), TitleText = title, Text = text, Icon = new TWImage { Image = icon },
        };
        var root = Kit.Panel(Kit.Row(20, icon, Kit.Column(4, title, text).Growing())).Placed(Vector2.One);
        root.Add(entry);
        root.Add(entry.ImageGroup);
        root.Add(entry.Icon);
        ((RectTransform)root.Transform).SizeDelta = new Vector2(620, 140);
        return root;
    }
}
