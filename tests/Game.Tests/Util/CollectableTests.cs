/*
 * Checks the rules that items, spells and minions share as collectables: flags, names, sorting,
 * matching, types by id, evolution materials and equip slots. Most cases set a few properties on a
 * TestCollectable and ask CollectableUtility or its extension methods, so no account is needed.
 * The numbers in the cases mark where a rule changes, such as the first id of a type or the rarity
 * from which an element counts.
 */
using Flags = Ostrevan.Utility.CollectableUtility.FlagTypes;

namespace Ostrevan.Game.Tests.Util;

public class CollectableTests
{
    /// <summary>
    /// Being seen clears the bits 2 and 4 and keeps the rest: 7 = 4 + 2 + 1 becomes 1, and 68 = 64
    /// + 4 becomes 64.
    /// </summary>
    [Theory]
    [InlineData(7, 1)]
    [InlineData(68, 64)]
    public void SeenCollectablesAreNoLongerNew(int flags, int expected)
    {
        Assert.Equal(expected, Flags.SetAsSeen(flags));
        Assert.True(Flags.IsUnseen(flags));
        Assert.False(Flags.IsUnseen(expected));
    }

    /// <summary>
    /// The result and the error go together: an empty error means true. For the evolve flags the
    /// caller's busy message is reported if there is one, otherwise the text for a user's lock. A
    /// busy message alone blocks nothing, as the case with New shows.
    /// </summary>
    [Theory]
    [InlineData(Flags.DisablyableEvolveFlags, "[BUSY]", "[BUSY]")]
    [InlineData(Flags.DisablyableEvolveFlags, "", "[CONSUME_ERROR_USER_LOCKED]")]
    [InlineData(Flags.NotConsumable, "", "")]
    [InlineData(Flags.New, "[BUSY]", "")]
    public void LocksKeepFromBeingConsumed(int flags, string busyMessage, string expected)
    {
        var collectable = new TestCollectable { DisplayFlags = flags };
        Assert.Equal(expected.Length == 0, collectable.CanBeConsumed(out var error, busyMessage));
        Assert.Equal(expected, error);
    }

    /// <summary>
    /// With an element the number grows with rarity: 00 for Uncommon, 01 for Legendary, 02 for
    /// Mythic. Without one, even Mythic stays at 00 and the name has no element part.
    /// </summary>
    [Theory]
    [InlineData(RarityType.Mythic, ElementType.None, "[SWORD_00_NAME]")]
    [InlineData(RarityType.Uncommon, ElementType.Fire, "[SWORD_00_FIRE_NAME]")]
    [InlineData(RarityType.Legendary, ElementType.Fire, "[SWORD_01_FIRE_NAME]")]
    [InlineData(RarityType.Mythic, ElementType.Fire, "[SWORD_02_FIRE_NAME]")]
    public void NamesFollowTheTierAndTheElement(RarityType rarity, ElementType element, string expected) =>
        Assert.Equal(expected, CollectableUtility.GetCollectableName("Sword", rarity, element));

    [Fact]
    public void CopiesStandTogetherTheHighestLevelFirst()
    {
        TestCollectable low = new() { CollectableId = 1, Level = 2, RarityIndex = 3 };
        TestCollectable high = new() { CollectableId = 1, Level = 5, RarityIndex = 1 };
        TestCollectable other = new() { CollectableId = 2, Level = 9, RarityIndex = 1 };
        List<ICollectable?> list = [other, null, low, high];
        list.Sort(CollectableUtility.CompareIds);
        // The id decides first, so both copies of 1 precede 2 despite its level 9. Among copies
        // level 5 precedes level 2, and null goes last.
        Assert.Equal([high, low, other, null], list);
        // The highest rarity leads. High and other tie at rarity 1 and fall back to the id, not to
        // the level. List.Sort is not stable, so the comparison itself must settle such ties; the
        // earlier order does not.
        list.Sort(CollectableUtility.CompareRarity);
        Assert.Equal([low, high, other, null], list);
    }

    [Fact]
    public void OnlyOtherCopiesMatch()
    {
        TestCollectable owned = new() { CollectableId = 1, ResourceId = 7 };
        TestCollectable copy = new() { CollectableId = 1, ResourceId = 8 };
        TestCollectable rarer = new() { CollectableId = 1, ResourceId = 9, RarityIndex = 1 };
        TestCollectable preview = new() { CollectableId = 1 };
        // A match needs the same id and rarity but another ResourceId: owned itself drops out, and
        // so does rarer. Preview has no ResourceId set, and therefore matches even itself.
        Assert.Equal([copy, preview], owned.GetMatchingCollectables([owned, copy, rarer, preview]));
        Assert.True(preview.Matches(preview));
    }

    /// <summary>
    /// 300000 is already an item, while 199999 lies just below the known ids and has no type.
    /// </summary>
    [Theory]
    [InlineData(300000, "Item")]
    [InlineData(500001, "Minion")]
    [InlineData(200001, "Spell")]
    [InlineData(199999, null)]
    public void IdsTellTheType(int id, string? type)
    {
        Assert.Equal(type, CollectableUtility.GetCollectableTypeFromId(id));
        // An unknown id gives a null name and the hash 0, but GetCollectableType throws for it.
        Assert.Equal(type == null ? 0 : ResourceCache.TypeHash[type], CollectableUtility.GetCollectableHashFromId(id));
        var collectable = new TestCollectable { CollectableId = id };
        // The enum says Gear where the resource type says Item; the other names are the same.
        if (type == null) Assert.Throws<ArgumentException>(() => collectable.GetCollectableType());
        else Assert.Equal(type.Replace("Item", "Gear"), collectable.GetCollectableType().ToString());
    }

    /// <summary>
    /// At rarity 1 the element 2 is ignored; at 3 and 5 it is appended with two digits, as in
    /// Rune3_02. With element -1 even rarity 5 needs only the plain Rune1.
    /// </summary>
    [Theory]
    [InlineData(1, 2, "Rune1")]
    [InlineData(3, 2, "Rune3_02")]
    [InlineData(5, 2, "Rune4_02")]
    [InlineData(5, -1, "Rune1")]
    public void EvolutionMaterialsHaveAnElementFromSomeRarityOn(int rarity, int element, string expected) =>
        Assert.Equal(
            ResourceCache.TypeHash[expected],
            new TestCollectable { RarityIndex = rarity, ElementIndex = element }.EvolutionMaterialHash());

    [Fact]
    public void SlotsFollowTheKind()
    {
        // The class of the record decides, and within it the gear type or mana source: a Combo
        // spell fits the ultimate slot alone, other spells the four common ones. Without a record
        // the call throws.
        string[] Slots(object? record) =>
            new TestCollectable { Record = record }.GetCollectableEquipSlotResourceTypes();
        Assert.Equal(["EquipSlotTypeRing1", "EquipSlotTypeRing2"], Slots(new ItemData { Type = GearType.Ring }));
        Assert.Equal(["Spell0", "Spell1", "Spell2", "Spell3"], Slots(new SpellData()));
        Assert.Equal(["SpellUltimate"], Slots(new SpellData { ManaSource = ManaSourceType.Combo }));
        Assert.Equal(["EquippedMinion0", "EquippedMinion1"], Slots(new MinionData()));
        Assert.Throws<NotSupportedException>(() => Slots(null));
    }

    [Theory]
    [InlineData(GearType.Weapon, false)]
    [InlineData(GearType.Shield, true)]
    public void WeaponsCannotBeTakenOff(GearType type, bool expected) =>
        Assert.Equal(
            expected,
            new TestCollectable { CollectableId = 300000, Record = new ItemData { Type = type } }.CanUnequip());
}
