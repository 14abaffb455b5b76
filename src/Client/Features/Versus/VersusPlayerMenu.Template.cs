namespace Ostrevan.Client;

public sealed partial class VersusPlayerMenu
{
    const float ButtonSize = 64, FightWidth = 330, FightHeight = 84, StakeHeight = 150;

    [Template(AssetAddressConstants.Menu_VersusPlayer)]
    static SceneObject Build() => Build(RoomType.PvPQuickBattle);

    [Template(AssetAddressConstants.Menu_VersusTourneyPlayer)]
    static SceneObject BuildForTourneys() => Build(RoomType.PvPTourney);

    static SceneObject Build(RoomType room)
    {
        VersusPlayerMenu menu = null!;
        var (loadouts, header) = (Kit.Dropdown([], onChange: index => menu.DropdownSetLoadoutIndex(index)), Kit.Heading(""));
        (header.Wraps, header.Shrinks) = (false, true);
        var wardrobe = Kit.Row(8, Kit.IconButton("SA_Hub[gear]", () => menu.ButtonOpenInventoryGear(), ButtonSize),
            Kit.IconButton("SA_MenuIcons[book]", () => menu.ButtonOpenInventorySpells(), ButtonSize), loadouts.Object.Growing()).Tall(
                ButtonSize);
        menu = new VersusPlayerMenu
        {
            MenuRoomRequest = (int)room, HeaderLabel = header, LoadoutDropdown = loadouts,
            PlayerSummaryPanel = VersusPlayerSummaryPanel.Create(slot => menu.ShowMinionVault(slot), wardrobe),
            // As much room below the minions as the wardrobe takes: those of both sides stand face to face.
            OpponentSummaryPanel = VersusPlayerSummaryPanel.Create(null, Kit.Box("Room").Tall(ButtonSize)),
            OpponentDetailsList = HeroStatList.Create<PuzzleCharacterStatList>(),
            DetailsTitle = Kit.Text("", bold: true), DetailsLabel = Kit.Note(""), StakeLabel = Kit.Text(""),
            PvPTokensRegenLabel = Kit.Note(""),
            BattleButton = new VyrnButton { Clicked = () => menu.ButtonStartBattle() },
            BattleLabel = Kit.Text("[START_THE_FIGHT]", bold: true, alignment: Anchor.MiddleCenter),
        };
        var fight = Kit.Pressable("Fight", menu.BattleButton, "button_go", Kit.Stretched(menu.BattleLabel, 10).Object);
        var opponent = Kit.Column(8, menu.OpponentSummaryPanel.Object.Growing(), menu.OpponentDetailsList.Object.Growing());
        var stake = Kit.Row(20, Kit.Column(2, menu.DetailsTitle, menu.DetailsLabel, menu.StakeLabel, menu.PvPTokensRegenLabel).Growing(),
            Kit.IconButton("SA_MenuIcons[search]", () => menu.ToggleViewOpponentDetails(), ButtonSize),
            Kit.IconButton("SA_MenuIcons[lamp]", () => menu.ButtonShowHowToPlay(), ButtonSize),
            fight.Sized(FightWidth, FightHeight, flexible: 0)).Tall(StakeHeight);
        return Kit.Screen(header, menu, Kit.Halves(menu.PlayerSummaryPanel, opponent), stake);
    }
}
