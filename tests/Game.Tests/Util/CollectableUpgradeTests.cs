/*
 * Checks how far an item can be upgraded and what stops it: the price, the hero's level, the last
 * cap or a missing element. Owned puts one item and one hero into an account, with or without
 * currencies, and returns the unpacked item, whose Member the upgrade methods then take. The last
 * test covers the client flags that depend on such results.
 */
using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Util;

public class CollectableUpgradeTests
{
    const long Date = 1000;

    /// <summary>
    /// The element -1 means none; tests that go beyond the first rarities pass a real one.
    /// </summary>
    static TestResource Item(int level, int rarity, int element = -1) => new("Item", 21)
    {
        { "ItemId", 300001 }, { "Level", level }, { "CurrentRarity", rarity }, { "Element", element },
    };

    static ItemResource Owned(TestResource item, int heroLevel, bool isRich = true)
    {
        var account = new TestAccount { item, new TestResource("Hero", 1) { { "Level", heroLevel } } };
        // A million of each currency takes the price out of play, so that only levels and elements
        // can stop an upgrade. Otherwise the account holds none at all.
        if (isRich)
        {
            string[] currencies =
            [
                "Coin", "Gem", "Ore", "Food", "Rune0", "Rune1", "ShardArmor0", "ShardArmor1", "ShardArmor2",
                "ShardArmor3", "ShardArmor4", "ShardArmor", "Relic0",
            ];
            foreach (var currency in currencies) account.Add(currency, 1_000_000);
        }
        return account.Unpack().GetItem(21)!;
    }

    /// <summary>
    /// From level 4 the next step is a level, which the hero must have reached: 20 will do, 4 will
    /// not. At level 5 the next step raises the rarity instead, so a hero of level 5 is enough and
    /// one of level 4 is not.
    /// </summary>
    [Theory]
    [InlineData(4, 20, true, true)]
    [InlineData(4, 20, false, false)]
    [InlineData(4, 4, true, false)]
    [InlineData(5, 5, true, true)]
    [InlineData(5, 4, true, false)]
    public void AStepNeedsItsPriceAndAHero(int level, int heroLevel, bool isRich, bool expected)
    {
        var item = Owned(Item(level, 0), heroLevel, isRich);
        Assert.Equal(expected, item.CanUpgrade(item.Member!, Date));
    }

    [Fact]
    public void TheLastCapIsTheEnd()
    {
        var item = Owned(Item(50, (int)RarityType.Mythic, 1), 50);
        Assert.False(item.CanUpgrade(item.Member!, Date));
        item.GetHighestUpgradeData(item.Member!, out var level, out var rarity, Date);
        // Nothing lies beyond level 50 at Mythic, so the highest reachable state is the present
        // one.
        Assert.Equal((50, 5), (level, rarity));
    }

    /// <summary>
    /// Starting at level 3 and rarity 0, a hero of 5 allows level 5 and the rarity step there. A
    /// hero of 9 stops the levels at 9. With a hero of 50 it is the missing element that ends the
    /// way at level 15, rarity 2.
    /// </summary>
    [Theory]
    [InlineData(5, 5, 1)]
    [InlineData(9, 9, 1)]
    [InlineData(50, 15, 2)]
    public void UpgradesEndWithTheHeroesAndWhereAnElementIsNeeded(int heroLevel, int level, int rarity)
    {
        var item = Owned(Item(3, 0), heroLevel);
        item.GetHighestUpgradeData(item.Member!, out var actualLevel, out var actualRarity, Date);
        Assert.Equal((level, rarity), (actualLevel, actualRarity));
    }

    /// <summary>It should not exist, but accounts may hold it.</summary>
    [Theory]
    [InlineData(RarityType.Rare)]
    [InlineData(RarityType.Legendary)]
    public void WhatIsTooRareToLackAnElementStaysAsItIs(RarityType rarity)
    {
        // At the cap of its rarity only a rarity step is left, and that needs the element. The
        // answer must be a plain false, and salvaging must still offer rewards.
        var item = Owned(Item(GameVariables.Inst.CollectableMaxLevelPerRarity[(int)rarity], (int)rarity), 50);
        Assert.False(item.CanUpgrade(item.Member!, Date));
        Assert.NotEmpty(GameVariables.Inst.GetSalvagePossibleRewards(item));
    }

    [Fact]
    public void RenewedFlagsKeepAllOthers()
    {
        const int Kept = CollectableUtility.FlagTypes.New | CollectableUtility.FlagTypes.UserLocked;
        const int Renewed = CollectableUtility.FlagTypes.Upgradable | CollectableUtility.FlagTypes.Improvement;
        var hero = new TestResource("Hero", 1) { { "Active", 1 }, { "Level", 20 }, { "ActiveLoadoutId", 11 } };
        hero.Add(new TestResource("Loadout", 11) { { "EquipSlotTypeChestpiece", 21 } });
        var item = new TestAccount { Item(4, 0), hero }.Unpack().GetItem(21)!;
        // Both renewed bits start set and must be cleared: the account has no currency to upgrade
        // with, and the item is already worn in the active loadout. New and UserLocked pass
        // through.
        Assert.Equal(Kept, item.GetUpdatedClientFlags(Kept | Renewed, item.Member!, Date));
    }
}
