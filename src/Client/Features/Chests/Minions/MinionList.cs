namespace Ostrevan.Client;

/// <summary>The player's minions, side by side, of which one is sent to open a chest.</summary>
public sealed partial class MinionList : ScrollerList<MinionDataProgress>
{
    /// <summary>As it is stored; in all of them the best stands first.</summary>
    public enum SortMode { SpeedDescending, CunningDescending, MightDescending }

    /// <summary>Catches drags, as long as there is something to scroll.</summary>
    public required Image ScrollerBacking { get; init; }
    public required VyrnToggle SortMenuToggle { get; init; }
    /// <summary>Shows the way of sorting as a theme.</summary>
    public required SelectableVisualController SortMenuToggleVisualController { get; init; }

    public ListView MinionScroller => Scroller;
    public IReadOnlyList<MinionDataProgress> Minions => Data ?? [];
    public VyrnMenu? ParentMenu { get; private set; }
    public Member? NetMember { get; private set; }

    /// <summary>The chest that is to be opened; none for a plain list.</summary>
    public ChestResource? ActioningChestResource { get; private set; }

    /// <summary>Hears the resource id.</summary>
    public Action<long>? OnMinionSelected { get; set; }

    public int RoughCountOfFittableEntries => (int)(ScrollerBacking.Rectangle!.Width / MinionListEntry.Width);

    public void SetData(IEnumerable<MinionDataProgress> minions, VyrnMenu? parentMenu, Action? onListLoaded = null,
        ChestResource? actioningChestResource = null, Member? netMember = null)
    {
        ParentMenu = parentMenu;
        NetMember = netMember;
        ActioningChestResource = actioningChestResource;
        var mode = (SortMode)UserPreferences.GamePreferences.MinionMissionSorting;
        ShowSortMode(mode);
        SetData([.. Sort(minions, mode)], onListLoaded);
        CatchDrags();
    }

    /// <summary>Shows what the same minions would do for another chest.</summary>
    public void SetActioningChestData(ChestResource? chest)
    {
        if (chest == null || InitialisationStatus == InitialisationType.Uninitialised
            || chest.ResourceId == ActioningChestResource?.ResourceId) return;
        ActioningChestResource = chest;
        Scroller.ReloadInPlace();
    }

    public void SetLeftRightPadding(int left, int right) => Scroller.Padding = Scroller.Padding with { Left = left, Right = right };

    public void ButtonSort(int sortMode) => SortMinions((SortMode)sortMode, refresh: true);

    public void SortMinions(SortMode sortMode, bool refresh)
    {
        UserPreferences.GamePreferences.MinionMissionSorting = (int)sortMode;
        ShowSortMode(sortMode);
        if (Data == null) return;
        Data = [.. Sort(Data, sortMode)];
        if (refresh) Scroller.Reload();
    }

    public void ShowSortMenuButtonToggled(bool isOn)
    {
        if (!isOn) return;
        ParentMenu?.Owner?.BeginPushChildMenu(AssetAddressConstants.Menu_ChestMinionFilter, new ChestMinionFilterMenu.InitData(
            UserPreferences.GamePreferences.MinionMissionSorting, ButtonSort, () => SortMenuToggle.IsOn = false));
    }

    /// <summary>The buttons that are seen, in order.</summary>
    public Selectable?[] GetActiveCellViewSelectables() =>
        [.. Scroller.ActiveCells.ToArray().Select(cell => (cell as MinionListEntry)?.Button)];

    public override ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(MinionListEntry.Template);
        cell.SetData(Data![dataIndex], ActioningChestResource);
        return cell;
    }

    protected override Template GetTemplate(int dataIndex) => MinionListEntry.Template;

    protected override void BeginLoadTemplates() => OnEntryReferencesLoaded();

    protected override void OnCellViewInstantiated(ListCell cell) => ((MinionListEntry)cell).OnMinionEntrySelected = ButtonMinionSelected;

    protected override void OnRectangleChanged() => CatchDrags();

    void ButtonMinionSelected(long minionResourceId) => OnMinionSelected?.Invoke(minionResourceId);

    void ShowSortMode(SortMode sortMode) => SortMenuToggleVisualController.SetVisualTheme($"{sortMode}", instant: false);

    void CatchDrags() => ScrollerBacking.RaycastTarget = RoughCountOfFittableEntries < Minions.Count;

    static IEnumerable<MinionDataProgress> Sort(IEnumerable<MinionDataProgress> minions, SortMode mode) => mode switch
    {
        SortMode.CunningDescending => minions.OrderByDescending(minion => minion.Cunning).ThenByDescending(minion => minion.Speed),
        SortMode.MightDescending => minions.OrderByDescending(minion => minion.Might).ThenByDescending(minion => minion.Speed),
        _ => minions.OrderByDescending(minion => minion.Speed).ThenByDescending(minion => minion.Cunning),
    };

    /// <summary>Those who could open a chest now; none for nobody.</summary>
    public static List<MinionDataProgress>? GetAvailableMinionList(Member? member)
    {
        var minions = member?.Minions.Where(minion => !minion.IsBusy).Reverse().Select(minion => minion.GetProgress()).ToList();
        return minions is { Count: > 0 } ? minions : null;
    }
}
