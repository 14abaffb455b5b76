namespace Ostrevan.Client;

public sealed partial class PartyMenu
{
    const int Chairs = 4;
    const float LineHeight = 40, ControlHeight = 72, BelowHeight = 330, InfoWidth = 640, Gap = 20,
        UprightBelow = 390, FigureShape = 4 / 3f;

    /// <summary>How much wider than its chair a figure's picture is. In an upright window they sit close together.</summary>
    const float FigureShare = 1.8f, UprightShare = 2.5f;

    [Template(AssetAddressConstants.Menu_Party)]
    static SceneObject Build()
    {
        PartyMenu menu = null!;
        var start = new VyrnButton { Clicked = () => menu.ButtonStartBattle() };
        var badge = Kit.Badge(1);
        var startLabel = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
        var loadouts = LoadoutChooser.Create(() => menu);
        var name = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true);
        var difficulty = Kit.Text("", color: Palette.Ink);
        var level = Kit.Text("", color: Palette.Ink, alignment: Anchor.MiddleRight);
        var scores = GearScoreRow.Create();
        scores.Object.Add(Kit.Ornament("pill"));
        scores.GetComponent<HorizontalGroup>()!.Padding = new Padding(18, 0, 0, 0);
        var battle = Kit.Column(
            10, name.Object, Kit.Row(20, difficulty.Object.Growing(), level.Object.Growing()).Tall(LineHeight), scores.Object,
            Kit.Row(14, loadouts.Object.Growing(),
                Kit.Pressable("Start", start, "button_go", Kit.Stretched(startLabel, 10).Object).Growing()).Tall(ControlHeight));
        var accept = Kit.CallToAction("[JOIN_PARTY]", () => menu.ButtonAcceptInvitation());
        menu = new PartyMenu
        {
            AcceptInvitationButton = accept, InvitationGroup = Kit.Row(accept, Kit.Spacer()),
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Party,
            PanelPartyInfo = new PartyInfoPanel(() => menu.ButtonCreateParty(),
                () => menu.ButtonSearchForParty(), () => menu.ButtonLeaveParty(), () => menu.ButtonChooseBattle()),
            PartyMembers = [.. Enumerable.Range(0, Chairs).Select(_ => new PartyMemberSlot(
                () => menu, () => menu.ButtonInviteFriend(), () => menu.ButtonInviteKingdom()))],
            StartBattleButton = start, StartBattleLabel = startLabel,
            PartyInviteNotificationGroup = badge, LoadoutOptions = loadouts, InPartyGroup = battle,
            NoPartyNoBattleHelpLabel = Kit.Text("", color: Palette.Ink), BattleNameLabel = name, DifficultyLabel = difficulty,
            LevelLabel = level, EnemyGearScore = scores,
        };
        menu.PanelPartyInfo.SearchForPartyButton.Object.Add(badge.Placed(System.Numerics.Vector2.One));
        var card = Kit.Parchment(battle, menu.NoPartyNoBattleHelpLabel.Object, menu.InvitationGroup);
        var counter = Kit.Counter();
        var info = Kit.Panel(menu.PanelPartyInfo.Object);
        card.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        // Their weapons reach to the left, and must not hide a neighbour's face.
        var figures = menu.PartyMembers.Select(chair => chair.Figure).Reverse();
        var places = menu.PartyMembers.Select(chair => chair.Place);
        var root = Kit.Menu(menu, [.. figures, counter, .. places, card, info]);
        root.Add(new TableLayout(isNarrow => menu.Arrange(counter, card, info, isNarrow)));
        return root;
    }

    /// <summary>The party sits at the table. Below it lies what they will fight, and what company is worth.</summary>
    void Arrange(SceneObject counter, SceneObject card, SceneObject info, bool isNarrow)
    {
        var edge = TableLayout.Edge;
        var top = SystemBarLook.GetBottom(isNarrow) + Gap;
        var stage = TableLayout.Width - 2 * TableLayout.Edge;
        var bottom = TableLayout.Height - edge;
        var height = isNarrow ? UprightBelow : BelowHeight;
        var cardTop = bottom - height - (isNarrow ? height + Gap : 0);
        var table = cardTop - Gap - TableKit.CounterHeight;
        counter.LayTable(table);
        var seat = stage / Chairs;
        var figure = Math.Min(seat * (isNarrow ? UprightShare : FigureShare) / FigureShape, table - top + Gap);
        foreach (var (i, chair) in PartyMembers.Index())
        {
            chair.Figure.At(edge + (i + 0.5f) * seat - figure * FigureShape / 2, table + Gap - figure, figure * FigureShape, figure);
            chair.Place.At(edge + i * seat + 10, table + TableKit.CounterHeight - PartyMemberSlot.PlaceHeight - 4, seat - 20,
                PartyMemberSlot.PlaceHeight);
        }
        card.At(edge, cardTop, isNarrow ? stage : stage - InfoWidth - Gap, height);
        if (isNarrow) info.At(edge, cardTop + height + Gap, stage, height);
        else info.At(edge + stage - InfoWidth, cardTop, InfoWidth, height);
    }
}
