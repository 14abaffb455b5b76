namespace Ostrevan;

// Recipes that equip something in the active loadout.
public partial class HeroResource
{
    public ResourceChange GetEquipItemToActiveLoadoutChange(long itemResourceId, EquipSlotType equipSlot) =>
        SetInActiveLoadout(LoadoutResource.EquipSlotTypeToResourceType(equipSlot), itemResourceId);

    public ResourceChange GetEquipSpellToActiveLoadoutChange(long spellResourceId, int spellEquipSlot) =>
        SetInActiveLoadout(LoadoutResource.SpellEquipSlotResourceType(spellEquipSlot), spellResourceId);

    ChangeNavigate SetInActiveLoadout(string slot, long collectableResourceId) => new(
        ResourceId, new ChangeNavigate(ActiveLoadoutId, new ChangeLongSet(slot, collectableResourceId)));
}
