namespace Ostrevan.Client;

public sealed partial class VersusTourneyMenu
{
    const float ButtonSize = 64, IconSize = 84, RewardHeight = 120, LineHeight = 116, BarHeight = 40;

    [Template(AssetAddressConstants.Menu_TourneySummary)]
    static SceneObject Build()
    {
        VersusTourneyMenu menu = null!;
        var (rules, league) = (
            new Image { KeepsAspect = true, RaycastTarget = false }, new Image { KeepsAspect = true, RaycastTarget = false });
        var place = new Image { RaycastTarget = false };
        var collect = Kit.Button("[COLLECT]", () => menu.ButtonCollectRewards());
        var history = Kit.Button("[TOURNEY_SHOW_HISTORY]", () => menu.ButtonShowHistory());
        menu = new VersusTourneyMenu
        {
            MenuRoomRequest = (int)RoomType.PvPTourney, HeaderLabel = Kit.Heading(""),
            BackgroundImage = new TWImage { Image = place }, TourneyTypeLabel = Kit.Note("", Palette.Cream),
            RulesLabel = Kit.Text(""), TourneyTimeRemainingLabel = Kit.Note(""), PvPTokensLabel = Kit.Text("", bold: true),
            PvPTokensRegenLabel = Kit.Note(""), PlayerGearScoreLabel = Kit.Text("", bold: true, color: Palette.Brass),
            LoadoutDropdown = Kit.Dropdown([], onChange: index => menu.DropdownSetLoadoutIndex(index)),
            RulesImage = new TWImage { Image = rules }, LeagueImage = new TWImage { Image = league },
            LeagueLabel = Kit.Text("", bold: true), TrophyLabel = Kit.Text(""), WinStreakLabel = Kit.Note(""),
            ScoreProgressBar = ProgressBar.Create("bar_brass", height: 34, isTold: true), RewardTierLabel = Kit.Text("", bold: true),
            RewardsList = ResourceList.Create(RewardHeight),
            AllRewardsCollectedGroup = Kit.Text("[TOURNEY_ALL_COLLECTED]", alignment: Anchor.MiddleCenter).Object.Tall(RewardHeight),
            CollectRewardsButton = collect, RewardsToCollectNotification = MenuNotificationIcon.OnCorner(collect.Object),
            BetterScoreAvailableThroughRematchNotification = MenuNotificationIcon.OnCorner(history.Object),
            TopScoreList = Kit.List<TourneyBattleResultResource?>(
                "", () => new TourneyBattleResultCellView { GetMember = () => menu.NetMember }),
        };
        var find = Kit.CallToAction("[FIND_OPPONENT]", () => menu.ButtonFindOpponent());
        var seat = Kit.Panel(
            menu.HeaderLabel, Line(menu.RulesImage, menu.TourneyTypeLabel, menu.RulesLabel, menu.TourneyTimeRemainingLabel),
            Line(menu.LeagueImage, menu.LeagueLabel, menu.TrophyLabel, menu.WinStreakLabel), 
            new SceneObject("Place", new RectTransform())
            {
                menu.BackgroundImage, new ClipMask(), MetroTile.Covering(place), Kit.Stretched(Kit.Ornament("tile_frame")),
            }.Growing(), menu.CreateWardrobe(),
            Kit.Row(16, Kit.Column(0, Kit.Row(10, Kit.Icon("SA_PvPMenu[token]", 32), menu.PvPTokensLabel.Object.Growing()).Tall(BarHeight),
                menu.PvPTokensRegenLabel).Growing(), find).Tall(BarHeight * 2));
        var score = Kit.Panel(
            Kit.Row(16, menu.RewardTierLabel, menu.ScoreProgressBar.Object.Growing()).Tall(BarHeight), menu.RewardsList,
            menu.AllRewardsCollectedGroup,
            Kit.Row(12, collect, Kit.Button("[TOURNEY_SHOW_REWARDS]", () => menu.ButtonShowRewards()), history),
            Kit.Note("[TOURNEY_TOP_SCORES_TITLE]"), menu.TopScoreList.View.Object.Growing());
        return Kit.PanelScreen(menu, seat, score);
    }

    SceneObject CreateWardrobe() => Kit.Row(8,
        Kit.IconButton("SA_Hub[gear]", ButtonOpenInventoryGear, ButtonSize), Kit.IconButton(
            "SA_MenuIcons[book]", ButtonOpenInventorySpells, ButtonSize), LoadoutDropdown.Object.Growing(),
        Kit.Icon("SA_MenuIcons[shield]", 32), PlayerGearScoreLabel,
        Kit.IconButton("SA_MenuIcons[lamp]", ButtonShowHowToPlay, ButtonSize)).Tall(ButtonSize);

    static SceneObject Line(TWImage icon, params Label[] texts) => Kit.Row(18,
        new SceneObject("Icon", new RectTransform()) { icon, Kit.Stretched(icon.Image!) }.Sized(IconSize, IconSize),
        Kit.Column(2, [.. texts.Select(text => text.Object)]).Growing()).Tall(LineHeight);
}
