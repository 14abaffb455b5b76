using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class LoadingBarMenu
{
    const float Width = 960, Height = 40;

    [Template("PF_LoadingBarMenu")]
    static SceneObject Build()
    {
        var message = Kit.Text("", alignment: Anchor.MiddleCenter);
        message.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        var menu = new LoadingBarMenu
        {
            MessageLabel = message, LoadingBar = BarLook.Build("bar_brass", Width, Height), RootCanvas = new Canvas(),
            MenuReplaceType = ReplaceType.PopOver, BlockControllerBackButton = true,
        };
        var column = Kit.Column(14, message, menu.LoadingBar).Placed(new Vector2(0.5f, 0), new Vector2(0, 60));
        ((RectTransform)column.Transform).SizeDelta = new Vector2(Width, 100);
        var root = new SceneObject("LoadingBarMenu", new RectTransform()) { menu, menu.RootCanvas, column };
        ((RectTransform)root.Transform).Stretch();
        return root;
    }
}
