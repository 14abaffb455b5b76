using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class SeasonMenuTabPanelStory
{
    const float TitleHeight = 56, CardWidth = 580, Gap = 16, ToolsHeight = 68, MostTools = 1240;

    internal static SeasonMenuTabPanelStory Create(Func<SeasonMenu> getMenu)
    {
        SeasonMenuTabPanelStory page = null!;
        var view = AdventureMapView.Create();
        Label season = Kit.Text("", bold: true), ends = Kit.Text("", FontSizes.Note, bold: true), heading = Kit.Heading("", Palette.Ink),
            help = Kit.Text("", color: Palette.Ink, alignment: Anchor.MiddleCenter);
        var action = TWButton.On(Kit.CallToAction("", () => page.ButtonContinueStory()));
        page = new SeasonMenuTabPanelStory
        {
            View = view, World = new WorldMapView { MapInputReceiver = view.MapInputReceiver, LoadingFader = view.LoadingFader },
            DetailsPanelTitle = season, DetailsPanelTimeRemaining = ends,
            MainPanel = Kit.Parchment(heading.Object, help.Object, action.Object), MainPanelChapterCompleteLabel = heading,
            MainPanelHelpText = help, MainPanelActionButton = action,
            NextBattleButton = (VyrnButton)Kit.Button("[NEXT_BATTLE]", () => page.ButtonOpenStoryInfoMenu()),
            ReplayButton = (VyrnButton)Kit.Button("[SEASON_REPLAY]", () => page.ButtonReplayChapter()),
        };
        page.World.FindCovered = () => TableLayout.Width < TableLayout.Height ? (140, 60, 0) : (30, 40, 30);
        var cards = Kit.Column(Gap, view.ActivatedPanel.Object, view.ForkNote, page.MainPanel);
        cards.Add(new ContentFitter { Height = FitMode.Preferred });
        season.Wraps = false;
        var title = new SceneObject("Title", new RectTransform())
        {
            Kit.Ornament("pill"), new HorizontalGroup { Padding = new Padding(26, 0), Spacing = 18, ChildAlignment = Anchor.MiddleLeft },
            new ContentFitter { Width = FitMode.Preferred }, season, Kit.Hourglass(ends),
        };
        var tools = Kit.EvenRow(Kit.Button("[ADVENTURE_GEAR]", () => getMenu().ButtonOpenInventoryGear()).Object,
            Kit.Button("[SPELLS]", () => getMenu().ButtonOpenInventorySpells()).Object,
            page.NextBattleButton.Object,
            Kit.Button("[WHATS_NEW?]", () => getMenu().ButtonLearnMore()).Object, page.ReplayButton.Object);
        // Most seasons have no map, and then none is loaded.
        var map = new SceneObject("World", new RectTransform().Stretch()) { page.World, view.Area, view.LoadingFader.Object };
        map.SetActive(false);
        StateTabs.Page(page, map, title, cards, tools);
        page.Object.Add(new TableLayout(Arrange));
        return page;

        void Arrange(bool isNarrow)
        {
            var edge = TableLayout.Edge;
            var top = StateTabs.GetTop(isNarrow);
            var width = TableLayout.Width - 2 * TableLayout.Edge;
            tools.At(edge, isNarrow ? top : TableLayout.Height - edge - ToolsHeight,
                isNarrow ? width : Math.Min(MostTools, width - CardWidth - Gap), ToolsHeight);
            title.At(edge, isNarrow ? top + ToolsHeight + Gap : top, width, TitleHeight);
            cards.Place(isNarrow ? new Vector2(0.5f, 0) : new Vector2(1, 0), isNarrow ? 0 : -edge, edge,
                isNarrow ? width : CardWidth, 0);
        }
    }
}
