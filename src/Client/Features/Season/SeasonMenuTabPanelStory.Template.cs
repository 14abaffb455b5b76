using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class SeasonMenuTabPanelStory
{
    const float TitleWidth = 560, TitleHeight = 132, CardWidth = 580, CardHeight = 92, Gap = 16, ToolsWidth = 900, ToolsHeight = 68,
        ToolWidth = 300;

    internal static SeasonMenuTabPanelStory Create(Func<SeasonMenu> getMenu)
    {
        SeasonMenuTabPanelStory page = null!;
        var view = AdventureMapView.Create();
        Label season = Kit.Text("", FontSizes.Heading, bold: true), chapter = Kit.Text("", FontSizes.Note, Palette.Quiet, bold: true),
            ends = Kit.Text("", FontSizes.Note, bold: true), heading = Kit.Heading("", Palette.Ink),
            help = Kit.Text("", color: Palette.Ink, alignment: Anchor.MiddleCenter);
        var action = TWButton.On(Kit.CallToAction("", () => page.ButtonContinueStory()));
        page = new SeasonMenuTabPanelStory
        {
            View = view, World = new WorldMapView { MapInputReceiver = view.MapInputReceiver, LoadingFader = view.LoadingFader },
            DetailsPanelTitle = season, DetailsPanelSubtitle = chapter, DetailsPanelTimeRemaining = ends,
            MainPanel = Kit.Parchment(heading.Object, help.Object, action.Object), MainPanelChapterCompleteLabel = heading,
            MainPanelHelpText = help, MainPanelActionButton = action,
            ReplayButton = (VyrnButton)Kit.Button("[SEASON_REPLAY]", () => page.ButtonReplayChapter()),
        };
        page.World.FindCovered = () => TableLayout.Width < TableLayout.Height ? (140, 60) : (30, 40);
        page.MainPanel.Add(new ContentFitter { Height = FitMode.Preferred });
        var title = Kit.Panel(season.Object, Kit.Row(16, chapter.Object.Growing(), Kit.Hourglass(ends)));
        var tools = Kit.Row(12, Kit.IconButton("SA_MenuIcons[gear]", () => getMenu().ButtonOpenInventoryGear()).Object,
            Kit.IconButton("SA_MenuIcons[book]", () => getMenu().ButtonOpenInventorySpells()).Object,
            Kit.IconButton("SA_MenuIcons[search]", () => page.ButtonOpenStoryInfoMenu()).Object,
            Kit.Button("[WHATS_NEW?]", () => getMenu().ButtonLearnMore()).Object.Sized(ToolWidth, flexible: 0),
            page.ReplayButton.Object.Sized(ToolWidth, flexible: 0), Kit.Spacer());
        // Most seasons have no map, and then none is loaded.
        var map = new SceneObject("World", new RectTransform().Stretch()) { page.World, view.Area, view.LoadingFader.Object };
        map.SetActive(false);
        StateTabs.Page(page, map, title, view.ActivatedPanel.Object, view.ForkNote, page.MainPanel, tools);
        page.Object.Add(new TableLayout(Arrange));
        return page;

        void Arrange(bool isNarrow)
        {
            var (edge, top, width) = (TableLayout.Edge, StateTabs.GetTop(isNarrow), TableLayout.Width - 2 * TableLayout.Edge);
            var about = isNarrow ? top : TableLayout.Height - edge - TitleHeight;
            title.At(edge, about, isNarrow ? width : TitleWidth, TitleHeight);
            tools.At(edge, isNarrow ? about + TitleHeight + Gap : about - Gap - ToolsHeight, ToolsWidth, ToolsHeight);
            foreach (var card in new[] { view.ActivatedPanel.Object, view.ForkNote, page.MainPanel })
                card.Place(isNarrow ? new Vector2(0.5f, 0) : new Vector2(1, 0), isNarrow ? 0 : -edge, edge,
                    isNarrow ? width : CardWidth, CardHeight);
        }
    }
}
