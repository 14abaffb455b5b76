/*
 * Checks how a loadout names its slots, finds spells in them, validates its references and is
 * copied. Slots hold resource ids, with 0 for an empty one, so questions about a spell's kind need
 * the Member that owns the resources. The Loadout helper puts a single loadout below a hero and
 * the owned resources beside that hero, as the lookups expect.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class LoadoutTests
{
    static LoadoutResource Loadout(TestResource loadout, params TestResource[] owned)
    {
        var account = new TestAccount { new TestResource("Hero", 1) { loadout } };
        foreach (var resource in owned)
            account.Add(resource);
        return account.Unpack().Heroes[0].Loadouts[0];
    }

    /// <summary>
    /// Slot numbers are held within 0 to 4 before they are named, so -3 becomes Spell0 and 7
    /// becomes SpellUltimate. The way back returns the held number, not the one passed in.
    /// </summary>
    [Theory]
    [InlineData(-3, "Spell0")]
    [InlineData(3, "Spell3")]
    [InlineData(7, "SpellUltimate")]
    public void SpellSlotsHaveNames(int slot, string name)
    {
        Assert.Equal(name, LoadoutResource.SpellEquipSlotResourceType(slot));
        Assert.Equal(Math.Clamp(slot, 0, 4), LoadoutResource.ResourceTypeToSpellEquipIndex(name));
    }

    [Fact]
    public void GearSlotsHaveNames()
    {
        Assert.Equal("EquipSlotTypeRing2", LoadoutResource.EquipSlotTypeToResourceType(EquipSlotType.Ring2));
        Assert.Equal(EquipSlotType.Ring2, LoadoutResource.ResourceTypeToEquipSlotType("EquipSlotTypeRing2"));
        // An unknown name is a plain false for the Try method and an exception for the other.
        Assert.False(LoadoutResource.TryParseResourceTypeToEquipSlotType("EquipSlotTypeHat", out _));
        Assert.Throws<ArgumentException>(() => LoadoutResource.ResourceTypeToEquipSlotType("EquipSlotTypeHat"));
    }

    [Fact]
    public void SpellsAreCountedWithoutGaps()
    {
        var loadout = Loadout(new TestResource("Loadout") { { "Spell1", 21 }, { "SpellUltimate", 24 } });
        // GetSpell counts filled slots only: position 0 is the 21 in slot 1, position 1 the
        // ultimate, and position 2, past the end, gives 0.
        Assert.Equal(
            (2, 21, 24, 0), (loadout.GetNumSpell(), loadout.GetSpell(0), loadout.GetSpell(1), loadout.GetSpell(2)));
        // Here the index is the real slot. Searching for 0 finds the first empty slot, and an id
        // that isn't equipped gives -1.
        Assert.Equal((4, 0, -1), (
            loadout.GetSpellEquipSlotIndex(24), loadout.GetSpellEquipSlotIndex(0), loadout.GetSpellEquipSlotIndex(99)));
        // With false the ultimate is left out, and the four normal slots keep their gaps as zeros.
        Assert.Equal([0L, 21, 0, 0], loadout.GetSpellLoadout(false));
        Assert.Equal(("SpellUltimate", ""), (loadout.GetSpellEquipSlot(24), loadout.GetSpellEquipSlot(99)));
        Assert.Equal(0, loadout.GetSpellAtEquipSlotIndex(5));
    }

    [Fact]
    public void AnotherCopyOfASpellIsFound()
    {
        TestResource Copy(int id) => new("Spell", id) { { "SpellId", 200001 } };
        var loadout = Loadout(new TestResource("Loadout") { { "Spell0", 21 }, { "Spell2", 22 } }, Copy(21), Copy(22));
        var member = loadout.Member!;
        var first = member.GetSpell(21)!;
        // Resources 21 and 22 share spell id 200001, so 22 in slot 2 is a second copy of 21. When
        // slot 2 is passed instead of 0, that copy isn't reported, nor is spell 21 itself, and the
        // slot comes back as -1.
        Assert.Equal(22, loadout.GetDuplicateSpell(first, member, 0, out var slot));
        Assert.Equal(2, slot);
        Assert.Equal(0, loadout.GetDuplicateSpell(first, member, 2, out slot));
        Assert.Equal(-1, slot);
        Assert.True(loadout.IsSpellEquipped(200001, member));
        Assert.False(loadout.IsSpellEquipped(200002, member));
    }

    /// <summary>
    /// The helper unpacks such a loadout without complaint; only OnValidate looks up each id in the
    /// account. Items, minions and spells have their own messages.
    /// </summary>
    [Theory]
    [InlineData("EquipSlotTypeRing1", "[7] unowned item (99) in loadout")]
    [InlineData("EquippedMinion1", "[7] unowned minion (99) in loadout")]
    [InlineData("SpellUltimate", "[7] unowned spell (99) in loadout")]
    public void ALoadoutHoldsWhatTheAccountOwns(string slot, string message)
    {
        var loadout = Loadout(new TestResource("Loadout") { { slot, 99 } });
        Assert.Equal(message, Assert.Throws<InvalidOperationException>(() => loadout.OnValidate(null)).Message);
    }

    [Fact]
    public void ALoadoutIsCopiedWhole()
    {
        var loadout = Loadout(new TestResource("Loadout") { { "Spell1", 21 }, { "EquipSlotTypeArtefact3", 31 } });
        // The target is a second account with an empty loadout, so values found there afterwards
        // must come from the changes.
        Member member = new TestAccount { new TestResource("Hero", 1) { new TestResource("Loadout", 2) } };
        var changes = loadout.GetLoadoutChanges(500, 3);
        Assert.Equal(22, changes.Length);

        var set = new ChangeSet(0);
        // The changes carry no target of their own; the nested navigations lead to hero 1 and then
        // to its loadout 2.
        set.Changes.Add(new ChangeNavigate(1, new ChangeNavigate(2, changes)));
        member.ApplyChangeSet(set);

        var copy = member.Heroes[0].Loadouts[0];
        // Date and slot index are the arguments 500 and 3, while spells and items come from the
        // copied loadout.
        Assert.Equal((500, 3, 21, 31), (
            copy.Date, copy.LoadoutSlotIndex, copy.Spell1, copy.GetEquippedItemResourceId(EquipSlotType.Artefact3)));
    }
}
