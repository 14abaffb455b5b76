using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class GameNotificationMenu
{
    [Template(AssetAddressConstants.Menu_GameNotifications)]
    static SceneObject Build()
    {
        var corner = new SceneObject("Notices", new RectTransform()).Placed(Vector2.One, new Vector2(-24, -130));
        var menu = new GameNotificationMenu
        {
            OffsetTransform = (RectTransform)corner.Transform, RootCanvas = new Canvas(), MenuReplaceType = ReplaceType.PopOver,
            StartXOffset = 700,
        };
        var root = new SceneObject("Notifications", new RectTransform()) { menu, menu.RootCanvas, corner };
        ((RectTransform)root.Transform).Stretch();
        return root;
    }
}
