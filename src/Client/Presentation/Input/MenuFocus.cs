using System.Numerics;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

/// <summary>Knows where keys and gamepad begin: in a new menu where it wants them to, else at its first control; and where
/// they left when the player comes back.</summary>
sealed class MenuFocus
{
    /// <summary>The system bar and notices come after the menus that the player has opened.</summary>
    static readonly LayerType[] order =
        [LayerType.Overlay, LayerType.Popup, LayerType.Anchor, LayerType.Primary, LayerType.Utility,
            LayerType.Notification, LayerType.Loading];

    /// <summary>The last one of each menu, for each that was on top; the latest stands at the end.</summary>
    readonly List<Place> places = [];
    (Selectable? Control, VyrnMenu? Menu) noted;

    /// <summary>The menu that the player is in.</summary>
    public VyrnMenu? TopMenu { get; private set; }

    /// <summary>The player has come to another menu.</summary>
    public event Action? Entered;

    static Navigator Navigator => Engine.Current.Navigator;

    public void Update()
    {
        NotePlace();
        var top = FindTop();
        if (top == TopMenu || top is { InputBlocked: true } || !Engine.Current.Events.AcceptsMouse || IsCovered()) return;
        TopMenu = top;
        places.RemoveAll(static place => !place.Menu.Exists());
        if (top != null) Entered?.Invoke();
    }

    /// <summary>None while a popup, or a menu that is still at work, has nothing to go to yet: the system bar beside it is not meant.
    /// </summary>
    public Selectable? FindStart()
    {
        VyrnMenu[] menus = [.. Menus];
        // Another step may wait there by now, and an old place would lead past it.
        if (places.FindLast(place => place.Menu == menus.FirstOrDefault() && place.Wanted == place.Menu.InitialSelection) is { } own)
        {
            // The player may have left from another menu, such as the system bar. One that was used elsewhere is not meant.
            var last = places.FindLast(place => place == own || place.Top == own.Menu && menus.Contains(place.Menu))!;
            if ((Find(last) ?? Find(own) ?? FindNextInList(own)) is { } next) return next;
        }
        var isWaiting = menus is [{ InputBlocked: true } or { MenuReplaceType: ReplaceType.PopOver }
            or { Owner.Layer: LayerType.Popup or LayerType.Overlay }, ..];
        var isChanging = order.Any(static layer => Get(layer) is { Transitioning: true });
        foreach (var menu in menus)
        {
            if (isWaiting && menu.Owner is { Layer: LayerType.Utility }) return null;
            if (FindWanted(menu) is { } wanted) return wanted;
            // What comes or goes may cover it for a moment.
            if (isChanging && menu.HasInitialSelection) return null;
            if (FindFirst(menu) is { } first) return first;
        }
        return Navigator.FindFirst();
    }

    /// <summary>A list that has changed may show the same in another of its cells.</summary>
    static Selectable? Find(Place place) =>
        place.Subject == null || place.Control.Exists() && place.Subject.Equals(SubjectOf(place.Control))
            ? IsUsable(place.Control) ? place.Control : null
            : Selectable.All.FirstOrDefault(control =>
                control.Object.IsAtOrBelow(place.Menu.Object) && place.Subject.Equals(SubjectOf(control)) && IsUsable(control));

    static object? SubjectOf(Selectable control) => control.Object.GetComponentInParent<ListCell>()?.Subject;

    /// <summary>What lies now where a row was that has gone, or can't be used any more. Beside the list, when that was its last.</summary>
    static Selectable? FindNextInList(Place gone)
    {
        return gone.List.IfExists() is { IsActiveAndEnabled: true } list ? FindNearest(list.Object) ?? FindNearest(gone.Menu.Object) : null;

        Selectable? FindNearest(SceneObject below) =>
            Selectable.All.Where(control => control.Object.IsAtOrBelow(below) && IsUsable(control))
                .MinBy(control => Vector2.DistanceSquared(PointOf(control), gone.Point));
    }

    static Vector2 PointOf(Selectable control) =>
        control.Rectangle.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.CenterMiddle);

    /// <summary>Asked in every frame, so it leaves no garbage.</summary>
    public static VyrnMenu? FindTop()
    {
        foreach (var layer in order)
        {
            if (Get(layer) is not { } system) continue;
            foreach (var menu in system.CurrentMenus)
                if (menu is { Object.ActiveInHierarchy: true }) return menu;
        }
        return null;
    }

    /// <summary>Nothing can be gone to before the last of a loading screen has faded.</summary>
    static bool IsCovered()
    {
        if (Get(LayerType.Loading) is not { } system) return false;
        foreach (var menu in system.CurrentMenus)
            if (menu is { Object.ActiveInHierarchy: true }) return true;
        return false;
    }

    static IEnumerable<VyrnMenu> Menus =>
        order.Select(Get).OfType<MenuSystem>().SelectMany(system => system.CurrentMenus)
            .Where(menu => menu is { Object.ActiveInHierarchy: true });

    /// <summary>The wanted control, or the first that can be used where there are several.</summary>
    static Selectable? FindWanted(VyrnMenu menu)
    {
        if (menu.InitialSelection.IfExists()?.Object is not { } place) return null;
        return place.GetComponentInChildren<Selectable>() is { } wanted && IsUsable(wanted) ? wanted : Navigator.FindFirst(place);
    }

    static Selectable? FindFirst(VyrnMenu menu)
    {
        var first = Navigator.FindFirst(menu.Object, last: menu.CloseButton);
        return first is VyrnTabToggle && FindOpenTab(menu) is { } open && IsUsable(open) ? open : first;
    }

    /// <summary>A menu may open with another page than its first.</summary>
    static VyrnTabToggle? FindOpenTab(VyrnMenu menu) =>
        menu is VyrnTabbedMenu tabs ? tabs.TabButtons.ElementAtOrDefault(tabs.ActiveTabIndex) : null;

    static bool IsUsable(Selectable control) => control.Exists() && Navigator.CanGoTo(control);

    /// <summary>A gamepad's pointer has been led there, which selects nothing.</summary>
    public void NotePlace(Selectable start)
    {
        if (start.Object.GetComponentInParent<VyrnMenu>() is { } menu) NotePlace(menu, start);
    }

    void NotePlace()
    {
        var selected = Engine.Current.Events.Selected?.GetComponent<Selectable>();
        // A lesson borrows controls from their menu.
        var menu = selected?.Object.GetComponentInParent<VyrnMenu>();
        if (noted == (selected, menu)) return;
        noted = (selected, menu);
        // Until a menu is ready, an early press finds only a part of its controls. It is entered after that.
        if (menu != null && (menu == TopMenu || !menu.InputBlocked)) NotePlace(menu, selected!);
    }

    void NotePlace(VyrnMenu menu, Selectable selected)
    {
        var top = FindTop();
        places.RemoveAll(place => place.Menu == menu && (place.Top == top || !place.Top.Exists()));
        places.Add(new(
            menu, top, selected, SubjectOf(selected), selected.Object.GetComponentInParent<ScrollView>(), PointOf(selected),
            menu.InitialSelection));
    }

    /// <param name="Top">In which the player was then.</param>
    /// <param name="Subject">What it was about, in a list of many.</param>
    /// <param name="List">Where it stood in one.</param>
    /// <param name="Wanted">Where the menu wanted players to be then.</param>
    sealed record Place(
        VyrnMenu Menu, VyrnMenu? Top, Selectable Control, object? Subject, ScrollView? List, Vector2 Point, RectTransform? Wanted);
}
