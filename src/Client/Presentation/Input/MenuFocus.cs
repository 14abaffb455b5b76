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

    /// <summary>The last one of each menu, and where the menu wanted players to be then; the latest stands at the end.</summary>
    readonly List<(VyrnMenu Menu, Selectable Control, RectTransform? Wanted)> places = [];
    Selectable? noted;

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

    public Selectable? FindStart()
    {
        // Another step may wait there by now, and an old place would lead past it.
        var isBack = Menus.FirstOrDefault() is { } top
            && places.Exists(place => place.Menu == top && place.Wanted == top.InitialSelection);
        return (isBack ? places.FindLast(static place => IsUsable(place.Control)).Control : null)
            ?? Menus.Select(FindStart).FirstOrDefault(start => start != null);
    }

    /// <summary>Asked in every frame, so it leaves no garbage.</summary>
    static VyrnMenu? FindTop()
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

    static Selectable? FindStart(VyrnMenu menu)
    {
        if (InitialSelectionOf(menu) is { } wanted && IsUsable(wanted)) return wanted;
        var first = Navigator.FindFirst(menu.Object, last: menu.CloseButton);
        return first is VyrnTabToggle && FindOpenTab(menu) is { } open && IsUsable(open) ? open : first;
    }

    /// <summary>A menu may open with another page than its first.</summary>
    static VyrnTabToggle? FindOpenTab(VyrnMenu menu) =>
        menu is VyrnTabbedMenu tabs ? tabs.TabButtons.ElementAtOrDefault(tabs.ActiveTabIndex) : null;

    static Selectable? InitialSelectionOf(VyrnMenu menu) =>
        UserPreferences.Settings.ControllerOverrideCursorPositionsEnabled
            ? menu.InitialSelection.IfExists()?.Object.GetComponentInChildren<Selectable>() : null;

    static bool IsUsable(Selectable control) => control.Exists() && Navigator.CanGoTo(control);

    /// <summary>A gamepad's pointer has been led there, which selects nothing.</summary>
    public void NotePlace(Selectable start)
    {
        if (start.Object.GetComponentInParent<VyrnMenu>() is { } menu) NotePlace(menu, start);
    }

    void NotePlace()
    {
        var selected = Engine.Current.Events.Selected?.GetComponent<Selectable>();
        if (selected == noted) return;
        noted = selected;
        // Until a menu is ready, an early press finds only a part of its controls. It is entered after that.
        if (selected?.Object.GetComponentInParent<VyrnMenu>() is { } menu && (menu == TopMenu || !menu.InputBlocked))
            NotePlace(menu, selected);
    }

    void NotePlace(VyrnMenu menu, Selectable selected)
    {
        places.RemoveAll(place => place.Menu == menu);
        places.Add((menu, selected, menu.InitialSelection));
    }
}
