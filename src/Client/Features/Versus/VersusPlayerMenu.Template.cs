namespace Ostrevan.Client;

public sealed partial class VersusPlayerMenu
{
    const float ButtonSize = 64, FightWidth = 330, FightHeight = 84, TitleHeight = 36, Gap = 20,
        CardWidth = 1240, CardHeight = 184, UprightCard = 240, SideWidth = 480, MinionsHeight = 300;

    /// <summary>How far the fighters stand from each other and before the edge of the table, how much wider their pictures are than
    /// they, the largest pictures that keep their swords between the panels, and the most that a wide window has of the stage.</summary>
    const float Distance = 520, Foot = 100, PictureShare = 1.45f, LargestPicture = 670, StageWidth = 1840;

    [Template(AssetAddressConstants.Menu_VersusPlayer)]
    static SceneObject Build() => Build(RoomType.PvPQuickBattle);

    [Template(AssetAddressConstants.Menu_VersusTourneyPlayer)]
    static SceneObject BuildForTourneys() => Build(RoomType.PvPTourney);

    static SceneObject Build(RoomType room)
    {
        VersusPlayerMenu menu = null!;
        var loadouts = LoadoutChooser.Create(() => menu);
        var header = Kit.Text("", FontSizes.Note, bold: true);
        var wardrobe = Kit.Row(8, Kit.IconButton("SA_Hub[gear]", () => menu.ButtonOpenInventoryGear(), ButtonSize),
            Kit.IconButton("SA_Resources[spell]", () => menu.ButtonOpenInventorySpells(), ButtonSize),
            loadouts.Object.Sized(200).Growing()).Tall(ButtonSize);
        var stats = HeroStatList.Create<PuzzleCharacterStatList>();
        var refresh =
            room == RoomType.PvPQuickBattle ? TWButton.On(Kit.Button("[DUEL_OTHER]", () => menu.ButtonRefreshOpponent())) : null;
        menu = new VersusPlayerMenu
        {
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)room, HeaderLabel = header, LoadoutDropdown = loadouts,
            PlayerSummaryPanel = VersusPlayerSummaryPanel.Create(slot => menu.ShowMinionVault(slot), wardrobe),
            OpponentSummaryPanel = VersusPlayerSummaryPanel.Create(null, refresh == null ? [] : [refresh.Object.Tall(ButtonSize)]),
            RefreshOpponentButton = refresh,
            OpponentDetailsList = stats, OpponentDetails = new CanvasGroupController { CanvasGroup = new CanvasGroup() },
            DetailsTitle = Kit.Text("", color: Palette.Ink, bold: true), DetailsLabel = Kit.Note("", Palette.QuietInk),
            StakeLabel = Kit.Text("", color: Palette.Ink), PvPTokensRegenLabel = Kit.Note("", Palette.QuietInk),
            BattleButton = new VyrnButton { Clicked = () => menu.ButtonStartBattle() },
            BattleLabel = Kit.Text("[START_THE_FIGHT]", bold: true, alignment: Anchor.MiddleCenter),
        };
        var details = Kit.Panel(stats.Object);
        details.Add(menu.OpponentDetails);
        details.Add(menu.OpponentDetails.CanvasGroup!);
        var fight = Kit.Pressable("Fight", menu.BattleButton, "button_go", Kit.Stretched(menu.BattleLabel, 18).Object);
        menu.InitialSelection = menu.BattleButton.Rectangle;
        var stake = Kit.Parchment(Kit.Row(Gap,
            Kit.Column(2, menu.DetailsTitle, menu.DetailsLabel, menu.StakeLabel, menu.PvPTokensRegenLabel).Growing(),
            Kit.IconButton("SA_MenuIcons[search]", () => menu.ToggleViewOpponentDetails(), ButtonSize),
            Kit.IconButton("SA_MenuIcons[book]", () => menu.ButtonShowHowToPlay(), ButtonSize),
            fight.Sized(FightWidth, FightHeight, flexible: 0)).Growing());
        stake.GetComponent<VerticalGroup>()!.Padding = new Padding(32, 16);
        var title = Kit.Count(header);
        var counter = Kit.Counter();
        var root = Kit.Menu(menu, counter, menu.PlayerSummaryPanel.Object, menu.OpponentSummaryPanel.Object, title,
            details, stake);
        root.Add(new TableLayout(isNarrow => menu.Arrange(counter, title, stake, isNarrow)));
        return root;
    }

    /// <summary>Both stand on the table and look at each other. Their minions wait behind them, or below them in an upright
    /// window.</summary>
    void Arrange(SceneObject counter, SceneObject title, SceneObject stake, bool isNarrow)
    {
        var width = TableLayout.Width;
        var edge = TableLayout.Edge;
        var top = SystemBarLook.GetBottom(isNarrow) + Gap;
        var stage = Math.Min(StageWidth, width - 2 * edge);
        var left = (width - stage) / 2;
        var half = (stage - Gap) / 2;
        var cardWidth = Math.Min(stage, CardWidth);
        var cardHeight = isNarrow ? UprightCard : CardHeight;
        var cardTop = TableLayout.Height - edge - cardHeight;
        var minionsHeight = MinionsHeight + (MenuRoomRequest == (int)RoomType.PvPTourney ? VersusPlayerSummaryPanel.TrophiesHeight : 0);
        var (side, distance) = isNarrow ? (half, half + Gap) : (SideWidth, Distance);
        var table = isNarrow ? cardTop - 2 * Gap - minionsHeight - TableKit.CounterHeight : cardTop + Gap - TableKit.CounterHeight;
        var size = Math.Min(table + Foot - top - Gap, isNarrow ? half * PictureShare : LargestPicture);
        var figureTop = table + Foot - size;
        var headerTop = isNarrow ? table + Foot - size - CharacterSummaryHeader.Height : top;
        var minionsTop = isNarrow ? table + TableKit.CounterHeight + Gap : top + CharacterSummaryHeader.Height + Gap / 2;
        counter.LayTable(table);
        title.Placed(new(0.5f, 1), new(0, -top));
        foreach (var (panel, isOpponent) in new[] { (PlayerSummaryPanel, false), (OpponentSummaryPanel, true) })
        {
            var sideLeft = isOpponent ? left + stage - side : left;
            panel.Object.At(0, 0, width, TableLayout.Height);
            panel.Header.Object.At(sideLeft, headerTop, side, CharacterSummaryHeader.Height);
            panel.HeroDisplay.Object.At((width + (isOpponent ? distance : -distance) - size) / 2, figureTop, size, size);
            panel.Minions.At(sideLeft, minionsTop, side, minionsHeight);
        }
        stake.At((width - cardWidth) / 2, cardTop, cardWidth, cardHeight);
        var detailsTop = top + TitleHeight + Gap / 2;
        OpponentDetails.Object.At(
            isNarrow ? left : left + stage - half, detailsTop, isNarrow ? stage : half, cardTop - Gap - detailsTop);
    }
}
