namespace Ostrevan.Server.Collectables;

/// <summary>What the active hero wears and casts, in loadouts to choose from.</summary>
sealed class Wardrobe(Session session)
{
    readonly GameServer server = session.Server;
    readonly Member member = session.Member!;

    HeroResource Hero => member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");
    LoadoutResource? Worn => Hero.ActiveLoadout;

    public IEnumerable<ResourceChange> EquipItem(long id, EquipSlotType slot)
    {
        var type = DataManager<ItemData>.Get(member.GetItem(id)?.ItemId ?? 0)?.Type;
        if (type?.AvailableEquipSlots().Contains(slot) != true) throw new RefusedException("[CANNOT_EQUIP]");
        session.Count(tasks => Attainments.CountSets(tasks, member));
        return [.. Clear(id, Worn?.GetEquippedItemResourceId(slot)), Hero.GetEquipItemToActiveLoadoutChange(id, slot)];
    }

    public IEnumerable<ResourceChange> EquipSpell(long id, int slot)
    {
        var isFitting = slot is >= 0 and <= LoadoutResource.UltimateSpellEquipSlot && Hero.IsSpellEquipSlotUnlocked(slot)
            && DataManager<SpellData>.Get(member.GetSpell(id)?.SpellId ?? 0) is { } spell && Hero.CanCast(spell)
            && spell.IsUltimateSpell == (slot == LoadoutResource.UltimateSpellEquipSlot);
        return isFitting ? [.. Clear(id, Worn?.GetSpellAtEquipSlotIndex(slot)), Hero.GetEquipSpellToActiveLoadoutChange(id, slot)]
            : throw new RefusedException("[CANNOT_EQUIP]");
    }

    public IEnumerable<ResourceChange> EquipMinion(long id, int slot) =>
        member.GetMinion(id) != null && slot is >= 0 and < ResourceCache.MaxEquippedMinions
            ? [.. Clear(id, Worn?.GetEquippedMinionResourceId(slot)),
                ChangeLoadout(new ChangeLongSet(ResourceCache.EquippedMinion(slot), id))]
            : throw new RefusedException("[CANNOT_EQUIP]");

    public IEnumerable<ResourceChange> Unequip(ICollectable collectable) =>
        collectable.CanUnequip() ? Clear(collectable.ResourceId) : throw new RefusedException("[CANNOT_EQUIP]");

    /// <summary>A new loadout begins as a copy of the one that is worn.</summary>
    public ResourceChange ChooseLoadout(long slotIndex)
    {
        if (slotIndex < 0 || slotIndex >= GameVariables.Inst.MaxLoadouts || Hero.ActiveLoadout is not { } worn)
            throw new RefusedException("[ERROR]");
        if (Hero.GetLoadoutBySlotIndex((int)slotIndex) is { } known)
            return ChangeHero(new ChangeLongSet("ActiveLoadoutId", known.ResourceId));
        var minions = Enumerable.Range(0, ResourceCache.MaxEquippedMinions)
            .Select(slot => new ChangeLongSet(ResourceCache.EquippedMinion(slot), worn.GetEquippedMinionResourceId(slot)));
        var id = server.Accounts.IdsOf(member).Next();
        return ChangeHero(
            new ChangeObjectAdd("Loadout", [.. worn.GetLoadoutChanges(member.GetDate(), (int)slotIndex), .. minions]) { ResourceId = id },
            new ChangeLongSet("ActiveLoadoutId", id));
    }

    public ResourceChange RenameLoadout(string name)
    {
        name = name.Trim();
        if (name.Length == 0) throw new RefusedException("[ERROR_NAME_TOO_SHORT]");
        if (name.Length > GameVariables.Inst.HeroNameCharacterMax) throw new RefusedException("[ERROR_NAME_TOO_LONG]");
        if (!GameVariables.Inst.ValidateUgcString(name) || !WrittenText.IsName(name))
            throw new RefusedException("[ERROR_NAME_INVALID_CHARACTERS]");
        return ChangeLoadout(new ChangeStringSet("Name", name));
    }

    /// <summary>Takes it out of the slots that it is in: nothing can be worn twice.</summary>
    /// <param name="replaced">What has to make room for it elsewhere goes there.</param>
    IEnumerable<ResourceChange> Clear(long id, long? replaced = null) =>
        from field in Worn?.LongFields ?? []
        let slot = ResourceCache.HashType[field.Hash]
        where field.Value == id && slot != "Date"
        select ChangeLoadout(new ChangeLongSet(slot, replaced ?? 0));

    ChangeNavigate ChangeLoadout(ResourceChange change) => ChangeHero(new ChangeNavigate(Hero.ActiveLoadoutId, change));

    ChangeNavigate ChangeHero(params ResourceChange[] changes) => new(Hero.ResourceId, changes);
}
