namespace Ostrevan.Client;

/// <summary>The live events that run now.</summary>
public sealed class EventsMenu : EnvironmentMenu, ILinkedMenu
{
    const float Width = 1240;

    public required ItemList<LiveEventData> Events { get; init; }

    LiveEventData[] ActiveLiveEvents =>
        Owner?.GetCurrentRoomController<EventRoomController>()?.EventsRoom?.NetRoomInfo.ActiveLiveEvents ?? [];

    [Template("PF_Menu_Events")]
    static SceneObject Build()
    {
        EventsMenu menu = null!;
        menu = new EventsMenu
        {
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Event,
            Events = Kit.List("[EVENTS_NONE_RUNNING]", () => new LiveEventButton
            {
                FindMember = () => menu.NetMember!, Open = chosen => menu.Open(chosen),
            }),
        };
        var list = menu.Events.Object;
        var root = Kit.Menu(menu, MenuBlocker.Build(), list);
        root.Add(new TableLayout(isNarrow =>
        {
            var (top, width) =
                (SystemBarLook.GetBottom(isNarrow) + TableLayout.Edge, Math.Min(Width, TableLayout.Width - 2 * TableLayout.Edge));
            list.At((TableLayout.Width - width) / 2, top, width, TableLayout.Height - top - TableLayout.Edge);
        }));
        return root;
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

    public void RefreshData() => Events.Items = ActiveLiveEvents;

    public void FollowLink(string data)
    {
        if (Array.Find(ActiveLiveEvents, running => $"{running.EventId}" == data) is { } linked) Open(linked);
    }

    void Open(LiveEventData chosen) =>
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.LiveEventMenu(chosen.EventType));
}
