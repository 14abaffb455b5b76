namespace Ostrevan.Client;

public sealed partial class SeasonMenuTabPanelStoryQuest
{
    const float ClothHeight = 310, NarrowClothTop = 808, CardWidth = 580, CandleWidth = 236, CandleGap = 14;

    internal static SeasonMenuTabPanelStoryQuest Create(Func<SeasonMenu> getMenu)
    {
        SeasonMenuTabPanelStoryQuest page = null!;
        var duchess = new Image { KeepsAspect = true, RaycastTarget = false };
        var words = Kit.Heading("", Palette.Ink);
        var season = Kit.Text("", bold: true);
        var ends = Kit.Text("", FontSizes.Note, bold: true);
        var story = MetroTileSeasonStoryBattleDetails.Create(
            () => page.ButtonContinueStory(), () => page.ButtonGear(), () => getMenu().ButtonOpenInventorySpells());
        page = new SeasonMenuTabPanelStoryQuest
        {
            Duchess = new TWImage { Image = duchess }, DuchessWords = words, SeasonName = season, TimeRemaining = ends,
            StoryBattleDetails = story,
            Candles = [.. Enumerable.Range(0, MostCandles).Select(_ => SeasonCandle.Create(() => page.ButtonOpenStoryInfoMenu()))],
            Jar = SeasonJar.Create(() => getMenu().ButtonOpenSeasonBank()),
            ReplayButton = (VyrnButton)Kit.Button("[SEASON_REPLAY]", () => page.ButtonReplayChapter()),
        };
        var figure = new SceneObject("Duchess", new RectTransform()) { duchess, page.Duchess };
        var cloth = SeasonMenu.BuildCloth();
        var bubble = Kit.Bubble(words);
        var news = Kit.Button("[WHATS_NEW?]", () => getMenu().ButtonLearnMore()).Object;
        var about = Kit.Column(4, season.Object, Kit.Row(0, Kit.Hourglass(ends), Kit.Spacer()));
        StateTabs.Page(
            page, [figure, bubble, cloth, .. page.Candles.Select(candle => candle.Object), story.Object, page.Jar.Object,
                page.ReplayButton.Object, about, news]);
        page.Object.Add(new TableLayout(Arrange));
        return page;

        void Arrange(bool isNarrow)
        {
            var width = TableLayout.Width;
            var height = TableLayout.Height;
            var edge = TableLayout.Edge;
            if (isNarrow)
            {
                // Between two candles, which would hide her.
                figure.At(25, 300, 680, 510);
                bubble.At(540, 384, width - 540 - edge, 126);
                cloth.At(0, NarrowClothTop, width, height - NarrowClothTop);
                var step = (width - 2 * edge + CandleGap) / page.Candles.Length;
                foreach (var (index, candle) in page.Candles.Index())
                    candle.Object.At(edge + index * step, 570, step - CandleGap, SeasonCandle.Height);
                story.Object.At(edge, 1090, width - 2 * edge, 530);
                foreach (var below in new[] { page.Jar.Object, page.ReplayButton.Object }) below.At(edge, 1646, width - 2 * edge, 150);
                about.At(edge + 16, 1808, 500, 76);
                news.At(width - edge - 360, 1812, 360, 68);
                return;
            }
            var clothTop = height - ClothHeight;
            figure.At(-70, clothTop - 508, 680, 510);
            bubble.At(470, clothTop - 496, 560, 126);
            cloth.At(0, clothTop, width, ClothHeight);
            foreach (var (index, candle) in page.Candles.Index())
                candle.Object.At(500 + index * (CandleWidth + CandleGap), clothTop - 250, CandleWidth, SeasonCandle.Height);
            story.Object.At(width - edge - CardWidth, StateTabs.GetTop(isNarrow), CardWidth, clothTop + 70 - StateTabs.GetTop(isNarrow));
            foreach (var below in new[] { page.Jar.Object, page.ReplayButton.Object })
                below.At(width - edge - CardWidth, height - 214, CardWidth, 160);
            about.At(edge + 16, clothTop + 18, 420, 80);
            news.At(edge, height - 184, 400, 110);
        }
    }
}
