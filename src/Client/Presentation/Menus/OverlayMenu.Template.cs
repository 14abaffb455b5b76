using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class OverlayMenu
{
    const int OrderAboveAll = 7000;

    static readonly Vector2 signPlace = new(0, 190);

    /// <summary>A root object of the main scene, which it covers from the first frame on. It looks like the title, which comes out of
    /// it without a seam.</summary>
    public static OverlayMenu Create()
    {
        var group = new CanvasGroup();
        var fader = new NightBackdrop();
        var icon = Kit.Icon("SA_MenuIcons[dice]", 96);
        var dots = Kit.Text("", FontSizes.Title, Palette.Brass, bold: true, Anchor.MiddleCenter);
        var sign = new SceneObject("Sign", new RectTransform()) { icon, dots };
        icon.Object.Placed(new Vector2(0.5f), new Vector2(0, 45));
        ((RectTransform)dots.Object.Placed(new Vector2(0.5f), new Vector2(0, -45)).Transform).SizeDelta = new Vector2(200, 60);
        sign.SetActive(false);
        var menu = new OverlayMenu
        {
            RootCanvas = new Canvas { Order = OrderAboveAll }, RootCanvasGroup = new CanvasGroupController { CanvasGroup = group },
            FaderImage = fader, Sign = sign, LoadingIconParent = icon.Transform, LoadingText = dots,
        };
        _ = new SceneObject("OverlayMenu", new RectTransform())
        {
            menu, menu.RootCanvas, group, menu.RootCanvasGroup, Kit.Stretched(fader), Kit.Vignette(), Kit.GameLogo(),
            sign.Placed(new Vector2(0.5f, 0), signPlace),
        };
        return menu;
    }
}
