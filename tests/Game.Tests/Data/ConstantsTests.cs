/*
 * Checks the conversions between the game's enumerations, such as slots to gear, flags to groups
 * and colors to rarities. They fall into two kinds: some reject a value they do not know with an
 * ArgumentException that names it, others quietly return a neutral value. Callers have to know
 * which kind they use, and the tests pin that down for each conversion tried here.
 */
namespace Ostrevan.Game.Tests.Data;

public class ConstantsTests
{
    [Fact]
    public void IndexTextsHaveTwoDigits()
    {
        // The sign comes on top of the two digits.
        Assert.Equal("-01", ElementType.None.ToStringIndex());
        Assert.Equal("05", RarityType.Mythic.ToStringIndex());
    }

    /// <summary>
    /// Dual includes the common group although that flag is not set; other flags match only their
    /// own group.
    /// </summary>
    [Theory]
    [InlineData(WeaponGroupFlag.Common, WeaponGroupType.Common, false)]
    [InlineData(WeaponGroupFlag.Dual, WeaponGroupType.Common, true)]
    [InlineData(WeaponGroupFlag.Dual, WeaponGroupType.Dual, true)]
    [InlineData(WeaponGroupFlag.Sword | WeaponGroupFlag.Hand, WeaponGroupType.Hand, true)]
    [InlineData(WeaponGroupFlag.Sword, WeaponGroupType.Heavy, false)]
    public void CommonWeaponsBelongToWhoeverCanUsePairs(WeaponGroupFlag flags, WeaponGroupType group, bool expected)
    {
        Assert.Equal(expected, flags.HasWeaponGroupType(group));
    }

    /// <summary>
    /// The number is 0 where a gear type has a single slot, as with the helm, and counts from 1
    /// where there are several. The way back from gear to slots must include the slot again.
    /// </summary>
    [Theory]
    [InlineData(EquipSlotType.Helm, GearType.Helm, 0)]
    [InlineData(EquipSlotType.Ring1, GearType.Ring, 1)]
    [InlineData(EquipSlotType.Ring2, GearType.Ring, 2)]
    [InlineData(EquipSlotType.Artefact3, GearType.Artefact, 3)]
    public void SlotsKnowTheirGear(EquipSlotType slot, GearType gear, int number)
    {
        Assert.Equal(gear, slot.AsGearType());
        Assert.Equal(number, slot.GetGearTypeSlotNumber());
        Assert.Contains(slot, gear.AvailableEquipSlots());
    }

    [Fact]
    public void UnknownNumbersAreRejectedWithTheirName()
    {
        Assert.Equal(8, PlatformType.Count.AsInt());
        // A value without a name appears in the message as its number.
        Assert.Equal("No constant defined for 9", ErrorOf(() => ((PlatformType)9).AsInt()));
        Assert.Equal("No constant defined for None", ErrorOf(() => PhobiaType.None.AsFlag()));
        Assert.Equal("Unknown gear type for equip slot 99", ErrorOf(() => ((EquipSlotType)99).AsGearType()));

        static string ErrorOf<T>(Func<T> convert) => Assert.Throws<ArgumentException>(() => convert()).Message;
    }

    [Fact]
    public void ColorsAndRaritiesFallBackToTheirNeutralValue()
    {
        Assert.Equal(0, ManaSourceType.Power.ToRarityColorIndex());
        Assert.Equal(5, GemColor.Red.ToRarityColorIndex());
        Assert.Equal(ShopColorScheme.None, ((ElementType)7).ToColorScheme());
        // The fallback differs by source: an unknown element gives no scheme, an unknown rarity
        // gray.
        Assert.Equal(ShopColorScheme.Gray, ((RarityType)6).ToColorScheme());
        // A color without a rarity gives Count, so the result must not be used as an index
        // unchecked.
        Assert.Equal(RarityType.Count, ShopColorScheme.Teal.ToRarityType());
        Assert.Equal(ElementType.None, GemColor.Power.ToElementType());
    }

    [Fact]
    public void ChestRewardsAreFoundByTheirExactName()
    {
        Assert.True(Constants.IsRewardTypeAChestType("ChestStory", out var story));
        Assert.Equal(ChestType.Story, story);
        // Case matters in the name, and on failure the out value is None.
        Assert.False(Constants.IsRewardTypeAChestType("chestregular", out var none));
        Assert.Equal(ChestType.None, none);
    }

    [Fact]
    public void GearFlagsMatchTheirEnumeration()
    {
        Assert.Equal(GearTypeFlag.Armor, Constants.AllGearTypesArmor.AsFlags());
        Assert.Equal(GearTypeFlag.Artefact, GearType.Artefact.AsFlag());
        // Artefacts have a flag of their own but are missing from the general list, so loops over
        // AllGearTypes pass them by.
        Assert.DoesNotContain(GearType.Artefact, Constants.AllGearTypes);
    }
}
