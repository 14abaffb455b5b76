/*
 * Checks how items relate to the loadouts of a member's heroes: where an item is worn, how it is
 * taken out and whether it would improve what is worn. The tests share the setup of one account,
 * which xUnit builds anew for each test case, so the removal in one does not affect the others.
 */
using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Util;

public class CollectableLoadoutTests
{
    static TestResource Item(int resourceId, int itemId, int level = 1) =>
        new("Item", resourceId) { { "ItemId", itemId }, { "Level", level } };

    /// <summary>Two heroes wear the ring 21, one of them twice.</summary>
    readonly Member member = new TestAccount
    {
        new TestResource("Hero", 1)
        {
            { "Active", 1 }, { "Level", 20 }, { "ActiveLoadoutId", 11 },
            new TestResource("Loadout", 11) { { "EquipSlotTypeRing1", 21 }, { "EquipSlotTypeRing2", 21 } },
            new TestResource("Loadout", 12) { { "EquipSlotTypeRing2", 22 } },
        },
        new TestResource("Hero", 2) { new TestResource("Loadout", 13) { { "EquipSlotTypeRing2", 21 } } },
        Item(21, 300008, level: 5), Item(22, 300009), Item(23, 300009, level: 9), Item(24, 300007),
    };

    [Fact]
    public void EachLoadoutWithACollectableIsFoundOnce()
    {
        Assert.True(member.GetItem(21)!.IsEquippedInAnyLoadout(member, out var loadouts));
        // Pairs of hero id and loadout id. Loadout 11 holds the ring in both slots and is still
        // listed once.
        Assert.Equal([(1, 11), (2, 13)], loadouts);
        Assert.False(member.GetItem(23)!.IsEquippedInAnyLoadout(member, out loadouts));
        Assert.Empty(loadouts);
    }

    [Fact]
    public void ACollectableIsTakenOutOfItsLoadouts()
    {
        var changes = new ChangeSet(0);
        // The call only collects changes; the member stays as it was until they are applied.
        // Loadout 12 is not the active one of its hero, yet the ring leaves it too, and the slot
        // then reads 0.
        member.GetItem(22)!.RemoveCollectableFromActiveLoadouts(member, changes.Changes);
        member.ApplyChangeSet(changes);
        Assert.Equal(0, member.Heroes[0].Loadouts[1].GetEquippedItemResourceId(EquipSlotType.Ring2));
        Assert.Equal(21, member.Heroes[0].Loadouts[0].GetEquippedItemResourceId(EquipSlotType.Ring2));
    }

    /// <summary>
    /// The active loadout wears item 21, level 5, in both ring slots. Item 22 is level 1 and no
    /// gain; 23 has the same ItemId at level 9 and is. Item 24 is also level 1, but counts because
    /// it fills a slot.
    /// </summary>
    [Theory]
    [InlineData(22, false)]
    [InlineData(21, false)]
    [InlineData(23, true)]
    [InlineData(24, true)]
    public void WhatScoresHigherOrFillsASlotIsAnImprovement(int resourceId, bool expected) =>
        Assert.Equal(expected, member.GetItem(resourceId)!.IsImprovement(member));
}
