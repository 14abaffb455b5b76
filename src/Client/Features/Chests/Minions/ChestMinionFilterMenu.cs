namespace Ostrevan.Client;

/// <summary>Asks by what the minions are to be sorted.</summary>
public class ChestMinionFilterMenu : VyrnMenu
{
    Action<int>? onFilterUpdated;
    Action? onMenuClosed;

    /// <summary>One for each way of sorting, in order.</summary>
    public required VyrnToggle[] SortOrderToggles { get; init; }
    public int CurrentSortMode { get; private set; }

    [Template(AssetAddressConstants.Menu_ChestMinionFilter)]
    static SceneObject Build()
    {
        var group = new ToggleGroup();
        var menu = new ChestMinionFilterMenu
        {
            SortOrderToggles = [.. Enum.GetNames<MinionList.SortMode>()
                .Select(mode => (VyrnToggle)Kit.RadioButton($"[MINION_SORT_{mode.ToUpperInvariant()}]", group))],
        };
        var choices = Kit.Column(10, [.. menu.SortOrderToggles.Select(toggle => toggle.Object)]);
        choices.Add(group);
        return Kit.Popup("[MINION_SORT_HEADER]", menu, 560, choices);
    }

    [Sample]
    static MenuData Sample() => new InitData(0, null, null);

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        CurrentSortMode = data.CurrentSortMode;
        onFilterUpdated = data.OnFilterUpdated;
        onMenuClosed = data.OnMenuClosed;
        for (var mode = 0; mode < SortOrderToggles.Length; mode++)
        {
            var chosen = mode;
            SortOrderToggles[mode].SetWithoutNotify(mode == CurrentSortMode);
            SortOrderToggles[mode].Pressed = () => FilterUpdated(chosen);
        }
        base.LoadData(menuData);
    }

    public void FilterUpdated(int sortMode)
    {
        onFilterUpdated?.Invoke(sortMode);
        CloseMenu();
    }

    public override void CloseMenu()
    {
        onMenuClosed?.Invoke();
        base.CloseMenu();
    }

    /// <param name="currentSortMode">A <see cref="MinionList.SortMode"/>, as is what the update hears.</param>
    public sealed class InitData(int currentSortMode, Action<int>? onFilterUpdated, Action? onMenuClosed) : MenuData
    {
        public int CurrentSortMode { get; } = currentSortMode;
        public Action<int>? OnFilterUpdated { get; } = onFilterUpdated;
        public Action? OnMenuClosed { get; } = onMenuClosed;
    }
}
