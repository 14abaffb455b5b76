using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class DownloadProgressDisplay
{
    [Template("PF_DownloadProgressMenu")]
    static SceneObject Build()
    {
        var fill = new Image { Sprite = Kit.Sprite("SA_CommonComponents[bar_mana]"), Mode = ImageMode.Sliced, RaycastTarget = false };
        var bar = new ProgressBar { FillMethod = ProgressBar.FillType.HorizontalAnchor, ImageProgress = fill };
        var track = new SceneObject("Bar", new RectTransform())
        {
            bar, new Image { Sprite = Kit.Sprite("SA_CommonComponents[bar]"), Mode = ImageMode.Sliced, RaycastTarget = false },
            new SceneObject("Room", new RectTransform().Stretch(3, 3, 3, 3)) { new SceneObject("Fill", new RectTransform().Stretch()) { fill } },
        }.Sized(360, 26);
        var group = new CanvasGroup();
        var text = Kit.Note("");
        var menu = new DownloadProgressDisplay
        {
            DownloadProgressBar = bar, TextLabel = text, CanvasController = new CanvasGroupController { CanvasGroup = group },
            RootCanvas = new Canvas(), MenuReplaceType = ReplaceType.PopOver,
        };
        var plate = Kit.Panel(text, track).Placed(new Vector2(0, 1), new Vector2(24, -24));
        plate.Add(new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred });
        plate.Add(group);
        plate.Add(menu.CanvasController);
        var root = new SceneObject("DownloadProgress", new RectTransform()) { menu, menu.RootCanvas, plate };
        ((RectTransform)root.Transform).Stretch();
        return root;
    }
}
