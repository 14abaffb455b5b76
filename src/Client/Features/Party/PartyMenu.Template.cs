using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class PartyMenu
{
    const int Chairs = 4;
    const float LineHeight = 40, ControlHeight = 64, StartHeight = 84;

    [Template(AssetAddressConstants.Menu_Party)]
    static SceneObject Build()
    {
        PartyMenu menu = null!;
        var (start, badge) = (new VyrnButton { Clicked = () => menu.ButtonStartBattle() }, Kit.Badge(1));
        var startLabel = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
        var loadouts = Kit.Dropdown([], onChange: index => menu.DropdownSetLoadoutIndex(index));
        var (name, difficulty, level) = (Kit.Heading(""), Centred(), Centred());
        var scores = GearScoreRow.Create();
        var battle = Kit.Column(
            10, name.Object, Kit.Row(20, difficulty.Object.Growing(), level.Object.Growing()).Tall(LineHeight), scores.Object,
            loadouts.Object.Tall(ControlHeight),
            Kit.Pressable("Start", start, "button_go", Kit.Stretched(startLabel, 10).Object).Tall(StartHeight));
        menu = new PartyMenu
        {
            MenuRoomRequest = (int)RoomType.Party, PanelPartyInfo = new PartyInfoPanel(() => menu.ButtonCreateParty(),
                () => menu.ButtonSearchForParty(), () => menu.ButtonLeaveParty(), () => menu.ButtonChooseBattle()),
            PartyMembers = [.. Enumerable.Range(0, Chairs).Select(_ => new PartyMemberSlot(
                () => menu, () => menu.ButtonInviteFriend(), () => menu.ButtonInviteKingdom()))],
            StartBattleButton = start, StartBattleLabel = startLabel,
            PartyInviteNotificationGroup = badge, LoadoutOptions = loadouts, InPartyGroup = battle,
            NoPartyNoBattleHelpLabel = Kit.Text("", alignment: Anchor.MiddleCenter), BattleNameLabel = name, DifficultyLabel = difficulty,
            LevelLabel = level, EnemyGearScore = scores,
        };
        menu.PanelPartyInfo.SearchForPartyButton.Object.Add(badge.Placed(Vector2.One));
        return Kit.PanelScreen(menu, Kit.Panel([Kit.Heading("[PARTY_HEADER]"), .. menu.PartyMembers.Select(slot => slot.Object)]),
            Kit.Panel(menu.PanelPartyInfo.Object, Kit.Divider(), battle, menu.NoPartyNoBattleHelpLabel.Object, Kit.Spacer()));
    }

    static Label Centred() => Kit.Text("", alignment: Anchor.MiddleCenter);
}
