namespace Ostrevan.Client;

/// <summary>All that menus tell the controllers of rooms. Only here the names are spelled.</summary>
public static partial class MenuMessages
{
    // Items, spells and minions, and what the hero has on. Slots are numbers, or fields of the loadout.

    public static readonly CollectableMessages Item = new("Item"), Spell = new("Spell"), Minion = new("Minion");
    public static readonly MenuMessage<KeyValuePair<long, EquipSlotType>> EquipItem = new(Item.Equip.Name);
    public static readonly MenuMessage<KeyValuePair<long, int>> EquipSpell = new(Spell.Equip.Name);
    public static readonly MenuMessage<KeyValuePair<long, int>> EquipMinion = new(Minion.Equip.Name);
    public static readonly MenuMessage<(long Id, int Slot)> ShowSpell = new("ShowSpellMenu");
    public static readonly MenuMessage<string> ShowGearSet = new("ShowGearSetDetails");
    public static readonly MenuMessage<int> ShowSpellSet = new("ShowSpellSetDetails");

    // Chests, and the minions that open them.

    public static readonly MenuMessage<long> ShowChest = new("ShowChestMenu");

    /// <summary>True opens the vault anew.</summary>
    public static readonly MenuMessage<bool> ShowMinionVault = new("ShowMinionVault");

    // Within the inventory.

    /// <summary>With what is picked first; 0 for nothing.</summary>
    public static readonly MenuMessage<long> StartSalvage = new("Inventory_StartSalvage");
    public static readonly MenuMessage CancelSalvage = new("Inventory_CancelSalvage");
    public static readonly MenuMessage<ICollectable> FilterByCollectable = new("Inventory_FilterByCollectable");
    public static readonly MenuMessage<string> FilterBySlot = new(FilterByCollectable.Name);
    public static readonly MenuMessage ClearFilter = new("Inventory_ClearGearTypeFilter");
    public static readonly MenuMessage<InventoryMenu.DisplayModeType> SwapDisplayMode = new("BeginSwapDisplayMode");
}
