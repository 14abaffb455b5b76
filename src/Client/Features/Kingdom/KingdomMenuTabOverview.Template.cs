namespace Ostrevan.Client;

public sealed partial class KingdomMenuTabOverview
{
    const float FigureWidth = 472, FigureHeight = 354, CardHeight = 104, PanelHeight = 290, Gap = 20;

    internal static KingdomMenuTabOverview Create(Func<KingdomMenu> getMenu)
    {
        var message = Kit.Note("", Palette.Cream);
        var reset = Kit.Note("");
        var reward = Kit.Text("");
        var activities = Kit.List<KingdomActivityResource>("", () => new KingdomActivityLogEntryCellView(getMenu));
        activities.View.Spacing = 2;
        var page = new KingdomMenuTabOverview
        {
            Guests = [.. chairs.Select(_ => new KingdomGuest(member => KingdomMemberActions.Show(getMenu(), member)))],
            LoginMessageLabel = message, ActivityList = activities, WeeklyResetLabel = reset,
            AdminButton = Kit.IconButton("SA_MenuIcons[gear]", () => getMenu().ButtonShowAdmin(), ButtonSize),
            CrestsBar = ProgressBar.Create("bar_brass", isTold: true), NextRewardLabel = reward,
            Boss = new KingdomBossCard(() => getMenu().ToggleOnTab((int)KingdomMenu.TabType.Defense)),
        };
        var ranks = Kit.IconButton("SA_MenuIcons[star]", KingdomMenu.ButtonShowLeaderboards, ButtonSize);
        SceneObject[] below =
        [
            Tight(Kit.Panel(Head("[KINGDOM_NOTICES]", page.AdminButton.Object), message.Object, activities.Object)),
            Tight(Kit.Panel(
                Head("[KINGDOM_THIS_WEEK]", Kit.Hourglass(reset), ranks.Object), page.CrestsBar.Object, reward.Object,
                Kit.Row(20, page.TotalCrests.Object.Growing(), page.SeasonCrests.Object.Growing()))),
            page.Boss.Object,
        ];
        var counter = Kit.Counter();
        StateTabs.Page(
            page, [.. page.Guests.Select(guest => guest.Figure), counter, .. page.Guests.Select(guest => guest.Card), .. below]);
        page.Object.Add(new TableLayout(isNarrow => page.Arrange(counter, below, isNarrow)));
        return page;
    }

    const float ButtonSize = 52;

    static SceneObject Head(string title, params SceneObject[] end) =>
        Kit.Row(12, [Kit.Text(title, bold: true).Object.Growing(), .. end]).Tall(ButtonSize);

    static SceneObject Tight(SceneObject panel)
    {
        panel.GetComponent<VerticalGroup>()!.Padding = new Padding(28, 18);
        panel.GetComponent<VerticalGroup>()!.Spacing = 10;
        return panel;
    }

    /// <summary>In an upright window the outer chairs find no room.</summary>
    void Arrange(SceneObject counter, SceneObject[] below, bool isNarrow)
    {
        var width = TableLayout.Width;
        var height = TableLayout.Height;
        var edge = TableLayout.Edge;
        var top = StateTabs.GetTop(isNarrow);
        var (rows, unseen) = isNarrow ? (below.Length, KingdomTable.Unseen) : (1, 0);
        var panelTop = height - edge - rows * PanelHeight - (rows - 1) * Gap;
        var table = panelTop - TableKit.CounterHeight - Gap;
        var seat = (width - 2 * edge) / (Guests.Length - 2 * unseen);
        counter.LayTable(table);
        foreach (var (chair, guest) in Guests.Index())
        {
            // Beside the screen.
            var left = chair < unseen || chair >= Guests.Length - unseen ? 2 * width : edge + (chair - unseen) * seat;
            guest.Figure.At(left + (seat - FigureWidth) / 2, Math.Max(top - Gap, table - FigureHeight + 32), FigureWidth, FigureHeight);
            guest.Card.At(left + 14, table + TableKit.CounterHeight - CardHeight + 8, seat - 28, CardHeight);
        }
        var panelWidth = isNarrow ? width - 2 * edge : (width - 2 * edge - (below.Length - 1) * Gap) / below.Length;
        foreach (var (place, panel) in below.Index())
            if (isNarrow) panel.At(edge, panelTop + place * (PanelHeight + Gap), panelWidth, PanelHeight);
            else panel.At(edge + place * (panelWidth + Gap), panelTop, panelWidth, PanelHeight);
    }
}
