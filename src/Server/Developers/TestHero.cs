using static Ostrevan.CheatUtility;

namespace Ostrevan.Server.Developers;

/// <summary>Gives the active hero the very level, gear and spells that a measurement needs.</summary>
sealed class TestHero(GameServer server, Member member, CheatUserDataObject wanted)
{
    readonly HeroResource hero = member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");

    public IEnumerable<ResourceChange> FindChanges()
    {
        var outfit = new HeroOutfit(server.Accounts.IdsOf(member), hero);
        foreach (var item in wanted.Gear ?? [])
            outfit.Add(DataManager<ItemData>.Get(item.ItemId) ?? throw new RefusedException("[ERROR]"), Describe(item));
        foreach (var spell in wanted.Spells ?? [])
            outfit.Add(DataManager<SpellData>.Get(spell.SpellId) ?? throw new RefusedException("[ERROR]"), new ChangeObjectAdd(
                "Spell", [new ChangeIntSet("SpellId", spell.SpellId), .. Describe(spell.Level, spell.Rarity, spell.Flags)]));
        return wanted.Level is { } level ? [.. AccountTemplate.Reach(hero, level), .. outfit.Wear()] : outfit.Wear();
    }

    static ChangeObjectAdd Describe(ItemResourceDataHolder item)
    {
        if (item.Element is < (int)ElementType.None or >= (int)ElementType.Count) throw new RefusedException("[ERROR]");
        string?[] attributes = [item.Attribute0, item.Attribute1, item.Attribute2, item.Attribute3];
        return new ChangeObjectAdd("Item",
        [
            new ChangeIntSet("ItemId", item.ItemId), new ChangeIntSet("Element", item.Element),
            .. Describe(item.Level, item.Rarity, item.Flags), .. Name("AbilityLuaAddress", item.Lua),
            .. attributes.Index().SelectMany(attribute => Name($"Attribute{attribute.Index}", attribute.Item)),
        ]);
    }

    static ResourceChange[] Name(string field, string? value) =>
        string.IsNullOrEmpty(value) ? [] : [new ChangeStringSet(field, value)];

    static ResourceChange[] Describe(int level, int rarity, int flags) =>
        level >= 1 && level <= GameVariables.Inst.MaxCollectableLevel && rarity is >= 0 and < (int)RarityType.Count
            ? [new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", rarity), new ChangeIntSet("Flags", flags)]
            : throw new RefusedException("[ERROR]");
}
