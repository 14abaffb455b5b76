namespace Ostrevan.Game.Tests.Data;

public class ItemTests
{
    [Fact]
    public void TheTableIndexesItsItems()
    {
        Assert.Equal([300001, 300002, 300003, 300004, 300005, 300006, 300007], ItemDataManager.GearSets["Guard"]);
        Assert.Equal([300008, 300009], ItemDataManager.GearByType[GearType.Ring]);
        Assert.Equal((0, 1), (ItemDataManager.GetReleasedCount(499), ItemDataManager.GetReleasedCount(500)));
        Assert.Equal(WeaponType.None, DataManager<ItemData>.Get<WeaponData>(300001)?.WeaponType);
    }

    [Theory]
    [InlineData(1, 5, 1)]
    [InlineData(50, 5, 8)]
    [InlineData(50, 7, 8)]
    [InlineData(50, -1, 0)]
    public void RarityBoundsTheValueOfAttributes(int level, int rarity, int expected)
    {
        Assert.Equal(expected, new ItemData().GetAttributeValue(level, rarity));
    }

    [Fact]
    public void StatsGrowWithLevelAndRarityAndAttributes()
    {
        var attributes = new CharacterAttributes { ["Power"] = 2 };
        var blade = new ItemDataProgress(7, 300000, -1, "", (int)RarityType.Rare, 2, 0, attributes);

        Assert.Equal((8, 12, 20), (blade.ItemStats!.Damage, blade.ItemStats.Armor, blade.ItemStats.Power));
        Assert.Equal((7L, 2, 0), (blade.ResourceId, blade.ActualLevel, blade.LuaRarityIndex));
        Assert.Null(new ItemDataProgress(0, 399998, -1, "", 0, 1, 0, null).ItemStats);
    }

    [Fact]
    public void AnItemByDesignTakesTheRarityOfItsLevelAndItsOnlyAbility()
    {
        var blade = new ItemDataProgress(300000, 20, ElementType.None, RarityType.Count, true, null);
        Assert.Equal(((int)RarityType.Rare, "Cleave"), (blade.CurrentRarity, blade.AbilityLuaAddress));
        Assert.True(blade.AbilityUnlocked);

        Assert.False(new ItemDataProgress(300000, 1, ElementType.None, RarityType.Common, true, null).HasAbility);
    }

    [Fact]
    public void AnItemWithoutAnAbilityHasNothingToLoad()
    {
        var loaded = new List<ILuaObject?>();
        new ItemDataProgress().BeginInit(null!, 0, null!, loaded.Add);
        Assert.Equal([null], loaded);
    }

    [Fact]
    public void IdsOrderItemsAndPutAbsentOnesLast()
    {
        List<ItemData?> items = [new() { Id = 300008 }, null, new() { Id = 300000 }];
        items.Sort(ItemDataProgress.Comparers.CompareIds);
        Assert.Equal([300000, 300008, null], items.Select(item => item?.Id));
    }
}
