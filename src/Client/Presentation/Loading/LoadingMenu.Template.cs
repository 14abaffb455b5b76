using System.Numerics;

namespace Ostrevan.Client;

public partial class LoadingMenu
{
    /// <summary>Most requests are answered before the player would see that they take time.</summary>
    const float VeilDelay = 0.35f;
    /// <summary>Some screens last little more than a second, and their second line is to be read, too.</summary>
    const float SubTextDelay = 0.3f;
    const float VeilLeaveTime = 0.2f, ScreenLeaveTime = 0.25f, WheelSize = 190, PlateSize = 230;

    [Template(AssetAddressConstants.Menu_SplashLoading)]
    static SceneObject BuildSplash() => BuildScreen(new LoadingMenu { UseLoadingIconOverlay = false });

    [Template(AssetAddressConstants.Menu_LoadingScreen), Template(AssetAddressConstants.Menu_LoadingScreen_QuestPart)]
    static SceneObject BuildScreenWithTexts()
    {
        var menu = new LoadingMenu
        {
            UseLoadingIconOverlay = false, MainTextLabel = BuildTitle(FontSizes.Title), SubTextLabel = BuildTitle(FontSizes.Body),
            SubGroupCanvas = new CanvasGroup(), SubGroupFadeDelay = SubTextDelay,
        };
        var controller = new CanvasGroupController { CanvasGroup = menu.SubGroupCanvas };
        menu.SubGroupFade = new FadeMenuTransition { MenuCanvasController = controller };
        var sub = new SceneObject("Sub", new RectTransform())
        {
            new VerticalGroup(), menu.SubGroupCanvas, controller, menu.SubGroupFade, menu.SubTextLabel,
        };
        return BuildScreen(menu, BuildSign(menu, menu.MainTextLabel, sub));
    }

    [Template(AssetAddressConstants.Menu_BaseLoading), Template(AssetAddressConstants.Menu_SyncLoading)]
    static SceneObject BuildVeil()
    {
        var wheel = GemWheel.Build(WheelSize, turns: false);
        var menu = new LoadingMenu
        {
            FadeInDelay = VeilDelay, UseLoadingIconOverlay = false, LoadingIconParent = (RectTransform)wheel.Transform,
            LoadingIconRotationRate = -90,
        };
        var plate = Kit.Box("Plate", PlateSize, PlateSize);
        plate.Add(new Image { Sprite = Kit.Sprite("SA_CommonComponents[pill]"), RaycastTarget = false });
        return BuildRoot(menu, VeilLeaveTime, Kit.Stretched(new Image { Color = Palette.Shade }), plate, wheel);
    }

    [Sample]
    static MenuData Sample() => new InitData(AssetAddressUtility.DungeonBackground(1), mainText: "The Orchard");

    /// <summary>A picture that fills the window, with gems that play and room for tips and a bar.</summary>
    protected static SceneObject BuildScreen(LoadingMenu menu, params SceneObject[] more)
    {
        menu.table = BuildTable();
        menu.backdrop = new SceneObject("Backdrop", new RectTransform().Stretch())
        {
            new Image { Color = Palette.Night, RaycastTarget = false }, menu.table,
        };
        var screen = BuildRoot(
            menu, ScreenLeaveTime,
            [menu.backdrop, BuildBackground(menu), Kit.Vignette(), BuildGems(), BuildTips(menu), BuildCorners(menu), .. more]);
        menu.MenuReplaceType = ReplaceType.Replace;
        return screen;
    }

    /// <summary>What every loading menu stands on. It fades out from where it is, so a short wait leaves no trace.</summary>
    static SceneObject BuildRoot(LoadingMenu menu, float leaveTime, params SceneObject[] children)
    {
        var group = new CanvasGroup();
        var controller = new CanvasGroupController { CanvasGroup = group };
        var leaving = new FadeMenuTransition { MenuCanvasController = controller, StartAlpha = -1, EndAlpha = 0, Duration = leaveTime };
        menu.RootCanvas = new Canvas();
        menu.RootCanvasGroup = controller;
        menu.MenuCanvasGroup = group;
        menu.PopTransition = leaving;
        menu.MenuReplaceType = ReplaceType.PopOver;
        menu.BlockControllerBackButton = true;
        var root = new SceneObject("LoadingMenu", new RectTransform()) { menu, menu.RootCanvas, group, controller, leaving, children };
        ((RectTransform)root.Transform).Stretch();
        return root;
    }
}
