namespace Ostrevan.Server.Battles;

/// <summary>What a player would wear who looks at the numbers only, as far as the hero does not wear it yet.</summary>
public sealed class BestLoadout(Member member)
{
    readonly HeroResource hero = member.GetActiveHero()!;

    public IEnumerable<(ItemResource Item, EquipSlotType Slot)> FindItems() =>
        from kind in member.Items.GroupBy(item => DataManager<ItemData>.Get(item.ItemId)!.Type)
        from worn in kind.Key.AvailableEquipSlots().Zip(kind.OrderByDescending(item => Worth(item, kind.Key)))
        where hero.ActiveLoadout!.GetEquippedItemResourceId(worn.First) != worn.Second.ResourceId
        select (worn.Second, worn.First);

    public IEnumerable<(SpellResource Spell, int Slot)> FindSpells() =>
        from place in BestSpells().Take(LoadoutResource.UltimateSpellEquipSlot).Index()
        where hero.IsSpellEquipSlotUnlocked(place.Index)
            && hero.ActiveLoadout!.GetSpellAtEquipSlotIndex(place.Index) != place.Item.ResourceId
        select (place.Item, place.Index);

    float Worth(ItemResource item, GearType type) =>
        GameVariables.Inst.GetItemGearScore(item.Level, item.CurrentRarity, hero.Level, type.AsGearGroupType());

    /// <summary>The best of each colour, attacks first, and among them those of the hero's own elements.</summary>
    IEnumerable<SpellResource> BestSpells()
    {
        var character = DataManager<CharacterData>.Get(hero.CharacterId)!;
        return
            from spell in member.NormalSpells
            let data = DataManager<SpellData>.Get(spell.SpellId)!
            group (spell, data) by data.ManaSource into color
            let best = color.OrderByDescending(known => IsAttack(known.data))
                .ThenByDescending(known =>
                    GameVariables.Inst.GetSpellGearScore(known.spell.Level, known.spell.CurrentRarity, hero.Level, isUltimate: false))
                    .First()
            orderby IsAttack(best.data) descending, best.data.Element == character.ElementAffinity
                ? 0 : best.data.Element == character.SecondaryElementAffinity ? 1 : 2
            select best.spell;
    }

    public static bool IsAttack(SpellData spell) => spell.ScalingDamageMultiplier > 0;
}
