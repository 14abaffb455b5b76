namespace Ostrevan.Client;

/// <summary>The minions on a screen of their own.</summary>
public sealed partial class MinionVaultMenu : CollectableVaultMenu<MinionDataProgress>
{
    public required MinionVaultPanel Vault { get; init; }
    protected override CollectableVaultPanel<MinionDataProgress> Panel => Vault;

    /// <summary>While the vault is open.</summary>
    public void SetData(MinionVaultInitData initData) => Vault.SetData(initData);

    public override void OnSyncInfoCompleted(EditableSyncInfo sync)
    {
        if (sync.GetError()) return;
        switch (sync.SyncName)
        {
            case ClientRoom.SYNC_NAME_SALVAGE_MINION or ClientRoom.SYNC_NAME_MASS_SALVAGE_MINION: Vault.BeginPlaySalvaged(sync); break;
            case ClientRoom.SYNC_NAME_UPGRADE_MINION or ClientRoom.SYNC_NAME_MINION_SKIP_REST: Vault.OnCollectableUpgraded(sync); break;
            case ClientRoom.SYNC_NAME_EQUIP_MINION or ClientRoom.SYNC_NAME_UNEQUIP_MINION:
                Vault.OnEquipmentChanged();
                CloseMenu();
                break;
        }
        base.OnSyncInfoCompleted(sync);
    }

    public sealed class MinionVaultInitData : InitData
    {
        /// <summary>To fill a slot of the loadout, or to look around.</summary>
        public MinionVaultInitData(long minionResourceId, int equipMinionSlot, CollectableVaultMode mode, int elementFilterFlags) :
            base(minionResourceId, mode, elementFilterFlags) => EquipMinionSlot = equipMinionSlot;

        public int EquipMinionSlot { get; }
    }
}
