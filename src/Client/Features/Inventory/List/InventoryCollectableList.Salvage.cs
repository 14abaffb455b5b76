using Ostrevan.Utility;
using static Ostrevan.Client.InventoryMenu;

namespace Ostrevan.Client;

// Many are taken apart at once: the player picks them here, and a menu beside the list says what they give.
public partial class InventoryCollectableList
{
    const string NothingChosenHelp = "[NO_ITEMS_MASS_SALVAGE_HELP]";

    long[]? dissolving;
    SalvageMenu? massSalvageMenu;
    TaskHandle salvageHandle, massSalvageMenuPush;

    public enum MassSalvageModeType { None, Salvage, SalvageEffect, Count }

    public MassSalvageModeType MassSalvageMode { get; private set; }
    public bool IsMassSelectionActive => MassSalvageMode != MassSalvageModeType.None;
    public IReadOnlyList<long> MassSalvageResourceIds => dissolving ?? Selection.Chosen;
    MassSelection Selection => field ??= new MassSelection(NetMember);

    public float SalvageDissolveTime { get; init; } = 0.5f;
    /// <summary>The part of that time after which the gains fly away.</summary>
    public float SalvageRewardsStartPortion { get; init; } = 0.5f;
    /// <summary>A relic has come of it, and nobody has told the player yet what those are.</summary>
    public bool SalvagedRelic { get; private set; }

    /// <summary>Some of it has been taken apart.</summary>
    public Action? Salvaged { get; set; }

    /// <summary>The screen that has the list decides.</summary>
    public void ToggleSetMassSalvageDisplayActive(bool active)
    {
        if (active) ParentMenu.Broadcast(MenuMessages.StartSalvage, 0L);
        else ParentMenu.Broadcast(MenuMessages.CancelSalvage);
    }

    /// <param name="initialCollectableResourceId">Picked from the start; 0 for none.</param>
    public void SetMassSalvageDisplayActive(bool active, long initialCollectableResourceId, bool clearResourceIds)
    {
        MassSalvageMode = active ? MassSalvageModeType.Salvage : MassSalvageModeType.None;
        if (clearResourceIds) Selection.Clear();
        MassSalvageModeToggle?.SetIsOnWithoutNotify(active);
        if (active && !Selection.Has(initialCollectableResourceId) && NetMember.GetCollectable(initialCollectableResourceId) is { } initial)
            Selection.Toggle(initial);
        if (active)
        {
            OpenMassSalvageMenu();
            return;
        }
        if (massSalvageMenu.Exists()) massSalvageMenu.CloseMenu();
        massSalvageMenu = null;
    }

    public void SetMassSalvageDisplayActiveWithCurrentSelectedResourceIds()
    {
        MassSalvageMode = MassSalvageModeType.Salvage;
        OpenMassSalvageMenu();
    }

    void OpenMassSalvageMenu()
    {
        if (massSalvageMenuPush.IsRunning || massSalvageMenu is { IsClosing: false } && massSalvageMenu.Exists()
            || ParentMenu.Owner is not { } menus) return;
        var kind = DisplayMode == DisplayModeType.Gear ? "Item" : $"{DisplayMode}";
        massSalvageMenuPush = menus.BeginPushChildMenu(SalvageMenu.MassAddress, SalvageMenu.InitData.BuildSalvageMenuData(
            Selection.Chosen, NetMember, OnMassSalvageConfirm, OnMassSalvageRequestSelectAll, OnMassSalvageRequestClearSelected,
            OnMassSalvageRequestHasUnselectedCollectablesOfRarity, kind, NothingChosenHelp, this), menu =>
                massSalvageMenu = menu as SalvageMenu);
    }

    // What the menu asks for.

    /// <summary>The picked ones stay picked until the server has answered.</summary>
    protected virtual void OnMassSalvageConfirm(bool confirmed)
    {
        // A new day closes the list before what lies over it.
        if (!this.Exists()) return;
        if (confirmed) Engine.Tasks.Start(SendSelectionAsync(), under: Object);
        else StopSelecting();
    }

    IEnumerator<Wait> SendSelectionAsync()
    {
        yield return Wait.For(Engine.Tasks.Start(Selection.SendAsync(ParentMenu, Salvage), under: Object));
        if (Selection.Chosen.Length == 0) StopSelecting();
    }

    void Salvage(long[] ids) => ParentMenu.Ask((ClientRoom room) => Kind.SalvageAll(room, ids), changes =>
    {
        // While one chooses, the list stands in another menu, and the inventory may go without it.
        if (!this.Exists() || !ParentMenu.Exists()) return;
        BeginPlaySalvageCollectables(changes);
        Salvaged?.Invoke();
    }, () =>
    {
        if (this.Exists()) SetMassSalvageDisplayActive(true, 0, clearResourceIds: false);
    });

    void StopSelecting()
    {
        massSalvageMenu = null;
        SetMassSalvageDisplayActive(false, 0, clearResourceIds: true);
        RefreshCellViews();
    }

    protected virtual void OnMassSalvageRequestSelectAll(int rarityIndex)
    {
        if (Selection.AddAll(Shown, rarityIndex)) ShowSelection();
    }

    protected virtual void OnMassSalvageRequestClearSelected()
    {
        Selection.Clear();
        ShowSelection();
    }

    protected virtual bool OnMassSalvageRequestHasUnselectedCollectablesOfRarity(int rarityIndex) =>
        Selection.HasMore(Shown, rarityIndex);

    IEnumerable<ICollectable> Shown => SortedDataIndex.Select(index => Collectables[index]);

    void ShowSelection()
    {
        // An adventure may have ended while the player was asked about a locked one.
        if (!this.Exists()) return;
        RefreshCellViews();
        if (massSalvageMenu.Exists()) massSalvageMenu.UpdateRewards(Selection.Chosen, NothingChosenHelp);
    }

    // What the player presses.

    /// <returns>Whether the press was meant for the selection.</returns>
    bool OnMassSelectionCollectableVaultCellSelected(VaultCollectableCellView cell)
    {
        if (!IsMassSelectionActive || NetMember.GetCollectable(cell.CollectableResourceId) is not { } collectable) return false;
        Selection.Press(collectable, ShowSelection);
        return true;
    }

    protected virtual bool IsCollectableVaultItemSelected(VaultCollectableCellView cell) =>
        IsMassSelectionActive && Selection.Has(cell.CollectableResourceId);

    protected virtual bool ShouldCollectablePlayDissolveEffect(VaultCollectableCellView cell) =>
        dissolving?.Contains(cell.CollectableResourceId) == true;

    // When the server has done it.

    public TaskHandle BeginPlaySalvageCollectables(IReadOnlyList<ResourceChange> changes)
    {
        if (!salvageHandle.IsRunning) salvageHandle = Engine.Tasks.Start(PlaySalvageCollectablesAsync(changes), under: Object);
        return salvageHandle;
    }

    IEnumerator<Wait> PlaySalvageCollectablesAsync(IReadOnlyList<ResourceChange> changes)
    {
        dissolving = [.. changes.OfType<ChangeObjectRemove>().Select(removal => removal.ResourceId)];
        MassSalvageMode = MassSalvageModeType.SalvageEffect;
        AudioManager.PostEvent("salvage");
        RefreshCellViews();
        yield return Wait.Seconds(SalvageDissolveTime * SalvageRewardsStartPortion);
        RoomNotices.TellOfSalvage(changes);
        StructureController.UpdateDisplayedCurrenciesWithRewards(
            changes, CollectableScroller.Rectangle!.GetWorldArea(), skipWallet: true);
        yield return Wait.Seconds(SalvageDissolveTime * (1 - SalvageRewardsStartPortion));
        dissolving = null;
        SetMassSalvageDisplayActive(false, 0, clearResourceIds: true);
        OnCollectableSalvaged(changes);
    }

    protected virtual void OnCollectableSalvaged(IReadOnlyList<ResourceChange> changes)
    {
        SalvagedRelic |= !NetMember.HasCompletedTutorial(Tutorials.Id.Relic)
            && changes.OfType<ChangeIntAdd>().Any(change => ResourceCache.IsRelic(change.GetResourceHash()));
        if (changes.OfType<ChangeObjectRemove>().Any())
            BeginRefreshData(reloadData: true, useLoadingWheel: true, preventScrollChanges: true);
    }
}
