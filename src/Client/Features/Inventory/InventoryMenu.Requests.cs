namespace Ostrevan.Client;

// What the server has done, whoever has asked for it.
public partial class InventoryMenu : IUpgradeCaller
{
    static readonly Request[] refreshesHero = [Requests.EquipItem, Requests.Item.Unequip, Requests.ChangeHeroSkin];
    static readonly Request[] changesHero =
        [Requests.CreateHero, Requests.ActivateHero, Requests.ActivateHeroWithSkin, Requests.SendHeroAway];
    /// <summary>The slot that was pressed is filled, or another one is there.</summary>
    static readonly Request[] forgetsSlot = [Requests.EquipItem, Requests.ChooseLoadout, .. changesHero];
    static readonly Request[] refreshesList =
    [
        Requests.EquipSpell, Requests.EquipMinion, Requests.Spell.Unequip, Requests.Minion.Unequip, Requests.Item.Salvage,
    ];
    static readonly Request[] marks = [Requests.Item.Mark, Requests.Spell.Mark, Requests.Minion.Mark];

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(forgetsSlot)) InventoryGearTypeFilter = GearTypeFlag.None;
        if (sync.Is(refreshesHero)) RefreshWithHero();
        else if (sync.Is(refreshesList)) RefreshDisplay(reloadLoadoutDisplay: false);
        else if (sync.Is(marks)) RefreshDisplay(reloadLoadoutDisplay: false, SelectedEquipSlot);
        else if (sync.Is(Requests.RenameLoadout)) LoadoutSelectionComponent?.Refresh();
        else if (sync.Is(Requests.ChooseLoadout)) BeginRefreshLoadout();
        else if (sync.Is(changesHero))
        {
            LoadoutDisplay.RefreshHeroDisplay();
            RefreshDisplay(reloadLoadoutDisplay: true);
        }
        else if (Owner?.TryGetMenu<CollectableCompareMenu>(out _) == true
            && sync.Is(Requests.Item.Upgrade, Requests.Spell.Upgrade, Requests.Minion.Upgrade))
            RefreshUpgraded(isGear: sync.Is(Requests.Item.Upgrade));
    }

    public void OnCollectableUpgraded(ICollectable upgraded) => RefreshUpgraded(upgraded.IsGear());

    void RefreshUpgraded(bool isGear)
    {
        if (isGear) RefreshWithHero();
        else RefreshDisplay(reloadLoadoutDisplay: false);
    }

    protected virtual void OnSalvaged()
    {
        LoadoutDisplay.RefreshDisplay(VaultList.VaultFilter, SelectedEquipSlot, reload: false);
        if (NetMember!.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon) == 0)
            LoadoutDisplay.RefreshHeroDisplay();
    }

    void RefreshWithHero()
    {
        LoadoutDisplay.RefreshHeroDisplay();
        RefreshDisplay(reloadLoadoutDisplay: false);
    }
}
