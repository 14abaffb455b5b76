namespace Ostrevan.Client;

/// <summary>The adventures that can be played now, and the one that comes next.</summary>
public sealed class AdventureMenu : EnvironmentMenu, ILinkedMenu
{
    public required ItemList<AdventureSelectTile.Offer> Adventures { get; init; }

    [Template(AssetAddressConstants.Menu_Adventure)]
    static SceneObject Build()
    {
        AdventureMenu menu = null!;
        menu = new AdventureMenu
        {
            HelpTutorialId = Tutorials.Id.Adventure,
            Adventures = Kit.List("[ADVENTURES_NONE]", () => new AdventureSelectTile
            {
                FindMember = () => menu.NetMember!, Open = chosen => menu.OnAdventureSelected(chosen), Ended = () => menu.RefreshData(),
            }),
        };
        return Kit.TileScreen(menu, menu.Adventures.Object);
    }

    public override void LoadData(MenuData? menuData)
    {
        RefreshData();
        MecUtility.DoActionWhenFalse(this, GetIsBusy, () => base.LoadData(menuData));
    }

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }

    /// <summary>One whose map cannot be read is left out.</summary>
    public void RefreshData()
    {
        var now = NetMember!.GetDate();
        var events = AdventureEventDataManager.GetActiveAdventures(now);
        if (AdventureEventDataManager.GetNextAdventure(now) is { } next) events.Add(next);
        var offers = new AdventureSelectTile.Offer?[events.Count];
        var awaited = events.Count;
        if (awaited == 0) Adventures.Items = [];
        foreach (var (index, adventure) in events.Index())
        {
            var hold = HoldInput();
            AdventureDataManager.Get(adventure.GetAdventureId(), map =>
            {
                hold.Dispose();
                offers[index] = map == null ? null : new(adventure, map);
                if (--awaited == 0 && this.Exists()) Adventures.Items = [.. offers.OfType<AdventureSelectTile.Offer>()];
            });
        }
    }

    public void FollowLink(string data)
    {
        var linked = Adventures.Items.FirstOrDefault(offer => $"{offer.Event.GetAdventureId()}" == data);
        if (linked != null) OnAdventureSelected(linked.Event.Id);
    }

    /// <summary>Nobody can set out before the day.</summary>
    public void OnAdventureSelected(int eventId)
    {
        var chosen = Adventures.Items.FirstOrDefault(offer => offer.Event.Id == eventId)?.Event;
        if (chosen == null || chosen.StartDate > NetMember!.GetDate()) return;
        // A link may have led here from a fight on the map, which still lies below.
        if (Owner!.TryGetMenu<AdventureMapMenu>(out var open)) Owner.BringForward(open);
        else LoadingScreenUtility.DoWithLoadingScreen(
            OpenMapAsync(eventId), AssetAddressConstants.Menu_LoadingScreen,
            new LoadingMenu.InitData(chosen.BackgroundAddress ?? "", mainText: chosen.Name ?? ""));
    }

    IEnumerator<Wait> OpenMapAsync(int eventId)
    {
        yield return Wait.For(Owner!.BeginPushChildMenu(
            AssetAddressConstants.Menu_AdventureMap, roomContext: ClientRoom_Adventure.Context(eventId, AdventureModeType.Event)));
    }
}
