using System.Numerics;

namespace Ostrevan.Client;

public partial class LoadingMenu
{
    /// <summary>Most requests are answered before the player would see that they take time.</summary>
    const float VeilDelay = 0.35f;
    const float LeaveDuration = 0.2f, TipWidth = 960, TipPlace = 224, GemSize = 46, GemGap = 12;
    const int GemCount = 7;

    [Template("PF_SplashLoadingMenu"), Template("PF_LoadingScreenMenu")]
    static SceneObject BuildScreen()
    {
        var menu = new LoadingMenu { UseLoadingIconOverlay = false };
        return BuildRoot(menu, BuildTable(), BuildGems(), BuildTips(menu), BuildCorners(menu));
    }

    [Template("PF_BaseLoadingMenu"), Template("PF_SyncLoadingMenu")]
    static SceneObject BuildVeil()
    {
        var wheel = GemWheel.Build(190, turns: false);
        var menu = new LoadingMenu
        {
            FadeInDelay = VeilDelay, UseLoadingIconOverlay = false, LoadingIconParent = (RectTransform)wheel.Transform, LoadingIconRotationRate = -90,
        };
        var plate = Kit.Box("Plate", 230, 230);
        plate.Add(new Image { Sprite = Kit.Sprite("SA_CommonComponents[pill]"), RaycastTarget = false });
        return BuildRoot(menu, Kit.Stretched(new Image { Color = Palette.Shade }), plate, wheel);
    }

    /// <summary>What every loading menu stands on. It fades out from where it is, so a short wait leaves no trace.</summary>
    protected static SceneObject BuildRoot(LoadingMenu menu, params SceneObject[] children)
    {
        var group = new CanvasGroup();
        var controller = new CanvasGroupController { CanvasGroup = group };
        var leaving = new FadeMenuTransition { MenuCanvasController = controller, StartAlpha = -1, EndAlpha = 0, Duration = LeaveDuration };
        (menu.RootCanvas, menu.RootCanvasGroup, menu.MenuCanvasGroup, menu.PopTransition) = (new Canvas(), controller, group, leaving);
        (menu.MenuReplaceType, menu.BlockControllerBackButton) = (ReplaceType.PopOver, true);
        var root = new SceneObject("LoadingMenu", new RectTransform()) { menu, menu.RootCanvas, group, controller, leaving, children };
        ((RectTransform)root.Transform).Stretch();
        return root;
    }

    protected static SceneObject BuildTable()
    {
        var table = new TableAtNight();
        return new SceneObject("Table", new RectTransform().Stretch())
        {
            new RawImage(), new CameraPicture { Camera = table.Camera }, table,
            Kit.Stretched(new Image { Sprite = Kit.Sprite("SA_CommonComponents[vignette]"), RaycastTarget = false }),
        };
    }

    protected static SceneObject BuildTips(LoadingMenu menu)
    {
        Label header = Kit.Text("", FontSizes.Body, Palette.Ink, bold: true, Anchor.MiddleCenter),
            body = Kit.Text("", FontSizes.Body, Palette.Ink, alignment: Anchor.MiddleCenter);
        var group = new CanvasGroup();
        (menu.LoadingTipHeaderLabel, menu.LoadingTipBodyLabel) = (header, body);
        menu.LoadingTipsGroup = new CanvasGroupController { CanvasGroup = group };
        var card = Kit.Parchment(header, body).Placed(new Vector2(0.5f, 0), new Vector2(0, TipPlace));
        card.Add(new ContentFitter { Height = FitMode.Preferred });
        card.Add(group);
        card.Add(menu.LoadingTipsGroup);
        ((RectTransform)card.Transform).SizeDelta = new Vector2(TipWidth, 0);
        return card;
    }

    protected static SceneObject BuildGems()
    {
        var icons = Enumerable.Range(0, GemCount).Select(_ => Kit.Icon("SA_ElementTypes[ice]", GemSize)).ToArray();
        var row = Kit.Row(GemGap, [.. icons]).Placed(new Vector2(0.5f, 0), new Vector2(0, 164));
        ((RectTransform)row.Transform).SizeDelta = new Vector2(GemCount * (GemSize + GemGap), GemSize);
        row.Add(new LoadingGems { GemIcons = icons, GemSprites = GemWheel.LoadGems() });
        return row;
    }

    static SceneObject BuildCorners(LoadingMenu menu)
    {
        (menu.VersionText, menu.UserText) = (Kit.Note(""), Kit.Note(""));
        menu.UserText.Alignment = Anchor.MiddleRight;
        foreach (var (label, side) in new[] { (menu.VersionText, 0f), (menu.UserText, 1f) })
        {
            label.Object.Placed(new Vector2(side, 0), new Vector2(side == 0 ? 24 : -24, 12));
            label.Rectangle!.SizeDelta = new Vector2(440, 32);
        }
        return new SceneObject("Corners", new RectTransform().Stretch()) { menu.VersionText.Object, menu.UserText.Object };
    }
}
