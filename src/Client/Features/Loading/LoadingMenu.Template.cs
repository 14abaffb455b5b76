namespace Ostrevan.Client;

public partial class LoadingMenu
{
    const float LeaveDuration = 0.2f;

    [Template("PF_SplashLoadingMenu"), Template("PF_LoadingScreenMenu")]
    static SceneObject BuildScreen() => BuildRoot(new LoadingMenu(), Kit.Stretched(new Image { Color = Palette.Night }));

    [Template("PF_BaseLoadingMenu"), Template("PF_SyncLoadingMenu")]
    static SceneObject BuildVeil() =>
        BuildRoot(new LoadingMenu { FadeInDelay = 0.3f }, Kit.Stretched(new Image { Color = Palette.Shade }));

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
}
