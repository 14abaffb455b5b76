namespace Ostrevan.Client;

// What the hero wears and what becomes of the rest. Every room can ask for it.
public abstract partial class ClientRoom
{
    const long ActiveLoadout = Requests.ActiveLoadout;
    static readonly int weaponSlot = ResourceCache.TypeHash[LoadoutResource.EquipSlotTypeToResourceType(EquipSlotType.Weapon)];

    public SyncInfo<List<ResourceChange>> Do_SetLoadoutSlotIndex(long loadoutSlotIndex) => Change(Requests.ChooseLoadout, loadoutSlotIndex);

    public SyncInfo<List<ResourceChange>> Do_SetActiveLoadoutName(string loadoutName) => Change(Requests.RenameLoadout, loadoutName);

    /// <param name="flags">The complete new flags; so for spells and minions.</param>
    public SyncInfo<long> Do_UpdateItemFlags(long resourceId, int flags, bool isUnique) => Mark(Requests.Item, resourceId, flags, isUnique);

    public SyncInfo<long> Do_UpdateSpellFlags(long resourceId, int flags, bool isUnique) =>
        Mark(Requests.Spell, resourceId, flags, isUnique);

    public SyncInfo<long> Do_UpdateMinionFlags(long resourceId, int flags, bool isUnique) =>
        Mark(Requests.Minion, resourceId, flags, isUnique);

    public SyncInfo<List<ResourceChange>> Do_EquipItem(long itemResourceId, EquipSlotType equipSlotType) =>
        Request(Requests.EquipItem, (itemResourceId, equipSlotType, ActiveLoadout), TakeEquipped);

    public SyncInfo<List<ResourceChange>> Do_EquipItem(long loadoutId, int itemId, EquipSlotType equipSlotType) =>
        Request(Requests.EquipItem, (itemId, equipSlotType, loadoutId), TakeEquipped);

    public SyncInfo<List<ResourceChange>> Do_EquipSpell(long spellResourceId, int equipSlotIndex, long loadoutId = ActiveLoadout) =>
        Change(Requests.EquipSpell, (spellResourceId, equipSlotIndex, loadoutId));

    public SyncInfo<List<ResourceChange>> Do_EquipMinion(long resourceId, int equipSlotIndex, long loadoutId = ActiveLoadout) =>
        Change(Requests.EquipMinion, (resourceId, equipSlotIndex, loadoutId));

    public SyncInfo<List<ResourceChange>> Do_UnequipItem(long itemResourceId, long loadoutId = ActiveLoadout) =>
        Change(Requests.Item.Unequip, (itemResourceId, loadoutId));

    public SyncInfo<List<ResourceChange>> Do_UnequipSpell(long spellResourceId, long loadoutId = ActiveLoadout) =>
        Change(Requests.Spell.Unequip, (spellResourceId, loadoutId));

    public SyncInfo<List<ResourceChange>> Do_UnequipMinion(long minionResourceId, long loadoutId = ActiveLoadout) =>
        Change(Requests.Minion.Unequip, (minionResourceId, loadoutId));

    public SyncInfo<ICollectable?> Do_UpgradeItem(ItemResource item, int upgradeLevel, int upgradeRarity) =>
        Upgrade(Requests.Item, (item.ResourceId, item.Level, item.CurrentRarity, upgradeLevel, upgradeRarity));

    public SyncInfo<ICollectable?> Do_UpgradeSpell(SpellResource spell, int upgradeLevel, int upgradeRarity) =>
        Upgrade(Requests.Spell, (spell.ResourceId, spell.Level, spell.CurrentRarity, upgradeLevel, upgradeRarity));

    public SyncInfo<ICollectable?> Do_UpgradeMinion(MinionResource minion, int upgradeLevel, int upgradeRarity) =>
        Upgrade(Requests.Minion, (minion.ResourceId, minion.Level, minion.CurrentRarity, upgradeLevel, upgradeRarity));

    public SyncInfo<List<ResourceChange>> Do_SalvageItem(long itemResourceId) =>
        Request(Requests.Item.Salvage, itemResourceId, changes => TakeSalvage(changes, Client.Member!.GetItem, OnItemSalvaged));

    public SyncInfo<List<ResourceChange>> Do_SalvageSpell(long spellResourceId) =>
        Request(Requests.Spell.Salvage, spellResourceId, changes => TakeSalvage(changes, Client.Member!.GetSpell, OnSpellSalvaged));

    public SyncInfo<List<ResourceChange>> Do_SalvageMinion(long minionResourceId) =>
        Request(Requests.Minion.Salvage, minionResourceId, changes => TakeSalvage(changes, Client.Member!.GetMinion, OnMinionSalvaged));

    public SyncInfo<List<ResourceChange>> Do_MassSalvageItems(long[] itemResourceIds) =>
        Request(Requests.Item.SalvageAll, itemResourceIds, ApplyAndCount);

    public SyncInfo<List<ResourceChange>> Do_MassSalvageSpells(long[] spellResourceIds) =>
        Request(Requests.Spell.SalvageAll, spellResourceIds, ApplyAndCount);

    public SyncInfo<List<ResourceChange>> Do_MassSalvageMinions(long[] minionResourceIds) =>
        Request(Requests.Minion.SalvageAll, minionResourceIds, ApplyAndCount);

    SyncInfo<long> Mark(CollectableRequests kind, long id, int flags, bool isUnique) => Request(kind.Mark, (id, flags, isUnique), answer =>
    {
        Client.Apply(answer.Changes);
        return answer.Id;
    });

    SyncInfo<ICollectable?> Upgrade(CollectableRequests kind, (long Id, int Level, int Rarity, int NewLevel, int NewRarity) upgrade) =>
        Request(kind.Upgrade, upgrade, changes => Apply(changes).GetCollectableUpgraded(Client.Member));

    List<ResourceChange> TakeEquipped(ChangeSet answer)
    {
        var changes = Apply(answer);
        var weapon = ResourceUtility.GetResourceChangesOfType<ChangeLongSet>(changes).FirstOrDefault(change => change.Hash == weaponSlot);
        if (weapon?.Value > 0 && Client.Member!.GetItem(weapon.Value) is { } item)
            Inform(OnWeaponEquipped, listener => listener(item, Client.Member!));
        return changes;
    }

    /// <summary>Finds what is salvaged before the changes remove it.</summary>
    List<ResourceChange> TakeSalvage<T>(ChangeSet changeSet, Func<long, T?> find, Action<T, List<ResourceChange>>? salvaged) where T : class
    {
        var found = changeSet.Changes
            .Select(change => change.As<ChangeObjectRemove>())
            .Select(removal => removal is { Applied: false } ? find(removal.ResourceId) : null)
            .FirstOrDefault(resource => resource != null);
        var changes = Apply(changeSet);
        if (found != null) Inform(salvaged, listener => listener(found, changes));
        return changes;
    }
}
