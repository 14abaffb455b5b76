/*
 * Checks how gear is chosen and read. One half asks GetMemberGearScore for the best items, spells
 * and minions the account owns, with filters for element and weapon; the other half reads what the
 * active hero's active loadout really wears. Item and Spell build the resources, and SelectItems
 * reduces the long call to the chosen items by slot.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class AccountGearTests
{
    /// <summary>
    /// The tests count on the game data for these ids: the blade fits the weapon slot, the mail the
    /// chestpiece and the signet either ring.
    /// </summary>
    const int Blade = 300000;
    const int Mail = 300001;
    const int Signet = 300008;

    /// <summary>
    /// An element of -1 makes the item neutral, so it passes every element filter unless a test
    /// asks for another.
    /// </summary>
    static TestResource Item(int resourceId, int itemId, int level, int element = -1) => new("Item", resourceId)
    {
        { "ItemId", itemId }, { "Level", level }, { "Element", element },
    };

    static TestResource Spell(int resourceId, int spellId, int level) => new("Spell", resourceId)
    {
        { "SpellId", spellId }, { "Level", level },
    };

    static Dictionary<EquipSlotType, long> SelectItems(Member member, int element = -1, string? weapons = null)
    {
        member.GetMemberGearScore(false, element, -1, weapons, out var items, out _, out var minions);
        // The minions are null because the first argument is false; with true they are a list,
        // even if nothing can fill it.
        Assert.Null(minions);
        return items;
    }

    [Fact]
    public void EverySlotGetsTheBestItems()
    {
        // The two signets of level 9 take the two rings, the earlier one first. Both mails have
        // level 3, and again the earlier one is kept. Slots without an item get no entry at all.
        Member member = new TestAccount
        {
            { "HighestHeroLevel", 50 },
            Item(1, Signet, 5), Item(2, Signet, 9), Item(3, Signet, 7), Item(4, Signet, 9),
            Item(5, Mail, 3), Item(6, Mail, 3),
        };
        Assert.Equal(
            [(EquipSlotType.Ring1, 2L), (EquipSlotType.Ring2, 4L), (EquipSlotType.Chestpiece, 5L)],
            SelectItems(member).Select(slot => (slot.Key, slot.Value)));
    }

    [Fact]
    public void TheScoreAddsTheHeroAndRoundsUp()
    {
        Member member = new TestAccount { { "HighestHeroLevel", 10 }, Item(1, Signet, 30), Spell(2, 200001, 4) };
        // The sums fit 1.8 for each item level, with level 30 held down to the hero's 10 (18), and
        // 2 for each level of spell (8) and hero (20). The item of level 3 below then gives 5.4,
        // and 25.4 is rounded up to 26.
        Assert.Equal(18 + 8 + 20, member.GetMemberGearScore(false, -1, -1, null));
        member = new TestAccount { { "HighestHeroLevel", 10 }, Item(1, Signet, 3) };
        Assert.Equal(26, member.GetMemberGearScore(false, -1, -1, null));
    }

    [Theory]
    [InlineData(-1, 2)]
    [InlineData(2, 2)]
    [InlineData(3, 1)]
    public void NeutralItemsSuitEveryElement(int filter, int items)
    {
        // The mail is neutral and the signet has element 2, so filter 3 leaves only the mail,
        // while -1 filters nothing.
        Member member = new TestAccount { { "HighestHeroLevel", 1 }, Item(1, Mail, 1), Item(2, Signet, 1, element: 2) };
        Assert.Equal(items, SelectItems(member, filter).Count);
    }

    [Theory]
    [InlineData("Broadsword", true)]
    [InlineData("Bow", false)]
    [InlineData("Sword", true)]
    [InlineData("Heavy", false)]
    [InlineData("Feather", true)]
    [InlineData("", true)]
    public void WeaponsAreRestrictedByTypeOrGroup(string restriction, bool isAllowed)
    {
        // The restriction may name the weapon's own type or a group it belongs to, and an empty
        // one allows everything. A weapon that is not allowed leaves its slot out of the result.
        Member member = new TestAccount { { "HighestHeroLevel", 1 }, Item(1, Blade, 1) };
        Assert.Equal(isAllowed, SelectItems(member, weapons: restriction).ContainsKey(EquipSlotType.Weapon));
    }

    [Fact]
    public void FewSpellsLeaveEmptyPlaces()
    {
        Member member = new TestAccount
        {
            { "HighestHeroLevel", 50 }, Spell(1, 200000, 2), Spell(2, 200001, 0), Spell(3, 200002, 5),
        };
        member.GetMemberGearScore(true, -1, -1, null, out _, out var spells, out var minions);
        // Spells are ordered by level, so 3 comes before 1, and the spell of level 0 is not taken.
        // Unlike the item slots, the free places are kept and filled with 0.
        Assert.Equal([3L, 1, 0, 0], spells);
        Assert.Equal([0L, 0], minions!);
    }

    [Fact]
    public void TheActiveLoadoutIsRead()
    {
        // The first hero is not active and has no loadout, so all answers must come from hero 12.
        // Item 3 is owned but worn nowhere, which gives Count instead of a slot.
        Member member = new TestAccount
        {
            Item(1, Blade, 1), Item(2, Signet, 1), Item(3, Signet, 1), Spell(4, 200001, 1),
            new TestResource("Hero", 11),
            new TestResource("Hero", 12)
            {
                { "Active", 1 }, { "ActiveLoadoutId", 13 },
                new TestResource("Loadout", 13) { { "EquipSlotTypeRing2", 2 }, { "SpellUltimate", 4 } },
            },
        };
        Assert.Equal(2, member.GetActiveLoadoutGear(EquipSlotType.Ring2)!.ResourceId);
        Assert.Null(member.GetActiveLoadoutGear(EquipSlotType.Ring1));
        Assert.Equal(EquipSlotType.Ring2, member.GetActiveLoadoutEquipSlot(2));
        Assert.Equal(EquipSlotType.Count, member.GetActiveLoadoutEquipSlot(3));
        // The first 4 is the resource id of the spell, the second the number of its slot.
        Assert.Equal((4, 4), (
            member.GetActiveLoadoutSpell("SpellUltimate")!.ResourceId, member.GetActiveLoadoutSpellEquipSlot(4)));

        var loadout = member.GetActiveHero()!.ActiveLoadout;
        // Item 2 already sits in the other ring slot, but item 3 is still free for this one.
        // Without a loadout every owned item that fits is considered.
        Assert.True(member.HasItemForEquipSlot(EquipSlotType.Ring1, loadout));
        Assert.True(member.HasItemForEquipSlot(EquipSlotType.Weapon, null));
        Assert.False(member.HasItemForEquipSlot(EquipSlotType.Helm, loadout));
    }

    /// <summary>As in a fight: a piece gives no more than its own level allows, and no more than the hero's.</summary>
    [Theory]
    [InlineData(10, 20, 1)]
    [InlineData(20, 10, 1)]
    [InlineData(20, 20, 2)]
    [InlineData(10, 50, 1)]
    public void AttributesAddUpAtTheLevelsThatCount(int itemLevel, int heroLevel, int points)
    {
        // The lower of the two levels decides: 10 gives one point and 20 gives two, so neither a
        // high item on a low hero nor the reverse gains anything.
        Member member = new TestAccount
        {
            new TestResource("Item", 1)
            {
                { "ItemId", Signet }, { "Level", itemLevel }, { "Element", -1 }, { "CurrentRarity", RarityType.Rare },
                { "Attribute0", "Power" },
            },
            new TestResource("Hero", 2)
            {
                { "Active", 1 }, { "Level", heroLevel }, { "ActiveLoadoutId", 3 },
                new TestResource("Loadout", 3) { { "EquipSlotTypeRing1", 1 } },
            },
        };
        Assert.Equal([0, 0, points, 0, 0, 0], member.GetActiveHeroAttributes()["Power"]);
        // The sum over the loadout has to agree with what the single item reports for the same
        // hero level.
        Assert.Equal(points, member.GetItem(1)!.GetProgress(heroLevel, disableItemAbilities: false).Attributes!["Power"]);
    }

    [Fact]
    public void WithoutAHeroNothingIsEquipped()
    {
        Member member = new TestAccount { Item(1, Blade, 1) };
        Assert.Null(member.GetActiveLoadoutGear(EquipSlotType.Weapon));
        Assert.Equal(EquipSlotType.Count, member.GetActiveLoadoutEquipSlot(1));
        Assert.Empty(member.GetActiveLoadoutSpells(true));
        // With no hero there is nothing to calculate from, so the power level is 0 and not an
        // error, although a blade is owned.
        Assert.Equal(0, member.GetMemberPowerLevel(false, -1, -1, null));
    }

    [Theory]
    [InlineData(false, 20)]
    [InlineData(true, 31)]
    public void TheStoredHeroLevelStands(bool forceCalculate, int level)
    {
        // The stored value wins even when a hero is higher, so it can lag behind. Only a forced
        // calculation looks at the heroes.
        Member member = new TestAccount { { "HighestHeroLevel", 20 }, new TestResource("Hero", 1) { { "Level", 31 } } };
        Assert.Equal(level, member.GetHighestHeroLevel(forceCalculate));
    }
}
