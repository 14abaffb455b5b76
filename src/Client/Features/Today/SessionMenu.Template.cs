namespace Ostrevan.Client;

public sealed partial class SessionMenu
{
    const float NarrowMargin = 24, MaxWidth = 1840;

    [Template(AssetAddressConstants.Menu_Session)]
    static SceneObject Build()
    {
        var group = new ToggleGroup();
        VyrnTabPanel[] pages = [SessionMenuTabPanelAdventCalendar.Create(), SessionMenuTabPanelOverview.Create(),
            SessionMenuTabPanelDailies.Create(), SessionMenuTabPanelPasses.Create()];
        Label[] names = [.. ((string[])["", "[SESSION_TODAY]", "[SESSION_DAILIES]", "[SESSION_PASSES]"]).Select(name =>
            Kit.Text(name, bold: true))], states = [.. names.Select(_ => Kit.Note(""))];
        VyrnTabToggle[] tabs =
            [.. pages.Select((page, i) => Kit.StateTab(new VyrnTabToggle { ActivatedPanel = page }, group, names[i], states[i]))];
        foreach (var tab in tabs) tab.Notification = MenuNotificationIcon.OnCorner(tab.Object);
        var menu = new SessionMenu
        {
            MenuRoomRequest = (int)RoomType.Anchor, SystemBarMode = SystemBarModeType.Full, TabButtons = tabs,
            TabStates = states, CalendarName = names[0],
        };
        var row = Kit.Row(10, [.. tabs.Select(tab => tab.Object)]);
        row.Add(group);
        var room = new SceneObject("Pages", new RectTransform()) { pages.Select(page => page.Object).ToArray() };
        var root = Kit.Menu(menu, MenuBlocker.Build(), row, room);
        root.Add(new PageFrame { Tabs = row, Pages = room });
        return root;
    }

    /// <summary>Below the system bar and the tabs, a page has the rest of the window.</summary>
    sealed class PageFrame : WindowLayout
    {
        public required SceneObject Tabs { get; init; }
        public required SceneObject Pages { get; init; }

        protected override void Arrange()
        {
            var margin = MathF.Max(TableLayout.Edge, (TableLayout.Width - MaxWidth) / 2);
            var top = SystemBarLook.GetBottom(IsNarrow) + SessionLayout.Gap;
            Tabs.At(margin, top, Engine.Screen.Width - 2 * margin, TableKit.StateTabHeight);
            ((RectTransform)Pages.Transform).Stretch(
                margin, NarrowMargin, margin, top + TableKit.StateTabHeight + (IsNarrow ? SessionLayout.Gap : 0));
        }
    }
}
