/*
 * Checks which set bonuses a character gets from its gear and its spells. Equip builds the slots
 * and TiersOf reduces the result for the Guard set to pairs of piece count and rarity. The first
 * tests call GearSetBonusData directly; the last goes through CharacterDataProgress, which keeps
 * the result until it is cleared.
 */
namespace Ostrevan.Game.Tests.Data;

public class GearSetTests
{
    const int FirstGuardItem = 300001;
    const int Signet = 300008;
    const int Band = 300009;

    static ICollectable?[] Equip(params (EquipSlotType Slot, int ItemId, RarityType Rarity)[] items)
    {
        // The array needs a place for each slot, empty ones included, because GetGearSetBonuses
        // refuses any other length.
        var slots = new ICollectable?[(int)EquipSlotType.Count];
        foreach (var (slot, itemId, rarity) in items)
            slots[(int)slot] = new ItemDataProgress { ItemId = itemId, CurrentRarity = (int)rarity };
        return slots;
    }

    static (int, int)[] TiersOf(params RarityType[] rarities)
    {
        // The pieces get successive ids and slots from 2 on. At most seven fit, as 300008 is
        // already the Signet.
        var items = Equip([.. rarities.Select((rarity, i) => ((EquipSlotType)(i + 2), FirstGuardItem + i, rarity))]);
        return
        [
            .. GearSetBonusData.GetGearSetBonuses(items, out _).GetValueOrDefault("Guard", [])
                .Select(tier => (tier.GearSetBonusCount, tier.RarityIndex)),
        ];
    }

    /// <summary>
    /// Pieces are taken from the rarest down, and a tier gets the rarity of the last piece it
    /// needs. With Mythic, Epic, Rare and Rare, two pieces give Epic, 3, and four give Rare, 2.
    /// Seven pieces still end at the tier of six.
    /// </summary>
    [Fact]
    public void TheRarestPiecesServeTheLowestTier()
    {
        Assert.Equal([(2, 3), (4, 2)], TiersOf(RarityType.Rare, RarityType.Mythic, RarityType.Rare, RarityType.Epic));
        Assert.Equal(
            [(2, 4), (4, 2), (6, 0)],
            TiersOf(
                RarityType.Mythic, RarityType.Legendary, RarityType.Epic, RarityType.Rare, RarityType.Uncommon,
                RarityType.Common, RarityType.Common));
        Assert.Empty(TiersOf(RarityType.Mythic));
    }

    /// <summary>
    /// The same ring twice is one piece of the set, so no tier is reached; the slots still report
    /// the ring that counted.
    /// </summary>
    [Fact]
    public void EqualRingsCountOnceAsTheRarerOne()
    {
        var items = Equip(
            (EquipSlotType.Ring1, Signet, RarityType.Rare), (EquipSlotType.Ring2, Signet, RarityType.Epic));
        Assert.Empty(GearSetBonusData.GetGearSetBonuses(items, out var slots));
        Assert.Equal([EquipSlotType.Ring2], slots["Royal"]);

        items = Equip((EquipSlotType.Ring1, Signet, RarityType.Rare), (EquipSlotType.Ring2, Band, RarityType.Epic));
        var tier = Assert.Single(GearSetBonusData.GetGearSetBonuses(items, out _)["Royal"]);
        Assert.Equal((2, 2, -1), (tier.GearSetBonusCount, tier.RarityIndex, tier.ElementIndex));
        // A list of sets limits the search to them, but an empty list sets no limit.
        Assert.Empty(GearSetBonusData.GetGearSetBonuses(items, out _, ["Guard"]));
        Assert.NotEmpty(GearSetBonusData.GetGearSetBonuses(items, out _, []));
    }

    [Fact]
    public void AllSlotsMustBeGiven()
    {
        var error = Assert.Throws<ArgumentException>(() => GearSetBonusData.GetGearSetBonuses([null], out _));
        Assert.Equal("Items array (1) MUST match the EquipSlotType enum", error.Message);
    }

    /// <summary>
    /// Unlike rings, equal spells count again: 200000 twice and 200001 make three of element 0, and
    /// 200002 twice makes two of element 2. Three spells give the tier of three without that of
    /// two. The value -1 asks for all mana sources.
    /// </summary>
    [Fact]
    public void SpellsOfOneManaGiveTheirHighestTierOnly()
    {
        ICollectable?[] spells = [Spell(200000), Spell(200001), null, Spell(200000), Spell(200002), Spell(200002)];

        Assert.Equal([(3, 0, 0), (2, 0, 2)], Tiers(-1));
        Assert.Equal([(2, 0, 2)], Tiers((int)ManaSourceType.Red));

        static SpellDataProgress Spell(int id) => new() { SpellId = id };
        IEnumerable<(int, int, int)> Tiers(int manaSource) =>
            GearSetBonusData.GetSpellSetBonuses(spells, manaSource)
                .Select(tier => (tier.GearSetBonusCount, tier.RarityIndex, tier.ElementIndex));
    }

    [Fact]
    public void ACharacterGetsItsBonusesOnce()
    {
        var hero = new CharacterDataProgress
        {
            Items = Array.ConvertAll(
                Equip((EquipSlotType.Ring1, Signet, RarityType.Rare), (EquipSlotType.Ring2, Band, RarityType.Epic)),
                item => (ItemDataProgress?)item),
            Spells = [new() { SpellId = 200000 }, new() { SpellId = 200001 }],
        };
        // The bonuses are worked out here because none are set yet.
        hero.CalculateStats(true);
        Assert.Equal(["Royal2", "SpellSet2"], hero.GearSetBonuses!.Select(bonus => bonus.FileBase));

        // Taking the items away changes nothing while the bonuses are set. Only after they are
        // cleared are they worked out again, and then without items even the two spells give none.
        hero.Items = null;
        hero.CalculateStats(true);
        Assert.Equal(2, hero.GearSetBonuses!.Length);

        hero.GearSetBonuses = null;
        hero.CalculateStats(true);
        Assert.Empty(hero.GearSetBonuses!);
    }
}
