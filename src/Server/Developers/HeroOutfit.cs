namespace Ostrevan.Server.Developers;

/// <summary>Gear and spells that a hero gets and wears at once. What finds no free place goes to the player's stock.</summary>
sealed class HeroOutfit(IResourceIds ids, HeroResource hero)
{
    readonly List<ResourceChange> pieces = [], places = [];
    readonly HashSet<EquipSlotType> taken = [];
    int spells;

    public void Add(ItemData item, ChangeObjectAdd piece)
    {
        var id = Keep(piece);
        foreach (var slot in item.Type.AvailableEquipSlots())
        {
            if (!taken.Add(slot)) continue;
            places.Add(new ChangeLongSet(LoadoutResource.EquipSlotTypeToResourceType(slot), id));
            return;
        }
    }

    public void Add(SpellData spell, ChangeObjectAdd piece)
    {
        var id = Keep(piece);
        if (spell.IsUltimateSpell) places.Add(new ChangeLongSet(LoadoutResource.UltimateSpellResourceTypeBase, id));
        else if (spells < LoadoutResource.UltimateSpellEquipSlot)
            places.Add(new ChangeLongSet(LoadoutResource.SpellEquipSlotResourceType(spells++), id));
    }

    public IEnumerable<ResourceChange> Wear() =>
        [.. pieces, new ChangeNavigate(hero.ResourceId, new ChangeNavigate(hero.ActiveLoadoutId, [.. places]))];

    long Keep(ChangeObjectAdd piece)
    {
        pieces.Add(piece);
        return piece.ResourceId = ids.Next();
    }
}
