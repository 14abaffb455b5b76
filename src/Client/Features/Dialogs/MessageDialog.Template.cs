/*
 * Builds the object tree of a message dialog and wires its buttons to the handlers of the menu.
 * The parameterless Build is the plain template; the other one lets a derived dialog pass its own
 * menu object and put extra content above the message or before the buttons. Texts start blank,
 * since Init fills them in later.
 */
using System.Numerics;

namespace Ostrevan.Client;

public partial class MessageDialog
{
    const float Width = 860;

    [Template(MenuAddress)]
    static SceneObject Build() => Build(new MessageDialog(), above: [], below: []);

    /// <param name="above">What stands above the message.</param>
    /// <param name="below">What stands between the message and the buttons.</param>
    protected static SceneObject Build(MessageDialog menu, SceneObject[] above, SceneObject[] below)
    {
        Label title = Kit.Heading(""), subtitle = Kit.Note(""), message = Kit.Text("", alignment: Anchor.MiddleCenter), more = Kit.Note("");
        (menu.Title, menu.Subtitle, menu.Message, menu.CustomMessage, menu.Divider) = (title, subtitle, message, more, Kit.Divider());
        // The first button cancels and the second confirms, which is why a dialog with one button
        // answers Cancel.
        menu.Button0 = Kit.Button(" ", menu.OnButtonCancel);
        menu.Button1 = Kit.CallToAction(" ", menu.OnButtonConfirm);
        menu.CloseButton = Kit.IconButton("SA_MenuIcons[close]", menu.OnButtonDismiss, 56);
        (menu.Button0Label, menu.Button1Label) = (LabelOf(menu.Button0), LabelOf(menu.Button1));
        menu.RetryHelpGroup = Kit.Button("[HELP]", menu.OnButtonRetryHelp);
        // These two stay hidden unless the layout data asks for them.
        foreach (var hidden in new SceneObject[] { more, menu.RetryHelpGroup }) hidden.SetActive(false);

        var group = new CanvasGroup();
        menu.RootCanvasGroup = new CanvasGroupController { CanvasGroup = group };
        menu.RootCanvas = new Canvas();
        menu.MenuReplaceType = ReplaceType.PopOver;
        var panel = Kit.Panel(
            [title, menu.Divider, .. above, subtitle, message, more, menu.RetryHelpGroup, .. below, Kit.Row(24, menu.Button0, menu.Button1)]);
        panel.Add(new ContentFitter { Height = FitMode.Preferred });
        panel.Placed(new Vector2(0.5f, 0.5f));
        ((RectTransform)panel.Transform).SizeDelta = new Vector2(Width, 0);
        panel.Add(menu.CloseButton.Object.Placed(Vector2.One, new Vector2(20, 20)));
        // The close button is a child of the panel but sits at its upper right corner, so it must
        // be left out of the stacking of the other children.
        menu.CloseButton.Object.Add(new LayoutElement { IgnoresLayout = true });
        var root = new SceneObject("MessageDialog", new RectTransform())
        {
            menu, menu.RootCanvas, group, menu.RootCanvasGroup,
            MenuBlocker.Build(),
            panel,
        };
        ((RectTransform)root.Transform).Stretch();
        return root;

        // Inactive children are searched too, so the label is found whatever the state of the
        // button.
        static Label LabelOf(Button button) => button.Object.GetComponentInChildren<Label>(includeInactive: true)!;
    }
}
