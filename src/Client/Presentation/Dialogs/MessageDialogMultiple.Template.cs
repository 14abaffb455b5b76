namespace Ostrevan.Client;

public partial class MessageDialogMultiple
{
    [Template(PagesAddress)]
    static SceneObject Build() => Build(new MessageDialogMultiple(), above: [], below: []);

    [Sample]
    static MenuData Sample() => new InitDataList(["The first page.", "The last page."], "Two pages", "Very well", null, null);

    protected static SceneObject Build(MessageDialogMultiple menu, SceneObject[] above, SceneObject[] below)
    {
        var counter = Kit.Text("", alignment: Anchor.MiddleCenter);
        var pages = menu.MessageDialogCycle = new CycleValueInt { Text = counter };
        pages.ButtonDecrease = Kit.IconButton("SA_MenuIcons[back]", pages.DecrementValue, 60);
        pages.ButtonIncrease = Kit.IconButton("SA_MenuIcons[next]", pages.IncrementValue, 60);
        pages.OnValueChanged += menu.SetMessageData;
        var selector = Kit.Row(16, pages.ButtonDecrease, counter.Object.Sized(120), pages.ButtonIncrease);
        selector.Add(pages);
        menu.PageSelector = selector;
        return MessageDialog.Build(menu, above, [.. below, selector]);
    }
}
