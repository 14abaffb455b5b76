/*
 * Builds the object tree of a choice dialog in code: a stretched root with the menu's own
 * components, a blocker, and a centred panel that stacks title, message, toggles and one confirm
 * button.
 */
using System.Numerics;

namespace Ostrevan.Client;

public abstract partial class ChoiceDialog<TDialog, TResult>
{
    const float Width = 860;

    protected SceneObject Build(ToggleGroup choices, Label title, Label message, params Toggle[] toggles)
    {
        var group = new CanvasGroup();
        (RootCanvas, MenuReplaceType) = (new Canvas(), ReplaceType.PopOver);
        RootCanvasGroup = new CanvasGroupController { CanvasGroup = group };
        var confirm = Kit.CallToAction("[OKAY]", OnButtonConfirm);
        InitialSelection = confirm.Rectangle;
        var panel = Kit.Panel([title, Kit.Divider(), message, .. toggles.Select(toggle => toggle.Object), Kit.Row(0, confirm)]);
        // The fitter takes the height from the content, so the size set below fixes only the width
        // and leaves the height at 0.
        panel.Add(new ContentFitter { Height = FitMode.Preferred });
        panel.Placed(new Vector2(0.5f, 0.5f));
        ((RectTransform)panel.Transform).SizeDelta = new Vector2(Width, 0);
        var root = new SceneObject(GetType().Name, new RectTransform())
        {
            this, RootCanvas, group, RootCanvasGroup, choices, MenuBlocker.Build(), panel,
        };
        ((RectTransform)root.Transform).Stretch();
        return root;
    }
}
