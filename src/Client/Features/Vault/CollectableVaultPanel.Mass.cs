namespace Ostrevan.Client;

// Many at once: the player chooses in the list, beside which a menu tells what they yield.
public abstract partial class CollectableVaultPanel<T>
{
    const string NothingChosen = "[NO_ITEMS_MASS_SALVAGE_HELP]";

    MassSelection selection = null!;
    SalvageMenu? massSalvageMenu;

    public bool IsMassSelectionActive { get; private set; }

    public void ToggleMassSalvageModeActive(bool active)
    {
        MassSalvageModeToggle?.SetIsOnWithoutNotify(active);
        if (IsMassSelectionActive == active) return;
        IsMassSelectionActive = active;
        FilterOptionsToggle?.Object.SetActive(!active);
        if (active) BeginMassSelection();
        else EndMassSelection();
    }

    void BeginMassSelection()
    {
        selection.Clear();
        HideSelectedItem(instant: false);
        Engine.Tasks.Start(OpenMassSalvageMenuAsync(), under: Object);
    }

    void EndMassSelection()
    {
        massSalvageMenu?.CloseMenu();
        massSalvageMenu = null;
        if (stock.Find(SelectedCollectablePanel.CollectableProgress?.ResourceId ?? 0) is { } shown) ShowSelectedItem(shown);
        else RefeshScrollerCellViews();
    }

    IEnumerator<Wait> OpenMassSalvageMenuAsync()
    {
        yield return Wait.For(ParentMenu.Owner!.BeginPushChildMenu(
            ParentMenu is CollectableVaultMenu<T> ? SalvageMenu.MassAddress : SalvageMenu.MassAnchorAddress,
            SalvageMenu.InitData.BuildMassSalvageMenuData(OnMassSalvageConfirm, OnMassSalvageRequestSelectAll, OnMassSalvageRequestClearSelected,
                rarity => selection.HasMore(stock.Shown, rarity), CollectableResourceType, inventoryList: null),
            menu => massSalvageMenu = (SalvageMenu)menu));
        if (!IsMassSelectionActive) massSalvageMenu?.CloseMenu();
        // The player may have been faster.
        else if (selection.Chosen.Length > 0) ShowSelection();
    }

    void OnMassSalvageConfirm(bool confirmSalvage)
    {
        if (confirmSalvage)
        {
            var chosen = selection;
            selection = new MassSelection(NetMember);
            Engine.Tasks.Start(SalvageAsync(chosen), under: Object);
        }
        massSalvageMenu = null;
        ToggleMassSalvageModeActive(false);
    }

    /// <summary>What the player has locked or put on a moment ago is known when the server has answered.</summary>
    IEnumerator<Wait> SalvageAsync(MassSelection chosen)
    {
        if (IsAnswerDue)
            while (IsAnswerDue || ParentMenu.InputBlocked) yield return Wait.NextFrame;
        chosen.Review();
        if (chosen.Chosen is { Length: > 0 } ids) Send(MassSalvageCollectableMessage, ids);
    }

    bool IsAnswerDue => ParentMenu.NetClient?.GetSyncList().Count > 0;

    void OnMassSalvageRequestSelectAll(int rarityIndex)
    {
        if (selection.AddAll(stock.Shown, rarityIndex) is not (> 0 and var count)) return;
        GameNotificationMenu.ShowGameNotification(
            "[MASS_SALVAGE_HEADER]", (count > 1 ? "[NOTIFICATION_MASS_SALVAGE_SELECT_RARITY_N]" : "[NOTIFICATION_MASS_SALVAGE_SELECT_RARITY]").Localize(count),
            AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ButtonIcons, "salvage"), headerRarityColour: (RarityType)rarityIndex);
        ShowSelection();
    }

    void OnMassSalvageRequestClearSelected()
    {
        selection.Clear();
        ShowSelection();
    }

    void ShowSelection()
    {
        RefeshScrollerCellViews();
        if (massSalvageMenu is { IsLoaded: true }) massSalvageMenu.UpdateRewards(selection.Chosen, NothingChosen);
    }

    void ReviewSelection()
    {
        if (selection.Review()) ShowSelection();
    }

    /// <summary>Whether the click belongs to the selection.</summary>
    protected bool OnMassSelectionCollectableVaultCellSelected(VaultCollectableCellView cell)
    {
        if (!IsMassSelectionActive || stock.Find(cell.CollectableResourceId) is not { } collectable || NetMember.GetCollectable(collectable.ResourceId) is not { } owned) return false;
        if (selection.Has(collectable.ResourceId)) Toggle();
        else if (!owned.CanBeConsumed(out var reason) && reason != CollectableUtility.CONSUME_ERROR_USER_LOCKED) MessageDialog.ShowMessage("[SALVAGE_HEADER]", reason);
        else if (collectable.IsLocked() || owned.IsLocked())
            MessageDialog.ShowMessage("[SALVAGE_HEADER]", "[FAVOURITE_ITEM_SALVAGE_CONFIRM]", "[CANCEL_HEADER]", "[YES_HEADER]", answer =>
            {
                if (answer == MessageDialog.Result.Accept && IsMassSelectionActive) Toggle();
            });
        else Toggle();
        return true;

        void Toggle()
        {
            selection.Toggle(collectable);
            ShowSelection();
        }
    }
}
