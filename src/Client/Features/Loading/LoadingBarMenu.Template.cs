using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class LoadingBarMenu
{
    const float Width = 960, Height = 40;

    [Template("PF_LoadingBarMenu")]
    static SceneObject Build()
    {
        var fill = new Image { Sprite = Kit.Sprite("SA_CommonComponents[bar_brass]"), Mode = ImageMode.Sliced, RaycastTarget = false };
        var message = Kit.Text("", alignment: Anchor.MiddleCenter);
        var bar = new ProgressBar { FillMethod = ProgressBar.FillType.HorizontalAnchor, ImageProgress = fill };
        var menu = new LoadingBarMenu
        {
            MessageLabel = message, LoadingBar = bar, RootCanvas = new Canvas(), MenuReplaceType = ReplaceType.PopOver,
            BlockControllerBackButton = true,
        };
        var track = new SceneObject("Bar", new RectTransform())
        {
            bar, new Image { Sprite = Kit.Sprite("SA_CommonComponents[bar]"), Mode = ImageMode.Sliced },
            new SceneObject("Room", new RectTransform().Stretch(5, 5, 5, 5)) { new SceneObject("Fill", new RectTransform().Stretch()) { fill } },
        }.Sized(Width, Height);
        var column = Kit.Column(14, message, track).Placed(new Vector2(0.5f, 0), new Vector2(0, 60));
        ((RectTransform)column.Transform).SizeDelta = new Vector2(Width, 100);
        var root = new SceneObject("LoadingBarMenu", new RectTransform()) { menu, menu.RootCanvas, column };
        ((RectTransform)root.Transform).Stretch();
        return root;
    }
}
