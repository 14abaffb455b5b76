namespace Ostrevan.Utility;

/// <summary>What a hero would be like in the next battle with another spell or minion.</summary>
public static class NextBattle
{
    /// <inheritdoc cref="GetStatsWith"/>
    public static CharacterStats GetActiveHeroStatsWith(this Member member, ICollectable? collectable, ICollectable? replaced = null) =>
        member.GetActiveHero()?.GetStatsWith(collectable, replaced) ?? new CharacterStats();

    /// <summary>Of a battle in which the collectable takes part: minions fight when their hero is challenged by another player.</summary>
    /// <param name="replaced">What makes room for it. Where nothing that the hero has on does, a copy of the spell does, and where no room
    /// is left, the first.</param>
    public static CharacterStats GetStatsWith(this HeroResource hero, ICollectable? collectable, ICollectable? replaced = null)
    {
        var member = hero.Member!;
        var worn = hero.GetCharacterDataProgress(
            member, isPvP: false, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: false);
        return collectable switch
        {
            SpellDataProgress spell => AddSpellSets(hero.GetCharacterDataProgress(
                member, worn.Items!,
                PutOn(spell, worn.Spells!.Where(other => !IsUltimate(spell) || !IsUltimate(other)),
                    FindKnown(spell, worn.Spells!, replaced), LoadoutResource.SpellCount),
                spellSlots: null, equippedMinions: null,
                isPvP: false, disableItemAbilities: false, addSpellSetBonuses: true)),
            MinionDataProgress minion => hero.GetCharacterDataProgress(
                member, worn.Items!, worn.Spells!, spellSlots: null,
                PutOn(minion, hero.ActiveLoadout!.GetMinions(member).OfType<MinionResource>()
                    .Select(other => other.GetProgress(hero.Level)), replaced, ResourceCache.MaxEquippedMinions),
                isPvP: true, disableItemAbilities: false, addSpellSetBonuses: false).CurrentStats!,
            _ => worn.CurrentStats!,
        };
    }

    /// <summary>A hero who is still to be made, with the weapon and the spells that all of the profession begin with. What the player has
    /// of them is shared.</summary>
    public static CharacterDataProgress CreateNewcomer(this Member member, CharacterData character)
    {
        const int Level = 1;
        var hero = new CharacterDataProgress(character, Level, gearScore: 0, ignoreSpells: false);
        hero.Items![(int)EquipSlotType.Weapon] =
            member.Items.FindBestCopy(character.DefaultWeaponId, Level)?.GetProgress(Level, disableItemAbilities: false)
            ?? new ItemDataProgress(
                character.DefaultWeaponId, Level, ElementType.None, RarityType.Common, addDefaultUniqueAbility: false, attributes: null);
        hero.Spells = Array.ConvertAll(
            hero.Spells!, spell => member.AllSpells.FindBestCopy(spell.SpellId, Level)?.GetProgress(Level) ?? spell);
        hero.CalculateStats(addSpellSetBonuses: true);
        hero.CurrentStats = member.ApplyAccountStatModifiers(hero.CurrentStats!, pvpStats: false);
        hero.CurrentStats = AddSpellSets(hero);
        return hero;
    }

    static SpellDataProgress? FindKnown(SpellDataProgress spell, SpellDataProgress[] worn, ICollectable? replaced) =>
        Array.Find(worn, other => other.ResourceId == spell.ResourceId || other.ResourceId == replaced?.ResourceId)
            ?? Array.Find(worn, other => other.SpellId == spell.SpellId);

    /// <summary>A hero has one place for these.</summary>
    static bool IsUltimate(SpellDataProgress spell) => spell.SpellData is { IsUltimateSpell: true };

    /// <summary>What spells of one colour give each other comes in battle only, out of their sets' scripts.</summary>
    static CharacterStats AddSpellSets(CharacterDataProgress hero)
    {
        var stats = new CharacterStats(hero.CurrentStats!);
        foreach (var set in hero.GearSetBonuses!)
            if (GameVariables.Inst.SpellSetMasteryBonuses.TryGetValue(set.FileBase, out var mastery))
                stats.Masteries![set.LuaElementIndex] += MathUtility.Round(mastery);
        return stats;
    }

    static T[] PutOn<T>(T collectable, IEnumerable<T> worn, ICollectable? replaced, int slots) where T : ICollectable =>
        [.. worn.Where(other => other.ResourceId != collectable.ResourceId && other.ResourceId != replaced?.ResourceId)
            .Append(collectable).TakeLast(slots)];
}
