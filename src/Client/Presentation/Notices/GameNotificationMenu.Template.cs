using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class GameNotificationMenu
{
    [Template(AssetAddressConstants.Menu_GameNotifications)]
    static SceneObject Build()
    {
        var corner = new SceneObject("Notices", new RectTransform());
        var menu = new GameNotificationMenu
        {
            OffsetTransform = (RectTransform)corner.Transform, RootCanvas = new Canvas(), MenuReplaceType = ReplaceType.PopOver,
            StartXOffset = 700,
        };
        var root = new SceneObject("Notifications", new RectTransform()) { menu, menu.RootCanvas, corner };
        ((RectTransform)root.Transform).Stretch();
        return root;
    }

    /// <summary>On the right, unless that would cover something to press and the left would not.</summary>
    void ChooseSide(GameNotificationEntry shown)
    {
        var isLeft = MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenus.Any(menu => menu.SendsNoticesLeft) == true;
        StandIn(isLeft ? Vector2.UnitY : Vector2.One, shown);
        if (isLeft || !CoversControl(shown)) return;
        StandIn(Vector2.UnitY, shown);
        if (CoversControl(shown)) StandIn(Vector2.One, shown);
    }

    void StandIn(Vector2 corner, GameNotificationEntry shown)
    {
        outwards = 2 * corner.X - 1;
        var bar = SystemBarLook.GetBottom(Engine.Screen.Orientation == Orientation.Portrait);
        OffsetTransform.Object.Placed(corner, new Vector2(-24 * outwards, -bar - 20));
        shown.Object.Placed(corner, new Vector2(0, YOffset));
    }

    static bool CoversControl(GameNotificationEntry shown)
    {
        var area = shown.Rectangle!.GetWorldArea();
        return Selectable.All.Any(control => control.Interactable && control != shown.NotificationButton
            && control.Rectangle!.GetWorldArea().Overlaps(area));
    }
}
