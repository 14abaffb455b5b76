namespace Ostrevan.Client;

/// <summary>A row of tabs below the system bar. The pages lie on the table below it.</summary>
static class StateTabs
{
    const float Gap = 14;

    /// <summary>Where the pages begin.</summary>
    public static float GetTop(bool isNarrow) => SystemBarLook.GetBottom(isNarrow) + Gap + TableKit.StateTabHeight + 2 * Gap;

    /// <param name="places">How many tabs there can be. Those without a page stay empty.</param>
    public static SceneObject Build(VyrnTabbedMenu menu, int places, params (string Name, StateTabPanel Page)[] pages)
    {
        var group = new ToggleGroup();
        menu.TabButtons = new VyrnTabToggle?[places];
        foreach (var (name, page) in pages)
        {
            var tab = Kit.StateTab(new VyrnTabToggle { ActivatedPanel = page }, group, Kit.Text(name, bold: true), page.StateLabel);
            tab.Notification = MenuNotificationIcon.OnCorner(tab);
            menu.TabButtons[page.TabIndex] = tab;
        }
        var tabs = Kit.Row(10, [.. pages.Select(page => menu.TabButtons[page.Page.TabIndex]!.Object)]);
        tabs.Add(group);
        var root = Kit.Menu(menu, [.. pages.Select(page => page.Page.Object), tabs]);
        root.Add(new TableLayout(isNarrow => tabs.At(
            TableLayout.Edge, SystemBarLook.GetBottom(isNarrow) + Gap, TableLayout.Width - 2 * TableLayout.Edge, TableKit.StateTabHeight)));
        return root;
    }

    /// <summary>What all tabs tell.</summary>
    public static void RefreshStates(this VyrnTabbedMenu menu)
    {
        foreach (var page in menu.TabButtons.Select(tab => tab?.ActivatedPanel).OfType<StateTabPanel>())
        {
            page.RefreshState();
            menu.TabButtons[page.TabIndex]!.SetNotificationData(page.News > 0, page.News);
        }
    }

    public static T Page<T>(T panel, params SceneObject[] parts) where T : StateTabPanel
    {
        _ = new SceneObject(panel.GetType().Name, new RectTransform().Stretch()) { panel, parts };
        return panel;
    }
}
