using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>What the hero wears and casts.</summary>
static class GearEvents
{
    public static readonly RequestTable<ClientRoom> Table = new()
    {
        { EquipItem, (room, gear) => Wardrobe.EquipItem(room, gear.Key, gear.Value) },
        { EquipSpell, (room, gear) => Wardrobe.EquipSpell(room, gear.Key, gear.Value) },
        { EquipMinion, (room, gear) => Wardrobe.EquipMinion(room, gear.Key, gear.Value) },
        { Item.Equip, (room, gear) => Wardrobe.EquipItem(room, gear.Id, gear.Slot) },
        { Spell.Equip, (room, gear) => Wardrobe.EquipSpell(room, gear.Id, gear.Slot) },
        { Minion.Equip, (room, gear) => Wardrobe.EquipMinion(room, gear.Id, gear.Slot) },
        { Item.Unequip, Wardrobe.UnequipItem },
        { Spell.Unequip, (room, id) => room.Do_UnequipSpell(id) },
        { Minion.Unequip, (room, id) => room.Do_UnequipMinion(id) },
        { ChooseLoadout, (room, slot) => room.Do_SetLoadoutSlotIndex(slot) },
        { RenameLoadout, (room, name) => room.Do_SetActiveLoadoutName(name) },
    };
}
