using Ostrevan.Utility;
using static Ostrevan.Client.InventoryMenu;

namespace Ostrevan.Client;

/// <summary>What the player owns of one kind, filtered and sorted. Its cells ask it how they look.</summary>
public partial class InventoryCollectableList : VyrnBehaviour, IListSource, ICompareList
{
    const float DisplayModeFadeOut = 0.1f, DisplayModeFadeIn = 0.2f;

    CollectableStock? stock;
    TaskHandle setDataHandle, setDataInternalHandle;
    readonly Template?[] rowTemplates = new Template?[2];
    /// <summary>Where the player has left the list, to look at a piece.</summary>
    int? leftAt;

    public enum ViewType { Invalid = -1, Compact, Detailed, DetailedNames, Count }

    public required ListView CollectableScroller { get; init; }
    public required CanvasGroupController CollectableScrollerCanvasController { get; init; }
    public required CanvasGroupController LoadingWheelCanvasGroup { get; init; }
    public AssetReference CollectableItemRowPrefabReference { get; init; } = new(VaultRowCellView.CompactAddress);
    public AssetReference DetailedCollectableItemRowPrefabReference { get; init; } = new(VaultRowCellView.DetailedAddress);
    public SceneObject? NoCollectables { get; init; }
    public Label? NoCollectablesText { get; init; }
    public Label? TextHeader { get; init; }
    public Label? TextVaultCapacity { get; init; }
    public VyrnToggle? MassSalvageModeToggle { get; init; }
    public VyrnButton? ViewModeToggle { get; init; }
    public VyrnToggle? ShowEquippedToggle { get; init; }
    /// <summary>The filter's menu opens where it stands.</summary>
    public VyrnToggle? FilterOptionsToggle { get; init; }
    public SceneObject? FilterTextGroup { get; init; }
    public Label? FilterText { get; init; }
    /// <summary>By what the list is sorted.</summary>
    public Label? SortOrderText { get; init; }
    /// <summary>Room for the filter's text.</summary>
    public float FilterActiveScrollerPaddingTop { get; init; } = 60;
    public float FilterInactiveScrollerPaddingTop { get; private set; }
    public CollectableVaultMode VaultMode { get; init; }

    public Action<ICollectable?>? OnCollectableSelected { get; private set; }
    public VyrnMenu ParentMenu { get; private set; } = null!;
    public Member NetMember { get; private set; } = null!;
    public VaultFilter? VaultFilter { get; private set; }
    public DisplayModeType DisplayMode { get; private set; } = DisplayModeType.Count;
    public bool DisplayCollectableNames { get; private set; }
    public bool Initialised { get; private set; }
    public int EntriesPerCell { get; private set; } = 1;

    public Func<ICollectable, bool>? QueryIsCollectableInteractable { get; set; }
    public Func<ICollectable, int>? QueryCollectableFlags { get; set; }

    public ListView Scroller => CollectableScroller;
    public bool SettingData => setDataHandle.IsRunning || setDataInternalHandle.IsRunning;
    public IReadOnlyList<ICollectable> Collectables => stock?.All ?? [];
    public IReadOnlyList<int> SortedDataIndex => stock?.Shown ?? [];

    CollectableKind Kind => CollectableKind.Of(DisplayMode);

    public ResourceCapType VaultCapacityType => DisplayMode switch
    {
        DisplayModeType.Spell => ResourceCapType.Spell,
        DisplayModeType.Minion => ResourceCapType.Minion,
        _ => ResourceCapType.GearType,
    };

    public void Initialise(VyrnMenu parentMenu, Action<ICollectable?>? onCollectableSelected, bool isForErrands = false)
    {
        if (stock != null) return;
        ParentMenu = parentMenu;
        NetMember = parentMenu.NetMember!;
        OnCollectableSelected = onCollectableSelected;
        stock = new CollectableStock(NetMember) { IsForErrands = isForErrands };
        NetMember.OnChangeSetAppliedEvent += OnAccountChanged;
        FilterInactiveScrollerPaddingTop = CollectableScroller.Padding.Top;
        DisplayCollectableNames = View == ViewType.DetailedNames;
        ViewModeToggle?.SetVisualTheme($"{View}");
        LoadRow(0, CollectableItemRowPrefabReference);
        LoadRow(1, DetailedCollectableItemRowPrefabReference);
    }

    protected override void OnDestroyed()
    {
        if (stock != null) NetMember.OnChangeSetAppliedEvent -= OnAccountChanged;
        base.OnDestroyed();
    }

    void OnAccountChanged(ChangeSet changes, object? sender) => Expire();

    /// <summary>The next refresh asks the account again. Time changes what there is, too.</summary>
    public void Expire() => stock!.Expire();

    void LoadRow(int at, AssetReference reference) => ClientAssetManager.Inst.BeginLoadPrefab(reference, template =>
    {
        rowTemplates[at] = template;
        if (rowTemplates.Contains(null)) return;
        CountEntriesPerCell();
        Initialised = true;
        CollectableScroller.CellCreated += OnCollectableCellViewInstantiated;
        CollectableScroller.Source = this;
    }, this);

    // What is shown.

    /// <param name="overrideFilter">A filter of the screen's own, in place of the one that all lists of the kind share.</param>
    public void BeginSetData(DisplayModeType mode, VaultFilter? overrideFilter = null)
    {
        if (overrideFilter == null && mode == DisplayMode) return;
        DisplayMode = mode;
        stock!.Expire();
        setDataHandle.Kill();
        setDataInternalHandle.Kill();
        setDataHandle = Engine.Tasks.Start(SetDataAsync(overrideFilter), under: Object);
    }

    /// <summary>Gathers, filters and sorts anew. While the list is being filled nothing new begins, but what is under way heeds the filter
    /// as it is by then.</summary>
    public void BeginRefreshData(bool reloadData, bool useLoadingWheel, bool preventScrollChanges)
    {
        if (SettingData) stock!.ExpireFilter();
        // The menu of the filter may outlive the list.
        else if (this.Exists())
            setDataInternalHandle = Engine.Tasks.Start(RefreshDataAsync(reloadData, useLoadingWheel, preventScrollChanges), under: Object);
    }

    IEnumerator<Wait> SetDataAsync(VaultFilter? overrideFilter)
    {
        if (CollectableScrollerCanvasController.Alpha > 0) CollectableScrollerCanvasController.SetAlpha(0);
        yield return Wait.Until(() => Initialised);
        // A filter that all lists share may be older than the player's choice.
        var showedEquipped = overrideFilter == null ? UserPreferences.Menu.GetVaultShowEquipped() : VaultFilter?.ShowEquipped;
        VaultFilter = overrideFilter ?? VaultFilter.Create(DisplayMode)!;
        VaultFilter.ShowEquipped = showedEquipped ?? VaultFilter.ShowEquipped;
        ShowEquippedToggle?.SetIsOnWithoutNotify(VaultFilter.ShowEquipped);
        var kind = $"{DisplayMode}".ToUpperInvariant();
        yield return Wait.For(RefreshDataAsync(reloadData: true, useLoadingWheel: true, preventScrollChanges: false));
        TextHeader?.SetLocalizedText($"[{kind}_VAULT]");
    }

    IEnumerator<Wait> RefreshDataAsync(bool reloadData, bool useLoadingWheel, bool preventScrollChanges)
    {
        if (useLoadingWheel)
        {
            if (CollectableScrollerCanvasController.Alpha > 0)
                CollectableScrollerCanvasController.BeginSetActivatedStateAndFade(false, DisplayModeFadeOut, onlyRaycasts: false);
            yield return Wait.For(LoadingWheelCanvasGroup.BeginSetActivatedStateAndFade(true, DisplayModeFadeOut, onlyRaycasts: false));
        }
        yield return Wait.For(stock!.RefreshAsync(DisplayMode, VaultFilter!));
        NoCollectables?.SetActive(SortedDataIndex.Count == 0);
        NoCollectablesText?.SetLocalizedText(Kind.DescribeNone(NetMember, IsElementMissing, IsAllInUse, IsNobodyFree));
        ShowCapacity();
        SortOrderText?.SetLocalizedText(VaultFilter!.OrderName);
        RefreshFilterText();
        ShowRows(reloadData, preventScrollChanges);
        if (massSalvageMenu.Exists()) massSalvageMenu.UpdateMassSelectButtons();
        if (useLoadingWheel)
        {
            LoadingWheelCanvasGroup.BeginSetActivatedStateAndFade(false, DisplayModeFadeIn, onlyRaycasts: false);
            CollectableScrollerCanvasController.BeginSetActivatedStateAndFade(true, DisplayModeFadeIn, onlyRaycasts: false);
        }
        GoOnWhereLeft(wasAway: useLoadingWheel);
    }

    /// <summary>An errand or a smith asks for one that the player doesn't have, whatever the filter lets through.</summary>
    bool IsElementMissing => Collectables.Count > 0 && !Collectables.Any(HasPossibleElement);

    /// <summary>On an errand only those go who are at home and awake.</summary>
    bool IsNobodyFree => stock!.IsForErrands
        && !Collectables.Any(owned => HasPossibleElement(owned) && NetMember.GetMinion(owned.ResourceId) is { IsBusy: false });

    bool HasPossibleElement(ICollectable owned) =>
        !VaultFilter!.IsElementLocked(owned.ElementIndex) || VaultFilter.IsElementActive(owned.ElementIndex);

    /// <summary>Beginners wear all that they have, or all that fits a place, and the list leaves that out.</summary>
    bool IsAllInUse => !VaultFilter!.ShowEquipped && !Collectables.Any(new CollectableMatch(NetMember, VaultFilter).IsSpare);

    /// <summary>The piece may be on the hero by now. Keys and gamepad go on with what lies in its place.</summary>
    /// <param name="wasAway">Else they have found it by themselves.</param>
    void GoOnWhereLeft(bool wasAway)
    {
        if (leftAt is not { } place || !ParentMenu.IsOwnersActiveMenu()) return;
        ForgetPlace();
        if (wasAway && GetSortedCollectable(Math.Min(place, SortedDataIndex.Count - 1)) is { } next
            && GetActiveCollectableCellView(next.ResourceId)?.CollectableButton.Button is { } button)
            ControllerManager.Inst?.LeadTo(ParentMenu, () => button);
    }

    /// <summary>The player goes on elsewhere.</summary>
    public void ForgetPlace() => leftAt = null;

    /// <summary>With more or fewer rows than before, the scroller has to lay them out anew in any case.</summary>
    void ShowRows(bool reloadData, bool preventScrollChanges)
    {
        CollectableScroller.KeepsPosition = preventScrollChanges;
        if (reloadData) CollectableScroller.Reload();
        else if (CollectableScroller.CellCount != GetNumberOfCells(CollectableScroller)) CollectableScroller.ReloadInPlace();
        else RefreshCellViews();
        CollectableScroller.KeepsPosition = false;
    }

    void ShowCapacity()
    {
        var count = Collectables.Count;
        var cap = NetMember.GetResourceCap(VaultCapacityType);
        TextVaultCapacity?.SetLocalizedText(
            "[N_SLASH_N]", count > cap ? TextUtility.ColorString("Resource_Cap", count.Localize()) : count.Localize(), cap);
    }

    public void RefreshCellViews() => CollectableScroller.RefreshActiveCells();

    // Which is which.

    /// <param name="sortedDataIndex">A place in the order that is shown.</param>
    public ICollectable? GetSortedCollectable(int sortedDataIndex) =>
        sortedDataIndex.IsInRange(SortedDataIndex.Count) && SortedDataIndex[sortedDataIndex] is var at && at.IsInRange(Collectables.Count)
            ? Collectables[at] : null;

    public ICollectable? GetCellViewCollectable(int index) => GetSortedCollectable(index);

    /// <returns>−1 for one that is not shown.</returns>
    public int GetSortedDataIndex(int rawDataIndex)
    {
        for (var i = 0; i < SortedDataIndex.Count; i++)
            if (SortedDataIndex[i] == rawDataIndex) return i;
        return -1;
    }

    public void UpdateCollectableIndicies() => stock?.UpdateIndices();

    /// <summary>Whether the list has it; while it is being filled it has less than the player.</summary>
    public bool Contains(long resourceId) => stock?.Indices.ContainsKey(resourceId) == true;

    /// <returns>None for id 0.</returns>
    public T? GetCollectableFromResourceId<T>(long resourceId) where T : class, ICollectable
    {
        if (resourceId == 0) return null;
        if (stock == null || !stock.Indices.TryGetValue(resourceId, out var index))
            throw new KeyNotFoundException($"{resourceId} is not present in the dictionary!");
        var found = stock.All[index];
        return found.ResourceId == resourceId
            ? (T)found : throw new InvalidOperationException($"Resource Ids don't match! {found.ResourceId} != {resourceId}");
    }

    /// <summary>The cell that shows it now.</summary>
    public VaultCollectableCellView? GetActiveCollectableCellView(long resourceId)
    {
        if (stock == null || !stock.Indices.TryGetValue(resourceId, out var index) || GetSortedDataIndex(index) is not (>= 0 and var place))
            return null;
        return (CollectableScroller.GetCellAt(place / EntriesPerCell) as VaultRowCellView)?.Cells[place % EntriesPerCell];
    }

    // The rows.

    /// <summary>At least as many as fill the view, where free places count; the last ones may be empty.</summary>
    public virtual int GetNumberOfCells(ListView list)
    {
        var rows = (SortedDataIndex.Count + EntriesPerCell - 1) / EntriesPerCell;
        return VaultMode == CollectableVaultMode.View ? rows
            : Math.Max(rows, (int)(list.ViewLength / (GetCellViewSize(list, 0) + list.Spacing)));
    }

    public virtual float GetCellViewSize(ListView list, int dataIndex) => ((RectTransform)VaultRowPrefab.Prototype.Transform).SizeDelta.Y;

    public virtual ListCell? GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var row = (VaultRowCellView)list.TakeCell(VaultRowPrefab);
        row.DataIndex = dataIndex;
        row.SetData(getCollectable ??= GetSortedCollectable, getMember ??= () => NetMember, VaultMode);
        return row;
    }

    Func<int, ICollectable?>? getCollectable;
    Func<Member?>? getMember;

    protected virtual void OnCollectableCellViewInstantiated(ListCell cellView)
    {
        foreach (var cell in ((VaultRowCellView)cellView).Cells)
        {
            cell.QueryIsEquipped += IsCollectableVaultItemEquipped;
            cell.QueryIsSelected += IsCollectableVaultItemSelected;
            cell.QueryShouldDissolve += ShouldCollectablePlayDissolveEffect;
            cell.QueryIsCollectableInteractable += IsCollectableItemInteractable;
            cell.OnPrimaryClicked += OnCollectableVaultCellSelected;
            cell.QueryFlags += GetCollectableDisplayFlags;
            cell.QueryNumEquippedLoadouts += GetCollectableEquippedLoadoutCount;
            cell.QueryDisplayName += GetDisplayCollectableNames;
        }
    }

    // What the cells ask.

    public bool IsCollectableItemInteractable(ICollectable collectable) => QueryIsCollectableInteractable?.Invoke(collectable) != false;

    protected virtual bool IsCollectableVaultItemEquipped(VaultCollectableCellView cell) =>
        IsEquipped(GetCellViewCollectable(cell.DataIndex));

    /// <summary>Outside mass salvage only the loadout counts that is worn.</summary>
    protected virtual int GetCollectableEquippedLoadoutCount(VaultCollectableCellView cell)
    {
        if (GetCellViewCollectable(cell.DataIndex) is not { } collectable) return 0;
        if (!IsMassSelectionActive) return IsEquipped(collectable) ? 1 : 0;
        return collectable.IsEquippedInAnyLoadout(NetMember, out var loadouts) ? loadouts.Count : 0;
    }

    protected virtual int GetCollectableDisplayFlags(VaultCollectableCellView cell)
    {
        if (GetCellViewCollectable(cell.DataIndex) is not { } collectable) return 0;
        return cell.CollectableButton.Interactable && QueryCollectableFlags != null
            ? QueryCollectableFlags(collectable) : collectable.DisplayFlags;
    }

    protected virtual bool GetDisplayCollectableNames(VaultCollectableCellView cell) => DisplayCollectableNames;

    bool IsEquipped(ICollectable? collectable) => collectable != null && BetterGear.IsWorn(collectable, NetMember);

    // What the player presses.

    void OnCollectableVaultCellSelected(VaultCollectableCellView cell)
    {
        // What has been taken apart is seen a little longer than it is there.
        if (NetMember.GetCollectable(cell.CollectableResourceId) == null || OnMassSelectionCollectableVaultCellSelected(cell)) return;
        var collectable = GetCellViewCollectable(cell.DataIndex);
        MarkCellViewCollectableSeen(cell, collectable);
        leftAt = cell.DataIndex;
        OnCollectableSelected?.Invoke(collectable);
        RefreshCellViews();
    }

    public void MarkCellViewCollectableSeen(VaultCollectableCellView cell, ICollectable? collectable)
    {
        if (collectable == null || !CollectableUtility.FlagTypes.IsUnseen(collectable.DisplayFlags)) return;
        ParentMenu.Send(Kind.Messages.See, collectable.ResourceId);
        collectable.DisplayFlags = CollectableUtility.FlagTypes.SetAsSeen(collectable.DisplayFlags);
        cell.CollectableButton.SetFlags(collectable.DisplayFlags);
    }
}
