namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A screen of three pages, one of which is locked.</summary>
sealed class TrialTabsMenu : VyrnTabbedMenu
{
    [Template("Gallery/Tabs")]
    static SceneObject Build()
    {
        var menu = new TrialTabsMenu();
        return Kit.TabbedScreen(
            "At the tavern", menu,
            ("Guests", Kit.Page(new Words(), Kit.Text("Four chairs are taken. The fifth one is taken, too, but by a hat."))),
            ("Kitchen",
                Kit.Page(new Words(), Kit.Parchment(Kit.Heading("Soup", Palette.Ink), Kit.Text("It is always soup.", color: Palette.Ink)))),
            ("Cellar", Kit.Page(new Words())));
    }

    public override void OnPush()
    {
        base.OnPush();
        TabButtons[1]!.SetNotificationData(active: true, notifications: 120);
        TabButtons[2]!.SetLocked(locked: true, lockedLevel: 12);
    }

    sealed class Words : VyrnTabPanel;
}
