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
            SalvageMenu.InitData.BuildMassSalvageMenuData(
                OnMassSalvageConfirm, OnMassSalvageRequestSelectAll, OnMassSalvageRequestClearSelected,
                rarity => selection.HasMore(stock.Shown, rarity), Kind.Requests.Kind, inventoryList: null),
            menu => massSalvageMenu = (SalvageMenu)menu));
        if (!IsMassSelectionActive) massSalvageMenu?.CloseMenu();
        // The player may have been faster.
        else if (selection.Chosen.Length > 0) ShowSelection();
    }

    void OnMassSalvageConfirm(bool confirmSalvage)
    {
        // A new day closes the list before what lies over it.
        if (!this.Exists()) return;
        if (confirmSalvage)
        {
            Engine.Tasks.Start(selection.SendAsync(ParentMenu, Salvage), under: Object);
            selection = new MassSelection(NetMember);
        }
        massSalvageMenu = null;
        ToggleMassSalvageModeActive(false);
    }

    void Salvage(long[] ids) => ParentMenu.AskAndShow((ClientRoom room) => Kind.SalvageAll(room, ids), changes =>
    {
        AudioManager.PostEvent("salvage");
        RoomNotices.TellOfSalvage(changes);
        BeginPlaySalvaged(changes);
    });

    void OnMassSalvageRequestSelectAll(int rarityIndex)
    {
        if (selection.AddAll(stock.Shown, rarityIndex)) ShowSelection();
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
        if (!IsMassSelectionActive || stock.Find(cell.CollectableResourceId) is not { } collectable) return false;
        selection.Press(collectable, ShowSelection);
        return true;
    }
}
