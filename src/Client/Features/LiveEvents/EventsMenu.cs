namespace Ostrevan.Client;

/// <summary>The live events that run now.</summary>
public sealed class EventsMenu : EnvironmentMenu, ILinkedMenu
{
    public required ItemList<LiveEventData> Events { get; init; }

    LiveEventData[] ActiveLiveEvents =>
        Owner?.GetCurrentRoomController<EventRoomController>()?.EventsRoom?.NetRoomInfo.ActiveLiveEvents ?? [];

    [Template(AssetAddressConstants.Menu_Events)]
    static SceneObject Build()
    {
        EventsMenu menu = null!;
        menu = new EventsMenu
        {
            MenuRoomRequest = (int)RoomType.Event,
            Events = Kit.List("[EVENTS_NONE_RUNNING]", () => new LiveEventButton
            {
                FindMember = () => menu.NetMember!, Open = chosen => menu.Open(chosen),
            }),
        };
        return Kit.TileScreen(menu, menu.Events.Object);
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
