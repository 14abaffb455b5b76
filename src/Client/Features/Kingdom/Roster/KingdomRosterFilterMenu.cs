namespace Ostrevan.Client;

/// <summary>Asks by what the members are to be sorted, and shows it at once.</summary>
public sealed class KingdomRosterFilterMenu : VyrnMenu
{
    Action? onFilterChanged;

    /// <summary>One for each order.</summary>
    public required Toggle[] SortOrderToggles { get; init; }

    [Template(AssetAddressConstants.Menu_KingdomRosterFilter)]
    static SceneObject Build()
    {
        var group = new ToggleGroup();
        var menu = new KingdomRosterFilterMenu
        {
            SortOrderToggles =
                [.. Enum.GetValues<KingdomRosterFilter.FilterOrder>().Select(order => Kit.RadioButton(NameOf(order), group))],
        };
        var choices = Kit.Column(8, [.. menu.SortOrderToggles.Select(toggle => toggle.Object)]);
        choices.Add(group);
        return Kit.Popup("[KINGDOM_SORT_HEADER]", menu, 620, choices);
    }

    [Sample]
    static MenuData Sample() => new InitData(KingdomRosterFilter.Filter, () => { });

    public static string NameOf(KingdomRosterFilter.FilterOrder order) => $"[KINGDOM_SORT_{order.ToString().ToUpperInvariant()}]";

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        onFilterChanged = data.OnFilterChanged;
        foreach (var (index, toggle) in SortOrderToggles.Index())
        {
            toggle.SetWithoutNotify(index == (int)data.ActiveFilter.SortOrder);
            toggle.SwitchedOn = () =>
            {
                data.ActiveFilter.SortOrder = (KingdomRosterFilter.FilterOrder)index;
                onFilterChanged();
            };
        }
        base.LoadData(menuData);
    }

    public sealed class InitData(KingdomRosterFilter activeFilter, Action onFilterChanged) : MenuData
    {
        public KingdomRosterFilter ActiveFilter { get; } = activeFilter;
        public Action OnFilterChanged { get; } = onFilterChanged;
    }
}
