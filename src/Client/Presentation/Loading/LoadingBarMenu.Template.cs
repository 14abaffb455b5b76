using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class LoadingBarMenu
{
    const float Width = 960, Height = 40;

    /// <summary>The player sees the bar reach its end.</summary>
    const float LeaveDelay = 0.1f;
    const float LeaveDuration = 0.15f;

    [Template(AssetAddressConstants.Menu_LoadingBar)]
    static SceneObject Build()
    {
        var message = Kit.Text("", alignment: Anchor.MiddleCenter);
        message.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        var menu = new LoadingBarMenu
        {
            MessageLabel = message, LoadingBar = ProgressBar.Create("bar_brass", Width, Height), RootCanvas = new Canvas(),
            MenuReplaceType = ReplaceType.PopOver, BlockControllerBackButton = true,
        };
        var controller = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        menu.PopTransition = new FadeMenuTransition
        {
            MenuCanvasController = controller, StartAlpha = 1, EndAlpha = 0, Delay = LeaveDelay, Duration = LeaveDuration,
        };
        var column = Kit.Column(14, message, menu.LoadingBar).Placed(new Vector2(0.5f, 0), new Vector2(0, 60));
        ((RectTransform)column.Transform).SizeDelta = new Vector2(Width, 100);
        var root = new SceneObject("LoadingBarMenu", new RectTransform())
        {
            menu, menu.RootCanvas, controller.CanvasGroup, controller, menu.PopTransition, column,
        };
        ((RectTransform)root.Transform).Stretch();
        return root;
    }

    [Sample]
    static MenuData Sample() => new InitData("[LOADING_ASSETS...]");
}
