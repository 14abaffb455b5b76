using static Ostrevan.Client.ClientRoom;

namespace Ostrevan.Client;

// What the server has done, whoever has asked for it.
public partial class InventoryMenu
{
    void ListenToRequests(bool listens)
    {
        OnSyncInfoDone -= ClientRoom_OnSyncInfoDone;
        if (listens) OnSyncInfoDone += ClientRoom_OnSyncInfoDone;
    }

    protected virtual void ClientRoom_OnSyncInfoDone(EditableSyncInfo sync)
    {
        var isComparing = Owner?.TryGetMenu<CollectableCompareMenu>(out _) == true;
        switch (sync.SyncName)
        {
            case SYNC_NAME_EQUIP_ITEM:
                InventoryGearTypeFilter = GearTypeFlag.None;
                RefreshWithHero();
                break;
            case SYNC_NAME_UNEQUIP_ITEM or "Generic_EvolveItem":
            case SYNC_NAME_UPGRADE_ITEM when isComparing:
                RefreshWithHero();
                break;
            case SYNC_NAME_EQUIP_SPELL or SYNC_NAME_UNEQUIP_SPELL or SYNC_NAME_EQUIP_MINION or SYNC_NAME_UNEQUIP_MINION:
            case SYNC_NAME_UPDATE_ITEM_FLAGS or SYNC_NAME_UPDATE_SPELL_FLAGS or SYNC_NAME_UPDATE_MINION_FLAGS or SYNC_NAME_SALVAGE_ITEM:
            case SYNC_NAME_UPGRADE_SPELL or SYNC_NAME_UPGRADE_MINION when isComparing:
                RefreshDisplay(reloadLoadoutDisplay: false);
                break;
            case SYNC_NAME_RENAME_ACTIVE_LOADOUT:
                LoadoutSelectionComponent?.Refresh();
                break;
            case SYNC_NAME_SET_ACTIVE_LOADOUT:
                BeginRefreshLoadout();
                break;
            case ClientRoom_Hero.SYNC_NAME_CREATE or ClientRoom_Hero.SYNC_NAME_ACTIVATE or ClientRoom_Hero.SYNC_NAME_ACTIVATE_WITH_SKIN when !sync.GetError():
                LoadoutDisplay.RefreshHeroDisplay();
                RefreshDisplay(reloadLoadoutDisplay: true);
                break;
        }
    }

    /// <summary>Of those that this menu has asked for.</summary>
    public override void OnSyncInfoCompleted(EditableSyncInfo sync)
    {
        switch (sync.SyncName)
        {
            case SYNC_NAME_UPGRADE_ITEM: RefreshWithHero(); break;
            case SYNC_NAME_UPGRADE_SPELL or SYNC_NAME_UPGRADE_MINION: RefreshDisplay(reloadLoadoutDisplay: false); break;
            case SYNC_NAME_MASS_SALVAGE_ITEM or SYNC_NAME_MASS_SALVAGE_SPELL or SYNC_NAME_MASS_SALVAGE_MINION: OnSalvaged(sync); break;
        }
        base.OnSyncInfoCompleted(sync);
    }

    void OnSalvaged(EditableSyncInfo sync)
    {
        if (sync.GetError())
        {
            VaultList.SetMassSalvageDisplayActive(true, 0, clearResourceIds: false);
            return;
        }
        VaultList.BeginPlaySalvageCollectables(sync);
        LoadoutDisplay.RefreshDisplay(VaultList.VaultFilter, SelectedEquipSlot, reload: false);
        if (NetMember!.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon) == 0) LoadoutDisplay.RefreshHeroDisplay();
    }

    void RefreshWithHero()
    {
        LoadoutDisplay.RefreshHeroDisplay();
        RefreshDisplay(reloadLoadoutDisplay: false);
    }
}
