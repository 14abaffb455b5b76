namespace Ostrevan;

/// <summary>What a hero wears and casts: slots that hold the resource ids of owned collectables, 0 for empty.</summary>
public partial class LoadoutResource : WrappedResource
{
    public const string EquipSlotTypeBase = "EquipSlotType";
    public const string SpellResourceTypeBase = "Spell";
    public const string UltimateSpellResourceTypeBase = "SpellUltimate";
    public const int UltimateSpellEquipSlot = 4;
    public const int SpellCount = 5;

    public string Name => GetString(NameHash.Name);
    public long Date => GetLong(NameHash.Date);
    public int LoadoutSlotIndex => GetInt(NameHash.SlotIndex);
    public long Spell0 => GetLong(NameHash.Spell0);
    public long Spell1 => GetLong(NameHash.Spell1);
    public long Spell2 => GetLong(NameHash.Spell2);
    public long Spell3 => GetLong(NameHash.Spell3);
    public long SpellUltimate => GetLong(NameHash.SpellUltimate);

    public override void OnValidate(WrappedResource? parentWrappedResource)
    {
        CheckOwned("item", Array.ConvertAll(GearHashes, GetLong), id => Member!.GetItem(id));
        CheckOwned("minion", Array.ConvertAll(MinionHashes, GetLong), id => Member!.GetMinion(id));
        CheckOwned("spell", GetSpellLoadout(true), id => Member!.GetSpell(id));
    }

    void CheckOwned(string kind, long[] resourceIds, Func<long, WrappedResource?> find)
    {
        foreach (var id in resourceIds)
            if (id > 0 && find(id) == null)
                throw new InvalidOperationException($"[{Member!.MemberId}] unowned {kind} ({id}) in loadout");
    }

    public override void OnAdd(WrappedResource? parentResource)
    {
        if (parentResource is not HeroResource hero)
            throw new InvalidOperationException("Hero does not exist!");
        hero.Loadouts.Add(this);
    }

    public override void OnRemove(WrappedResource? parentResource) =>
        (parentResource as HeroResource)?.Loadouts.Remove(this);
}
