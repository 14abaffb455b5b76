using static Ostrevan.Client.InventoryMenu;

namespace Ostrevan.Client;

// How the player wants to see the list.
public partial class InventoryCollectableList
{
    public static ViewType View
    {
        get
        {
            var index = UserPreferences.Menu.GetVaultViewTypeIndex();
            return index is >= (int)ViewType.Invalid and <= (int)ViewType.Count
                ? (ViewType)index : throw new InvalidOperationException($"Invalid ViewType Index: {index}");
        }
    }

    Template VaultRowPrefab => View switch
    {
        ViewType.Compact => rowTemplates[0]!,
        ViewType.Detailed or ViewType.DetailedNames => rowTemplates[1]!,
        var view => throw new InvalidOperationException($"Unsupported view type: {view}"),
    };

    public string VaultFilterMenuAddress =>
        DisplayMode == DisplayModeType.Count ? AssetAddressConstants.Menu_VaultFilter : $"Inventory/PF_Menu_VaultFilter{DisplayMode}";

    public void ButtonCycleViewType()
    {
        var next = (ViewType)(((int)View + 1) % (int)ViewType.Count);
        DisplayCollectableNames = next == ViewType.DetailedNames;
        ViewModeToggle?.SetVisualTheme($"{next}");
        SetView(next);
    }

    public void ToggleShowDetailedView(bool isDetailed) => SetView(isDetailed ? ViewType.Detailed : ViewType.Compact);

    public void ToggleNames(bool areShown)
    {
        UserPreferences.Menu.SetDisplayCollectableNames(areShown);
        DisplayCollectableNames = areShown;
        RefreshCellViews();
    }

    public void ToggleShowEquipped(bool isShown)
    {
        if (VaultFilter == null || VaultFilter.ShowEquipped == isShown) return;
        UserPreferences.Menu.SetVaultShowEquipped(isShown);
        VaultFilter.ShowEquipped = isShown;
        OnFilterUpdated();
    }

    public void ButtonShowFilter()
    {
        if (VaultFilter != null)
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, VaultFilterMenuAddress,
                new VaultFilterMenu.InitData(
                    VaultFilter, OnFilterUpdated, OnFilterMenuClosed, FilterOptionsToggle?.Transform.Position ?? default));
    }

    /// <summary>The filter's menu may outlive the list.</summary>
    public void OnFilterUpdated()
    {
        if (this.Exists()) BeginRefreshData(reloadData: true, useLoadingWheel: true, preventScrollChanges: false);
    }

    public void OnFilterMenuClosed() => FilterOptionsToggle?.SetIsOnWithoutNotify(false);

    public void RefreshFilterText()
    {
        var text = VaultFilter?.GetLocalisedText() ?? "";
        FilterTextGroup?.SetActive(text != "");
        if (text != "" && FilterText.Exists()) FilterText.Text = text;
        CollectableScroller.Padding =
            CollectableScroller.Padding with { Top = text == "" ? FilterInactiveScrollerPaddingTop : FilterActiveScrollerPaddingTop };
    }

    public bool IsFilteredBy(GearType type) => VaultFilter?.FilterGearType is { } wanted && (wanted & type.AsFlag()) == type.AsFlag();

    void SetView(ViewType view)
    {
        UserPreferences.Menu.SetVaultViewTypeIndex((int)view);
        CountEntriesPerCell();
        OnFilterUpdated();
    }

    void CountEntriesPerCell() => EntriesPerCell = Math.Max(1, VaultRowPrefab.Prototype.GetComponent<VaultRowCellView>()!.CellCount);
}
