using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Client;

/// <summary>Everything that a player owns of one kind, with all that can be done with it. It stands in a menu, which sends what it
/// asks for and tells it what has come of that.</summary>
public abstract partial class CollectableVaultPanel<T> : VyrnBehaviour, IListSource where T : class, ICollectable
{
    const float RowHeight = 150;

    readonly VaultStock<T> stock = new();

    public required Template<VaultRowCellView> VaultRowPrefab { get; init; }
    public required ListView CollectableScroller { get; init; }
    public Label? TextHeader { get; init; }
    /// <summary>How many there are, and how many there is room for.</summary>
    public Label? TextVaultCapacity { get; init; }
    /// <summary>What the filter leaves out.</summary>
    public Label? FilterText { get; init; }
    public VyrnToggle? FilterOptionsToggle { get; init; }
    public VyrnToggle? MassSalvageModeToggle { get; init; }
    /// <summary>By what the list is sorted.</summary>
    public Label? SortOrderText { get; init; }
    /// <summary>Holds the cell of what sits in the slot that is being filled.</summary>
    public SceneObject? EquippedItemContainer { get; init; }
    public VaultCollectableCellView? EquippedItemDisplay { get; init; }
    public MenuTransition? EquippedChangedTransitionOut { get; init; }
    public MenuTransition? EquippedChangedTransitionIn { get; init; }

    public VyrnMenu ParentMenu { get; private set; } = null!;
    public VaultFilter VaultFilter { get; private set; } = null!;
    public CollectableVaultMode CurrentVaultMode { get; private set; }
    public long InitialSelectedResourceId { get; protected set; } = -1;
    public bool ShowBestUpgradeOnEnter { get; private set; }
    /// <summary>The elements that a fight allows; 0 where all are.</summary>
    protected int ElementRule { get; private set; }
    public int ShownCount => stock.ShownCount;
    /// <summary>It has been filled before, and the player has a place in the list.</summary>
    bool hasLoaded;
    /// <summary>Between entering and leaving.</summary>
    public bool PanelActive { get; private set; }
    protected Member NetMember => ParentMenu.NetMember!;

    // What each kind brings.
    public abstract CollectableKind Kind { get; }
    protected abstract ResourceCapType VaultResourceCapType { get; }
    protected virtual string VaultFilterMenuAddress => AssetAddressConstants.Menu_VaultFilter;
    protected abstract PanelCollectableData SelectedCollectablePanel { get; }
    protected abstract VaultFilter CreateFilter();
    protected abstract string GetHeaderText();
    protected abstract IEnumerable<T> GetOwned();
    /// <summary>As the account has it now; none when it is gone.</summary>
    protected abstract T? GetMemberCollectableProgress(long resourceId);
    /// <summary>What sits in the slot that is being filled.</summary>
    protected abstract ICollectable? GetEquippedCollectable();
    protected abstract void OnCollectableVaultCellSelected(VaultCollectableCellView cell);
    /// <summary>The large button of the details.</summary>
    protected abstract void OnRequestSelectedItemAction(PanelCollectableData panel);

    public virtual void Initialise(CollectableVaultMenu<T>.InitData? initData, VyrnMenu parentMenu)
    {
        (ParentMenu, VaultFilter, CurrentVaultMode) = (parentMenu, CreateFilter(), CollectableVaultMode.View);
        if (initData != null) Take(initData);
        selection = new MassSelection(NetMember);
        var panel = SelectedCollectablePanel;
        panel.Init(parentMenu, NetMember);
        panel.RequestAction += OnRequestSelectedItemAction;
        panel.RequestSalvage += OnRequestSalvageItemAction;
        if (EquippedItemDisplay != null)
        {
            Connect(EquippedItemDisplay);
            EquippedItemDisplay.OnPrimaryClicked = OnCollectableVaultCellMoreInfoSelected;
        }
        CollectableScroller.CellCreated += row => OnCollectableCellViewInstantiated((VaultRowCellView)row);
        CollectableScroller.CellVisibilityChanged += row =>
        {
            if (row.IsShown) ((VaultRowCellView)row).SetData(stock.GetShown, () => NetMember, CurrentVaultMode);
        };
        CollectableScroller.Source = this;
    }

    /// <summary>Nothing that the account lacks is looked for.</summary>
    protected void Take(CollectableVaultMenu<T>.InitData initData)
    {
        CurrentVaultMode = initData.Mode;
        InitialSelectedResourceId = NetMember.GetCollectable(initData.ResourceId) != null ? initData.ResourceId : -1;
        ElementRule = initData.ElementFilterFlags;
        if (ElementRule != 0) VaultFilter.SetElementFlags(ElementRule);
        ShowBestUpgradeOnEnter = initData.ShowBestUpgradeOnEnter;
    }

    public void OnEnter()
    {
        // Letters may have brought more meanwhile.
        if (PanelActive) Rebuild();
        else
        {
            PanelActive = true;
            stock.Fill(GetOwned());
            RefreshToDefaults(keepPosition: hasLoaded);
        }
        ListenToFlags(true);
        if (ShowBestUpgradeOnEnter) ShowBestUpgrade();
    }

    /// <summary>The player leaves the vault, not only looks at something over it.</summary>
    public void OnExit()
    {
        ListenToFlags(false);
        PanelActive = false;
        // Whoever has come for a chest may not have opened the list.
        if (CollectableScroller.CellCount > 0) FlagAllCollectablesAsSeen();
        ToggleMassSalvageModeActive(false);
    }

    protected override void OnDestroyed()
    {
        ListenToFlags(false);
        base.OnDestroyed();
    }

    // What is listed.

    /// <summary>Filters and sorts anew.</summary>
    /// <param name="keepPosition">The player goes on where he was.</param>
    protected virtual void PopulateItems(bool keepPosition = true)
    {
        TextHeader?.SetLocalizedText(GetHeaderText());
        var count = stock.All.Count;
        var cap = NetMember.GetResourceCap(VaultResourceCapType);
        var amount = cap < count
            ? TextUtility.ColorString(ColorPaletteManager.GetColor("Resource_Cap"), count.Localize()) : count.Localize();
        TextVaultCapacity?.SetLocalizedText($"{amount}<style=\"WalletResourceCap\">/{cap.Localize()}</style>");
        var worn = CurrentVaultMode == CollectableVaultMode.Equip ? GetEquippedCollectable()?.ResourceId : null;
        stock.Show(collectable => collectable.ResourceId != worn && IsInCollectableFilter(collectable), VaultFilter);
        SortOrderText?.SetLocalizedText(VaultFilter.OrderName);
        FilterText?.SetLocalizedText(FilterInForce.GetLocalisedText());
        MecUtility.ReloadScrollerWhenActiveInHierarchy(this, CollectableScroller, keepPosition);
    }

    /// <summary>What of the player's filter counts now.</summary>
    protected virtual VaultFilter FilterInForce => VaultFilter;

    protected virtual bool IsInCollectableFilter(T collectable) =>
        (!VaultFilter.UpgradableOnly || collectable.IsWorthUpgrading(NetMember)) && VaultFilter.Accepts(collectable);

    public int GetNumberOfCells(ListView list) => (stock.ShownCount + EntriesPerCell - 1) / EntriesPerCell;
    public float GetCellViewSize(ListView list, int dataIndex) => RowHeight;
    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex) => list.TakeCell(VaultRowPrefab);

    int EntriesPerCell => VaultRowPrefab.Prototype.GetComponent<VaultRowCellView>()!.CellCount;

    protected virtual void OnCollectableCellViewInstantiated(VaultRowCellView row)
    {
        foreach (var cell in row.Cells)
        {
            Connect(cell);
            cell.OnPrimaryClicked = OnCollectableVaultCellSelected;
        }
    }

    void Connect(VaultCollectableCellView cell)
    {
        cell.QueryIsEquipped = _ => cell == EquippedItemDisplay || IsCollectableVaultItemEquipped(cell.CollectableResourceId);
        cell.QueryIsSelected = IsCollectableVaultItemSelected;
        cell.QueryShouldDissolve = _ => dissolving.Contains(cell.CollectableResourceId);
        cell.QueryFlags = _ => stock.Find(cell.CollectableResourceId) is { } collectable ? GetMarks(collectable) : 0;
        cell.OnSecondaryClicked = OnCollectableVaultCellMoreInfoSelected;
    }

    protected virtual bool IsCollectableVaultItemEquipped(long resourceId) => GetEquippedCollectable()?.ResourceId == resourceId;

    bool IsCollectableVaultItemSelected(VaultCollectableCellView cell) => IsMassSelectionActive ? selection.Has(cell.CollectableResourceId)
        : SelectedCollectablePanel is { IsShowing: true, CollectableProgress: { } shown } && shown.ResourceId == cell.CollectableResourceId;

    /// <summary>What the list says of it by signs.</summary>
    protected virtual int GetMarks(ICollectable collectable) => collectable.DisplayFlags;

    public void RefeshScrollerCellViews()
    {
        EquippedItemDisplay?.RefreshCellView();
        CollectableScroller.RefreshActiveCells();
    }

    public void ShowSortFilterMenu() => ParentMenu.Owner!.BeginPushChildMenu(
        VaultFilterMenuAddress, new VaultFilterMenu.InitData(
            VaultFilter, () => PopulateItems(keepPosition: false), () => FilterOptionsToggle?.IsOn = false));

    // What is told of one.

    protected void RefreshToDefaults(bool keepPosition)
    {
        SelectedCollectablePanel.Hide(instant: true);
        PopulateItems(keepPosition);
        if (!keepPosition && stock.FindPlace(InitialSelectedResourceId) is var place and >= 0)
            MecUtility.JumpToScrollerDataIndexWhenActiveInHierarchy(this, CollectableScroller, place / EntriesPerCell);
        hasLoaded = true;
        RefreshEquippedDisplay();
        if (GetDefaultCollectable() is { } collectable) ShowSelectedItem(collectable);
    }

    T? GetDefaultCollectable() => stock.Find(InitialSelectedResourceId) ?? CurrentVaultMode switch
    {
        CollectableVaultMode.View => stock.GetShown(0),
        CollectableVaultMode.Equip => GetEquipped(),
        _ => null,
    };

    void RefreshEquippedDisplay()
    {
        EquippedItemContainer?.SetActive(CurrentVaultMode == CollectableVaultMode.Equip);
        if (CurrentVaultMode != CollectableVaultMode.Equip || EquippedItemDisplay == null) return;
        var equipped = GetEquipped();
        EquippedItemDisplay.SetEquippedData(equipped, NetMember, CurrentVaultMode);
        EquippedItemDisplay.CollectableButton.SetInteractable(equipped != null);
    }

    protected virtual void ShowSelectedItem(ICollectable collectable)
    {
        Fill(collectable);
        SelectedCollectablePanel.Show(instant: false, forceShowEquipButton: false);
        RefeshScrollerCellViews();
    }

    void HideSelectedItem(bool instant)
    {
        SelectedCollectablePanel.Hide(instant);
        RefeshScrollerCellViews();
    }

    protected T? Find(long resourceId) => stock.Find(resourceId);

    T? GetEquipped() => stock.Find(GetEquippedCollectable()?.ResourceId ?? 0);

    /// <summary>What would take the place of nothing is compared with itself, which tells no difference.</summary>
    void Fill(ICollectable collectable) => SelectedCollectablePanel.SetData(
        collectable, NetMember.GetActiveHeroStatsWith(collectable, GetEquipped()), autoHideIfNull: true,
        compareCollectable: GetEquipped() ?? collectable,
        showLoadoutIcon: CurrentVaultMode == CollectableVaultMode.View);

    /// <summary>The account has changed.</summary>
    public void RefreshPanelData()
    {
        if (SelectedCollectablePanel is not { IsShowing: true, CollectableProgress: { } shown }) return;
        if (GetMemberCollectableProgress(shown.ResourceId) is { } collectable) Fill(collectable);
        else HideSelectedItem(instant: false);
    }

    protected void OnCollectableVaultCellMoreInfoSelected(VaultCollectableCellView cell)
    {
        if (OnMassSelectionCollectableVaultCellSelected(cell) || stock.Find(cell.CollectableResourceId) is not { } collectable) return;
        MarkSeen(cell, collectable);
        ShowSelectedItem(collectable);
    }

    // What the player has seen, and locked.

    protected void MarkSeen(VaultCollectableCellView cell, ICollectable collectable)
    {
        if (!FlagTypes.IsUnseen(collectable.DisplayFlags)) return;
        ParentMenu.Send(Kind.Messages.See, collectable.ResourceId);
        collectable.DisplayFlags = FlagTypes.SetAsSeen(collectable.DisplayFlags);
        cell.CollectableButton.SetFlags(GetMarks(collectable));
    }

    public void FlagAllCollectablesAsSeen() => Kind.SeeAll(ParentMenu, stock.All);

    /// <summary>A lock counts as soon as the player sets it, not when the server has answered.</summary>
    public void MarkLocked(long resourceId, bool isLocked)
    {
        if (stock.Find(resourceId) is not { } collectable) return;
        collectable.DisplayFlags = isLocked
            ? collectable.DisplayFlags | FlagTypes.UserLocked : collectable.DisplayFlags & ~FlagTypes.UserLocked;
        RefeshScrollerCellViews();
    }

    void ListenToFlags(bool listens)
    {
        ClientRoom.OnSyncInfoDone -= OnFlagsUpdated;
        if (listens) ClientRoom.OnSyncInfoDone += OnFlagsUpdated;
    }

    void OnFlagsUpdated(EditableSyncInfo sync)
    {
        if (IsMassSelectionActive) ReviewSelection();
        if (!sync.Is(Kind.Requests.Mark) || sync.GetResult() is not long id || stock.Find(id) is not { } collectable) return;
        collectable.DisplayFlags = collectable.GetUpdatedClientFlags(NetMember.GetCollectable(id)?.Flags ?? 0, NetMember);
        if (SelectedCollectablePanel is { IsShowing: true, CollectableProgress: { } shown } panel && shown.ResourceId == id)
            panel.UpdateCollectableFlags(collectable.DisplayFlags);
        RefeshScrollerCellViews();
    }
}
