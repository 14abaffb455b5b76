namespace Ostrevan.Client;

/// <summary>The live events that run now.</summary>
public sealed class EventsMenu : EnvironmentMenu, ILinkedMenu
{
    const float FigureHeight = 255, UprightFigure = 600, TableHeight = 90, WordsWidth = 580, WordsHeight = 150, Gap = 20;
    /// <summary>Beside and above this share of a large figure there is room for words.</summary>
    const float Shoulder = 0.62f;

    public required ItemList<LiveEventData> Events { get; init; }
    /// <summary>Sits below the only event; several need the room.</summary>
    public required SceneObject Host { get; init; }

    public override bool AwaitsNewDay => true;

    LiveEventData[] ActiveLiveEvents =>
        Owner?.GetCurrentRoomController<EventRoomController>()?.EventsRoom?.NetRoomInfo.ActiveLiveEvents ?? [];

    [Template(AssetAddressConstants.Menu_Events)]
    static SceneObject Build()
    {
        EventsMenu menu = null!;
        menu = new EventsMenu
        {
            MenuRoomRequest = (int)RoomType.Event,
            Host = Kit.Box("Host"),
            Events = Kit.List("[EVENTS_NONE_RUNNING]", () => new LiveEventButton
            {
                FindMember = () => menu.NetMember!, Open = chosen => menu.Open(chosen),
            }),
        };
        var screen = Kit.TileScreen(menu, menu.Events.Object);
        screen.Add(menu.Host);
        var figure = Kit.Icon(AssetAddressUtility.ConversationPortrait("Bard"), FigureHeight).Object;
        var counter = Kit.Counter();
        var words = Kit.Bubble(
            Kit.Text("[EVENTS_HEADER]", FontSizes.Heading, Palette.Ink, bold: true),
            Kit.Text("[EVENTS_SUBTITLE_SHORT]", color: Palette.Ink));
        foreach (var part in new[] { figure, counter, words }) menu.Host.Add(part);
        screen.Add(new TableLayout(isNarrow => Arrange(menu.Host, figure, counter, words, isNarrow)));
        return screen;
    }

    static void Arrange(SceneObject host, SceneObject figure, SceneObject counter, SceneObject words, bool isNarrow)
    {
        var width = TableLayout.Width;
        var table = TableLayout.Height - TableHeight;
        var height = isNarrow ? UprightFigure : FigureHeight;
        var figureWidth = height * CounterStage.FigureShape;
        var reach = isNarrow ? figureWidth * Shoulder : figureWidth + Gap;
        var left = isNarrow ? width - TableLayout.Edge - WordsWidth - reach : (width - reach - WordsWidth) / 2;
        host.At(0, 0, width, TableLayout.Height);
        figure.At(left, table + CounterStage.Foot - height, figureWidth, height);
        counter.LayTable(table);
        words.At(left + reach, table - (isNarrow ? height * Shoulder : Gap) - WordsHeight, WordsWidth, WordsHeight);
    }

    public override void LoadData(MenuData? menuData)
    {
        RefreshData();
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }

    public void RefreshData()
    {
        Events.Items = ActiveLiveEvents;
        Host.SetActive(ActiveLiveEvents.Length == 1);
    }

    public void FollowLink(string data)
    {
        if (Array.Find(ActiveLiveEvents, running => $"{running.EventId}" == data) is { } linked) Open(linked);
    }

    void Open(LiveEventData chosen) =>
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.LiveEventMenu(chosen.EventType));
}
