using System.Runtime.CompilerServices;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

/// <summary>Knows where keys and gamepad begin in a menu: where they were last, else where the menu wants it, else at its
/// first control.</summary>
sealed class MenuFocus
{
    /// <summary>The system bar and notices come after the menus that the player has opened.</summary>
    static readonly LayerType[] order =
        [LayerType.Overlay, LayerType.Popup, LayerType.Anchor, LayerType.Primary, LayerType.Utility, LayerType.Notification, LayerType.Loading];

    readonly ConditionalWeakTable<VyrnMenu, Selectable> places = [];
    Selectable? noted;

    /// <summary>The menu that the player is in.</summary>
    public VyrnMenu? TopMenu { get; private set; }

    static Navigator Navigator => Engine.Current.Navigator;

    public void Update()
    {
        NotePlace();
        var top = Menus.FirstOrDefault();
        if (top == TopMenu || top is { InputBlocked: true } || !Engine.Current.Events.AcceptsMouse) return;
        TopMenu = top;
        if (top != null && Navigator.IsInUse) Navigator.SelectFirst();
    }

    public Selectable? FindStart() => Menus.Select(FindStart).FirstOrDefault(start => start != null);

    static IEnumerable<VyrnMenu> Menus =>
        order.Select(Get).OfType<MenuSystem>().SelectMany(system => system.CurrentMenus).Where(menu => menu is { Object.ActiveInHierarchy: true });

    Selectable? FindStart(VyrnMenu menu) =>
        Usable(places.TryGetValue(menu, out var place) ? place : null)
        ?? Usable(InitialSelectionOf(menu)) ?? Navigator.FindFirst(menu.Object);

    static Selectable? InitialSelectionOf(VyrnMenu menu) =>
        UserPreferences.Settings.ControllerOverrideCursorPositionsEnabled
            ? menu.InitialSelection.IfExists()?.Object.GetComponentInChildren<Selectable>() : null;

    static Selectable? Usable(Selectable? control) => control.Exists() && Navigator.CanGoTo(control) ? control : null;

    void NotePlace()
    {
        var selected = Engine.Current.Events.Selected?.GetComponent<Selectable>();
        if (selected == noted) return;
        noted = selected;
        if (selected?.Object.GetComponentInParent<VyrnMenu>() is { } menu) places.AddOrUpdate(menu, selected);
    }
}
