using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class OverlayMenu
{
    const int OrderAboveAll = 7000;

    /// <summary>A root object of the main scene, which it covers from the first frame on.</summary>
    public static OverlayMenu Create()
    {
        var (group, fader) = (new CanvasGroup(), new Image { Color = Palette.Night });
        var icon = Kit.Icon("SA_MenuIcons[dice]", 96);
        var dots = Kit.Text("", FontSizes.Title, Palette.Brass, bold: true, Anchor.MiddleCenter);
        icon.Object.Placed(new Vector2(0.5f), new Vector2(0, 30));
        ((RectTransform)dots.Object.Placed(new Vector2(0.5f), new Vector2(0, -60)).Transform).SizeDelta = new Vector2(200, 60);
        var menu = new OverlayMenu
        {
            RootCanvas = new Canvas { Order = OrderAboveAll }, RootCanvasGroup = new CanvasGroupController { CanvasGroup = group },
            FaderImage = fader, LoadingIconParent = icon.Transform, LoadingText = dots,
        };
        _ = new SceneObject("OverlayMenu", new RectTransform())
        {
            menu, menu.RootCanvas, group, menu.RootCanvasGroup, Kit.Stretched(fader), icon, dots,
        };
        return menu;
    }
}
