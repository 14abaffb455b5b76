namespace Ostrevan.Client;

public sealed partial class VersusTourneyMenu
{
    const float ButtonSize = 64, IconSize = 76, RewardHeight = 120, LineHeight = 104, BarHeight = 40, Gap = 16;

    /// <summary>The card before the table, and what stands beside it or below.</summary>
    const float CardHeight = 330, ScoreWidth = 860, ScoreHeight = 780, FigureShape = 4 / 3f, MostFigureWidth = 600;
    const int Seats = 3;

    [Template(AssetAddressConstants.Menu_TourneySummary)]
    static SceneObject Build()
    {
        VersusTourneyMenu menu = null!;
        var rules = new Image { KeepsAspect = true, RaycastTarget = false };
        var league = new Image { KeepsAspect = true, RaycastTarget = false };
        var place = new Image { RaycastTarget = false };
        var collect = Kit.Button("[COLLECT]", () => menu.ButtonCollectRewards());
        var history = Kit.Button("[TOURNEY_SHOW_HISTORY]", () => menu.ButtonShowHistory());
        menu = new VersusTourneyMenu
        {
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.PvPTourney,
            HeaderLabel = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true),
            BackgroundImage = new TWImage { Image = place }, TourneyTypeLabel = Kit.Note("", Palette.QuietInk),
            Opponents = [.. Enumerable.Range(0, Seats).Select(_ => new TWImage
            {
                Image = new Image { KeepsAspect = true, RaycastTarget = false },
            })],
            RulesLabel = Kit.Text("", color: Palette.Ink), TourneyTimeRemainingLabel = Kit.Note("", Palette.QuietInk),
            PvPTokensLabel = Kit.Text("", color: Palette.Ink, bold: true), PvPTokensRegenLabel = Kit.Note("", Palette.QuietInk),
            PlayerGearScoreLabel = Kit.Text("", bold: true, color: Palette.Brass),
            LoadoutDropdown = LoadoutChooser.Create(() => menu),
            RulesImage = new TWImage { Image = rules }, LeagueImage = new TWImage { Image = league },
            LeagueLabel = Kit.Text("", bold: true), TrophyLabel = Kit.Text(""), WinStreakLabel = Kit.Note(""),
            ScoreProgressBar = ProgressBar.Create("bar_brass", height: 34, isTold: true), RewardTierLabel = Kit.Text("", bold: true),
            RewardsList = ResourceList.Create(RewardHeight),
            AllRewardsCollectedGroup = Kit.Text("[TOURNEY_ALL_COLLECTED]", alignment: Anchor.MiddleCenter).Object.Tall(RewardHeight),
            CollectRewardsButton = collect, RewardsToCollectNotification = MenuNotificationIcon.OnCorner(collect.Object),
            FindOpponentButton = Kit.CallToAction("[FIND_OPPONENT]", () => menu.ButtonFindOpponent()),
            BetterScoreAvailableThroughRematchNotification = MenuNotificationIcon.OnCorner(history.Object),
            TopScoreList = Kit.List<TourneyBattleResultResource?>(
                "", () => new TourneyBattleResultCellView { GetMember = () => menu.NetMember }),
        };
        menu.InitialSelection = menu.FindOpponentButton.Rectangle;
        menu.RewardTierLabel.Wraps = false;
        var card = Kit.Parchment(
            Line(menu.RulesImage, menu.TourneyTypeLabel, menu.HeaderLabel, menu.TourneyTimeRemainingLabel), menu.RulesLabel,
            Kit.Row(16, Kit.Column(0, Kit.Row(10, Kit.Icon("SA_PvPMenu[token]", 32), menu.PvPTokensLabel.Object.Growing()).Tall(BarHeight),
                menu.PvPTokensRegenLabel).Growing(), menu.FindOpponentButton).Tall(BarHeight * 2));
        card.GetComponent<VerticalGroup>()!.Padding = new Padding(32, 20);
        card.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleCenter;
        var score = Kit.Panel(
            Line(menu.LeagueImage, menu.LeagueLabel, menu.TrophyLabel, menu.WinStreakLabel),
            Kit.Row(16, menu.RewardTierLabel, menu.ScoreProgressBar.Object.Growing()).Tall(BarHeight), menu.RewardsList,
            menu.AllRewardsCollectedGroup,
            Kit.Row(12, collect, Kit.Button("[TOURNEY_SHOW_REWARDS]", () => menu.ButtonShowRewards()), history),
            Kit.Note("[TOURNEY_TOP_SCORES_TITLE]"), menu.TopScoreList.View.Object.Growing());
        var wardrobe = menu.CreateWardrobe();
        var counter = Kit.Counter();
        SceneObject[] figures = [.. menu.Opponents.Select(
            figure => new SceneObject("Opponent", new RectTransform()) { figure, Kit.Stretched(figure.Image!) })];
        var root = Kit.Menu(menu, [MetroTile.Covering(place), .. figures, counter, card, wardrobe, score]);
        root.Add(menu.BackgroundImage);
        root.Add(new TableLayout(isNarrow => Arrange(figures, counter, card, wardrobe, score, isNarrow)));
        return root;
    }

    /// <summary>Those who could be met sit at the other side of the table.</summary>
    static void Arrange(
        SceneObject[] figures, SceneObject counter, SceneObject card, SceneObject wardrobe, SceneObject score, bool isNarrow)
    {
        var edge = TableLayout.Edge;
        var top = SystemBarLook.GetBottom(isNarrow) + Gap;
        var width = TableLayout.Width;
        var bottom = TableLayout.Height - edge;
        var stage = width - 2 * edge - (isNarrow ? 0 : ScoreWidth + Gap);
        var wardrobeTop = (isNarrow ? bottom - ScoreHeight - Gap : bottom) - ButtonSize;
        var cardTop = wardrobeTop - Gap - CardHeight;
        var table = cardTop - TableKit.CounterHeight / 2;
        counter.LayTable(table);
        // There is air on both sides of a portrait.
        var figure = Math.Min(MostFigureWidth, Math.Min(stage / figures.Length * 1.3f, (table - top) * FigureShape));
        foreach (var (i, part) in figures.Index())
            part.At(edge + i * (stage - figure) / (figures.Length - 1), table - figure / FigureShape + Gap, figure, figure / FigureShape);
        card.At(edge, cardTop, stage, CardHeight);
        wardrobe.At(edge, wardrobeTop, stage, ButtonSize);
        if (isNarrow) score.At(edge, bottom - ScoreHeight, stage, ScoreHeight);
        else score.At(width - edge - ScoreWidth, top, ScoreWidth, bottom - top);
    }

    SceneObject CreateWardrobe() => Kit.Row(8,
        Kit.IconButton("SA_Hub[gear]", this.ButtonOpenInventoryGear, ButtonSize), Kit.IconButton(
            "SA_Resources[spell]", this.ButtonOpenInventorySpells, ButtonSize), LoadoutDropdown.Object.Growing(),
        Kit.Icon("SA_MenuIcons[shield]", 32), PlayerGearScoreLabel,
        Kit.IconButton("SA_MenuIcons[book]", ButtonShowHowToPlay, ButtonSize)).Tall(ButtonSize);

    static SceneObject Line(TWImage icon, params Label[] texts) => Kit.Row(18,
        new SceneObject("Icon", new RectTransform()) { icon, Kit.Stretched(icon.Image!) }.Sized(IconSize, IconSize),
        Kit.Column(2, [.. texts.Select(text => text.Object)]).Growing()).Tall(LineHeight);
}
