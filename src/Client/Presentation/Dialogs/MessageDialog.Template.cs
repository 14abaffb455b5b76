namespace Ostrevan.Client;

public partial class MessageDialog
{
    [Template(MenuAddress)]
    static SceneObject Build() => Build(new MessageDialog(), above: [], below: []);

    [Sample]
    static MenuData Sample() => new InitData("A last lamp", "Shall somebody keep it lit until the morning?", "Let it be", "Keep it lit");

    /// <param name="above">What stands above the message.</param>
    /// <param name="below">What stands between the message and the buttons.</param>
    protected static SceneObject Build(MessageDialog menu, SceneObject[] above, SceneObject[] below)
    {
        Label title = Kit.Heading(""), subtitle = Kit.Note(""), message = Kit.Text("", alignment: Anchor.MiddleCenter), more = Kit.Note("");
        menu.Title = title;
        menu.Subtitle = subtitle;
        menu.Message = message;
        menu.CustomMessage = more;
        menu.Divider = Kit.Divider();
        menu.Button0 = Kit.Button(" ", menu.OnButtonCancel);
        menu.Button1 = Kit.CallToAction(" ", menu.OnButtonConfirm);
        (menu.Button0Label, menu.Button1Label) = (LabelOf(menu.Button0), LabelOf(menu.Button1));
        menu.RetryHelpGroup = Kit.Button("[HELP]", menu.OnButtonRetryHelp);
        foreach (var hidden in new SceneObject[] { more, menu.RetryHelpGroup }) hidden.SetActive(false);
        // The words stand before it.
        menu.BackgroundTexture = new Image { Color = new Color(0.4f, 0.4f, 0.4f, 0), RaycastTarget = false };
        var picture = new SceneObject("Background", new RectTransform().Stretch(12, 12, 12, 12))
        {
            new ClipMask(), new LayoutElement { IgnoresLayout = true },
            new SceneObject("Picture", new RectTransform().Stretch())
            {
                menu.BackgroundTexture,
                new AspectFitter { Mode = AspectMode.EnvelopeParent, Ratio = Constants.DungeonBackgroundAspectRatio },
            },
        };

        // Some have more to say than a window can hold.
        var text = Kit.Scroll(message);
        text.Object.Add(new ScrolledHeight(text));
        return Kit.Popup(
            "", menu,
            [
                picture, title, menu.Divider, .. above, subtitle, text.Object, more, menu.RetryHelpGroup, .. below,
                Kit.Row(menu.Button0, menu.Button1),
            ]);

        static Label LabelOf(Button button) => button.Object.GetComponentInChildren<Label>(includeInactive: true)!;
    }
}
