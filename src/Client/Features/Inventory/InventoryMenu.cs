using Ostrevan.Utility;

namespace Ostrevan.Client;

/// <summary>What the hero has on, and beside it what the player owns, one kind at a time.</summary>
public partial class InventoryMenu : ICompareListOwner, ITabbedMenu
{
    const float Settling = 0.05f;

    TaskHandle swapDisplayModeHandle;
    /// <summary>What the player had filtered by before the screen did: gear, then spells.</summary>
    int[] chosenElements = [];

    public MenuTransition? ChangeModeTransitionOut { get; init; }
    public MenuTransition? ChangeModeTransitionIn { get; init; }
    public MenuTransition? LoadoutChangedTransitionOut { get; init; }
    public MenuTransition? LoadoutChangedTransitionIn { get; init; }
    public HeroLoadoutDisplay LoadoutDisplay { get; }
    public InventoryCollectableList VaultList { get; }
    public LoadoutSelection? LoadoutSelectionComponent { get; }

    /// <summary>By kind: what is seen of it alone.</summary>
    public CanvasGroupController[] GearDisplayControllers { get; init; } = [];
    public CanvasGroupController[] SpellDisplayControllers { get; init; } = [];
    public CanvasGroupController[] MinionDisplayControllers { get; init; } = [];

    public DisplayModeType DisplayMode { get; private set; } = DisplayModeType.Count;
    public string ActiveTabTypeName => $"{DisplayMode}";

    /// <summary>By kind: whether the player has looked at its list.</summary>
    protected bool[] EnteredMode { get; } = new bool[(int)DisplayModeType.Count];
    /// <summary>The gear that a press on a slot has asked for.</summary>
    public GearTypeFlag InventoryGearTypeFilter { get; protected set; }
    public InventoryCollectableList VaultListPanel => VaultList;
    public ICompareList CompareList => VaultList;
    public string SelectedEquipSlot => LoadoutDisplay.SelectedEquipSlot;
    /// <summary>Those that a fight limits. Its minions are chosen from a list of their own.</summary>
    static VaultFilter[] FightFilters => [VaultFilter.Create(DisplayModeType.Gear)!, VaultFilter.Create(DisplayModeType.Spell)!];
    protected bool IsSwapping => swapDisplayModeHandle.IsRunning;

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        LoadoutSelectionComponent?.SetParentMenu(this);
        LoadoutDisplay.LoadData(this, data.OpeningDisplayMode);
        VaultList.Initialise(this, OnCollectableSelected);
        VaultList.Salvaged = OnSalvaged;
        LoadoutDisplay.RefreshHeroDisplay();
        FilterElements(data.GearElementFilterFlags);
        SetDisplayMode(data.OpeningDisplayMode, refreshDisplay: false);
        MecUtility.DoActionWhenFalse(this, GetIsBusy, OnDataLoaded);
    }

    public override void OnPush()
    {
        RefreshDisplay(reloadLoadoutDisplay: false);
        base.OnPush();
    }

    /// <summary>Letters may have brought more while the screen was covered.</summary>
    public override void OnEnter()
    {
        RefreshDisplay(reloadLoadoutDisplay: false, SelectedEquipSlot);
        base.OnEnter();
    }

    public override void OnPop()
    {
        FlagAllCollectablesAsSeen();
        ForgetSlot();
        RestoreElements();
        base.OnPop();
    }

    /// <summary>The list with its button may lie above another menu, which goes first.</summary>
    public override void OnCloseButton()
    {
        if (Owner?.CurrentMenu is { } above && above != this) above.OnCloseButton();
        else base.OnCloseButton();
    }

    /// <summary>The game may begin anew over the open screen.</summary>
    protected override void OnDestroyed()
    {
        RestoreElements();
        base.OnDestroyed();
    }

    // What is shown.

    /// <summary>For a fight that allows only some elements.</summary>
    void FilterElements(int elementFlags)
    {
        if (elementFlags == 0) return;
        chosenElements = Array.ConvertAll(FightFilters, filter => filter.ElementFlags);
        foreach (var filter in FightFilters) filter.SetElementFlags(elementFlags);
        // Plain gear goes with every element, a plain spell with none.
        FightFilters[^1].SetElementActive(ElementType.None, active: false);
    }

    void RestoreElements()
    {
        foreach (var (filter, chosen) in FightFilters.Zip(chosenElements)) filter.SetElementFlags(chosen);
        chosenElements = [];
    }

    public CanvasGroupController[] GetDisplayCanvasControllers(DisplayModeType mode) => mode switch
    {
        DisplayModeType.Gear => GearDisplayControllers,
        DisplayModeType.Spell => SpellDisplayControllers,
        DisplayModeType.Minion => MinionDisplayControllers,
        _ => [],
    };

    public void SetDisplayMode(DisplayModeType displayMode, bool refreshDisplay)
    {
        GetDisplayCanvasControllers(DisplayMode).Deactivate();
        ForgetSlot();
        DisplayMode = displayMode;
        EnteredMode[(int)displayMode] = true;
        LoadoutDisplay.SetDisplayMode(displayMode);
        VaultList.BeginSetData(displayMode);
        if (refreshDisplay) RefreshDisplay(reloadLoadoutDisplay: false);
        GetDisplayCanvasControllers(displayMode).Activate();
    }

    public void BeginSwapDisplayMode(DisplayModeType displayMode)
    {
        if (displayMode != DisplayMode) swapDisplayModeHandle = Engine.Tasks.StartSingle(
            ChangeAsync(ChangeModeTransitionOut, () => SetDisplayMode(displayMode, refreshDisplay: true), ChangeModeTransitionIn),
            swapDisplayModeHandle, under: Object);
    }

    public void BeginRefreshLoadout() => Engine.Tasks.Start(ChangeAsync(LoadoutChangedTransitionOut, () =>
    {
        LoadoutDisplay.RefreshHeroDisplay();
        RefreshDisplay(reloadLoadoutDisplay: false);
    }, LoadoutChangedTransitionIn), under: Object);

    /// <summary>Presses are swallowed until all is in its place again.</summary>
    IEnumerator<Wait> ChangeAsync(MenuTransition? away, Action change, MenuTransition? back)
    {
        RootCanvasGroup?.Deactivate();
        RootCanvasGroup?.EnableRaycasts();
        if (away.Exists()) yield return Wait.For(away.BeginTransition());
        change();
        yield return Wait.Seconds(Settling);
        if (back.Exists()) yield return Wait.For(back.BeginTransition());
        RootCanvasGroup?.Activate();
    }

    /// <param name="selectedSlot">Stays chosen; empty for none.</param>
    public virtual void RefreshDisplay(bool reloadLoadoutDisplay, string selectedSlot = "")
    {
        LoadoutSelectionComponent?.Refresh();
        RefreshList();
        LoadoutDisplay.RefreshDisplay(VaultList.VaultFilter, selectedSlot, reloadLoadoutDisplay);
    }

    /// <summary>What another screen has filtered by goes; what was asked for here stays, and so does what is compared.</summary>
    void RefreshList()
    {
        if (VaultList.VaultFilter is not { } filter) return;
        var before = filter.FilterGearType;
        var isFiltered = before != GearTypeFlag.None;
        if (isFiltered && Owner?.TryGetMenu<CollectableCompareMenu>(out _) != true) filter.FilterGearType = InventoryGearTypeFilter;
        // With the same filter as before, players go on where they were in the list.
        VaultList.BeginRefreshData(
            reloadData: filter.FilterGearType != before, useLoadingWheel: isFiltered, preventScrollChanges: false);
    }

    // Filters.

    /// <summary>The filter of each kind lives on, so that the slot that was pressed here must not.</summary>
    void ForgetSlot()
    {
        InventoryGearTypeFilter = GearTypeFlag.None;
        VaultList.VaultFilter?.FilterGearType = GearTypeFlag.None;
    }

    void SetGearTypeFilter(GearTypeFlag type)
    {
        VaultList.VaultFilter!.FilterGearType = type;
        VaultList.OnFilterUpdated();
    }

    void FilterBySlot(string slot)
    {
        if (VaultList.VaultFilter is { } filter) FilterBySlot(filter, slot == SelectedEquipSlot ? "" : slot, slot);
    }

    void FilterByCollectable(ICollectable collectable)
    {
        if (VaultList.VaultFilter is not { } filter || collectable.GetBaseData<ItemData>() is not { } item
            || item.Type.AsFlag() == filter.FilterGearType) return;
        SetGearTypeFilter(item.Type.AsFlag());
        LoadoutDisplay.RefreshDisplay(filter, "", reload: false);
    }

    /// <param name="preferred">Empty when the slot was chosen already.</param>
    void FilterBySlot(VaultFilter filter, string preferred, string pressed)
    {
        if (!LoadoutResource.TryParseResourceTypeToEquipSlotType(pressed, out var slot)) VaultList.OnFilterUpdated();
        else if (slot.AsGearType().AsFlag() is var type && type != filter.FilterGearType)
        {
            InventoryGearTypeFilter = type;
            SetGearTypeFilter(type);
        }
        else if (type == InventoryGearTypeFilter && preferred == "")
        {
            InventoryGearTypeFilter = GearTypeFlag.None;
            SetGearTypeFilter(GearTypeFlag.None);
        }
        LoadoutDisplay.RefreshDisplay(filter, preferred, reload: false);
    }

    // What the player does.

    public void OnCollectableSelected(ICollectable? collectable)
    {
        if (collectable != null) Send(CollectableKind.Of(DisplayMode).Messages.ShowDetails, collectable);
    }

    public LoadoutCollectableCellView? GetGearLoadoutButton(EquipSlotType equipSlot) => LoadoutDisplay.GetGearLoadoutButton(equipSlot);
    public LoadoutCollectableCellView? GetSpellLoadoutButton(int spellEquipSlot) => LoadoutDisplay.GetSpellLoadoutButton(spellEquipSlot);

    public override bool OnControllerEvent(string message, object? data)
    {
        // What the player has seen is told also while the menu is busy.
        if (message == MenuMessages.Item.See.Name || message == MenuMessages.Spell.See.Name
            || message == MenuMessages.Minion.See.Name) return false;
        if (message == ControllerEvent_Back && !InputBlocked && LoadoutDisplay.PutNumbersAway()) return true;
        if (message == MenuEvent_OnPushComplete) RunTutorialOnPushComplete();
        // Offers lie over the screen without covering it.
        else if (message == MenuMessages.PurchaseCompleted.Name) RefreshDisplay(reloadLoadoutDisplay: false, SelectedEquipSlot);
        else if (MenuMessages.FilterBySlot.TryRead(message, data, out var slot)) FilterBySlot(slot);
        else if (MenuMessages.FilterByCollectable.TryRead(message, data, out var worn)) FilterByCollectable(worn);
        else if (MenuMessages.SwapDisplayMode.TryRead(message, data, out var mode)) BeginSwapDisplayMode(mode);
        else if (MenuMessages.StartSalvage.TryRead(message, data, out var picked)) StartSalvage(picked);
        else if (message == MenuMessages.CancelSalvage.Name) CancelSalvage();
        else if (message == MenuMessages.ClearFilter.Name) ClearFilter();
        return base.OnControllerEvent(message, data);
    }

    void StartSalvage(long picked)
    {
        VaultList.SetMassSalvageDisplayActive(true, picked, clearResourceIds: true);
        RefreshDisplay(reloadLoadoutDisplay: false);
    }

    void CancelSalvage()
    {
        VaultList.SetMassSalvageDisplayActive(false, 0, clearResourceIds: true);
        VaultList.BeginRefreshData(reloadData: false, useLoadingWheel: true, preventScrollChanges: false);
    }

    void ClearFilter()
    {
        if (VaultList.VaultFilter is not { FilterGearType: not GearTypeFlag.None }) return;
        InventoryGearTypeFilter = GearTypeFlag.None;
        SetGearTypeFilter(GearTypeFlag.None);
    }

    /// <summary>Of the kinds that have been looked at.</summary>
    public void FlagAllCollectablesAsSeen()
    {
        if (NetMember is not { } member) return;
        if (EnteredMode[(int)DisplayModeType.Gear]) CollectableKind.Item.SeeAll(this, member.Items);
        if (EnteredMode[(int)DisplayModeType.Spell]) CollectableKind.Spell.SeeAll(this, member.NormalSpells);
        if (EnteredMode[(int)DisplayModeType.Minion]) CollectableKind.Minion.SeeAll(this, member.Minions);
    }
}
