namespace Ostrevan.Client;

// What the hero wears and what becomes of the rest. Every room can ask for it.
public abstract partial class ClientRoom
{
    public const string SYNC_NAME_SET_ACTIVE_LOADOUT = "Generic_SetActiveLoadout";
    public const string SYNC_NAME_RENAME_ACTIVE_LOADOUT = "Generic_RenameActiveLoadout";
    public const string SYNC_NAME_UPDATE_ITEM_FLAGS = "Generic_UpdateItemFlags";
    public const string SYNC_NAME_EQUIP_ITEM = "Generic_EquipItem";
    public const string SYNC_NAME_UNEQUIP_ITEM = "Generic_UnequipItem";
    public const string SYNC_NAME_SALVAGE_ITEM = "Generic_SalvageItem";
    public const string SYNC_NAME_UPGRADE_ITEM = "Generic_UpgradeItem";
    public const string SYNC_NAME_MASS_SALVAGE_ITEM = "Generic_MassSalvageItem";
    public const string SYNC_NAME_UPDATE_SPELL_FLAGS = "Generic_UpdateSpellFlags";
    public const string SYNC_NAME_EQUIP_SPELL = "Generic_EquipSpell";
    public const string SYNC_NAME_UNEQUIP_SPELL = "Generic_UnequipSpell";
    public const string SYNC_NAME_SALVAGE_SPELL = "Generic_SalvageSpell";
    public const string SYNC_NAME_UPGRADE_SPELL = "Generic_UpgradeSpell";
    public const string SYNC_NAME_MASS_SALVAGE_SPELL = "Generic_MassSalvageSpell";
    public const string SYNC_NAME_UPDATE_MINION_FLAGS = "Generic_UpdateMinionFlags";
    public const string SYNC_NAME_EQUIP_MINION = "Generic_EquipMinion";
    public const string SYNC_NAME_UNEQUIP_MINION = "Generic_UnequipMinion";
    public const string SYNC_NAME_SALVAGE_MINION = "Generic_SalvageMinion";
    public const string SYNC_NAME_UPGRADE_MINION = "Generic_UpgradeMinion";
    public const string SYNC_NAME_MASS_SALVAGE_MINION = "Generic_MassSalvageMinion";

    const long ActiveLoadout = -1;
    static readonly int weaponSlot = ResourceCache.TypeHash[LoadoutResource.EquipSlotTypeToResourceType(EquipSlotType.Weapon)];

    public SyncInfo Do_SetLoadoutSlotIndex(long loadoutSlotIndex) =>
        Request(SYNC_NAME_SET_ACTIVE_LOADOUT, Do_Apply_Callback, loadoutSlotIndex);

    public SyncInfo Do_SetActiveLoadoutName(string loadoutName) =>
        Request(SYNC_NAME_RENAME_ACTIVE_LOADOUT, Do_GenericChangeSet_Callback, loadoutName);

    /// <param name="flags">The complete new flags; so for spells and minions.</param>
    public SyncInfo Do_UpdateItemFlags(long resourceId, int flags, bool isUnique) =>
        Request(SYNC_NAME_UPDATE_ITEM_FLAGS, Do_UpdateFlags_Callback, resourceId, flags, isUnique);

    public SyncInfo Do_UpdateSpellFlags(long resourceId, int flags, bool isUnique) =>
        Request(SYNC_NAME_UPDATE_SPELL_FLAGS, Do_UpdateFlags_Callback, resourceId, flags, isUnique);

    public SyncInfo Do_UpdateMinionFlags(long resourceId, int flags, bool isUnique) =>
        Request(SYNC_NAME_UPDATE_MINION_FLAGS, Do_UpdateFlags_Callback, resourceId, flags, isUnique);

    public SyncInfo Do_EquipItem(long itemResourceId, EquipSlotType equipSlotType) =>
        Request(SYNC_NAME_EQUIP_ITEM, Do_EquipItem_Callback, itemResourceId, (int)equipSlotType, ActiveLoadout);

    public SyncInfo Do_EquipItem(long loadoutId, int itemId, EquipSlotType equipSlotType) =>
        Request(SYNC_NAME_EQUIP_ITEM, Do_EquipItem_Callback, itemId, (int)equipSlotType, loadoutId);

    public SyncInfo Do_EquipSpell(long spellResourceId, int equipSlotIndex, long loadoutId = ActiveLoadout) =>
        Request(SYNC_NAME_EQUIP_SPELL, Do_Apply_Callback, spellResourceId, equipSlotIndex, loadoutId);

    public SyncInfo Do_EquipMinion(long resourceId, int equipSlotIndex, long loadoutId = ActiveLoadout) =>
        Request(SYNC_NAME_EQUIP_MINION, Do_Apply_Callback, resourceId, equipSlotIndex, loadoutId);

    public SyncInfo Do_UnequipItem(long itemResourceId, long loadoutId = ActiveLoadout) =>
        Request(SYNC_NAME_UNEQUIP_ITEM, Do_GenericChangeSet_Callback, itemResourceId, loadoutId);

    public SyncInfo Do_UnequipSpell(long spellResourceId, long loadoutId = ActiveLoadout) =>
        Request(SYNC_NAME_UNEQUIP_SPELL, Do_GenericChangeSet_Callback, spellResourceId, loadoutId);

    public SyncInfo Do_UnequipMinion(long minionResourceId, long loadoutId = ActiveLoadout) =>
        Request(SYNC_NAME_UNEQUIP_MINION, Do_GenericChangeSet_Callback, minionResourceId, loadoutId);

    public SyncInfo Do_UpgradeItem(ItemResource item, int upgradeLevel, int upgradeRarity) =>
        Request(
            SYNC_NAME_UPGRADE_ITEM, Do_UpgradeCollectable_Callback,
            item.ResourceId, item.Level, item.CurrentRarity, upgradeLevel, upgradeRarity);

    public SyncInfo Do_UpgradeSpell(SpellResource spell, int upgradeLevel, int upgradeRarity) =>
        Request(
            SYNC_NAME_UPGRADE_SPELL, Do_UpgradeCollectable_Callback,
            spell.ResourceId, spell.Level, spell.CurrentRarity, upgradeLevel, upgradeRarity);

    public SyncInfo Do_UpgradeMinion(MinionResource minion, int upgradeLevel, int upgradeRarity) =>
        Request(
            SYNC_NAME_UPGRADE_MINION, Do_UpgradeCollectable_Callback,
            minion.ResourceId, minion.Level, minion.CurrentRarity, upgradeLevel, upgradeRarity);

    public SyncInfo Do_SalvageItem(long itemResourceId) => Request(
        SYNC_NAME_SALVAGE_ITEM, (sync, reply) => TakeSalvage(sync, reply, Client.Member!.GetItem, OnItemSalvaged), itemResourceId);

    public SyncInfo Do_SalvageSpell(long spellResourceId) => Request(
        SYNC_NAME_SALVAGE_SPELL, (sync, reply) => TakeSalvage(sync, reply, Client.Member!.GetSpell, OnSpellSalvaged), spellResourceId);

    public SyncInfo Do_SalvageMinion(long minionResourceId) => Request(
        SYNC_NAME_SALVAGE_MINION, (sync, reply) => TakeSalvage(sync, reply, Client.Member!.GetMinion, OnMinionSalvaged), minionResourceId);

    public SyncInfo Do_MassSalvageItems(long[] itemResourceIds) =>
        Request(SYNC_NAME_MASS_SALVAGE_ITEM, Do_GenericChangeSet_UpdateResources_Callback, itemResourceIds);

    public SyncInfo Do_MassSalvageSpells(long[] spellResourceIds) =>
        Request(SYNC_NAME_MASS_SALVAGE_SPELL, Do_GenericChangeSet_UpdateResources_Callback, spellResourceIds);

    public SyncInfo Do_MassSalvageMinions(long[] minionResourceIds) =>
        Request(SYNC_NAME_MASS_SALVAGE_MINION, Do_GenericChangeSet_UpdateResources_Callback, minionResourceIds);

    protected void Do_Apply_Callback(EditableSyncInfo sync, Blob reply)
    {
        Client.ApplyChanges(reply);
        NotifySyncInfoDone(sync);
    }

    void Do_UpdateFlags_Callback(EditableSyncInfo sync, Blob reply)
    {
        Client.ApplyChanges(reply);
        sync.result = reply.UnpackLong();
        NotifySyncInfoDone(sync);
    }

    void Do_EquipItem_Callback(EditableSyncInfo sync, Blob reply)
    {
        var changes = Client.ApplyChanges(reply);
        var weapon = ResourceUtility.GetResourceChangesOfType<ChangeLongSet>(changes).FirstOrDefault(change => change.Hash == weaponSlot);
        if (weapon?.Value > 0 && Client.Member!.GetItem(weapon.Value) is { } item)
            Inform(OnWeaponEquipped, listener => listener(item, Client.Member!));
        NotifySyncInfoDone(sync);
    }

    /// <summary>Finds what is salvaged before the changes remove it.</summary>
    void TakeSalvage<T>(
        EditableSyncInfo sync, Blob reply, Func<long, T?> find, Action<T, List<ResourceChange>>? salvaged) where T : class
    {
        var changeSet = reply.UnpackObject<ChangeSet>();
        var found = changeSet.Changes
            .Select(change => change.As<ChangeObjectRemove>())
            .Select(removal => removal is { Applied: false } ? find(removal.ResourceId) : null)
            .FirstOrDefault(resource => resource != null);
        Client.Apply(changeSet);
        sync.result = changeSet.Changes;
        if (found != null) Inform(salvaged, listener => listener(found, changeSet.Changes));
        NotifySyncInfoDone(sync);
    }
}
