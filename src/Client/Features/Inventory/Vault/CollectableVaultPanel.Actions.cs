namespace Ostrevan.Client;

// Collectables that are worn, improved or taken apart.
public abstract partial class CollectableVaultPanel<T>
{
    const float SalvageDissolveTime = 0.5f, SalvageRewardsStartPortion = 0.5f, EquippedPause = 0.05f;

    readonly HashSet<long> dissolving = [];
    TaskHandle equippedChange;

    /// <summary>What is worn leaves the list, and what was worn comes back. Others are better than that, or none.</summary>
    public void OnEquipmentChanged()
    {
        stock.Fill(GetOwned());
        PopulateItems();
        equippedChange = Engine.Tasks.StartSingle(ChangeEquippedAsync(), equippedChange, under: Object);
        if (GetEquipped() is { } equipped) Fill(equipped);
    }

    IEnumerator<Wait> ChangeEquippedAsync()
    {
        if (EquippedChangedTransitionOut != null) yield return Wait.For(EquippedChangedTransitionOut.BeginTransition());
        RefreshEquippedDisplay();
        yield return Wait.Seconds(EquippedPause);
        if (EquippedChangedTransitionIn != null) yield return Wait.For(EquippedChangedTransitionIn.BeginTransition());
    }

    /// <summary>Opens the upgrade that goes as far as the player can pay.</summary>
    void ShowBestUpgrade()
    {
        ShowBestUpgradeOnEnter = false;
        var panel = SelectedCollectablePanel;
        if (panel.CollectableProgress is not { } collectable || panel.UpgradePath is not { Count: > 0 } path
            || !path.CanUpgrade(0, checkPreviousEntries: false)) return;
        var (level, rarity) = path[path.FindFirstChoice(goesFurthest: true)];
        ParentMenu.Send(Kind.Messages.ShowUpgrade,
            new CollectableUpgradeData(collectable.ResourceId, level, rarity, panel.IconItem?.Rectangle));
    }

    /// <summary>Takes everything from the account anew; the list stays where it is.</summary>
    public void Rebuild()
    {
        stock.Fill(GetOwned());
        PopulateItems();
        RefreshEquippedDisplay();
        RefreshPanelData();
    }

    void OnRequestSalvageItemAction(PanelCollectableData panel)
    {
        if (panel.CollectableProgress is not { } collectable) return;
        ParentMenu.Owner!.BeginPushChildMenu(SalvageMenu.Address, SalvageMenu.InitData.BuildSalvageMenuData(collectable, isConfirmed =>
        {
            if (isConfirmed) ParentMenu.AskAndShow((ClientRoom room) => Kind.Salvage(room, collectable.ResourceId), BeginPlaySalvaged);
        }));
    }

    /// <summary>For one and for many: they fall to dust, and what is left of them flies to the purse.</summary>
    void BeginPlaySalvaged(List<ResourceChange> changes) => Engine.Tasks.Start(PlaySalvagedAsync(changes), under: Object);

    IEnumerator<Wait> PlaySalvagedAsync(List<ResourceChange> changes)
    {
        dissolving.UnionWith(changes.OfType<ChangeObjectRemove>().Select(removal => removal.ResourceId));
        RefeshScrollerCellViews();
        var panel = SelectedCollectablePanel is { IsShowing: true, CollectableProgress: { } shown } selected
            && dissolving.Contains(shown.ResourceId) ? selected : null;
        panel?.BeginDissolve(SalvageDissolveTime);
        yield return Wait.Seconds(SalvageDissolveTime * SalvageRewardsStartPortion);
        StructureController.UpdateDisplayedCurrenciesWithRewards(changes, panel?.Rectangle!.GetWorldArea(), skipWallet: true);
        yield return Wait.Seconds(SalvageDissolveTime * (1 - SalvageRewardsStartPortion));
        // Whole again, it must not be seen. The player may be looking at another one by now.
        if (panel?.CollectableProgress is { } told && dissolving.Contains(told.ResourceId)) panel.Hide(instant: true);
        dissolving.Clear();
        Rebuild();
        panel?.DissolveEffectFactor = 0;
    }
}
