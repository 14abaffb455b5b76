namespace Ostrevan.Client;

public sealed partial class PartySearchResultMenu
{
    const float Gap = 20, ListWidth = 640, CardHeight = 176, UprightCard = 300, TagHeight = 104, JoinWidth = 330,
        ButtonHeight = 92, FigureShape = 4 / 3f, UprightStage = 640;

    /// <summary>How much wider than its chair a figure's picture is. In an upright window they sit close together.</summary>
    const float FigureShare = 2.2f, UprightShare = 2.4f;

    [Template(AssetAddressConstants.Menu_PartySearchResults)]
    static SceneObject Build()
    {
        PartySearchResultMenu menu = null!;
        var group = new ToggleGroup();
        menu = new PartySearchResultMenu
        {
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Party,
            JoinPartyButton = Kit.CallToAction("[JOIN_PARTY]", () => menu.ButtonJoinParty()),
            Guests = [.. Enumerable.Range(0, MostPartyMembers).Select(_ => new TableGuest())],
            Place = new TWImage { Image = new Image { RaycastTarget = true } }, KindLabel = Kit.Note("", Palette.QuietInk),
            BattleLabel = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true), Scores = GearScoreRow.Create(),
            Scroller = Kit.List<FoundPartyRow>("", () => new PartySearchResultEntry(group)
            {
                GetMember = () => menu.NetMember!, IsSelected = party => menu.SelectedPartyId == party, Chosen = row => menu.Choose(row),
            }),
        };
        menu.InitialSelection = menu.JoinPartyButton.Rectangle;
        menu.BattleLabel.Wraps = false;
        menu.BattleLabel.Shrinks = true;
        menu.Scroller.GetRowLength = PartySearchResultEntry.GetHeight;
        menu.Scroller.Object.Add(group);
        menu.Scores.Object.Add(Kit.Ornament("pill"));
        menu.Scores.GetComponent<HorizontalGroup>()!.Padding = new Padding(18, 0, 0, 0);
        var words = Kit.Column(2, menu.BattleLabel, menu.KindLabel);
        var list = Kit.Panel(Kit.Heading("[SEARCH_RESULTS_HEADER]"), menu.Scroller.View.Object.Growing());
        var card = new SceneObject("Card", new RectTransform())
        {
            Kit.Ornament("parchment"), words, menu.Scores.Object, menu.JoinPartyButton.Object,
        };
        var counter = Kit.Counter();
        var root = Kit.Menu(menu, [MetroTile.Covering(menu.Place.Image!), .. menu.Guests.Select(guest => guest.Figure).Reverse(), counter,
            .. menu.Guests.Select(guest => guest.Card), card, list]);
        root.Add(menu.Place);
        root.Add(new TableLayout(isNarrow => menu.Arrange(counter, card, words, list, isNarrow)));
        return root;
    }

    /// <summary>The chosen party sits at its table; the others are on the list beside it, or below in an upright window.</summary>
    void Arrange(SceneObject counter, SceneObject card, SceneObject words, SceneObject list, bool isNarrow)
    {
        var edge = TableLayout.Edge;
        var top = SystemBarLook.GetBottom(isNarrow) + Gap;
        var width = TableLayout.Width;
        var bottom = TableLayout.Height - edge;
        var stage = width - 2 * edge - (isNarrow ? 0 : ListWidth + Gap);
        var cardHeight = isNarrow ? UprightCard : CardHeight;
        var cardTop = isNarrow ? top + UprightStage : bottom - cardHeight;
        var table = cardTop - Gap - TableKit.CounterHeight;
        counter.LayTable(table);
        var seat = stage / Guests.Length;
        var height = Math.Min(seat * (isNarrow ? UprightShare : FigureShare) / FigureShape, table - top + Gap);
        foreach (var (place, guest) in Guests.Index())
        {
            guest.Figure.At(edge + (place + 0.5f) * seat - height * FigureShape / 2, table + Gap - height, height * FigureShape, height);
            guest.Card.At(edge + place * seat + 8, table + TableKit.CounterHeight - TagHeight, seat - 16, TagHeight);
        }
        card.At(edge, cardTop, stage, cardHeight);
        ArrangeCard(words, stage, cardHeight, isNarrow);
        if (isNarrow) list.At(edge, cardTop + cardHeight + Gap, stage, bottom - cardTop - cardHeight - Gap);
        else list.At(width - edge - ListWidth, top, ListWidth, bottom - top);
    }

    void ArrangeCard(SceneObject words, float width, float height, bool isNarrow)
    {
        const float padding = 32;
        var inside = width - 2 * padding;
        if (isNarrow)
        {
            words.At(padding, 22, inside, 84);
            Scores.Object.At(padding, 116, inside, 52);
            JoinPartyButton.Object.At(padding, height - 22 - ButtonHeight, inside, ButtonHeight);
            return;
        }
        words.At(padding, 20, inside - JoinWidth - Gap, 72);
        Scores.Object.At(padding, 100, inside - JoinWidth - Gap, 52);
        JoinPartyButton.Object.At(padding + inside - JoinWidth, (height - ButtonHeight) / 2, JoinWidth, ButtonHeight);
    }
}
