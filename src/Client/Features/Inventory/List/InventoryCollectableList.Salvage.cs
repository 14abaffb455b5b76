using Ostrevan.Utility;
using static Ostrevan.Client.InventoryMenu;

namespace Ostrevan.Client;

// Many are taken apart at once: the player picks them here, and a menu beside the list says what they give.
public partial class InventoryCollectableList
{
    const string NothingChosenHelp = "[NO_ITEMS_MASS_SALVAGE_HELP]";

    readonly List<long> massSalvageResourceIds = [];
    SalvageMenu? massSalvageMenu;
    TaskHandle salvageHandle, massSalvageMenuPush;

    public enum MassSalvageModeType { None, Salvage, SalvageEffect, Count }

    public MassSalvageModeType MassSalvageMode { get; private set; }
    public bool IsMassSelectionActive => MassSalvageMode != MassSalvageModeType.None;
    public IReadOnlyList<long> MassSalvageResourceIds => massSalvageResourceIds;

    public float SalvageDissolveTime { get; init; } = 0.5f;
    /// <summary>The part of that time after which the gains fly away.</summary>
    public float SalvageRewardsStartPortion { get; init; } = 0.5f;
    /// <summary>A relic has come of it, and nobody has told the player yet what those are.</summary>
    public bool SalvagedRelic { get; private set; }

    public string MassSalvageCollectableMessage => DisplayMode switch
    {
        DisplayModeType.Gear => "MassSalvageItems",
        DisplayModeType.Spell => "MassSalvageSpells",
        DisplayModeType.Minion => "MassSalvageMinions",
        _ => throw new InvalidOperationException($"Unkown display mode {DisplayMode}"),
    };

    /// <summary>The screen that has the list decides.</summary>
    public void ToggleSetMassSalvageDisplayActive(bool active) =>
        ParentMenu.BroadcastControllerEvent(active ? "Inventory_StartSalvage" : "Inventory_CancelSalvage", 0L);

    /// <param name="initialCollectableResourceId">Picked from the start; 0 for none.</param>
    public void SetMassSalvageDisplayActive(bool active, long initialCollectableResourceId, bool clearResourceIds)
    {
        MassSalvageMode = active ? MassSalvageModeType.Salvage : MassSalvageModeType.None;
        if (clearResourceIds) massSalvageResourceIds.Clear();
        MassSalvageModeToggle?.SetIsOnWithoutNotify(active);
        if (active && initialCollectableResourceId != 0 && !massSalvageResourceIds.Contains(initialCollectableResourceId)) massSalvageResourceIds.Add(initialCollectableResourceId);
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
        if (massSalvageMenuPush.IsRunning || massSalvageMenu is { IsClosing: false } && massSalvageMenu.Exists() || ParentMenu.Owner is not { } menus) return;
        var kind = DisplayMode == DisplayModeType.Gear ? "Item" : $"{DisplayMode}";
        massSalvageMenuPush = menus.BeginPushChildMenu(SalvageMenu.MassAddress, SalvageMenu.InitData.BuildSalvageMenuData(
            massSalvageResourceIds, NetMember, OnMassSalvageConfirm, OnMassSalvageRequestSelectAll, OnMassSalvageRequestClearSelected,
            OnMassSalvageRequestHasUnselectedCollectablesOfRarity, kind, NothingChosenHelp, this), menu => massSalvageMenu = menu as SalvageMenu);
    }

    // What the menu asks for.

    /// <summary>The picked ones stay picked until the server has answered.</summary>
    protected virtual void OnMassSalvageConfirm(bool confirmed)
    {
        if (confirmed) ParentMenu.SendMenuControllerEvent(MassSalvageCollectableMessage, massSalvageResourceIds.ToArray());
        else
        {
            massSalvageMenu = null;
            SetMassSalvageDisplayActive(false, 0, clearResourceIds: true);
            RefreshCellViews();
        }
    }

    protected virtual void OnMassSalvageRequestSelectAll(int rarityIndex)
    {
        var more = GetUnselected().Where(collectable => collectable.RarityIndex <= rarityIndex && collectable.CanBeConsumed(out _)).Select(collectable => collectable.ResourceId).ToList();
        if (more.Count == 0) return;
        massSalvageResourceIds.AddRange(more);
        GameNotificationMenu.ShowGameNotification("[MASS_SALVAGE_HEADER]",
            LocalizationManager.GetText(more.Count > 1 ? "[NOTIFICATION_MASS_SALVAGE_SELECT_RARITY_N]" : "[NOTIFICATION_MASS_SALVAGE_SELECT_RARITY]", more.Count),
            AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ButtonIcons, "salvage"), headerRarityColour: (RarityType)rarityIndex);
        ShowSelection();
    }

    protected virtual void OnMassSalvageRequestClearSelected()
    {
        massSalvageResourceIds.Clear();
        ShowSelection();
    }

    protected virtual bool OnMassSalvageRequestHasUnselectedCollectablesOfRarity(int rarityIndex) =>
        GetUnselected().Any(collectable => collectable.RarityIndex == rarityIndex);

    /// <summary>Those that nobody has locked or wears.</summary>
    IEnumerable<ICollectable> GetUnselected()
    {
        var selected = massSalvageResourceIds.ToHashSet();
        return SortedDataIndex.Select(index => Collectables[index]).Where(collectable =>
            !selected.Contains(collectable.ResourceId) && !collectable.IsLocked() && !collectable.IsEquippedInAnyLoadout(NetMember, out _));
    }

    void ShowSelection()
    {
        RefreshCellViews();
        if (massSalvageMenu.Exists()) massSalvageMenu.UpdateRewards(massSalvageResourceIds, NothingChosenHelp);
    }

    // What the player presses.

    /// <returns>Whether the press was meant for the selection.</returns>
    bool OnMassSelectionCollectableVaultCellSelected(VaultCollectableCellView cell)
    {
        if (!IsMassSelectionActive || NetMember.GetCollectable(cell.CollectableResourceId) is not { } collectable) return false;
        if (massSalvageResourceIds.Contains(collectable.ResourceId)) Toggle();
        else if (collectable.IsLocked())
            MessageDialog.ShowMessage("[SALVAGE_HEADER]", "[FAVOURITE_ITEM_SALVAGE_CONFIRM]", "[CANCEL_HEADER]", "[YES_HEADER]", result =>
            {
                if (result == MessageDialog.Result.Accept) Toggle();
            });
        else if (collectable.CanBeConsumed(out var reason)) Toggle();
        else MessageDialog.ShowMessage("[SALVAGE_HEADER]", reason, "[OKAY]");
        return true;

        void Toggle()
        {
            if (!massSalvageResourceIds.Remove(collectable.ResourceId)) massSalvageResourceIds.Add(collectable.ResourceId);
            ShowSelection();
        }
    }

    protected virtual bool IsCollectableVaultItemSelected(VaultCollectableCellView cell) =>
        IsMassSelectionActive && cell.CollectableResourceId != 0 && massSalvageResourceIds.Contains(cell.CollectableResourceId);

    protected virtual bool ShouldCollectablePlayDissolveEffect(VaultCollectableCellView cell) =>
        MassSalvageMode == MassSalvageModeType.SalvageEffect && massSalvageResourceIds.Contains(cell.CollectableResourceId);

    // When the server has done it.

    public TaskHandle BeginPlaySalvageCollectables(SyncInfo salvageSync)
    {
        if (!salvageHandle.IsRunning) salvageHandle = Engine.Tasks.Start(PlaySalvageCollectablesAsync(salvageSync.GetResult() as IReadOnlyList<ResourceChange> ?? []), under: Object);
        return salvageHandle;
    }

    IEnumerator<Wait> PlaySalvageCollectablesAsync(IReadOnlyList<ResourceChange> changes)
    {
        massSalvageResourceIds.Clear();
        massSalvageResourceIds.AddRange(changes.OfType<ChangeObjectRemove>().Select(removal => removal.ResourceId));
        MassSalvageMode = MassSalvageModeType.SalvageEffect;
        AudioManager.PostEvent("salvage");
        RefreshCellViews();
        yield return Wait.Seconds(SalvageDissolveTime * SalvageRewardsStartPortion);
        yield return Wait.Seconds(SalvageDissolveTime * (1 - SalvageRewardsStartPortion));
        SetMassSalvageDisplayActive(false, 0, clearResourceIds: true);
        OnCollectableSalvaged(changes);
    }

    protected virtual void OnCollectableSalvaged(IReadOnlyList<ResourceChange> changes)
    {
        SalvagedRelic |= !NetMember.HasCompletedTutorial(Tutorials.Id.Relic) && changes.OfType<ChangeIntAdd>().Any(change => ResourceCache.IsRelic(change.GetResourceHash()));
        if (changes.OfType<ChangeObjectRemove>().Any()) BeginRefreshData(reloadData: true, useLoadingWheel: true, preventScrollChanges: true);
    }
}
