using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class DownloadProgressDisplay
{
    const float BarWidth = 330, BarHeight = 26, IconSize = 56;

    [Template(AssetAddressConstants.Menu_DownloadProgress)]
    static SceneObject Build()
    {
        var text = Kit.Note("", Palette.Cream);
        var icon = Kit.Icon("SA_LoadingScreens[hourglass_0]", IconSize);
        var bar = ProgressBar.Create("bar_mana", BarWidth, BarHeight);
        var controller = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var menu = new DownloadProgressDisplay
        {
            DownloadProgressBar = bar, TextLabel = text, CanvasController = controller, RootCanvas = new Canvas(),
            MenuReplaceType = ReplaceType.PopOver,
            SpriteAnimation = new SpriteAnimationUpdate
            {
                SpriteImage = icon, AtlasName = "SA_LoadingScreens", SpriteBase = "hourglass", IconFrameCount = 6, IconFrameRate = 4,
            },
        };
        var plate = new SceneObject("Plate", new RectTransform())
        {
            Kit.Ornament("panel"),
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(24, 18), Spacing = 18, ChildAlignment = Anchor.MiddleLeft },
            new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred },
            controller, controller.CanvasGroup, menu.SpriteAnimation, icon.Object, Kit.Column(6, text, bar),
        }.Placed(Vector2.UnitY, new Vector2(24, -24));
        var root = new SceneObject("DownloadProgress", new RectTransform()) { menu, menu.RootCanvas, plate };
        ((RectTransform)root.Transform).Stretch();
        return root;
    }
}
